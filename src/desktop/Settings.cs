using Newtonsoft.Json;

namespace Pelvane.Desktop;

/// <summary>
/// Addresses and keys of services, from "settings.json" beside the program or in the player's folder, and from the environment as
/// PELVANE_SERVER, PELVANE_STORE, PELVANE_CONTENT and PELVANE_FOLLOW: the later one holds.
/// </summary>
sealed record Settings
{
    /// <summary>The game server. Empty: the game starts one of its own.</summary>
    public string Server { get; init; } = "";

    /// <summary>Where players get newer versions.</summary>
    public string Store { get; init; } = "";

    /// <summary>The content server that older addresses name.</summary>
    public string Content { get; init; } = "https://cdn.pelvane.invalid";

    /// <summary>Where players meet. Empty: the settings offer no such place.</summary>
    public string Follow { get; init; } = "";

    public static Settings Read(params ReadOnlySpan<string> folders)
    {
        var settings = new Settings();
        foreach (var folder in folders)
            if (Path.Combine(folder, "settings.json") is var file && File.Exists(file))
                try
                {
                    JsonConvert.PopulateObject(File.ReadAllText(file), settings);
                }
                catch (JsonException e)
                {
                    Log.Error($"{file}: {e.Message}");
                }
        return settings with
        {
            Server = Environment.GetEnvironmentVariable("PELVANE_SERVER") ?? settings.Server,
            Store = Environment.GetEnvironmentVariable("PELVANE_STORE") ?? settings.Store,
            Content = Environment.GetEnvironmentVariable("PELVANE_CONTENT") ?? settings.Content,
            Follow = Environment.GetEnvironmentVariable("PELVANE_FOLLOW") ?? settings.Follow,
        };
    }
}
