namespace Zanth.Game;

/// <summary>The coupon counter. It stays hidden for players who have no coupons and have watched few adverts.</summary>
public sealed class WidgetRewardCoupons : PropCounter, ICanGetModel
{
    static readonly PerRun<int> shownOnes = new(static () => 0);

    public override GamePropId Prop => GamePropId.RewardCoupons;

    public static bool IsAnyShown => shownOnes.Value > 0;

    protected override void OnEnable() => shownOnes.Value++;

    protected override void OnDisable() => shownOnes.Value--;

    protected override void OnCreate()
    {
        base.OnCreate();
        this.Hear<CouponsPackPurchaseCompletedEvent>(_ => Object.SetActive(true));
    }

    public override void InitShow()
    {
        base.InitShow();
        Object.SetActive(Held > 0 || this.GetModel<HallStorageModel>().GetRewardAdPlayedCount() >= GlobalFunc.instance.GetTicketOpen());
    }

    public override void OnGamePropChangeEvent(GamePropChangeEvent e)
    {
        // Another computer's progress reports every count, also that there are still no coupons.
        if (e.GamePropId == Prop && (e.BeforePropNum > 0 || e.AfterPropNum > 0))
            Object.SetActive(true);
        base.OnGamePropChangeEvent(e);
    }

    public void OnBtnRewardCouponsTipClick() => UIKit.OpenPanel(UICfg.GameRewardCouponsTipPanel);
}
