namespace Zanth;

// This part shows the win streak. The buttons stay dimmed until its bar has come to rest.

partial class GameNewResultPanel
{
    /// <summary>The streak's clips play beside the clip of the win, on a player of their own.</summary>
    public ClipPlayer streakAni = null!;
    public StreakResultBar BuffActivityPanel = null!;

    /// <summary>The wins in a row beside the time and the moves, with the line before them.</summary>
    public SceneObject streakRecord = null!;

    /// <returns>The seconds that this takes.</returns>
    float ShowStreak()
    {
        var streak = ActivityQuery.Instance;
        var (clip, seconds) =
            streak.GetNowStreakTime() > streak.GetAwardTime()[^1] ? ("NewGameResultPanel_winStreakShort", 2.86f)
            : streak.IsHaveNewStreakBuffLevel() ? ("NewGameResultPanel_winStreakLong", 5.7f)
            : ("NewGameResultPanel_winStreak", 4.2f);
        text_winStreakCount.Value = $"{streak.GetNowStreakTime()}";
        BuffActivityPanel.Object.SetActive(true);
        streakAni.Play(clip);
        this.SendEvent(new RefreshStreakEntryIconEvent()); // In a wide window, the entry stays in sight beside the panel.
        StartRoutine(BuffActivityPanel.ShowWinStreakAni());
        return seconds;
    }
}
