namespace Zanth.Common;

/// <summary>
/// What the game needs of a service that tells which campaign or link has brought a player. <see cref="LocalAttribution"/> is the one that
/// ships. Callbacks may come on any thread, and none comes before the start.
/// </summary>
public interface IAttributionService
{
    void Start(AttributionSettings settings);

    /// <summary>Adds a value that is sent with every later event.</summary>
    void AddGlobalCallbackParameter(string name, string value);

    void TrackEvent(string eventToken, Revenue? revenue = null);

    void TrackAdRevenue(string source, Revenue revenue, string network, string unitId, string placement);

    void GetAttribution(Action<Attribution> answer);

    /// <summary>Asks for the id under which the service knows this installation.</summary>
    void GetInstallationId(Action<string> answer);

    /// <summary>Asks for the system's advertising id, which is empty where there is none.</summary>
    void GetAdvertisingId(Action<string> answer);
}

public sealed record AttributionSettings(
    string AppToken,
    string SocialAppId,
    Action<Attribution?> OnAttributionChanged,
    Action<string?> OnDeferredDeepLink
);

/// <param name="ClickLabel">The label of the link that was followed, which is the inviting player's code for an invitation.</param>
public sealed record Attribution(string Network, string ClickLabel = "");

public sealed record Revenue(double Amount, string Currency);
