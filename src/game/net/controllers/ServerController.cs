namespace Pelvane;

/// <summary>Answers requests of the game by asking the server. A new player gets new ones.</summary>
public abstract class ServerController : ICanRegisterEvent, ICanSendEvent, ICanGetModel
{
    readonly List<IUnRegister> handlers = [];

    /// <summary>Until <see cref="RemoveEvent"/>.</summary>
    protected void Handle<TEvent>(Action<TEvent> handler) => handlers.Add(this.RegisterEvent(handler));

    public void RemoveEvent()
    {
        foreach (var handler in handlers)
            handler.UnRegister();
        handlers.Clear();
    }
}
