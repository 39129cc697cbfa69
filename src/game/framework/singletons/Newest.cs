namespace Pelvane;

/// <summary>Components of which the one made last replaces the others.</summary>
static class Newest<T> where T : Component
{
    static readonly PerRun<T?> held = new(() => null);

    public static T Instance => held.Value.IsAlive() ? held.Value : held.Value = Engine.Objects.FindFirst<T>() ?? HostObjects.MakeOnNew<T>("");

    /// <summary>Called by each as it wakes. Two of the same moment both stay.</summary>
    public static void Enter(T born, Func<T, float> madeAt)
    {
        Engine.Scenes.Keep(born.Object);
        foreach (var other in Engine.Objects.FindAll<T>())
            if (madeAt(other) < madeAt(born)) other.Object.Destroy();
        held.Value ??= born;
    }
}
