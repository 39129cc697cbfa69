using Zanth;
using Zanth.Common;
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

public class ShopTests
{
    [Fact]
    public void Smoke()
    {
        using var game = new FeatureGame(before: () => HallGame.Work(truckId: 1, stepsLeft: 5));
        int before = GamePropQuery.instance.Wrenches;
        Send(new WebGetOrderEvent(ProductId.WRENCH_PACK_299));
        game.Tap("PaySheetPanel/btn_buy");
        game.RunUntilShown("CommonGainRewardPanel");
        game.Kill();
        game.Run(3);
        Assert.Equal(before + 100, GamePropQuery.instance.Wrenches);
        game.AssertAllIsWell();
    }
}
