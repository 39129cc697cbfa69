using System.CommandLine;
using Pelvane.Tests;

namespace Pelvane.Bench;

/// <summary>This proof replaces every stored value in turn by bad ones, and plays the game each time.</summary>
static class Saves
{
    public static Command Command()
    {
        var filters = new Argument<string[]>("filters")
        {
            Description = "Damage only the keys with one of these texts in them",
        }.RejectOptions();
        var share = CommandLines.PairOption(
            "--share",
            '/',
            "1/4",
            "Take only this share of the keys, to run several processes side by side"
        );
        var command = new Command("saves", "Damage each stored value in turn, and check that the game can still be played")
        {
            filters,
            share,
        };
        command.SetAction(parsed => Run(parsed.GetValue(filters) ?? [], parsed.GetValue(share) ?? new(1, 1)));
        return command;
    }

    static int Run(string[] filters, System.Numerics.Vector2 share)
    {
        Console.SetError(TextWriter.Null); // Each damaged value logs an error.
        Log.ConsoleLevel = LogKind.Error;
        using var sweep = new SaveSweep(Path.Combine(Starts.Folder, "content"));
        string[] keys =
        [
            .. sweep
                .Keys.Where(key => filters.Length == 0 || filters.Any(key.Contains))
                .Where((_, index) => index % (int)share.Y == (int)share.X - 1),
        ];
        int failures = 0;
        foreach (string key in keys)
        foreach (string value in SaveSweep.BadValues)
            if (sweep.Try(value, key) is { } fault)
            {
                failures++;
                Console.WriteLine($"{key} = {value}: {string.Join('\n', fault.Split('\n').Take(5))}");
            }
        Console.WriteLine($"{keys.Length} keys, {keys.Length * SaveSweep.BadValues.Length} runs, {failures} failed");
        return failures == 0 ? 0 : 1;
    }
}
