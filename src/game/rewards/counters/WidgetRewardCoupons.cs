namespace Zanth.Game;

/// <summary>The coupon counter. It stays hidden for players who have no coupons and have watched few adverts.</summary>
public sealed class WidgetRewardCoupons : PropCounter, ICanGetModel
{
    static readonly PerRun<List<WidgetRewardCoupons>> shown = new(static () => []);

    public override GamePropId Prop => GamePropId.RewardCoupons;

    /// <summary>The counters in sight. A panel's own may lie beside the hall's.</summary>
    public static IReadOnlyList<WidgetRewardCoupons> InSight => shown.Value;

    protected override void OnEnable() => shown.Value.Add(this);

    protected override void OnDisable() => shown.Value.Remove(this);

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
