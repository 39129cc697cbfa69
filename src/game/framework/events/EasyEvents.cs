/*
 * Keeps event objects in a dictionary under their own type. The static Get and Register share one
 * registry, while TypeEventSystem owns a separate instance and fills it on demand through
 * GetOrAddEvent.
 */
namespace GameFramework.Runtime.Base.Event;

/// <summary>A registry that holds one event object per event type.</summary>
public sealed class EasyEvents
{
    static readonly PerRun<EasyEvents> mGlobalEvents = new(() => new());

    readonly Dictionary<Type, IEasyEvent> mTypeEvents = [];

    public static T? Get<T>()
        where T : class, IEasyEvent => mGlobalEvents.Value.GetEvent<T>();

    public static void Register<T>()
        where T : IEasyEvent, new() => mGlobalEvents.Value.AddEvent<T>();

    /// <summary>
    /// Throws ArgumentException if the type is already present, because Dictionary.Add refuses a
    /// duplicate key. GetOrAddEvent therefore looks first.
    /// </summary>
    public void AddEvent<T>()
        where T : IEasyEvent, new() => mTypeEvents.Add(typeof(T), new T());

    public T? GetEvent<T>()
        where T : class, IEasyEvent => (T?)mTypeEvents.GetValueOrDefault(typeof(T));

    public T GetOrAddEvent<T>()
        where T : class, IEasyEvent, new()
    {
        if (GetEvent<T>() is { } known)
            return known;
        AddEvent<T>();
        return GetEvent<T>()!;
    }
}
