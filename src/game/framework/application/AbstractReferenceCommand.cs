namespace GameFramework.Runtime.Base.Command;

/// <summary>A command that goes back to the pool once it has run.</summary>
public abstract class AbstractReferenceCommand : ArchitectureMember, ICommand, IReference
{
    void ICommand.Execute()
    {
        OnExecute();
        ReferencePool.Release(this);
    }

    protected abstract void OnExecute();
    public abstract void Clear();
}
