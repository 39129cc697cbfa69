namespace GameFramework.Runtime.Base.IOC;

/// <summary>One instance for each type under which one was registered.</summary>
public sealed class IOCContainer
{
    readonly Dictionary<Type, object> mInstances = [];

    public void Register<T>(T instance)
        where T : class => mInstances[typeof(T)] = instance;

    public T? Get<T>()
        where T : class => (T?)mInstances.GetValueOrDefault(typeof(T));
}
