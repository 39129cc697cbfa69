namespace GameFramework.Runtime.Base.Model;

/// <summary>Lasting state of one subject.</summary>
public interface IModel : ICanSetArchitecture, ICanGetUtility, ICanSendEvent
{
    void Init();
    void Clear();
}

public abstract class AbstractModel : ArchitectureMember, IModel
{
    void IModel.Init() => OnInit();

    void IModel.Clear() => OnClear();

    /// <summary>Loads what is stored. All other models are registered, those after it in the list not yet loaded.</summary>
    protected virtual void OnInit() { }

    protected virtual void OnClear() { }
}

public interface ICanGetModel : IBelongToArchitecture;

public static class CanGetModelExtension
{
    public static T GetModel<T>(this ICanGetModel self)
        where T : class, IModel => self.GetArchitecture().GetModel<T>();
}
