using static Pelvane.Tests.GarageGame;
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

/// <summary>A player who owns every decoration has no use for gems.</summary>
public sealed class CompleteGarageTests
{
    [Fact]
    public void Neither_the_die_nor_an_advert_nor_a_coupon_offers_gems()
    {
        using var game = Start(static () =>
        {
            OwnEverything();
            Hold(GamePropId.WrenchToken, 10_000);
            Hold(GamePropId.RewardCoupons, 5);
        });
        game.RunUntilShown("GarageSkinActivityPanel");
        game.Escape();
        Assert.False(Shows("GarageMainPanel/btnAd"));
        game.Tap("GarageMainPanel/diceBtn/button");
        Assert.Contains(Localization_Zanth.GetString_Zanth("garage_complete"), Words("CommonTipPanel"));
        Assert.False(Shows("GarageDicePanel"));
        game.AssertAllIsWell();
    }

    [Fact]
    public void Gift_crates_show_and_bring_wrenches_in_place_of_gems()
    {
        using var player = new GiftChainPlayer();
        player.Close();
        OwnEverything();
        player.Open();
        player.TakeWhile(static node => node.cargoType == CargoType.free);
        Assert.Equal(0, Gems);
        player.Game.AssertAllIsWell();
    }

    [Fact]
    public void The_week_award_of_gems_brings_wrenches()
    {
        using var game = TaskGame.Start(OwnEverything);
        int before = TaskGame.Wrenches;
        for (int day = 0; day < 3; day++)
        {
            TaskGame.DoAllTasks();
            game.Minimise(TimeSpan.FromDays(1));
            game.Run(3);
        }
        Assert.Equal((0, before + TaskGame.FirstAward + 15), (Gems, TaskGame.Wrenches));
    }

    [Fact]
    public void The_gift_of_a_vehicle_shows_its_wrenches_once()
    {
        using var game = Start(OwnEverything);
        var gift = Assert.Single(GarageDataQuery.InstanceZanth.GetTruckCompleteReward(1));
        Assert.Equal((GamePropId.WrenchToken, 45), (gift.GamePropId, gift.Count));
    }
}
