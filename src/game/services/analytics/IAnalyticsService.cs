using Newtonsoft.Json.Linq;

namespace Sdk.ThinkingAnalytics;

/// <summary>What the game needs of a product analytics service. <see cref="LocalAnalytics"/> is the one that ships.</summary>
public interface IAnalyticsService : IDisposable
{
    /// <summary>The id of this installation.</summary>
    string DistinctId { get; }

    /// <summary>The account that events belong to, or null before a login.</summary>
    string? AccountId { get; set; }

    /// <summary>The properties that are added to every event.</summary>
    JObject SuperProperties { get; }

    /// <summary>Starts the service, which from then on records the install, the start, the end and a crash by itself.</summary>
    /// <param name="dynamicSuperProperties">Is asked for further super properties at every event.</param>
    void Start(string appId, string serverUrl, Func<JObject> dynamicSuperProperties);

    /// <summary>Tells the service that the game has come to the front or has left it.</summary>
    void SetForeground(bool isInFront);

    /// <param name="id">Tells first-time events of one name apart, or names the event that is updated or overwritten.</param>
    void Track(string eventName, JObject properties, AnalyticsEventKind kind = AnalyticsEventKind.Plain, string id = "");

    /// <summary>Starts a timer whose seconds are added to the next event of this name.</summary>
    void TimeEvent(string eventName);

    void UpdateUser(UserOperation operation, JObject properties);

    void Flush();
}

public enum AnalyticsEventKind
{
    Plain,
    FirstTime,
    Updatable,
    Overwritable,
}

/// <summary>The changes to a player's user properties. The names are written as they stand.</summary>
public enum UserOperation
{
    user_set,
    user_set_once,
    user_add,
    user_unset,
    user_delete,
    user_append,
    user_uniq_append,
}
