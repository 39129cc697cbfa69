using System.Globalization;
using System.Text;

namespace Pelvane.Content;

/// <summary>The stamp lists the size and time of every input and output, so that a build can be skipped when nothing changed.</summary>
sealed class Stamp(BuildOptions options)
{
    readonly string file = Path.Combine(options.Work, "stamp");
    readonly string sources = $"strict {options.IsStrict}\n{List(options.Source, "*")}{List(AppContext.BaseDirectory, "Pelvane*.dll")}";

    public bool IsCurrent => File.Exists(file) && File.ReadAllText(file) == sources + List(options.Target, "*");

    public void Renew() => AtomicFile.Write(file, Encoding.UTF8.GetBytes(sources + List(options.Target, "*")));

    static string List(string folder, string pattern)
    {
        var list = new StringBuilder();
        if (Directory.Exists(folder))
            foreach (
                var f in new DirectoryInfo(folder)
                    .GetFiles(pattern, SearchOption.AllDirectories)
                    .OrderBy(static f => f.FullName, StringComparer.Ordinal)
            )
                list.Append(CultureInfo.InvariantCulture, $"{f.FullName} {f.Length} {f.LastWriteTimeUtc.Ticks}\n");
        return list.ToString();
    }
}
