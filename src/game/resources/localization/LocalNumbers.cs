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

    public static string Count(long count) => count.ToString("#,0", Separators);

    public static string Price(decimal price) => price.ToString("#,0.00", Separators);
}
