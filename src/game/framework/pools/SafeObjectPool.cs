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

/// <summary>A pool with a size limit, which refuses an object that is already recycled.</summary>
public abstract class LimitedPool<T>(IObjectFactory<T> factory) : Pool<T>(factory)
    where T : IPoolable
{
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
            Recycle(mFactory.Create());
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

/// <summary>The pool of one class.</summary>
public sealed class SafeObjectPool<T> : LimitedPool<T>, ISingleton
    where T : IPoolable, new()
{
    public static SafeObjectPool<T> Instance => SingletonProperty<SafeObjectPool<T>>.Instance;

    SafeObjectPool()
        : base(new DefaultObjectFactory<T>()) { }

    void ISingleton.OnSingletonInit() { }

    public void Dispose() => SingletonProperty<SafeObjectPool<T>>.Dispose();
}
