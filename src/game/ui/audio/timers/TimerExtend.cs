namespace Tovak.Framework.Audio.TimeExtend;

/// <summary>A countdown that reports its progress.</summary>
/// <param name="onUpdate">Receives the progress from 0 to 1 in every frame.</param>
/// <param name="onComplete">Called at the end, and in a loop at the end of each round.</param>
/// <param name="ignoreTimeScale">Whether the countdown goes on while the game is paused.</param>
public sealed class Timer(float seconds, Action? onComplete, Action<float>? onUpdate, bool isLoop, bool ignoreTimeScale)
{
    float elapsed;

    public bool IsOver { get; private set; }

    public void Stop() => IsOver = true;

    internal void Update()
    {
        elapsed += ignoreTimeScale ? Engine.Clock.UnscaledStep : Engine.Clock.Step;
        bool isRoundOver = elapsed >= seconds;
        IsOver = isRoundOver && !isLoop;
        onUpdate?.Invoke(isRoundOver ? 1 : elapsed / seconds);
        if (!isRoundOver)
            return;
        elapsed = 0;
        onComplete?.Invoke();
    }
}

/// <summary>Runs the countdowns of <see cref="TimerExtend"/>.</summary>
[MonoSingletonPath("TimerEntity")]
public sealed class TimerDriver : MonoSingleton<TimerDriver>
{
    internal readonly Dictionary<string, Timer> Timers = [];

    protected override void OnUpdate()
    {
        foreach (var (flag, timer) in Timers.ToArray()) // A callback may add and remove timers.
        {
            if (!timer.IsOver)
                Guard.Run(flag, timer.Update);
            if (timer.IsOver && Timers.GetValueOrDefault(flag) == timer)
                Timers.Remove(flag);
        }
    }
}

/// <summary>Countdowns by name. A new one takes the place of the one with its name.</summary>
public static class TimerExtend
{
    [Unused]
    public static Timer AddTimer(
        string flag,
        float seconds,
        Action? onComplete = null,
        Action<float>? onUpdate = null,
        bool isLoop = false,
        bool ignoreTimeScale = false
    )
    {
        RemoveTimer(flag);
        return TimerDriver.Instance.Timers[flag] = new(seconds, onComplete, onUpdate, isLoop, ignoreTimeScale);
    }

    public static Timer? GetTimer(string flag) => TimerDriver.Instance.Timers.GetValueOrDefault(flag);

    public static void RemoveTimer(string flag) => GetTimer(flag)?.Stop();
}
