/*
 * Holds the analytics events for gaining and using props and for opening and switching themes.
 */
namespace Sdk.ThinkingAnalytics;

public sealed class PropAddTAEvent() : AbstractTAEvent("PropAdd")
{
    public int propId,
        propOutputType,
        propNum;
}

/// <summary>
/// Mirrors PropAddTAEvent with its own field names for the type and the amount, so the two are not
/// interchangeable.
/// </summary>
public sealed class PropUseTAEvent() : AbstractTAEvent("PropUse")
{
    public int propId,
        propUsageType,
        propUsageNum;
}

public sealed class ThemeOpenTAEvent() : AbstractTAEvent("themeopen")
{
    /// <summary>The values of <see cref="opentype"/>: the table's entry and the settings.</summary>
    public const int ByEntry = 1,
        BySettings = 2;

    /// <summary>
    /// The default 0 is neither constant, so the caller must set it.
    /// </summary>
    public int opentype;
}

public sealed class ThemeSwitchSwitchTAEvent() : AbstractTAEvent("Themeswitching")
{
    public string? cardBackID,
        cardFaceID,
        themeID;
}
