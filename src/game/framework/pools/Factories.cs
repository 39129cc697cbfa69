namespace GameFramework.Runtime.Kits.PoolKit.Pool;

public interface IObjectFactory<T>
{
    T Create();
}

public sealed class DefaultObjectFactory<T> : IObjectFactory<T>
    where T : new()
{
    public T Create() => new();
}

public sealed class CustomObjectFactory<T>(Func<T> factoryMethod) : IObjectFactory<T>
{
    public T Create() => factoryMethod();
}

/// <summary>Creates objects through their non-public constructor, for classes that only their pool may create.</summary>
public sealed class NonPublicObjectFactory<T> : IObjectFactory<T>
{
    public T Create() => ObjectFactory.CreateNonPublicConstructorObject<T>();
}
