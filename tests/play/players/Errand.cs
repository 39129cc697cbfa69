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
        Decoration = "decoration";

    const string Result = "GameNewResultPanel/BtnTrans",
        ChooseGame = "TruckMainPanel/changeGameBtn",
        Cards = "CommonGameSelectPanel/solitaire",
        Blocks = "CommonGameSelectPanel/block",
        Garage = "tab_garage/btn_menuItem",
        Tasks = "btn_tasks",
        Gifts = "btn_gifts",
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

    /// <summary>Whether the robot loses races and boards on purpose.</summary>
    public bool IsToLose { get; init; }

    /// <summary>How often the errand is done in a day, if the game offers it.</summary>
    public int TimesPerDay { get; init; } = 1;

    /// <summary>These errands together enter every mode. A player of level 41 with a finished vehicle finds all of them open.</summary>
    public static readonly Errand[] All =
    [
        new("daily tasks", "CommonNewDailyTaskPanel/btn_claim", Tasks) { Outcome = Activity("WeekPoints") },
        new("mail", "CommonEmailDetailPanel/btn_claim", "letter/btn_read", "widget_emailEntry/button") { Outcome = Booked("FromEmail") },
        new("gift chain", [.. gifts, Gifts]) { Outcome = Booked("cargoActivityFree") },
        new("purchase", "PaySheetPanel/btn_buy", "pkg_100/btn_purchase", "widget_wrenchToken/plus") { Outcome = Booked("masterPack") },
        BuyDecoration(401),
        new("die", "GarageDiceTipPanel/btn_yes", "GarageDicePanel/diceButton", "diceBtn/button", Garage) { Outcome = Booked("dice") },
        new("vehicles", "TruckMenuTruckListPanel/btn_view", "tab_vehicles/btn_menuItem"),
        new("race", wayToRace) { Outcome = Activity("Races") },
        new("blocks", Result, Tray, Blocks, ChooseGame) { Outcome = Booked("outputWin") },
        new("cards", Result, Table, Cards, ChooseGame) { Outcome = Booked("outputWin") },
        new("streak", "CommonBuffActivityPanel/btn_play", "btn_streak"),
        new("picture", "picture/btn_play", "picture/btn_unlock", "btn_strip", Cards, ChooseGame),
        new("the picture's deal", "StripViewPanel/btn_close", "picture/btn_view", Table) { Outcome = Activity("Pictures") },
        new("friends", "ShareListPanel/btn_share", "ctn_shareEntrance/button") { Outcome = static game => game.Do("clipboard") },
    ];

    /// <summary>The free races of a day.</summary>
    public static readonly Errand Races = new("race", wayToRace) { Outcome = Activity("Races"), TimesPerDay = 3 };

    /// <summary>The season's result stands in the way to the first race of the next one.</summary>
    public static readonly Errand SeasonReward = new("season's reward", "RaceSeasonEndPanel/btn_continue", "widget_race/btn_race")
    {
        Outcome = Booked("raceSeasonWin"),
    };

    /// <summary>These errands bring what the game gives to everybody who comes back each day, without money.</summary>
    public static readonly Errand[] OfTheDay =
    [
        All[1],
        All[2] with
        {
            TimesPerDay = 6,
        },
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
        All[0] with
        {
            TimesPerDay = 5,
        },
        new("garage gift", "GarageSkinActivityPanel/claimBtn", "GarageMainPanel/activity/button", Garage)
        {
            Outcome = Booked("skinActivity"),
        },
    ];

    public static readonly Errand Questionnaire = new("questionnaire", "PopQuestionnairePanel/btn_ok", "btn_questionnaire")
    {
        Outcome = Booked("fromQuestionnaire"),
    };

    public static readonly Errand WholeGiftChain = new(
        "the gift chain's end",
        ["CargoOverPanel/btn_ok", "PaySheetPanel/btn_buy", .. gifts, Gifts]
    );

    /// <summary>On these errands the robot loses, gives up and turns back.</summary>
    public static readonly Errand[] Astray =
    [
        new("a deal played again", "CommonLoseStreakPanel/btn_action", Replay, SelectDeal, Cards, ChooseGame)
        {
            Outcome = Activity("Streak"),
        },
        new("a lost race", wayToRace) { Outcome = Activity("Races"), IsToLose = true },
        new("a lost board", "BlockGameLosePanel/replayBtn", "BlockGameUseMagicPanel/close", Tray, Blocks, ChooseGame) { IsToLose = true },
        new("another deal", "MainSelectDealPanel/btn_newDeal", SelectDeal, Cards, ChooseGame),
    ];

    public static Errand BuyDecoration(int id) =>
        new(Decoration, "DecorationMultiSelectOnePanel/buyButton", $"option_{id}", $"bubble_{id / 100}", Garage)
        {
            Outcome = Booked("garageConsume"),
        };

    /// <summary>Counts how often something was gained or spent for a reason.</summary>
    static Func<RunningGame, string> Booked(string source) =>
        game => $"{Books.Read(game).Entries.Where(entry => entry.Source == source).Sum(static entry => entry.Times)}";

    static Func<RunningGame, string> Activity(string name) => game => $"{JsonNode.Parse(game.Do("activities"))![name]}";
}
