using System.Globalization;
using static Zanth.Localization.LanguageType_Zanth;

namespace Zanth.Localization;

/// <summary>Writes numbers with the separators of the player's language, since "2,500" means two and a half in German.</summary>
public static class LocalNumbers
{
    const string NoBreakSpace = "\u00A0";

    static readonly NumberFormatInfo groupedByPoints = new() { NumberGroupSeparator = ".", NumberDecimalSeparator = "," },
        groupedBySpaces = new() { NumberGroupSeparator = NoBreakSpace, NumberDecimalSeparator = "," };

    static NumberFormatInfo Separators =>
        Localization_Zanth.GetCurrentLangageType_Zanth() switch
        {
            de or pt or es or it or tr => groupedByPoints,
            fr or ru or uk or pl or cs or hu => groupedBySpaces,
            _ => NumberFormatInfo.InvariantInfo,
        };

    /// <summary>These languages begin to group digits with the fifth.</summary>
    static bool KeepsFourDigitsTogether => Localization_Zanth.GetCurrentLangageType_Zanth() is es or it or pl or hu;

    public static string Count(long count) =>
        KeepsFourDigitsTogether && Math.Abs(count) < 10_000 ? $"{count}" : count.ToString("#,0", Separators);

    /// <summary>How many of something there are, beside its picture: "× 5".</summary>
    public static string Times(long count) => $"×{NoBreakSpace}{Count(count)}";

    public static string Decimal(double value, int digits) => value.ToString($"#,0.{new string('0', digits)}", Separators);

    /// <param name="percent">100 is the whole.</param>
    public static string Percent(double percent, int digits = 0)
    {
        string number = digits == 0 ? Count((long)percent) : Decimal(percent, digits);
        return Localization_Zanth.GetCurrentLangageType_Zanth() switch
        {
            tr => $"%{number}",
            fr or de or es or ru or uk or cs => $"{number}{NoBreakSpace}%",
            _ => $"{number}%",
        };
    }

    /// <summary>How much of a download has arrived: "1.25 / 3.40 MB".</summary>
    public static string Megabytes(double done, double total)
    {
        string unit = Localization_Zanth.GetCurrentLangageType_Zanth() switch
        {
            fr => "Mo",
            ru or uk => "МБ",
            _ => "MB",
        };
        return $"{Decimal(done, 2)} / {Decimal(total, 2)}{NoBreakSpace}{unit}";
    }

    /// <param name="currency">Its sign, such as "€".</param>
    public static string Price(decimal price, string currency)
    {
        string number = price.ToString("#,0.00", Separators);
        return Localization_Zanth.GetCurrentLangageType_Zanth() switch
        {
            fr or de or es or it or ru or uk or pl or cs or hu => $"{number}{NoBreakSpace}{currency}",
            pt => $"{currency}{NoBreakSpace}{number}",
            _ => $"{currency}{number}",
        };
    }
}
