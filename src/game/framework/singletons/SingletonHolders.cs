namespace Tovak.Framework;

/// <summary>Holds a service whose class has another base and is a component.</summary>
public static class MonoSingletonProperty<T>
    where T : Component, ISingleton
{
    public static T Instance => Service<TovakFamily, T>.Instance;

    public static void Dispose() => Service<TovakFamily, T>.Destroy();
}

/// <summary>Holds a service whose class has another base. Any thread may ask first.</summary>
public static class SingletonProperty<T>
    where T : class, ISingleton
{
    public static T Instance => Service<TovakFamily, T>.Instance;

    public static void Dispose() => Service<TovakFamily, T>.Forget();
}
