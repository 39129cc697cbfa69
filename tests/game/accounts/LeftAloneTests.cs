using static Pelvane.Tests.AccountPlay;

namespace Pelvane.Tests;

public sealed class LeftAloneTests
{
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
}
