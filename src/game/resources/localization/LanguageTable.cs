using System.Globalization;
using static Zanth.Localization.LanguageType_Zanth;

namespace Zanth.Localization;

/// <summary>What the game knows of a language besides its texts. The defaults are the English forms.</summary>
/// <param name="Name">The language's own name.</param>
/// <param name="Separators">Those of numbers, since "2,500" means two and a half in German.</param>
public sealed record LanguageForms(string Name, NumberFormatInfo Separators)
{
    /// <summary>Whether digits are grouped from the fifth on, as in "2500" and "12 500".</summary>
    public bool KeepsFourDigitsTogether { get; init; }

    /// <summary>{0} is the number.</summary>
    public string Percent { get; init; } = "{0}%";

    /// <summary>{0} is the number, and {1} the currency's sign.</summary>
    public string Price { get; init; } = "{1}{0}";
    public string Megabyte { get; init; } = "MB";
}

/// <summary>The game's languages, in the order in which the player chooses from them.</summary>
public static class LanguageTable
{
    const string PercentApart = "{0}\u00A0%",
        PriceApart = "{0}\u00A0{1}";

    static readonly NumberFormatInfo commas = NumberFormatInfo.InvariantInfo,
        points = new() { NumberGroupSeparator = ".", NumberDecimalSeparator = "," },
        spaces = new() { NumberGroupSeparator = "\u00A0", NumberDecimalSeparator = "," };

    static readonly Dictionary<LanguageType_Zanth, LanguageForms> rows = new()
    {
        [en] = new("English", commas),
        [fr] = new("Français", spaces)
        {
            Percent = PercentApart,
            Price = PriceApart,
            Megabyte = "Mo",
        },
        [de] = new("Deutsch", points) { Percent = PercentApart, Price = PriceApart },
        [pt] = new("Português", points) { Price = "{1}\u00A0{0}" },
        [es] = new("Español", points)
        {
            KeepsFourDigitsTogether = true,
            Percent = PercentApart,
            Price = PriceApart,
        },
        [ja] = new("日本語", commas),
        [ko] = new("한국어", commas),
        [ru] = new("Русский", spaces)
        {
            Percent = PercentApart,
            Price = PriceApart,
            Megabyte = "МБ",
        },
        [hi] = new("हिन्दी", commas),
        [it] = new("Italiano", points) { KeepsFourDigitsTogether = true, Price = PriceApart },
        [zh_tw] = new("繁體中文", commas),
        [uk] = new("Українська", spaces)
        {
            Percent = PercentApart,
            Price = PriceApart,
            Megabyte = "МБ",
        },
        [tr] = new("Türkçe", points) { Percent = "%{0}" },
        [pl] = new("Polski", spaces) { KeepsFourDigitsTogether = true, Price = PriceApart },
        [cs] = new("Čeština", spaces) { Percent = PercentApart, Price = PriceApart },
        [hu] = new("Magyar", spaces) { KeepsFourDigitsTogether = true, Price = PriceApart },
    };

    public static IReadOnlyCollection<LanguageType_Zanth> All => rows.Keys;

    public static LanguageForms Of(LanguageType_Zanth language) => rows[language];
}
