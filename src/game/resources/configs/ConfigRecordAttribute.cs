namespace Pelvane;

/// <summary>Ties a class to the config that is deserialized into it. The content build then refuses JSON members that the class lacks.</summary>
/// <param name="name">The file's path below content/configs or content/deals without ".json", or a folder whose files are all alike.</param>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true, Inherited = false)]
public sealed class ConfigRecordAttribute(string name) : Attribute
{
    public string Name => name;
}
