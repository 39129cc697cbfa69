namespace GameFramework.Runtime.Base.Architecture;

/// <summary>The application object: it holds models, systems and utilities by type, and dispatches commands, queries and events.</summary>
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

    // The three getters return null when nothing is registered under exactly this type.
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

    /// <summary>Clears the player's data, for when another account without a saved game has signed in.</summary>
    void ClearGame();
}

/// <summary>
/// A class that uses the application object. It only declares what it may do (<see cref="ICanGetModel"/>, <see cref="ICanSendEvent"/> …);
/// the application object is the game's unless another one was set.
/// </summary>
public interface IBelongToArchitecture
{
    IArchitecture GetArchitecture() => GameArchitecture.Interface;
}

public interface ICanSetArchitecture
{
    void SetArchitecture(IArchitecture architecture);
}

/// <summary>Base class of everything that the application object registers or executes.</summary>
public abstract class ArchitectureMember : IBelongToArchitecture, ICanSetArchitecture
{
    IArchitecture mArchitecture = null!;

    public virtual void SetArchitecture(IArchitecture architecture) => mArchitecture = architecture;

    public virtual IArchitecture GetArchitecture() => mArchitecture;
}
