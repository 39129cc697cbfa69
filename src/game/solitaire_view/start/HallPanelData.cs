namespace Zanth;

public sealed class HallPanelData : UIPanelData
{
    /// <summary>Whether the player comes for the deal of the day.</summary>
    public bool showDaily;

    /// <summary>Whether the journey is shown first.</summary>
    public bool showPushMap;

    /// <summary>Whether the list of hidden pictures opens over the page.</summary>
    public bool showStrip;
    public StripMainPanelData? stripMainPanelData;
}
