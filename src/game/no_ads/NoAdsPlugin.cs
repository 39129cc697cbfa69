/*
 * Builds a popup entry for the hall from an order, a condition and a routine that opens the offer.
 * The condition reads today's popup count, which the routine raises after opening, so one shown
 * offer closes the gate for the day.
 */
namespace Pelvane;

/// <summary>Offers a year without adverts, once a day, to a player who has seen a few interstitials.</summary>
sealed class NoAdsPlugin : IHallGreeter, ICanGetModel
{
    const float DelaySeconds = 1;

    StatisticModel Statistics => this.GetModel<StatisticModel>();

    public PopPanelItemEntry CreateGreeting(TruckMainPanel hall) =>
        new()
        {
            Order = PriorityPopPanelController.PRIORITY_NO_ADS_POP_PANEL,
            Condition = PopNoAdsPanelCondition,
            OpenFunc = () => hall.StartRoutine(Open(hall)),
        };

    bool PopNoAdsPanelCondition() =>
        GameDataQueryController.instance.CheckNoAdsFunctionCanOpen()
        && this.GetModel<BonusTimeModel>().GetAndCheckResetCurDayShowInterstitialAdCount()
            >= GlobalFunc.instance.GetNoAdsInterstitialAdCounts()
        && Statistics.GetNoAdsPanelPopCountToday() <= 0
        && !GameAdController.Instance.HasNoAds;

    IEnumerator Open(TruckMainPanel hall)
    {
        // Clicks are held off during the one-second wait, so the player cannot open something else
        // before the offer appears.
        var block = UIRoot.Instance.BlockClicks(hall);
        yield return Wait.RealSeconds(DelaySeconds);
        UIKit.OpenPanel(UICfg.TemplateNoAdsPopPanel);
        Statistics.AddNoAdsPanelPopCountToday();
        block.Release();
    }
}
