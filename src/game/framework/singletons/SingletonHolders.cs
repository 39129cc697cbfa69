namespace Tovak.Framework;

/// <summary>Holds a singleton component whose class cannot derive from <see cref="MonoSingleton{T}"/>.</summary>
public static class MonoSingletonProperty<T>
    where T : Component, ISingleton
{
    public static T Instance => Service<TovakFamily, T>.Instance;

    public static void Dispose() => Service<TovakFamily, T>.Destroy();
}

/// <summary>Holds a singleton whose class cannot derive from <see cref="Singleton{T}"/>. Its creation is thread-safe.</summary>
public static class SingletonProperty<T>
    where T : class, ISingleton
{
    public static T Instance => Service<TovakFamily, T>.Instance;

    public static void Dispose() => Service<TovakFamily, T>.Forget();
}
