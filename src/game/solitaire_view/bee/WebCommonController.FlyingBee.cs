partial class WebCommonController
{
    const int DefaultCooldownSeconds = 90;

    sealed record Limits(int flyadshowcd = DefaultCooldownSeconds, int dailycount = 0);

    [RegistersHandlers]
    void RegisterFlyingBeeHandlers()
    {
        Handle<WebGetFlyBeeParamEvent>(OnWebGetFlyBeeParamEvent);
        Handle<WebFlyBeeAddShowCountEvent>(OnWebFlyBeeAddShowCountEvent);
    }

    GameModel Game => this.GetModel<GameModel>();

    void OnWebGetFlyBeeParamEvent(WebGetFlyBeeParamEvent e) =>
        Ask(
            new WebCommand("/v2/client/getlittlebee", OnWebGetFlyBeeParamComplete)
                .With("levelid", Game.mGameCardsData.curLevelStr ?? "")
                .With("isnewlevel", e.IsNewLevel)
        );

    void OnWebFlyBeeAddShowCountEvent(WebFlyBeeAddShowCountEvent e) =>
        Ask(new("/v2/client/littlebeeshow", OnWebFlyBeeAddShowCountComplete));

    /// <summary>
    /// Without a network the command is dropped: its callback never runs, so the stored limits stay
    /// as they are. The reward flag is read at sending, after the caller has added its own fields.
    /// </summary>
    void Ask(WebCommand command)
    {
        if (WebManager.Instance.IsNetworkReachability())
            Post(command.With("receivedreward", Game.AlreadyGetFlyBeeReward_Zanth.Value));
    }

    /// <summary>Applies the bee's limits. The bee offers an advert, so it is enabled only after the advert check has answered.</summary>
    void OnWebGetFlyBeeParamComplete(string reply)
    {
        if (Take(reply) is not { } limits)
            return;
        // With no flights left there is no advert to check for. Otherwise the check only delays
        // the limits: its answer is ignored, and they apply either way.
        if (limits.dailycount <= 0)
            Allow(limits);
        else
            GameAdController.Instance.CheckCanShowAdLocation(
                AdSdkDef_Zanth.ENUM_AD_LOCATION_Zanth.PushMapClickBee,
                new((_, _, _) => Allow(limits), GameAdController.Instance)
            );
    }

    /// <summary>
    /// The reply to a counted flight brings new limits, which apply without another advert check.
    /// </summary>
    void OnWebFlyBeeAddShowCountComplete(string reply)
    {
        if (Take(reply) is { } limits)
            Allow(limits);
    }

    /// <summary>Parses the limits from a response. After a failure it disables the bee and returns null.</summary>
    static Limits? Take(string reply)
    {
        if (WebResult<Limits>.Read(reply) is { code: WebResultCode.Success, data: { } limits })
            return limits;
        // No event is sent here, so a bee that awaits her limits goes on waiting until a later
        // reply succeeds.
        GameDataController.instance.SetFlyBeeServerParam(DefaultCooldownSeconds, 0);
        return null;
    }

    void Allow(Limits limits)
    {
        // The limits are stored before the event, since GameFlyBee reads them when it restarts on
        // hearing it. A dailycount of -2 is stored as 0.
        GameDataController.instance.SetFlyBeeServerParam(limits.flyadshowcd, Math.Max(0, limits.dailycount));
        this.SendEvent(new GetFlyBeeServerParamSuccessEvent());
    }
}
