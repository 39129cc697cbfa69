namespace GameFramework.Runtime.Kits.PoolKit.Pool;

/// <summary>What a pool can take back.</summary>
public interface IPoolable
{
    void OnRecycled();
    bool IsRecycled { get; set; }
}

/// <summary>Returns itself to its pool.</summary>
public interface IPoolType
{
    void Recycle2Cache();
}

/// <summary>The pool of one class. It keeps a limited number and never takes the same object twice.</summary>
public sealed class SafeObjectPool<T> : Pool<T>, ISingleton
    where T : IPoolable, new()
{
    public static SafeObjectPool<T> Instance => SingletonProperty<SafeObjectPool<T>>.Instance;

    SafeObjectPool()
        : base(new DefaultObjectFactory<T>()) { }

    void ISingleton.OnSingletonInit() { }

    public void Dispose() => SingletonProperty<SafeObjectPool<T>>.Dispose();

    /// <summary>0 or less is no limit.</summary>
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
