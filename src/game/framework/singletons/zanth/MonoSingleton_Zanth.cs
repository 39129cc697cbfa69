namespace Zanth.DesignPatterns.Singleton;

/// <summary>A singleton component. The first use finds one in a scene, or creates one that survives scene changes.</summary>
public abstract class MonoSingleton_Zanth<T> : Component, ISingleton_Zanth
    where T : MonoSingleton_Zanth<T>
{
    /// <summary>The singleton, or null after the application has quit.</summary>
    public static T InstanceZanth => Service<ZanthFamily, T>.Instance;
    public static bool IsApplicationQuitZanth => Service<ZanthFamily, T>.HasQuit;

    public virtual void OnSingletonInit_Zanth() { }

    [Unused]
    public virtual void Dispose_Zanth() => Object.Destroy();

    /// <summary>Marks the singleton as quit but leaves its object to the engine, because its children must receive OnQuit too.</summary>
    protected override void OnQuit() => Service<ZanthFamily, T>.Quit();
}
