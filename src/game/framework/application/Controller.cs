namespace GameFramework.Runtime.Base.Controller;

/// <summary>A controller handles events and input. It is initialised as soon as it is registered.</summary>
public interface IController
    : ICanSetArchitecture,
        ICanSendCommand,
        ICanGetSystem,
        ICanGetModel,
        ICanRegisterEvent,
        ICanSendQuery,
        ICanGetUtility,
        ICanSendEvent
{
    void Init();
}

public abstract class AbstractController : ArchitectureMember, IController
{
    void IController.Init() => OnInit();

    protected abstract void OnInit();
}
