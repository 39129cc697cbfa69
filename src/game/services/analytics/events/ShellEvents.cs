namespace Sdk.ThinkingAnalytics;

public sealed class GameStartLoadingBeginTAEvent() : AbstractTAEvent("GameStartLoadingBegin")
{
    /// <summary>The type is 1 at startup and 2 for a reload.</summary>
    public int loadType;
}

public sealed class GameStartLoadingEndTAEvent() : AbstractTAEvent("GameStartLoadingEnd")
{
    public int loadType;

    /// <summary>The loading time, in milliseconds.</summary>
    public long duration;
}

public sealed class ClickStartTAEvent() : AbstractTAEvent("clickstart");

public sealed class PrivacyPanelOpenTAEvent() : AbstractTAEvent("PrivacyPanelOpen");

public sealed class PrivacyPanelClickAgreeTAEvent() : AbstractTAEvent("PrivacyPanelClickAgree");

public sealed class ReturnHallTAEvent() : AbstractTAEvent("ReturnHall");

/// <summary>Tracked when the player is asked whether to quit.</summary>
public sealed class ExitPopUpWindowTAEvent() : AbstractTAEvent("exitpopupwindow");

public sealed class ClickExitPopUpWindowTAEvent() : AbstractTAEvent("clickexitpopupwindow")
{
    /// <summary>The player's answer: 1 quits, 2 plays on and 3 closes the dialog.</summary>
    public int clickexitpopupwindowtype;
}

public sealed class NotSupportMSAATAEvent() : AbstractTAEvent("not_support_msaa")
{
    public string? reason;
}

public sealed class OpenTestPanelTAEvent() : AbstractTAEvent("openTestPanel");
