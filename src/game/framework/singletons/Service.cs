namespace Pelvane;

/// <summary>Stores the singleton of class <typeparamref name="T"/> for one singleton family.</summary>
static class Service<TFamily, T>
    where TFamily : IServiceFamily
    where T : class
{
    sealed class Slot
    {
        public readonly Lock Gate = new();
        public volatile T? Instance;
        public bool HasQuit;
    }

    static readonly PerRun<Slot> slot = new(() => new());

    public static bool HasQuit => slot.Value.HasQuit;

    /// <summary>The singleton, created on first use under a lock. It is null after <see cref="Quit"/>.</summary>
    public static T Instance
    {
        get
        {
            var current = slot.Value;
            if (current.Instance.IsAlive() || current.HasQuit)
                return current.Instance!;
            lock (current.Gate)
            {
                if (current.Instance.IsAlive())
                    return current.Instance;
                var made = ServiceMaker<TFamily>.FindOrMake<T>();
                if (current.Instance == made)
                    return made; // The singleton has used Instance in its own OnCreate.
                current.Instance = made;
                return ServiceMaker<TFamily>.Init(made);
            }
        }
    }

    public static void Forget() => slot.Value.Instance = null;

    public static void Destroy()
    {
        (slot.Value.Instance as Component)?.Object.Destroy();
        Forget();
    }

    public static void Quit()
    {
        slot.Value.HasQuit = true;
        Forget();
    }
}
