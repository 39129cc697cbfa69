using static Sdk.Ad.AdSdkDef_Zanth;

namespace Sdk.Ad;

/// <summary>
/// The source of adverts that ships: cards about the game's own modes. They need no network and earn nothing. Only who asks for an advert
/// sees one about a mode that is still locked or that he knows; interstitials and the banner run out when he has tried every open mode.
/// </summary>
sealed class HouseAds : IAdMediation
{
    readonly Dictionary<ENUM_AD_TYPE_Zanth, string> loadedUnits = [];
    IAdMediationListener listener = null!;
    AdvertBanner? banner;
    bool isBannerVisible;
    int shownCards;

    public void Initialize(AdMediationSettings settings, IAdMediationListener listener)
    {
        this.listener = listener;
        // The first card changes from day to day, so that short sessions do not all begin with the same.
        shownCards = Engine.Clock.Local.DayOfYear;
        Later(listener.OnInitialized);
    }

    /// <summary>The cards are not chosen by anything known about the player, so consent changes nothing.</summary>
    public void SetHasUserConsent(bool consents) { }

    static void Later(Action call) => Engine.Tweens.Call(0, call, unscaled: true);

    static AdInfo InfoOf(ENUM_AD_TYPE_Zanth type, string unitId, string creativeId) =>
        new(Network: "house", unitId, Format: $"{type}", creativeId, Revenue: 0, Precision: "exact");

    // ---- full-screen adverts ----

    static bool HasCardFor(ENUM_AD_TYPE_Zanth type) => type == ENUM_AD_TYPE_Zanth.Reward_Zanth || AdvertCard.HasNews;

    public void Load(ENUM_AD_TYPE_Zanth type, string unitId) =>
        Later(() =>
        {
            if (!HasCardFor(type))
            {
                listener.OnLoadFailed(type, new("NoFill", "The player has tried every mode that is open."));
                return;
            }
            loadedUnits[type] = unitId;
            listener.OnLoaded(type, InfoOf(type, unitId, creativeId: "card"));
        });

    public bool IsReady(ENUM_AD_TYPE_Zanth type) => loadedUnits.ContainsKey(type) && HasCardFor(type);

    public void Show(ENUM_AD_TYPE_Zanth type)
    {
        loadedUnits.Remove(type, out string? unitId);
        var card = type == ENUM_AD_TYPE_Zanth.Reward_Zanth ? AdvertCard.Next(ref shownCards) : AdvertCard.NextNews(ref shownCards)!;
        Later(() => Open(type, card, InfoOf(type, unitId!, card.Id)));
    }

    void Open(ENUM_AD_TYPE_Zanth type, AdvertCard card, AdInfo ad)
    {
        if (UIKit.IsOpen(UICfg.AdvertPanel))
        {
            listener.OnDisplayFailed(type, ad, new("AlreadyShowing", "Another advert is on the screen."));
            return;
        }
        var data = new AdvertPanelData(card, isRewarded: type == ENUM_AD_TYPE_Zanth.Reward_Zanth)
        {
            Clicked = () => listener.OnClicked(type, ad),
            Closed = isEarned => Close(type, ad, isEarned),
        };
        try
        {
            UIKit.OpenPanel(UICfg.AdvertPanel, AdvertPanel.Level, uiData: data);
        }
        catch (GameFrameworkException e)
        {
            Log.Error(e.Message);
            listener.OnDisplayFailed(type, ad, new("NoPanel", e.Message));
            return;
        }
        Engine.Objects.Pause(paused: true);
        listener.OnDisplayed(type, ad);
        listener.OnRevenuePaid(type, ad);
    }

    void Close(ENUM_AD_TYPE_Zanth type, AdInfo ad, bool isEarned)
    {
        Engine.Objects.Pause(paused: false);
        if (isEarned)
            listener.OnRewardReceived(ad);
        listener.OnHidden(type, ad);
    }

    /// <summary>It lies above the debug panel that opens it.</summary>
    public void ShowMediationDebugger() =>
        UIKit.OpenPanel(
            UICfg.CommonQuestionTipPanel,
            UILevel.CommonDebug,
            uiData: new CommonQuestionTipPanelData(
                static () => { },
                des: $"House adverts\nloaded: {string.Join(", ", loadedUnits.Keys)}\ncards shown: {shownCards}\nbanner: {isBannerVisible}",
                textYesKey: "common_ok"
            )
        );

    // ---- the banner ----

    public void CreateBanner(string unitId)
    {
        const ENUM_AD_TYPE_Zanth Type = ENUM_AD_TYPE_Zanth.Banner_Zanth;
        banner = AdSdk_Zanth.Instance.Object.Add<AdvertBanner>();
        SetBannerVisible(isBannerVisible);
        banner.CardShown += card => listener.OnRevenuePaid(Type, InfoOf(Type, unitId, card.Id));
        Later(() => listener.OnLoaded(Type, InfoOf(Type, unitId, creativeId: "card")));
    }

    public void SetBannerVisible(bool visible)
    {
        isBannerVisible = visible;
        banner?.IsWanted = visible && AdvertCard.HasNews;
    }
}
