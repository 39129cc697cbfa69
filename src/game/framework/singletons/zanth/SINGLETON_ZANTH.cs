namespace Zanth.DesignPatterns.Singleton;

/// <summary>A service that is a plain object with a non-public constructor, made on first use.</summary>
public abstract class SINGLETON_ZANTH<T> : ISingleton_Zanth
    where T : SINGLETON_ZANTH<T>
{
    /// <summary>Null after <see cref="OnApplicationQuit_Zanth"/>.</summary>
    public static T Instance => Service<ZanthFamily, T>.Instance;
    public static bool IsApplicationQuitZanth => Service<ZanthFamily, T>.HasQuit;

    public virtual void OnSingletonInit_Zanth() { }

    public virtual void OnApplicationQuit_Zanth() => Service<ZanthFamily, T>.Quit();

    /// <summary>The next use makes a new one.</summary>
    public virtual void OnDestroy() => Service<ZanthFamily, T>.Forget();
}
