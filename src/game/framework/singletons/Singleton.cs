namespace Tovak.Framework;

/// <summary>A service that is a plain object with a non-public constructor, made on first use.</summary>
public abstract class Singleton<T> : ISingleton
    where T : Singleton<T>
{
    /// <summary>Null after <see cref="OnApplicationQuit"/>.</summary>
    public static T Instance => Service<TovakFamily, T>.Instance;
    public static bool IsApplicationQuit => Service<TovakFamily, T>.HasQuit;

    public virtual void OnSingletonInit() { }

    public virtual void OnApplicationQuit() => Service<TovakFamily, T>.Quit();

    /// <summary>The next use makes a new one.</summary>
    public virtual void OnDestroy() => Service<TovakFamily, T>.Forget();
}
