/*
 * Checks which presses count when they follow each other quickly, with the mouse and with the
 * Enter key. Add puts a counting target on top of those already there, and Press lets a pause go
 * by before it queues one press and runs the frame that handles it. The tests then compare click
 * counts, often with an upper target that goes away on its first click and so uncovers the one
 * below.
 */
using System.Numerics;

namespace Pelvane.Tests;

public sealed class PressSeriesTests : IDisposable
{
    static readonly Vector2 place = new(500, 500);

    /// <summary>
    /// Initializers run in the order they are written, so the engine has started before the canvas
    /// is made.
    /// </summary>
    readonly TestWorld world = new();
    readonly SceneObject canvas = TestWorld.Canvas();

    public void Dispose() => world.Dispose();

    sealed class Target : Component, IPointerClick
    {
        public Action? Clicked;
        public int Clicks;

        public void OnPointerClick(PointerEvent e)
        {
            Clicks++;
            Clicked?.Invoke();
        }
    }

    Target Add(bool isCard = false)
    {
        var target = TestWorld.Box(canvas, "target", place, new(100, 100)).Add<Target>();
        // Enter reaches the same target as the pointer, so a test can run both ways and expect the
        // same counts.
        target.Object.Add<Shortcut>().Keys = [new(Key.Enter)];
        if (isCard)
            target.Object.Add<PressedQuickly>();
        return target;
    }

    /// <param name="pause">The seconds since the last press. The window system calls quick presses in one place a series.</param>
    void Press(bool isKey, float pause = 1)
    {
        world.Run(pause);
        if (isKey)
            Engine.Input.Add(new(InputKind.KeyDown, Key: new(Key.Enter)));
        else
        {
            Engine.Input.Add(new(InputKind.PointerDown, place, Clicks: pause < .5f ? 2 : 1));
            Engine.Input.Add(new(InputKind.PointerUp, place));
        }
        world.Frame();
    }

    [Theory]
    [InlineData(false, false, .2f, true)]
    [InlineData(true, false, .2f, false)]
    [InlineData(true, false, .3f, false)]
    [InlineData(true, false, .6f, true)]
    [InlineData(true, true, .2f, false)]
    [InlineData(true, true, .3f, true)]
    [InlineData(true, true, .6f, true)]
    public void A_press_counts_at_once_on_the_same_object_and_after_a_pause_on_what_has_come_there(
        bool isOther,
        bool isCard,
        float pause,
        bool counts
    )
    {
        foreach (bool isKey in (bool[])[false, true])
        {
            var below = Add(isCard);
            var first = Add(isCard);
            // The first click removes the upper target, so the second press meets the lower one.
            // There it is dropped after .3 seconds and counts after .6, while with PressedQuickly
            // .3 is enough.
            if (isOther)
                first.Clicked = first.Object.Destroy;
            Press(isKey);
            Press(isKey, pause);
            Assert.Equal(counts ? 2 : 1, first.Clicks + below.Clicks);
            below.Object.Destroy();
            first.Object.Destroy();
        }
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Who_goes_on_pressing_quickly_begins_nothing_else_until_he_pauses(bool isKey)
    {
        var below = Add();
        var first = Add();
        first.Clicked = () => first.Object.SetActive(false);
        Press(isKey);
        // These presses last four seconds together, yet none reaches the lower target: the pause
        // is measured from the last press, not from the first.
        for (int i = 0; i < 10; i++)
            Press(isKey, .4f);
        first.Object.SetActive(true); // It is back, and may have another meaning now.
        Press(isKey, .4f);
        Assert.Equal((1, 0), (first.Clicks, below.Clicks));
        Press(isKey, .6f);
        Assert.Equal(2, first.Clicks);
    }

    [Fact]
    public void Another_key_and_one_that_code_presses_count_at_once_and_none_does_after_the_end_of_a_series()
    {
        var target = Add();
        Press(isKey: true);
        Engine.Input.EndSeries();
        Press(isKey: true, pause: .1f);
        Assert.Equal(1, target.Clicks);
        Engine.Input.Press(new(Key.Enter));
        Assert.Equal(2, target.Clicks);
        Engine.Input.EndSeries();
        // F2 is handled in the first frame of the pause, so the Enter behind it counts although it
        // comes quickly.
        Engine.Input.Add(new(InputKind.KeyDown, Key: new(Key.F2)));
        Press(isKey: true, pause: .1f);
        Assert.Equal(3, target.Clicks);
    }
}
