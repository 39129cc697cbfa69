namespace Pelvane;

/// <summary>Finds the game's implementations of a plug-in interface by reflection, so that no shared list has to name them.</summary>
public static class Plugins<TPlugin>
    where TPlugin : class
{
    // Reflection promises no order, so the classes are sorted to make every run alike.
    static readonly Type[] types =
    [
        .. TypeCatalog
            .Of(typeof(Plugins<>).Assembly)
            .Implementing(typeof(TPlugin))
            .Where(static type => !type.IsAbstract)
            .OrderBy(static type => type.FullName, StringComparer.Ordinal),
    ];

    /// <summary>Returns a new instance of each class, for callers that must not go on after an exception.</summary>
    public static IEnumerable<TPlugin> Create() => types.Select(static type => (TPlugin)Activator.CreateInstance(type)!);

    /// <summary>Calls a new instance of each class. An exception is logged and does not stop the other plug-ins.</summary>
    public static void ForEach(Action<TPlugin> call)
    {
        foreach (var type in types)
            Guard.Run($"{type.Name} as {typeof(TPlugin).Name}", () => call((TPlugin)Activator.CreateInstance(type)!));
    }
}
