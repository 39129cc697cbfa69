namespace Pelvane;

/// <summary>Where a family keeps its service of one class.</summary>
static class Service<TFamily, T>
    where TFamily : IServiceFamily
    where T : class
{
    sealed class Place
    {
        public readonly Lock Gate = new();
        public volatile T? Held;
        public bool HasQuit;
    }

    static readonly PerRun<Place> place = new(() => new());

    public static bool HasQuit => place.Value.HasQuit;

    /// <summary>Made on first use, by one thread only. Null once it has quit.</summary>
    public static T Instance
    {
        get
        {
            var at = place.Value;
            if (at.Held.IsAlive() || at.HasQuit)
                return at.Held!;
            lock (at.Gate)
            {
                if (at.Held.IsAlive())
                    return at.Held;
                var made = ServiceMaker<TFamily>.FindOrMake<T>();
                if (at.Held == made)
                    return made; // it asked for itself while it woke
                at.Held = made;
                return ServiceMaker<TFamily>.Init(made);
            }
        }
    }

    public static void Forget() => place.Value.Held = null;

    public static void Destroy()
    {
        (place.Value.Held as Component)?.Object.Destroy();
        Forget();
    }

    public static void Quit()
    {
        place.Value.HasQuit = true;
        Forget();
    }
}
