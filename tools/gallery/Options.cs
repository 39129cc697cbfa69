/*
 * Declares the gallery's switches as static symbols and reads them back through an instance that
 * wraps one parse result. Command gives the symbols to the parser and, when the command runs,
 * wraps the result in a new Options for the run callback. A new switch therefore needs a static
 * field, a place in Command and a property. The computed properties combine switches for Program
 * and Stage, which ask them whether to bring up the vehicles and whether to stay offscreen.
 */
using System.CommandLine;
using Zanth.Localization;

namespace Pelvane.Gallery;

/// <summary>The gallery's command line.</summary>
sealed class Options(ParseResult parsed) : StartOptions(parsed)
{
    static readonly Argument<string> template = new Argument<string>("template")
    {
        Description = "Such as common/UI/prefab/game/GameLosePanel or sheets/kit; without one, a list of all",
        Arity = ArgumentArity.ZeroOrOne,
    }.RejectOptions();
    static readonly LanguageOption language = new();
    static readonly Option<bool> tour = new("--tour") { Description = "Open and close every panel and report what it leaks" };
    static readonly Option<bool> texts = new("--texts")
    {
        Description = "Open every panel in every language and list the texts that are too long",
    };
    static readonly Option<int?> vehicle = new("--vehicle")
    {
        Description = "Show this vehicle in the hall in place of a template (keys and robot commands: docs/vehicles.md)",
    };
    static readonly Option<int?> step = new("--step") { Description = "Show the vehicle as it is when this step is next" };
    static readonly Option<string> sheet = new("--sheet")
    {
        Description = "Save a picture of the vehicle before, during and after each step; without --vehicle, of one step of each kind",
        HelpName = "file",
    };
    static readonly Option<bool> studio = new("--studio")
    {
        Description = "Render the list pictures of all vehicles and the icons of their parts into content/",
    };
    static readonly Option<string> garage = new("--garage")
    {
        Description =
            "Save sheets of the garage: every decoration in its place, whole furnishings, and the views with and without a vehicle",
        HelpName = "folder",
    };

    public string? Template => Parsed.GetValue(template);
    public LanguageType_Zanth? Language => Parsed.GetValue(language);
    public bool Tour => Parsed.GetValue(tour);
    public bool Texts => Parsed.GetValue(texts);
    /// <summary>
    /// Null means the switch was not given. Program then builds the workshop with vehicle 1, while
    /// StepSheet.Save receives the null itself.
    /// </summary>
    public int? Vehicle => Parsed.GetValue(vehicle);
    public int? Step => Parsed.GetValue(step);
    public string? Sheet => Parsed.GetValue(sheet);
    public bool Studio => Parsed.GetValue(studio);
    public string? Garage => Parsed.GetValue(garage);

    /// <summary>Whether it opens all panels without showing them to anybody.</summary>
    public bool VisitsAll => Tour || Texts;
    /// <summary>
    /// Step is not counted here, because it only moves a vehicle that another switch has already
    /// brought up.
    /// </summary>
    public bool ShowsVehicles => Vehicle != null || Sheet != null || Garage != null;
    /// <summary>
    /// Stage takes ManualTime on the strength of this, and Stage.Run casts the clock to it, so a
    /// mode that steps frames by hand has to make this true.
    /// </summary>
    public override bool Offscreen => base.Offscreen || VisitsAll || Studio || Sheet != null || Garage != null;

    public static RootCommand Command(Func<Options, int> run)
    {
        var command = CreateCommand(
            "Shows one template or vehicle. Run it in the folder that holds content/. F5 reloads the templates, Escape goes back to the list.",
            [language, tour, texts, vehicle, step, sheet, studio, garage],
            result => run(new(result))
        );
        command.Add(template);
        return command;
    }
}
