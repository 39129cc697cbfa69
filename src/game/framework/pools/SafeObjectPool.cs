namespace GameFramework.Runtime.Kits.PoolKit.Pool;

/// <summary>An object that a <see cref="SafeObjectPool{T}"/> can recycle.</summary>
public interface IPoolable
{
    void OnRecycled();
    bool IsRecycled { get; set; }
}

/// <summary>An object that can return itself to its pool.</summary>
public interface IPoolType
{
    void Recycle2Cache();
}

/// <summary>The object pool of one class. It has a size limit and refuses an object that is already recycled.</summary>
public sealed class SafeObjectPool<T> : Pool<T>, ISingleton
    where T : IPoolable, new()
{
    public static SafeObjectPool<T> Instance => SingletonProperty<SafeObjectPool<T>>.Instance;

    SafeObjectPool()
        : base(new DefaultObjectFactory<T>()) { }

    void ISingleton.OnSingletonInit() { }

    public void Dispose() => SingletonProperty<SafeObjectPool<T>>.Dispose();

    /// <summary>The most objects that the pool keeps; 0 or less means no limit.</summary>
    public int MaxCacheCount
    {
        get => mMaxCount;
        set
        {
            mMaxCount = value;
            while (value > 0 && CurCount > value)
                mCacheStack.Pop();
        }
    }

    public void Init(int maxCount, int initCount)
    {
        MaxCacheCount = maxCount;
        if (maxCount > 0)
            initCount = Math.Min(initCount, maxCount);
        while (CurCount < initCount)
            Recycle(new T());
    }

    public override T Allocate()
    {
        var given = base.Allocate();
        given.IsRecycled = false;
        return given;
    }

    public override bool Recycle(T t)
    {
        if (t == null || t.IsRecycled)
            return false;
        t.IsRecycled = MaxCacheCount <= 0 || CurCount < MaxCacheCount;
        t.OnRecycled();
        if (t.IsRecycled)
            mCacheStack.Push(t);
        return t.IsRecycled;
    }
}
