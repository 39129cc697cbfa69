/*
 * Lets an object that implements ICanSendQuery run a query through its architecture and get a
 * typed result; AbstractQuery leaves the work to the subclass, as Do only calls OnDo.
 */
namespace GameFramework.Runtime.Base.Query;

/// <summary>A query reads the game's state and changes nothing.</summary>
public interface IQuery<TResult> : ICanSetArchitecture, ICanGetModel, ICanGetSystem, ICanSendQuery
{
    TResult Do();
}

public abstract class AbstractQuery<T> : ArchitectureMember, IQuery<T>
{
    public virtual T Do() => OnDo();

    protected abstract T OnDo();
}

public interface ICanSendQuery : IBelongToArchitecture;

public static class CanSendQueryExtension
{
    public static TResult SendQuery<TResult>(this ICanSendQuery self, IQuery<TResult> query) => self.GetArchitecture().SendQuery(query);
}
