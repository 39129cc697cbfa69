using UIKit = GameFramework.Runtime.Kits.UIKit.UIKit;

namespace Pelvane.Tests;

public sealed class EarlyClickTests : IDisposable
{
    sealed class Counter : Component, IPointerClick
    {
        public int Clicks { get; private set; }

        public void OnPointerClick(PointerEvent e) => Clicks++;
    }

    static readonly Vector2 place = new(540, 960);

    readonly PanelWorld world = new();
    readonly Hand hand;
    readonly Counter counter;

    public EarlyClickTests()
    {
        hand = new(world.Frame);
        counter = UIKit.OpenPanel("common/None.prefab").Transform.Object.Add<Counter>();
    }

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void A_click_during_a_short_block_counts_once_when_it_ends(bool keepsClick, int clicks)
    {
        var block = UIKit.Root.BlockClicks(counter, keepsClick: keepsClick);
        hand.Tap(place);
        hand.Tap(place);
        Assert.Equal(0, counter.Clicks);
        block.Release();
        world.Frame(3);
        Assert.Equal(clicks, counter.Clicks);
    }

    [Fact]
    public void Enter_during_a_short_block_presses_its_button_when_that_ends()
    {
        counter.Object.Add<Shortcut>().Keys = [new(Key.Enter)];
        var block = UIKit.Root.BlockClicks(counter, keepsClick: true);
        hand.Key(Key.Enter);
        world.Frame();
        Assert.Equal(0, counter.Clicks);
        block.Release();
        world.Frame(3);
        Assert.Equal(1, counter.Clicks);
    }

    /// <summary>Tab can choose nothing yet, so that nobody knows what Enter means.</summary>
    [Fact]
    public void Enter_after_Tab_during_a_short_block_does_not_press_the_button_that_has_Enter()
    {
        counter.Object.Add<Shortcut>().Keys = [new(Key.Enter)];
        foreach (int clicks in (int[])[0, 1])
        {
            var block = UIKit.Root.BlockClicks(counter, keepsClick: true);
            if (clicks == 0)
                hand.Key(Key.Tab);
            hand.Key(Key.Enter);
            block.Release();
            world.Frame(3);
            Assert.Equal(clicks, counter.Clicks);
            world.Frame(30); // Otherwise the next Enter belongs to this one.
        }
    }

    [Fact]
    public void Enter_on_something_above_the_block_counts_at_once_and_only_once()
    {
        UIKit.Root.SetLevelOfPanel(UILevel.Privacy, counter.Object);
        counter.Object.Add<Shortcut>().Keys = [new(Key.Enter)];
        var block = UIKit.Root.BlockClicks(counter, keepsClick: true);
        hand.Key(Key.Enter);
        Assert.Equal(1, counter.Clicks);
        block.Release();
        world.Frame(3);
        Assert.Equal(1, counter.Clicks);
    }

    [Fact]
    public void An_impatient_second_click_on_the_same_button_stays_none()
    {
        hand.Tap(place);
        var block = UIKit.Root.BlockClicks(counter, keepsClick: true);
        hand.Tap(place);
        block.Release();
        world.Frame(3);
        Assert.Equal(1, counter.Clicks);
    }

    [Fact]
    public void A_click_counts_when_the_button_is_let_go_after_the_block()
    {
        var block = UIKit.Root.BlockClicks(counter, keepsClick: true);
        hand.Press(place);
        block.Release();
        world.Frame(3);
        Assert.Equal(0, counter.Clicks);
        hand.Release();
        world.Frame(3);
        Assert.Equal(1, counter.Clicks);
    }

    [Fact]
    public void What_was_not_meant_as_a_click_stays_none()
    {
        var block = UIKit.Root.BlockClicks(counter, keepsClick: true);
        Engine.Input.Add(new(InputKind.PointerDown, place, Clicks: 2));
        Engine.Input.Add(new(InputKind.PointerUp, place));
        world.Frame();
        block.Release();
        world.Frame(3);

        block = UIKit.Root.BlockClicks(counter, keepsClick: true);
        hand.Drag(place, place + new Vector2(80, 0));
        block.Release();
        world.Frame(3);

        block = UIKit.Root.BlockClicks(counter, keepsClick: true);
        hand.Tap(place);
        var other = UIKit.Root.BlockClicks(counter); // Something else has begun.
        block.Release();
        world.Frame(3);
        other.Release();
        world.Frame(3);
        Assert.Equal(0, counter.Clicks);
    }
}
