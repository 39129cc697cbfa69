using Pelvane.Tests;
using Zanth;

namespace Pelvane.Bench;

/// <summary>
/// Two computers take turns on one account while responses are cut or delayed and games and server are killed. No count of refit steps may
/// fall, the wrenches must balance after every move, and in the end both computers and the server must hold the same progress.
/// </summary>
static class CloudPlay
{
    const double KillChancePerPress = .06,
        ServerKillChancePerTurn = .15;
    const string Passphrase = "seven red trucks",
        Question = "CommonQuestionTipPanel/btn_yes";

    /// <summary>Any of these can be pressed once the hall is there, also when something greets the player in front of it.</summary>
    static readonly string[] halls =
    [
        "TruckMainPanel",
        "StoryPanel/img_mask",
        "TruckNewRefitPanel/btn_close",
        "CargoPackPanel/close",
        "CommonNewDailyTaskPanel/close",
        "TemplateNoAdsPopPanel/close",
    ];

    static readonly string[] faultyRoutes = ["/v2/data/asynccloud", "/v2/data/asynccloud", "/v2/account/verifylogin"];

    /// <summary>The amounts are bytes for a cut and milliseconds for a delay.</summary>
    static readonly (string Kind, int Amount)[] faults =
    [
        ("cut", 20),
        ("cut", 150),
        ("slow", 300),
        ("slow", 8000),
        ("empty", 0),
        ("missing", 0),
    ];

    public static int Run(int minutes)
    {
        var data = Directory.CreateTempSubdirectory("pelvane-bench-");
        int seed = Random.Shared.Next();
        Console.WriteLine($"Seed {seed}, data in {data.FullName}");
        using (var server = new ServerProcess(Path.Combine(data.FullName, "server")))
        {
            using Mechanic first = Computer("first", seed),
                second = Computer("second", seed + 1);
            SignIn(first, isNew: true);
            SignIn(second, isNew: false);
            Play(server, [first, second], minutes, new(seed));
            Settle(server, [first, second]);

            Mechanic Computer(string name, int seed) =>
                new(() => new(Path.Combine(data.FullName, name), server.Address, Starts.Folder), seed) { SharesAccount = true };
        }
        data.Delete(recursive: true);
        return 0;
    }

    static void SignIn(Mechanic computer, bool isNew)
    {
        computer.PlayUntil(static _ => true);
        computer.Game.Do("guide skip"); // It may be about to lead to a refit, over which no settings can be reached.
        if (computer.Game.Do("panels").Contains("TruckNewRefitPanel"))
            computer.Game.Press("TruckNewRefitPanel/btn_close");
        SignIn(computer.Game, isNew);
    }

    /// <summary>Creates the bench's account from the hall, or signs in to it and takes its progress.</summary>
    public static void SignIn(RunningGame game, bool isNew)
    {
        game.Do("speed 5");
        // The first finished vehicle puts a menu before the settings.
        string settings = game.Do("any TruckMainPanel/btn_onlySetting TruckMainPanel/btn_setting");
        game.Press(settings);
        if (settings == "TruckMainPanel/btn_setting")
            game.Press("TruckLittleMenuPanel/btn_setting");
        game.Do("wait 1", "wheel MainSettingPanel/view -100", "wait 1");
        game.Press("ctnSaveProgress");
        game.Press(isNew ? "tab_new" : "tab_known");
        game.Press("input_name");
        game.Do("type Bench", "key tab", $"type {Passphrase}");
        if (isNew)
            game.Do("key tab", $"type {Passphrase}");
        game.Press("btn_submit");
        game.Press(isNew ? "AccountSignInSuccessPanel/btn_yes" : "AccountSwitchPanel/btn_yes");
        if (isNew)
            game.Press("MainSettingPanel/close");
        game.Do("wait 5", "speed 600");
    }

    static void Play(ServerProcess server, Mechanic[] computers, int minutes, Random chance)
    {
        int seconds = 0,
            injected = 0,
            serverKills = 0,
            serverSteps = 0;
        while (seconds < minutes * 60)
        {
            for (int count = chance.Next(3); count > 0; count--, injected++)
            {
                var (kind, amount) = faults[chance.Next(faults.Length)];
                string route = faultyRoutes[chance.Next(faultyRoutes.Length)];
                server.Command("trouble", ("kind", kind), ("path", route), ("amount", amount), ("times", chance.Next(1, 8)));
            }

            var computer = computers[chance.Next(computers.Length)];
            var before = computer.Books;
            int started = computer.SecondsPlayed;
            computer.PlayUntil(now => now.Steps != before.Steps || now.Wins != before.Wins, KillChancePerPress);
            seconds += computer.SecondsPlayed - started;
            if (chance.NextDouble() < ServerKillChancePerTurn)
            {
                server.KillAndRestart();
                serverKills++;
            }

            int steps = server.BoundCopy.RefitSteps;
            if (steps < serverSteps)
                throw new InvalidOperationException($"The server's refit steps fell from {serverSteps} to {steps}.");
            serverSteps = steps;
            string books = string.Join(", ", computers.Select(static one => $"{one.Books.Steps} steps and {one.Books.Wins} wins"));
            Console.WriteLine($"{TimeSpan.FromSeconds(seconds)}  computers: {books}; server: {steps} steps");
        }
        Console.WriteLine($"{injected} faults, {computers.Sum(static one => one.Kills)} kills of a game, {serverKills} of the server");
    }

    /// <summary>The first round brings the best copy to the server, and the second brings it to both computers.</summary>
    static void Settle(ServerProcess server, Mechanic[] computers)
    {
        server.Command("calm");
        foreach (var computer in computers.Concat(computers))
        {
            computer.Game.Do("speed 5", "go restart", "wait 15");
            if (computer.Game.Do($"any {Question} {string.Join(' ', halls)}") == Question)
                computer.Game.Do($"tap {Question}", "wait 15");
        }
        string stored = Comparable(server.BoundCopy);
        foreach (var computer in computers)
            if (Comparable(CloudCopy.Parse(computer.Game.Do("cloud"))) is var local && local != stored)
                throw new InvalidOperationException($"A computer holds\n{local}\nand the server holds\n{stored}");
        Console.WriteLine("Both computers and the server decode to equal messages.");
    }

    /// <summary>
    /// Each computer stamps the message with its own times of the last restore and the last look at the calendar, and the day's counts begin anew at
    /// midnight.
    /// </summary>
    public static string Comparable(CloudCopy copy)
    {
        copy.Data.LastSyncDataPoint = copy.Data.LastCheckedDateUTCTS = 0;
        copy.Data.DailyTaskCounts.Clear();
        return $"{copy.RefitSteps} steps, level {copy.Level}, {copy.Data}";
    }
}
