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

    /// <summary>Asks again for a refused advert whenever coupons come in, since they work even when the day's adverts are used up.</summary>
    public static void AskAgainWithCoupons(this Component component, Func<bool> isOffered, Action ask) =>
        component.HearCoupons(() =>
        {
            if (!isOffered() && GamePropQuery.instance.IsPropEnoughQuery(GamePropId.RewardCoupons, 1))
                ask();
        });
}
