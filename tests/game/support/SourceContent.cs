using System.Reflection;

namespace Pelvane.Tests;

/// <summary>Finds files in the repository's content folder, for small fixtures that ship a few of them without the content build.</summary>
static class SourceContent
{
    public static readonly string Folder = Path.GetFullPath(
        typeof(SourceContent)
            .Assembly.GetCustomAttributes<AssemblyMetadataAttribute>()
            .Single(static entry => entry.Key == "SourceContent")
            .Value!
    );

    /// <param name="name">A path below the content folder, such as "configs/Global.json".</param>
    public static string PathOf(string name) => Path.Combine(Folder, name);
}
