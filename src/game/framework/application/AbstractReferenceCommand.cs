namespace GameFramework.Runtime.Base.Command;

/// <summary>A pooled command. It returns to the <see cref="ReferencePool"/> after it has run.</summary>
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
