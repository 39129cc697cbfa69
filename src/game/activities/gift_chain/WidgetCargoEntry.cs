namespace Zanth.Game;

/// <summary>The hall's entry of the gift chain, with the time left and a red dot while the next node costs no money.</summary>
public sealed class WidgetCargoEntry : Component
{
    public SceneObject btn = null!,
        redPoint = null!;
    public TimerComponent passTimer = null!;

    Routine? refresh;

    static CargoModelQuery Chain => CargoModelQuery.Instance;

    protected override void OnCreate()
    {
        this.Hear<CargoOpenEvent>(_ => OnCargoOpen());
        this.Hear<CargoCloseEvent>(_ => OnCargoFinished());
        this.Hear<CargoShutDownCargoEventArgs>(_ => OnCargoFinished());
        this.Hear<CargoRewardEndEvent>(_ => SetRedPoint());
        this.Hear<ServerIsBackEvent>(_ => RefreshSoon());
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
        passTimer.InitTimerComponent(Chain.GetCargoRemainTime(), OnPeriodEnded);
        SetRedPoint();
    }

    public void OnCargoFinished() => Show(isShown: false);

    /// <summary>The next period starts as this one ends, so the server is asked for it at once.</summary>
    void OnPeriodEnded()
    {
        if (CargoController.Instance.CanAskServer)
            TruckMainPanel.Current?.CorrectCargoEntry();
        else
            OnCargoFinished();
    }

    void RefreshSoon()
    {
        refresh?.Stop();
        if (!Object.ActiveInHierarchy)
            return; // The hall refreshes its entries when it shows them again.
        refresh = StartRoutine(Refresh());

        static IEnumerator Refresh()
        {
            // An open panel goes on with the nodes that it shows.
            yield return Wait.For(static () => !UIKit.IsOpen(UICfg.CARGO_PANEL));
            TruckMainPanel.Current?.CorrectCargoEntry();
        }
    }

    void Show(bool isShown)
    {
        CargoModelController.Instance.SetCargoEntryActive(isShown);
        HallEntries.Show(this, btn, isShown);
    }

    public void SetRedPoint() => redPoint.SetActive(Chain.GetNeedShowRedPoint());

    public void OnClickAdEntry() => CargoController.Instance.EnterCargoRequest(isAuto: false);
}
