namespace Sdk.ThinkingAnalytics;

public sealed class GameStartLoadingBeginTAEvent() : AbstractTAEvent("GameStartLoadingBegin")
{
    /// <summary>1 at the start, 2 when everything is loaded again.</summary>
    public int loadType;
}

public sealed class GameStartLoadingEndTAEvent() : AbstractTAEvent("GameStartLoadingEnd")
{
    public int loadType;

    /// <summary>In milliseconds.</summary>
    public long duration;
}

public sealed class ClickStartTAEvent() : AbstractTAEvent("clickstart");

public sealed class PrivacyPanelOpenTAEvent() : AbstractTAEvent("PrivacyPanelOpen");

public sealed class PrivacyPanelClickAgreeTAEvent() : AbstractTAEvent("PrivacyPanelClickAgree");

public sealed class ReturnHallTAEvent() : AbstractTAEvent("ReturnHall");

/// <summary>The player is asked whether to leave.</summary>
public sealed class ExitPopUpWindowTAEvent() : AbstractTAEvent("exitpopupwindow");

public sealed class ClickExitPopUpWindowTAEvent() : AbstractTAEvent("clickexitpopupwindow")
{
    /// <summary>1 leaves, 2 plays on, 3 closes the question.</summary>
    public int clickexitpopupwindowtype;
}

public sealed class NotSupportMSAATAEvent() : AbstractTAEvent("not_support_msaa")
{
    public string? reason;
}
