using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

/// <summary>Two computers of one player, of which one has had no connection for a while.</summary>
public sealed class PlayedApartTests
{
    const int Sofa = 401,
        Wallpaper = 101;

    static int PartWithOptions =>
        Enumerable.Range(1, 20).First(static step => TruckFunc.Instance.GetTruckStepConfigData(1, step)!.Options().Count > 1);

    static GamePropController Props => GamePropController.instance;

    static List<int> OpenSteps =>
        [.. Career.Query.GetCurRefitGroup(isIgnoreUIAnim: true).Where(static step => !Career.Query.CheckCurStepIndexIsComplete(step))];

    /// <summary>Starts with progress of the player's first computer, the "device", and goes on with it on his second one, the "laptop".</summary>
    static FeatureGame StartOnLaptop(Action progress)
    {
        var game = new FeatureGame(progress);
        game.Bind("June");
        game.SignInOn("laptop", "June", static () => AccountPlay.Progress(steps: 0, wrenches: 0));
        Settle(game);
        return game;
    }

    static void Settle(FeatureGame game)
    {
        game.RunUntil(static () => !SynchroniesController.Instance.IsSynchronizing);
        game.Run(1);
    }

    /// <summary>Goes on with the computer, and lets it exchange its progress with the server.</summary>
    static void Visit(FeatureGame game, string computer)
    {
        game.MoveTo(computer);
        Settle(game);
    }

    static void WinLevel(int wrenches = 10)
    {
        Model<GameModel>().CurGameType.Value = (int)GameType.Solitaire;
        Model<PushMapActivityModel>().pushMapUserData.completeLevel++;
        Model<PushMapActivityModel>().SaveUserData();
        Props.IncreasePropCountCommand(GamePropId.WrenchToken, PropSource.outputWin, wrenches, isWithEvent: true);
    }

    static void WatchAdvert() =>
        Props.IncreasePropCountCommand(GamePropId.WrenchToken, PropSource.rewardFromWinGame, 10, isWithEvent: true);

    static void SpendCoupon() =>
        Assert.True(Props.DecreasePropCountCommand(GamePropId.RewardCoupons, PropSource.rewardCouponsConsume, 1, isWithEvent: true));

    [Fact]
    public void What_each_of_them_has_won_fitted_and_bought_is_there_on_both_afterwards()
    {
        using var game = StartOnLaptop(static () =>
        {
            GarageGame.SetLevel(24);
            AccountPlay.Progress(steps: 1, wrenches: 1000);
            while (OpenSteps.Count < 2)
                Career.Commands.CompleteCurTruckStepCommand(OpenSteps[0]);
            Career.Wrenches = 100;
            GarageGame.Hold(GamePropId.Gem, 400);
            GarageGame.Hold(GamePropId.RewardCoupons, 3);
        });
        var open = OpenSteps;
        int price = Career.Query.GetTruckStepCostWrench(1, open[0]),
            gems = Career.Gems;

        game.Network.IsOffline = true;
        WinLevel();
        WinLevel();
        Assert.True(Career.Commands.CompleteCurTruckStepCommand(open[0]));
        game.Run(1);

        game.Network.IsOffline = false;
        Visit(game, "device");
        WinLevel();
        SpendCoupon();
        WatchAdvert(); // The coupon takes the advert's place.
        game.Run(.1f);
        Props.IncreasePropCountCommand(GamePropId.Gem, PropSource.garageAd, 20, isWithEvent: true);
        Assert.True(Career.Commands.CompleteCurTruckStepCommand(open[1], selectIndex: 1));
        Model<GarageModel>().UnlockDecoration(Sofa);
        Model<GarageModel>().data.SetDecoration(4, Sofa);
        Model<GarageModel>().Save();
        Assert.True(Props.DecreasePropCountCommand(GamePropId.Gem, PropSource.garageConsume, 200, isWithEvent: true));
        Settle(game);

        foreach (string computer in new[] { "laptop", "device", "laptop" })
        {
            Visit(game, computer);
        }
        Assert.Equal([open[0], open[1]], open.FindAll(Career.Query.CheckCurStepIndexIsComplete));
        Assert.Equal(1, Career.Query.GetTruckStepUserData(1, open[1])!.selectIndex);
        Assert.Equal((Sofa, gems + 20 - 200), (GarageGame.ShownAt(4), Career.Gems));
        Assert.Equal(3 - 1, GamePropQuery.instance.GetGamePropCountQuery(GamePropId.RewardCoupons));
        Assert.Equal(100 + 20 + 10 - price - Career.Query.GetTruckStepCostWrench(1, open[1]), Career.Wrenches);
        game.AssertAllIsWell();
    }

    /// <summary>The other computer is not started again.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Who_comes_back_with_the_latest_progress_gets_what_he_has_done_on_the_other_computer(bool isAhead)
    {
        const int EarlierSofa = Sofa + 1;
        using var game = StartOnLaptop(static () =>
        {
            GarageGame.SetLevel(24);
            AccountPlay.Progress(steps: 1, wrenches: 100);
            GarageGame.Hold(GamePropId.Gem, 600);
            GarageGame.Hold(GamePropId.RewardCoupons, 2);
            Place(EarlierSofa);
        });
        int gems = Career.Gems,
            spent = 0;
        Visit(game, "device");
        Buy(Sofa);
        Props.IncreasePropCountCommand(GamePropId.Gem, PropSource.garageAd, 20, isWithEvent: true);
        game.Run(.1f);
        SpendCoupon();
        WatchAdvert(); // The coupon takes the advert's place.
        Settle(game);

        game.Network.IsOffline = true;
        game.MoveTo("laptop");
        game.Sleep(TimeSpan.FromMinutes(1));
        Buy(Wallpaper);
        if (isAhead)
            WinLevel();
        game.Run(1);
        game.Restart(meanwhile: () => game.Network.IsOffline = false);
        game.RunUntil(static () => Model<GarageModel>().data.IsDecoUnlocked(Sofa));
        Settle(game);
        AssertAll();
        game.Restart();
        Settle(game);
        AssertAll();
        Visit(game, "device");
        AssertAll();
        game.AssertAllIsWell();

        void Buy(int id)
        {
            int price = GarageDataQuery.InstanceZanth.GetDecoPrice(id);
            Assert.True(Props.DecreasePropCountCommand(GamePropId.Gem, PropSource.garageConsume, price, isWithEvent: true));
            spent += price;
            Place(id);
        }

        static void Place(int id)
        {
            Model<GarageModel>().UnlockDecoration(id);
            Model<GarageModel>().data.SetDecoration(GarageModel.GetPointId(id), id);
            Model<GarageModel>().Save();
        }

        void AssertAll()
        {
            Assert.Equal((Sofa, Wallpaper), (GarageGame.ShownAt(4), GarageGame.ShownAt(1)));
            Assert.Equal((gems + 20 - spent, 1), (Career.Gems, GamePropQuery.instance.GetGamePropCountQuery(GamePropId.RewardCoupons)));
            Assert.Equal(100 + 10 + (isAhead ? 10 : 0), Career.Wrenches);
        }
    }

    /// <summary>What the player does on the computer that is behind, and pays for there.</summary>
    static readonly Dictionary<string, Action> deeds = new()
    {
        ["a roll of the die, and furniture for its gems"] = static () =>
        {
            Roll(stake: 50, gems: 1000);
            BuyForAllGems();
        },
        ["the gift for five pieces of furniture, and another piece for its gems"] = static () =>
        {
            BuyForAllGems();
            Assert.True(GarageFunc.Instance.CanClaimGear());
            GearGift.Grant(gear: 1, isWithEvent: true);
            BuyForAllGems();
        },
        ["another option of a fitted part"] = static () =>
            Assert.True(Career.Commands.CompleteTruckStepInPreviewPanelCommand(1, PartWithOptions, selectIndex: 1, customValue: 0)),
        ["a roll for which all wrenches of a level were staked"] = static () =>
        {
            WinLevel(500);
            Roll(stake: 550, gems: 0);
        },
    };

    public static TheoryData<string> Deeds => [.. deeds.Keys];

    [Theory, MemberData(nameof(Deeds))]
    public void What_was_paid_for_stays_paid_for_when_the_computer_that_is_ahead_comes_back(string deed)
    {
        using var game = StartOnLaptop(static () =>
        {
            GarageGame.SetLevel(24);
            AccountPlay.Progress(PartWithOptions, wrenches: 100);
            GarageGame.Hold(GamePropId.Gem, 240);
        });
        game.Network.IsOffline = true;
        Assert.True(Career.Commands.CompleteCurTruckStepCommand(OpenSteps[0]));
        int price = 100 - Career.Wrenches;
        game.Run(1);

        game.Network.IsOffline = false;
        Visit(game, "device");
        deeds[deed]();
        Settle(game);
        var done = Held(-price);
        foreach (string computer in new[] { "laptop", "device", "laptop" })
        {
            Visit(game, computer);
            Assert.Equal((computer, done), (computer, Held()));
        }
        game.AssertAllIsWell();

        static string Held(int more = 0) =>
            $"{Career.Wrenches + more} wrenches, {Career.Gems} gems, furniture {string.Join(' ', Model<GarageModel>().data.unlockDecoration.Keys.Order())}, "
            + $"gift {GarageFunc.Instance.GetCurSkinGearProgress()}, option {Career.Query.GetTruckStepSelectIndexByTruckIdAndStepId(1, PartWithOptions)}";
    }

    [Theory]
    [InlineData("laptop", "device", 0)]
    [InlineData("device", "laptop", 0)]
    [InlineData("laptop", "device", 1)]
    [InlineData("device", "laptop", 1)]
    public void A_part_that_was_changed_on_both_keeps_its_last_option_and_pays_for_the_same_one_once(string first, string last, int option)
    {
        using var game = StartOnLaptop(static () => AccountPlay.Progress(PartWithOptions, wrenches: 100));
        int price = Career.Query.GetTruckStepRestoreWrench(1, PartWithOptions);
        if (first == "device")
            game.MoveTo(first);
        Change(first, selectIndex: 1);
        game.Network.IsOffline = last == "laptop";
        game.MoveTo(last);
        Change(last, option);
        game.Restart(meanwhile: () => game.Network.IsOffline = false);
        Settle(game);
        foreach (string computer in new[] { first, last, first })
        {
            Visit(game, computer);
            Assert.Equal(
                (computer, option, 100 + 10 - price * (option == 1 ? 1 : 2)),
                (computer, Career.Query.GetTruckStepSelectIndexByTruckIdAndStepId(1, PartWithOptions), Career.Wrenches)
            );
        }

        void Change(string computer, int selectIndex)
        {
            game.Sleep(TimeSpan.FromMinutes(1));
            game.Network.IsOffline = computer == "laptop";
            if (game.Network.IsOffline)
                WinLevel(); // It is ahead.
            Assert.True(Career.Commands.CompleteTruckStepInPreviewPanelCommand(1, PartWithOptions, selectIndex, customValue: 0));
            game.Run(1);
        }
    }

    [Theory]
    [InlineData("laptop", "laptop")]
    [InlineData("laptop", "device")]
    [InlineData("device", "laptop")]
    [InlineData("device", "device")]
    public void What_was_chosen_last_stays_whichever_computer_is_ahead(string last, string ahead)
    {
        using var game = StartOnLaptop(BeginWithFurniture);
        string first = last == "laptop" ? "device" : "laptop";
        int price = Career.Query.GetTruckStepCostWrench(1, PartWithOptions);
        if (first == "device")
            game.MoveTo(first);
        Choose(first, option: 1, Sofa);
        game.Network.IsOffline = last == "laptop";
        game.MoveTo(last);
        Choose(last, option: 0, Sofa + 1);
        game.Restart(meanwhile: () => game.Network.IsOffline = false);
        Settle(game);
        foreach (string computer in new[] { first, last, first })
        {
            Visit(game, computer);
            Assert.Equal(
                (computer, 0, Sofa + 1, 100 + 10 - price),
                (
                    computer,
                    Career.Query.GetTruckStepSelectIndexByTruckIdAndStepId(1, PartWithOptions),
                    GarageGame.ShownAt(4),
                    Career.Wrenches
                )
            );
        }
        int saves = game.Network.Sent(AccountPlay.SaveRoute).Count;
        game.Run(15);
        Assert.Equal(saves, game.Network.Sent(AccountPlay.SaveRoute).Count);
        Assert.False(Shows("CommonQuestionTipPanel"));
        game.AssertAllIsWell();

        void Choose(string computer, int option, int furniture)
        {
            game.Sleep(TimeSpan.FromMinutes(1));
            game.Network.IsOffline = computer == "laptop";
            if (computer == ahead)
                WinLevel();
            Assert.True(Career.Commands.CompleteCurTruckStepCommand(PartWithOptions, option));
            Furnish(game, furniture);
        }
    }

    static void BeginWithFurniture()
    {
        GarageGame.SetLevel(24);
        AccountPlay.Progress(PartWithOptions - 1, wrenches: 100);
        Model<GarageModel>().UnlockDecoration(Sofa);
        Model<GarageModel>().UnlockDecoration(Sofa + 1);
        Model<GarageModel>().Save();
    }

    /// <summary>Chooses among the furniture that the player owns.</summary>
    static void Furnish(FeatureGame game, int id)
    {
        while (!CanTap(GarageGame.Tab))
        {
            game.Hand.Key(Key.Escape); // Something has greeted the player.
            game.Run(1);
        }
        game.EnterGarage();
        game.OpenPicker(GarageModel.GetPointId(id));
        game.Preview(id);
        game.Tap($"{GarageGame.Picker}/confirmButton");
        game.RunUntilEditIsOver();
    }

    [Fact]
    public void A_choice_from_a_computer_whose_clock_is_ahead_can_be_changed_on_the_other_one()
    {
        using var game = StartOnLaptop(BeginWithFurniture);
        game.Network.IsOffline = true;
        WinLevel();
        Furnish(game, Sofa);
        ChoiceTimes.Save(ChoiceTimes.Load().ToDictionary(static choice => choice.Key, static choice => choice.Value + 24 * 3600));
        game.Restart(meanwhile: () => game.Network.IsOffline = false);
        Settle(game);
        Visit(game, "device");
        Assert.Equal(Sofa, GarageGame.ShownAt(4));
        Furnish(game, Sofa + 1);
        WinLevel();
        Settle(game);
        foreach (string computer in new[] { "laptop", "device" })
        {
            Visit(game, computer);
            Assert.Equal(Sofa + 1, GarageGame.ShownAt(4));
        }
    }

    [Fact]
    public void The_choices_in_the_copy_of_an_older_game_are_taken_as_they_are()
    {
        using var game = StartOnLaptop(BeginWithFurniture);
        var older = SynchroniesController.BuildCopy();
        older.Data.ChoiceTimes = null;
        older.Level++;
        Furnish(game, Sofa);
        Settle(game);
        game.SaveElsewhere(older);
        game.Restart();
        Settle(game);
        Assert.NotEqual(Sofa, GarageGame.ShownAt(4));
    }

    [Fact]
    public void The_vehicle_list_takes_a_new_picture_of_what_was_changed_on_the_other_computer()
    {
        using var game = StartOnLaptop(static () => AccountPlay.Progress(PartWithOptions, wrenches: 100));
        game.Network.IsOffline = true;
        WinLevel();
        game.Run(1);
        string picture = TruckRenderTexCaptureManager.PathOf(1);
        Directory.CreateDirectory(Path.GetDirectoryName(picture)!);
        File.WriteAllText(picture, "");
        game.Network.IsOffline = false;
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
        Assert.Equal(100 + 100, Career.Wrenches);
        foreach (string computer in new[] { "laptop", "device", "laptop" })
        {
            Visit(game, computer);
            game.Run(5);
            Assert.Equal((computer, 100 + 10 + 100), (computer, Career.Wrenches));
        }
    }

    /// <summary>The computer that is ahead gets the goods a moment after the rest, and has nothing to pay with until then.</summary>
    [Fact]
    public void What_was_paid_for_with_bought_wrenches_is_there_on_both_afterwards()
    {
        using var game = StartOnLaptop(static () =>
        {
            GarageGame.SetLevel(24);
            AccountPlay.Progress(PartWithOptions, wrenches: 0);
        });
        int price = Career.Query.GetTruckStepRestoreWrench(1, PartWithOptions);
        game.Network.IsOffline = true;
        Model<LevelModel>().totalLevels_Dollar.Value += 5;
        game.Run(1);
        game.Network.IsOffline = false;
        Visit(game, "device");
        game.Buy(new WebGetOrderEvent(ProductId.WRENCH_PACK_299));
        game.CollectRewards();
        Assert.True(Career.Commands.CompleteTruckStepInPreviewPanelCommand(1, PartWithOptions, selectIndex: 1, customValue: 0));
        Roll(stake: 100 - price, gems: 300);
        Buy(Sofa);
        Settle(game);
        int gems = Career.Gems;
        Visit(game, "laptop");
        game.Run(5);
        foreach (string computer in new[] { "device", "laptop" })
        {
            Visit(game, computer);
            Assert.Equal(
                (computer, 0, gems, true, 1),
                (
                    computer,
                    Career.Wrenches,
                    Career.Gems,
                    Model<GarageModel>().data.IsDecoUnlocked(Sofa),
                    Career.Query.GetTruckStepSelectIndexByTruckIdAndStepId(1, PartWithOptions)
                )
            );
        }
    }

    static void Roll(int stake, int gems) =>
        Assert.NotNull(
            new DiceManager().Roll(
                new()
                {
                    bet = stake,
                    side1Num = gems,
                    side1Weight = 1,
                }
            )
        );

    /// <summary>Whoever starts the computer that is ahead without the network has it back while he stands in the hall.</summary>
    [Theory]
    [InlineData("an advert", true, 10)]
    [InlineData("an advert for the only coupon, which he has also given here", false, 0)]
    [InlineData("a roll of the die for wrenches that he has also spent here", false, 0)]
    [InlineData("another option for wrenches that he has also spent here", false, 0)]
    [InlineData("wrenches bought for money", false, 100)]
    public void Nobody_is_asked_to_load_newer_progress_that_brings_nothing_at_once(string deed, bool isAsked, int wrenches)
    {
        using var game = StartOnLaptop(static () =>
        {
            AccountPlay.Progress(PartWithOptions, wrenches: 100);
            GarageGame.Hold(GamePropId.RewardCoupons, 1);
        });
        game.Network.IsOffline = true;
        Model<LevelModel>().totalLevels_Dollar.Value += 5;
        Assert.True(Props.DecreasePropCountCommand(GamePropId.WrenchToken, PropSource.refitConsume, 100, isWithEvent: true));
        SpendCoupon();
        game.Run(1);
        game.Network.IsOffline = false;
        Visit(game, "device");
        switch (deed.Split(' '))
        {
            case ["an", "advert", ..]:
                if (!isAsked)
                    SpendCoupon();
                WatchAdvert();
                break;
            case ["a", "roll", ..]:
                Roll(stake: 50, gems: 5);
                break;
            case ["another", ..]:
                Assert.True(Career.Commands.CompleteTruckStepInPreviewPanelCommand(1, PartWithOptions, selectIndex: 1, customValue: 0));
                break;
            default:
                game.Buy(new WebGetOrderEvent(ProductId.WRENCH_PACK_299));
                game.CollectRewards();
                break;
        }
        Settle(game);
        game.Network.IsOffline = true;
        game.MoveTo("laptop");
        game.Network.IsOffline = false;
        game.RunUntil(static () => Model<UserModel>().isLogin);
        game.Run(3);
        Assert.Equal(isAsked, Shows("CommonQuestionTipPanel"));
        if (isAsked)
        {
            game.Tap("CommonQuestionTipPanel/btn_yes");
            game.RunThroughRestart();
        }
        Settle(game);
        Assert.Equal(wrenches, Career.Wrenches);
    }

    static void BuyForAllGems()
    {
        foreach (int id in GarageFunc.Instance.GetAllDecorationUpdateData().Keys.OrderBy(GarageDataQuery.InstanceZanth.GetDecoPrice))
            if (GarageDataQuery.InstanceZanth.GetOfferedPrice(id) <= Career.Gems)
                Buy(id);
    }

    static void Buy(int decoration)
    {
        int price = GarageDataQuery.InstanceZanth.GetDecoPrice(decoration);
        Assert.True(Props.DecreasePropCountCommand(GamePropId.Gem, PropSource.garageConsume, price, isWithEvent: true));
        Model<GarageModel>().UnlockDecoration(decoration);
        Model<GarageModel>().Save();
    }

    [Theory]
    [InlineData(10, 20)]
    [InlineData(20, 10)]
    public void A_level_that_was_won_on_both_counts_once_and_as_the_better_win(int onLaptop, int onDevice)
    {
        using var game = StartOnLaptop(static () => AccountPlay.Progress(steps: 1, wrenches: 100));
        int price = Career.Query.GetTruckStepCostWrench(1, OpenSteps[0]);
        game.Network.IsOffline = true;
        WinLevel(onLaptop);
        Assert.True(Career.Commands.CompleteCurTruckStepCommand(OpenSteps[0]));
        game.Run(1);

        game.Network.IsOffline = false;
        Visit(game, "device");
        WinLevel(onDevice);
        Settle(game);
        foreach (string computer in new[] { "laptop", "device", "laptop" })
        {
            Visit(game, computer);
        }
        Assert.Equal(100 + 20 - price, Career.Wrenches);
        game.AssertAllIsWell();
    }

    [Fact]
    public void A_win_lengthens_the_run_although_the_other_computer_comes_back_ahead()
    {
        using var game = StartOnLaptop(static () =>
        {
            AccountPlay.Progress(steps: 1, wrenches: 100);
            Model<ActivityModel>().NowStreakTime.Value = 3;
        });
        game.Network.IsOffline = true;
        Assert.True(Career.Commands.CompleteCurTruckStepCommand(OpenSteps[0]));
        game.Run(1);
        game.Network.IsOffline = false;
        Visit(game, "device");
        WinLevel();
        Model<ActivityModel>().AddStreakWinTime();
        Settle(game);
        foreach (string computer in new[] { "laptop", "device" })
        {
            Visit(game, computer);
            Assert.Equal(4, Model<ActivityModel>().NowStreakTime.Value);
        }
    }

    /// <summary>It is still on its way into the workshop. The other computer would offer the choice again.</summary>
    [Fact]
    public void The_next_vehicle_is_chosen_on_one_computer_for_both()
    {
        using var game = StartOnLaptop(static () => HallGame.Work(1, stepsLeft: 0));
        Visit(game, "device");
        Visit(game, "laptop");
        int chosen = Career.Query.GetNextTruckIds()[0];
        Career.Commands.SetCurTruckSelectId(chosen);
        game.Save();
        Settle(game);
        Visit(game, "device");
        game.Run(5);
        if (Shows("CommonQuestionTipPanel"))
        {
            game.Tap("CommonQuestionTipPanel/btn_yes");
            game.RunThroughRestart();
        }
        Assert.Equal(chosen, Career.Query.GetCurTruckId());
    }

    [Fact]
    public void A_level_that_was_won_on_both_counts_once_on_a_third_computer_that_is_ahead()
    {
        using var game = StartOnLaptop(static () => AccountPlay.Progress(steps: 1, wrenches: 100));
        int price = Career.Query.GetTruckStepCostWrench(1, OpenSteps[0]);
        game.SignInOn("tablet", "June", static () => AccountPlay.Progress(steps: 0, wrenches: 0));
        Settle(game);

        game.Network.IsOffline = true;
        Assert.True(Career.Commands.CompleteCurTruckStepCommand(OpenSteps[0]));
        game.Run(1);
        game.MoveTo("laptop");
        WinLevel(10);
        game.Run(1);
        game.Network.IsOffline = false;
        Visit(game, "device");
        WinLevel(20);
        Settle(game);
        foreach (string computer in new[] { "laptop", "tablet" })
        {
            Visit(game, computer);
        }
        Assert.Equal(100 + 20 - price, Career.Wrenches);
    }

    /// <summary>The server may know the copies of older games by other names than the game does.</summary>
    [Fact]
    public void A_copy_that_the_server_sends_twice_is_replaced()
    {
        using var game = StartOnLaptop(static () => AccountPlay.Progress(steps: 1, wrenches: 100));
        var copy = SynchroniesController.BuildCopy();
        copy.SaveId = "other";
        game.Network.Respond("/v2/data/asynccloud", $$"""{"code":0,"cover":3,"data":{{copy.ToJson()}}}""", times: 2);
        WinLevel();
        Settle(game);
        Assert.Equal(
            ["other", ""],
            game.Network.Sent("/v2/data/asynccloud")
                .Select(static save => save.Fields["seencopy"])
                .SkipWhile(static seen => seen != "other")
        );
        game.AssertAllIsWell();
    }

    [Fact]
    public void One_coupon_that_both_have_given_brings_its_reward_once()
    {
        using var game = StartOnLaptop(static () =>
        {
            AccountPlay.Progress(steps: 1, wrenches: 100);
            GarageGame.Hold(GamePropId.RewardCoupons, 1);
        });
        game.Network.IsOffline = true;
        GiveCoupon();
        game.Run(1);
        game.Network.IsOffline = false;
        Visit(game, "device");
        GiveCoupon();
        Settle(game);
        foreach (string computer in new[] { "laptop", "device", "laptop" })
        {
            Visit(game, computer);
        }
        Assert.Equal((0, 100 + 10), (GamePropQuery.instance.GetGamePropCountQuery(GamePropId.RewardCoupons), Career.Wrenches));

        static void GiveCoupon()
        {
            SpendCoupon();
            WatchAdvert();
        }
    }

    /// <summary>Whoever gets no answer on one computer takes the gift on the other one.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_coupon_for_a_gift_is_paid_once(bool isAlsoGivenOnLaptop)
    {
        using var game = StartOnLaptop(static () =>
        {
            AccountPlay.Progress(steps: 1, wrenches: 100);
            GarageGame.Hold(GamePropId.RewardCoupons, 3);
        });
        game.Network.IsOffline = true;
        if (isAlsoGivenOnLaptop)
            GiveCoupon();
        WinLevel();
        game.Run(1);
        game.Network.IsOffline = false;
        Visit(game, "device");
        GiveCoupon();
        Settle(game);
        foreach (string computer in new[] { "laptop", "device", "laptop" })
        {
            Visit(game, computer);
            Assert.Equal((2, 100 + 10), (GamePropQuery.instance.GetGamePropCountQuery(GamePropId.RewardCoupons), Career.Wrenches));
        }

        static void GiveCoupon()
        {
            SpendCoupon();
            RecentGains.NoteCouponFor("20450:2:2");
        }
    }

    [Fact]
    public void An_adverts_reward_does_not_come_again_on_a_computer_that_has_rested_for_weeks()
    {
        using var game = StartOnLaptop(static () => AccountPlay.Progress(steps: 1, wrenches: 0));
        game.MoveTo("device");
        WatchAdvert();
        Settle(game);

        Visit(game, "laptop");
        Assert.Equal(10, Career.Wrenches);
        for (int i = 0; i < 120; i++)
        {
            WatchAdvert();
            game.Run(.1f);
        }
        Settle(game);
        Visit(game, "device");
        Assert.Equal(10 + 120 * 10, Career.Wrenches);
    }

    [Fact]
    public void A_levels_wrenches_do_not_come_again_on_a_computer_that_has_rested_for_weeks()
    {
        using var game = StartOnLaptop(static () => AccountPlay.Progress(steps: 1, wrenches: 0));
        WinLevel();
        Props.IncreasePropCountCommand(GamePropId.Gem, PropSource.outputWin, 3, isWithEvent: true);
        Settle(game);

        Visit(game, "device");
        for (int i = 0; i < 59; i++)
            WinLevel();
        Settle(game);
        Visit(game, "laptop");
        Assert.Equal(60 * 10, Career.Wrenches);
    }

    /// <summary>The gems with which the garage opens come once, and what they have bought here is there on the other computer too.</summary>
    [Theory]
    [InlineData(150, new[] { Sofa, Wallpaper })]
    [InlineData(0, new[] { Sofa })]
    public void Who_has_opened_the_garage_on_one_computer_keeps_its_gift(int gems, int[] bought)
    {
        using var game = StartOnLaptop(() =>
        {
            GarageGame.SetLevel(20);
            AccountPlay.Progress(steps: 1, wrenches: 100);
            GarageGame.Hold(GamePropId.Gem, gems);
        });
        game.Network.IsOffline = true;
        Assert.True(Career.Commands.CompleteCurTruckStepCommand(OpenSteps[0]));
        game.Run(1);

        game.Network.IsOffline = false;
        game.MoveTo("device");
        WinLevel();
        game.Restart();
        Assert.Equal(gems + GarageModel.GiftGems, Career.Gems);
        Array.ForEach(bought, Buy);
        Settle(game);
        int left = Career.Gems;

        foreach (string computer in new[] { "laptop", "device", "laptop" })
        {
            Visit(game, computer);
            Assert.Equal(bought, bought.Where(Model<GarageModel>().data.IsDecoUnlocked));
            Assert.Equal(left, Career.Gems);
        }
        game.AssertAllIsWell();
    }
}
