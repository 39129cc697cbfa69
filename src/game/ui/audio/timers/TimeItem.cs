namespace Tovak.Framework.Audio;

/// <summary>
/// One scheduled callback of the <see cref="Timer"/>. It is pooled, so do not keep it once it has ended or been cancelled.
/// </summary>
public sealed class TimeItem : IBinaryHeapElement, IPoolable, IPoolType
{
    Action<int>? mCallback;
    int mRepeatCount,
        mCallbackTick;

    public float DelayTime { get; private set; }
    public bool isEnable { get; private set; } = true;
    public float SortScore { get; set; }
    public int HeapIndex { get; set; }
    public bool IsRecycled { get; set; }

    /// <summary>How often the object has been recycled. It tells a holder whether the item is still the one that it was given.</summary>
    internal int Generation { get; private set; }

    /// <param name="callback">Receives the number of the call, counted from 1.</param>
    /// <param name="repeatCount">The number of calls; -1 repeats for ever.</param>
    public static TimeItem Allocate(Action<int> callback, float delayTime, int repeatCount)
    {
        var item = SafeObjectPool<TimeItem>.Instance.Allocate();
        item.mCallback = callback;
        item.DelayTime = delayTime;
        item.mRepeatCount = repeatCount;
        item.mCallbackTick = 0;
        return item;
    }

    public bool NeedRepeat => mRepeatCount != 0;

    public void OnTimeTick()
    {
        if (mRepeatCount > 0)
            mRepeatCount--;
        mCallback?.Invoke(++mCallbackTick);
    }

    public void Cancel() => isEnable = false;

    public void RebuildHeap<T>(BinaryHeap<T> heap)
        where T : class, IBinaryHeapElement => heap.RebuildAtIndex(HeapIndex);

    public void Recycle2Cache() => SafeObjectPool<TimeItem>.Instance.Recycle(this);

    void IPoolable.OnRecycled()
    {
        mCallback = null;
        isEnable = true;
        Generation++;
    }
}
