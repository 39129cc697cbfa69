using Newtonsoft.Json;
using Zanth.Common;

namespace Pelvane.Desktop;

/// <summary>
/// The URLs of services. They are read from "settings.json" beside the program, then from the one in the data folder, then from the
/// environment (PELVANE_SERVER, PELVANE_STORE, PELVANE_CONTENT, PELVANE_CONTENT_KEY, PELVANE_FOLLOW, PELVANE_QUESTIONNAIRE,
/// PELVANE_DEVELOPER_KEY); a later source overrides an earlier one.
/// </summary>
sealed record Settings
{
    /// <summary>The game server's URL. When it is empty, the game starts an embedded server.</summary>
    public string Server { get; init; } = "";

    /// <summary>The URLs of the game servers for testers and for trying out a release, which the debug panel offers.</summary>
    public string TestServer { get; init; } = "";
    public string TrialServer { get; init; } = "";

    /// <summary>The URL where players get updates.</summary>
    public string Store { get; init; } = "";

    /// <summary>The CDN host that older download URLs contain.</summary>
    public string Content { get; init; } = "https://cdn.pelvane.invalid";

    /// <summary>The AES key and IV with which the content server encrypts images, as 96 hexadecimal digits.</summary>
    public string ContentKey { get; init; } = "";

    /// <summary>The URL of the community page. When it is empty, the settings panel offers no link.</summary>
    public string Follow { get; init; } = "";

    /// <summary>The URL of a questionnaire. When it is empty, the game server's own is used.</summary>
    public string Questionnaire { get; init; } = "";

    /// <summary>The URLs of the update check for players and for testers. When one is empty, the game server is asked.</summary>
    public string Updates { get; init; } = "";
    public string TestUpdates { get; init; } = "";

    /// <summary>The developer key of a server on this machine, which the debug tools need. An embedded server makes its own.</summary>
    public string DeveloperKey { get; init; } = "";

    /// <summary>A setting that is null counts as not set.</summary>
    static readonly JsonSerializerSettings withoutNulls = new() { NullValueHandling = NullValueHandling.Ignore };

    public static Settings Read(params ReadOnlySpan<string> folders)
    {
        var settings = new Settings();
        foreach (var folder in folders)
            if (Path.Combine(folder, "settings.json") is var file && File.Exists(file))
                try
                {
                    JsonConvert.PopulateObject(File.ReadAllText(file), settings, withoutNulls);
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
            ContentKey = Environment.GetEnvironmentVariable("PELVANE_CONTENT_KEY") ?? settings.ContentKey,
            Follow = Environment.GetEnvironmentVariable("PELVANE_FOLLOW") ?? settings.Follow,
            Questionnaire = Environment.GetEnvironmentVariable("PELVANE_QUESTIONNAIRE") ?? settings.Questionnaire,
            DeveloperKey = Environment.GetEnvironmentVariable("PELVANE_DEVELOPER_KEY") ?? settings.DeveloperKey,
        };
    }

    /// <summary>Hands the URLs to the game. The game server's own is known only when that runs.</summary>
    public void Apply()
    {
        ServerDef_Zanth.DeveloperKey = DeveloperKey;
        ServerDef_Zanth.innerServerHost = TestServer;
        ServerDef_Zanth.artServerHost = TrialServer;
        ServerDef_Zanth.StoreUrl = Store;
        ServerDef_Zanth.ounterAppUpdateServerHost = Updates;
        ServerDef_Zanth.innerAppUpdateServerHost = TestUpdates;
        ServerDef_Zanth.FollowUrl = Follow;
        ServerDef_Zanth.ExternalQuestionnaireUrl = Questionnaire;
        ServerDef_Zanth.oldCdnHost = Content;
        ServerDef_Zanth.ContentKey = ContentKey;
    }
}
