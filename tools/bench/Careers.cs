using System.Diagnostics;
using System.Text.Json;
using Pelvane.Tests;
using Zanth;

namespace Pelvane.Bench;

/// <summary>
/// This benchmark plays the whole game day by day, from a new player's first deal to the last vehicle's gift box, then every mode and every
/// way to lose, and at last moves to another computer.
/// </summary>
static class Careers
{
    public const int Vehicles = 6;

    /// <summary>An ordinary player wins this many deals a day.</summary>
    const int WinsPerDay = 8;

    /// <summary>
    /// An ordinary player wins this many deals while a gift doubles the wrenches. The robot would win all of the day's, so it opens its gifts
    /// only when so many are left.
    /// </summary>
    const int DoubledWins = 2;

    /// <summary>After so many days, the player can pay for the cheaper gift chain, and the other one is on offer.</summary>
    const int DaysToSave = 9;

    /// <summary>These wrenches pay for all vehicles.</summary>
    const int Grant = 300 * Vehicles;

    /// <summary>A career takes about this many presses; the kills are spread over them.</summary>
    const double Presses = 1500;

    /// <summary>What the books must hold in the end, because the career has come by it.</summary>
    static readonly string[] sources =
    [
        "outputWin",
        "refitConsume",
        "truckComplete",
        "FromEmail",
        "dailyTask",
        "cargoActivityFree",
        "cargoActivityAD",
        "cargoActivityPay",
        "raceSeasonWin",
        "unlockGarage",
        "garageConsume",
        "skinActivity",
        "dice",
        "masterPack",
        "fromQuestionnaire",
        "rewardFromWinGame",
        "rewardAdFromLack",
        "garageAd",
        "flyBeeGet",
    ];

    sealed record Room(int[] Affordable);

    static Room Garage(Mechanic mechanic) => JsonSerializer.Deserialize<Room>(mechanic.Game.Do("garage"))!;

    /// <param name="left">The data folder of a failed run to resume.</param>
    /// <param name="isGranted">Whether the wrenches are given, so that no deal need be won.</param>
    /// <param name="album">The folder for a picture of each panel.</param>
    public static int Run(int kills, string? left, bool isGranted, string? album)
    {
        var data = left == null ? Directory.CreateTempSubdirectory("pelvane-bench-") : new(left);
        long begun = Stopwatch.GetTimestamp();
        int seed = Random.Shared.Next();
        Console.WriteLine($"Seed {seed}, data in {data.FullName}");
        string? address = null;
        var calendar = new Calendar(Path.Combine(data.FullName, "calendar"));
        using (var mechanic = new Mechanic(Start, seed) { PicksEitherVehicle = true })
        {
            Play(static now => now.Steps >= 3, "Three steps");
            if (isGranted)
                mechanic.Give(Grant);
            SpendDay(mechanic.Books.Wins);
            while (mechanic.Books.Finished < Vehicles)
            {
                Sleep();
                SpendDay(mechanic.Books.Wins);
            }
            Console.WriteLine($"Finished after {string.Join(", ", mechanic.WinsAtFinish)} wins");
            Console.WriteLine($"Kinds of steps {string.Join(' ', mechanic.KindsDone)}; stories {string.Join(' ', mechanic.StoriesRead)}");
            Console.WriteLine($"A choice of two for the vehicles number {string.Join(", ", mechanic.ChoicesAt)}");
            if (left == null && !mechanic.ChoicesAt.SetEquals([1, 3, 5]))
                throw mechanic.Game.Failure("every second vehicle must come with a choice of two");
            Console.WriteLine($"After {calendar.Day} days without purchases:\n{mechanic.Entries}");
            if (isGranted)
                mechanic.Grow();
            foreach (var errand in (Errand[])[.. Errand.All, Errand.Questionnaire, .. Errand.Astray])
                if (errand.Name != Errand.Decoration && !mechanic.ErrandsDone.Contains(errand.Name) && !Try(errand) && left == null)
                    throw mechanic.Game.Failure($"the game does not offer {errand.Name}");
            while (Errand.PicturesFinished(mechanic.Game) < Errand.AllPictures)
                if (!Try(Errand.Picture))
                    throw mechanic.Game.Failure("the game does not offer the next picture");
            // The vehicles may be finished before a whole season has passed.
            while (mechanic.Entries!.Of(Books.Wrenches, "raceSeasonWin").Times == 0 && !Try(Errand.SeasonReward))
            {
                Repeat(Errand.Races);
                Sleep();
            }
            while (!Try(Errand.WholeGiftChain))
                Sleep(DaysToSave);
            Console.WriteLine(mechanic.Entries);
            var booked = mechanic.Entries!.Entries.Select(static entry => entry.Source);
            if (left == null && !isGranted && sources.Except(booked).ToList() is [_, ..] missing)
                throw mechanic.Game.Failure($"the books hold nothing from {string.Join(", ", missing)}");
            mechanic.CompareWithServer(Path.Combine(data.FullName, "server"), Path.Combine(Starts.Folder, "content"));
            Move(mechanic);

            void SpendDay(int winsBefore)
            {
                foreach (var errand in Errand.OfTheDay)
                    Repeat(errand);
                mechanic.GoHome();
                mechanic.PlayUntil(now => IsDone(now, WinsPerDay - DoubledWins), kills / Presses, kills);
                Repeat(Errand.Gifts);
                Play(now => IsDone(now, WinsPerDay), $"Day {calendar.Day}");
                foreach (var errand in Errand.OfTheEvening)
                    Repeat(errand);
                while (Garage(mechanic) is { Affordable: [var cheapest, ..] } && Try(Errand.BuyDecoration(cheapest))) { }
                if (GemBookings("unlockGarage") > 0 && GemBookings("garageConsume") == 0 && left == null)
                    throw mechanic.Game.Failure("the garage has opened, but its first decoration is too dear");

                bool IsDone(Ledger now, int wins) => now.Wins >= winsBefore + wins || now.Finished == Vehicles;
            }

            int GemBookings(string source) => mechanic.Entries!.Of(Books.Gems, source).Times;

            void Sleep(int days = 1)
            {
                calendar.Turn(days);
                mechanic.Sleep();
            }

            bool Try(Errand errand)
            {
                bool isDone = mechanic.TryRun(errand, kills / Presses, kills);
                Report(isDone ? errand.Name : $"not offered: {errand.Name}");
                return isDone;
            }

            void Repeat(Errand errand)
            {
                for (int times = 0; times < errand.TimesPerDay && mechanic.TryRun(errand, kills / Presses, kills); times++) { }
            }

            void Play(Func<Ledger, bool> isEnough, string what)
            {
                mechanic.PlayUntil(isEnough, kills / Presses, kills);
                Report(what);
            }

            void Report(string what)
            {
                var books = mechanic.Books;
                Console.WriteLine(
                    $"{Stopwatch.GetElapsedTime(begun):mm\\:ss}  {what}: {books.Wins} wins, {books.Steps} steps, {books.Finished} vehicles, {books.Wrenches} wrenches left, {mechanic.Kills} kills"
                );
            }
        }
        if (left == null)
            data.Delete(recursive: true);
        return 0;

        // The account is made on a server that both computers reach.
        void Move(Mechanic mechanic)
        {
            using var server = new ServerProcess(Path.Combine(data.FullName, "shared"));
            server.Command("clock", ("seconds", (int)calendar.Ahead.TotalSeconds));
            address = server.Address;
            mechanic.Sleep();
            mechanic.GoHome();
            CloudPlay.SignIn(mechanic.Game, isNew: true);
            using var other = new RunningGame(Path.Combine(data.FullName, "other"), address, Starts.Folder, later: calendar.Ahead);
            other.Do("speed 20");
            other.Arrive();
            CloudPlay.SignIn(other, isNew: false);
            string left = CloudPlay.Comparable(CloudCopy.Parse(mechanic.Game.Do("cloud"))),
                found = CloudPlay.Comparable(CloudCopy.Parse(other.Do("cloud")));
            if (found != left)
                throw other.Failure($"The first computer holds\n{left}\nand the second\n{found}");
            Console.WriteLine("The second computer holds the same progress.");
        }

        RunningGame Start()
        {
            string size = album == null ? "270x480" : "540x960";
            var game = new RunningGame(data.FullName, address, Starts.Folder, size, calendar.Ahead);
            if (album != null)
                game.Do($"album {Path.GetFullPath(album)}");
            return game;
        }
    }
}
