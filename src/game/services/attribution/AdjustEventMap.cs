namespace Zanth.Common;

/// <summary>Maps the names of attribution events to the service's event tokens. Without a build setting, a name is its own token.</summary>
public static class AdjustEventMap
{
    static readonly Dictionary<string, string> tokens = Enum.GetNames<AFReportEvent>()
        .ToDictionary(static name => name, static name => BuildSettings.Get($"Attribution.Events.{name}", fallback: name));

    /// <summary>Returns an event's token, or an empty string for an unknown name.</summary>
    public static string GetCodeByEevnt(string name) => tokens.GetValueOrDefault(name, "");
}
