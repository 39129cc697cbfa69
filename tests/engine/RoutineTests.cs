/*
 * Checks when the steps of a routine run and what ends them. The tests start iterators on an empty
 * Worker component, move the engine on by whole frames and read what the steps have left in
 * captured variables. The first step runs inside StartRoutine, so a variable that takes its result
 * is not yet set during that step.
 */
using System.Collections;

namespace Pelvane.Tests;

public class RoutineTests
{
    sealed class Worker : Component;

    [Fact]
    public void The_first_step_runs_inside_the_call_and_later_ones_once_a_frame()
    {
        using var world = new TestWorld();
        var steps = new List<int>();
        IEnumerator Count()
        {
            for (int i = 0; ; i++)
            {
                steps.Add(Engine.Clock.Frame);
                yield return null;
            }
        }
        new SceneObject("w").Add<Worker>().StartRoutine(Count());
        Assert.Equal([0], steps);
        world.Frame(3);
        Assert.Equal([0, 1, 2, 3], steps);
    }

    [Fact]
    public void A_routine_that_stops_itself_reaches_its_next_wait_and_no_further()
    {
        using var world = new TestWorld();
        var worker = new SceneObject("w").Add<Worker>();
        string reached = "";
        IEnumerator Work()
        {
            yield return null;
            // Stopping does not cut off the step that is running: the next line still runs, and
            // only the wait after it is never resumed.
            worker.StopRoutines();
            reached = "after the stop";
            yield return null;
            reached = "too far";
        }
        worker.StartRoutine(Work());
        world.Frame(5);
        Assert.Equal("after the stop", reached);
    }

    [Fact]
    public void A_routine_that_is_stopped_by_its_inner_one_does_not_go_on_behind_it()
    {
        using var world = new TestWorld();
        var worker = new SceneObject("w").Add<Worker>();
        bool wentOn = false;
        Routine? outer = null;
        IEnumerator Inner()
        {
            // This wait lets StartRoutine return and fill outer before the next line reads it.
            yield return null;
            outer!.Stop();
        }
        IEnumerator Outer()
        {
            yield return Inner();
            wentOn = true;
        }
        outer = worker.StartRoutine(Outer());
        world.Frame(3);
        Assert.False(wentOn);
    }

    [Fact]
    public void Inner_routines_waits_and_hiding()
    {
        using var world = new TestWorld();
        var worker = new SceneObject("w").Add<Worker>();
        float inner = 0,
            real = 0;
        IEnumerator Inner()
        {
            yield return Wait.Seconds(.5f);
            inner = Engine.Clock.Time;
        }
        IEnumerator Outer()
        {
            yield return Inner();
            yield return Wait.RealSeconds(.5f);
            real = Engine.Clock.UnscaledTime;
        }
        worker.StartRoutine(Outer());
        // This comes to 32 frames, about .533 seconds. The wait of .5 may end at frame 30 or 31 to
        // fall within the range below.
        world.Run(.52f);
        Assert.InRange(inner, .499f, .52f);
        // Scaled time stands still from here, so the outer routine gets on only if its second wait
        // follows unscaled time.
        Engine.Clock.Scale = 0;
        world.Run(.55f);
        Assert.InRange(real, .99f, 1.06f);

        Engine.Clock.Scale = 1;
        bool ended = false;
        IEnumerator Ended()
        {
            // The loop has no end of its own, so finally runs only when hiding the object disposes
            // the iterator. That happens inside SetActive, as no frame follows before the check.
            try
            {
                while (true)
                    yield return null;
            }
            finally
            {
                ended = true;
            }
        }
        worker.StartRoutine(Ended());
        worker.Object.SetActive(false);
        Assert.True(ended);
        Assert.Equal(0, world.Errors);
    }
}
