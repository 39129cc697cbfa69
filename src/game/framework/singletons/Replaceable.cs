namespace Pelvane;

/// <summary>
/// A singleton component of which the newest survives and destroys the older ones. Two that are created in the same frame both stay.
/// </summary>
public abstract class Replaceable<T> : Component
    where T : Replaceable<T>
{
    static readonly PerRun<T?> current = new(() => null);

    private protected float CreationTime { get; private set; }
    private protected static T Newest =>
        current.Value.IsAlive() ? current.Value : current.Value = Engine.Objects.FindFirst<T>() ?? HostObjects.MakeOnNew<T>("");

    protected override void OnCreate()
    {
        CreationTime = Engine.Clock.Time;
        Engine.Scenes.Keep(Object);
        foreach (var other in Engine.Objects.FindAll<T>())
            if (other.CreationTime < CreationTime)
                other.Object.Destroy();
        current.Value ??= (T)this;
    }
}
