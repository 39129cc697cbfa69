using System.CommandLine;

namespace Pelvane.Bench;

/// <summary>The bench's command "monkey", which lets a robot press at random in every part of the game.</summary>
static class Monkeys
{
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
        var command = new Command("monkey", "Press, drag, resize and kill at random in every mode, until something is wrong")
        {
            minutes,
            seed,
            memory,
        };
        command.SetAction(parsed => Run(TimeSpan.FromMinutes(parsed.GetValue(minutes)), parsed.GetValue(seed), parsed.GetValue(memory)));
        return command;
    }

    static int Run(TimeSpan length, int seed, int megabyteLimit)
    {
        var data = Directory.CreateTempSubdirectory("pelvane-monkey-");
        Console.WriteLine($"Seed {seed}, data in {data.FullName}");
        using var monkey = new MonkeyPlay(data.FullName, seed, megabyteLimit);
        try
        {
            monkey.Play(length);
        }
        catch (Exception e) when (e is MonkeyFaultException or InvalidOperationException)
        {
            Console.WriteLine(monkey.Report(e.Message));
            Console.WriteLine(
                $"FAULT with seed {seed}: {e.Message.Split('\n')[0]}. The script and a picture are monkey.txt and monkey.png in {data.FullName}"
            );
            return 1;
        }
        Console.WriteLine(
            $"No fault: {monkey.Presses} presses, {monkey.Kills} kills, at most {monkey.MostMegabytes} MB. Pressed: {string.Join(' ', monkey.Pressed.Order())}"
        );
        data.Delete(recursive: true);
        return 0;
    }
}
