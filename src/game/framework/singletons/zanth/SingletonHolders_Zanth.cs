namespace Zanth.DesignPatterns.Singleton;

/// <summary>Holds a singleton component whose class cannot derive from <see cref="MonoSingleton_Zanth{T}"/>.</summary>
public static class MonoSingletonProperty_Zanth<T>
    where T : Component, ISingleton_Zanth
{
    public static T InstanceZanth => Service<ZanthFamily, T>.Instance;

    [Unused]
    public static void Dispose_Zanth() => Service<ZanthFamily, T>.Destroy();
}

/// <summary>Holds a singleton whose class cannot derive from <see cref="SINGLETON_ZANTH{T}"/>. Its creation is thread-safe.</summary>
public static class SingletonProperty_Zanth<T>
    where T : class, ISingleton_Zanth
{
    public static T InstanceZanth => Service<ZanthFamily, T>.Instance;

    [Unused]
    public static void Dispose_Zanth() => Service<ZanthFamily, T>.Forget();
}
