using Newtonsoft.Json.Linq;

namespace Zanth.Common;

/// <summary>The services that start together at the second loading step. <see cref="LocalAppServices"/> are the ones that ship.</summary>
public interface IAppServices : IDisposable
{
    IPushMessaging Messaging { get; }
    ICrashReporter Crashes { get; }
    IRemoteConfig RemoteConfig { get; }

    /// <summary>Answers on any thread with what the services lack, or with null when they can run.</summary>
    void CheckDependencies(Action<string?> answer);

    void LogEvent(string eventName, JObject parameters);
}

public interface IPushMessaging
{
    /// <summary>Registers for push messages. Both callbacks may come on any thread.</summary>
    void Start(Action<string> onToken, Action<IncomingPush> onMessage);
}

/// <param name="Data">The entries in their order. A key may come twice.</param>
public sealed record IncomingPush(string From, IReadOnlyList<(string? Key, string? Value)> Data);

public interface ICrashReporter
{
    /// <summary>Starts to record crashes, and the exceptions that the game has caught and logged.</summary>
    void Start();

    /// <summary>Sets a value that every later report carries.</summary>
    void SetCustomKey(string key, string value);

    void SetUserId(string userId);

    /// <summary>Adds a line to the short history that the next report carries.</summary>
    void AddLogLine(string message);

    void RecordException(Exception exception);
}

public interface IRemoteConfig
{
    /// <summary>Sets the defaults, then fetches the remote values and lets them override the defaults.</summary>
    void FetchAndActivate(IReadOnlyDictionary<string, object> defaults);

    /// <summary>Returns a value as text in the invariant culture, or an empty string for an unknown key.</summary>
    string GetValue(string key);
}
