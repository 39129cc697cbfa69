namespace GameFramework.Runtime.Kits.AudioKit;

/// <summary>The pool of one class that only its pool may create, because its constructor is not public.</summary>
public sealed class NonPublicObjectPool<T> : LimitedPool<T>, ISingleton
    where T : IPoolable
{
    public static NonPublicObjectPool<T> Instance => SingletonProperty<NonPublicObjectPool<T>>.Instance;

    NonPublicObjectPool()
        : base(new NonPublicObjectFactory<T>()) { }

    void ISingleton.OnSingletonInit() { }

    public void Dispose() => SingletonProperty<NonPublicObjectPool<T>>.Dispose();
}
