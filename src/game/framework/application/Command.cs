/*
 * Defines commands and the right to send them. The extension methods fetch the sender's
 * application object, which sets itself on the command and then executes it.
 */
namespace GameFramework.Runtime.Base.Command;

/// <summary>A command makes one change to the game's state.</summary>
public interface ICommand : ICanSetArchitecture, ICanGetSystem, ICanGetModel, ICanGetUtility, ICanSendEvent, ICanSendCommand, ICanSendQuery
{
    void Execute();
}

/// <summary>A command that returns a result.</summary>
public interface ICommand<TResult>
    : ICanSetArchitecture,
        ICanGetSystem,
        ICanGetModel,
        ICanGetUtility,
        ICanSendEvent,
        ICanSendCommand,
        ICanSendQuery
{
    TResult Execute();
}

/// <summary>
/// Subclasses write OnExecute; Execute is implemented explicitly, so it can be called only through
/// ICommand.
/// </summary>
public abstract class AbstractCommand : ArchitectureMember, ICommand
{
    void ICommand.Execute() => OnExecute();

    protected abstract void OnExecute();
}

public interface ICanSendCommand : IBelongToArchitecture;

public static class CanSendCommandExtension
{
    [Unused]
    public static void SendCommand<T>(this ICanSendCommand self)
        where T : ICommand, new() => self.GetArchitecture().SendCommand(new T());

    /// <summary>
    /// A sender that does not override GetArchitecture uses the game's own application object.
    /// </summary>
    public static void SendCommand(this ICanSendCommand self, ICommand command) => self.GetArchitecture().SendCommand(command);
}
