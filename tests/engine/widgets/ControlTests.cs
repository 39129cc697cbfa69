/*
 * Drives toggles, sliders and drop-downs with a simulated hand and checks their state, their
 * Changed calls and the look of their parts. Each test builds its widgets from boxes on a canvas,
 * wires up parts such as Mark, Knob or Label, and then taps, presses or moves at canvas points.
 * Hand is given world.Frame, so the world must be made first. Most boxes lie round Middle, from
 * which the expected positions are reckoned.
 */
using System.Numerics;

namespace Pelvane.Tests;

public class ControlTests
{
    static readonly Vector2 Middle = new(540, 960);

    [Fact]
    public void A_toggle_group_has_one_on_and_tells_only_real_changes()
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Frame);
        var canvas = TestWorld.Canvas();
        var told = new List<string>();
        var group = canvas.Add<ToggleGroup>();
        Toggle Make(string name, float x)
        {
            var toggle = TestWorld.Box(canvas, name, new(x, 960), new(100, 100)).Add<Toggle>();
            toggle.Group = group;
            toggle.Mark = new SceneObject("mark", toggle.Transform);
            toggle.Changed.Add(on => told.Add(name + (on ? "+" : "-")));
            return toggle;
        }
        var (a, b) = (Make("a", 200), Make("b", 400));
        hand.Tap(new(200, 960));
        hand.Tap(new(400, 960));
        hand.Tap(new(400, 960));
        b.IsOn = true;
        // The old toggle tells of its end before the new one tells of its start. The second tap on
        // b and the set to true change nothing, as the group does not yet allow none, and so they
        // are silent.
        Assert.Equal(["a+", "a-", "b+"], told);
        Assert.Same(b, group.Chosen);
        Assert.Equal((false, true), (a.Mark!.ActiveSelf, b.Mark!.ActiveSelf));

        a.Interactable = false;
        hand.Tap(new(200, 960));
        Assert.False(a.IsOn);
        group.AllowsNone = true;
        // The same tap that did nothing above now switches b off, because the group may be empty.
        hand.Tap(new(400, 960));
        Assert.Null(group.Chosen);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)] // It only shows how far something is.
    public void A_row_is_clicked_through_its_slider_only_where_that_does_nothing(bool isInteractable)
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Frame);
        var row = TestWorld.Box(TestWorld.Canvas(), "row", Middle, new(1000, 200)).Add<Toggle>();
        var slider = TestWorld.Box(row.Object, "slider", Middle, new(400, 60)).Add<Slider>();
        slider.Interactable = isInteractable;
        hand.Tap(Middle);
        // The slider covers the point of the tap. It keeps the tap from the row while it can be
        // moved, and lets it through otherwise.
        Assert.Equal(!isInteractable, row.IsOn);
    }

    [Fact]
    public void Each_step_of_a_short_bar_is_seen()
    {
        using var world = new TestWorld();
        var slider = TestWorld.Box(TestWorld.Canvas(), "slider", Middle, new(140, 40)).Add<Slider>();
        slider.Fill = (RectTransform)TestWorld.Box(slider.Object, "fill", Middle, new(0, 40)).Transform;
        // Starting from full makes the first step of the loop, back to 0, a real change.
        slider.Fraction = 1;
        List<float> lengths = [];
        for (int step = 0; step <= 5; step++)
        {
            slider.Fraction = step / 5f;
            lengths.Add(slider.Fill.AnchorMax.X);
        }
        Assert.Equal((0, 1), (lengths[0], lengths[^1]));
        // Even steps would be .2 each. The test asks only for more than .05, so the fill need not
        // grow evenly, but no step may go unseen.
        Assert.All(lengths.Zip(lengths.Skip(1)), static step => Assert.True(step.Second - step.First > .05f));
    }

    [Fact]
    public void A_slider_follows_the_pointer_keeps_its_steps_and_is_silent_without_a_change()
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Frame);
        var slider = TestWorld.Box(TestWorld.Canvas(), "slider", Middle, new(400, 60)).Add<Slider>();
        slider.Knob = (RectTransform)TestWorld.Box(slider.Object, "knob", Middle, new(60, 60)).Transform;
        // Over 400 units from 340 to 740 the values 0 to 4 lie 100 apart: 540 gives 2, and 560
        // gives 2.2, which rounds to 2 again and is not told.
        slider.Max = 4;
        slider.Steps = true;
        var told = new List<float>();
        slider.Changed.Add(told.Add);

        hand.Press(new(540, 960));
        hand.Move(new(560, 960));
        hand.Move(new(900, 960), 4);
        // Far off the bar, the held slider still follows and stops at its end.
        hand.Move(new(2000, 400));
        hand.Release();
        slider.Value = 4;
        // 9 is held to the maximum of 4, which is no change, so nothing more is told.
        slider.Value = 9;
        Assert.Equal([2, 3, 4], told);
        // The knob stands at the right end of the bar: 540 + 200 = 740.
        Assert.Equal(740, slider.Knob.Position.X, 1f);

        slider.Interactable = false;
        hand.Tap(new(360, 960));
        Assert.Equal(4, slider.Value);
    }

    [Fact]
    public void A_control_sinks_under_the_finger_and_comes_up_when_it_is_hidden_meanwhile()
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Frame);
        var button = TestWorld.Box(TestWorld.Canvas(), "button", Middle, new(200, 100)).Add<Toggle>();
        var label = TestWorld.Box(button.Object, "label", Middle, new(50, 50));
        // The label lies on top of the button and must not catch the pointer in its place.
        label.Get<Image>()!.TakesHits = false;
        button.Label = (RectTransform)label.Transform;
        button.Sink = 7;
        button.DisabledColor = Color.Black;
        hand.Press(Middle);
        // The label goes down by Sink: 960 - 7 = 953.
        Assert.Equal(953, label.Transform.Position.Y);
        hand.Move(new(100, 100));
        // The finger is still down. Leaving the button lifts the label, and coming back sinks it
        // again.
        Assert.Equal(960, label.Transform.Position.Y);
        hand.Move(Middle);
        Assert.Equal(953, label.Transform.Position.Y);
        button.Object.SetActive(false);
        // No release reaches a hidden button, so hiding it has to lift the label, or it would show
        // up sunk the next time.
        Assert.Equal(960, label.Transform.Position.Y);

        button.Interactable = false;
        Assert.Equal(Color.Black, label.Get<Image>()!.ColorOverride);
        button.Interactable = true;
        // Null takes the override away, so the image shows its own colour again.
        Assert.Null(label.Get<Image>()!.ColorOverride);
    }

    [Fact]
    public void A_drop_down_opens_chooses_and_closes_on_a_press_elsewhere()
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Frame);
        var canvas = TestWorld.Canvas();
        TestWorld.Box(canvas, "ground", Middle, new(1080, 1920));
        var box = TestWorld.Box(canvas, "drop", new(540, 1000), new(300, 80));
        // The box sleeps while its parts are put together, so that the drop-down wakes with
        // caption, list, row and options in place.
        box.SetActive(false);
        var drop = box.Add<DropDown>();
        drop.Caption = new SceneObject("caption", box.Transform).Add<Text>();
        drop.List = TestWorld.Box(box, "list", new(540, 800), new(300, 300));
        drop.List.Add<ColumnLayout>();
        drop.Row = TestWorld.Box(drop.List, "row", new(540, 800), new(300, 80)).Add<Toggle>();
        new SceneObject("word", drop.Row.Transform).Add<Text>();
        drop.Options = ["oak", "elm", "yew"];
        box.SetActive(true);
        Assert.Equal("oak", drop.Caption.Value);

        hand.Tap(new(540, 1000));
        // One toggle for each option: the row that serves as the pattern must not show up as a
        // fourth.
        Assert.Equal(3, drop.List.GetAllInChildren<Toggle>().Count);
        // The list spans 650 to 950 and its rows are 80 high from the top, so the second covers
        // 790 to 870.
        hand.Tap(new(540, 830)); // This point is on the second row.
        Assert.Equal((1, "elm", false), (drop.Value, drop.Caption.Value, drop.List.ActiveSelf));

        hand.Tap(new(540, 1000));
        Assert.True(drop.IsOpen);
        // The ground fills the canvas, so this press lands on something outside the drop-down and
        // must close the list.
        hand.Tap(new(100, 100));
        Assert.False(drop.List.ActiveSelf);
        Assert.Equal(0, world.Errors);
    }
}
