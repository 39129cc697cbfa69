using System.Numerics;

namespace Pelvane.Tests;

public class PointerTests
{
    class Taps : Component, IPointerDown, IPointerUp, IPointerClick
    {
        public readonly List<string> Heard = [];

        public void OnPointerDown(PointerEvent e) => Heard.Add("down");

        public void OnPointerUp(PointerEvent e) => Heard.Add("up");

        public void OnPointerClick(PointerEvent e) => Heard.Add("click");
    }

    sealed class Card : Taps, IBeginDrag, IDrag, IEndDrag
    {
        public void OnBeginDrag(PointerEvent e) => Heard.Add("begin");

        public void OnDrag(PointerEvent e)
        {
            if (Vector2.Distance(e.Position, e.PressPosition) > 32)
                e.Claim();
        }

        public void OnEndDrag(PointerEvent e) => Heard.Add(e.IsCancelled ? "cancelled" : "end");
    }

    static void Press(Vector2 at) => Engine.Input.Add(new(InputKind.PointerDown, at));

    static void Move(Vector2 at) => Engine.Input.Add(new(InputKind.PointerMove, at));

    static void Release(Vector2 at) => Engine.Input.Add(new(InputKind.PointerUp, at));

    [Theory]
    [InlineData(3, "down begin up end click")]
    [InlineData(100, "down begin up end")]
    public void A_jittery_tap_is_one_click_and_a_drag_is_none(float way, string expected)
    {
        using var world = new TestWorld();
        var card = TestWorld.Box(TestWorld.Canvas(), "card", new(500, 500), new(400, 400)).Add<Card>();
        Press(new(500, 500));
        Move(new(500 + way, 500));
        Release(new(500 + way, 500));
        world.Frame();
        Assert.Equal(expected, string.Join(' ', card.Heard));
    }

    [Fact]
    public void A_scroll_view_takes_the_press_from_its_button_only_after_some_way()
    {
        using var world = new TestWorld();
        var list = TestWorld.Box(TestWorld.Canvas(), "list", new(500, 500), new(400, 400));
        var scroll = list.Add<Card>();
        var button = TestWorld.Box(list, "button", new(500, 500), new(100, 100)).Add<Taps>();
        Press(new(500, 500));
        Move(new(504, 500));
        Release(new(504, 500));
        Press(new(500, 500));
        Move(new(520, 500));
        Release(new(520, 500));
        world.Frame();
        Assert.Equal("down up click down up", string.Join(' ', button.Heard));
        Assert.Equal("begin end", string.Join(' ', scroll.Heard));
    }

    [Fact]
    public void Only_the_topmost_shape_is_hit_and_canvases_lie_above_shapes()
    {
        using var world = new TestWorld();
        var eye = new SceneObject("eye").Add<Camera>();
        eye.IsOrthographic = true;
        eye.Size = 6.4f;
        eye.Transform.Position = new(0, 0, -12);
        Taps Shape(string name, float z)
        {
            var o = new SceneObject(name);
            o.Transform.Position = new(0, 0, z);
            o.Add<HitBox>().Size = new(2, 2);
            return o.Add<Taps>();
        }
        var (low, high) = (Shape("low", 0), Shape("high", -1));
        void Tap()
        {
            Press(new(540, 960));
            Release(new(540, 960));
            world.Frame();
        }
        Tap();
        Assert.Equal((0, 3), (low.Heard.Count, high.Heard.Count));
        Engine.Input.Hits.ShapesTakeHits = false;
        Tap();
        Engine.Input.Hits.ShapesTakeHits = true;
        TestWorld.Box(TestWorld.Canvas(), "panel", new(540, 960), new(100, 100));
        Tap();
        Assert.Equal(3, high.Heard.Count);
    }

    [Fact]
    public void Losing_the_window_cancels_a_drag()
    {
        using var world = new TestWorld();
        var card = TestWorld.Box(TestWorld.Canvas(), "card", new(500, 500), new(400, 400)).Add<Card>();
        Press(new(500, 500));
        Move(new(503, 500));
        Engine.Input.Add(new(InputKind.FocusLost));
        world.Frame(2);
        Assert.Equal("down begin up cancelled", string.Join(' ', card.Heard));
        Assert.Equal(Input.NoTouch, Engine.Input.Touch);
    }

    sealed class Pulled : Component, IDrag
    {
        public Vector2 Way;

        public void OnDrag(PointerEvent e) => Way += e.Delta;
    }

    [Fact]
    public void A_window_that_changes_its_size_pulls_nothing()
    {
        using var world = new TestWorld();
        var pulled = TestWorld.Box(TestWorld.Canvas(), "pulled", new(500, 500), new(400, 400)).Add<Pulled>();
        Press(new(500, 500));
        Move(new(510, 500));
        world.Frame();
        Engine.Resize(new(1920, 1080));
        Move(new(900, 300));
        Move(new(905, 300));
        world.Frame();
        Assert.Equal(new(15, 0), pulled.Way);
    }

    sealed class Away : Component
    {
        public readonly List<bool> Heard = [];

        protected internal override void OnApplicationPause(bool paused) => Heard.Add(paused);
    }

    [Fact]
    public void Coming_and_going_is_told_once_however_often_the_system_says_so()
    {
        using var world = new TestWorld();
        var away = new SceneObject("away").Add<Away>();
        foreach (var kind in (InputKind[])[InputKind.Shown, InputKind.Hidden, InputKind.Hidden, InputKind.Shown, InputKind.Shown])
            Engine.Input.Add(new(kind));
        world.Frame();
        Assert.Equal([false, true, false], away.Heard);
    }

    [Theory]
    [InlineData(.0004, 1), InlineData(.08, 2)]
    public void A_press_that_the_window_manager_replays_is_one_click(double secondsBetween, int clicks)
    {
        using var world = new TestWorld();
        var place = new Vector2(500, 500);
        var button = TestWorld.Box(TestWorld.Canvas(), "button", place, new(100, 100)).Add<Taps>();
        world.Frame();
        for (int press = 0; press < 2; press++)
        {
            Engine.Input.Add(new(InputKind.PointerDown, place, Clicks: press + 1, Seconds: 7 + press * secondsBetween));
            Engine.Input.Add(new(InputKind.PointerUp, place));
        }
        world.Frame();
        Assert.Equal(clicks, button.Heard.Count(static heard => heard == "click"));
    }
}
