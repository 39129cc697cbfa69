using GameFramework.Runtime.Base.Event.EasyEvent;

namespace GameFramework.Runtime.Base.Event;

/// <summary>
/// Brings each event to those who listen for exactly its type, in the order of their registration and before the sender goes on.
/// An error in a handler reaches the sender.
/// </summary>
public sealed class TypeEventSystem
{
    static readonly PerRun<TypeEventSystem> global = new(() => new());
    public static TypeEventSystem Global => global.Value;

    readonly EasyEvents mEvents = new();

    public IUnRegister Register<TEvent>(Action<TEvent> onEvent) => mEvents.GetOrAddEvent<EasyEvent<TEvent>>().Register(onEvent);

    public void UnRegister<TEvent>(Action<TEvent> onEvent) => mEvents.GetEvent<EasyEvent<TEvent>>()?.UnRegister(onEvent);

    public void Send<TEvent>(TEvent e) => mEvents.GetEvent<EasyEvent<TEvent>>()?.Trigger(e);

    /// <summary>Makes no event that nobody ever listened for.</summary>
    public void Send<TEvent>()
        where TEvent : new() => mEvents.GetEvent<EasyEvent<TEvent>>()?.Trigger(new TEvent());
}
