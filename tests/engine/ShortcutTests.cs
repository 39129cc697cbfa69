/*
 * Checks which object a key clicks: one whose Shortcut names the key, or the Choosable that Tab
 * and the arrows have chosen. Press queues a key and runs one frame, in which the engine handles
 * it, and the tests then read the click counters. Boxes are laid out by their middle points, so
 * the expected order follows from the coordinates in each test. Further tests cover keys that have
 * to wait and keys that must click nothing.
 */
using System.Numerics;

namespace Pelvane.Tests;

public class ShortcutTests
{
    sealed class Button : Component, IPointerClick
    {
        public int Clicks;

        public void OnPointerClick(PointerEvent e) => Clicks++;
    }

    static Button Add(SceneObject canvas, float height, params KeyPress[] keys)
    {
        var button = TestWorld.Box(canvas, "button", new(500, height), new(100, 100)).Add<Button>();
        button.Object.Add<Shortcut>().Keys = [.. keys];
        return button;
    }

    static void Press(TestWorld world, KeyPress key)
    {
        Engine.Input.Add(new(InputKind.KeyDown, Key: key));
        world.Frame();
    }

    [Fact]
    public void A_key_clicks_its_button_once_however_long_it_is_held()
    {
        using var world = new TestWorld();
        var undo = Add(TestWorld.Canvas(), 500, KeyPress.Parse("Ctrl+Z"));
        // The modifiers have to match as well, so a bare Z does not set off Ctrl+Z.
        Press(world, new(Key.Z));
        Assert.Equal(0, undo.Clicks);
        Press(world, new(Key.Z, Control: true));
        Press(world, new(Key.Z, Control: true, IsRepeated: true));
        Assert.Equal(1, undo.Clicks);
    }

    [Fact]
    public void Of_several_buttons_the_uppermost_that_a_pointer_could_reach_is_clicked()
    {
        using var world = new TestWorld();
        var canvas = TestWorld.Canvas();
        var buttons = new[]
        {
            Add(canvas, 300, new KeyPress(Key.Enter)),
            Add(canvas, 600, new KeyPress(Key.Enter)),
            Add(canvas, 900, new KeyPress(Key.Enter)),
        };
        // The cover spans the heights 750 to 1050 and hides the third button, which reaches from
        // 850 to 950. The second, from 550 to 650, stays free and goes before the first, which was
        // made earlier.
        TestWorld.Box(canvas, "cover", new(500, 900), new(300, 300));
        Press(world, new(Key.Enter));
        Assert.Equal([0, 1, 0], buttons.Select(static button => button.Clicks));
    }

    /// <summary>
    /// Takes the keyboard and ignores what it gets, as the test needs only something that is
    /// selected.
    /// </summary>
    sealed class Field : Component, IKeyboardTarget
    {
        public Rect? Caret => null;

        public void OnSelect(bool selected) { }

        public void OnText(string text) { }

        public void OnComposing(string text) { }

        public void OnKey(KeyPress key) { }
    }

    [Fact]
    public void Tab_and_the_arrows_choose_what_enter_clicks_until_it_is_covered_or_the_mouse_is_used()
    {
        using var world = new TestWorld();
        var canvas = TestWorld.Canvas();
        var main = Add(canvas, 200, new KeyPress(Key.Enter));
        // Two above and two below, made in another order than they are read.
        Choosable[] choices =
        [
            .. new Vector2[] { new(700, 800), new(300, 810), new(700, 600), new(300, 600) }.Select(at =>
                TestWorld.Box(canvas, "choice", at, new(100, 100)).Add<Choosable>()
            ),
        ];

        // Each call presses Enter itself, so the numbers are running totals: either the chosen one
        // rises by one, or none does and main takes the click.
        void Expect(int upperRight, int upperLeft, int lowerRight, int lowerLeft)
        {
            world.Run(.5f); // A quick Enter would belong to the last one.
            Press(world, new(Key.Enter));
            Assert.Equal([upperRight, upperLeft, lowerRight, lowerLeft], choices.Select(static choice => choice.Clicks));
        }

        Expect(0, 0, 0, 0);
        Press(world, new(Key.Right)); // The first arrow chooses something, as Tab does.
        Expect(0, 1, 0, 0);
        // Tab goes row by row from left to right: upper left, upper right, lower left, lower
        // right.
        Press(world, new(Key.Tab));
        Expect(1, 1, 0, 0);
        Press(world, new(Key.Down));
        Expect(1, 1, 1, 0);
        Press(world, new(Key.Left));
        Expect(1, 1, 1, 1);
        // One step back from the lower left is the upper right, at the end of the row above.
        Press(world, new(Key.Tab, Shift: true));
        Expect(2, 1, 1, 1);
        Assert.Equal(1, main.Clicks);

        // This hides the upper right choice, which is the chosen one, so Enter falls back to main.
        TestWorld.Box(canvas, "cover", new(700, 800), new(200, 200));
        Expect(2, 1, 1, 1);
        Press(world, new(Key.Tab));
        // Both events wait in the queue until the first frame inside Expect. They hit no button,
        // yet they drop what Tab has chosen, so main gets its third click.
        Engine.Input.Add(new(InputKind.PointerDown, new(10, 10)));
        Engine.Input.Add(new(InputKind.PointerUp, new(10, 10)));
        Expect(2, 1, 1, 1);
        Assert.Equal(3, main.Clicks);
    }

    [Fact]
    public void An_arrow_goes_to_the_wide_button_right_below_and_not_past_it()
    {
        using var world = new TestWorld();
        var canvas = TestWorld.Canvas();
        // Measured from middle to middle, "tab" lies almost straight below "refit", 40 to the
        // right and 300 down, while "play" is 440 to the left and 150 down. But "play" reaches
        // from 50 to 750 across and "refit" from 690 to 990, so they overlap and the nearer row
        // has to win.
        Choosable[] rows =
        [
            TestWorld.Box(canvas, "refit", new(840, 900), new(300, 100)).Add<Choosable>(),
            TestWorld.Box(canvas, "play", new(400, 750), new(700, 150)).Add<Choosable>(),
            TestWorld.Box(canvas, "tab", new(880, 600), new(300, 100)).Add<Choosable>(),
        ];
        Press(world, new(Key.Tab));
        Press(world, new(Key.Down));
        Press(world, new(Key.Enter));
        Assert.Equal([0, 1, 0], rows.Select(static row => row.Clicks));
    }

    [Fact]
    public void Tab_comes_to_a_cross_last_and_the_arrows_change_a_slider_that_is_chosen()
    {
        using var world = new TestWorld();
        var canvas = TestWorld.Canvas();
        var cross = TestWorld.Box(canvas, "cross", new(900, 900), new(100, 100)).Add<Choosable>();
        // By its place at the top the cross would come first; this mark puts it behind the slider.
        cross.Object.Add<LastChosen>();
        var slider = TestWorld.Box(canvas, "slider", new(300, 600), new(100, 100)).Add<Slider>();
        slider.Value = .5f;
        Press(world, new(Key.Tab));
        // The arrow adds a tenth to the value instead of moving the choice, so the next Tab still
        // starts from the slider.
        Press(world, new(Key.Right));
        Assert.Equal(.6f, slider.Value, 3);
        Press(world, new(Key.Tab));
        Press(world, new(Key.Enter));
        Assert.Equal(1, cross.Clicks);
    }

    [Fact]
    public void Tab_goes_on_from_the_place_of_a_button_that_its_press_has_taken_away()
    {
        using var world = new TestWorld();
        var canvas = TestWorld.Canvas();
        var rows = new[] { 900, 700, 500 }
            .Select(height => TestWorld.Box(canvas, "row", new(300, height), new(100, 100)).Add<Choosable>())
            .ToArray();
        Press(world, new(Key.Tab));
        Press(world, new(Key.Tab));
        // The second row is the chosen one when it goes. Tab has to go on to the third and not
        // begin again at the first.
        rows[1].Object.SetActive(false);
        Press(world, new(Key.Tab));
        Press(world, new(Key.Enter));
        Assert.Equal([0, 0, 1], rows.Select(static row => row.Clicks));
    }

    [Fact]
    public void A_closed_panel_gives_the_choice_back_to_what_was_chosen_before_it()
    {
        using var world = new TestWorld();
        var canvas = TestWorld.Canvas();
        var below = new[] { 900, 300 }
            .Select(height => TestWorld.Box(canvas, "below", new(500, height), new(100, 100)).Add<Choosable>())
            .ToArray();
        Press(world, new(Key.Tab));
        Press(world, new(Key.Tab));
        // The panel spans 150 to 1050 in height and so covers both buttons below, of which the
        // second is chosen. Tab can then reach only the one inside, and after the panel is gone
        // Enter must click the second again.
        var panel = TestWorld.Box(canvas, "panel", new(500, 600), new(900, 900));
        var inside = TestWorld.Box(panel, "inside", new(0, 0), new(100, 100)).Add<Choosable>();
        Press(world, new(Key.Tab));
        Press(world, new(Key.Enter));
        panel.Destroy();
        world.Run(.5f); // A quick Enter would belong to the last one.
        Press(world, new(Key.Enter));
        Assert.Equal((1, 0, 1), (inside.Clicks, below[0].Clicks, below[1].Clicks));
    }

    [Fact]
    public void A_press_that_has_to_wait_is_not_lost()
    {
        using var world = new TestWorld();
        var button = Add(TestWorld.Canvas(), 500, new KeyPress(Key.H));
        bool isOver = false;
        // The condition is a function, so the change of isOver below takes effect without another
        // call.
        Engine.Input.HoldUntil(() => isOver);
        Press(world, new(Key.H));
        Assert.Equal(0, button.Clicks);
        isOver = true;
        Assert.True(Engine.Input.HasWaiting); // A hidden window would otherwise sleep until the next event.
        world.Frame();
        Assert.Equal(1, button.Clicks);
    }

    [Fact]
    public void Keys_click_nothing_while_they_write_or_while_a_button_of_the_mouse_is_held()
    {
        using var world = new TestWorld();
        var button = Add(TestWorld.Canvas(), 500, new KeyPress(Key.H));
        Engine.Input.Selected = new SceneObject("field").Add<Field>();
        Press(world, new(Key.H));
        // The field has to let go first, or the second press would not show that the held mouse
        // button alone stops the key.
        Engine.Input.Selected = null;
        Engine.Input.Add(new(InputKind.PointerDown, new(100, 100)));
        Press(world, new(Key.H));
        Assert.Equal(0, button.Clicks);
    }
}
