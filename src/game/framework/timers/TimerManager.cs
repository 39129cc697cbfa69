/// <summary>A timer's callback. It receives the arguments that the timer was given.</summary>
public delegate void CommonCallBackN(object?[] keyvalueArr);

/// <summary>A fixed-step callback.</summary>
public delegate void CommonCallBack1(object? value);

/// <summary>
/// Timers in milliseconds, and callbacks at a fixed 60 Hz. Each has an owner and ends when the owner is destroyed. Their clock runs on
/// while the machine sleeps, and ignores changes to the system clock.
/// </summary>
public sealed class TimerManager : MonoSingleton_Zanth<TimerManager>, IWaitsForTime
{
    sealed class TimeEntity(int code, int delay, long maxCount, CommonCallBackN callBack, object thisObject, object?[]? args)
    {
        public readonly int code = code,
            delay = delay;
        public readonly CommonCallBackN callBack = callBack;
        public readonly object thisObject = thisObject;
        public readonly object?[]? args = args;
        public long oldTime,
            maxCount = maxCount;
        public bool isRemove;
    }

    readonly FixedSteps steps = new();
    readonly long createdUtcMilliseconds = Engine.Clock.UtcMilliseconds;
    readonly double createdRealSeconds = Engine.Clock.Real;
    List<TimeEntity> _timeMap = [];
    int timeCount;

    /// <summary>Unix time in milliseconds: the system time when this manager was created, plus the monotonic time since.</summary>
    public long GetTimeMiniStamp() => createdUtcMilliseconds + (long)Math.Round((Engine.Clock.Real - createdRealSeconds) * 1000);

    /// <summary>
    /// Starts a timer that fires every <paramref name="delay"/> milliseconds. With <paramref name="immediate"/>, the first call happens at
    /// once.
    /// </summary>
    /// <returns>The timer's number, from 1 upwards.</returns>
    public int Add(
        CommonCallBackN callBack,
        object thisObject,
        int delay,
        uint maxCount = 1,
        bool immediate = false,
        object?[]? args = null
    )
    {
        var timer = new TimeEntity(++timeCount, delay, maxCount, callBack, thisObject, args) { oldTime = GetTimeMiniStamp() };
        if (immediate)
        {
            Fire(timer);
            timer.maxCount--;
        }
        if (!immediate || timer.maxCount > 0)
            _timeMap.Add(timer);
        return timer.code;
    }

    public int SetTimeout(CommonCallBackN callBack, object thisObject, int delay, object?[]? args = null) =>
        Add(callBack, thisObject, delay, maxCount: 1, immediate: false, args);

    public bool Remove(int code) => MarkRemoved(_timeMap.FindLast(timer => timer.code == code));

    [Unused]
    public bool ClearTimeout(int key) => Remove(key);

    /// <summary>
    /// Removes the newest timer with this callback. If that timer has another owner, it keeps running and the result is still true.
    /// </summary>
    [Unused]
    public bool RemoveByCallBack(object? thisObject, CommonCallBackN callBack)
    {
        var timer = _timeMap.FindLast(timer => timer.callBack == callBack);
        return timer != null && thisObject != null && timer.thisObject != thisObject || MarkRemoved(timer);
    }

    public bool RemoveByObject(object obj)
    {
        bool found = false;
        foreach (var timer in _timeMap)
            if (timer.thisObject == obj)
                found = MarkRemoved(timer);
        return found;
    }

    [Unused]
    public void removeAll()
    {
        foreach (var timer in _timeMap)
            MarkRemoved(timer);
        _timeMap = []; // A running update may still iterate over the old list.
    }

    static bool MarkRemoved(TimeEntity? timer) => timer != null && (timer.isRemove = true);

    float IWaitsForTime.SecondsUntilDue
    {
        get
        {
            long now = GetTimeMiniStamp(),
                least = long.MaxValue;
            foreach (var timer in _timeMap)
                if (timer.delay > 0)
                    least = Math.Min(least, timer.oldTime + timer.delay - now);
            return least == long.MaxValue ? float.PositiveInfinity : MathF.Max(0, least / 1000f);
        }
    }

    protected override void OnUpdate()
    {
        steps.Advance(GetTimeMiniStamp());
        long now = GetTimeMiniStamp();
        var timers = _timeMap;
        for (int i = timers.Count - 1; i >= 0; i--) // Going backwards skips the timers that callbacks add.
        {
            var timer = timers[i];
            if (timer.isRemove || !timer.thisObject.IsAlive())
            {
                timers.RemoveAt(i);
                continue;
            }
            long periods = timer.delay > 0 ? (now - timer.oldTime) / timer.delay : 0;
            if (periods == 0)
                continue;
            timer.oldTime += periods * timer.delay;
            timer.maxCount -= periods; // Missed periods count as calls but are not repeated.
            if (timer.maxCount <= 0)
                timers.RemoveAt(i);
            Fire(timer);
        }
    }

    static void Fire(TimeEntity timer)
    {
        try
        {
            timer.callBack(timer.args is { Length: > 0 } given ? [.. given] : []);
        }
        catch (Exception e)
        {
            Log.Error($"Timer of {timer.thisObject.GetType().Name}", e);
        }
    }

    // ---- fixed steps ----

    /// <param name="frame">With 1 the callback runs at the next step only, with any other value at every step.</param>
    [Unused]
    public int RegistObjUpdate(CommonCallBack1 callFunc, object callThisObj, object? param = null, int frame = -1) =>
        steps.Add(callFunc, callThisObj, param, once: frame == 1);

    /// <param name="callId">The id to remove. With 0, all entries with <paramref name="callFunc"/> are removed.</param>
    [Unused]
    public void DeleteObjUpdate(int callId, CommonCallBack1? callFunc = null) => steps.Remove(callId, callFunc);

    // ---- delayed calls in game time ----

    [Unused]
    public static void DelayedCall(float seconds, Action? callback) => Delay(Wait.Seconds(seconds), 1, callback);

    public static void DelayedFrameCall(int frameCount, Action? callback) => Delay(null, frameCount, callback);

    static void Delay(IWait? wait, int count, Action? callback)
    {
        InstanceZanth?.StartRoutine(Steps());

        IEnumerator Steps()
        {
            for (int i = 0; i < count; i++)
                yield return wait;
            callback?.Invoke();
        }
    }
}
