using GameFramework.Runtime.Kits.PoolKit.Pool;

namespace Pelvane;

/// <summary>Finds and makes the services of one family.</summary>
static class ServiceMaker<TFamily>
    where TFamily : IServiceFamily
{
    public static T Create<T>()
        where T : class => Init(FindOrMake<T>());

    public static T Init<T>(T service)
        where T : class
    {
        TFamily.Init(service);
        return service;
    }

    /// <summary>A component that already stands in a scene is taken; another one gets an object that outlives scenes.</summary>
    public static T FindOrMake<T>()
        where T : class
    {
        if (!typeof(Component).IsAssignableFrom(typeof(T)))
            return ObjectFactory.CreateNonPublicConstructorObject<T>();
        if (Engine.Objects.FindFirst<T>() is { } standing)
            return standing;
        return TFamily.PathOf(typeof(T)) is { } path ? HostObjects.MakeAt<T>(path, keep: true) : HostObjects.MakeOnNew<T>(typeof(T).Name);
    }
}
