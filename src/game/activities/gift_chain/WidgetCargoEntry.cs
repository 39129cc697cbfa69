namespace Zanth.Game;

/// <summary>The hall's entry of the gift chain, with the time left and a red dot while the next node costs no money.</summary>
public sealed class WidgetCargoEntry : Component
{
    public SceneObject btn = null!,
        redPoint = null!;
    public TimerComponent passTimer = null!;

    static CargoModelQuery Chain => CargoModelQuery.Instance;

    protected override void OnCreate()
    {
        this.Hear<CargoOpenEvent>(_ => OnCargoOpen());
        this.Hear<CargoCloseEvent>(_ => OnCargoFinished());
        this.Hear<CargoShutDownCargoEventArgs>(_ => OnCargoFinished());
        this.Hear<CargoRewardEndEvent>(_ => SetRedPoint());
    }

    public void InitWidgetCargoEntry(bool isCargoOpen)
    {
        if (isCargoOpen && Chain.GetCargoRemainTime() > 0)
            OnCargoOpen();
        else
            OnCargoFinished();
    }

    public void OnCargoOpen()
    {
        Show(isShown: true);
        passTimer.InitTimerComponent(Chain.GetCargoRemainTime(), () => StartRoutine(ShowNextPeriod()));
        SetRedPoint();
    }

    public void OnCargoFinished() => Show(isShown: false);

    /// <summary>The next period starts as this one ends. An open panel goes on with the nodes that it shows, so the server is asked after it.</summary>
    IEnumerator ShowNextPeriod()
    {
        yield return Wait.For(static () => !UIKit.IsOpen(UICfg.CARGO_PANEL));
        TruckMainPanel.Current?.CorrectCargoEntry();
    }

    void Show(bool isShown)
    {
        CargoModelController.Instance.SetCargoEntryActive(isShown);
        HallEntries.Show(this, btn, isShown);
    }

    public void SetRedPoint() => redPoint.SetActive(Chain.GetNeedShowRedPoint());

    public void OnClickAdEntry() => CargoController.Instance.EnterCargoRequest(isAuto: false);
}
