using Newtonsoft.Json.Linq;

namespace Zanth.Common;

/// <summary>Writes attribution events to a file in the data folder. Links and campaigns come from developer commands.</summary>
public sealed class LocalAttribution : IAttributionService
{
    readonly ReportFile file = new(ReportFile.Attribution);
    readonly JObject parameters = [];

    /// <summary>What has arrived before the start, and so before the player's consent.</summary>
    readonly Queue<Action<AttributionSettings>> waiting = [];
    AttributionSettings? settings;
    Attribution attribution = new("Organic");

    public void Start(AttributionSettings settings)
    {
        this.settings = settings;
        while (waiting.TryDequeue(out var callback))
            callback(settings);
    }

    /// <summary>Acts as if the player had installed the game by way of this link.</summary>
    public void OpenLink(string url) => WhenStarted(started => started.OnDeferredDeepLink(url));

    /// <summary>Acts as if the service had found out which campaign has brought the player.</summary>
    public void Attribute(Attribution found) => WhenStarted(started => started.OnAttributionChanged(attribution = found));

    void WhenStarted(Action<AttributionSettings> callback)
    {
        if (settings == null)
            waiting.Enqueue(callback);
        else
            callback(settings);
    }

    public void AddGlobalCallbackParameter(string name, string value) => parameters[name] = value;

    public void TrackEvent(string eventToken, Revenue? revenue = null) =>
        Write(eventToken, revenue == null ? new { } : new { revenue = revenue.Amount, currency = revenue.Currency });

    public void TrackAdRevenue(string source, Revenue revenue, string network, string unitId, string placement) =>
        Write(
            "ad_revenue",
            new
            {
                source,
                revenue = revenue.Amount,
                currency = revenue.Currency,
                network,
                unitId,
                placement,
            }
        );

    void Write(string eventName, object properties)
    {
        var line = ReportFile.Line(eventName, JObject.FromObject(properties));
        line["parameters"] = parameters.DeepClone();
        file.Append([line]);
    }

    public void GetAttribution(Action<Attribution> answer) => Answer(answer, attribution);

    public void GetInstallationId(Action<string> answer) => Answer(answer, Engine.Device.Id);

    public void GetAdvertisingId(Action<string> answer) => Answer(answer, "");

    void Answer<T>(Action<T> answer, T value)
    {
        if (settings != null)
            UpdateExecutor.ExecuteInUpdate(() => answer(value));
    }
}
