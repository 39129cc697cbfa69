/*
 * Tests how progress is saved to the server and what happens when the server answers with a copy
 * that differs from the local one. Most scenes follow one path: save once, build a copy as another
 * computer would have left it, prepare it as the answer with AnswerWith, then cause a save and
 * compare the wrenches, levels and refit steps. The order matters, because a copy built before a
 * win or a purchase lacks it, and this is what the game has to make good. In the hall a newer copy
 * is applied after a question and a restart, at the table at once. LastSentCopy shows what the
 * server was told, Career what the player has.
 */
using System.Text.Json.Nodes;
using Google.Protobuf;
using static Pelvane.Tests.AccountPlay;
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

public sealed class CloudSaveTests
{
    static SynchroniesController Saves => SynchroniesController.Instance;

    /// <summary>
    /// Goes through the game's own command, which also starts a save. Assigning Career.Wrenches
    /// changes the number without that command.
    /// </summary>
    static void Earn(int wrenches) =>
        GamePropController.instance.IncreasePropCountCommand(GamePropId.WrenchToken, PropSource.freeGet, wrenches, isWithEvent: true);

    /// <summary>The local progress with more levels and other wrenches, as another computer would have saved it.</summary>
    static CloudCopy NewerCopy()
    {
        // Level plus 10 puts the copy ahead of the local progress, and 999 wrenches are easy to
        // tell from those that a test starts with.
        var copy = SynchroniesController.BuildCopy();
        copy.Level += 10;
        copy.Data.Wrench = 999;
        return copy;
    }

    /// <summary>Does a refit step in the copy that the player could do next here, and returns it.</summary>
    static int AddStep(CloudCopy copy)
    {
        // Takes the first step of the current group that is not complete yet; First throws if
        // there is none. The list of steps and the RefitSteps count are raised together, so that
        // the copy stays consistent.
        int step = Career.Query.GetCurRefitGroup(isIgnoreUIAnim: true).First(static id => !Career.Query.CheckCurStepIndexIsComplete(id));
        copy.Data.RefitData.Add($"{RefitCode.Of(1, step, 0)}|0");
        copy.RefitSteps++;
        return step;
    }

    /// <summary>
    /// Prepares the answer to a save. A null copy is written as the JSON word null, which stands
    /// for an answer without data.
    /// </summary>
    static void AnswerWith(FeatureGame game, JsonNode? copy) =>
        game.Network.Respond(SaveRoute, $$"""{"code":0,"cover":2,"data":{{copy?.ToJsonString() ?? "null"}}}""");

    [Fact]
    public void A_step_is_saved_with_its_price_and_changes_during_a_save_follow_in_one_more()
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 500));
        game.Save();
        int before = game.Network.Sent(SaveRoute).Count;
        // The save stays unanswered, so that the gains below fall into the time while it is open.
        game.Network.HoldResponse(SaveRoute);
        Assert.True(Career.Commands.CompleteCurTruckStepCommand(2));
        game.RunUntilRequest(SaveRoute);
        // One step before and one now make 2, and the wrenches are those left after the price: a
        // single copy carries both, so neither can be stored without the other.
        Assert.Equal((2, Career.Wrenches), (game.LastSentCopy.RefitSteps, game.LastSentCopy.Data.Wrench));

        Earn(1);
        game.Frame(5);
        Earn(2);
        game.Network.Release();
        game.RunUntil(static () => Saves.IsUpToDate);
        // Two requests in all: the held one, and one more for both gains together. A save for each
        // gain would make three.
        Assert.Equal((before + 2, Career.Wrenches), (game.Network.Sent(SaveRoute).Count, game.LastSentCopy.Data.Wrench));
    }

    [Fact]
    public void A_retry_sends_the_present_progress_and_a_waiting_player_cuts_the_retries_short()
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 0));
        game.Save();
        game.Network.DropRequest(SaveRoute, TestNetwork.Always);
        Earn(5);
        game.RunUntilRequest(SaveRoute);
        // Changed between two attempts. The retry has to send 8; a request repeated as it was
        // would still say 5.
        Career.Wrenches = 8;
        game.RunUntilRequest(SaveRoute);
        Assert.Equal(8, game.LastSentCopy.Data.Wrench);

        game.Run(1);
        List<bool> outcomes = [];
        // A player who waits gets his false after the failed attempt and is shown the network
        // panel, while the retries go on behind it.
        Saves.TrySynchroniesUserData(SynchroniesTiming.RaceSinUp, onSynSuccess: outcomes.Add, isFromUser: true);
        game.Run(1);
        Assert.Equal([false], outcomes);
        Assert.True(Shows("CommonNoNetWorkPanel"));

        // Whoever begins to wait before the first attempt does not wait for the second one either, which comes all the same.
        game.Escape();
        // Waits for the pause between two attempts, in which no request is under way.
        game.RunUntil(static () => !Saves.IsSynchronizing);
        Saves.TrySynchroniesUserData(SynchroniesTiming.RaceSinUp, onSynSuccess: outcomes.Add, isFromUser: true);
        game.Run(1);
        Assert.Equal([false, false], outcomes);
        game.Network.ClearFaults();
        // Nobody asks for a save any more, so it is the retry in the background that brings the
        // game up to date.
        game.RunUntil(static () => Saves.IsUpToDate);
    }

    [Fact]
    public void In_the_hall_a_newer_copy_waits_for_another_question_and_for_the_confirmation()
    {
        using var game = new FeatureGame(static () => Progress(steps: 2, wrenches: 3));
        game.Save();
        // Both questions use the same panel, so the one about newer progress must wait its turn
        // and must not replace this text.
        ErrorCodeHandleManager.Instance.OpenCommonQuestionTipPanel("Another question");
        AnswerWith(game, NewerCopy().ToJson());
        game.Save();
        game.Tap("CommonQuestionTipPanel/btn_yes");
        game.RunUntil(static () => Shows("CommonQuestionTipPanel") && Words("CommonQuestionTipPanel/text_des").StartsWith("Newer"));
        // Still the 3 of this computer: nothing of the copy is applied before the player confirms
        // it.
        Assert.Equal(3, Career.Wrenches);

        // The open bookmark and the waiting deal are state of the old progress, which the restart
        // has to clear away.
        HallGame.Hall.Bookmark.IsChoosing = true;
        GameDataDealController.instance.CheckDealOrRecoverGame(DealType.NewDeal, GameMode.PushMap, DealEntrance.Unknown);
        Assert.True(Model<GameModel>().IsGameWaiting);
        game.Tap("CommonQuestionTipPanel/btn_yes");
        game.RunThroughRestart();
        game.RunUntilHallIsBack();
        // The level was 0 here, and NewerCopy adds 10.
        Assert.Equal((999, 10, false), (Career.Wrenches, game.LastSentCopy.Level, HallGame.Hall.Bookmark.IsChoosing));
        Assert.False(Model<GameModel>().IsGameWaiting); // The deal was one of a level that is won on the other computer.

        // A later restart must not bring the copy back.
        Earn(1);
        int reloads = 0;
        // Counts the reloads by their log line, since two restart events in a row must lead to
        // only one.
        void Count(LogLine line) => reloads += line.Text.EndsWith("LoadingScene.RestartLoad") ? 1 : 0;
        Log.Written += Count;
        Send(new RestartLoadEvent());
        Send(new RestartLoadEvent());
        game.RunThroughRestart();
        // Log.Written is static, so the handler would go on counting if it were not removed.
        Log.Written -= Count;
        // 999 and the 1 earned since. Had the copy been applied once more, the wrench would be
        // gone and 999 would be left.
        Assert.Equal((1000, 1), (Career.Wrenches, reloads));
    }

    /// <summary>The player goes on on another computer, where he buys gems.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void Who_quits_before_a_save_is_answered_keeps_what_he_has_earned(bool hasArrived)
    {
        // Either the save has reached the server and only its answer is outstanding, or the server
        // has not seen it yet.
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 100));
        game.Save();
        var elsewhere = game.LastSentCopy;
        if (hasArrived)
            game.Network.HoldResponse(SaveRoute);
        else
            game.Network.HoldRequest(SaveRoute);
        Win(wrenches: 5);
        game.RunUntilRequest(SaveRoute);
        // The other computer goes on from what the server knows: from the copy with the win if it
        // arrived, otherwise from the one before it.
        if (hasArrived)
            elsewhere = game.LastSentCopy;
        elsewhere.Data.Gem = 77;
        // The other computer saves while this game is closed, so the difference is found at the
        // next start.
        game.Restart(meanwhile: () => game.SaveElsewhere(elsewhere));
        game.RunUntil(static () => Career.Gems == 77);
        // Right in both cases: the 5 are added to a copy that lacks them, and are not added again
        // to one that has them, which would give 110.
        Assert.Equal(105, Career.Wrenches);
    }

    static void Win(int wrenches) =>
        GamePropController.instance.IncreasePropCountCommand(GamePropId.WrenchToken, PropSource.outputWin, wrenches, isWithEvent: true);

    [Fact]
    public void A_copy_that_arrives_in_the_garage_shows_its_decorations_after_the_restart()
    {
        using var game = GarageGame.Start();
        game.Save();
        var copy = NewerCopy();
        // Decoration 401 is looked for at place 4 further down. The garage has to be entered
        // again, because the restart ends elsewhere.
        copy.Data.GarageDecoration.Add(401);
        AnswerWith(game, copy.ToJson());
        game.Save();
        game.Tap("CommonQuestionTipPanel/btn_yes");
        game.RunThroughRestart();
        game.EnterGarage();
        game.Run(2);
        Assert.Equal(401, GarageGame.ShownAt(4));
        game.AssertAllIsWell();
    }

    [Fact]
    public void At_the_table_a_newer_copy_applies_at_once_unless_the_player_has_overtaken_it()
    {
        using var game = TableInGame.Start();
        game.Save();
        // With five moves the deal counts as played and stays on the table. Without moves it would
        // make way for the next level.
        Model<GameModel>().gameMoveCount = 5;
        var copy = NewerCopy();
        copy.Version = "1.3.9";
        copy.Data.Gem = 50;
        // Empty fields must read as missing, not as zero wands or as a broken number: the wands
        // keep their local count, and the advert revenue becomes "0".
        copy.Data.Magic = "";
        copy.Data.AdEarn = "";
        int wands = GamePropQuery.instance.GetGamePropCountQuery(GamePropId.Magic);
        AnswerWith(game, copy.ToJson());
        game.Save();
        // The 50 gems are not taken over from a copy with this version, whereas the gems of copies
        // with an unchanged version are.
        Assert.Equal((999, 0, wands), (Career.Wrenches, Career.Gems, GamePropQuery.instance.GetGamePropCountQuery(GamePropId.Magic)));
        Assert.Equal("0", Model<StatisticModel>().totalAdRevenue.Value);
        Assert.Equal("999", Words("MainPanel/widget_wrenchToken"));
        Assert.True(Model<GameModel>().CanResume); // The deal on the table goes on.

        // So it does behind the hidden pictures.
        UIKit.OpenPanel(UICfg.HallPanel);
        game.RunUntilGone("MainPanel");
        copy.Level++;
        AnswerWith(game, copy.ToJson());
        game.Save();
        Assert.True(Model<GameModel>().CanResume);

        // Back to the level before, and with 1 wrench. The game has taken on the higher level by
        // now, so this copy is behind and the 999 must stay.
        copy.Level--;
        copy.Data.Wrench = 1;
        AnswerWith(game, copy.ToJson());
        game.Save();
        Assert.Equal(999, Career.Wrenches);
        game.AssertAllIsWell();
    }

    /// <summary>The player is about to press one of them when his newer progress comes, in which the truck has more open steps.</summary>
    [Fact]
    public void The_buttons_of_an_open_result_keep_their_places_when_steps_were_done_on_another_computer()
    {
        using var game = TableInGame.Start();
        game.Save();
        UIKit.OpenPanel(UICfg.GameNewResultPanel, uiData: new GameResultPanelData { isWin = true });
        game.RunUntilReady("GameNewResultPanel/btn_continue");
        var button = Find("GameNewResultPanel/btn_continue");
        // Measured before the copy comes, since its new steps could push the button away from
        // under the finger.
        var before = ScreenPlace.RectOf(button).Centre;
        var copy = NewerCopy();
        int step = AddStep(copy);
        AnswerWith(game, copy.ToJson());
        game.Save();
        game.Run(1);
        // Proves that the copy has been applied; without that, the unchanged place of the button
        // would say nothing.
        Assert.True(Career.Query.CheckCurStepIndexIsComplete(step));
        Assert.True(
            Career.Query.GetCurRefitGroup(isIgnoreUIAnim: true).Count(static id => !Career.Query.CheckCurStepIndexIsComplete(id)) > 1
        );
        Assert.Equal(before, ScreenPlace.RectOf(button).Centre);
    }

    /// <summary>Each save is answered with the newer copy again, and the hall saves before it asks for the tasks.</summary>
    [Fact]
    public void The_server_is_left_alone_while_the_question_about_newer_progress_stands_open()
    {
        using var game = TaskGame.Start();
        game.Save();
        // Changes the stored row itself instead of one answer, so that the server goes on finding
        // its copy newer.
        game.Server.Rows($"UPDATE cloud_save SET clientdata = '{NewerCopy().ToJson().ToJsonString()}' RETURNING userid");
        Earn(1);
        game.Save();
        game.RunUntilShown("CommonQuestionTipPanel");
        // Lets the saves that are already under way end before the counting begins.
        game.Run(5);
        int before = game.Network.Sent(SaveRoute).Count;
        game.Run(20);
        // One more request is allowed in the long run. More would mean that the answers keep
        // causing new saves while the player is reading.
        Assert.InRange(game.Network.Sent(SaveRoute).Count, before, before + 1);
    }

    /// <summary>The deal on the table is one of a level that is won on the other computer.</summary>
    [Theory, InlineData(0, 0, true), InlineData(1, 1, true), InlineData(5, 1, false)]
    public void A_level_that_nobody_has_played_here_makes_way_for_the_one_that_is_next(int moves, int ofThemCollected, bool makesWay)
    {
        // What counts are the player's own moves. With 0 moves, or 1 that was collected
        // automatically, he has made none and the deal makes way; 5 with 1 collected leave 4 of
        // his own, and the deal stays.
        using var game = TableInGame.Start();
        game.Save();
        string? before = CardGame.Data.curLevelStr;
        var copy = NewerCopy();
        copy.Level = 22; // The next level has a task, and so a deal of its own.
        copy.Data.WinsInRow = 7;
        Model<GameModel>().gameMoveCount = moves;
        Model<GameModel>().gameSingleLevelStatisticData.autoCollectionMoveCount = ofThemCollected;
        AnswerWith(game, copy.ToJson());
        game.Save();
        game.RunUntilTableIsReady();
        game.Run(3);
        // The number of levels won serves as the index of the next one, so 22 picks its deal. A
        // deal that stays must be the same string as before.
        Assert.Equal(makesWay ? Model<PushMapActivityModel>().PushMapLevelConfig!.data![copy.Level] : before, CardGame.Data.curLevelStr);
        Assert.Equal(7, ActivityQuery.Instance.GetNowStreakTime());
        Assert.Equal("", TableGame.WhatIsWrong(TableInGame.Table));
        game.AssertAllIsWell();
    }

    /// <summary>The hidden pictures cover the idle table when the first copy comes. The second one comes in the middle of the next deal.</summary>
    [Fact]
    public void A_deal_goes_on_that_was_begun_after_a_level_had_made_way_behind_the_hidden_pictures()
    {
        using var game = TableInGame.Start();
        game.Save();
        UIKit.OpenPanel(UICfg.HallPanel, uiData: new HallPanelData { showStrip = true });
        game.Run(2);
        AnswerWith(game, NewerCopy().ToJson());
        game.Save();
        // Leaves the pictures for the table, where the next deal is laid out.
        game.Escape();
        game.RunUntilTableIsReady();
        for (int i = 0; i < 5; i++)
        {
            game.TapStock();
            game.Run(1);
        }
        int moves = Model<GameModel>().gameMoveCount;
        // Makes sure that the taps counted as moves. A deal without any could be replaced rightly,
        // and the test would prove nothing.
        Assert.True(moves >= 5);
        var copy = SynchroniesController.BuildCopy();
        // A single wrench of difference is enough for the copy to be another one, while the level
        // stays the same.
        copy.Data.Wrench++;
        AnswerWith(game, copy.ToJson());
        game.Save();
        game.Run(3);
        // A deal that was laid out anew would have begun its count again.
        Assert.Equal(moves, Model<GameModel>().gameMoveCount);
    }

    [Fact]
    public void A_purchase_that_a_newer_copy_lacks_is_kept_at_the_table()
    {
        using var game = TableInGame.Start();
        game.Save();
        // Built before the purchase, so that the copy does not contain it.
        var copy = NewerCopy();
        copy.Data.Wrench = 500;
        game.Tap("MainPanel/widget_wrenchToken/plus");
        game.Buy("pkg_100");
        game.RunUntilReady("CommonGainRewardPanel/btn_close");
        game.RunUntil(static () => !SynchroniesController.Instance.IsSynchronizing); // The order is saved.
        AnswerWith(game, copy.ToJson());
        game.Tap("CommonGainRewardPanel/btn_close");
        // The 500 of the copy and the 100 that were bought. Taking the copy as it is would lose
        // the purchase.
        game.RunUntil(static () => Career.Wrenches == 600);
    }

    /// <summary>The copy arrives while the present is still shown, or while it flies to the counter.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_present_that_a_newer_copy_lacks_comes_again_at_the_table_and_the_counter_stays_right(bool isFlying)
    {
        using var game = TableInGame.Start();
        game.Save();
        // Built before the letter is claimed, so the copy knows nothing of its 50 wrenches and its
        // wand.
        var copy = NewerCopy();
        copy.Data.Wrench = 500;
        string present =
            $$"""[{"attachid":{{(int)GamePropId.WrenchToken}},"attachnum":50},{"attachid":{{(int)GamePropId.Magic}},"attachnum":1}]""";
        (string, string)[] letter = [("userid", $"{User.Userid.Value}"), ("title", "News"), ("content", "Hello"), ("attachment", present)];
        Assert.Equal(0, FeatureGame.Await(() => game.Server.Command("mail", letter)));
        CommonFeedbackAndEmailPanel.OpenTab(CommonFeedbackAndEmailPanelData.MailTab);
        game.Tap("CommonFeedbackAndEmailPanel/btn_read");
        game.Tap("CommonEmailDetailPanel/btn_claim");
        game.RunUntilReady("CommonGainRewardPanel/btn_close");
        game.RunUntil(static () => !SynchroniesController.Instance.IsSynchronizing); // The claim is saved.
        AnswerWith(game, copy.ToJson());
        // Saved now, the copy arrives while the present is still shown. Otherwise the save that
        // follows the closing brings it, while the wrenches are flying.
        if (!isFlying)
            game.Save();
        game.Tap("CommonGainRewardPanel/btn_close"); // The wand has no counter, so that its change is saved at once.
        // The 500 of the copy and the 50 of the present, counted once: 500 would mean that they
        // were lost, 600 that they were paid twice.
        game.RunUntil(static () => Career.Wrenches == 550);
        game.Run(3);
        // The present may be shown a second time on top of the new progress, and has to be closed
        // before the counter can be checked.
        if (Shows("CommonGainRewardPanel"))
            game.Tap("CommonGainRewardPanel/btn_close");
        // The number on the screen is checked apart from the stored one, because a flight begun
        // with the old count could end on a wrong figure.
        game.RunUntil(static () => Words("MainPanel/widget_wrenchToken") == "550");
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_level_won_while_another_computer_was_further_is_counted_and_paid_on_its_progress(bool isBlockLevel)
    {
        using var game = isBlockLevel ? BlockGame.InHall(levelsWon: 1) : TableInGame.Start(level: 2);
        if (isBlockLevel)
            game.Enter().UntilPlayable();
        game.Save();
        var copy = SynchroniesController.BuildCopy();
        // The extra refit step makes the copy further than this computer, although it lacks the
        // win.
        int step = AddStep(copy);
        copy.Data.Wrench = 4;
        copy.Data.BlockLevelSyncData.BlockGuideLevel = 0; // That computer has never played blocks.
        int saves = game.Network.Sent(SaveRoute).Count;
        // Prepared before the win, so that the save which reports the win is the one answered with
        // the copy.
        AnswerWith(game, copy.ToJson());

        if (isBlockLevel)
        {
            BlockController.instance.SetGameOver(isWin: true);
            BlockController.instance.OnGameVictory();
        }
        else
        {
            GameDataController.instance.ForceVictoryRightNow();
            Send(new KlondikeGameVictoryEvent());
        }
        game.RunUntilShown("GameNewResultPanel");
        int won = Model<GameModel>().LevelWrenchForUI;
        string level = isBlockLevel ? "levelText" : "MainPanel/text_deal";
        Assert.Equal("Level 2", Words(level));
        // At least two saves are needed: the first is answered with the copy, the second sends the
        // progress in which both are joined.
        game.RunUntil(() => game.Network.Sent(SaveRoute).Count > saves + 1 && Saves.IsUpToDate);
        Assert.Equal("Level 2", Words(level)); // The result is about the level that was won here.
        var sent = game.LastSentCopy;
        int levels = isBlockLevel ? sent.Data.BlockLevelSyncData.BlockLevel : sent.Level;
        // The copy's 4 wrenches and those won here, the level won here and the refit steps done
        // elsewhere: each side contributes what the other lacks.
        Assert.Equal((won + 4, 2, copy.RefitSteps), (Career.Wrenches, levels, sent.RefitSteps));
        var offered = Find("GameNewResultPanel/ctn_up").GetAllInChildren<TruckResultItem>().Select(static row => row.text_name.Value);
        // The result was opened before the copy came, so its list must drop the step that is
        // complete by now.
        Assert.DoesNotContain(RefitStep.OfCurrentTruck(step).Name, offered);
        game.Tap("GameNewResultPanel/btn_nextLevel");
        game.RunUntil(() => Words("GameNewResultPanel/widget_wrenchToken") == $"{won + 4}");
        // The copy says that no block guide was ever done. Those done here must survive it, or the
        // guides would begin again.
        Assert.Equal((won + 4, isBlockLevel ? BlockGame.Guides : 0), (Career.Wrenches, BlockController.instance.GetGuideLevelIndex()));
        game.Run(5);
        game.AssertAllIsWell();
    }

    [Fact]
    public void A_saved_win_still_counts_when_another_computer_goes_on_without_it_and_is_ahead()
    {
        using var game = TableInGame.Start(level: 2);
        GameDataController.instance.ForceVictoryRightNow();
        Send(new KlondikeGameVictoryEvent());
        game.RunUntilShown("GameNewResultPanel");
        // Unlike in the test before, the win has been saved when the copy without it arrives.
        game.RunUntil(static () => Saves.IsUpToDate);
        int held = Career.Wrenches;
        var copy = SynchroniesController.BuildCopy();
        Assert.Equal(2, copy.Level);

        // Takes the win out of the copy again: one level less, without its wrenches and without
        // the entries in Earnings. The refit step then puts it ahead in another respect.
        copy.Level--;
        copy.Data.Wrench -= Model<GameModel>().LevelWrenchForUI;
        copy.Data.Earnings.Clear();
        AddStep(copy);
        AnswerWith(game, copy.ToJson());
        game.Save();
        game.RunUntil(static () => Saves.IsUpToDate);
        // The copy holds the old count less the win. With the win added once, the sum is exactly
        // what the player had.
        Assert.Equal((held, 2, copy.RefitSteps), (Career.Wrenches, game.LastSentCopy.Level, Steps));
    }

    [Fact]
    public void A_level_won_without_the_server_still_counts_when_the_game_is_closed_before_it_is_back()
    {
        using var game = TableInGame.Start(level: 2);
        game.Save();
        // Built before the win. It is stored on the server further down, while the game is
        // offline.
        var copy = SynchroniesController.BuildCopy();
        AddStep(copy);
        copy.Data.Wrench = 4;

        game.Network.IsOffline = true;
        GameDataController.instance.ForceVictoryRightNow();
        Send(new KlondikeGameVictoryEvent());
        game.RunUntilShown("GameNewResultPanel");
        int won = Model<GameModel>().LevelWrenchForUI;

        // A second client with the same device id logs in to the same player, and so can save
        // while the game itself has no connection.
        var other = game.Server.Player(User.deviceId.Value);
        FeatureGame.Await(other.LogIn);
        var saved = FeatureGame.Await(() => other.Post(SaveRoute, ("clientdata", copy.ToJson().ToJsonString()), ("deviceinfo", "{}")));
        Assert.Equal(0, (int)saved["code"]!);
        game.Network.IsOffline = false;
        // The win was never sent. After the kill it can come only from what the game has written
        // down on this computer.
        game.Kill();
        game.RunUntil(() => game.LastSentCopy.Data.Wrench == won + 4);
        Assert.Equal((won + 4, 2, copy.RefitSteps), (Career.Wrenches, game.LastSentCopy.Level, Steps));
        // The second start finds the win already counted and must not add it again.
        game.Kill();
        game.RunUntilHallIsBack();
        Assert.Equal(won + 4, Career.Wrenches);
    }

    /// <summary>Another computer was further with the refit.</summary>
    [Fact]
    public void The_wins_in_a_row_stay_with_a_win_that_is_carried_over()
    {
        using var game = StreakTableTests.StartWithStreak(4);
        game.Save();
        var copy = SynchroniesController.BuildCopy();
        AddStep(copy);
        AnswerWith(game, copy.ToJson());
        GameDataController.instance.ForceVictoryRightNow();
        Send(new KlondikeGameVictoryEvent());
        game.RunUntilShown("GameNewResultPanel/ctn_win");
        // The steps of the copy show that it has been taken over, and only then does the row of
        // wins say anything.
        game.RunUntil(() => Steps == copy.RefitSteps);
        game.Run(1);
        // The copy still has a row of 4. The win carried over makes it 5; it must neither be lost
        // with the copy nor be counted twice.
        Assert.Equal(5, Model<ActivityModel>().NowStreakTime.Value);
    }

    [Fact]
    public void A_copy_that_is_cut_short_or_empty_or_names_an_unknown_vehicle_changes_nothing_and_the_player_is_told()
    {
        using var game = new FeatureGame(static () => Progress(steps: 2, wrenches: 3));
        game.Save();
        string before = LocalCopy;
        var older = NewerCopy();
        older.Data.WinsInRow = 0; // It comes last, and older games do not write it.
        // Protocol Buffers leave out a zero in a plain number field, so these bytes end with a
        // field that must be there. With a row of wins at the end, a cut just before it would
        // leave a complete older copy.
        byte[] whole = older.Data.ToByteArray();
        var unknownVehicle = NewerCopy();
        unknownVehicle.Data.RefitData.Add("990101|0");
        var withoutLevel = NewerCopy().ToJson();
        withoutLevel.Remove("level");

        List<JsonNode?> damaged = [null, new JsonObject(), withoutLevel, unknownVehicle.ToJson(), WithData("not Base64!")];
        // Cuts the data at every length from 0 to one byte less than the whole. A message cut
        // between two fields can still be parsed, so parse errors alone would not reveal it.
        damaged.AddRange(Enumerable.Range(0, whole.Length).Select(length => WithData(Convert.ToBase64String(whole[..length]))));
        foreach (var copy in damaged)
        {
            AnswerWith(game, copy);
            game.Save();
            game.Frame();
            Assert.Contains("cannot be loaded", Words("CommonQuestionTipPanel/text_des"));
        }
        game.Tap("CommonQuestionTipPanel/btn_yes");
        game.RunUntilHallIsBack();
        // None of the refused copies may have changed anything, not even in part.
        Assert.Equal(before, LocalCopy);

        static JsonObject WithData(string userData)
        {
            var json = NewerCopy().ToJson();
            json["userData"] = userData;
            return json;
        }
    }

    [Fact]
    public void A_computer_where_nobody_has_played_since_takes_what_was_bought_and_paid_on_another_one()
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 100));
        game.Bind("June");
        game.SignInOn("second", "June", static () => Progress(steps: 0, wrenches: 0));
        game.Save();
        // Both kinds of change count: the wrenches have become fewer, and the paid tries and the
        // questionnaire are not wrenches or levels at all.
        Career.Wrenches = 85;
        RaceTries.PaidMatch = 7;
        UserDataController.instance.SetQuestionnairePanelIsNotNeedPop();
        game.Save();

        game.MoveTo("device");
        // Nobody has played here since, so the other computer's 85 replace the 100 without a
        // question, although they are fewer.
        game.RunUntil(static () => (Career.Wrenches, RaceTries.PaidMatch) == (85, 7));
        Assert.False(UserDataQueryController.instance.IsQuestionnairePanelIsNeedPop());
        // Now the other way round, to show that neither computer is preferred.
        Career.Wrenches = 80;
        game.Save();
        game.MoveTo("second");
        game.RunUntil(static () => Career.Wrenches == 80);
        game.RunUntilHallIsBack();
    }

    [Fact]
    public void Newer_progress_leads_back_to_the_story_that_the_player_was_reading()
    {
        using var game = new FeatureGame(static () => GarageGame.Reach(level: 31));
        game.RunUntilReady("TruckMainPanel/refitBtn");
        game.Save();
        // Completing this step is what starts the story.
        Assert.True(Career.Commands.CompleteCurTruckStepCommand(19));
        game.RunUntilReady("StoryPanel/btn_skip");
        game.Run(3);
        // Turns to a later line, so that a story which merely begins again from its start would be
        // noticed.
        game.Tap("StoryPanel/img_mask");
        game.Run(3);
        string line = Words("StoryPanel/text_words");
        game.Save();
        game.BuyElsewhere(gems: 77);
        game.Save();
        game.Tap("CommonQuestionTipPanel/btn_yes");
        game.RunThroughRestart();
        game.RunUntilReady("StoryPanel/btn_skip");
        Assert.Equal(line, Words("StoryPanel/text_words"));
        // The place must also survive a kill, when no newer copy is involved.
        game.Kill();
        game.RunUntilReady("StoryPanel/btn_skip");
        Assert.Equal(line, Words("StoryPanel/text_words"));
        game.Tap("StoryPanel/btn_skip");
        game.RunUntilGone("StoryPanel");
        // A story that was skipped is over and must not return with the next start.
        game.Restart();
        game.RunUntilHallIsBack();
        Assert.False(Shows("StoryPanel"));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_server_that_was_restored_from_a_backup_takes_what_was_bought_since(bool restarts)
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 500));
        game.Save();
        string backup = game.Server.Rows("SELECT clientdata FROM cloud_save")[0];
        // The wrenches go down with each save, so the backup with 500 looks richer than the
        // present 400. The larger number must not decide.
        foreach (int wrenches in (int[])[450, 400])
        {
            Career.Wrenches = wrenches;
            game.Save();
        }
        game.Server.Rows($"UPDATE cloud_save SET clientdata = '{backup}'");
        // The old row is met either at the login of a new start or in the answer to a save, and
        // both ways have to end alike.
        if (restarts)
            game.Restart();
        else
            game.Save();
        game.Run(3);
        game.RunUntil(static () => Saves.IsUpToDate);
        Assert.Equal(400, Career.Wrenches);
        Assert.Equal(LocalCopy, Comparable(CloudCopy.Parse(game.Server.Rows("SELECT clientdata FROM cloud_save")[0])));
        // The backup is simply overwritten. It holds nothing that the player lacks, so there is
        // nothing to ask him.
        Assert.False(Shows("CommonQuestionTipPanel"));
    }

    [Fact]
    public void A_reinstalled_game_gets_its_progress_at_the_login_and_asks_for_ten_minutes_whether_anything_is_missing()
    {
        using var game = new FeatureGame(static () => Progress(steps: 3, wrenches: 30));
        User.PlayerLastSynTime.Value = TimeUtils_Zanth.GetCurTimeNum();
        // One guide is done and one is not. Only the entry that is true has to come back from the
        // server.
        Model<GuideModel>().completeGuideMap = new() { ["done"] = true, ["reset"] = false };
        game.Save();
        game.AdvanceServerClock(TimeSpan.FromMinutes(1));
        // No progress is given this time, so everything found afterwards must have come with the
        // login.
        game.Reinstall("device");
        Assert.Equal((3, 30), (Steps, Career.Wrenches));
        Assert.Equal(["done"], Model<GuideModel>().completeGuideMap.Keys);
        game.RunUntilReady("QuestionTipPanel/btn");

        // Ten seconds short of the ten minutes, the question still comes. It then has to go away
        // without a tap.
        game.Restart(away: TimeSpan.FromSeconds(590));
        game.RunUntilShown("QuestionTipPanel");
        game.RunUntilGone("QuestionTipPanel");
        game.AssertAllIsWell();
    }
}
