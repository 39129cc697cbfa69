using System.Collections.Concurrent;
using System.Reflection;

namespace Pelvane;

/// <summary>The component classes, by the names that templates use.</summary>
public static class ComponentTypes
{
    static readonly ConcurrentDictionary<string, Type?> found = [];
    static volatile Assembly[] assemblies = [typeof(Component).Assembly];

    /// <summary>Makes the assembly's component classes known. They hide classes of the same names in the assemblies before it.</summary>
    public static void Add(Assembly assembly)
    {
        if (assemblies.Contains(assembly))
            return;
        assemblies = [assembly, .. assemblies];
        found.Clear();
    }

    /// <summary>Returns the component class with this name, which has no namespace, or null.</summary>
    public static Type? Find(string name) =>
        found.GetOrAdd(
            name,
            static name => assemblies.SelectMany(assembly => TypeCatalog.Of(assembly).Named(name)).FirstOrDefault(IsComponent)
        );

    static bool IsComponent(Type type) => !type.IsAbstract && !type.ContainsGenericParameters && type.IsSubclassOf(typeof(Component));
}
