/*
 * Checks the debug panel by tables: each entry pairs a control's name with a function that reads
 * the value it should change. PressAll walks a table, reads the value, scrolls to the control and
 * presses it, reads the value again and then closes whatever opened, so that the next control can
 * be reached. Separate tests bring the game into the hall, the card table or the block puzzle
 * before they use the table for that place. Another compares the tables with the buttons of the
 * panel's asset, so a new tool without an entry fails there.
 */
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

/// <summary>Presses every control of the debug panel once, and sees what it changes.</summary>
public class DebugPanelTests
{
    const string Panel = "CommonDebugPanel";

    /// <summary>The controls by name, each with the value that it changes.</summary>
    static readonly Dictionary<string, Func<object?>> inHall = new()
    {
        ["OnClickStartSimulate"] = static () => Shows("MainOperationSimulatePanel"),
        ["OnOpenRaceBotEditorClick"] = static () => Shows("TruckMainPanel/RaceBotEditor"),
        ["OnAddWrenchCount"] = static () => Count(GamePropId.WrenchToken),
        ["OnAddGemCount"] = static () => Count(GamePropId.Gem),
        ["OnClickPropCntChangeBtn"] = static () => Count(GamePropId.WrenchToken),
        ["SkipStripLevels"] = static () => Model<StripModel>().GetCurStripUserData().stripLevelCount,
        ["OnChangePlan"] = static () => Words($"{Panel}/text_plan"),
        ["OnChangePlan2"] = static () => Words($"{Panel}/text_plan2"),
        ["OnChangeGroupIndex"] = static () => Words($"{Panel}/text_group"),
        ["OnClickSwitchEnglishLanguage"] = static () => Localization_Zanth.GetCurrentLangageType_Zanth(),
        ["OnClickResetGuide"] = static () => Model<GuideModel>().completeGuideMap.Values.Count(static isDone => isDone),
        ["AdTest"] = static () => Shows("CommonQuestionTipPanel"),
        ["ResetCmp"] = static () => Engine.Preferences.Has(LocalConsent.AnswerKey),
        ["ClearRvDailyTimes"] = static () => Model<UserModel>().TodayRvTimes.Value,
        ["OnClearPayRecord"] = static () => GameStorageTool.LoadString(DataKeyConst.USER_DELIVER_ORDER_LIST, ""),
        ["OnOpenProfilerTestClick"] = static () => Shows("CommonProfilerTestPanel"),
        ["ChangeGameQuality"] = static () => Engine.Quality.RenderScale,
        ["SetAnisoLevel"] = static () =>
            SceneTextures.Of(TruckManager.InstanceZanth.CurTruck!.Object).Max(static texture => texture.AnisoLevel),
        ["OnOpenGameStatusTestClick"] = static () => Shows("CommonGameStatusPanel"),
        ["OnClickAllLog"] = static () => Shows("LogConsole"),
        ["OnClickChangeServer"] = static () => Shows("CommonChangeServerPanel"),
    };

    /// <summary>
    /// The order of entries matters. OnDeadClick and TestActiveFailRightNowOnClick both watch
    /// GameLosePanel, which works because CloseWhatOpened closes it in between and the second
    /// reading starts at false again. The victory comes last, as it ends the game that the other
    /// tools act on.
    /// </summary>
    static readonly Dictionary<string, Func<object?>> atTable = new()
    {
        ["TestAskUseMagicClick"] = static () => Model<GameModel>().gameMoveCount,
        ["TestActiveAutoCollectionClick"] = static () => Shows("MainPanel/ctn_autoCollect"),
        ["SkipPushMapLevels"] = static () => Journey.pushMapUserData.completeLevel,
        ["BackPushMapLevels"] = static () => Journey.pushMapUserData.completeLevel,
        ["OnDeadClick"] = static () => Shows("GameLosePanel"),
        ["TestActiveFailRightNowOnClick"] = static () => Shows("GameLosePanel"),
        ["TestActiveVictoryRightNowonClick"] = static () => Model<GameModel>().mGameCardsData.isVictory,
    };

    /// <summary>The shortcuts beside the hidden tools.</summary>
    static readonly Dictionary<string, Func<object?>> onStrip = new()
    {
        ["TestAskUseMagicClick"] = static () => Model<GameModel>().gameMoveCount,
        ["TestActiveAutoCollectionClick"] = static () => Shows("MainPanel/ctn_autoCollect"),
        ["SkipPushMapLevels"] = static () => Journey.pushMapUserData.completeLevel,
        ["BackPushMapLevels"] = static () => Journey.pushMapUserData.completeLevel,
        ["SkipStripLevels"] = static () => Model<StripModel>().GetCurStripUserData().stripLevelCount,
        ["TestClearCardClick"] = static () => Shows("PlaceHolder_1"),
    };

    /// <summary>
    /// Two entries wait for the same BlockGameUseMagicPanel, so the first offer has to be dismissed
    /// before the second tool is pressed; CloseWhatOpened does that with btn_free. The last three
    /// entries all watch the level index, and each has to move it from where the one before left
    /// it.
    /// </summary>
    static readonly Dictionary<string, Func<object?>> inPuzzle = new()
    {
        ["RefreshBlockBoard"] = static () => Puzzle.blockModel.blockBoards[0],
        ["OnClickBlockDebugBtn"] = static () => Shows("CommonBlockDebugPanel"),
        ["OnDeadClick"] = static () => Shows("BlockGameUseMagicPanel"),
        ["TestActiveFailRightNowOnClick"] = static () => Shows("BlockGameUseMagicPanel"),
        ["TestActiveVictoryRightNowonClick"] = static () => Puzzle.GetCurLevelIndex(),
        ["SkipPushMapLevels"] = static () => Puzzle.GetCurLevelIndex(),
        ["BackPushMapLevels"] = static () => Puzzle.GetCurLevelIndex(),
    };

    /// <summary>The vehicle tools and the advert have tests of their own.</summary>
    static readonly string[] elsewhere =
    [
        "OnTestToCar",
        "OnTestConvertOldToNewCar",
        "RefitCurTruck",
        "RefitCurTruckToLastStep",
        "UnRefitCurTruck",
        "OnTestConvertNewToOldCar",
        "OnShowRestoreRecord",
        "OnCommonTestBtnClick",
        "PassPushMapLevels",
    ];

    /// <summary>
    /// Looked up at each use, like Journey below, so the static tables reach the controller of the
    /// game that runs now and not one from an earlier test.
    /// </summary>
    static BlockController Puzzle => BlockController.instance;
    static PushMapActivityModel Journey => Model<PushMapActivityModel>();

    static int Count(GamePropId prop) => Model<GamePropModel>().GetPropCount(prop);

    /// <summary>
    /// Opens the panel by its event instead of the ten taps. The event carries "x", the same text
    /// that the callers give as debugPassword, and the developer key is set beforehand from the
    /// game's own server. The game is returned so that a test can create and open it in one
    /// expression; with a game that it already holds, a test may ignore the result.
    /// </summary>
    static FeatureGame Open(FeatureGame game)
    {
        ServerDef_Zanth.DeveloperKey = game.Server.Options.DeveloperKey;
        Send(new WebOpenDebugPanelEvent("x"));
        game.RunUntilReady($"{Panel}/btn_tools");
        return game;
    }

    /// <summary>Scrolls a tool into view and presses it.</summary>
    static void Press(FeatureGame game, string control)
    {
        var view = ScreenPlace.RectOf(Find($"{Panel}/view"));
        // Turns the wheel over the middle of the view, at most 40 times one way and then 40 times
        // the other, so a control on either side of the present position is found. A control that
        // can be tapped already costs no turn. With .1 seconds after each turn, the search ends
        // after about 8 seconds of game time.
        for (int i = 0; i < 80 && !CanTap($"{Panel}/{control}"); i++)
        {
            game.Hand.Wheel(view.Min + view.Size / 2, i < 40 ? -1 : 1);
            game.Run(.1f);
        }
        game.Tap($"{Panel}/{control}");
    }

    /// <summary>
    /// Each effect is read just before its own press, because earlier controls may have changed the
    /// same value: OnAddWrenchCount and OnClickPropCntChangeBtn both watch the wrench tokens.
    /// Equals compares boxed numbers and texts by value and accepts null. An effect that returned
    /// an object changed in place would look unchanged, so a new entry should return a plain value.
    /// Errors are checked after each press, which ties them to the control's name.
    /// </summary>
    static void PressAll(FeatureGame game, Dictionary<string, Func<object?>> controls)
    {
        foreach (var (control, effect) in controls)
        {
            var before = effect();
            Press(game, control);
            game.Run(.5f);
            Assert.False(Equals(before, effect()), $"{control} has changed nothing: {before}");
            Assert.True(game.Errors is [], $"{control}: {string.Join('\n', game.Errors)}");
            CloseWhatOpened(game);
        }
    }

    /// <summary>
    /// Brings the screen back to the open tool list after any control of the three tables. Panels
    /// with a button are tapped only if they show, while ClosePanel is called for the other two
    /// without asking. A tool that opens a new panel needs a line here if that panel would cover
    /// the list or is watched by a later entry.
    /// </summary>
    static void CloseWhatOpened(FeatureGame game)
    {
        if (Shows("LogConsole"))
            game.Tap("LogConsole");
        UIKit.ClosePanel(UICfg.MainOperationSimulatePanel);
        foreach (string panel in (string[])["CommonProfilerTestPanel", "CommonGameStatusPanel", "CommonChangeServerPanel"])
            if (Shows(panel))
                game.Tap($"{panel}/btn_close");
        if (Shows("CommonQuestionTipPanel"))
            game.Tap("CommonQuestionTipPanel/btn_yes");
        UIKit.ClosePanel(UICfg.GameLosePanel);
        if (Shows("CommonBlockDebugPanel"))
            game.Tap("CommonBlockDebugPanel/closeBtn");
        if (Shows("BlockGameUseMagicPanel"))
        {
            // The tools lie over the offer of a wand.
            game.Tap($"{Panel}/btn_tools");
            game.Tap("BlockGameUseMagicPanel/btn_free");
        }
        game.Run(2);
        // The list is hidden here if the wand's offer was uncovered above, or if a tool hid it;
        // the same button brings it back.
        if (!Shows($"{Panel}/ctn_testBtnScroll"))
            game.Tap($"{Panel}/btn_tools");
    }

    [Fact]
    public void Every_tool_of_the_hall_has_its_effect()
    {
        using var game = Open(new FeatureGame(static () => HallGame.Work(truckId: 1, stepsLeft: 5), debugPassword: "x"));
        // The tools that clear something need something to clear: a finished guide, a stored
        // consent answer, three adverts watched today and a delivered order. Without these the
        // values before and after could be equal and PressAll would fail. The 7 is the count that
        // OnClickPropCntChangeBtn reads, and has to differ from the wrench tokens held by then.
        Model<GuideModel>().completeGuideMap[GuideConst.GUIDE_1008_3] = true;
        Engine.Preferences.Set(LocalConsent.AnswerKey, 1);
        Model<UserModel>().TodayRvTimes.Value = 3;
        Model<UserModel>().AddDeliverOrder_Zanth("order");
        Find($"{Panel}/propInput").Get<InputField>()!.Value = "7";
        PressAll(game, inHall);
        game.AssertAllIsWell();
    }

    [Fact]
    public void Every_tool_of_the_card_table_has_its_effect()
    {
        using var game = new FeatureGame(static () => HallGame.Work(truckId: 1, stepsLeft: 5), debugPassword: "x");
        game.Tap("TruckMainPanel/enterGameBtn");
        game.Tap("GuideCardPanel/btn_skip");
        game.RunUntilReady("MainPanel/btn_undo");
        Open(game);
        PressAll(game, atTable);
        game.RunUntil(static () => Blocks == 0); // The win is being celebrated.
        game.AssertAllIsWell();
    }

    [Fact]
    public void Every_shortcut_of_the_card_table_has_its_effect()
    {
        using var game = new FeatureGame(static () => HallGame.Work(truckId: 1, stepsLeft: 5), debugPassword: "x");
        Journey.pushMapUserData.completeLevel = 5;
        game.Tap("TruckMainPanel/enterGameBtn");
        game.Tap("GuideCardPanel/btn_skip");
        game.RunUntilReady("MainPanel/btn_undo");
        // The panel opens with its tools showing, so this tap hides them and leaves the shortcuts
        // to be tapped without scrolling.
        Open(game).Tap($"{Panel}/btn_tools");
        foreach (var (control, effect) in onStrip)
        {
            var before = effect();
            game.Tap($"{Panel}/shortcuts/{control}");
            game.Run(2);
            Assert.False(Equals(before, effect()), $"{control} has changed nothing: {before}");
        }
        Journey.unlockPushMapNeedLevel.Value = 1;
        // Listening starts after the level needed has been set, so the one event counted comes
        // from the shortcut.
        var unlocked = Listen<HostGameFramework.Runtime.PushMapUnlockEvent>();
        game.Tap($"{Panel}/shortcuts/PassPushMapLevels");
        Assert.Single(unlocked);
        game.AssertAllIsWell();
    }

    [Fact]
    public void Every_tool_of_the_block_puzzle_has_its_effect()
    {
        using var game = new FeatureGame(
            static () =>
            {
                HallGame.Work(truckId: 1, stepsLeft: 5);
                GameDataController.instance.SwitchGameType((int)GameType.Block);
                Puzzle.SetGuideLevelIndex(BlockGame.Guides);
            },
            debugPassword: "x"
        );
        game.Enter().UntilPlayable();
        // PressAll accepts the wand's offer twice in this table, once for each of the two losing
        // tools.
        GamePropController.instance.SetPropCountCommand(GamePropId.Magic, 2);
        Open(game);
        PressAll(game, inPuzzle);
        game.RunUntil(static () => Blocks == 0); // The win is being celebrated.
        game.AssertAllIsWell();
    }

    [Fact]
    public void No_tool_is_left_out_here()
    {
        using var game = new ShellGame();
        var tools = Engine
            .Assets.Load<SceneObject>(UICfg.CommonDebugPanel)!
            .Get<CommonDebugPanel>()!
            .ctn_testBtnScroll.GetAllInChildren<ScaleAniBtn_Zanth_Zanth>(inactive: true)
            .Select(static button => button.Name);
        // Only buttons missing from the tables are found here, hidden ones included. A table entry
        // without a button shows up in the test that presses it. The onStrip table is not counted,
        // since its shortcuts are no part of the scrolled list; a name in elsewhere is merely
        // excused from the tables.
        Assert.Empty(tools.Except([.. inHall.Keys, .. atTable.Keys, .. inPuzzle.Keys, .. elsewhere]));
    }

    [Fact]
    public void An_advert_is_shown_at_once_and_the_journeys_unlocking_is_announced()
    {
        using var game = Open(new FeatureGame(static () => HallGame.Work(truckId: 1, stepsLeft: 5), debugPassword: "x"));
        // Here listening starts before the level is set, so the setting and the press together may
        // announce the unlocking only once.
        var unlocked = Listen<HostGameFramework.Runtime.PushMapUnlockEvent>();
        Journey.unlockPushMapNeedLevel.Value = 1;
        Press(game, "PassPushMapLevels");
        Assert.Single(unlocked);
        Press(game, "OnCommonTestBtnClick");
        game.RunUntilShown("AdvertPanel");
    }

    [Fact]
    public void Ticked_choices_count_when_their_switch_goes_off()
    {
        using var game = Open(new FeatureGame(static () => HallGame.Work(truckId: 1, stepsLeft: 5), debugPassword: "x"));
        Press(game, "propDropDown");
        game.Tap($"{Panel}/propDropDown/option[3]");
        Find($"{Panel}/propInput").Get<InputField>()!.Value = "12";
        Press(game, "OnClickPropCntChangeBtn");
        Assert.Equal(12, Count(GamePropId.Gem));

        Press(game, "GameSelectToggle");
        Press(game, "GameContent/choice[1]");
        // The second press switches the toggle off, and only after that are the ticked games
        // expected in supportgames.
        Press(game, "GameSelectToggle");
        Assert.Equal([(int)GameType.Block], Model<GameModel>().SupportGame.supportgames!);

        GameDataController.instance.SwitchGameType((int)GameType.Block);
        Send(new Zanth.Scene.SceneChangeCompleteEvent(SceneRes.Game));
        foreach (string control in (string[])["BlockBoardToggle", "BlockContent/choice[4]", "BlockContent/choice[2]", "BlockBoardToggle"])
            Press(game, control);
        // Two ticked styles give three entries: they follow the order of the styles, not that of
        // the ticks (4 before 2), and the list then starts again with Style2.
        Assert.Equal([BlockBoardType.Style2, BlockBoardType.Style4, BlockBoardType.Style2], Puzzle.customBoardTypes!);
        game.AssertAllIsWell();
    }
}
