namespace Zanth.DesignPatterns.Singleton;

/// <summary>Holds a service whose class has another base and is a component.</summary>
public static class MonoSingletonProperty_Zanth<T>
    where T : Component, ISingleton_Zanth
{
    public static T InstanceZanth => Service<ZanthFamily, T>.Instance;

    public static void Dispose_Zanth() => Service<ZanthFamily, T>.Destroy();
}

/// <summary>Holds a service whose class has another base. Any thread may ask first.</summary>
public static class SingletonProperty_Zanth<T>
    where T : class, ISingleton_Zanth
{
    public static T InstanceZanth => Service<ZanthFamily, T>.Instance;

    public static void Dispose_Zanth() => Service<ZanthFamily, T>.Forget();
}
