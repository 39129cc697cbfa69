/*
 * Starts the app services and passes events, crash reports and configuration requests on to them.
 * InitBaseFireSdk asks Services whether they can run, and OnDependenciesChecked then sets app and
 * starts crash reports, remote configuration and push messages in turn. The field app is the
 * switch for the whole class: while it is null, reports are dropped and configuration values come
 * back empty. Answers from the services may arrive on any thread, so they go through
 * UpdateExecutor before they touch the state here.
 */
using System.Globalization;
using Newtonsoft.Json.Linq;

namespace Zanth.Common;

public static class FirebaseConfigKey
{
    public const string AdConfig = "AdConfig";
}

/// <summary>
/// The game's road to app events, push messages, crash reports and the remote configuration. Every method does nothing until the start has
/// succeeded, and a start that has failed is not tried again.
/// </summary>
public sealed partial class FireBaseSDK : MonoSingleton_Zanth<FireBaseSDK>, ICanGetModel, ICanSendEvent
{
    const string LogTag = "FireBaseSDK";

    /// <summary>The services once they run, and null before.</summary>
    IAppServices? app;
    /// <summary>
    /// The default values for the remote configuration. While this is empty, InitRemoteConfig
    /// fetches nothing.
    /// </summary>
    IReadOnlyDictionary<string, object> defConfig = new Dictionary<string, object>();

    /// <summary>
    /// Replace this before InitBaseFireSdk runs. The start copies it into app, so a later change
    /// does not redirect reports and only alters what OnDestroy disposes.
    /// </summary>
    [Runtime]
    public IAppServices Services { get; set; } = new LocalAppServices();

    public bool IsInitSuccess() => app != null;

    public void InitBaseFireSdk()
    {
        // Taken before the check below, so a repeated call still refreshes the defaults but does
        // not fetch again.
        defConfig = AppConfig_Zanth.FirebaseConfig;
        if (app != null)
            return;
        Log.Info("FireBaseSDK.InitBaseFireSdk:>>>");
        Services.CheckDependencies(missing => UpdateExecutor.ExecuteInUpdate(() => OnDependenciesChecked(missing)));
    }

    void OnDependenciesChecked(string? missing)
    {
        if (missing != null)
        {
            Log.Info($"{LogTag}.InitBaseFireSdk: Could not resolve all Firebase dependencies: {missing}");
            return;
        }
        // Two calls to InitBaseFireSdk can both pass its check before the first answer arrives.
        // This stops the second answer from starting the services twice.
        if (app != null)
            return;
        try
        {
            Log.Info("FireBaseSDK.InitBaseFireSdk: dependency status is available!");
            // Must come before the steps below, because InitRemoteConfig and FirebaseSetUserId do
            // nothing while app is null. If a step throws, the remaining ones are skipped and app
            // stays set.
            app = Services;
            // Comes first so that crash recording already runs during the other steps.
            app.Crashes.Start();
            InitRemoteConfig();
            app.Messaging.Start(
                token => UpdateExecutor.ExecuteInUpdate(() => OnTokenReceived(token)),
                message => UpdateExecutor.ExecuteInUpdate(() => OnMessageReceived(message))
            );
            FirebaseSetUserId(this.GetModel<UserModel>().deviceId.Value);
        }
        catch (Exception e)
        {
            Log.Error($"FireBaseSDK.InitBaseFireSdk: exception = {e.Message}");
        }
    }

    /// <summary>
    /// Disposes Services rather than app, so the clean-up also happens when the start never
    /// succeeded.
    /// </summary>
    protected override void OnDestroy() => Services.Dispose();

    // ---- app events ----

    public void FireBaseReport(string eventType, string key, string value)
    {
        if (app == null)
            return;
        Log.Info($"FireBaseSDK.FireBaseReport: eventType = {eventType}, key = {key}, value = {value}");
        app.LogEvent(eventType, new() { [key] = value });
    }

    /// <summary>
    /// Takes several parameters at once. Only the event name is logged, not the parameters.
    /// </summary>
    public void FireBaseReport(string eventName, JObject parameters)
    {
        if (app == null)
            return;
        Log.Info($"FireBaseSDK.FireBaseReport: eventName = {eventName}");
        app.LogEvent(eventName, parameters);
    }

    // ---- crash reports ----

    public void FirebaseSetUserId(string userId) => app?.Crashes.SetUserId(userId);

    /// <summary>Notes which advert is loaded, in case that it causes a crash.</summary>
    public void FirebaseAdsLog(string adsName, string adResponseId) => app?.Crashes.SetCustomKey(adsName, adResponseId);

    [Unused]
    public void FirebaseCrashLog(string message) => app?.Crashes.AddLogLine(message);

    /// <summary>
    /// A null exception is logged as "null" but not recorded.
    /// </summary>
    public void FireBaseReportException(Exception? exception)
    {
        if (app == null)
            return;
        Log.Info($"FireBaseSDK.FireBaseReportException: exception = {exception?.Message ?? "null"}");
        if (exception != null)
            app.Crashes.RecordException(exception);
    }

    // ---- the remote configuration ----

    [Unused]
    public void SetDefConfig(IReadOnlyDictionary<string, object> defaults) => defConfig = defaults;

    /// <summary>Fetches the remote values. A build without defaults has nothing to fetch.</summary>
    public void InitRemoteConfig()
    {
        if (app == null || defConfig.Count == 0)
            return;
        Log.Info("FireBaseSDK.InitRemoteConfig: >>>>>>>>>>>>>");
        app.RemoteConfig.FetchAndActivate(defConfig);
    }

    /// <summary>
    /// Returns an empty string both before the start and for an unknown key, so callers cannot tell
    /// the two apart.
    /// </summary>
    public string GetStringValue(string key) => app?.RemoteConfig.GetValue(key) ?? "";

    /// <summary>
    /// Parses the text from GetStringValue: "12" gives 12, while "1.5" or an empty string gives 0.
    /// A 0 may therefore mean that there is no value.
    /// </summary>
    [Unused]
    public long GetLongValue(string key) => long.TryParse(GetStringValue(key), CultureInfo.InvariantCulture, out long value) ? value : 0;

    /// <summary>
    /// The invariant culture makes "1.5" read as 1.5 whatever the device's language. Text that is
    /// not a number gives 0.
    /// </summary>
    [Unused]
    public double GetDoubleValue(string key) =>
        double.TryParse(GetStringValue(key), CultureInfo.InvariantCulture, out double value) ? value : 0;
}
