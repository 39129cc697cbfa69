namespace GameFramework.Runtime.Base.Event;

/// <summary>
/// An event bus. It calls the listeners of exactly the event's type synchronously, in the order of registration. An exception in a listener
/// reaches the sender.
/// </summary>
public sealed class TypeEventSystem
{
    static readonly PerRun<TypeEventSystem> global = new(() => new());
    public static TypeEventSystem Global => global.Value;

    readonly EasyEvents mEvents = new();

    public IUnRegister Register<TEvent>(Action<TEvent> onEvent) => mEvents.GetOrAddEvent<EasyEvent<TEvent>>().Register(onEvent);

    public void UnRegister<TEvent>(Action<TEvent> onEvent) => mEvents.GetEvent<EasyEvent<TEvent>>()?.UnRegister(onEvent);

    public void Send<TEvent>(TEvent e) => mEvents.GetEvent<EasyEvent<TEvent>>()?.Trigger(e);

    /// <summary>Sends a new event object, which is only allocated if its type has ever had a listener.</summary>
    public void Send<TEvent>()
        where TEvent : new() => mEvents.GetEvent<EasyEvent<TEvent>>()?.Trigger(new TEvent());
}
