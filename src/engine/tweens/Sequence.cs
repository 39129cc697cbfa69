/*
 * Plays child tweens and callbacks at fixed times on one timeline. The building methods add items
 * and extend Duration; Apply then compares the new time with the previous one, and Play seeks the
 * tweens touched by that interval and runs the callbacks crossed in it. It works in both
 * directions, and a restart finishes the old pass before it rewinds.
 */
namespace Pelvane;

/// <summary>A timeline of tweens, callbacks and pauses.</summary>
public sealed class Sequence : Tween
{
    readonly record struct Item(float At, Tween? Tween, Action? Call);

    readonly List<Item> items = [];
    /// <summary>
    /// previous starts below zero so that a callback at time 0 counts as crossed.
    /// </summary>
    float lastStart,
        previous = -1;
    int lastPass;

    public Sequence Append(Tween tween) => Insert(Duration, tween);

    /// <summary>Adds a tween that starts together with the one added last.</summary>
    public Sequence Join(Tween tween) => Insert(lastStart, tween);

    public Sequence Insert(float time, Tween tween)
    {
        Engine.Tweens.Adopt(tween);
        lastStart = time;
        items.Add(new(time, tween, null));
        Duration = Math.Max(Duration, time + tween.Length);
        return this;
    }

    public Sequence AppendPause(float seconds)
    {
        // A Join after a pause starts with the pause, not after it. After a 2 second tween and a
        // pause of 1, Join starts at 2 and Append at 3.
        lastStart = Duration;
        Duration += seconds;
        return this;
    }

    public Sequence AppendCall(Action call) => InsertCall(Duration, call);

    public Sequence InsertCall(float time, Action call)
    {
        // lastStart is left alone, so a Join after a callback still lines up with the tween or
        // pause before it.
        items.Add(new(time, null, call));
        Duration = Math.Max(Duration, time);
        return this;
    }

    protected override void Begin() { }

    protected override void Apply(float time, float progress, int pass)
    {
        if (pass != lastPass)
        {
            // A new pass is a restart when time has jumped back or more than one pass has gone by.
            bool restarts = time < previous || pass - lastPass > 1;
            if (restarts)
            {
                // Going beyond the end finishes the remaining tweens and runs the callbacks still
                // due before everything is rewound.
                Play(previous, Duration + 1);
                Rewind();
                previous = -1;
            }
            lastPass = pass;
        }
        Play(previous, time);
        previous = time;
    }

    void Play(float from, float to)
    {
        if (to >= from)
            foreach (var item in items)
            {
                // At the sequence's end each tween is sent to its own end, so that rounding cannot leave one unfinished.
                if (item.Tween != null)
                {
                    // Testing the old time against the tween's end gives it one last seek on the
                    // step that passes it. For a tween from 1 to 3, the step 2.9 to 3.2 seeks it,
                    // and 3.2 to 3.4 does not.
                    if (to >= item.At && from <= item.At + item.Tween.Length)
                        item.Tween.Seek(to >= Duration ? Math.Max(to - item.At, item.Tween.Length) : to - item.At);
                }
                else if (item.At > from && item.At <= to)
                    Guard.Run("Sequence: callback", item.Call!);
            }
        else
            for (int i = items.Count - 1; i >= 0; i--)
            {
                var item = items[i];
                if (item.Tween != null)
                {
                    if (from >= item.At && to <= item.At + item.Tween.Length)
                        item.Tween.Seek(Math.Max(0, to - item.At));
                }
                else if (item.At >= to && item.At < from)
                    Guard.Run("Sequence: callback", item.Call!);
            }
    }

    void Rewind()
    {
        // In reverse, so that where tweens share a property, the one added first sets it last.
        for (int i = items.Count - 1; i >= 0; i--)
            items[i].Tween?.Seek(0);
    }
}
