/*
 * Defines the bench's command line and runs what it asks for. Arguments and options are created
 * first, because the commands and their actions capture them. The root command measures scenes:
 * its action sets the log level, gathers the options into Settings and calls Measure, which prints
 * a header and then one row for each chosen scene. Subcommands carry actions of their own, and the
 * result of the chosen one becomes the exit code.
 */
using System.CommandLine;
using Pelvane;
using Pelvane.Bench;

// Comes before the parsing, so that it applies whichever command is chosen.
UnusedMemory.ShareHeap();
var program = new Argument<string>("program")
{
    Description = "The folder of the game, such as artifacts/play",
    DefaultValueFactory = _ => Starts.Folder,
}.RejectOptions();
var start = new Command(
    "start",
    "Time the first frame, a first start and a resumed one, ten times each, and the idle load of the card table"
)
{
    program,
};
start.SetAction(parsed => new Starts(parsed.GetRequiredValue(program)).Run(times: 10));

var kills = new Argument<int>("kills") { Description = "How often the game is killed on the way", DefaultValueFactory = _ => 0 };
// May be left out, and is then null. It stands behind the kills, as in "career 0 folder".
var data = new Argument<string>("data")
{
    Description = "The data folder of a failed run, to go on with",
    Arity = ArgumentArity.ZeroOrOne,
}.RejectOptions();
var granted = new Option<bool>("--granted") { Description = "Give the robot its wrenches, so that it need not win deals" };
var album = new Option<string?>("--album") { Description = "Save a picture of each panel in this folder" };
var career = new Command("career", "Let a robot win deals, refit every vehicle and then play every other mode; print its books")
{
    kills,
    data,
    granted,
    album,
};
career.SetAction(parsed => Career.Run(parsed.GetValue(kills), parsed.GetValue(data), parsed.GetValue(granted), parsed.GetValue(album)));

var server = new Command("server", "Let 50 players send requests at once; print the response times");
// The action with two parameters is the asynchronous form; its cancellation token is not used.
server.SetAction((_, _) => ServerLoad.Run());

var minutes = new Argument<int>("minutes") { Description = "The game time to play", DefaultValueFactory = _ => 60 };
var cloud = new Command("cloud", "Play one account on two computers, with network faults and kills") { minutes };
cloud.SetAction(parsed => CloudPlay.Run(parsed.GetValue(minutes)));

var economy = new Command(
    "economy",
    "Play 60 days by arithmetic with the shipped tables; fail if a day brings nothing or a price is never worth it"
);
economy.SetAction(_ => EconomyModel.Run());

var filters = new Argument<string[]>("filters")
{
    Description = "Measure only the scenes with one of these texts in their name",
}.RejectOptions();
var size = CommandLines.PairOption("--size", 'x', "540x960", "The size of the picture");
// Must be at least 1, since the meter divides by it and picks the median and worst from that many
// times.
var frames = new Option<int>("--frames") { Description = "Frames measured in each scene", DefaultValueFactory = _ => 300 };
// Has no default of its own, so it is 0 when left out and no frames are listed.
var longest = new Option<int>("--longest") { Description = "How many of the longest frames to list below each scene, at most 10" };
// Two subcommands receive this same option, so a change to its default reaches them too.
var content = new Option<string>("--content")
{
    Description = "The folder of the built content",
    DefaultValueFactory = _ => "artifacts/content",
};
var verbose = new Option<bool>("--verbose") { Description = "Print the whole log, not only errors" };
var bench = new RootCommand(
    "Measures frame times in milliseconds. \"work\" is the CPU time of all threads, software rendering included. "
        + "Other programs disturb the figures: compare two versions of the code in one sitting."
)
{
    filters,
    size,
    frames,
    longest,
    content,
    verbose,
    start,
    career,
    BlockProofs.Command(content),
    CardReplays.Command(content),
    cloud,
    economy,
    Monkeys.Command(),
    RaceScenes.Command(),
    server,
};
bench.SetAction(parsed =>
{
    // The game logs each purchase as a warning, which would break up the table.
    Log.ConsoleLevel = parsed.GetValue(verbose) ? LogKind.Info : LogKind.Error;
    // Falls back to the same size as the option's default text.
    var picture = parsed.GetValue(size) ?? new(540, 960);
    Measure(
        new((int)picture.X, (int)picture.Y, parsed.GetValue(frames), parsed.GetRequiredValue(content))
        {
            Longest = parsed.GetValue(longest),
        },
        parsed.GetValue(filters) ?? []
    );
});
return bench.Run(args);

static void Measure(Settings settings, string[] filters)
{
    // The column widths must match those of the row that Meter.Run formats.
    Console.WriteLine($"{"", -34}{"median", 8}{"worst", 8}{"work", 8}{"bytes", 9}   {settings.Width} x {settings.Height}");
    BenchScene[] scenes =
    [
        .. EngineScenes.All,
        .. TruckScenes.All,
        .. FleetScenes.All,
        .. GarageScenes.All,
        .. RaceScenes.All,
        .. GameScenes.All,
        .. BlockScenes.All,
    ];
    // Without filters each scene runs. Otherwise one matching text is enough, and case counts:
    // "garage" picks "the garage at rest" as well as "the hall, back from the garage". A row is
    // printed as soon as its scene is done.
    foreach (var scene in scenes.Where(scene => filters.Length == 0 || filters.Any(scene.Name.Contains)))
        Console.WriteLine(Meter.Run(scene, settings));
}
