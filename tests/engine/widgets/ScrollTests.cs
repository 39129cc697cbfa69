/*
 * Checks scroll views and their bars under drags, flings, wheel, keys and keyboard choice. Each
 * test creates a TestWorld for the shared Engine state, builds its views with View and sends input
 * through a Hand or straight to Engine.Input, running frames so that it takes effect. Results are
 * read from Content.At: Y grows from 0 as the view goes down its content and X falls below 0 as it
 * goes right. The way to go is the content's size less the 400 of the view, and ScrollFraction.Y
 * runs from 1 at the top to 0 at the end.
 */
using System.Numerics;

namespace Pelvane.Tests;

public class ScrollTests
{
    static readonly Vector2 Middle = new(540, 960);

    /// <summary>Creates a 400 × 400 scroll view in the middle of the screen.</summary>
    static ScrollView View(SceneObject parent, Vector2 content, bool across = false)
    {
        var view = TestWorld.Box(parent, "view", Middle, new(400, 400)).Add<ScrollView>();
        view.Horizontal = across;
        view.Vertical = !across;
        view.Content = (RectTransform)new SceneObject("content", view.Transform).Transform;
        // Anchor and pivot are both the upper left corner, so At is zero when the content's start
        // meets that of the view. All offsets in the tests count from there.
        view.Content.SetAnchors(new(0, 1));
        view.Content.Pivot = new(0, 1);
        view.Content.SizeDelta = content;
        view.Content.At = Vector2.Zero;
        return view;
    }

    [Fact]
    public void The_bar_shows_the_visible_part_and_scrolls_when_dragged()
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Frame);
        var view = View(TestWorld.Canvas(), new(400, 1600));
        var track = TestWorld.Box(view.Object, "track", Middle + new Vector2(210, 0), new(20, 400));
        var bar = track.Add<ScrollBar>();
        bar.Thumb = (RectTransform)TestWorld.Box(track, "thumb", default, default).Transform;
        // The thumb fills the space between its anchors and adds nothing to it, so the bar can
        // place and size it by the anchors alone.
        bar.Thumb.AnchorMin = Vector2.Zero;
        bar.Thumb.AnchorMax = Vector2.One;
        bar.Thumb.At = bar.Thumb.SizeDelta = Vector2.Zero;
        world.Frame(2);
        // The view shows 400 of 1600, a quarter, and stands at the top, so the thumb covers the
        // upper quarter of the track.
        Assert.Equal((.75f, 1), (bar.Thumb.AnchorMin.Y, bar.Thumb.AnchorMax.Y));

        // The press is 10 below the top of the track, on the thumb. That is 100 high and has 300
        // of the track to travel, so 150 down is half of the way.
        hand.Drag(Middle + new Vector2(210, 190), Middle + new Vector2(210, 40));
        Assert.Equal(.5f, view.ScrollFraction.Y, .01f);
        // Content smaller than its view leaves nothing to scroll, and the thumb is hidden.
        view.Content.SizeDelta = new(400, 300);
        world.Frame(2);
        Assert.False(bar.Thumb.Object.ActiveSelf);
    }

    [Fact]
    public void Tab_brings_the_rows_below_into_view()
    {
        using var world = new TestWorld();
        var view = View(TestWorld.Canvas(), new(400, 1000));
        view.Object.Add<ClipArea>();
        // Ten rows of 100 stand in a view of 400, the first at its top and the last far below the
        // clipped area.
        var rows = Enumerable
            .Range(0, 10)
            .Select(i => TestWorld.Box(view.Content.Object, "row", Middle + new Vector2(0, 150 - 100 * i), new(400, 100)).Add<Choosable>())
            .ToArray();
        // A switch whose row takes the presses is no stop of its own.
        var toggle = TestWorld.Box(rows[0].Object, "switch", rows[0].Transform.Position.AsVector2(), new(50, 50));
        toggle.Add<Choosable>();
        toggle.Get<Image>()!.TakesHits = false;
        world.Frame();
        // Ten Tabs lead from the first row to the last, and Enter presses the one that is chosen
        // then. If the switch were a stop as well, the tenth Tab would reach only the ninth row,
        // and the last would count no click.
        foreach (var key in Enumerable.Repeat(Key.Tab, rows.Length).Append(Key.Enter))
        {
            Engine.Input.Add(new(InputKind.KeyDown, Key: new(key)));
            world.Frame();
        }
        Assert.Equal(1, rows[^1].Clicks);
    }

    [Fact]
    public void A_row_comes_into_view_as_a_whole_when_a_button_in_it_is_chosen()
    {
        using var world = new TestWorld();
        var view = View(TestWorld.Canvas(), new(400, 1000));
        view.Object.Add<ClipArea>();
        var rows = Enumerable
            .Range(0, 5)
            .Select(i => TestWorld.Box(view.Content.Object, "row", Middle + new Vector2(0, 100 - 200 * i), new(400, 200)))
            .ToArray();
        foreach (var row in rows)
            TestWorld.Box(row, "button", row.Transform.Position.AsVector2() - new Vector2(0, 80), new(100, 40)).Add<Choosable>();
        world.Frame();
        foreach (var (row, isBack) in new[] { (0, false), (1, false), (2, false), (3, false), (4, false), (3, true), (2, true), (1, true) })
        {
            Engine.Input.Add(new(InputKind.KeyDown, Key: new(Key.Tab, Shift: isBack)));
            world.Frame();
            // A row of 200 is wholly inside a view of 400 when its centre is at most 100 from the
            // middle; one more unit allows for rounding. This is checked on the way down and on
            // the way back.
            Assert.InRange(ScreenPlace.RectOf(rows[row]).Centre.Y, Middle.Y - 101, Middle.Y + 101);
        }

        Engine.Input.Choice.Clear();
        // At 400 the view shows exactly the third and fourth rows, and nothing hints at those
        // above. An offset of 300 shows 300 to 700, which keeps the third row whole and adds the
        // lower 100 of the second.
        view.Content.At = new(0, 400);
        world.Frame();
        new Hand(world.Frame).Key(Key.Tab);
        Assert.Equal(300, view.Content.At.Y); // Half of the row above shows that there is more.
    }

    [Fact]
    public void A_drag_moves_the_content_and_a_fling_runs_out()
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Frame);
        var view = View(TestWorld.Canvas(), new(400, 4000));
        int told = 0;
        view.Changed.Add(() => told++);
        world.Frame(5);
        // Five idle frames tell of one change, so the view reports its first placing and then
        // keeps quiet.
        Assert.Equal(1, told);

        hand.Press(Middle);
        hand.Move(Middle + new Vector2(0, 20)); // This move passes the drag threshold.
        hand.Move(Middle + new Vector2(0, 140), 6);
        // The content follows only from where the threshold was passed, 140 - 20 = 120, so it does
        // not jump when the drag begins.
        Assert.Equal(120, view.Content.At.Y, 1f);
        hand.Release();
        float speed = view.Velocity.Y;
        Assert.InRange(speed, 300, 1200);
        world.Run(.5f);
        // The fling slows down but does not stop at once: in half a second it covers between a
        // half and the whole of what its first speed would give.
        Assert.InRange(view.Content.At.Y, 120 + speed * .25f, 120 + speed * .5f);
        world.Run(5);
        // The speed has to become exactly 0. A tiny remainder would go on moving the content and
        // calling the listeners.
        Assert.Equal(0, view.Velocity.Y);
        int before = told;
        world.Frame(10);
        Assert.Equal(before, told);
    }

    [Fact]
    public void A_drag_goes_on_from_where_the_content_is_when_the_window_changes_its_size()
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Frame);
        var view = View(TestWorld.Canvas(), new(400, 4000));
        world.Frame(5);
        hand.Press(Middle);
        hand.Move(Middle + new Vector2(0, 20));
        hand.Move(Middle + new Vector2(0, 140), 6);
        // The window changes its size while the finger is down, so the old starting point no
        // longer fits. The first move after it is a large jump that must count for nothing; only
        // the 2 and 8 units that follow may move the content, 10 at most.
        Engine.Resize(new(1920, 1080));
        world.Frame();
        float before = view.Content.At.Y;
        hand.Move(Middle + new Vector2(900, 500));
        hand.Move(Middle + new Vector2(900, 502));
        hand.Move(Middle + new Vector2(900, 510));
        Assert.InRange(view.Content.At.Y - before, 0, 10);
    }

    [Fact]
    public void Its_end_gives_way_and_swings_back()
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Frame);
        var view = View(TestWorld.Canvas(), new(400, 1000));
        hand.Press(Middle);
        hand.Move(Middle - new Vector2(0, 20));
        hand.Move(Middle - new Vector2(0, 320), 10);
        // The finger went 300 past the threshold, but beyond its start the content gives way by
        // only 60 to 160.
        Assert.InRange(view.Content.At.Y, -160, -60);
        world.Run(.5f);
        Assert.InRange(view.Content.At.Y, -160, -60); // The overscroll stays while the finger is down.
        hand.Release();
        world.Run(1);
        Assert.Equal(0, view.Content.At.Y, .01f);

        view.Elastic = false;
        // Without Elastic the content stops at its end, 1000 - 400 = 600, however far the finger
        // goes.
        hand.Drag(Middle, Middle + new Vector2(0, 2000));
        world.Frame();
        Assert.Equal(600, view.Content.At.Y, .01f);
        Assert.Equal(0, view.ScrollFraction.Y, .01f);
        view.ScrollFraction = Vector2.One;
        Assert.Equal(0, view.Content.At.Y, .01f);
    }

    [Fact]
    public void A_tap_that_stops_it_presses_nothing()
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Frame);
        var view = View(TestWorld.Canvas(), new(400, 4000));
        // The toggle is as high as the whole content, so it lies under the pointer wherever the
        // fling has got to. The first tap only stops the movement; the second finds the view at
        // rest and switches the toggle.
        var button = TestWorld.Box(view.Content.Object, "button", Middle, new(400, 4000)).Add<Toggle>();
        hand.Drag(Middle, Middle + new Vector2(0, 300), 5);
        hand.Tap(Middle);
        Assert.False(button.IsOn);
        Assert.Equal(0, view.Velocity.Y);
        hand.Tap(Middle);
        Assert.True(button.IsOn);
    }

    [Fact]
    public void Only_a_drag_along_its_way_is_the_inner_view_s()
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Frame);
        var outer = View(TestWorld.Canvas(), new(400, 2000));
        var inner = View(outer.Content.Object, new(2000, 400), across: true);
        // The drag goes mainly up, and the inner view scrolls only across, so the outer one takes
        // it. The slight movement to the side must not reach the inner view.
        hand.Drag(Middle, Middle + new Vector2(-20, 200));
        Assert.True(outer.Content.At.Y > 100);
        Assert.Equal(0, inner.Content.At.X);

        // The outer view has to come to rest first, as its fling would spoil the comparison below.
        // The inner view was carried off with the content and is put back under the pointer.
        world.Run(5);
        inner.Transform.Position = new(Middle, 0);
        float at = outer.Content.At.Y;
        hand.Drag(Middle, Middle + new Vector2(-200, 20));
        Assert.Equal(at, outer.Content.At.Y);
        Assert.True(inner.Content.At.X < -100);

        inner.Content.SizeDelta = new(300, 400); // A view that cannot scroll passes every drag on.
        outer.Horizontal = true;
        outer.Content.SizeDelta = new(2000, 2000);
        hand.Drag(Middle, Middle + new Vector2(-200, 20));
        Assert.True(outer.Content.At.X < -100);
    }

    [Fact]
    public void The_wheel_scrolls_what_has_room()
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Frame);
        var outer = View(TestWorld.Canvas(), new(400, 2000));
        var inner = View(outer.Content.Object, new(400, 600));
        // One notch is worth 160. The inner view has 200 to go, so it takes this one alone.
        hand.Wheel(Middle, -1);
        hand.Wheel(Middle, 0, across: 1); // This must not stop a list that rolls.
        world.Run(1);
        Assert.Equal((160, 0), (MathF.Round(inner.Content.At.Y), outer.Content.At.Y));
        // Three notches would be 480 but only 40 are left. The inner view stops at its end and
        // what is left over does not go to the outer one; only the next turn of the wheel, which
        // finds no room inside, does.
        hand.Wheel(Middle, -3);
        world.Run(1);
        Assert.Equal((200, 0), (inner.Content.At.Y, outer.Content.At.Y));
        hand.Wheel(Middle, -1);
        world.Run(1);
        Assert.Equal(160, outer.Content.At.Y, 1f);

        var alone = View(TestWorld.Canvas(order: 1), new(2000, 400), across: true);
        hand.Wheel(Middle, -1);
        world.Run(1);
        // A view that scrolls only across takes the ordinary wheel for its own direction.
        Assert.Equal(-160, alone.Content.At.X, 1f);
        // When both directions come at once, the stronger one counts and they are not added: the
        // offset grows by 160 to 320, not by 192.
        hand.Wheel(Middle, -.2f, across: 1);
        world.Run(1);
        Assert.Equal(-320, alone.Content.At.X, 1f);
    }

    /// <summary>
    /// Both views lie at the same place and only the order of their canvases tells them apart, so
    /// the keys have to go to the upper one. PageUp from 160 ends at the top and not beyond it.
    /// </summary>
    [Fact]
    public void Keys_scroll_the_list_that_lies_open()
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Frame);
        var covered = View(TestWorld.Canvas(), new(400, 2000));
        var open = View(TestWorld.Canvas(order: 1), new(400, 2000));
        hand.Key(Key.Down);
        world.Run(1);
        Assert.Equal((0, 160), (covered.Content.At.Y, MathF.Round(open.Content.At.Y)));
        hand.Key(Key.PageUp);
        world.Run(1);
        Assert.Equal(0, open.Content.At.Y, tolerance: .01);
    }

    [Fact]
    public void Content_exactly_as_wide_as_its_view_survives_rounding()
    {
        using var world = new TestWorld();
        var view = View(TestWorld.Canvas(), new(400, 400), across: true);
        // A fixed seed gives the same widths in each run, so a failure can be repeated.
        var chance = new Random(1);
        for (int i = 0; i < 200; i++)
        {
            // View and content share a width with a fraction, so the room between them should be
            // zero but can come out slightly off in floating point. The offset set below makes the
            // view pull the content back each time, and no frame may report an error.
            view.Rect.SizeDelta = view.Content.SizeDelta = new(300 + chance.NextSingle() * 700, 400);
            view.Content.At = new(chance.NextSingle() * 100, 0);
            world.Frame();
        }
        Assert.Equal(0, world.Errors);
    }
}
