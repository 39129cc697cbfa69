namespace Tovak.Framework.Audio;

/// <summary>Runs scheduled callbacks, on scaled game time or on unscaled time.</summary>
public sealed class Timer : Component, ISingleton
{
    readonly BinaryHeap<TimeItem> m_UnScaleTimeHeap = new(BinaryHeapSortMode.kMin),
        m_ScaleTimeHeap = new(BinaryHeapSortMode.kMin);

    public static Timer Instance => MonoSingletonProperty<Timer>.Instance;

    public float currentScaleTime => Engine.Clock.Time;
    public float currentUnScaleTime => Engine.Clock.UnscaledTime;

    void ISingleton.OnSingletonInit() { }

    public void Post2Scale(TimeItem item) => Post(m_ScaleTimeHeap, item, currentScaleTime);

    public void Post2Really(TimeItem item) => Post(m_UnScaleTimeHeap, item, currentUnScaleTime);

    static void Post(BinaryHeap<TimeItem> heap, TimeItem item, float now)
    {
        item.SortScore = now + item.DelayTime;
        heap.Insert(item);
    }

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
