using GameFramework.Runtime.Net.Web.Command;

namespace GameFramework.Runtime.Base.Architecture;

/// <summary>The application object: models, systems and utilities by their type, commands, queries and events.</summary>
public interface IArchitecture
{
    void RegisterSystem<TSystem>(TSystem system)
        where TSystem : class, ISystem;
    void RegisterUtility<TUtility>(TUtility utility)
        where TUtility : class, IUtility;
    void RegisterController<TController>(TController controller)
        where TController : class, IController;
    void RegisterModel<TModel>(TModel model)
        where TModel : class, IModel;

    // Each is null when nothing is registered under exactly this type.
    TSystem GetSystem<TSystem>()
        where TSystem : class, ISystem;
    TUtility GetUtility<TUtility>()
        where TUtility : class, IUtility;
    TModel GetModel<TModel>()
        where TModel : class, IModel;

    void SendCommand(ICommand command);
    TResult SendCommand<TResult>(ICommand<TResult> command);
    TResult SendQuery<TResult>(IQuery<TResult> query);
    void SendWebCommand(IWebCommand command);

    IUnRegister RegisterEvent<TEvent>(Action<TEvent> onEvent);
    void UnRegisterEvent<TEvent>(Action<TEvent> onEvent);
    void SendEvent<TEvent>()
        where TEvent : new();
    void SendEvent<TEvent>(TEvent e);

    /// <summary>Forgets the player: another account has signed in and brings no stored game.</summary>
    void ClearGame();
}

/// <summary>
/// What works through the application object. It declares what it may do there (<see cref="ICanGetModel"/>, <see cref="ICanSendEvent"/> …)
/// and needs no more: unless it was given another one, that is the game's own.
/// </summary>
public interface IBelongToArchitecture
{
    IArchitecture GetArchitecture() => GameArchitecture.Interface;
}

public interface ICanSetArchitecture
{
    void SetArchitecture(IArchitecture architecture);
}

/// <summary>What the application object was given to keep or to run.</summary>
public abstract class ArchitectureMember : IBelongToArchitecture, ICanSetArchitecture
{
    IArchitecture mArchitecture = null!;

    public virtual void SetArchitecture(IArchitecture architecture) => mArchitecture = architecture;

    public virtual IArchitecture GetArchitecture() => mArchitecture;
}
