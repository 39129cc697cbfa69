using System.Text.Json;

namespace Pelvane.Tests;

/// <summary>
/// This robot plays the whole game by pointer: it wins deals, spends the winnings and takes the next vehicle. It has no plan and presses
/// what the screen offers, so it can resume wherever the program was killed. The ledger must balance after each move.
/// </summary>
/// <param name="start">Starts the program on the same data folder.</param>
sealed class Mechanic(Func<RunningGame> start, int seed) : IDisposable
{
    const string Story = "StoryPanel/img_mask",
        ChooseVehicle = "TruckSelectPanel/btn_choose",
        Confirm = "TruckMultiSelectOnePanel/ConfirmButton";
    const string Hall = "TruckMainPanel/enterGameBtn",
        Table = Errand.Table,
        ListPlay = Errand.RefitList,
        RewardedAdvert = "AdvertPanel/close";
    public const int GrownWins = 40;
    const int MostPresses = 120,
        MostTurns = 8;

    /// <summary>These controls answer or close what comes up by itself, in order of preference.</summary>
    static readonly string[] interruptions =
    [
        "CommonAgreePrivacyPanel/btn_accept",
        // The tutorial shows these above its dimmed screen.
        "GuidePanel/refitBtn",
        "GuidePanel/btn_refit",
        "GuidePanel/enterGameBtn",
        "GuidePanel/option_1",
        "GuidePanel/tab_vehicles",
        "GuidePanel/tab_garage",
        "GuidePanel/bubble_1",
        "GuidePanel/buyButton", // before the options, which can still be pressed when one is chosen
        "GuidePanel/option_101",
        "GuidePanel/confirmButton",
        "GuidePanel/ctn_clickAnywhere",
        "CommonNoNetWorkPanel/btn_ok",
        "CommonQuestionTipPanel/btn_yes",
        "AdvertPanel/skip",
        RewardedAdvert,
        "CommonCommentPanel/btn_0",
        "TemplateNoAdsPopPanel/close",
        "CommonGainRewardPanel/btn_close",
        "CommonGameSelectPanel/solitaire",
        "CommonNewDailyTaskPanel/close",
        "CargoPackPanel/close",
        "GuideCardPanel/btn_skip",
        Story,
        "GarageGainRewardPanel/btn_take",
        ChooseVehicle,
        "TruckNewVehicleLetsDoItPanel/btn_doIt",
        Confirm,
        Seeker.Magnifier,
        Seeker.StrongMagnifier,
    ];

    /// <summary>These controls win deals and spend what they pay.</summary>
    static readonly string[] work =
    [
        "row_1/btn_refit",
        "row_2/btn_refit",
        "row_3/btn_refit",
        "row_4/btn_refit",
        ListPlay,
        "TruckNewRefitPanel/btn_close",
        "btn_newVehicleContainer",
        Hall,
        "GameNewResultPanel/btn_continue",
        "GameNewResultPanel/btn_nextLevel",
        "StripMainPanel/btn_close",
        Table,
        "TruckHallMenuPanel/tab_workshop",
    ];

    static readonly string[] wayHome =
    [
        "close",
        "btn_close",
        "RaceSeasonEndPanel/btn_continue",
        "RaceResultPanel/btn_continue",
        "GameNewResultPanel/btn_continue",
        "GameNewResultPanel/btn_return",
        "GameNewResultPanel/btn_retry",
        "MainPanel/img_backHome",
        "BlockGameLosePanel/replayBtn",
        "BlockGamePanel/closeBtn",
        "tab_workshop/btn_menuItem",
    ];

    readonly Random chance = new(seed);
    RunningGame game = Hurry(start());
    int given,
        secondsOfKilledRuns;
    (int, int, int)? opening;

    public Ledger Books { get; private set; } = new(0, 0, 0, 0, 0, 0, 0, 0, 0, null, "");
    public Books? Entries { get; private set; }
    public SortedSet<int> KindsDone { get; } = [];
    public SortedSet<string> StoriesRead { get; } = [];

    /// <summary>This list holds the number of deals won when each vehicle was finished.</summary>
    public List<int> WinsAtFinish { get; } = [];

    /// <summary>These are the places in the career, from 1 on, at which two vehicles were offered.</summary>
    public SortedSet<int> ChoicesAt { get; } = [];
    public HashSet<string> ErrandsDone { get; } = [];
    public int Kills { get; private set; }
    public RunningGame Game => game;

    /// <summary>Whether he chooses between two vehicles at random. Otherwise he takes the first.</summary>
    public bool PicksEitherVehicle { get; init; }

    /// <summary>Whether another computer plays the same account. Its copy may have more steps and yet fewer wins.</summary>
    public bool SharesAccount { get; init; }

    /// <summary>The seconds of game time in all runs so far.</summary>
    public int SecondsPlayed => secondsOfKilledRuns + int.Parse(game.Do("clock"));

    static RunningGame Hurry(RunningGame game)
    {
        game.Do("speed 600");
        return game;
    }

    /// <summary>Grants wrenches, so that a test need not win deals for them.</summary>
    public void Give(int wrenches)
    {
        game.Do($"wrenches {wrenches}", "wait 0.1");
        given += wrenches;
    }

    /// <summary>Makes a new player one for whom every mode is open.</summary>
    public void Grow()
    {
        game.Do("guide skip", "go table");
        if (Look(["GuideCardPanel/btn_skip", Table]) is var first && first != Table)
            game.Press(first);
        game.Do($"level {GrownWins + 1}", "finish 1", "pictures 15", "tasks", "wrenches 100", "go hall");
        game.Do("books open");
        opening = null;
    }

    /// <summary>Plays until the ledger meets the condition and the player is in the hall.</summary>
    /// <param name="killChance">The probability that the program is killed within seconds after a press.</param>
    public void PlayUntil(Func<Ledger, bool> isEnough, double killChance = 0, int mostKills = int.MaxValue)
    {
        for (int idle = 0; idle < 60; idle++)
        {
            string offer = Look([.. interruptions, .. work]);
            var before = Books;
            Audit();
            if (Books != before)
                idle = 0;
            if (offer is Hall or ListPlay && isEnough(Books))
                return;
            Take(offer);
            if (Kills < mostKills && chance.NextDouble() < (offer == Story ? killChance / 8 : killChance))
                Die();
        }
        throw game.Failure($"{Look([.. interruptions, .. work])} does not lead on: {Books}");
    }

    /// <summary>Does an errand, wherever the player is and whatever comes up on the way.</summary>
    /// <param name="killChance">The probability that the program is killed within seconds after a press.</param>
    public void Run(Errand errand, double killChance = 0, int mostKills = int.MaxValue)
    {
        if (!TryRun(errand, killChance, mostKills))
            throw Stuck($"the game does not offer {errand.Name}");
    }

    /// <summary>Does an errand if the game offers it, and returns whether it did.</summary>
    public bool TryRun(Errand errand, double killChance = 0, int mostKills = int.MaxValue)
    {
        string goal = errand.Way[0];
        string[] offers = [.. errand.Way, .. interruptions, Hall, .. wayHome];
        string? before = errand.Outcome?.Invoke(game);
        int turns = 0, // back home
            tries = 0;
        for (int presses = 0; presses < MostPresses && turns < MostTurns; presses++)
        {
            string offer = Look(offers);
            Audit();
            if (errand.Outcome == null ? tries > 0 && offer != goal : errand.Outcome(game) != before)
            {
                ErrandsDone.Add(errand.Name);
                return true;
            }
            if (offer == Hall || offer.EndsWith("/close") && offer != RewardedAdvert || wayHome.Contains(offer))
                turns++;
            // A player who has not chosen a game yet is asked at the play button.
            if (offer == Hall && !errand.Way.Contains(Errand.ChooseGame))
                game.Do("wait 2"); // The server may still have to say whether the entrance is there.
            else
                Take(offer, errand);
            if (offer == goal)
            {
                tries++;
                game.Do("wait 2"); // What it brings is shown.
            }
            if (Kills < mostKills && chance.NextDouble() < killChance)
            {
                Die();
                turns = 0;
            }
        }
        return tries == 0 ? false : throw Stuck($"{errand.Name}: {goal} was pressed {tries} times, and nothing came of it");
    }

    /// <summary>Goes to the hall, and stays until nothing greets the player any more.</summary>
    public void GoHome()
    {
        for (int calm = 0; calm < 2; calm++)
        {
            while (Look([.. interruptions, Hall, .. wayHome]) is var offer && offer != Hall)
            {
                Take(offer);
                calm = 0;
            }
            game.Do("wait 3");
        }
    }

    /// <summary>Returns the first of the controls that can be pressed.</summary>
    string Look(string[] controls)
    {
        try
        {
            return game.Do("any " + string.Join(' ', controls));
        }
        catch (InvalidOperationException)
        {
            throw Stuck("nothing can be pressed");
        }
    }

    /// <summary>Creates an exception that tells the books and, at the end of the log, what the screen shows.</summary>
    InvalidOperationException Stuck(string what)
    {
        game.Do("state", "tree Level 3", $"shot {Path.GetFullPath("stuck.png")}");
        return game.Failure($"{what}\n{Entries}");
    }

    void Take(string offer, Errand? errand = null)
    {
        if (errand?.Instead.TryGetValue(offer, out var act) == true)
        {
            act(game);
            game.Do("wait 0.8");
            return;
        }
        switch (offer)
        {
            case Table:
                Winner.Play(game);
                game.Do("wait 0.3");
                break;
            case Errand.Tray:
                Stacker.Move(game);
                game.Do("wait 0.3");
                break;
            case Errand.Pedal:
                Driver.Drive(game);
                break;
            case Seeker.Magnifier or Seeker.StrongMagnifier:
                Seeker.Search(game, offer);
                break;
            case Errand.Replay:
                game.Do($"tap {offer}", "wait 4"); // Who would lose a streak has to wait for the button that does it.
                break;
            case RewardedAdvert:
                game.Do("wait 1"); // It closes by itself, and leaving it would forfeit the reward.
                break;
            case Hall when errand == null && Books.Affordable > 0:
                game.Try("tap TruckMainPanel/refitBtn"); // The hints about the garage may begin just then.
                break;
            case ListPlay when Books.Affordable > 0:
                game.Do("wait 0.5");
                break; // the next rows are still coming in
            case Confirm:
                if (game.Do("any TruckMultiSelectOnePanel/slider TruckMultiSelectOnePanel/option_1").EndsWith("slider"))
                    game.Do("drag TruckMultiSelectOnePanel/slider 800,400");
                else
                    game.Press($"TruckMultiSelectOnePanel/option_{chance.Next(1, 3)}");
                // Something that was claimed on the other computer may come over it.
                if (game.Try($"wait ready {Confirm} 10"))
                    game.Try($"tap {Confirm}");
                break;
            case ChooseVehicle:
                ChoicesAt.Add(Books.Begun + 1);
                if (PicksEitherVehicle && chance.Next(2) == 1)
                    offer += "[1]";
                goto default;
            case Story:
                StoriesRead.Add(Books.Story);
                goto default;
            default:
                game.Try($"tap {offer}"); // something may have come over it since he looked
                game.Do("wait 0.8");
                break;
        }
    }

    /// <summary>Closes the game, and opens it again as <see cref="start"/> does then, which may be on another day.</summary>
    public void Sleep()
    {
        Audit();
        secondsOfKilledRuns = SecondsPlayed;
        game.Leave();
        game.Dispose();
        game = Hurry(start());
    }

    /// <summary>Checks that the player holds every reward that the server has on record, each of them once.</summary>
    /// <param name="server">The server's data folder.</param>
    /// <param name="content">The folder of the built content.</param>
    public void CompareWithServer(string server, string content)
    {
        // Claims without an answer are repeated at the next start.
        Sleep();
        GoHome();
        Audit();
        if (new ServerRecords(server, content).Compare(Entries!) is not "" and var difference)
            throw game.Failure($"the books differ from the server's records:\n{difference}");
    }

    public void Die()
    {
        game.Do(FormattableString.Invariant($"wait {Math.Pow(chance.NextDouble(), 2) * 8:0.00}"));
        Audit();
        game.Do("speed 1", "wait 0.02");
        secondsOfKilledRuns = SecondsPlayed;
        game.Dispose();
        Kills++;
        game = Hurry(start());
    }

    void Audit()
    {
        var (before, now) = (Books, JsonSerializer.Deserialize<Ledger>(game.Do("ledger"))!);
        bool hasLostOther = now.Wins < before.Wins || now.Begun < before.Begun;
        if (now.Steps < before.Steps || hasLostOther && !SharesAccount)
            throw game.Failure($"progress is lost after {Kills} kills: from {before} to {now}");
        if (SharesAccount && now.Unexplained != given)
            throw game.Failure($"the wrenches do not balance after {Kills} kills: from {before} to {now}");
        if (!SharesAccount)
            Compare(now, Tests.Books.Read(game));
        game.Do("expect errors 0");
        // The game times out a leaked click block or a stuck step, which would hide the fault from the robot.
        if (game.HasSaid("blocked for too long") || game.HasSaid("has not come to its end"))
            throw game.Failure("he had to wait for what was forgotten");
        if (now.LastKind is { } kind)
            KindsDone.Add(kind);
        if (now.Finished > before.Finished)
            WinsAtFinish.Add(now.Wins);
        Books = now;
    }

    /// <summary>What was booked must agree with what is held, and with the progress that earned and cost it.</summary>
    void Compare(Ledger now, Books books)
    {
        opening ??= books.Beside(now);
        string? fault = books.Fault ?? (opening == books.Beside(now) ? null : $"wins, gift boxes and steps do not match: {now}");
        if (fault != null)
            throw game.Failure($"{fault}\n{books}\nafter {Kills} kills");
        Entries = books;
    }

    public void Dispose() => game.Dispose();
}
