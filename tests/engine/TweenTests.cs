/*
 * Checks when tweens start, finish, repeat and stop, with the time advanced by hand. Tweens made
 * from a transform or through ValueTweens progress as the world runs its frames, and Engine.Tweens
 * can kill, count and sequence them. The expected values follow from linear easing or from end
 * positions, so they can be worked out on paper. A TestWorld has to exist before the first tween
 * is made.
 */
using System.Numerics;

namespace Pelvane.Tests;

public class TweenTests
{
    [Fact]
    public void After_the_delay_the_start_callback_runs_before_the_start_value_is_read()
    {
        using var world = new TestWorld();
        var t = new SceneObject("card").Transform;
        // After 1 second the tween is half done. Read after the callback, the start value is 8 and
        // the middle is 9; read before it, the middle would be 5.
        t.MoveTo(new(10, 0, 0), 1).Delay(.5f).Ease(Ease.Linear).OnStart(() => t.Position = new(8, 0, 0));
        world.Run(.4f);
        Assert.Equal(0, t.Position.X);
        world.Run(.6f);
        Assert.InRange(t.Position.X, 8.9f, 9.1f);
    }

    [Fact]
    public void Killing_completes_only_when_asked_to()
    {
        using var world = new TestWorld();
        int completed = 0;
        var t = new SceneObject("card").Transform;
        t.MoveTo(new(10, 0, 0), 1).OnComplete(() => completed++);
        world.Frame(3);
        Engine.Tweens.Kill(t);
        world.Run(2);
        Assert.Equal(0, completed);
        Assert.True(t.Position.X < 5);

        t.MoveTo(new(10, 0, 0), 1).OnComplete(() => completed++);
        // With complete set, Kill moves the card to its end and calls OnComplete before it
        // returns. The run that follows proves that the callback does not come a second time.
        Engine.Tweens.Kill(t, complete: true);
        Assert.Equal((1, 10), (completed, t.Position.X));
        world.Run(2);
        Assert.Equal(1, completed);
    }

    [Fact]
    public void It_ends_silently_with_its_owner()
    {
        using var world = new TestWorld();
        bool called = false;
        var o = new SceneObject("card");
        Engine.Tweens.Call(.5f, () => called = true, o);
        o.Transform.MoveTo(Vector3.One, .5f).OnComplete(() => called = true);
        // Destroying the object drops both the delayed call and the tween of its transform, and
        // neither callback runs.
        o.Destroy();
        world.Run(1);
        Assert.False(called);
        Assert.Equal(0, Engine.Tweens.Count);
    }

    [Fact]
    public void The_later_tween_of_one_property_wins_and_none_is_stopped()
    {
        using var world = new TestWorld();
        var t = new SceneObject("card").Transform;
        t.MoveTo(new(-10, 0, 0), 2);
        t.MoveTo(new(10, 0, 0), 1);
        // Both tweens write the position in the same frame, and the one made later writes last. It
        // ends after 1 second, and the first, which has kept running unseen, then takes the card
        // to -10 at 2 seconds.
        world.Run(.9f);
        Assert.True(t.Position.X > 5);
        world.Run(1.5f);
        Assert.Equal(-10, t.Position.X, 3);
    }

    [Theory]
    [InlineData(Looping.Restart, 1.25f, .25f)]
    [InlineData(Looping.Yoyo, 1.25f, .75f)]
    public void Loops_start_again_or_go_back(Looping kind, float time, float expected)
    {
        using var world = new TestWorld();
        float value = 0;
        // A loop count of -1 repeats without end. At 1.25 seconds the second pass is a quarter
        // done: Restart has climbed to .25, while Yoyo has come down from 1 to .75.
        ValueTweens.Run(null, () => value, v => value = v, 1f, 1).Ease(Ease.Linear).Loop(-1, kind);
        // Rounding keeps a small error in the division from costing a whole frame.
        world.Frame((int)MathF.Round(time / TestWorld.Step));
        Assert.Equal(expected, value, 2);
    }

    [Fact]
    public void A_sequence_plays_its_parts_in_time_and_again()
    {
        using var world = new TestWorld();
        var t = new SceneObject("card").Transform;
        var calls = new List<float>();
        // One pass takes 1 second: the move runs from 0 to .5 with the scaling joined to its
        // start, the pause lasts until .75, the call comes there, and the second move ends at 1.
        Engine
            .Tweens.Sequence(t)
            .Append(t.MoveTo(new(1, 0, 0), .5f))
            .Join(t.ScaleTo(2, .25f))
            .AppendPause(.25f)
            .AppendCall(() => calls.Add(t.Position.X))
            .Append(t.MoveTo(new(3, 0, 0), .25f))
            .Loop(2);
        world.Run(.6f);
        Assert.Equal(1, t.Position.X, 3);
        Assert.Equal(2, t.LocalScale.X, 3);
        world.Run(.6f);
        // At 1.2 seconds the second pass is .2 old. The card must be on its way from 0 to 1 again,
        // not continuing from 3.
        Assert.InRange(t.Position.X, 0, .99f);
        world.Run(2);
        Assert.Equal([1f, 1f], calls);
        Assert.Equal(3, t.Position.X, 3);
    }

    [Fact]
    public void A_whole_cascade_runs_without_garbage()
    {
        using var world = new TestWorld();
        var cards = Enumerable.Range(0, 52).Select(i => new SceneObject("card " + i).Transform).ToArray();
        for (int i = 0; i < 52; i++)
        {
            cards[i].MoveTo(new(i, 0, 0), .5f).Delay(i * .02f);
            cards[i].ScaleTo(2, .5f).Delay(i * .02f);
            cards[i].RotateTo(new Vector3(0, 0, 90), .5f).Delay(i * .02f);
        }
        // These frames run before the measurement, so that what is allocated once at the start is
        // not counted.
        world.Frame(10);
        // The counter covers the calling thread alone, which is the one that runs the frames. The
        // measured second includes cards that begin, move and finish.
        long before = GC.GetAllocatedBytesForCurrentThread();
        world.Frame(60);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        // The last card waits 51 * .02 = 1.02 seconds and arrives at 1.52, so it needs this extra
        // time.
        world.Run(1);
        Assert.All(cards, (t, i) => Assert.Equal(i, t.Position.X));
    }
}
