using System.Text.Json.Nodes;

namespace Pelvane.Tests;

/// <summary>An errand is one visit to a mode of the game, as the controls on the way there from the hall.</summary>
/// <param name="Way">The controls, the last first: the robot presses the first that it can reach. The errand ends with Way[0].</param>
sealed record Errand(string Name, params string[] Way)
{
    public const string Table = "ctn_stockRayTarget",
        Tray = "trayInput",
        Pedal = "throttle",
        Replay = "MainSelectDealPanel/btn_replay",
        RefitList = "TruckNewRefitPanel/btn_play",
        ChooseGame = "TruckMainPanel/changeGameBtn",
        Decoration = "decoration";

    const string Result = "GameNewResultPanel/BtnTrans",
        Cards = "CommonGameSelectPanel/solitaire",
        Blocks = "CommonGameSelectPanel/block",
        Garage = "tab_garage/btn_menuItem",
        Tasks = "btn_tasks",
        GiftEntry = "btn_gifts",
        SelectDeal = "MainPanel/btn_play";

    static readonly string[] wayToRace =
    [
        "btn_continue",
        Pedal,
        // In the first race hall, the tutorial lifts the race button above its dimmed screen.
        "GuidePanel/btn_race",
        "RaceMainPanel/btn_race",
        "RaceSignUpPanel/btn_race",
        "widget_race/btn_race",
    ];

    /// <summary>The buttons of a gift chain. Only the first that is left does something, and it may ask for an advert or for money.</summary>
    static readonly string[] gifts =
    [
        .. from node in Enumerable.Range(0, 16) from button in (string[])["btn_free", "btn_ad", "btn_buy"] select $"node_{node}/{button}",
    ];

    /// <summary>Reads from the running game what the errand changes when it succeeds. Without it, the press of Way[0] counts as success.</summary>
    public Func<RunningGame, string>? Outcome { get; init; }

    /// <summary>What the robot does at some of the controls, in place of playing to win there.</summary>
    public Dictionary<string, Action<RunningGame>> Instead { get; init; } = [];

    /// <summary>How often the errand is done in a day, if the game offers it.</summary>
    public int TimesPerDay { get; init; } = 1;

    static readonly Errand DailyTask = new("daily tasks", "CommonNewDailyTaskPanel/btn_claim", Tasks) { Outcome = Activity("WeekPoints") },
        Letter =
            new("mail", "CommonEmailDetailPanel/btn_claim", "letter/btn_read", "widget_emailEntry/button")
            {
                Outcome = Booked("FromEmail"),
            },
        Gift = new("gift chain", [.. gifts, GiftEntry]) { Outcome = Booked("cargoActivityFree") },
        GemAdvert = new("gems for an advert", "btnAd/button", Garage) { Outcome = Booked("garageAd") };

    public const int AllPictures = 3;

    /// <summary>
    /// Plays a hidden picture to its end; the last one is searched with a magnifier. The button to the pictures is missing while a picture is
    /// being played, and where the cards reach down to it.
    /// </summary>
    public static readonly Errand Picture = new("picture", "picture/btn_play", "picture/btn_unlock", "btn_strip", Table, Cards, ChooseGame)
    {
        Outcome = Activity("Pictures"),
    };

    public static readonly Errand Level = new("cards", Result, Table, Cards, ChooseGame) { Outcome = Booked("outputWin") };

    /// <summary>These errands together enter every mode. A player of level 41 with a finished vehicle finds all of them open.</summary>
    public static readonly Errand[] All =
    [
        DailyTask,
        Letter,
        Gift,
        new("purchase", "PaySheetPanel/btn_buy", "pkg_100/btn_purchase", "widget_wrenchToken/plus") { Outcome = Booked("masterPack") },
        BuyDecoration(401),
        new("die", "GarageDiceTipPanel/btn_yes", "GarageDicePanel/diceButton", "diceBtn/button", Garage) { Outcome = Booked("dice") },
        new("vehicles", "TruckMenuTruckListPanel/btn_view", "tab_vehicles/btn_menuItem"),
        new("race", wayToRace) { Outcome = Activity("Races") },
        new("blocks", Result, Tray, Blocks, ChooseGame) { Outcome = Booked("outputWin") },
        Level,
        new("streak", "CommonBuffActivityPanel/btn_play", "btn_streak"),
        // She comes to levels and pictures, and after a finished picture lies a free deal.
        new("bee", "GameFlyBeeMagicPanel/btn_ok", "GameFlyBeeMagicPanel/btn_adCheckCoupon", Table, Cards, ChooseGame)
        {
            Outcome = Booked("flyBeeGet"),
            Instead = { [Table] = CatchBee },
        },
        Picture,
        new("a finished picture", "StripViewPanel/btn_close", "picture/btn_view", "btn_strip", Table, Cards, ChooseGame),
        GemAdvert,
    ];

    /// <summary>A vehicle's next step must be too dear. The robot takes all others on the way.</summary>
    public static readonly Errand MissingWrenches = new(
        "wrenches for an advert",
        "TruckLackPassesPanel/btn_ad",
        "row_1/btn_refit",
        "row_2/btn_refit",
        "row_3/btn_refit",
        "row_4/btn_refit",
        RefitList,
        "TruckMainPanel/refitBtn"
    )
    {
        Outcome = Booked("rewardAdFromLack"),
        TimesPerDay = 2,
        // The grey button of a step that is too dear leads to the advert.
        Instead = { [RefitList] = static game => game.Try("tap TruckNewRefitPanel/btn_refit") },
    };

    /// <summary>The free races of a day.</summary>
    public static readonly Errand Races = new("race", wayToRace) { Outcome = Activity("Races"), TimesPerDay = 3 };

    /// <summary>The season's result stands in the way to the first race of the next one.</summary>
    public static readonly Errand SeasonReward = new("season's reward", "RaceSeasonEndPanel/btn_continue", "widget_race/btn_race")
    {
        Outcome = Booked("raceSeasonWin"),
    };

    /// <summary>The crates of the gift chain that cost no money.</summary>
    public static readonly Errand Gifts = Gift with { TimesPerDay = 6 };

    /// <summary>These errands bring what the game gives to everybody who comes back each day, without money.</summary>
    public static readonly Errand[] OfTheDay =
    [
        Letter,
        new("more for a win", "GameNewResultPanel/btn_ad", Table, Cards, ChooseGame)
        {
            Outcome = Booked("rewardFromWinGame"),
            TimesPerDay = 2,
        },
        Races,
    ];

    /// <summary>These errands follow the day's deals.</summary>
    public static readonly Errand[] OfTheEvening =
    [
        MissingWrenches,
        DailyTask with
        {
            TimesPerDay = 5,
        },
        new("garage gift", "GarageSkinActivityPanel/claimBtn", "GarageMainPanel/activity/button", Garage)
        {
            Outcome = Booked("skinActivity"),
        },
        GemAdvert with
        {
            TimesPerDay = 3,
        },
    ];

    public static readonly Errand Questionnaire = new("questionnaire", "PopQuestionnairePanel/btn_ok", "btn_questionnaire")
    {
        Outcome = Booked("fromQuestionnaire"),
    };

    public static readonly Errand WholeGiftChain = new(
        "the gift chain's end",
        ["CargoOverPanel/btn_ok", "PaySheetPanel/btn_buy", .. gifts, GiftEntry]
    );

    /// <summary>On these errands the robot loses, gives up and turns back.</summary>
    public static readonly Errand[] Astray =
    [
        new("a deal played again", "CommonLoseStreakPanel/btn_action", Replay, SelectDeal, Cards, ChooseGame)
        {
            Outcome = Activity("Streak"),
        },
        new("a lost race", wayToRace)
        {
            Outcome = Activity("Races"),
            Instead = { [Pedal] = static game => Driver.Drive(game, isGood: false) },
        },
        new("a lost board", "BlockGameLosePanel/replayBtn", "BlockGameUseMagicPanel/close", Tray, Blocks, ChooseGame)
        {
            Instead = { [Tray] = static game => Stacker.Move(game, isGood: false) },
        },
        new("another deal", "MainSelectDealPanel/btn_newDeal", SelectDeal, Cards, ChooseGame),
    ];

    public static Errand BuyDecoration(int id) =>
        new(Decoration, "DecorationMultiSelectOnePanel/buyButton", $"option_{id}", $"bubble_{id / 100}", Garage)
        {
            Outcome = Booked("garageConsume"),
        };

    /// <summary>Waits for the bee, who comes some time after the deal's first move, and taps her in the middle of her flight.</summary>
    static void CatchBee(RunningGame game)
    {
        game.Do($"tap {Table}");
        if (game.Try("wait object bee/wings 120"))
            game.Do("wait 7");
        game.Try("tap bee/wings");
    }

    /// <summary>Counts how often something was gained or spent for a reason.</summary>
    static Func<RunningGame, string> Booked(string source) =>
        game => $"{Books.Read(game).Entries.Where(entry => entry.Source == source).Sum(static entry => entry.Times)}";

    public static int PicturesFinished(RunningGame game) => int.Parse(Activity("Pictures")(game));

    static Func<RunningGame, string> Activity(string name) => game => $"{JsonNode.Parse(game.Do("activities"))![name]}";
}
