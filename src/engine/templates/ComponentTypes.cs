using System.Reflection;

namespace Pelvane;

/// <summary>The registry of component classes, by the names that templates use.</summary>
public static class ComponentTypes
{
    static readonly Dictionary<string, Type> types = [];
    static readonly HashSet<Assembly> known = [];

    static ComponentTypes() => Add(typeof(Component).Assembly);

    /// <summary>Registers the assembly's component classes. A second caller waits until the first has finished.</summary>
    public static void Add(Assembly assembly)
    {
        lock (known)
        {
            if (!known.Add(assembly))
                return;
            foreach (var type in assembly.GetTypes())
            {
                if (type.IsAbstract || !type.IsSubclassOf(typeof(Component)) || type.ContainsGenericParameters)
                    continue;
                types[type.FullName!] = type;
                types[type.Name] = type; // A game class hides an engine class of the same name.
            }
        }
    }

    public static Type? Find(string name) => types.GetValueOrDefault(name);

    public static IEnumerable<Type> All => types.Values.Distinct();
}
