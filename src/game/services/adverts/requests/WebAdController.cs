using static Sdk.Ad.AdSdkDef_Zanth;

/// <summary>
/// Asks the server whether to show an advert. The player is waiting, so the request times out after a second and local rules decide.
/// </summary>
public sealed class WebAdController : ServerController
{
    const int RefitAdMinWrenches = 1000,
        RefitAdMinTrucks = 5;

    /// <summary>The local rules answer after this time even if the transport still holds the request, as it does during a login.</summary>
    const float MaxWaitSeconds = 2;

    public WebAdController() => Handle<AskServerCanShowAdEvent>(OnAskServerCanShowAdEvent);

    void OnAskServerCanShowAdEvent(AskServerCanShowAdEvent e)
    {
        if (Platform.Instance.GetNetState() <= 0)
        {
            SendDecision(e, DecideLocally(e));
            return;
        }
        var today = this.GetModel<StatisticModel>();
        bool isAnswered = false;
        void AnswerOnce(string reply)
        {
            if (isAnswered)
                return;
            isAnswered = true;
            OnAskServerCanShowAdEnd(e, reply);
        }
        Engine.Tweens.Call(MaxWaitSeconds, () => AnswerOnce(""), unscaled: true);
        var command = new WebCommand("/v2/client/getadshowv2/", AnswerOnce)
            .With("adstage", e.adstage)
            .With("adtype", e.adtype)
            .With("hadaditem", e.hadaditem)
            .With("hadgem", e.hadgem)
            .With("hadwrench", e.hadwrench)
            .With("level", e.level)
            .With("isfirstdeal", e.isfirstdeal)
            .With("newdealcount", e.newdealcount)
            .With("totaldeal", e.totaldeal)
            .With("trucknum", e.trucknum)
            .With("blocklevel", e.blocklevel)
            .With("interstitial_firstrevenue", today.todayFirstInterstitialAdRevenue.Dollars)
            .With("interstitial_lastrevenue", today.todayLastInterstitialAdRevenue.Dollars)
            .With("interstitial_lastshowtime", long.TryParse(today.todayLastInterstitialAdTime.Value, out long time) ? time : -1)
            .With("reward_firstrevenue", today.todayFirstRewardAdRevenue.Dollars)
            .With("reward_lastrevenue", today.todayLastRewardAdRevenue.Dollars)
            .With("reward_location", JsonUtils_Zanth.ToJson_Zanth(today.todayAdRevenueData));
        command.SetNetTimeOut(1);
        WebManager.Instance.Post(command, ENUM_LOADING_TYPE.loading_none);
    }

    void OnAskServerCanShowAdEnd(AskServerCanShowAdEvent asked, string reply)
    {
        var answer = WebResult<ServerAdData>.Read(reply);
        if (answer.data?.adshow == null)
            SendDecision(asked, DecideLocally(asked));
        else if (answer.code == WebResultCode.Success)
            SendDecision(asked, answer.data.adshow);
        else
        {
            new AdPlayRestrictedTAEvent { restrictionType = $"{answer.code}" }.Track();
            SendDecision(asked, new());
        }
    }

    /// <summary>Sends the decision for the requested placement, whatever placement the response names.</summary>
    void SendDecision(AskServerCanShowAdEvent asked, ServerAdShowData answer)
    {
        answer.adstage = asked.adstage;
        this.SendEvent(new AskServerCanShowAdEndEvent((ENUM_AD_LOCATION_Zanth)asked.adstage, new() { adshow = answer }));
    }

    /// <summary>
    /// Decides without the server: no rewarded adverts, and no interstitials or banners for beginners. The server's last configuration says
    /// who is one, so a slow response brings no advert to a player whom the server spares.
    /// </summary>
    ServerAdShowData DecideLocally(AskServerCanShowAdEvent e)
    {
        bool played = e.level + e.blocklevel >= this.GetModel<ConfigModel>().GetAdsConfig().freeDealsForNewUser,
            cooled = AdSdk_Zanth.Instance.IsAdEndOfCooling(ENUM_AD_TYPE_Zanth.Interstitial_Zanth);
        var (canShow, type) = (ENUM_AD_LOCATION_Zanth)e.adstage switch
        {
            ENUM_AD_LOCATION_Zanth.NewDealInterstitial
            or ENUM_AD_LOCATION_Zanth.RestartInterstitial
            or ENUM_AD_LOCATION_Zanth.WinInterstitial
            or ENUM_AD_LOCATION_Zanth.BackInterstitial
            or ENUM_AD_LOCATION_Zanth.LoseWinStreakNewDealInterstitial
            or ENUM_AD_LOCATION_Zanth.LoseWinStreakReplayInterstitial => (
                played && e.isfirstdeal > 1 && cooled,
                ENUM_AD_TYPE_Zanth.Interstitial_Zanth
            ),
            ENUM_AD_LOCATION_Zanth.RefitInterstitial => (
                played && cooled && e.hadwrench > RefitAdMinWrenches && e.trucknum > RefitAdMinTrucks,
                ENUM_AD_TYPE_Zanth.Interstitial_Zanth
            ),
            ENUM_AD_LOCATION_Zanth.RaceInterstitial => (played && cooled, ENUM_AD_TYPE_Zanth.Interstitial_Zanth),
            ENUM_AD_LOCATION_Zanth.DefaultShowBanner => (played, ENUM_AD_TYPE_Zanth.Banner_Zanth),
            _ => (false, default),
        };
        return new() { canShow = canShow, adtype = (int)type };
    }
}
