namespace Zanth.Common;

// This part passes on what the attribution service is asked for.

partial class Platform
{
    readonly AttributionReports attribution = new();

    public IAttributionService Attribution => attribution.Service;

    [Runtime]
    public bool IsInitedAdjust => attribution.IsStarted;

    void InitAdjustSdk() => attribution.Start(DeviceId);

    void AddADIdListener() => attribution.AddADIdListener();

    public void OnAFReportEvent(AFReportEvent reportEvent) => attribution.OnAFReportEvent(reportEvent);

    public void ReportPurchase(float price, string currencyCode) => attribution.ReportPurchase(price, currencyCode);

    [Unused]
    public string GetAdjustCode(string eventName) => attribution.GetAdjustCode(eventName);

    [Unused]
    public void GetAdId(Action<string> callback) => attribution.GetAdId(callback);

    public string GetAdjustId() => attribution.GetAdjustId();

    [Unused]
    public Attribution? GetAdjustAttribution() => attribution.GetAdjustAttribution();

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
}
