namespace GameFramework.Runtime.Base.Model;

/// <summary>A model holds the lasting state of one feature.</summary>
public interface IModel : ICanSetArchitecture, ICanGetUtility, ICanSendEvent
{
    void Init();
    void Clear();
}

public abstract class AbstractModel : ArchitectureMember, IModel
{
    void IModel.Init() => OnInit();

    void IModel.Clear() => OnClear();

    /// <summary>Loads the stored state. All other models are registered by now, but those later in the list are not yet loaded.</summary>
    protected virtual void OnInit() { }

    protected virtual void OnClear() { }
}

public interface ICanGetModel : IBelongToArchitecture;

public static class CanGetModelExtension
{
    public static T GetModel<T>(this ICanGetModel self)
        where T : class, IModel => self.GetArchitecture().GetModel<T>();
}
