using System.CommandLine;
using Zanth.Localization;

namespace Pelvane.Desktop;

/// <summary>The game's command line.</summary>
sealed class Options(ParseResult parsed) : StartOptions(parsed)
{
    static readonly LanguageOption language = new();
    static readonly Option<string> server = new("--server")
    {
        Description = "The address of another game server; \"off\" plays without one",
        HelpName = "address",
    };

    public LanguageType_Zanth? Language => Parsed.GetValue(language);
    public string? Server => Parsed.GetValue(server);

    public static RootCommand Command(Func<Options, int> run) =>
        CreateCommand("Win deals of Klondike and refit a truck.", [language, server], result => run(new(result)));
}
