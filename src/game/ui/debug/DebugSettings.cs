namespace Zanth;

/// <summary>Switches for developers. Every start begins with these values.</summary>
public sealed class DebugSettings : MonoSingleton<DebugSettings>
{
    /// <summary>The race reports no gear shift.</summary>
    public bool raceTest;
    public bool raceShowHidePerfectZone;
    public bool raceLeaderBoardTest;

    /// <summary>What the race's test replies say.</summary>
    public int raceTestTruckId,
        raceLBCurRank = 2,
        raceLBLastRank = 30,
        raceLBCurScore = 300,
        raceLBLastScore = 100;
    public bool blockAd;

    [Runtime]
    public SceneObject? logDebugView;

    public void ToggleLogDebugView()
    {
        if (logDebugView == null)
            ShowLogDebugView();
        else
            logDebugView.SetActive(!logDebugView.ActiveSelf);
    }

    public void ShowLogDebugView() => logDebugView ??= Engine.Assets.Load<SceneObject>(UICfg.DebugLogConsoleView)?.Instantiate(Transform);
}
