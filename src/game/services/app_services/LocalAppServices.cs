using Newtonsoft.Json.Linq;

namespace Zanth.Common;

/// <summary>Keeps app events, crash reports and the remote configuration in files of the data folder. Nothing uses the network.</summary>
public sealed class LocalAppServices : IAppServices
{
    readonly ReportFile events = new(ReportFile.AppEvents);
    readonly LocalCrashReporter crashes = new();

    public IPushMessaging Messaging { get; } = new LocalPushMessaging();
    public ICrashReporter Crashes => crashes;
    public IRemoteConfig RemoteConfig { get; } = new LocalRemoteConfig();

    public void CheckDependencies(Action<string?> answer) => answer(null);

    public void LogEvent(string eventName, JObject parameters) => events.Append(eventName, parameters);

    public void Dispose() => crashes.Dispose();
}
