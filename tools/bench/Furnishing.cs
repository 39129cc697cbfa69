using System.Text.Json;
using Pelvane.Tests;
using SkiaSharp;

namespace Pelvane.Bench;

/// <summary>
/// A robot buys every decoration of the garage by pointer and is killed on the way. The gems must balance after every move, and the room
/// must give the same picture after a restart and on a second computer that restores it from the cloud.
/// </summary>
sealed class Furnishing(Func<RunningGame> start, Random chance) : IDisposable
{
    sealed record Books(
        int Gems,
        int Granted,
        int Spent,
        int[] Owned,
        int Missing,
        int[] ForSale,
        int[] Placed,
        int[] Shown,
        bool CanClaim
    );

    const string Picker = "DecorationMultiSelectOnePanel",
        Claim = "GarageSkinActivityPanel/claimBtn",
        GiftBox = "GarageGainRewardPanel/btn_take",
        ViewButton = "GarageMainPanel/viewBtn",
        CloseTasks = "CommonNewDailyTaskPanel/close",
        Tab = "tab_garage/btn_menuItem";

    /// <summary>The gems that the robot is given in place of those that deals would bring.</summary>
    const int Allowance = 5000;

    RunningGame game = start();
    int kills;

    public static int Run(int kills)
    {
        var data = Directory.CreateTempSubdirectory("pelvane-bench-");
        int seed = Random.Shared.Next();
        Console.WriteLine($"Seed {seed}, data in {data.FullName}");
        using (var server = new ServerProcess(Path.Combine(data.FullName, "server")))
        {
            using var first = Computer("first");
            first.Begin();
            first.BuyAll(kills);
            var played = first.Photograph(Path.Combine(data.FullName, "played.png"));
            first.Kill();
            Compare(played, first.Photograph(Path.Combine(data.FullName, "restarted.png")), "After a restart");
            first.game.Press("tab_workshop/btn_menuItem");
            CloudPlay.SignIn(first.game, isNew: true);

            using var second = Computer("second");
            second.Restore(first.Read());
            Compare(played, second.Photograph(Path.Combine(data.FullName, "restored.png")), "After a cloud restore");

            Furnishing Computer(string name) => new(() => new(Path.Combine(data.FullName, name), server.Address, Starts.Folder), new(seed));
        }
        data.Delete(recursive: true);
        return 0;
    }

    /// <summary>Overlapping shadows blend in the order in which their decorations were placed, so a colour may be rounded the other way.</summary>
    static void Compare(byte[] expected, byte[] actual, string when)
    {
        const int rounding = 1;
        int difference = expected.Zip(actual, static (one, other) => Math.Abs(one - other)).Max();
        if (expected.Length != actual.Length || difference > rounding)
            throw new InvalidOperationException($"{when} the picture differs by up to {difference} of 255.");
        Console.WriteLine($"{when}: the same picture (largest difference {difference} of 255)");
    }

    void Begin()
    {
        game.Do("speed 20");
        game.Arrive();
        game.Do("level 21", "wait 0.1");
        Kill();
        game.Do($"gems {Allowance}", "wait 0.1");
    }

    void Restore(Books original)
    {
        game.Do("speed 20");
        game.Arrive();
        CloudPlay.SignIn(game, isNew: false);
        EnterGarage();
        var restored = Read();
        if (!restored.Owned.SequenceEqual(original.Owned) || !restored.Shown.SequenceEqual(original.Shown))
            throw game.Failure("The cloud restore has brought another garage.");
    }

    void Kill()
    {
        game.Dispose();
        game = start();
        EnterGarage();
    }

    /// <summary>The first tap on the tab may only start a download, which does not enter the garage by itself.</summary>
    void EnterGarage()
    {
        game.Do("speed 20");
        while (game.Do($"any {CloseTasks} {ViewButton} {Claim} {Tab}") is var button and (CloseTasks or Tab))
            game.Do($"tap {button}", "wait 2");
    }

    Books Read()
    {
        var books = JsonSerializer.Deserialize<Books>(game.Do("garage"))!;
        if (books.Gems != Allowance + books.Granted - books.Spent)
            throw game.Failure($"{books.Gems} gems are held, but {Allowance + books.Granted} were granted and {books.Spent} spent.");
        if (!books.Shown.SequenceEqual(books.Placed) || books.Placed.Except(books.Owned).Any())
            throw game.Failure($"The room shows {string.Join(' ', books.Shown)}, but the save says {string.Join(' ', books.Placed)}.");
        game.Do("expect errors 0");
        return books;
    }

    void BuyAll(int wantedKills)
    {
        for (var books = Read(); books.Missing > 0; books = Read())
        {
            // The kills that are still due are spread over the decorations that are still missing.
            bool isKilled = kills < wantedKills && chance.Next(books.Missing) < 2 * (wantedKills - kills);
            string[] presses = books.CanClaim ? ClaimPresses() : BuyPresses(books.ForSale[chance.Next(books.ForSale.Length)]);
            foreach (string press in presses.Take(isKilled && chance.Next(3) == 0 ? chance.Next(presses.Length) + 1 : presses.Length))
                game.Press(press);
            if (isKilled)
            {
                game.Do(FormattableString.Invariant($"wait {Math.Pow(chance.NextDouble(), 2) * 4:F2}"));
                kills++;
                Kill();
            }
            else
                Settle();
        }
        var end = Read();
        Console.WriteLine($"{end.Owned.Length} decorations, {kills} kills: {end.Gems} gems = {Allowance} + {end.Granted} - {end.Spent}");
    }

    string[] ClaimPresses() => game.Do($"any {Claim} {ViewButton}") == Claim ? [Claim] : ["GarageMainPanel/activity/button", Claim];

    static string[] BuyPresses(int id) => [$"GarageMainPanel/bubble_{id / 100}", $"{Picker}/option_{id}", $"{Picker}/buyButton"];

    void Settle()
    {
        game.Do("wait 8");
        if (game.Do($"any {GiftBox} {Claim} {ViewButton}") == GiftBox)
            game.Do($"tap {GiftBox}", "wait 1");
    }

    /// <summary>Returns the pixels of the first view of the view mode.</summary>
    byte[] Photograph(string file)
    {
        game.Press(ViewButton);
        game.Do("speed 1", "wait 2", $"shot {file}", "speed 20");
        game.Press("TruckCameraPanel/btn_close");
        using var picture = SKBitmap.Decode(file);
        return picture.Bytes;
    }

    public void Dispose() => game.Dispose();
}
