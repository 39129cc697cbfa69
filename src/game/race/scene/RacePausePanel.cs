namespace Race.UI;

/// <summary>Holds the race, and offers the way back to the race hall.</summary>
public sealed class RacePausePanel : UIPanel, IBackKeyHandler
{
    /// <summary>Says what happens to the race when the player leaves.</summary>
    public LocalizationText_Zanth text_leaving = null!;

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        if (RaceSimulator.Instance is not { } race)
            return;
        race.Pause();
        if (RaceTries.IsLastStart && !RaceHallManager.Instance.IsGuiding)
            text_leaving.ChangeKey_Zanth("quit_race_again");
        Hold(race, race.Resume);
    }

    public void OnClickLeave()
    {
        CloseSelf();
        RaceSimulator.Instance?.Exit();
    }

    public void OnBackKey() => CloseSelf();
}
