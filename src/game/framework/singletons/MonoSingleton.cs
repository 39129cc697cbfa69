namespace Tovak.Framework;

/// <summary>A singleton component. The first use finds one in a scene, or creates one that survives scene changes.</summary>
public abstract class MonoSingleton<T> : Component, ISingleton
    where T : MonoSingleton<T>
{
    /// <summary>The singleton, or null after the application has quit.</summary>
    public static T Instance => Service<TovakFamily, T>.Instance;
    public static bool IsApplicationQuit => Service<TovakFamily, T>.HasQuit;

    public virtual void OnSingletonInit() { }

    public virtual void Dispose() => Object.Destroy();

    /// <summary>Marks the singleton as quit but leaves its object to the engine, because its children must receive OnQuit too.</summary>
    protected override void OnQuit() => Service<TovakFamily, T>.Quit();
}
