/*
 * Opens the garage's reward panel in a shell game and checks two things: where its items come to
 * rest, and what taps on its box do. Each test case runs in a new instance of the class, so it has
 * a game of its own, which Dispose ends. The panel is fed through its data object, time passes
 * only through game.Run, and the results are read back from the scene.
 */
namespace Pelvane.Tests;

public sealed class GiftBoxTests : IDisposable
{
    const string Panel = UICfg.GarageGainRewardPanel;

    readonly ShellGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Joins the texts in child order, so an expected "543" checks the order of the items as well
    /// as their numbers.
    /// </summary>
    static string Row(Transform row) => string.Concat(row.Children.Select(static item => item.FindDeep("Text")!.Object.Get<Text>()!.Value));

    /// <summary>
    /// Item n carries the count n. With five items the first row reads "12" and the second "543",
    /// so the second row fills in reverse; with four the second row stays hidden.
    /// </summary>
    [Theory]
    [InlineData(4, "1234", "")]
    [InlineData(5, "12", "543")]
    [InlineData(9, "1234", "98765")]
    public void Every_item_comes_to_rest_in_its_row_on_the_screen(int count, string first, string second)
    {
        var panel = game.Open<GarageGainRewardPanel>(
            Panel,
            new GarageGainRewardPanelData
            {
                rewardList = [.. Enumerable.Range(1, count).Select(static n => new AwardPropInfo(GamePropId.Gem, n))],
            }
        );
        game.Run(2);
        Assert.Equal(
            (first, second, second != ""),
            (Row(panel.RewardRow1), Row(panel.RewardRow2), panel.RewardRow2.Object.ActiveInHierarchy)
        );
        var tiles = panel
            .Object.GetAllInChildren<Image>()
            .Where(static image => image.Name == "reward")
            .Select(static image => (RectTransform)image.Transform)
            .ToArray();
        Assert.Equal(count, tiles.Length);
        Assert.All(tiles, static tile => Assert.Equal((Vector3.Zero, Vector3.One), (tile.LocalPosition, tile.LocalScale)));
        Assert.All(tiles, static tile => Assert.InRange(tile.ToWorldPoint(new(tile.Area.Min, 0)).X, 0, Engine.Screen.Width));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_box_is_emptied_once_when_it_is_open_and_gives_nothing_itself(bool flies)
    {
        // The starting count of 5 must survive a reward list that names 2 more, because the panel
        // only shows rewards.
        GamePropController.instance.SetPropCountCommand(GamePropId.Magic, 5);
        var flights = CardGame.Listen<GamePropNoPropBarFlyEvent>();
        var panel = game.Open<GarageGainRewardPanel>(
            Panel,
            new GarageGainRewardPanelData
            {
                rewardDecorationList = [401],
                rewardList = [new(GamePropId.Magic, 2)],
                isNeedFly = flies,
            }
        );
        // This tap comes before any time has passed, when the box is not open yet, so it must not
        // close the panel.
        game.Tap(Panel, "giftBox");
        Assert.True(UIKit.IsOpen(Panel));

        game.Run(1);
        game.Tap(Panel, "giftBox");
        // Calls the handler once more after the tap has closed the panel; a second flight event
        // here would make the count 2.
        panel.OnClick();
        Assert.False(UIKit.IsOpen(Panel));
        Assert.Equal(flies ? 1 : 0, flights.Count);
        Assert.Equal((5, 0), (GamePropQuery.instance.GetGamePropCountQuery(GamePropId.Magic), game.Errors));
    }
}
