namespace Zanth.Common;

// This part sends attribution events, and takes the invitation out of the link that has brought the player.

partial class Platform
{
    const string InviteParameter = "invite";

    volatile string AdjustAdid = "";
    Attribution? mAdjustAttribution;

    public IAttributionService Attribution { get; } = new LocalAttribution();

    [Runtime]
    public bool IsInitedAdjust { get; private set; }

    void InitAdjustSdk()
    {
        Log.Info("Platform.InitAdjustSdk:>>>>>>>>>>>>>>>>>>>");
        Attribution.AddGlobalCallbackParameter("ta_distinct_id", ThinkingAnalyticsSdk.Instance.GetDistinctId());
        Attribution.AddGlobalCallbackParameter("customid", DeviceId);
        Attribution.Start(
            new(
                BuildSettings.Get("Attribution.AppToken"),
                BuildSettings.Get("Attribution.SocialAppId"),
                OnAttributionChanged,
                OnAdjustDeepLink
            )
        );
        IsInitedAdjust = true;
        Attribution.GetAttribution(static found => UpdateExecutor.ExecuteInUpdate(() => LogAttribution(found)));
    }

    static void LogAttribution(Attribution? attribution) => Log.Info($"Attribution: {JsonUtils_Zanth.ToJson_Zanth(attribution)}");

    // ---- events ----

    public void OnAFReportEvent(AFReportEvent reportEvent)
    {
        Log.Info($"Platform.OnAFReportEvent: {reportEvent}");
        Attribution.TrackEvent(GetAdjustCode($"{reportEvent}"));
    }

    public void ReportPurchase(float price, string currencyCode)
    {
        Log.Info($"Platform.ReportPurchase: price = {price}, currencyCode = {currencyCode}");
        // The way through a decimal keeps 1.99 from becoming 1.9900000095.
        Attribution.TrackEvent(GetAdjustCode(nameof(AFReportEvent.IAP)), new((double)(decimal)price, currencyCode));
    }

    public string GetAdjustCode(string eventName)
    {
        string code = AdjustEventMap.GetCodeByEevnt(eventName);
        if (code == "")
            Log.Error($"Platform.GetAdjustCode: the attribution event {eventName} has no token");
        return code;
    }

    // ---- links ----

    void OnAdjustDeepLink(string? url) =>
        UpdateExecutor.ExecuteInUpdate(() =>
        {
            KeepInvitation(GetQueryParam(url, InviteParameter));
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
        if (string.IsNullOrEmpty(shareData))
            return;
        var user = this.GetModel<UserModel>();
        user.ShareData.Value = shareData;
        user.NeedReportShareReachLevel.Value = true;
    }

    /// <summary>Returns the unescaped value of a URL's first query parameter with this name, or null.</summary>
    public static string? GetQueryParam(string? url, string key)
    {
        // On Unix, a path that begins with a slash counts as an absolute file URL.
        if (key == "" || !Uri.TryCreate(url, UriKind.Absolute, out var address) || address.IsFile)
            return null;
        foreach (string piece in address.Query.TrimStart('?').Split('&', StringSplitOptions.RemoveEmptyEntries))
            if (piece.Split('=', 2) is [var name, var value] && name == key)
                return Uri.UnescapeDataString(value);
        return null;
    }

    // ---- ids; the service answers later, so the first calls return nothing ----

    void AddADIdListener()
    {
        var user = this.GetModel<UserModel>();
        user.AdID = "";
        GetAdId(id =>
        {
            if (id != "")
                user.AdID = id;
        });
    }

    public void GetAdId(Action<string> callback) => Attribution.GetAdvertisingId(callback);

    public string GetAdjustId()
    {
        if (AdjustAdid == "")
            Attribution.GetInstallationId(id => AdjustAdid = id);
        return AdjustAdid;
    }

    [Unused]
    public Attribution? GetAdjustAttribution()
    {
        if (mAdjustAttribution == null)
            Attribution.GetAttribution(found => mAdjustAttribution = found);
        return mAdjustAttribution;
    }
}
