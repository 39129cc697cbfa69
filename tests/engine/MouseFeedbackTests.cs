using System.Numerics;

namespace Pelvane.Tests;

public class MouseFeedbackTests
{
    static readonly Vector2 Middle = new(540, 960),
        Empty = new(50, 50);

    [Fact]
    public void The_mouse_lights_up_what_a_click_works_on()
    {
        using var world = new TestWorld();
        Engine.Input.Feedback.IsOn = true;
        var hand = new Hand(world.Frame);
        var button = TestWorld.Box(TestWorld.Canvas(), "button", Middle, new(200, 200)).Add<Toggle>();
        world.Frame();
        int plain = Engine.Painter.Current.VertexCount;

        hand.Move(Middle);
        Assert.Equal((PointerCursor.Hand, button.Object), (Engine.Input.Feedback.Cursor, Engine.Input.Feedback.Lit));
        Assert.Equal(plain * 2, Engine.Painter.Current.VertexCount);
        button.Interactable = false;
        world.Frame();
        Assert.Equal((PointerCursor.Arrow, null), (Engine.Input.Feedback.Cursor, Engine.Input.Feedback.Lit));
        button.Interactable = true;
        hand.Move(Empty);
        Assert.Equal(plain, Engine.Painter.Current.VertexCount);
    }

    [Fact]
    public void A_picture_that_fills_the_screen_keeps_its_colours_below_the_mouse()
    {
        using var world = new TestWorld();
        Engine.Input.Feedback.IsOn = true;
        TestWorld.Box(TestWorld.Canvas(), "picture", Middle, Engine.Screen.Size).Add<Toggle>();
        new Hand(world.Frame).Move(Middle);
        Assert.Equal((PointerCursor.Hand, null), (Engine.Input.Feedback.Cursor, Engine.Input.Feedback.Lit));
    }

    [Fact]
    public void A_fading_button_leaves_no_light_on_what_is_drawn_after_it()
    {
        using var world = new TestWorld();
        Engine.Input.Feedback.IsOn = true;
        var canvas = TestWorld.Canvas();
        var button = TestWorld.Box(canvas, "button", Middle, new(200, 200));
        button.Add<Toggle>();
        TestWorld.Box(canvas, "neighbour", Empty, new(20, 20));
        new Hand(world.Frame).Move(Middle);
        button.Add<CanvasGroup>().Alpha = 0;
        world.Frame();
        Assert.Equal(4, Engine.Painter.Current.VertexCount);
    }

    [Fact]
    public void A_dragged_list_shows_the_grip_until_it_is_let_go()
    {
        using var world = new TestWorld();
        Engine.Input.Feedback.IsOn = true;
        var hand = new Hand(world.Frame);
        var view = TestWorld.Box(TestWorld.Canvas(), "view", Middle, new(400, 400)).Add<ScrollView>();
        view.Content = (RectTransform)new SceneObject("content", view.Transform).Transform;
        view.Content.SizeDelta = new(400, 4000);
        hand.Press(Middle);
        Assert.Equal(PointerCursor.Arrow, Engine.Input.Feedback.Cursor);
        hand.Move(Middle + new Vector2(0, 60), 3);
        Assert.Equal(PointerCursor.Grip, Engine.Input.Feedback.Cursor);
        hand.Release();
        Assert.Equal(PointerCursor.Arrow, Engine.Input.Feedback.Cursor);
    }
}
