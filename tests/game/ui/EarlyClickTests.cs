/*
 * Checks what becomes of a click made while the screen is blocked: a block that keeps clicks may
 * hand one on when it ends. The constructor opens a panel that counts clicks all over the screen
 * and puts a small second counter on it. Most tests go through ClicksAfter, which blocks, lets the
 * player act, releases the block and adds up both counters. A kept click arrives some frames after
 * the release, so the world has to run on before counting.
 */
using UIKit = GameFramework.Runtime.Kits.UIKit.UIKit;

namespace Pelvane.Tests;

public sealed class EarlyClickTests : IDisposable
{
    sealed class Counter : Component, IPointerClick
    {
        public int Clicks { get; private set; }

        public void OnPointerClick(PointerEvent e) => Clicks++;
    }

    static readonly Vector2 place = new(540, 960),
        elsewhere = new(200, 200);

    readonly PanelWorld world = new();
    readonly Hand hand;
    readonly Counter counter,
        other;

    public EarlyClickTests()
    {
        // The world is made by a field initializer and so exists before this body runs, which the
        // hand and the panel need.
        hand = new(world.Frame);
        var panel = UIKit.OpenPanel("common/None.prefab").Transform.Object;
        counter = panel.Add<Counter>();
        other = TestWorld.Box(panel, "other", elsewhere, new(100, 100)).Add<Counter>();
    }

    public void Dispose() => world.Dispose();

    /// <summary>Blocks the screen, lets the player act, and returns how often he has clicked something when the block has ended.</summary>
    int ClicksAfter(Action<ClickBlock> act, bool keepsClick = true)
    {
        var block = UIKit.Root.BlockClicks(counter, keepsClick: keepsClick);
        act(block);
        // Nothing may get through while the block lasts. The counters are never reset, so this
        // helper can be called only while both still stand at zero.
        Assert.Equal(0, counter.Clicks + other.Clicks);
        block.Release();
        world.Frame(3);
        return counter.Clicks + other.Clicks;
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void A_click_during_a_short_block_counts_once_when_it_ends(bool keepsClick, int clicks) =>
        Assert.Equal(
            clicks,
            ClicksAfter(
                _ =>
                {
                    hand.Tap(place);
                    hand.Tap(place);
                },
                keepsClick
            )
        );

    [Fact]
    public void It_also_counts_when_the_button_is_let_go_after_the_block()
    {
        // The finger is still down when the block ends, so nothing counts yet. The click is
        // complete with the release that follows.
        Assert.Equal(0, ClicksAfter(_ => hand.Press(place)));
        hand.Release();
        world.Frame(3);
        Assert.Equal(1, counter.Clicks);
    }

    [Fact]
    public void Clicks_on_several_things_count_as_none() =>
        Assert.Equal(
            0,
            ClicksAfter(_ =>
            {
                hand.Tap(elsewhere);
                hand.Tap(place);
            })
        );

    [Fact]
    public void An_impatient_second_click_on_the_same_button_stays_none()
    {
        hand.Tap(place);
        var block = UIKit.Root.BlockClicks(counter, keepsClick: true);
        // The first tap was heard before the block began, so this one repeats a click that already
        // counted and must not be kept.
        hand.Tap(place);
        block.Release();
        world.Frame(3);
        Assert.Equal(1, counter.Clicks);
    }

    [Fact]
    public void What_was_not_meant_as_a_click_or_has_been_overtaken_stays_none()
    {
        Assert.Equal(0, ClicksAfter(_ => hand.Drag(place, place + new Vector2(80, 0))));
        Assert.Equal(
            0,
            ClicksAfter(_ =>
            {
                hand.Tap(place);
                hand.Key(Key.Escape);
            })
        );
        Assert.Equal(
            0,
            ClicksAfter(block =>
            {
                hand.Tap(place);
                // The newer block begins before the first one ends, which makes the kept click
                // stale: it must not arrive even after both are released. ClicksAfter then
                // releases the first block a second time, and that must do no harm.
                var news = UIKit.Root.BlockClicks(counter); // Something else has begun.
                block.Release();
                world.Frame(3);
                news.Release();
            })
        );
    }
}
