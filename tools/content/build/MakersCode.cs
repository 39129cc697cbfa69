namespace Pelvane.Content;

/// <summary>The code that makes pictures and sounds. This program carries it along, since what it makes depends on it.</summary>
static class MakersCode
{
    /// <returns>Sources by the names of their files.</returns>
    public static SortedDictionary<string, string> In(string folder)
    {
        var found = new SortedDictionary<string, string>(StringComparer.Ordinal);
        var program = typeof(MakersCode).Assembly;
        foreach (string name in program.GetManifestResourceNames().Where(name => name.StartsWith(folder + "/")))
        {
            using var source = new StreamReader(program.GetManifestResourceStream(name)!);
            found[name[(folder.Length + 1)..]] = source.ReadToEnd();
        }
        return found;
    }
}
