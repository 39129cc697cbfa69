namespace Race.UI;

/// <summary>Holds the race, and offers the way back to the race hall.</summary>
public sealed class RacePausePanel : UIPanel, IBackKeyHandler
{
    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        if (RaceSimulator.Instance is not { } race)
            return;
        race.Pause();
        Hold(race, race.Resume);
    }

    public void OnClickLeave()
    {
        CloseSelf();
        RaceSimulator.Instance?.Exit();
    }

    public void OnBackKey() => CloseSelf();
}
