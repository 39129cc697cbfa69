/*
 * Declares the game's own command line options and reads their values from the parse result on
 * each access. Command hands the options to CreateCommand, and wraps the result of a parse in an
 * Options before it calls the given function.
 */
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

    static readonly Option<double> later = new("--later")
    {
        Description = "With --robot: sets the clocks of game and server this much ahead",
        HelpName = "seconds",
    };

    /// <summary>
    /// A folder that does not exist is refused while parsing, so ConfigSources is either null or
    /// was there at the start.
    /// </summary>
    static readonly Option<DirectoryInfo> editConfigs = new Option<DirectoryInfo>("--edit-configs")
    {
        Description = "Shows the garage's camera editor, which writes its poses into this folder (content/configs)",
        HelpName = "folder",
    }.AcceptExistingOnly();

    public DirectoryInfo? ConfigSources => Parsed.GetValue(editConfigs);
    public LanguageType_Zanth? Language => Parsed.GetValue(language);
    /// <summary>
    /// Without --robot the offset is zero, whatever --later says.
    /// </summary>
    public TimeSpan Later => TimeSpan.FromSeconds(Robot ? Parsed.GetValue(later) : 0);
    /// <summary>
    /// Null means that the option was not given, and the address in the settings then decides;
    /// "off" is a value of its own.
    /// </summary>
    public string? Server => Parsed.GetValue(server);

    /// <summary>Whether a person plays, as opposed to a script, which needs no display and cannot close a message box.</summary>
    public bool HasPlayer => !Offscreen && !Robot && Shot == null;

    public static RootCommand Command(Func<Options, int> run) =>
        CreateCommand("Win deals of Klondike and refit a truck.", [language, server, later, editConfigs], result => run(new(result)));
}
