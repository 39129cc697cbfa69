namespace Pelvane;

/// <summary>A component of which the one made last survives. Two of the same moment both stay.</summary>
public abstract class Replaceable<T> : Component
    where T : Replaceable<T>
{
    static readonly PerRun<T?> held = new(() => null);

    private protected float MadeAt { get; private set; }
    private protected static T Newest =>
        held.Value.IsAlive() ? held.Value : held.Value = Engine.Objects.FindFirst<T>() ?? HostObjects.MakeOnNew<T>("");

    protected override void OnCreate()
    {
        MadeAt = Engine.Clock.Time;
        Engine.Scenes.Keep(Object);
        foreach (var other in Engine.Objects.FindAll<T>())
            if (other.MadeAt < MadeAt)
                other.Object.Destroy();
        held.Value ??= (T)this;
    }
}
