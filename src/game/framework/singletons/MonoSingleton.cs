namespace Tovak.Framework;

/// <summary>A service that is a component. First use takes the one that stands in a scene, or makes one that outlives scenes.</summary>
public abstract class MonoSingleton<T> : Component, ISingleton
    where T : MonoSingleton<T>
{
    /// <summary>Null once the application has quit.</summary>
    public static T Instance => Service<TovakFamily, T>.Instance;
    public static bool IsApplicationQuit => Service<TovakFamily, T>.HasQuit;

    public virtual void OnSingletonInit() { }

    public virtual void Dispose() => Object.Destroy();

    /// <summary>Its object stays until the engine takes the world down: what hangs below it wants to hear of the quit too.</summary>
    protected override void OnQuit() => Service<TovakFamily, T>.Quit();
}
