/// <summary>What a timer calls, with the arguments that it was given.</summary>
public delegate void CommonCallBackN(object?[] keyvalueArr);

/// <summary>What a fixed step calls.</summary>
public delegate void CommonCallBack1(object? value);

/// <summary>
/// Timers in milliseconds, and callbacks at a fixed 60 Hz. Each belongs to an owner and ends with it. Their time goes on while the
/// machine sleeps, and a changed system clock does not touch it.
/// </summary>
public sealed class TimerManager : MonoSingleton_Zanth<TimerManager>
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
    readonly long born = Engine.Clock.UtcMilliseconds;
    readonly double bornReal = Engine.Clock.Real;
    List<TimeEntity> _timeMap = [];
    int timeCount;

    /// <summary>UTC milliseconds since 1970, counted on from the moment when this manager was made.</summary>
    public long GetTimeMiniStamp() => born + (long)Math.Round((Engine.Clock.Real - bornReal) * 1000);

    /// <summary>Calls every <paramref name="delay"/> milliseconds. With <paramref name="immediate"/>, the first of the calls comes at once.</summary>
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
        Add(callBack, thisObject, delay, 1, false, args);

    public bool Remove(int code) => Mark(_timeMap.FindLast(timer => timer.code == code));

    public bool ClearTimeout(int key) => Remove(key);

    /// <summary>Takes the latest timer with this callback. If that has another owner, it runs on and the answer is true all the same.</summary>
    public bool RemoveByCallBack(object? thisObject, CommonCallBackN callBack)
    {
        var timer = _timeMap.FindLast(timer => timer.callBack == callBack);
        return timer != null && thisObject != null && timer.thisObject != thisObject || Mark(timer);
    }

    public bool RemoveByObject(object obj)
    {
        bool found = false;
        foreach (var timer in _timeMap)
            if (timer.thisObject == obj)
                found = Mark(timer);
        return found;
    }

    public void removeAll()
    {
        foreach (var timer in _timeMap)
            Mark(timer);
        _timeMap = []; // a running tick still holds the old list
    }

    static bool Mark(TimeEntity? timer) => timer != null && (timer.isRemove = true);

    protected override void OnUpdate()
    {
        steps.Pass(GetTimeMiniStamp());
        long now = GetTimeMiniStamp();
        var timers = _timeMap;
        for (int i = timers.Count - 1; i >= 0; i--) // newest first; those that callbacks add lie behind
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
            timer.maxCount -= periods; // missed calls count and are not made up for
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

    /// <param name="frame">1 calls at the next step only, anything else at every one.</param>
    public int RegistObjUpdate(CommonCallBack1 callFunc, object callThisObj, object? param = null, int frame = -1) =>
        steps.Add(callFunc, callThisObj, param, once: frame == 1);

    /// <param name="callId">0 removes all entries with this callback.</param>
    public void DeleteObjUpdate(int callId, CommonCallBack1? callFunc = null) => steps.Remove(callId, callFunc);

    // ---- calls after some of the game's time ----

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
