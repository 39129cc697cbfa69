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
        Table = "ctn_stockRayTarget",
        ListPlay = "TruckNewRefitPanel/btn_play";

    /// <summary>The robot looks for these controls, in order of preference.</summary>
    static readonly string offers = string.Join(
        ' ',
        "CommonAgreePrivacyPanel/btn_accept",
        // The tutorial shows these above its dimmed screen.
        "GuidePanel/refitBtn",
        "GuidePanel/btn_refit",
        "GuidePanel/enterGameBtn",
        "GuidePanel/option_1",
        "GuidePanel/tab_vehicles",
        "GuidePanel/tab_garage",
        "GuidePanel/bubble_1",
        "GuidePanel/option_101",
        "GuidePanel/buyButton",
        "GuidePanel/confirmButton",
        "CommonQuestionTipPanel/btn_yes",
        "AdvertPanel/skip",
        "CommonCommentPanel/btn_0",
        "TemplateNoAdsPopPanel/close",
        "CommonGameSelectPanel/solitaire",
        "CommonNewDailyTaskPanel/close",
        "CargoPackPanel/close",
        "GuideCardPanel/btn_skip",
        Story,
        "GarageGainRewardPanel/btn_take",
        ChooseVehicle,
        "TruckNewVehicleLetsDoItPanel/btn_doIt",
        Confirm,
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
        Table,
        "TruckHallMenuPanel/tab_workshop"
    );

    readonly Random chance = new(seed);
    RunningGame game = Hurry(start());
    int given,
        secondsOfKilledRuns;

    public Ledger Books { get; private set; } = new(0, 0, 0, 0, 0, 0, 0, 0, null, "");
    public SortedSet<int> KindsDone { get; } = [];
    public SortedSet<string> StoriesRead { get; } = [];

    /// <summary>This list holds the number of deals won when each vehicle was finished.</summary>
    public List<int> WinsAtFinish { get; } = [];

    /// <summary>These are the places in the career, from 1 on, at which two vehicles were offered.</summary>
    public SortedSet<int> ChoicesAt { get; } = [];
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

    /// <summary>Plays until the ledger meets the condition and the player is in the hall.</summary>
    /// <param name="killChance">The probability that the program is killed within seconds after a press.</param>
    public void PlayUntil(Func<Ledger, bool> isEnough, double killChance = 0, int mostKills = int.MaxValue)
    {
        for (int idle = 0; idle < 60; idle++)
        {
            string offer = game.Do("any " + offers);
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
        throw game.Failure($"{game.Do("any " + offers)} does not lead on: {Books}");
    }

    void Take(string offer)
    {
        switch (offer)
        {
            case Table:
                Winner.Play(game);
                game.Do("wait 0.3");
                break;
            case Hall when Books.Affordable > 0:
                game.Press("TruckMainPanel/refitBtn");
                break;
            case ListPlay when Books.Affordable > 0:
                game.Do("wait 0.5");
                break; // the next rows are still coming in
            case Confirm:
                if (game.Do("any TruckMultiSelectOnePanel/slider TruckMultiSelectOnePanel/option_1").EndsWith("slider"))
                    game.Do("drag TruckMultiSelectOnePanel/slider 800,400");
                else
                    game.Press($"TruckMultiSelectOnePanel/option_{chance.Next(1, 3)}");
                game.Press(Confirm);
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
                game.Do("wait 0.3");
                break;
        }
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
        if (now.Unexplained != given || now.Steps < before.Steps || hasLostOther && !SharesAccount)
            throw game.Failure($"the books do not balance after {Kills} kills: from {before} to {now}");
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

    public void Dispose() => game.Dispose();
}
