namespace GameFramework.Runtime.Kits.PoolKit.Pool;

/// <summary>Base class of objects that have a pool per class. The pool has no size limit and does not detect double recycling.</summary>
public abstract class PoolableObject<T>
    where T : PoolableObject<T>, new()
{
    static readonly PerRun<Stack<T>> mPool = new(() => new(10));

    protected bool mInPool;

    [Unused]
    public static T Allocate()
    {
        var given = mPool.Value.TryPop(out var kept) ? kept : new();
        given.mInPool = false;
        return given;
    }

    [Unused]
    public void Recycle2Cache()
    {
        OnRecycle();
        mInPool = true;
        mPool.Value.Push((T)this);
    }

    protected abstract void OnRecycle();
}
