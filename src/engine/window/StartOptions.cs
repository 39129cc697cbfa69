using System.CommandLine;
using System.Numerics;

namespace Pelvane;

/// <summary>The command-line options of every program that has a window. A subclass adds its program's own.</summary>
public abstract class StartOptions(ParseResult parsed)
{
    static readonly Option<string> data = new Option<string>("--data")
    {
        Description = "The folder of the player's data",
        HelpName = "folder",
    }.RejectEmpty();
    static readonly Option<Vector2?> shape = CommandLines.PairOption("--shape", ':', "9:16", "The aspect ratio of the window at the start");
    static readonly Option<Vector2?> size = CommandLines.PairOption("--size", 'x', "540x960", "The size of the window");
    static readonly Option<string> shot = new Option<string>("--shot")
    {
        Description = "Save a screenshot of the first screen and exit",
        HelpName = "file",
    }.RejectEmpty();
    static readonly Option<bool> offscreen = new("--offscreen") { Description = "Open no window" };
    static readonly Option<bool> robot = new("--robot") { Description = "Run the script on standard input (docs/robot.md)" };
    static readonly Option<bool> verbose = new("--verbose") { Description = "Print the whole log, not only warnings and errors" };

    protected ParseResult Parsed { get; } = parsed;

    public string? Data => Parsed.GetValue(data);
    public Vector2 Shape => Parsed.GetValue(shape) ?? new(9, 16);
    public Vector2? Size => Parsed.GetValue(size);

    /// <summary>Whether the command line asks for a shape of the window.</summary>
    public bool HasShape => Parsed.GetValue(shape) != null;
    public string? Shot => Parsed.GetValue(shot);
    public virtual bool Offscreen => Parsed.GetValue(offscreen) || Shot != null;
    public bool Robot => Parsed.GetValue(robot);

    /// <summary>A command with the shared options and the program's own, which applies --verbose and then calls <paramref name="run"/>.</summary>
    protected static RootCommand CreateCommand(string description, Option[] ownOptions, Func<ParseResult, int> run)
    {
        var command = new RootCommand(description) { data, shape, size, shot, offscreen, robot, verbose };
        foreach (var option in ownOptions)
            command.Add(option);
        command.SetAction(result =>
        {
            if (result.GetValue(verbose))
                Log.ConsoleLevel = LogKind.Info;
            return run(result);
        });
        return command;
    }
}
