/*
 * Offers three checks of the block puzzle as subcommands, each of which gets its own `BlockProofs`
 * with a temporary data folder and a manual clock. The constructor starts the engine and goes to
 * the hall; `Levels` then works on a bare model, while `Kills` and `Records` act through the
 * player. Finished levels arrive in `ends` through an event that `Start` registers. `Dispose`
 * stops the engine and deletes the folder.
 */
using System.CommandLine;
using GameFramework.Runtime.Kits.UIKit;
using Pelvane.Tests;
using Tovak.Common;
using Zanth;
using Zanth.Block;
using Zanth.Common;
using static Pelvane.Tests.BlockPlayer;

namespace Pelvane.Bench;

/// <summary>The long checks of the block puzzle. They run the game without a window and without a server.</summary>
sealed class BlockProofs : IDisposable
{
    readonly DirectoryInfo data = Directory.CreateTempSubdirectory("pelvane-blocks-");
    readonly ManualTime time = new();
    readonly List<BlockGameEndEventArgs> ends = [];
    readonly string content;
    readonly Play play;
    readonly BlockPlayer player;

    public static Command Command(Option<string> content)
    {
        var plays = new Option<int>("--plays") { Description = "Plays of each level", DefaultValueFactory = _ => 50 };
        return new("blocks", "Check the block puzzle")
        {
            Check(
                "levels",
                "Let a greedy robot play every designed level; print its wins",
                (proofs, parsed) => proofs.Levels(parsed.GetValue(plays)),
                plays
            ),
            Check(
                "kills",
                "Win 20 levels by pointer while the game is killed 30 times",
                static (proofs, _) => proofs.Kills(levels: 20, kills: 30)
            ),
            Check("records", "Play 100 levels by pointer, and then their records", static (proofs, _) => proofs.Records(levels: 100)),
        };

        // The shared `content` option is added to each subcommand, and `option` only where a check
        // has one of its own. The check's verdict becomes the exit code: 0 if it passes, 1 if not.
        Command Check(string name, string description, Func<BlockProofs, ParseResult, bool> run, Option? option = null)
        {
            var command = new Command(name, description) { content };
            if (option != null)
                command.Add(option);
            command.SetAction(parsed =>
            {
                Log.ConsoleLevel = LogKind.Error;
                using var proofs = new BlockProofs(parsed.GetRequiredValue(content));
                return run(proofs, parsed) ? 0 : 1;
            });
            return command;
        }
    }

    BlockProofs(string content)
    {
        this.content = Path.GetFullPath(content);
        play = new(time);
        player = new(play.Frames);
        Start();
        GameScenes.ToHall(play);
    }

    /// <summary>
    /// Runs once from the constructor and again after each kill. It keeps the same data folder and
    /// preference file, so the new engine finds what the stopped one had stored, and it registers
    /// the event handler anew each time.
    /// </summary>
    void Start()
    {
        var options = new EngineOptions
        {
            Time = time,
            Folders = Folders.Below(data.FullName) with { Shipped = content },
            PreferenceFile = Path.Combine(data.FullName, "preferences.db"),
        };
        Engine.Start(options.WithGame() with { FirstScene = SceneRes.Start });
        GameArchitecture.Interface.RegisterEvent<BlockGameEndEventArgs>(ends.Add);
    }

    /// <summary>Every level must be won in 3 of 10 plays, and the first ten in 9 of 10.</summary>
    bool Levels(int plays)
    {
        bool passes = true;
        var model = GreedyBlockRobot.NewModel(seed: 1);
        var dealer = new RefreshBlockContext(model);
        var levels = ConfigFunc.instance.LoadConfig<BlockLevelConfig>(BlockLevelConfig.Name)!.data.Values;
        // `Index` comes after `Where`, so `index` counts the levels without the guides, from 0,
        // and need not match `level.id`.
        foreach (var (index, level) in levels.Where(static level => level.levelType != (int)BlockLevelType.Guide).Index())
        {
            var results = Enumerable.Range(0, plays).Select(_ => GreedyBlockRobot.Play(model, dealer, level)).ToList();
            var wins = results.FindAll(static result => result.IsWon);
            // Multiplying by 10 keeps the comparison in whole numbers. With 50 plays, the first
            // ten levels need 45 wins (450 >= 450) and the later ones 15 (150 >= 150).
            bool isFair = wins.Count * 10 >= plays * (index < 10 ? 9 : 3);
            double moves = wins.Count == 0 ? 0 : wins.Average(static win => win.Moves);
            Console.WriteLine($"level {level.id, 2}: {wins.Count, 3} of {plays} won, in {moves, 3:F0} moves{(isFair ? "" : "  TOO HARD")}");
            // A level that is too hard does not end the loop, so one run reports on all levels.
            passes &= isFair;
        }
        return passes;
    }

    bool Kills(int levels, int kills)
    {
        var random = new Random(1);
        int before = GamePropQuery.instance.Wrenches;
        int killed = 0;
        int faults = 0;
        player.Enter();
        // Both goals must be met, so the robot plays on past `levels` while kills are still due,
        // and past the last kill while levels are.
        while (Puzzle.GetCurLevelIndex() <= levels || killed < kills)
        {
            int won = Puzzle.GetCurLevelIndex();
            player.Act();
            // The moments after a win are few, so they get a larger share of the kills.
            if (killed == kills || random.Next(Puzzle.GetCurLevelIndex() > won ? 2 : 30) > 0)
                continue;
            // Zero to 39 more frames pass, so that the kill can fall at different moments after
            // the act.
            play.Frames(random.Next(40));
            // The state is compared only if the puzzle accepts a move at this moment. Otherwise
            // `expected` stays null, and the kill counts only towards the check of the wrenches.
            string? expected = Puzzle.CheckCanOperation() ? State : null;
            Kill();
            killed++;
            if (expected != null && State != expected)
                faults++;
        }
        // The index is that of the level to play next, so an index of 21 stands for 20 wins.
        int wins = Puzzle.GetCurLevelIndex() - 1;
        int paid = GamePropQuery.instance.Wrenches - before;
        int due = wins * GlobalFunc.instance.GetWinWrench();
        Console.WriteLine($"{wins} levels won, {killed} kills, {faults} levels resumed wrongly, {paid} of {due} wrenches paid");
        // The sums must be equal, so a reward that a kill has lost fails the check just as one
        // that was paid twice.
        return faults == 0 && paid == due;
    }

    /// <summary>Ends the game without letting it write anything more, and starts it again.</summary>
    void Kill()
    {
        // The preferences must be frozen before the engine stops, or stopping could still save
        // what a killed game would have lost.
        Engine.Preferences.IsFrozen = true;
        Engine.Stop();
        Start();
        play.Until(static () => UIKit.IsOpen(UICfg.TruckMainPanel) && IsCurtainOpen);
        player.Enter();
    }

    bool Records(int levels)
    {
        GamePropController.instance.SetPropCountCommand(GamePropId.Magic, 20);
        player.Enter();
        // `ends` grows through the event handler while the player acts, and that is what ends this
        // loop.
        while (ends.Count < levels)
            player.Act();
        // The copy fixes the list, so that playing back cannot alter it during the count, even if
        // it ends further levels.
        var played = ends.ToList();
        int same = played.Count(end =>
        {
            var model = player.PlayBack(RecordOf(end));
            return model.TotalScore.Value == end.finalScore && (model.GameState == GameState.GameOver) == (end.result == 1);
        });
        int lost = played.Count(static end => end.result != 1);
        Console.WriteLine($"{same} of {played.Count} records reach the same score and result; {lost} of those levels were lost");
        return same == played.Count;
    }

    public void Dispose()
    {
        // The engine stops first, because its preference file lies in the folder that is deleted
        // next.
        Engine.Stop();
        data.Delete(recursive: true);
    }
}
