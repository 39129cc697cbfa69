/*
 * Checks how the progress of one player is merged when he has played on two computers, one of them
 * without a connection. StartOnLaptop creates progress on the device, signs in on an empty laptop
 * and returns with the laptop up to date. The tests then change progress through helpers such as
 * WinLevel, Refit and BuySofa, switch computers with MoveTo, and compare the results after Settle.
 * The network has to be on again before Settle, which waits until the game is up to date. Where
 * the question itself is under test, MoveTo is used without Settle, because Settle would answer
 * it.
 */
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

/// <summary>Two computers of one player, of which one has had no connection for a while.</summary>
public sealed class PlayedApartTests
{
    const int Sofa = 401;
    const string Question = "CommonQuestionTipPanel";

    /// <summary>
    /// Finds the first of steps 1 to 20 of vehicle 1 that has at least two options, so that
    /// selectIndex 1 exists. First throws if there is none.
    /// </summary>
    static int PartWithOptions =>
        Enumerable.Range(1, 20).First(static step => TruckFunc.Instance.GetTruckStepConfigData(1, step)!.Options().Count > 1);

    static GamePropController Props => GamePropController.instance;

    /// <summary>Starts with progress of the player's first computer, the "device", and goes on with it on his second one, the "laptop".</summary>
    static FeatureGame StartOnLaptop(Action progress)
    {
        var game = new FeatureGame(progress);
        game.Bind("June");
        // The laptop signs in with no steps and no wrenches, so what it owns after Settle has come
        // from the server.
        game.SignInOn("laptop", "June", static () => AccountPlay.Progress(steps: 0, wrenches: 0));
        Settle(game);
        return game;
    }

    /// <summary>Lets the computer exchange its progress with the server, and the player answer what he is asked.</summary>
    static void Settle(FeatureGame game)
    {
        game.RunUntil(static () => Model<UserModel>().isLogin);
        game.Run(2);
        while (Shows(Question))
        {
            // Read while the question is still open, because the answer may set off the restart
            // that this value foretells.
            bool restarts = SynchroniesController.Instance.IsAboutToReplaceProgress;
            game.Tap($"{Question}/btn_yes");
            if (restarts)
                game.RunThroughRestart();
            game.Run(2);
        }
        // Answering questions is not enough: the method returns only when the exchange is
        // complete, so callers can compare progress at once.
        game.RunUntil(static () => SynchroniesController.Instance.IsUpToDate);
    }

    static void Visit(FeatureGame game, string computer)
    {
        game.MoveTo(computer);
        Settle(game);
    }

    static void WinLevel(int wrenches = 10)
    {
        Model<PushMapActivityModel>().pushMapUserData.completeLevel++;
        Model<PushMapActivityModel>().SaveUserData();
        Props.IncreasePropCountCommand(GamePropId.WrenchToken, PropSource.outputWin, wrenches, isWithEvent: true);
    }

    /// <summary>
    /// Completes the first step of the current group that is not complete yet. A refusal fails the
    /// test here instead of distorting a later comparison.
    /// </summary>
    static void Refit() =>
        Assert.True(
            Career.Commands.CompleteCurTruckStepCommand(
                Career.Query.GetCurRefitGroup(isIgnoreUIAnim: true).First(static step => !Career.Query.CheckCurStepIndexIsComplete(step))
            )
        );

    /// <summary>
    /// Needs at least 100 gems, which its callers provide by holding 300 first. The price is taken
    /// before the sofa is unlocked and stored.
    /// </summary>
    static void BuySofa()
    {
        Assert.True(Props.DecreasePropCountCommand(GamePropId.Gem, PropSource.garageConsume, 100, isWithEvent: true));
        Model<GarageModel>().UnlockDecoration(Sofa);
        Model<GarageModel>().Save();
    }

    /// <summary>The computer that is ahead goes on, and gets the levels and earnings of the other. What was bought there is gone, and not its price.</summary>
    [Theory, InlineData("laptop"), InlineData("device")]
    public void An_evening_apart_ends_equal_on_both(string ahead)
    {
        using var game = StartOnLaptop(static () =>
        {
            GarageGame.SetLevel(24);
            AccountPlay.Progress(steps: 1, wrenches: 100);
            GarageGame.Hold(GamePropId.Gem, 300);
        });
        // Read before either computer plays on, so these are the values that both share.
        int level = Model<PushMapActivityModel>().pushMapUserData.completeLevel,
            gems = Career.Gems;
        game.Network.IsOffline = true;
        Play("laptop", wins: 2);
        game.Network.IsOffline = false;
        // MoveTo and not Visit, because the device has to play its part before Settle merges the
        // two.
        game.MoveTo("device");
        Play("device", wins: 1);
        // Both branches give 130 minus the price: 100 at the start and 10 for each of three wins.
        // If the device is ahead, its own win and payment are already in Career.Wrenches, and the
        // laptop's 20 are still to come.
        int wrenches = ahead == "device" ? Career.Wrenches + 20 : 100 + 30 - Price();
        Settle(game);

        foreach (string computer in new[] { "laptop", "device", "laptop" })
        {
            Visit(game, computer);
            // Levels are not added up: two wins here and one there give level + 2, while the
            // wrenches of all three wins count. Gems go from 300 to 305, since the 5 earned by the
            // computer behind are kept and the 100 for its lost sofa are not charged. The
            // computer's name is equal on both sides and only labels a failure.
            Assert.Equal(
                (computer, 2, level + 2, wrenches, gems + 5, false),
                (
                    computer,
                    AccountPlay.Steps,
                    Model<PushMapActivityModel>().pushMapUserData.completeLevel,
                    Career.Wrenches,
                    Career.Gems,
                    Model<GarageModel>().data.IsDecoUnlocked(Sofa)
                )
            );
        }
        string laptop = AccountPlay.LocalCopy;
        Visit(game, "device");
        // The loop ended on the laptop, so its whole local copy can be compared with the device's,
        // beyond the values checked one by one.
        Assert.Equal(laptop, AccountPlay.LocalCopy);
        game.AssertAllIsWell();

        void Play(string computer, int wins)
        {
            for (int i = 0; i < wins; i++)
                WinLevel();
            if (computer == ahead)
                Refit();
            else
            {
                Props.IncreasePropCountCommand(GamePropId.Gem, PropSource.garageAd, 5, isWithEvent: true);
                BuySofa();
            }
            game.Run(1);
        }

        // One step is done at the start, so step 2 of vehicle 1 is the one that Refit pays for.
        static int Price() => Career.Query.GetTruckStepCostWrench(1, 2);
    }

    [Fact]
    public void The_player_is_told_once_that_a_part_or_a_piece_of_furniture_is_gone()
    {
        using var game = StartOnLaptop(static () =>
        {
            GarageGame.SetLevel(24);
            AccountPlay.Progress(steps: 1, wrenches: 100);
            GarageGame.Hold(GamePropId.Gem, 300);
        });
        game.Network.IsOffline = true;
        BuySofa();
        game.Run(1);
        game.Network.IsOffline = false;
        game.MoveTo("device");
        // The refit puts the device ahead, so the sofa bought on the laptop is what gets lost.
        Refit();
        Settle(game);
        game.MoveTo("laptop");
        game.RunUntilReady($"{Question}/btn_yes");
        Assert.Equal(Localization_Zanth.GetString_Zanth("data_synchronisation_done"), Words($"{Question}/text_des"));
        game.Tap($"{Question}/btn_yes");
        game.Run(5);
        // A notice that was not remembered as answered would appear again after this restart.
        game.Restart();
        game.Run(5);
        Assert.False(Shows(Question));
    }

    /// <summary>Otherwise the first computer would ask him to load newer progress that brings nothing.</summary>
    [Fact]
    public void Who_only_looks_at_his_other_computer_has_not_played_there()
    {
        using var game = new FeatureGame(static () => AccountPlay.Progress(steps: 1, wrenches: 100));
        game.Bind("June");
        GarageGame.SetLevel(60);
        Career.Commands.FinishCurTruckDebugCommand();
        Career.Commands.BeginNextTruckDebugCommand();
        // Set before the two refits, which have to be paid for.
        Career.Wrenches = 10_000;
        Refit();
        Refit();
        GarageGame.Hold(GamePropId.Gem, 300);
        BuySofa();
        BlockModel.OfPlayer.TotalLevelIndex.Value = 12;
        BlockModel.OfPlayer.GuideLevelIndex.Value = BlockGame.Guides;
        WinLevel();
        GuideManager.Instance.SetGuideCompleteData(GuideConst.All);
        // The digest below is taken after a restart, so it describes progress that was loaded
        // again and not just held in memory.
        game.Restart();
        Settle(game);
        string before = SynchroniesController.BuildCopy().Digest;
        game.SignInOn("laptop", "June", static () => AccountPlay.Progress(steps: 0, wrenches: 0));
        foreach (string computer in new[] { "device", "laptop", "device" })
        {
            game.MoveTo(computer);
            // Settle would answer a question and hide it, so time simply passes here and the
            // question must not show.
            game.Run(25);
            Assert.False(Shows(Question));
            Assert.Equal(before, SynchroniesController.BuildCopy().Digest);
            Assert.Equal(before, CloudCopy.Parse(game.Server.Rows("SELECT clientdata FROM cloud_save ORDER BY userid")[0]).Digest);
        }
    }

    [Fact]
    public void The_vehicle_list_takes_a_new_picture_of_what_was_changed_on_the_other_computer()
    {
        using var game = StartOnLaptop(static () => AccountPlay.Progress(PartWithOptions, wrenches: 100));
        // The path is worked out on the laptop and kept. The empty file stands in for an old
        // picture there, which must outlast the device's change and go once the laptop has
        // received it.
        string picture = TruckRenderTexCaptureManager.PathOf(1);
        Directory.CreateDirectory(Path.GetDirectoryName(picture)!);
        File.WriteAllText(picture, "");
        Visit(game, "device");
        Assert.True(Career.Commands.CompleteTruckStepInPreviewPanelCommand(1, PartWithOptions, selectIndex: 1, customValue: 0));
        Settle(game);
        Assert.True(File.Exists(picture));
        Visit(game, "laptop");
        Assert.False(File.Exists(TruckRenderTexCaptureManager.PathOf(1)));
    }

    [Fact]
    public void What_was_bought_for_money_comes_to_the_computer_that_is_ahead()
    {
        using var game = StartOnLaptop(static () => AccountPlay.Progress(steps: 1, wrenches: 100));
        game.Network.IsOffline = true;
        WinLevel();
        game.Run(1);
        game.Network.IsOffline = false;
        Visit(game, "device");
        game.Buy(new WebGetOrderEvent(ProductId.WRENCH_PACK_299));
        game.CollectRewards();
        Settle(game);
        // The laptop's win was made offline and is still unknown here, so the device has only the
        // first 100 and the 100 bought.
        Assert.Equal(100 + 100, Career.Wrenches);
        foreach (string computer in new[] { "laptop", "device", "laptop" })
        {
            game.MoveTo(computer);
            game.RunUntil(static () => Career.Wrenches == 100 + 10 + 100);
            if (computer == "laptop" && Shows("CommonGainRewardPanel"))
                game.CollectRewards();
            Settle(game);
            // Checked again after the rewards are collected and progress is exchanged, so that the
            // 100 bought cannot be added a second time: 100 + 10 + 100 = 210 on both computers.
            Assert.Equal((computer, 100 + 10 + 100), (computer, Career.Wrenches));
        }
    }

    /// <summary>It is still on its way into the workshop. The other computer would offer the choice again.</summary>
    [Fact]
    public void The_next_vehicle_is_chosen_on_one_computer_for_both()
    {
        using var game = StartOnLaptop(static () => HallGame.Work(1, stepsLeft: 0));
        int chosen = Career.Query.GetNextTruckIds()[0];
        Career.Commands.SetCurTruckSelectId(chosen);
        // Sends the choice before the switch, so that the device can receive it.
        game.Save();
        Visit(game, "device");
        Assert.Equal(chosen, Career.Query.GetCurTruckId());
    }

    /// <summary>A server of another version names the copies otherwise than the game.</summary>
    [Fact]
    public void A_copy_that_the_server_sends_twice_is_replaced()
    {
        using var game = StartOnLaptop(static () => AccountPlay.Progress(steps: 1, wrenches: 100));
        var copy = SynchroniesController.BuildCopy();
        copy.Data.Gem = 77;
        // Two saves in a row are answered with the same copy, whose 77 gems make it differ from
        // the local progress.
        game.Network.Respond(AccountPlay.SaveRoute, $$"""{"code":0,"cover":3,"data":{{copy.ToJson()}}}""", times: 2);
        // The win gives the game something new to save, which starts the exchange with the
        // prepared answers.
        WinLevel();
        Settle(game);
        // Looks at the two newest saves in the order they were sent; the earlier one must name the
        // digest of the copy that the server had sent.
        Assert.Equal(
            [copy.Digest, ""],
            game.Network.Sent(AccountPlay.SaveRoute).TakeLast(2).Select(static save => save.Fields["seencopy"])
        );
        game.AssertAllIsWell();
    }
}
