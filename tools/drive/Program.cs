using System.CommandLine;
using Pelvane.Drive;

var script = new Argument<string>("script") { Description = "The script file; \"-\" reads standard input" };
var data = new Option<string>("--data") { Description = "The folder of the player's data; without it, a new player", HelpName = "folder" };
var window = new Option<bool>("--window") { Description = "Play in a real window, to watch" };
var program = new Option<string>("--program") { Description = "Another program than the game, such as the gallery", HelpName = "file" };

var command = new RootCommand(
    "Plays a robot script (docs/robot.md) in the real game. Other options after the script go to the game: see ./play --help."
)
{
    script,
    data,
    window,
    program,
};
command.TreatUnmatchedTokensAsErrors = false;
command.SetAction(parsed =>
{
    try
    {
        return new Drive(
            parsed.GetRequiredValue(script),
            parsed.GetValue(program),
            parsed.GetValue(data),
            parsed.GetValue(window),
            parsed.UnmatchedTokens
        ).Run();
    }
    catch (IOException e)
    {
        Console.Error.WriteLine($"drive: {e.Message}");
        return 2;
    }
});
return command.Parse(args).Invoke();
