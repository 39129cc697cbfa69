using Pelvane.Tests;

namespace Pelvane.Bench;

/// <summary>A part of the game that the monkey visits.</summary>
/// <param name="Way">
/// The robot's commands that lead there from the hall. One that fails is skipped, because a random press may have opened the mode already,
/// or lies in its way.
/// </param>
sealed record MonkeyMode(string Name, params string[] Way)
{
    /// <summary>What a random press would take too long to reach, such as a won deal.</summary>
    public Action<RunningGame>? Skill { get; init; }

    const string Play = "tap TruckMainPanel/enterGameBtn";

    static readonly string[] toTable = [Play, "wait 2", "tap CommonGameSelectPanel/solitaire", "wait ready MainPanel/btn_undo 15"],
        toBlocks = ["tap TruckMainPanel/changeGameBtn", "wait 1", "tap CommonGameSelectPanel/block", "wait 1", Play];

    /// <summary>Signs in with a new name at the first visit. Later the name is taken.</summary>
    static readonly string[] toAccount =
    [
        "tap TruckMainPanel/widget_profile",
        "wait ready CommonUserProfilePanel/btn_facebook 5",
        "tap CommonUserProfilePanel/btn_facebook",
        "wait ready IdentitySignInPanel/tab_new 5",
        "tap IdentitySignInPanel/tab_new",
        "tap IdentitySignInPanel/input_name",
        "type monkey",
        "key tab",
        "type a long passphrase",
        "key tab",
        "type a long passphrase",
        "tap IdentitySignInPanel/btn_submit",
    ];

    /// <summary>A solution is offered in free play, which a player reaches by leaving a hidden picture's deal.</summary>
    static readonly string[] toSolution =
    [
        "pictures 15",
        .. toTable,
        "tap MainPanel/btn_strip",
        "wait ready picture/btn_unlock 5",
        "tap picture/btn_unlock",
        "wait ready picture/btn_play 10",
        "tap picture/btn_play",
        "wait ready MainPanel/btn_menu 15",
        "tap MainPanel/btn_menu",
        "wait ready MainPanel/ctn_exit 5",
        "tap MainPanel/ctn_exit",
        "wait ready CommonQuestionTipPanel/btn_yes 5",
        "tap CommonQuestionTipPanel/btn_yes",
        "wait 3",
        "tap MainPanel/btn_menu",
        "wait ready MainPanel/ctn_solution 5",
        "tap MainPanel/ctn_solution",
    ];

    /// <summary>Undoes what some modes do to the world outside of the game.</summary>
    public static readonly string[] After = ["reachability real", "notifications on"];

    /// <summary>The monkey goes through these modes in an order of its own.</summary>
    public static readonly MonkeyMode[] All =
    [
        new("hall"),
        new("card table", toTable),
        new("won deal", toTable) { Skill = static game => Winner.Play(game) },
        new("lost deal", toTable) { Skill = Loser.Play },
        new("lost streak", ["streak 4", .. toTable, "tap MainPanel/btn_play", "wait 1", "tap MainSelectDealPanel/btn_replay", "wait 4"]),
        new("solution", toSolution),
        new("refit", "wrenches 60", "tap TruckMainPanel/refitBtn", "wait ready row_1/btn_refit 5", "tap row_1/btn_refit"),
        new("garage", "gems 500", "tap tab_garage/btn_menuItem"),
        new("mail and feedback", "tap TruckMainPanel/widget_emailEntry/button"),
        new("theme", [.. toTable, "tap MainPanel/btn_menu", "wait ready MainPanel/theme 5", "tap MainPanel/theme"]),
        new("hidden picture", ["pictures 15", .. toTable, "tap MainPanel/btn_strip"]),
        new("settings", "tap TruckMainPanel/btn_onlySetting"),
        new("language", "tap TruckMainPanel/btn_onlySetting", "wait ready MainSettingItem_17 5", "tap MainSettingItem_17"),
        new("race", "race 1 drive"),
        new("won race", "race 1 win", "wait ready btn_continue 60"),
        new("lost race", "race 1 close", "wait ready btn_continue 60"),
        new("vehicles and preview", "tap tab_vehicles/btn_menuItem"),
        new("shop", "tap TruckMainPanel/widget_wrenchToken/plus"),
        new("block puzzle", toBlocks),
        new("full block board", [.. toBlocks, "wait 5"]) { Skill = static game => Stack(game, isGood: true) },
        new("lost block board", [.. toBlocks, "wait 5"]) { Skill = static game => Stack(game, isGood: false) },
        new("dice", "tap tab_garage/btn_menuItem", "wait ready GarageMainPanel/diceBtn/button 10", "tap GarageMainPanel/diceBtn/button"),
        new("daily tasks", "tasks", "tap TruckMainPanel/btn_tasks"),
        new("racing season", "tap TruckMainPanel/btn_race"),
        new("streak", "streak 4", "tap TruckMainPanel/btn_streak"),
        new("gift chain", "tap TruckMainPanel/btn_gifts"),
        new("profile", "tap TruckMainPanel/widget_profile"),
        new("account", toAccount),
        new("free play", [.. toTable, "tap MainPanel/btn_play", "wait ready MainSelectDealPanel/btn_randomGame 5"]),
        new("tutorial", "guide 1006"),
        new("no network", "reachability 0"),
        new("refused notifications", "notifications off"),
        new("consent form", "consent"),
        new("finished vehicle", [.. toTable, "finish 1", "bee", "go hall"]),
    ];

    static void Stack(RunningGame game, bool isGood)
    {
        for (int piece = 0; piece < 60; piece++)
            Stacker.Move(game, isGood);
    }
}
