namespace Zanth;

/// <summary>Shows the four tanks of the win streak, and lets the player switch their buff off.</summary>
public sealed class CommonBuffActivityPanel : UIPanel, ICanGetModel, ICanSendEvent, IBackKeyHandler
{
    /// <summary>The bar's width without wins, and how far its ends lie from a tank's holder.</summary>
    const float EmptyWidth = 38,
        StartOffset = -4,
        EndOffset = -13;

    public RectTransform bar_progress = null!;

    /// <summary>The tanks in their order. The x of each one's parent marks it on the bar.</summary>
    public List<ActivityOilTank> oilTanks = [];
    public Toggle useSwitch = null!;
    public Text text_title = null!,
        text_next = null!;

    static ActivityQuery Query => ActivityQuery.Instance;

    protected override void OnOpen(IUIData? uiData)
    {
        if (UIKit.IsOpen(UICfg.MainPanel))
        {
            this.CloseWithDeal();
        }
        ShowWins();
        useSwitch.IsOn = Query.IsUseStreakBuff();
        new BuffOpenTAEvent().Track();
    }

    void ShowWins()
    {
        int wins = Query.GetNowStreakTime();
        int missing = this.GetModel<ActivityModel>().GetStreakTaskLevel() - wins;
        text_title.Value = Localization_Zanth.Format("streak_title", wins);
        text_next.Value = missing > 0 ? Localization_Zanth.Format("streak_next", missing) : "";
        bar_progress.SizeDelta = bar_progress.SizeDelta with { X = BarWidth(wins) };
        foreach (var tank in oilTanks)
            tank.RefreshState();
    }

    protected override void OnClose()
    {
        base.OnClose();
        this.SendEvent(new StreakPanelCloseEvent());
    }

    float BarWidth(int wins)
    {
        int[] thresholds = Query.GetAwardTime();
        int tank = Query.GetFillingTankIndex();
        int previous = tank == 0 ? 0 : thresholds[tank - 1];
        float start = tank == 0 ? EmptyWidth : HolderX(tank - 1) + StartOffset;
        float part = Math.Clamp((float)(wins - previous) / (thresholds[tank] - previous), 0, 1);
        return float.Lerp(start, HolderX(tank) + EndOffset, part);
    }

    float HolderX(int tank) => ((RectTransform)oilTanks[tank].Transform.Parent!).At.X;

    public void OnBtnCheckClick(bool isOn) => this.GetModel<ActivityModel>().SetIsUseWinStreakBuff(isOn);

    /// <summary>Enters the card game from the hall. At the table it only closes the panel.</summary>
    public void OnClickPlay()
    {
        GameEnterFlowController.Instance.TryEnterGame(
            DealEntrance.WinStreakPanel_Play,
            recordAudioTime: true,
            stopMusic: true,
            increaseBlockClickCount: true
        );
        CloseSelf();
    }

    [Unused]
    public void ShowTruckMainPanel() => TruckMainPanel.Current?.ShowMainUI();

    [Unused]
    public void HideTruckMainPanel() => TruckMainPanel.Current?.HideMainUI();

    public void OnClickClose() => CloseSelf();

    public void OnBackKey() => CloseSelf();
}
