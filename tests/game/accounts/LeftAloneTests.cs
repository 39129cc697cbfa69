/*
 * Plays a game that is left idle, minimised, killed or offline, and checks that neither its own
 * saves nor its daily awards undo progress made on another computer. The usual path signs in as
 * June, saves, stores a changed copy through SaveElsewhere, lets time pass without input, and then
 * gives the input with which the player returns. The save has to come before LastSentCopy is read,
 * because the other computer's copy is made by editing what was sent last. Two further tests check
 * that mere starts leave the copy's digest alone and that gems gained offline reach the server
 * later.
 */
using static Pelvane.Tests.AccountPlay;
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

public sealed class LeftAloneTests
{
    /// <summary>A level that nobody has touched lies on the table of a signed-in player, and all is saved.</summary>
    static FeatureGame StartAtTable()
    {
        var game = TaskGame.Start();
        game.Bind("June");
        game.Escape();
        game.Tap("TruckMainPanel/enterGameBtn");
        game.RunUntilTableIsReady();
        game.Run(12);
        // Saving last makes LastSentCopy describe the player at the table, ready to be edited as
        // the other computer's progress.
        game.Save();
        return game;
    }

    [Fact]
    public void An_award_that_midnight_shows_in_the_open_list_undoes_no_purchase_on_another_computer()
    {
        using var game = TaskGame.Start();
        game.Bind("June");
        game.Escape();
        TaskGame.DoAllTasks();
        game.OpenTasks();
        game.Run(12);
        // The finished tasks are on the server before the purchase elsewhere, so the copy with 77
        // gems is the newer one when the day changes.
        game.Save();
        int before = TaskGame.Wrenches;
        game.BuyElsewhere(gems: 77);
        game.AdvanceServerClock(TimeSpan.FromDays(1));
        // Hands the advanced server time to the running game, so that the day changes while the
        // task list is still open.
        ServerTimeManager.Instance.RefreshServerTime(game.Server.Time.GetUtcNow().ToUnixTimeSeconds());
        game.RunUntil(() => TaskGame.Wrenches == before + TaskGame.FirstAward);
        // The award has just come in; the extra time lets a save follow it, which would overwrite
        // the 77 gems if it were built on the old progress.
        game.Run(30);
        Assert.Equal(77, CloudCopy.Parse(game.Server.Rows("SELECT clientdata FROM cloud_save")[0]).Data.Gem);
    }

    public enum WayBack
    {
        NewStart,
        AtTable,
        FromPictures,
        AfterPicture,
    }

    /// <summary>Another computer has won the level on the table, and bought gems.</summary>
    [Theory, InlineData(WayBack.NewStart), InlineData(WayBack.AtTable), InlineData(WayBack.FromPictures), InlineData(WayBack.AfterPicture)]
    public void The_next_level_is_dealt_however_the_player_comes_back(WayBack way)
    {
        using var game = StartAtTable();
        // Kept as the mark of the level that was won elsewhere; the table must show a different
        // one at the end.
        string? won = CardGame.Data.curLevelStr;
        string picture = StripDataQuery.instance.GetCurStripIDQuery();
        for (int wins = 0; wins < 3; wins++)
            StripDataController.instance.StripPassLevelCountAdd();
        StripDataController.instance.UnlockStripLevelCommand(picture);
        if (way is WayBack.FromPictures or WayBack.AfterPicture)
            UIKit.OpenPanel(UICfg.HallPanel, uiData: new HallPanelData { showStrip = true });
        // Sends the picture's progress too. Otherwise the copy edited below would lack it, and
        // loading that copy would take it away again.
        game.Save();
        var copy = game.LastSentCopy;
        (copy.Level, copy.Data.DealNum, copy.Data.CurWinStreak, copy.Data.Gem) = (copy.Level + 1, copy.Data.DealNum + 1, 6, 77);
        game.SaveElsewhere(copy);
        // No input comes in this stretch, so the restart or hand movement below is the first sign
        // of the player.
        game.Run(70);

        if (way == WayBack.NewStart)
            game.Restart();
        else
            game.Hand.Move(new(300, 300));
        // The 77 gems exist only in the other computer's copy, so reaching that number shows that
        // the copy has been loaded.
        game.RunUntil(static () => Career.Gems == 77);
        if (way == WayBack.FromPictures)
            game.Escape();
        if (way == WayBack.AfterPicture)
        {
            // Plays the picture's table first and goes to the level from the hall, so the newer
            // level has to be dealt after a different table was in use.
            game.Tap($"{PicturePlayer.Cell(picture)}/btn_play");
            game.RunUntilTableIsReady();
            UIKit.OpenPanel(UICfg.HallPanel);
            game.Tap("HallPanel/btn_play");
        }
        game.RunUntilTableIsReady();
        Assert.NotEqual(won, CardGame.Data.curLevelStr);
        Assert.Equal("", TableGame.WhatIsWrong(TableInGame.Table));
        game.Save();
        // The streak must still be 6 and the level exactly one ahead: replacing the table counts
        // neither as a loss nor as another win.
        Assert.Equal((copy.Level, 6, 77), (game.LastSentCopy.Level, game.LastSentCopy.Data.CurWinStreak, Career.Gems));
        game.AssertAllIsWell();
    }

    /// <summary>The press on the way out brings newer progress. The notice of that must not keep the player at the table.</summary>
    [Fact]
    public void The_player_who_comes_back_reaches_the_hall_with_his_first_press()
    {
        using var game = StartAtTable();
        var copy = game.LastSentCopy;
        copy.Data.Gem = 77;
        game.SaveElsewhere(copy);
        game.Run(70);
        // This tap is the first input after the idle time, with no hand movement before it. No
        // second press follows, so a notice that blocked the way would leave the wait for the hall
        // unmet.
        game.Hand.Tap(PointOn("MainPanel/img_backHome")!.Value);
        game.RunUntilShown("TruckMainPanel");
        Assert.Equal(77, Career.Gems);
        game.AssertAllIsWell();
    }

    [Theory, InlineData(0, true), InlineData(1, false)]
    public void An_untouched_block_level_that_was_won_elsewhere_makes_way_when_the_player_returns(int pieces, bool makesWay)
    {
        using var game = BlockGame.InHall(levelsWon: 2);
        game.Bind("June");
        game.Escape();
        var player = game.Enter();
        player.UntilPlayable();
        if (pieces > 0)
            player.Move();
        game.Run(12);
        game.Save();
        int before = BlockController.instance.blockModel.CurBlockLevelData.id;
        var copy = game.LastSentCopy;
        copy.Data.BlockLevelSyncData.BlockLevel++;
        game.SaveElsewhere(copy);
        game.Run(70);
        game.Hand.Move(new(300, 300));
        // Gives a replacement time to start, since the old level could satisfy UntilPlayable at
        // once.
        game.Run(5);
        player.UntilPlayable();
        // With level id 3 before, the untouched case expects 4 and the case with one move expects
        // 3, although the server's copy is one level ahead in both.
        Assert.Equal(before + (makesWay ? 1 : 0), BlockController.instance.blockModel.CurBlockLevelData.id);
        game.AssertAllIsWell();
    }

    [Fact]
    public void A_game_that_is_started_and_left_alone_does_not_count_as_played()
    {
        using var game = new FeatureGame(static () =>
        {
            Progress(steps: 4, wrenches: 321);
            Model<PushMapActivityModel>().pushMapUserData.completeLevel = 43;
            Model<PushMapActivityModel>().SaveUserData();
        });
        game.Run(20);
        game.Save();
        string before = game.LastSentCopy.Digest;
        for (int day = 0; day < 3; day++)
        {
            game.Kill(TimeSpan.FromDays(2));
            game.Run(40);
            game.Save();
            // Compared with the digest from before the loop, not with the previous round, so small
            // changes over the three absences of two days would add up and show.
            Assert.Equal(before, game.LastSentCopy.Digest);
        }
    }

    [Fact]
    public void A_gift_that_was_taken_on_another_computer_comes_when_the_player_returns()
    {
        using var game = TaskGame.Start();
        game.Bind("June");
        game.Escape();
        game.Run(3);
        game.Save();
        int before = Career.Wrenches;
        game.ClaimElsewhere(secondsAgo: 0, TaskGame.Levels, TaskGame.Refits, TaskGame.Wand, TaskGame.Adverts);
        game.Run(70);
        game.Escape();
        // Four tasks were claimed elsewhere, yet the total must rise by exactly one FirstAward.
        game.RunUntil(() => Career.Wrenches == before + TaskGame.FirstAward);
    }

    /// <param name="isAnswered">Whether the network is back before the game asks for newer progress.</param>
    [Theory, InlineData(true), InlineData(false)]
    public void An_advert_that_greets_the_returning_player_undoes_no_purchase_on_another_computer(bool isAnswered)
    {
        const string Question = "CommonQuestionTipPanel";
        using var game = new FeatureGame(static () => AdvertGame.Prepare());
        game.Bind("June");
        game.Escape();
        game.Tap("TruckMainPanel/enterGameBtn");
        game.RunUntilTableIsReady();
        game.PassQuietTime();
        game.DealFromMenu();
        game.SkipInterstitial(Sdk.Ad.AdSdkDef_Zanth.ENUM_AD_LOCATION_Zanth.NewDealInterstitial);
        game.GoHome();
        game.Run(12);
        game.Hand.Key(Key.F9); // He asks for newer progress before there is any.
        game.Save();
        var copy = game.LastSentCopy;
        // Adds to the copy and remembers the sum, which is what the player must own at the end.
        int gems = copy.Data.Gem += 77;
        game.SaveElsewhere(copy);

        if (!isAnswered)
            game.Network.DropRequest(SaveRoute);
        game.Minimise(TimeSpan.FromMinutes(10));
        game.RunUntilShown("AdvertPanel");
        game.RunUntilShown(Question);
        game.Run(1);
        // Restarts with the question still unanswered. It may or may not be asked again, so the
        // answer below is conditional, but the gems must arrive either way.
        game.Restart();
        game.Run(4);
        if (Shows(Question))
        {
            game.Tap($"{Question}/btn_yes");
            game.RunThroughRestart();
        }
        Assert.Equal(gems, Career.Gems);
    }

    /// <summary>By then, the game has given up trying.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void What_was_bought_during_an_outage_is_saved_once_the_network_is_back(bool isBusy)
    {
        using var game = new FeatureGame(static () => GarageGame.Reach(30));
        game.Bind("June");
        game.Escape();
        game.Run(12);
        game.Network.IsOffline = true;
        game.Hand.Tap(new(300, 300));
        GamePropController.instance.IncreasePropCountCommand(GamePropId.Gem, PropSource.freeGet, 77, isWithEvent: true);
        for (int second = 0; second < 180; second += 5)
        {
            // Of the 36 steps of 5, the 18 from 0 to 85 are offline and the 18 from 90 to 175 are
            // online.
            game.Network.IsOffline = second < 90;
            if (isBusy)
                game.Hand.Tap(new(300, 300));
            game.Run(5);
        }
        Assert.Equal(Career.Gems, CloudCopy.Parse(game.Server.Rows("SELECT clientdata FROM cloud_save")[0]).Data.Gem);
    }
}
