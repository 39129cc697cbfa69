namespace Zanth.DesignPatterns.Singleton;

/// <summary>A component of which the newest survives.</summary>
public abstract class ReplaceableMonoSingleton_Zanth<T> : Component where T : ReplaceableMonoSingleton_Zanth<T>
{
    public static T InstanceZanth => Newest<T>.Instance;

    [Runtime] public float InitializationTime_Zanth;

    protected override void OnCreate()
    {
        InitializationTime_Zanth = Engine.Clock.Time;
        Newest<T>.Enter((T)this, static c => c.InitializationTime_Zanth);
    }
}
