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
        game.Save();
        return game;
    }

    /// <summary>The player wins the level that lies on this table on his other computer.</summary>
    static CloudCopy WinElsewhere(FeatureGame game)
    {
        game.Save();
        var copy = game.LastSentCopy;
        (copy.Level, copy.Data.DealNum) = (copy.Level + 1, copy.Data.DealNum + 1);
        game.SaveElsewhere(copy);
        return copy;
    }

    /// <summary>Otherwise its next save would replace what the player has done on another computer meanwhile.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(5)]
    public void A_game_that_is_left_alone_has_played_nothing(int days)
    {
        using var game = new FeatureGame(static () =>
        {
            Progress(steps: 2, wrenches: 30);
            GarageGame.SetLevel(40);
            GuideManager.Instance.SetGuideCompleteData(GuideConst.All);
        });
        foreach (var prop in (ReadOnlySpan<GamePropId>)[GamePropId.WrenchRewardMult, GamePropId.NoAds])
            GamePropController.instance.IncreasePropCountCommand(prop, PropSource.freeGet, 60, isWithEvent: true);
        game.Run(5);
        game.Save();
        int before = game.Network.Sent(SaveRoute).Count;
        if (days > 0)
            game.Minimise(TimeSpan.FromDays(days));
        game.Run(100);
        Assert.Equal(0, CardGame.Model<GamePropModel>().NoAdsEndTime.Value);
        game.Save();
        Assert.All(game.Network.Sent(SaveRoute).Skip(before), static save => Assert.NotEqual("", save.Fields["agreedcopy"]));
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
        game.Save();
        int before = TaskGame.Wrenches;
        game.BuyElsewhere(gems: 77);
        game.AdvanceServerClock(TimeSpan.FromDays(1));
        ServerTimeManager.Instance.RefreshServerTime(game.Server.Time.GetUtcNow().ToUnixTimeSeconds());
        game.RunUntil(() => TaskGame.Wrenches == before + TaskGame.FirstAward);
        game.Run(30);
        Assert.Equal(77, CloudCopy.Parse(game.Server.Rows("SELECT clientdata FROM cloud_save")[0]).Data.Gem);
    }

    /// <summary>The player has won the level on his other computer, and is there at midnight.</summary>
    [Fact]
    public void An_idle_table_deals_the_next_level_once_the_player_returns_and_undoes_no_purchase_on_another_computer()
    {
        using var game = StartAtTable();
        TaskGame.DoAllTasks();
        var copy = WinElsewhere(game);
        string? won = CardGame.Data.curLevelStr;

        game.AdvanceServerClock(TimeSpan.FromDays(1));
        ServerTimeManager.Instance.RefreshServerTime(game.Server.Time.GetUtcNow().ToUnixTimeSeconds());
        game.RunUntil(() => Model<PushMapActivityModel>().pushMapUserData.completeLevel == copy.Level);
        game.Run(5);
        copy.Data.Gem += 77;
        game.SaveElsewhere(copy);
        game.Save();
        Assert.Equal(copy.Data.Gem, CloudCopy.Parse(game.Server.Rows("SELECT clientdata FROM cloud_save")[0]).Data.Gem);
        Assert.Equal(won, CardGame.Data.curLevelStr);

        game.Run(20);
        game.Escape();
        game.RunUntil(() => CardGame.Data.curLevelStr != won);
        game.RunUntilTableIsReady();
        Assert.Equal(copy.Data.Gem, Career.Gems);
    }

    /// <summary>
    /// The player has won the level on his other computer when this one locks its screen, or another window takes the focus. A window that opens
    /// over the resting mouse and closes lets it come back to its place, though an advert's banner may have moved the screen's points since.
    /// </summary>
    [Theory]
    [InlineData(InputKind.FocusLost), InlineData(InputKind.FocusGained), InlineData(InputKind.Hidden), InlineData(InputKind.Woken)]
    [InlineData(InputKind.PointerLeave), InlineData(InputKind.PointerMove), InlineData(InputKind.PointerMove, 104)]
    public void An_idle_table_that_loses_the_focus_or_the_mouse_undoes_no_purchase_on_another_computer(InputKind change, float banner = 0)
    {
        using var game = StartAtTable();
        Vector2 rest = new(300, 300);
        game.Hand.Move(rest);
        game.Run(12);
        var copy = WinElsewhere(game);
        game.Run(20);
        var before = Engine.Screen.WithFooter;
        Engine.ReserveFooter(banner);
        game.Frame(2);
        var after = Engine.Screen.WithFooter;
        rest = (rest - before.Min) * after.Size / before.Size + after.Min;
        Engine.Input.Add(new(change, change == InputKind.PointerMove ? rest : new(-1, -1)));
        game.Run(5);
        copy.Data.Gem += 77;
        game.SaveElsewhere(copy);
        Assert.Equal(copy.Data.Gem, CloudCopy.Parse(game.Server.Rows("SELECT clientdata FROM cloud_save")[0]).Data.Gem);
    }

    public enum WayBack
    {
        NewStart,
        FromPictures,
        AfterPicture,
        FirstVisitWithSlowServer,
        PressWithSlowServer,
    }

    /// <summary>Another computer has won the level on the table, and then bought gems.</summary>
    [Theory, InlineData(WayBack.NewStart), InlineData(WayBack.FromPictures), InlineData(WayBack.AfterPicture)]
    [InlineData(WayBack.FirstVisitWithSlowServer), InlineData(WayBack.PressWithSlowServer)]
    public void The_next_level_is_dealt_however_the_player_comes_back(WayBack way)
    {
        using var game = StartAtTable();
        string? won = CardGame.Data.curLevelStr;
        bool seesPictures = way is WayBack.FromPictures or WayBack.AfterPicture,
            comesAtNight = way == WayBack.NewStart || seesPictures;
        string picture = StripDataQuery.instance.GetCurStripIDQuery();
        for (int wins = 0; wins < 3; wins++)
            StripDataController.instance.StripPassLevelCountAdd();
        StripDataController.instance.UnlockStripLevelCommand(picture);
        if (seesPictures)
            UIKit.OpenPanel(UICfg.HallPanel, uiData: new HallPanelData { showStrip = true });
        if (way == WayBack.FirstVisitWithSlowServer)
        {
            game.GoHome();
            game.Restart();
        }
        game.Run(12);
        var copy = WinElsewhere(game);
        game.Run(20);
        if (comesAtNight)
            game.Save();
        copy.Data.Gem = 77;
        game.SaveElsewhere(copy);

        if (!comesAtNight)
            game.Network.HoldResponse(SaveRoute);
        if (way == WayBack.NewStart)
            game.Restart();
        else if (way == WayBack.PressWithSlowServer)
            game.TapStock();
        else if (way == WayBack.FirstVisitWithSlowServer)
            game.Tap("TruckMainPanel/enterGameBtn");
        else
            game.Tap("CommonQuestionTipPanel/btn_yes");
        game.Run(.7f); // The player waits for half a second, and then goes on without the answer.
        game.Network.Release();
        game.Run(2);
        if (Shows("CommonQuestionTipPanel"))
            game.Tap("CommonQuestionTipPanel/btn_yes");
        if (way == WayBack.FromPictures)
            game.Escape();
        if (way == WayBack.AfterPicture)
        {
            game.Tap($"{PicturePlayer.Cell(picture)}/btn_play");
            game.RunUntilTableIsReady();
            UIKit.OpenPanel(UICfg.HallPanel);
            game.Tap("HallPanel/btn_play");
        }
        game.RunUntilTableIsReady();
        Assert.NotEqual(won, CardGame.Data.curLevelStr);
        Assert.Equal("", TableGame.WhatIsWrong(TableInGame.Table));
        game.Save();
        Assert.Equal((copy.Level, 77), (game.LastSentCopy.Level, Career.Gems));
        game.AssertAllIsWell();
    }

    /// <summary>The next level is dealt afterwards.</summary>
    /// <param name="winsSince">The levels that he has won on the other computer since the notice opened.</param>
    [Theory, InlineData(0), InlineData(1)]
    public void The_player_who_comes_back_closes_the_notice_of_newer_progress_with_his_first_press(int winsSince)
    {
        using var game = StartAtTable();
        string? won = CardGame.Data.curLevelStr;
        var copy = game.LastSentCopy;
        copy.Level++;
        game.SaveElsewhere(copy);
        game.Run(20);
        game.Save();
        game.Run(30);
        (copy.Level, copy.Data.Gem) = (copy.Level + winsSince, 77);
        game.SaveElsewhere(copy);
        game.Hand.Move(new(300, 300));
        game.Run(.3f);
        game.Hand.Tap(PointOn("CommonQuestionTipPanel/btn_yes")!.Value);
        game.Run(1);
        Assert.False(Shows("CommonQuestionTipPanel"));
        Assert.Equal(77, Career.Gems);
        Assert.NotEqual(won, CardGame.Data.curLevelStr);
        game.RunUntilTableIsReady();
        Assert.Equal("", TableGame.WhatIsWrong(TableInGame.Table));
    }

    /// <summary>The press on the way out brings newer progress. The notice of that must not keep the player at the table.</summary>
    [Fact]
    public void The_player_who_comes_back_reaches_the_hall_with_his_first_press()
    {
        using var game = StartAtTable();
        var copy = game.LastSentCopy;
        copy.Data.Gem = 77;
        game.SaveElsewhere(copy);
        game.Run(20);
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
        game.Run(20);
        game.Hand.Move(new(300, 300));
        game.Tap("CommonQuestionTipPanel/btn_yes");
        game.Run(5);
        player.UntilPlayable();
        Assert.Equal(before + (makesWay ? 1 : 0), BlockController.instance.blockModel.CurBlockLevelData.id);
        game.AssertAllIsWell();
    }

    /// <summary>It would take what somebody else types who wants to sign in here.</summary>
    [Fact]
    public void The_notice_of_newer_progress_waits_while_the_sign_in_panel_is_open_at_the_table()
    {
        using var game = StartAtTable();
        game.UseHttps();
        Send(new WebSdkSignInEvent(AccountType.Facebook, IsIgnoreBind: true));
        game.RunUntilShown("IdentitySignInPanel");
        game.Run(8);
        var copy = game.LastSentCopy;
        copy.Data.Gem = 77;
        game.SaveElsewhere(copy);
        game.Hand.Key(Key.F9);
        game.RunUntil(static () => Career.Gems == 77);
        game.Run(4);
        Assert.False(Shows("CommonQuestionTipPanel"));
        game.Escape();
        game.RunUntilShown("CommonQuestionTipPanel");
    }

    /// <summary>June's level was won on her other computer while she was at the start page. From there, she lets Bert play.</summary>
    [Fact]
    public void A_level_that_was_won_elsewhere_takes_no_deal_from_the_next_account()
    {
        using var game = TaskGame.Start();
        game.Bind("June");
        game.Escape();
        game.Save();
        game.Reinstall("second", TaskGame.SetUpPlayer);
        game.Bind("Bert");
        game.Escape();
        GoToTable();
        game.TapStock();
        game.Run(1);
        game.TapStock();
        game.Run(1);
        game.GoHome();
        SwitchTo("June");
        GoToTable();

        UIKit.OpenPanel(UICfg.HallPanel);
        game.Run(12);
        game.Save();
        var copy = game.LastSentCopy;
        copy.Level++;
        game.SaveElsewhere(copy);
        game.Run(20);
        game.Hand.Key(Key.F9);
        game.Tap("CommonQuestionTipPanel/btn_yes");
        game.Tap("HallPanel/btn_setting");
        game.RunUntilShown("MainSettingPanel");
        SwitchTo("Bert");
        GoToTable();
        game.Run(6);
        game.Hand.Key(Key.F9);
        game.Run(2);
        Assert.Equal(2, Model<GameModel>().gameMoveCount);

        void SwitchTo(string name)
        {
            game.BeginSwitch(name);
            game.RunThroughRestart();
            game.Run(3);
            if (Shows(TaskGame.Panel))
                game.Escape();
        }

        void GoToTable()
        {
            game.Tap("TruckMainPanel/enterGameBtn");
            game.RunUntil(static () => Shows("MainPanel") || CanTap("CommonGameSelectPanel/solitaire"));
            if (!Shows("MainPanel"))
                game.Tap("CommonGameSelectPanel/solitaire");
            game.RunUntilTableIsReady();
        }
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
        string id = game.LastSentCopy.Id;
        for (int day = 0; day < 3; day++)
        {
            int before = game.Network.Sent(SaveRoute).Count;
            game.Kill(TimeSpan.FromDays(2));
            game.Run(40);
            game.Save();
            Assert.All(game.Network.Sent(SaveRoute).Skip(before), save => Assert.Equal(id, save.Fields["agreedcopy"]));
        }
    }

    [Theory, InlineData(25), InlineData(70)]
    public void A_gift_that_was_taken_on_another_computer_comes_when_the_player_returns(int secondsAway)
    {
        using var game = TaskGame.Start();
        game.Bind("June");
        game.Escape();
        game.Run(3);
        game.Save();
        int before = Career.Wrenches;
        game.ClaimElsewhere(secondsAgo: 0, TaskGame.Levels, TaskGame.Refits, TaskGame.Wand, TaskGame.Adverts);
        game.Run(secondsAway);
        game.Escape();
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
        int gems = copy.Data.Gem += 77;
        game.SaveElsewhere(copy);

        if (!isAnswered)
            game.Network.DropRequest(SaveRoute);
        game.Minimise(TimeSpan.FromMinutes(10));
        game.RunUntilShown("AdvertPanel");
        game.RunUntilShown(Question);
        game.Run(1);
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
            game.Network.IsOffline = second < 90;
            if (isBusy)
                game.Hand.Tap(new(300, 300));
            game.Run(5);
        }
        Assert.Equal(Career.Gems, CloudCopy.Parse(game.Server.Rows("SELECT clientdata FROM cloud_save")[0]).Data.Gem);
    }
}
