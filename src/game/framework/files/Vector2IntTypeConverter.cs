/*
 * Turns a text of two comma-separated integers, with or without parentheses, into a Vector2Int,
 * and leaves every other value to the base converter.
 */
using System.ComponentModel;
using System.Globalization;

namespace Zanth.Utils;

/// <summary>Parses "(3, -7)", the form that a cell position has as a dictionary key in stored JSON.</summary>
public sealed class Vector2IntTypeConverter : TypeConverter
{
    public override bool CanConvertFrom(ITypeDescriptorContext? context, Type sourceType) =>
        sourceType == typeof(string) || base.CanConvertFrom(context, sourceType);

    /// <summary>
    /// The space in "3, -7" is accepted because integer parsing allows leading white space. "1,2,3"
    /// splits into three parts, so it goes to the base converter, which throws.
    /// </summary>
    public override object? ConvertFrom(ITypeDescriptorContext? context, CultureInfo? culture, object value) =>
        value is string text
        && text.Trim('(', ')').Split(',') is [var x, var y]
        && int.TryParse(x, CultureInfo.InvariantCulture, out int column)
        && int.TryParse(y, CultureInfo.InvariantCulture, out int row)
            ? new Vector2Int(column, row)
            : base.ConvertFrom(context, culture, value);
}
