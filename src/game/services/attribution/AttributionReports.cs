/*
 * Starts the attribution service, sends it game events and purchases, and stores an invitation
 * code on the user model. The code arrives either in a deferred deep link or as the label of an
 * attribution, and both ways end in KeepInvitation. Service callbacks may come on any thread, so
 * those that touch the model are passed to the update loop first. Ids and the attribution are
 * cached when the service answers.
 */
namespace Zanth.Common;

/// <summary>Sends attribution events, and takes the invitation out of the link that has brought the player.</summary>
sealed class AttributionReports : ICanGetModel
{
    const string InviteParameter = "invite";

    /// <summary>
    /// Volatile because the answer that sets it may come on another thread than the one that reads
    /// it.
    /// </summary>
    volatile string AdjustAdid = "";
    Attribution? mAdjustAttribution;

    public IAttributionService Service { get; } = new LocalAttribution();

    public bool IsStarted { get; private set; }

    public void Start(string deviceId)
    {
        Log.Info("Platform.InitAdjustSdk:>>>>>>>>>>>>>>>>>>>");
        // The parameters are added before the start, so that events sent from then on carry them.
        Service.AddGlobalCallbackParameter("ta_distinct_id", ThinkingAnalyticsSdk.Instance.GetDistinctId());
        Service.AddGlobalCallbackParameter("customid", deviceId);
        Service.Start(
            new(
                BuildSettings.Get("Attribution.AppToken"),
                BuildSettings.Get("Attribution.SocialAppId"),
                OnAttributionChanged,
                OnAdjustDeepLink
            )
        );
        IsStarted = true;
        // This has to follow the start, because LocalAttribution drops a request made before it
        // without answering.
        Service.GetAttribution(static found => UpdateExecutor.ExecuteInUpdate(() => LogAttribution(found)));
    }

    static void LogAttribution(Attribution? attribution) => Log.Info($"Attribution: {JsonUtils_Zanth.ToJson_Zanth(attribution)}");

    // ---- events ----

    public void OnAFReportEvent(AFReportEvent reportEvent)
    {
        Log.Info($"Platform.OnAFReportEvent: {reportEvent}");
        Service.TrackEvent(GetAdjustCode($"{reportEvent}"));
    }

    public void ReportPurchase(float price, string currencyCode)
    {
        Log.Info($"Platform.ReportPurchase: price = {price}, currencyCode = {currencyCode}");
        // The way through a decimal keeps 1.99 from becoming 1.9900000095.
        Service.TrackEvent(GetAdjustCode(nameof(AFReportEvent.IAP)), new((double)(decimal)price, currencyCode));
    }

    public string GetAdjustCode(string eventName)
    {
        string code = AdjustEventMap.GetCodeByEevnt(eventName);
        // The map returns an empty string for a name it does not know, so the error shows which
        // event lacks a token.
        if (code == "")
            Log.Error($"Platform.GetAdjustCode: the attribution event {eventName} has no token");
        return code;
    }

    // ---- links ----

    void OnAdjustDeepLink(string? url) =>
        UpdateExecutor.ExecuteInUpdate(() =>
        {
            // A link ending in "?invite=AB12" yields "AB12". One without the parameter yields
            // null, which KeepInvitation ignores.
            KeepInvitation(Platform.GetQueryParam(url, InviteParameter));
            Log.Info("Deferred deeplink reported!");
            Log.Info(url ?? "Deeplink URL is null!");
        });

    void OnAttributionChanged(Attribution? attribution) =>
        UpdateExecutor.ExecuteInUpdate(() =>
        {
            LogAttribution(attribution);
            mAdjustAttribution = attribution;
            KeepInvitation(attribution?.ClickLabel);
        });

    void KeepInvitation(string? shareData)
    {
        // An attribution without a label must not wipe an invitation that was stored earlier.
        if (string.IsNullOrEmpty(shareData))
            return;
        var user = this.GetModel<UserModel>();
        user.ShareData.Value = shareData;
        user.NeedReportShareReachLevel.Value = true;
    }

    // ---- ids; the service answers later, so the first calls return nothing ----

    public void AddADIdListener()
    {
        var user = this.GetModel<UserModel>();
        // Cleared first, so an id from an earlier run does not remain when the service answers
        // with an empty one.
        user.AdID = "";
        GetAdId(id =>
        {
            if (id != "")
                user.AdID = id;
        });
    }

    public void GetAdId(Action<string> callback) => Service.GetAdvertisingId(callback);

    public string GetAdjustId()
    {
        // The request is repeated on each call until an id has arrived. A call returns what is
        // known at that moment, and a later one picks up the answer.
        if (AdjustAdid == "")
            Service.GetInstallationId(id => AdjustAdid = id);
        return AdjustAdid;
    }

    public Attribution? GetAdjustAttribution()
    {
        // Null until the service answers or reports a change; callers must expect that.
        if (mAdjustAttribution == null)
            Service.GetAttribution(found => mAdjustAttribution = found);
        return mAdjustAttribution;
    }
}
