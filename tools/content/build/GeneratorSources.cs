namespace Pelvane.Content;

/// <summary>The source code of the asset generators is embedded in this program, so that it can be hashed into their cache keys.</summary>
static class GeneratorSources
{
    /// <returns>The source texts by file name.</returns>
    public static SortedDictionary<string, string> In(string folder)
    {
        var found = new SortedDictionary<string, string>(StringComparer.Ordinal);
        var program = typeof(GeneratorSources).Assembly;
        foreach (string name in program.GetManifestResourceNames().Where(name => name.StartsWith(folder + "/")))
        {
            using var source = new StreamReader(program.GetManifestResourceStream(name)!);
            found[name[(folder.Length + 1)..]] = source.ReadToEnd();
        }
        return found;
    }
}
