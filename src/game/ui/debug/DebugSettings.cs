namespace Zanth;

/// <summary>Debug switches for developers. They are not stored, so every start begins with these values.</summary>
public sealed class DebugSettings : MonoSingleton<DebugSettings>
{
    /// <summary>While this is set, the race sends no analytics report for a gear shift.</summary>
    public bool raceTest;
    public bool raceShowHidePerfectZone;
    public bool raceLeaderBoardTest;

    /// <summary>These values go into the race's built-in test responses.</summary>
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
