namespace GameFramework.Runtime.Kits.AudioKit;

/// <summary>A singleton component of which the oldest survives. The object of a second one is destroyed.</summary>
public abstract class PersistentMonoSingleton<T> : Component
    where T : PersistentMonoSingleton<T>
{
    static readonly PerRun<T?> current = new(static () => null);

    public static T Instance =>
        current.Value.IsAlive() ? current.Value : current.Value = Engine.Objects.FindFirst<T>() ?? HostObjects.MakeOnNew<T>(typeof(T).Name);

    protected override void OnCreate()
    {
        if (current.Value.IsAlive() && current.Value != this)
        {
            Object.Destroy();
            return;
        }
        current.Value = (T)this;
        Engine.Scenes.Keep(Object);
    }
}
