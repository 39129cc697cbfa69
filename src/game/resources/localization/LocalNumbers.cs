namespace Zanth.Localization;

/// <summary>Writes numbers in the form of the player's language.</summary>
public static class LocalNumbers
{
    const string NoBreakSpace = "\u00A0";

    static LanguageForms Forms => LanguageTable.Of(Localization_Zanth.GetCurrentLangageType_Zanth());

    public static string Count(long count) =>
        Forms.KeepsFourDigitsTogether && Math.Abs(count) < 10_000 ? $"{count}" : count.ToString("#,0", Forms.Separators);

    /// <summary>How many of something there are, beside its picture: "× 5".</summary>
    public static string Times(long count) => $"×{NoBreakSpace}{Count(count)}";

    public static string Decimal(double value, int digits) => value.ToString($"#,0.{new string('0', digits)}", Forms.Separators);

    /// <param name="percent">100 is the whole.</param>
    public static string Percent(double percent, int digits = 0) =>
        string.Format(Forms.Percent, digits == 0 ? Count((long)percent) : Decimal(percent, digits));

    /// <summary>How much of a download has arrived: "1.25 / 3.40 MB".</summary>
    public static string Megabytes(double done, double total) => $"{Decimal(done, 2)} / {Decimal(total, 2)}{NoBreakSpace}{Forms.Megabyte}";

    /// <param name="currency">Its sign, such as "€".</param>
    public static string Price(decimal price, string currency) =>
        string.Format(Forms.Price, price.ToString("#,0.00", Forms.Separators), currency);
}
