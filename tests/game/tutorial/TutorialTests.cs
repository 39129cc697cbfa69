using Zanth;
using static Pelvane.Tests.RunningGame;
using static Zanth.GuideConst;

namespace Pelvane.Tests;

public class TutorialTests
{
    static readonly string[] firstDay = [GUIDE_1001, GUIDE_1002, GUIDE_1003, GUIDE_1004, GUIDE_1004_2, GUIDE_1005];

    static Vector2 Window(bool isWide) => isWide ? new(1920, 1080) : new(1080, 1920);

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_new_player_is_led_from_the_first_vehicle_to_the_refits_of_the_first_win(bool isWide)
    {
        using var player = new Newcomer(Window(isWide), static () => Model<GameModel>().CurGameType.Value = 0);
        var done = Listen<GuideEndEvent>();
        player.PlayUntilDone(GUIDE_1005);
        Assert.Equal(firstDay, done.Select(static step => step.guideId));
        Assert.Equal(1, Model<GameModel>().GetLevelProgress());
        player.Game.AssertAllIsWell();
    }
}
