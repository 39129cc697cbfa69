namespace GameFramework.Runtime.Kits.PoolKit.Pool;

public interface IPool<T>
{
    T Allocate();

    /// <returns>False when the pool does not keep the object.</returns>
    bool Recycle(T obj);
}

/// <summary>An object pool. It returns the most recently recycled object, or creates a new one.</summary>
public abstract class Pool<T>(IObjectFactory<T> factory) : IPool<T>
{
    protected IObjectFactory<T> mFactory = factory;
    protected readonly Stack<T> mCacheStack = [];
    protected int mMaxCount = 12;

    public int CurCount => mCacheStack.Count;

    [Unused]
    public void SetObjectFactory(IObjectFactory<T> factory) => mFactory = factory;

    [Unused]
    public void SetFactoryMethod(Func<T> factoryMethod) => mFactory = new CustomObjectFactory<T>(factoryMethod);

    public virtual T Allocate() => mCacheStack.TryPop(out var kept) ? kept : mFactory.Create();

    public abstract bool Recycle(T obj);
}
