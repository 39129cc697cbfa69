using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;

namespace Pelvane.Tests;

/// <summary>The ways in which a value of a JSON record can be wrong.</summary>
static partial class JsonFaults
{
    public const string RowMissing = "a row missing";

    static readonly Dictionary<string, Func<JToken, JToken?>> faults = new()
    {
        [RowMissing] = static _ => null,
        ["missing"] = static _ => null,
        ["null"] = static _ => JValue.CreateNull(),
        ["of another type"] = static value => value.Type == JTokenType.String ? new JArray("x") : new JValue("x"),
        ["empty"] = static value =>
            value switch
            {
                JObject => new JObject(),
                JArray => new JArray(),
                _ => new JValue(value.Type == JTokenType.String ? "" : 0),
            },
        ["negative"] = static value => IsNumber(value) ? -1 : value,
        ["huge"] = static value => IsNumber(value) ? int.MaxValue : value,
        ["in the wrong order"] = static value => value is JArray list ? new JArray(list.Reverse()) : value,
    };

    public static IEnumerable<string> Kinds => faults.Keys;

    /// <summary>Puts the fault into one value after the other, and keeps each that is allowed together with those before.</summary>
    public static JObject Spread(string kind, JObject record, Func<JObject, bool> isAllowed)
    {
        foreach (string path in record.Descendants().OfType<JProperty>().Select(static one => one.Path).ToArray())
            if (record.SelectToken(path) is { } value && value is JObject == (kind == RowMissing))
                if (WithFault(record, path, kind) is { } changed && isAllowed((JObject)changed))
                    record = (JObject)changed;
        return record;
    }

    /// <summary>
    /// Lists every fault of every value. Of many values that are alike, such as a column of a table, it takes a few from the first to the last.
    /// </summary>
    public static IEnumerable<(string Path, string Kind)> Of(JContainer record, int alike) =>
        from same in record.Descendants().Where(static token => token is not JProperty).GroupBy(ShapeOf)
        let values = same.ToArray()
        let taken = Math.Min(alike, values.Length)
        from index in Enumerable.Range(0, taken).Select(i => taken == 1 ? 0 : i * (values.Length - 1) / (taken - 1))
        from kind in Kinds
        where kind != RowMissing && !JToken.DeepEquals(faults[kind](values[index]), values[index])
        select (values[index].Path, kind);

    /// <summary>Returns a copy with one wrong value, or null when the record has no such value.</summary>
    public static JContainer? WithFault(JContainer record, string path, string kind)
    {
        var changed = (JContainer)record.DeepClone();
        if (changed.SelectToken(path) is not { } value)
            return null;
        if (faults[kind](value) is { } wrong)
            value.Replace(wrong);
        else if (value.Parent is JProperty member)
            member.Remove();
        else
            value.Remove();
        return changed;
    }

    /// <summary>Returns the value's path without the indices and keys of lists and tables.</summary>
    static string ShapeOf(JToken value) =>
        string.Join('.', value.AncestorsAndSelf().Select(static token => token is JProperty member && IsNamed(member) ? member.Name : ""));

    /// <summary>Whether a member is a field of a record, rather than a row of a table.</summary>
    static bool IsNamed(JProperty member) =>
        FieldName.IsMatch(member.Name)
        && (member.Value is not JObject || member.Parent!.Children<JProperty>().Any(static one => one.Value is not JObject));

    [GeneratedRegex(@"^[A-Za-z_]\w{0,39}$")]
    private static partial Regex FieldName { get; }

    static bool IsNumber(JToken value) => value.Type is JTokenType.Integer or JTokenType.Float;
}
