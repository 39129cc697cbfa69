namespace Zanth.DesignPatterns.Singleton;

/// <summary>A service that is a component. First use takes the one that stands in a scene, or makes one that outlives scenes.</summary>
public abstract class MonoSingleton_Zanth<T> : Component, ISingleton_Zanth
    where T : MonoSingleton_Zanth<T>
{
    /// <summary>Null once the application has quit.</summary>
    public static T InstanceZanth => Service<ZanthFamily, T>.Instance;
    public static bool IsApplicationQuitZanth => Service<ZanthFamily, T>.HasQuit;

    public virtual void OnSingletonInit_Zanth() { }

    public virtual void Dispose_Zanth() => Object.Destroy();

    /// <summary>Its object stays until the engine takes the world down: what hangs below it wants to hear of the quit too.</summary>
    protected override void OnQuit() => Service<ZanthFamily, T>.Quit();
}
