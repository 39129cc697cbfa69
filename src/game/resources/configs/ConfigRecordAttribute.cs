using System.Reflection;

namespace Pelvane;

/// <summary>Ties a class to the config that is deserialized into it. The content build then refuses JSON members that the class lacks.</summary>
/// <param name="name">The file's path below content/configs or content/deals without ".json", or a folder whose files are all alike.</param>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true, Inherited = false)]
public sealed class ConfigRecordAttribute(string name) : Attribute
{
    static readonly Dictionary<string, Type> records = TypeCatalog
        .Of(typeof(ConfigRecordAttribute).Assembly)
        .WithAttribute(typeof(ConfigRecordAttribute))
        .SelectMany(static type => type.GetCustomAttributes<ConfigRecordAttribute>().Select(config => (config.Name, type)))
        .ToDictionary();

    public string Name => name;

    /// <summary>Returns the class that is tied to a config or to its folder, or null when there is none.</summary>
    public static Type? RecordOf(string config) =>
        records.GetValueOrDefault(config) ?? records.GetValueOrDefault(Path.GetDirectoryName(config) ?? "");
}
