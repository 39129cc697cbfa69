namespace Tovak.Framework;

/// <summary>A component of which the newest survives.</summary>
public abstract class ReplaceableMonoSingleton<T> : Component where T : ReplaceableMonoSingleton<T>
{
    public static T Instance => Newest<T>.Instance;

    [Runtime] public float InitializationTime;

    protected override void OnCreate()
    {
        InitializationTime = Engine.Clock.Time;
        Newest<T>.Enter((T)this, static c => c.InitializationTime);
    }
}
