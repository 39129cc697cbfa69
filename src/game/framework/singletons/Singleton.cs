namespace Tovak.Framework;

/// <summary>A singleton that is a plain object with a non-public constructor, created on first use.</summary>
public abstract class Singleton<T> : ISingleton
    where T : Singleton<T>
{
    /// <summary>The singleton, or null after <see cref="OnApplicationQuit"/>.</summary>
    public static T Instance => Service<TovakFamily, T>.Instance;
    public static bool IsApplicationQuit => Service<TovakFamily, T>.HasQuit;

    public virtual void OnSingletonInit() { }

    [Unused]
    public virtual void OnApplicationQuit() => Service<TovakFamily, T>.Quit();

    /// <summary>Drops the instance; the next use creates a new one.</summary>
    [Unused]
    public virtual void OnDestroy() => Service<TovakFamily, T>.Forget();
}
