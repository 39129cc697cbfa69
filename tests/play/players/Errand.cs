namespace Pelvane.Tests;

/// <summary>An errand is one visit to a mode of the game, as the controls on the way there from the hall.</summary>
/// <param name="Way">The controls, the last first: the robot presses the first that it can reach. The errand ends with Way[0].</param>
sealed record Errand(string Name, params string[] Way)
{
    public const string Table = "ctn_stockRayTarget",
        Tray = "trayInput",
        Pedal = "throttle";

    const string Result = "GameNewResultPanel/BtnTrans",
        ChooseGame = "TruckMainPanel/changeGameBtn",
        Cards = "CommonGameSelectPanel/solitaire",
        Blocks = "CommonGameSelectPanel/block",
        Garage = "tab_garage/btn_menuItem";

    /// <summary>These errands together enter every mode. A player of level 41 with a finished vehicle finds all of them open.</summary>
    public static readonly Errand[] All =
    [
        new("daily tasks", "CommonNewDailyTaskPanel/btn_claim", "btn_tasks"),
        new("mail", "CommonEmailDetailPanel/btn_claim", "letter/btn_read", "widget_emailEntry/button"),
        new("gift chain", "node_0/btn_free", "btn_gifts"),
        new("purchase", "PaySheetPanel/btn_buy", "pkg_1000/btn_purchase", "widget_wrenchToken/plus"),
        new("decoration", "DecorationMultiSelectOnePanel/buyButton", "option_401", "bubble_4", Garage),
        new("die", "GarageDiceTipPanel/btn_yes", "GarageDicePanel/diceButton", "diceBtn/button", Garage),
        new("vehicles", "TruckMenuTruckListPanel/btn_view", "tab_vehicles/btn_menuItem"),
        // In the first race hall, the tutorial lifts the race button above its dimmed screen.
        new(
            "race",
            "btn_continue",
            Pedal,
            "GuidePanel/btn_race",
            "RaceMainPanel/btn_race",
            "RaceSignUpPanel/btn_race",
            "widget_race/btn_race"
        ),
        new("blocks", Result, Tray, Blocks, ChooseGame),
        new("cards", Result, Table, Cards, ChooseGame),
        new("streak", "CommonBuffActivityPanel/btn_play", "btn_streak"),
        new("picture", "picture/btn_play", "picture/btn_unlock", "btn_strip", Cards, ChooseGame),
        new("the picture's deal", "StripViewPanel/btn_close", "picture/btn_view", Table),
        new("friends", "ShareListPanel/btn_share", "ctn_shareEntrance/button"),
    ];
}
