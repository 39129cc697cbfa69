namespace Sdk.ThinkingAnalytics;

public sealed class PropAddTAEvent() : AbstractTAEvent("PropAdd")
{
    public int propId,
        propOutputType,
        propNum;
}

public sealed class PropUseTAEvent() : AbstractTAEvent("PropUse")
{
    public int propId,
        propUsageType,
        propUsageNum;
}

public sealed class ThemeOpenTAEvent() : AbstractTAEvent("themeopen")
{
    /// <summary>The type is 1 when opened from the table and 2 when opened from the settings.</summary>
    public int opentype;
}

public sealed class ThemeSwitchSwitchTAEvent() : AbstractTAEvent("Themeswitching")
{
    public string? cardBackID,
        cardFaceID,
        themeID;
}
