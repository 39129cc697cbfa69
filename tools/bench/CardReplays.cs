/*
 * Builds the `replays` command, which checks that a recorded card game leads to the same piles
 * when it is played back. `Run` starts the engine on a temporary data folder, goes to the hall,
 * and then plays and replays one game per seed. It compares the two descriptions of the piles as
 * text, prints both where they differ, and ends with a count of the moves by type. The exit code
 * is 0 only if all games match.
 */
using System.CommandLine;
using Pelvane.Tests;
using Tovak.Common;
using Zanth;
using Zanth.Common;

namespace Pelvane.Bench;

/// <summary>Plays random card games by pointer, and replays their records. It runs the game without a window and without a server.</summary>
static class CardReplays
{
    const int Operations = 150,
        WinsForAllTanks = 10;

    public static Command Command(Option<string> content)
    {
        var games = new Argument<int>("games") { DefaultValueFactory = _ => 100 };
        var first = new Option<int>("--first") { Description = "The seed of the first game", DefaultValueFactory = _ => 1 };
        var command = new Command("replays", "Play card games by pointer, and then their records") { games, first, content };
        command.SetAction(parsed =>
        {
            Log.ConsoleLevel = LogKind.Error;
            var data = Directory.CreateTempSubdirectory("pelvane-replays-");
            bool passes = Run(data.FullName, parsed.GetRequiredValue(content), parsed.GetValue(first), parsed.GetValue(games));
            // `Run` has stopped the engine by now, so the preference file in this folder is no
            // longer in use.
            data.Delete(recursive: true);
            return passes ? 0 : 1;
        });
        return command;
    }

    static bool Run(string data, string content, int first, int games)
    {
        var time = new ManualTime();
        var options = new EngineOptions
        {
            Time = time,
            Folders = Folders.Below(data) with { Shipped = Path.GetFullPath(content) },
            PreferenceFile = Path.Combine(data, "preferences.db"),
        };
        Engine.Start(options.WithGame() with { FirstScene = SceneRes.Start });
        // The preference is set before the play goes to the hall, so it already holds when the
        // first game begins.
        Engine.Preferences.Set("_GameCardGuideIndex", -1);
        var play = new Play(time);
        GameScenes.ToHall(play);
        var replays = new GameReplays(play.Frames);
        // The sorted dictionary prints the move types in the order of their enum values, whatever
        // order they were met in.
        var counts = new SortedDictionary<MoveType, int>();
        int same = 0;
        for (int seed = first; seed < first + games; seed++)
        {
            // The seed also picks the rules: even seeds draw three cards, and the streak is 0, 5
            // or 10 for a remainder of 0, 1 or 2 by three. Seed 7 thus draws one card with a
            // streak of 1 * 10 / 2 = 5. The combinations repeat after six seeds, so a run of six
            // or more covers them all.
            var record = replays.Play(seed, isDraw3: seed % 2 == 0, streak: seed % 3 * WinsForAllTanks / 2, Operations, out string piles);
            foreach (int number in record.klondikeOperationRecord!)
                counts[TypeOf(number)] = counts.GetValueOrDefault(TypeOf(number)) + 1;
            string replayed = replays.Replay(record);
            if (replayed == piles)
                same++;
            else
                Console.WriteLine($"Seed {seed}:\n  played   {piles}\n  replayed {replayed}");
        }
        Engine.Stop();
        Console.WriteLine(
            $"{same} of {games} games replay to the same piles: {string.Join(", ", counts.Select(static one => $"{one.Value} {one.Key}"))}"
        );
        return same == games;
    }

    /// <summary>
    /// A recorded operation is a single number, from which `ParseData` reads the type of the move.
    /// </summary>
    static MoveType TypeOf(int number) => KlondikeOperationRecord.ParseData(number).moveType;
}
