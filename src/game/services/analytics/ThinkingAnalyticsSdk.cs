/*
 * Wraps an IAnalyticsService so that callers can pass plain objects as properties. Init sets the
 * identity and the static super properties, starts the service and then sends the first reports,
 * in an order that matters. After that, events go through Send and changes of user properties
 * through Update; both convert the object to a JObject, pass it on and flush. Pausing, quitting
 * and destroying the component are forwarded to the service, which writes the start and end events
 * itself.
 */
using Newtonsoft.Json.Linq;

namespace Sdk.ThinkingAnalytics;

public static class TAEventStr
{
    /// <summary>
    /// The timer and the event are matched by this name, so TimeEvent and Track must use the same
    /// constant.
    /// </summary>
    public const string logout = "logout";
}

/// <summary>The game's only road to the analytics service. Whatever it sends is flushed at once, so that a crash loses nothing.</summary>
public sealed partial class ThinkingAnalyticsSdk : MonoSingleton<ThinkingAnalyticsSdk>, ICanGetModel
{
    readonly IAnalyticsService service = new LocalAnalytics();
    /// <summary>
    /// Makes a second Init do nothing, and holds back UserLogin until the start is complete.
    /// </summary>
    bool mInitComplete;

    static string AppId => BuildSettings.Get("Analytics.AppId");
    static string ServerUrl => BuildSettings.Get("Analytics.ServerUrl");

    UserModel User => this.GetModel<UserModel>();

    public void Init()
    {
        if (mInitComplete)
            return;
        // The account is set before the start, because Start already writes the install and start
        // events, and these should carry it.
        if (User.StatisticId.Value != "")
            Login(User.StatisticId.Value);
        // Also set before the start, so that the very first events include the game's id.
        service.SuperProperties["game_id"] = AppConfig_Zanth.GameID;
        service.Start(AppId, ServerUrl, new DynamicProp().GetDynamicSuperProperties);
        Log.Info("ThinkingAnalyticsSdk Init!");
        // Must follow Start, which hands over the delegate for the dynamic super properties;
        // events tracked earlier would lack them.
        UserFirstLaunch();
        mInitComplete = true;
        ReportDeviceInfo(force: false);
        ReportApplicationExitInfo();
    }

    /// <summary>
    /// LocalAnalytics ignores a state it is already in, so a pause followed by a quit writes a
    /// single end event.
    /// </summary>
    protected override void OnApplicationPause(bool paused) => service.SetForeground(!paused);

    protected override void OnQuit()
    {
        service.SetForeground(isInFront: false);
        base.OnQuit();
    }

    /// <summary>
    /// Removes the service's crash handler from the process-wide AppDomain event, which would
    /// otherwise keep the service alive.
    /// </summary>
    protected override void OnDestroy() => service.Dispose();

    // ---- identity ----

    public void Login(string accountId)
    {
        service.AccountId = accountId;
        Platform.Instance.Attribution.AddGlobalCallbackParameter("ta_account_id", accountId);
        // Starts measuring the time until the next logout event. A further login starts the
        // measurement again.
        TimeEvent(TAEventStr.logout);
    }

    /// <summary>Takes a statistic id from the server. Before the start it is ignored, since the start reads the stored one.</summary>
    public void UserLogin(string statisticId)
    {
        // Login itself would work earlier, but Init would then replace the id with the stored one,
        // if there is one.
        if (mInitComplete)
            Login(statisticId);
    }

    [Unused]
    public void Logout() => service.AccountId = null;

    public string GetDistinctId() => service.DistinctId;

    [Unused]
    public string GetDeviceId() => Platform.Instance.DeviceId;

    [Unused]
    public string GetLocalRegion() => Platform.Instance.GetSystemCountry();

    // ---- events; the properties are an object's public members, or a JObject ----

    public void Track(string eventName, object properties) => Send(eventName, properties, AnalyticsEventKind.Plain, id: "");

    /// <summary>Tracks an event of which the service keeps only the first with this name and check id.</summary>
    public void TrackFirst(string eventName, object properties, string checkId = "") =>
        Send(eventName, properties, AnalyticsEventKind.FirstTime, checkId);

    [Unused]
    public void TrickUpdatableEvent(string eventName, string eventId, object properties) =>
        Send(eventName, properties, AnalyticsEventKind.Updatable, eventId);

    [Unused]
    public void TrickOverWritableEvent(string eventName, string eventId, object properties) =>
        Send(eventName, properties, AnalyticsEventKind.Overwritable, eventId);

    public void TimeEvent(string eventName) => service.TimeEvent(eventName);

    public void Flush() => service.Flush();

    /// <summary>
    /// All events pass through here. FromObject throws if the properties are null or serialize to
    /// something other than a JSON object, such as a list or a string.
    /// </summary>
    void Send(string eventName, object properties, AnalyticsEventKind kind, string id)
    {
        service.Track(eventName, JObject.FromObject(properties), kind, id);
        Flush();
    }

    // ---- static super properties ----

    [Unused]
    public JObject GetSuperProperties() => (JObject)service.SuperProperties.DeepClone();

    [Unused]
    public void UnSetSuperProperties(string name) => service.SuperProperties.Remove(name);

    /// <summary>
    /// This removes the game_id that Init has set as well, but leaves the dynamic properties, which
    /// are built anew for each event.
    /// </summary>
    [Unused]
    public void ClearSuperProperties() => service.SuperProperties.RemoveAll();

    // ---- user properties, which hold until they are changed ----

    public void UserSet(object properties) => Update(UserOperation.user_set, properties);

    /// <summary>
    /// LocalAnalytics decides for each property by itself: if one of two names was written before,
    /// only the other is written, and if both were, nothing is.
    /// </summary>
    public void UserSetOnce(object properties) => Update(UserOperation.user_set_once, properties);

    [Unused]
    public void UserAdd(object properties) => Update(UserOperation.user_add, properties);

    /// <summary>
    /// ToDictionary throws on a repeated key, hence Distinct: the names a, b, a become { a: 0, b: 0
    /// }.
    /// </summary>
    [Unused]
    public void UserUnset(params string[] names) => Update(UserOperation.user_unset, names.Distinct().ToDictionary(name => name, _ => 0));

    [Unused]
    public void UserDelete() => Update(UserOperation.user_delete, new JObject());

    [Unused]
    public void UserAppend(string name, List<string> values) => Update(UserOperation.user_append, ListProperty(name, values));

    [Unused]
    public void UserUniqAppend(string name, List<string> values) => Update(UserOperation.user_uniq_append, ListProperty(name, values));

    /// <summary>
    /// The name x with the values p and q becomes { x: [p, q] }.
    /// </summary>
    static JObject ListProperty(string name, List<string> values) => new() { [name] = new JArray(values) };

    /// <summary>
    /// The counterpart of Send for user properties. LocalAnalytics adds the account to these lines
    /// but no super properties.
    /// </summary>
    void Update(UserOperation operation, object properties)
    {
        service.UpdateUser(operation, JObject.FromObject(properties));
        Flush();
    }
}
