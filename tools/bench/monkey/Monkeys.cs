using System.CommandLine;
using Zanth;

namespace Pelvane.Bench;

/// <summary>The bench's command "monkey", which lets a robot press at random in every part of the game.</summary>
static class Monkeys
{
    /// <summary>The names of all panels that the game can open.</summary>
    static IEnumerable<string> AllPanels =>
        typeof(UICfg).GetFields().Select(static path => Path.GetFileNameWithoutExtension((string)path.GetRawConstantValue()!));

    public static Command Command()
    {
        var minutes = new Argument<int>("minutes") { Description = "How long it plays", DefaultValueFactory = static _ => 10 };
        var seed = new Option<int>("--seed")
        {
            Description = "The seed of its choices, to repeat a run",
            DefaultValueFactory = static _ => Random.Shared.Next(1_000_000),
        };
        var memory = new Option<int>("--memory")
        {
            Description = "The memory in MB that the program may hold",
            DefaultValueFactory = static _ => 700,
        };
        var modes = new Option<string[]>("--mode")
        {
            Description = "A mode to visit, such as \"won deal\", in place of all",
            DefaultValueFactory = static _ => [],
        };
        var album = new Option<string?>("--album") { Description = "Save a picture of each panel in this folder" };
        var command = new Command("monkey", "Press, drag, resize and kill at random in every mode, until something is wrong")
        {
            minutes,
            seed,
            memory,
            modes,
            album,
        };
        command.SetAction(parsed =>
            Run(
                TimeSpan.FromMinutes(parsed.GetValue(minutes)),
                parsed.GetValue(seed),
                parsed.GetValue(memory),
                parsed.GetRequiredValue(modes),
                parsed.GetValue(album)
            )
        );
        return command;
    }

    static int Run(TimeSpan length, int seed, int megabyteLimit, string[] modes, string? album)
    {
        var data = Directory.CreateTempSubdirectory("pelvane-monkey-");
        Console.WriteLine($"Seed {seed}, data in {data.FullName}");
        using var monkey = new MonkeyPlay(data.FullName, seed, megabyteLimit, album);
        string? fault = null;
        try
        {
            monkey.Play(length, modes);
        }
        catch (Exception e) when (e is MonkeyFaultException or InvalidOperationException)
        {
            fault = e.Message.Split('\n')[0];
            Console.WriteLine(monkey.Report(e.Message));
        }
        Console.WriteLine($"{monkey.Presses} presses, {monkey.Kills} kills, at most {monkey.MostMegabytes} MB");
        Console.WriteLine($"Pressed: {string.Join(' ', monkey.Pressed.Order())}");
        Console.WriteLine($"Panels: {string.Join(' ', monkey.Panels.Order())}");
        Console.WriteLine($"Panels that it has not met: {string.Join(' ', AllPanels.Except(monkey.Panels).Order())}");
        if (fault != null)
        {
            Console.WriteLine(
                $"FAULT with seed {seed}: {fault}. The script and a picture are monkey.txt and monkey.png in {data.FullName}"
            );
            return 1;
        }
        Console.WriteLine("No fault");
        data.Delete(recursive: true);
        return 0;
    }
}
