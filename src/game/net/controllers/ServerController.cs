namespace Pelvane;

/// <summary>The base of controllers that turn request events into server requests. They are recreated when the account changes.</summary>
public abstract class ServerController : ICanRegisterEvent, ICanSendEvent, ICanGetModel
{
    readonly List<IUnRegister> handlers = [];

    /// <summary>Registers an event listener that lasts until <see cref="RemoveEvent"/>.</summary>
    protected void Handle<TEvent>(Action<TEvent> handler) => handlers.Add(this.RegisterEvent(handler));

    public void RemoveEvent()
    {
        foreach (var handler in handlers)
            handler.UnRegister();
        handlers.Clear();
    }
}
