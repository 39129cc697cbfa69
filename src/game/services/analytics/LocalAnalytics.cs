using Newtonsoft.Json.Linq;

namespace Sdk.ThinkingAnalytics;

/// <summary>Writes events and changes of user properties to a file in the data folder. Nothing is sent over the network.</summary>
public sealed class LocalAnalytics : IAnalyticsService
{
    /// <summary>The preferences that remember which first-time events and set-once properties have been written.</summary>
    public const string KeyPrefix = "LocalAnalytics.";

    /// <summary>An event takes about 2 KB with its super properties, so this holds a long day of play.</summary>
    const long MaxBytes = 8 << 20;

    const string AppEnd = "app_end";

    readonly ReportFile file = new(ReportFile.Analytics, MaxBytes);
    readonly List<JObject> pending = [];
    readonly Dictionary<string, double> timers = [];
    Func<JObject>? dynamicSuperProperties;

    public string DistinctId => Engine.Device.Id;
    public string? AccountId { get; set; }
    public JObject SuperProperties { get; } = [];

    public void Start(string appId, string serverUrl, Func<JObject> dynamicSuperProperties)
    {
        this.dynamicSuperProperties = dynamicSuperProperties;
        AppDomain.CurrentDomain.UnhandledException += OnCrash;
        Track("app_install", [], AnalyticsEventKind.FirstTime);
        SetForeground(isInFront: true);
    }

    public void SetForeground(bool isInFront)
    {
        if (dynamicSuperProperties == null || isInFront == timers.ContainsKey(AppEnd))
            return;
        Track(isInFront ? "app_start" : AppEnd, []);
        if (isInFront)
            TimeEvent(AppEnd);
        Flush();
    }

    /// <summary>A crash may come on any thread, so its event has no super properties, which read the models.</summary>
    void OnCrash(object sender, UnhandledExceptionEventArgs e) =>
        file.Append("app_crash", new() { ["reason"] = e.ExceptionObject.GetType().Name });

    public void Track(string eventName, JObject properties, AnalyticsEventKind kind = AnalyticsEventKind.Plain, string id = "")
    {
        if (kind == AnalyticsEventKind.FirstTime && !IsFirstTime($"event.{eventName}.{id}"))
            return;
        var line = Enqueue(eventName, properties);
        if (kind != AnalyticsEventKind.Plain)
            line["kind"] = $"{kind}";
        if (id != "")
            line["id"] = id;
        if (timers.Remove(eventName, out double started))
            line["seconds"] = Math.Round(Engine.Clock.Real - started, 3);
        var super = dynamicSuperProperties?.Invoke() ?? [];
        super.Merge(SuperProperties);
        line["super"] = super;
    }

    public void TimeEvent(string eventName) => timers[eventName] = Engine.Clock.Real;

    public void UpdateUser(UserOperation operation, JObject properties)
    {
        if (operation == UserOperation.user_set_once)
        {
            properties = new(properties.Properties().Where(static property => IsFirstTime($"user.{property.Name}")).ToList());
            if (properties.Count == 0)
                return;
        }
        Enqueue($"{operation}", properties);
    }

    JObject Enqueue(string eventName, JObject properties)
    {
        var line = ReportFile.Line(eventName, properties);
        if (AccountId != null)
            line["account"] = AccountId;
        pending.Add(line);
        return line;
    }

    static bool IsFirstTime(string name)
    {
        if (Engine.Preferences.Has(KeyPrefix + name))
            return false;
        Engine.Preferences.Set(KeyPrefix + name, 1);
        return true;
    }

    public void Flush()
    {
        if (pending.Count > 0)
            file.Append(pending);
        pending.Clear();
    }

    public void Dispose() => AppDomain.CurrentDomain.UnhandledException -= OnCrash;
}
