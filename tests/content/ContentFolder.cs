using Pelvane.Content;

[assembly: CollectionBehavior(DisableTestParallelization = true)] // templates are read by the engine, and there is one in a process

namespace Pelvane.Tests;

/// <summary>This fixture is a temporary content folder that the real content build runs on.</summary>
public sealed class ContentFolder : IDisposable
{
    public const string Square =
        """<svg xmlns="http://www.w3.org/2000/svg" width="8" height="8"><rect width="8" height="8" fill="#c00"/></svg>""";

    readonly string folder = Directory.CreateTempSubdirectory("pelvane-content-").FullName;
    FolderBundles? open;

    public string Target => Path.Combine(folder, "target");
    public string Work => Path.Combine(folder, "work");

    public ContentFolder(params (string Path, string Text)[] files)
    {
        Directory.CreateDirectory(PathOf(""));
        foreach (var (path, text) in files)
            Write(path, text);
    }

    public void Write(string path, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(PathOf(path))!);
        File.WriteAllText(PathOf(path), text);
    }

    public void Delete(string path) => File.Delete(PathOf(path));

    string PathOf(string path) => Path.Combine(folder, "content", path);

    /// <summary>Runs the content build and returns one line for each problem, or null when the build was up to date.</summary>
    public string[]? Build(bool strict = false, params Batch[] batches) =>
        ContentBuild.Run(new(PathOf(""), Target, Work, strict), [], batches)?.Select(static p => p.ToString()).ToArray();

    public T Load<T>(string path, string? bundle = null)
        where T : EngineObject => (open = new(Path.Combine(Target, "AssetBundles"))).Load<T>(path, bundle)!;

    public void Dispose()
    {
        open?.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
