namespace GameFramework.Runtime.Base.IOC;

/// <summary>A service locator that holds one instance per registered type.</summary>
public sealed class IOCContainer
{
    readonly Dictionary<Type, object> mInstances = [];

    public void Register<T>(T instance)
        where T : class => mInstances[typeof(T)] = instance;

    public T? Get<T>()
        where T : class => (T?)mInstances.GetValueOrDefault(typeof(T));
}
