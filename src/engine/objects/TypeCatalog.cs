using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;

namespace Pelvane;

/// <summary>
/// Finds classes in an assembly's metadata and loads only those. <see cref="Assembly.GetTypes"/> loads every class of the assembly, which
/// takes a tenth of a second for the game.
/// </summary>
public sealed unsafe class TypeCatalog
{
    static readonly ConcurrentDictionary<Assembly, TypeCatalog> all = [];

    readonly Module module;
    readonly MetadataReader metadata;
    readonly ILookup<string, TypeDefinitionHandle> byName;

    TypeCatalog(Assembly assembly)
    {
        if (!assembly.TryGetRawMetadata(out byte* start, out int length))
            throw new NotSupportedException($"{assembly} has no metadata.");
        module = assembly.ManifestModule;
        metadata = new(start, length);
        byName = metadata.TypeDefinitions.ToLookup(handle => metadata.GetString(metadata.GetTypeDefinition(handle).Name));
    }

    public static TypeCatalog Of(Assembly assembly) => all.GetOrAdd(assembly, static assembly => new(assembly));

    /// <summary>Returns the classes with this name in any namespace.</summary>
    public IEnumerable<Type> Named(string name) => byName[name].Select(Load);

    /// <summary>Returns the classes that name this interface, which must be declared in the same assembly, in their declaration.</summary>
    public IEnumerable<Type> Implementing(Type contract) =>
        metadata.TypeDefinitions.Where(handle => Implements(metadata.GetTypeDefinition(handle), contract)).Select(Load);

    /// <summary>Returns the classes with this attribute, which must be declared in the same assembly.</summary>
    public IEnumerable<Type> WithAttribute(Type attribute) =>
        metadata.TypeDefinitions.Where(handle => Has(metadata.GetTypeDefinition(handle), attribute)).Select(Load);

    bool Implements(TypeDefinition type, Type contract)
    {
        foreach (var handle in type.GetInterfaceImplementations())
            if (MetadataTokens.GetToken(metadata.GetInterfaceImplementation(handle).Interface) == contract.MetadataToken)
                return true;
        return false;
    }

    bool Has(TypeDefinition type, Type attribute)
    {
        foreach (var handle in type.GetCustomAttributes())
            if (
                metadata.GetCustomAttribute(handle).Constructor is { Kind: HandleKind.MethodDefinition } constructor
                && MetadataTokens.GetToken(metadata.GetMethodDefinition((MethodDefinitionHandle)constructor).GetDeclaringType())
                    == attribute.MetadataToken
            )
                return true;
        return false;
    }

    Type Load(TypeDefinitionHandle handle) => module.ResolveType(MetadataTokens.GetToken(handle));
}
