namespace Pelvane;

public enum Looping
{
    Restart,
    Yoyo,
}

/// <summary>
/// An animation of a value over time. After the delay, the start callback runs and then the start value is read. The completion callback
/// runs after the last value is written. Of two tweens on one property both run, and the later one wins.
/// </summary>
public abstract class Tween : IWait
{
    const float Forever = float.PositiveInfinity;

    float delay;
    double position; // A float would lose precision in tweens that loop for days.
    int loops = 1;
    Looping looping;
    Action? onStart,
        onStep,
        onComplete,
        onKill;
    bool begun,
        ended;

    protected Ease Easing;
    internal bool Nested;
    internal object? Target;
    internal EngineObject? Owner;
    internal object? Key;
    internal bool IsUnscaled;

    /// <summary>The seconds of one loop, without the delay.</summary>
    public float Duration { get; protected set; }
    public bool IsPaused { get; private set; }
    public bool IsOver { get; private set; }
    public bool IsPlaying => !IsOver && !IsPaused;
    internal float SecondsUntilDue
    {
        get
        {
            if (!IsPlaying)
                return Forever;
            float left = MathF.Max(0, (float)(delay - position));
            return IsUnscaled ? left : Engine.Clock.ToUnscaled(left);
        }
    }
    internal float Length => loops < 0 ? Forever : delay + Duration * loops;

    // ---- configuration ----

    public Tween Delay(float seconds)
    {
        delay = Math.Max(0, seconds);
        return this;
    }

    public Tween Ease(Ease ease)
    {
        Easing = ease;
        return this;
    }

    /// <param name="count">The number of loops, or -1 to loop forever.</param>
    public Tween Loop(int count, Looping kind = Looping.Restart)
    {
        loops = count == 0 ? 1 : count;
        looping = kind;
        return this;
    }

    /// <summary>Makes the tween use unscaled time, so that it runs while the game is paused.</summary>
    public Tween Unscaled(bool unscaled = true)
    {
        IsUnscaled = unscaled;
        return this;
    }

    /// <summary>Sets a key by which <see cref="TweenSet.Kill"/> finds the tween.</summary>
    public Tween Named(object key)
    {
        Key = key;
        return this;
    }

    public Tween OnStart(Action call)
    {
        onStart += call;
        return this;
    }

    public Tween OnStep(Action call)
    {
        onStep += call;
        return this;
    }

    public Tween OnComplete(Action call)
    {
        onComplete += call;
        return this;
    }

    public Tween OnKill(Action call)
    {
        onKill += call;
        return this;
    }

    // ---- playback ----

    public Tween Pause()
    {
        IsPaused = true;
        return this;
    }

    public Tween Play()
    {
        IsPaused = false;
        return this;
    }

    /// <summary>Stops the tween where it is, without calling the completion callback.</summary>
    public void Kill()
    {
        if (IsOver)
            return;
        IsOver = true;
        Call(onKill, nameof(onKill));
    }

    /// <summary>Jumps to the end and calls the completion callback once.</summary>
    public void Complete()
    {
        if (IsOver)
            return;
        Seek(loops < 0 ? delay + Duration : Length);
        Finish();
    }

    /// <summary>Seeks to a time in seconds, counting the delay, and then plays or pauses.</summary>
    public void GoTo(float time, bool play = false)
    {
        if (IsOver)
            return;
        position = time;
        Seek(time);
        IsPaused = !play;
    }

    /// <summary>Advances the tween by some seconds. Returns false when it is over.</summary>
    internal bool Step(float step)
    {
        if (IsOver)
            return false;
        if (Owner is { Destroyed: true })
        {
            IsOver = true;
            return false;
        }
        if (IsPaused)
            return true;
        position += step;
        if (position < delay)
            return true;
        Seek(position);
        if (!IsOver && position >= Length)
            Finish();
        return !IsOver;
    }

    void Finish()
    {
        if (ended)
            return;
        ended = IsOver = true;
        Call(onComplete, nameof(onComplete));
        Call(onKill, nameof(onKill));
    }

    /// <summary>Writes the value for a time. A sequence may also seek backwards.</summary>
    internal void Seek(double time)
    {
        if (Owner is { Destroyed: true })
            return;
        double run = time - delay;
        if (run < 0 && !begun)
            return;
        if (!begun)
        {
            begun = true;
            Call(onStart, nameof(onStart));
            if (IsOver)
                return;
            Begin();
        }
        int pass = Duration <= 0 ? 0 : (int)Math.Clamp(run / Duration, 0, int.MaxValue - 1);
        if (loops > 0 && pass >= loops)
            pass = loops - 1;
        float at = Duration <= 0 ? 0 : (float)Math.Clamp(run - (double)pass * Duration, 0, Duration);
        if (Duration <= 0 && run >= 0)
            Apply(0, 1, pass);
        else
        {
            bool back = looping == Looping.Yoyo && pass % 2 == 1;
            float time1 = back ? Duration - at : at;
            Apply(time1, Easing.At(time1 / Duration), pass);
        }
        Call(onStep, nameof(onStep));
        if (Nested && !ended && run >= Duration * loops && loops > 0)
        {
            ended = true;
            Call(onComplete, nameof(onComplete));
        }
        else if (Nested && ended && run < Duration * loops)
            ended = false;
    }

    /// <summary>Reads the start value.</summary>
    protected abstract void Begin();

    /// <param name="time">The seconds into the current loop.</param>
    /// <param name="progress">The eased progress of the current loop, from 0 to 1.</param>
    protected abstract void Apply(float time, float progress, int pass);

    static void Call(Action? callback, string what)
    {
        if (callback == null)
            return;
        try
        {
            callback();
        }
        catch (Exception e)
        {
            Log.Error("Tween: " + what, e);
        }
    }
}
