namespace Zanth.Game;

static class CouponEvents
{
    /// <summary>Runs an action whenever the number of the player's coupons may have changed. A purchase announces itself alone.</summary>
    public static void HearCoupons(this Component component, Action changed)
    {
        component.Hear<CouponsPackPurchaseCompletedEvent>(_ => changed());
        component.Hear<GamePropChangeEvent>(e =>
        {
            if (e.GamePropId == GamePropId.RewardCoupons)
                changed();
        });
    }
}
