namespace Pelvane;

/// <summary>Finds or creates the singletons of one family.</summary>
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

    /// <summary>
    /// Creates a plain singleton. A component is first looked for in the scenes, else created on an object that survives scene changes.
    /// </summary>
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
