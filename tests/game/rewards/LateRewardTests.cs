/*
 * Grants rewards at moments when the player cannot simply watch them arrive: under another panel,
 * behind the closed roller door, during a restart, or on a page with counters of its own. Each
 * test starts in a running game with 100 wrenches and sends its rewards through Grant. It then
 * lets time pass in steps and compares two outcomes, the card events collected in the list and the
 * number that a wrench counter shows. A short step looks at the flight while it is under way, a
 * longer one at its end.
 */
using static Pelvane.Tests.AccountPlay;

namespace Pelvane.Tests;

/// <summary>A reward whose answer comes when the player has left its panel.</summary>
public sealed class LateRewardTests : IDisposable
{
    readonly FeatureGame game = new(static () => Progress(steps: 1, wrenches: 100));
    readonly List<GamePropNoPropBarFlyEvent> cards;

    public LateRewardTests()
    {
        // The start runs before the listener is added, so that cards from the start itself are not
        // counted.
        game.Run(3);
        cards = RunningGame.Listen<GamePropNoPropBarFlyEvent>();
    }

    public void Dispose() => game.Dispose();

    static void Grant(params List<AwardPropInfo> rewards) => ClaimedRewards.Grant(rewards, PropSource.FromEmail, RewardDisplay.Cards);

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void It_flies_to_the_halls_counter_without_holding_up_the_player_or_has_a_card_where_something_covers_the_hall(bool isCovered)
    {
        var counter = TruckMainPanel.Current!.Object.GetInChildren<WidgetWrenchToken>()!;
        if (isCovered)
            UIKit.OpenPanel(UICfg.MainSettingPanel);
        UIKit.OpenPanel(UICfg.CommonNoNetWorkPanel);
        Grant(new(GamePropId.WrenchToken, 30), new(GamePropId.Magic, 2));
        // Checked before any time passes: the grant itself must close the network panel and leave
        // no block on clicks.
        Assert.Equal(0, UIRoot.Instance.GetCurBlockClickCount());
        Assert.False(UIKit.IsOpen(UICfg.CommonNoNetWorkPanel));
        game.Run(.4f);
        // Uncovered, the wrenches fly and only the wand has a card, which makes one. Covered, both
        // have cards, which makes two, and the counter has already moved past 100 instead of
        // waiting for a flight.
        Assert.Equal(isCovered ? 2 : 1, cards.Count);
        Assert.Equal(isCovered, counter.Shown > 100);
        game.Run(2);
        Assert.Equal(130, counter.Shown);
    }

    [Fact]
    public void What_arrives_behind_the_door_is_shown_when_it_opens()
    {
        UIRoot.Instance.RollerDoor.Close();
        var flights = RunningGame.Listen<PropFlyEvent>();
        Grant(new(GamePropId.WrenchToken, 30), new(GamePropId.Magic, 2));
        game.Run(1);
        // The closed door holds back both the card and the flight. Once it opens, each comes
        // exactly once, and the counter stays at 100 until the flight lands.
        Assert.Equal((0, 0), (cards.Count, flights.Count));
        UIRoot.Instance.RollerDoor.Open();
        game.Run(.4f);
        Assert.Equal((1, 1), (cards.Count, flights.Count));
        var counter = TruckMainPanel.Current!.Object.GetInChildren<WidgetWrenchToken>()!;
        Assert.Equal(100, counter.Shown);
        game.Run(2);
        Assert.Equal(130, counter.Shown);
    }

    [Fact]
    public void What_arrives_behind_the_loading_screen_of_a_restart_is_shown_afterwards()
    {
        RunningGame.Send(new HostGameFramework.Runtime.RestartLoadEvent());
        game.RunUntil(static () => PlayerPlace.Now == ProcedureState.RestartLoad);
        // The grant must fall within the loading state. No card may have come by the time the
        // workshop is entered, and the first may come only with the door up.
        Grant(new AwardPropInfo(GamePropId.Magic, 2));
        game.RunUntil(static () => PlayerPlace.Now == ProcedureState.TruckEnter);
        Assert.Empty(cards);
        game.RunUntil(() => cards.Count == 1);
        Assert.False(UIRoot.Instance.RollerDoor.IsDown);
    }

    [Fact]
    public void It_flies_to_the_counters_of_an_open_page_that_has_its_own()
    {
        UIKit.OpenPanel(UICfg.TruckNewRefitPanel);
        game.Run(1);
        Grant(new AwardPropInfo(GamePropId.WrenchToken, 30));
        game.Run(2.4f);
        Assert.Empty(cards);
        Assert.Equal(130, UIKit.GetPanel(UICfg.TruckNewRefitPanel)!.Object.GetInChildren<WidgetWrenchToken>()!.Shown);
    }
}
