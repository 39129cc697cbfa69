namespace Zanth.DesignPatterns.Singleton;

/// <summary>A singleton that is a plain object with a non-public constructor, created on first use.</summary>
public abstract class SINGLETON_ZANTH<T> : ISingleton_Zanth
    where T : SINGLETON_ZANTH<T>
{
    /// <summary>The singleton, or null after <see cref="OnApplicationQuit_Zanth"/>.</summary>
    public static T Instance => Service<ZanthFamily, T>.Instance;
    public static bool IsApplicationQuitZanth => Service<ZanthFamily, T>.HasQuit;

    public virtual void OnSingletonInit_Zanth() { }

    [Unused]
    public virtual void OnApplicationQuit_Zanth() => Service<ZanthFamily, T>.Quit();

    /// <summary>Drops the instance; the next use creates a new one.</summary>
    [Unused]
    public virtual void OnDestroy() => Service<ZanthFamily, T>.Forget();
}
