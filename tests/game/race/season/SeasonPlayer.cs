using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

/// <summary>A player with a finished truck, who does by pointer whatever the screen asks for on the way through a season.</summary>
sealed class SeasonPlayer : IDisposable
{
    public const string Entry = "TruckMainPanel/widget_race/btn_race",
        RaceButton = "RaceMainPanel/btn_race";
    public const int StartWrenches = 100;

    /// <summary>The buttons that lead on without a decision, in the order in which they lie over each other.</summary>
    static readonly string[] onwards =
    [
        "RaceWinPanel/btn_continue",
        "RaceLosePanel/btn_continue",
        "RaceSeasonEndPanel/btn_continue",
        "RaceSignUpPanel/btn_race",
        "RaceLeaderBoard/close",
    ];

    readonly RaceDriver driver;

    public SeasonPlayer()
    {
        Game = new(before: static () =>
        {
            HallGame.Work(truckId: 1, stepsLeft: 0);
            HallGame.Own(truckId: 2);
            GamePropController.instance.SetPropCountCommand(GamePropId.WrenchToken, StartWrenches);
            // The time prop keeps interstitials away, which have tests of their own.
            GamePropController.instance.SetPropEndTimeCommand(GamePropId.NoAds, addTime: 1_000_000);
        });
        driver = new(Game.Hand);
        Game.RunUntilReady(Entry);
    }

    public FeatureGame Game { get; }
    public static int Wrenches => GamePropQuery.instance.Wrenches;
    public static bool IsInRaceHall => CanTap(RaceButton);
    public static bool IsInTruckHall => CanTap("TruckMainPanel/enterGameBtn");

    /// <summary>The same account, for looking into the server's books and for races that need no game.</summary>
    public RaceAccount Account
    {
        get
        {
            var user = Model<UserModel>();
            var player = Game.Server.Player();
            player.UserId = $"{user.Userid.Value}";
            player.Session = user.Sessionid.Value;
            return new(player);
        }
    }

    public int Booked(string member)
    {
        var account = Account;
        return (int)FeatureGame.Await(() => account.Data("racinghall"))[member]!;
    }

    public void Command(string name, params (string, string)[] values) =>
        Assert.Equal(0, FeatureGame.Await(() => Game.Server.Command(name, values)));

    public void GiveCups(int cups) => Command("race-cups", ("userid", Account.Player.UserId), ("cups", $"{cups}"));

    /// <summary>Signs up and loses the tutorial race and some more, behind the game's back.</summary>
    public void RaceElsewhere(int tries)
    {
        var account = Account;
        FeatureGame.Await(() => account.Data("signupracing", ("truckid", "1")));
        for (int race = 0; race <= tries; race++)
            FeatureGame.Await(() => account.Race(new() { TruckId = 1, Costtime = 15_000 }, win: false));
    }

    /// <summary>Plays until a condition holds, which is tested before every action.</summary>
    /// <param name="alsoTaps">The buttons with which the player starts something.</param>
    public void PlayUntil(Func<bool> done, params string[] alsoTaps) =>
        Game.RunUntil(
            () =>
            {
                if (done())
                    return true;
                Act(alsoTaps);
                return false;
            },
            "the player to get there",
            limitSeconds: 120
        );

    public void EnterRaceHall() => PlayUntil(static () => IsInRaceHall, Entry);

    /// <summary>Starts a race from the race hall, drives it and returns.</summary>
    public void Race()
    {
        PlayUntil(static () => RaceSimulator.Instance != null, RaceButton);
        PlayUntil(static () => IsInRaceHall || IsInTruckHall);
    }

    void Act(string[] alsoTaps)
    {
        if (UIKit.IsOpen(UICfg.CommonNoNetWorkPanel))
            Game.Escape();
        else if (Shows("CommonQuestionTipPanel"))
            TryTap("CommonQuestionTipPanel/btn_yes");
        else if (RaceSimulator.Instance is { Stage: >= RaceStage.Wait and < RaceStage.End } race)
            driver.Drive(race);
        else
            _ = onwards.Concat(alsoTaps).Any(TryTap);
    }

    bool TryTap(string path)
    {
        if (RobotQueries.Find(path) is not { } target || ScreenPlace.PointOn(target, out _) is not { } point)
            return false;
        Game.Hand.Tap(point);
        return true;
    }

    public void Dispose() => Game.Dispose();
}
