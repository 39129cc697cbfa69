namespace Tovak.Framework.Audio;

/// <summary>Runs scheduled callbacks, on scaled game time or on unscaled time.</summary>
public sealed class Timer : Component, ISingleton, IWaitsForTime
{
    readonly BinaryHeap<TimeItem> m_UnScaleTimeHeap = new(128, BinaryHeapSortMode.kMin),
        m_ScaleTimeHeap = new(128, BinaryHeapSortMode.kMin);

    public static Timer Instance => MonoSingletonProperty<Timer>.Instance;

    public float currentScaleTime => Engine.Clock.Time;
    public float currentUnScaleTime => Engine.Clock.UnscaledTime;

    void ISingleton.OnSingletonInit() { }

    public void Post2Scale(TimeItem item) => Post(m_ScaleTimeHeap, item, currentScaleTime);

    public void Post2Really(TimeItem item) => Post(m_UnScaleTimeHeap, item, currentUnScaleTime);

    /// <param name="callback">Receives the number of the call, counted from 1.</param>
    /// <param name="repeat">The number of calls; -1 repeats for ever.</param>
    public TimeItem Post2Scale(Action<int> callback, float delay, int repeat = 1)
    {
        var item = TimeItem.Allocate(callback, delay, repeat);
        Post2Scale(item);
        return item;
    }

    /// <inheritdoc cref="Post2Scale(Action{int}, float, int)"/>
    public TimeItem Post2Really(Action<int> callback, float delay, int repeat = 1)
    {
        var item = TimeItem.Allocate(callback, delay, repeat);
        Post2Really(item);
        return item;
    }

    /// <summary>Calls back at a time of the system clock, or in the next frame when that time has passed.</summary>
    [Unused]
    public TimeItem Post2Really(Action<int> callback, DateTime toTime)
    {
        long seconds = (toTime - Engine.Clock.Local).Ticks / TimeSpan.TicksPerSecond;
        if (seconds < 0)
            Log.Warning("Timer Set Pass Time...");
        return Post2Really(callback, Math.Max(0, seconds));
    }

    /// <summary>Drops all items without calling them.</summary>
    [Unused]
    public void ResetMgr()
    {
        m_UnScaleTimeHeap.Clear();
        m_ScaleTimeHeap.Clear();
    }

    static void Post(BinaryHeap<TimeItem> heap, TimeItem item, float now)
    {
        item.SortScore = now + item.DelayTime;
        heap.Insert(item);
    }

    float IWaitsForTime.SecondsUntilDue =>
        MathF.Min(SecondsUntil(m_UnScaleTimeHeap, currentUnScaleTime), SecondsUntil(m_ScaleTimeHeap, currentScaleTime));

    static float SecondsUntil(BinaryHeap<TimeItem> heap, float now) =>
        heap.Top() is { } item ? MathF.Max(0, item.SortScore - now) : float.PositiveInfinity;

    protected override void OnUpdate()
    {
        Run(m_UnScaleTimeHeap, currentUnScaleTime);
        Run(m_ScaleTimeHeap, currentScaleTime);
    }

    static void Run(BinaryHeap<TimeItem> heap, float now)
    {
        while (heap.Top() is { } item && (!item.isEnable || item.SortScore < now))
        {
            heap.Pop();
            if (item.isEnable)
                Guard.Run("Audio timer", item.OnTimeTick);
            if (item.isEnable && item.NeedRepeat)
                Post(heap, item, now);
            else
                item.Recycle2Cache();
        }
    }
}
