namespace Pelvane.Content;

/// <summary>This check instantiates every template and clip as the game does, and records which bundles each depends on.</summary>
static class TemplateCheck
{
    /// <summary>The shared widgets in this folder depend on their surroundings, so they are checked where they are used.</summary>
    const string Kit = "/kit/";

    /// <summary>This asset source loads from the built bundles and records which ones were asked.</summary>
    sealed class RecordingAssetSource(FolderBundles bundles) : IAssetSource
    {
        public HashSet<string> Names { get; } = [];

        public EngineObject? Load(Type kind, string path, string? bundle)
        {
            Names.Add(string.IsNullOrEmpty(bundle) ? AssetPath.BundleOf(path) : bundle);
            // A template that another one refers to is checked on its own, so an empty object stands in for it.
            if (kind != typeof(SceneObject))
                return bundles.Load(kind, path, bundle);
            return bundles.Load(typeof(TextAsset), path, bundle) == null ? null : new SceneObject(path, null, flat: true);
        }
    }

    /// <param name="inspect">Receives the object made from each valid template.</param>
    /// <returns>The dependencies of each bundle that has templates.</returns>
    public static Dictionary<string, SortedSet<string>> Run(
        string[] folders,
        SourceFile[] files,
        Func<string, bool> hasText,
        Problems problems,
        Action<SourceFile, SceneObject> inspect
    )
    {
        var needs = new Dictionary<string, SortedSet<string>>();
        var sources = files.Where(static f => f.Extension == ".xml").ToDictionary(static f => f.AssetPath);
        if (sources.Count == 0)
            return needs;

        using var open = new FolderBundles(folders);
        var assets = new RecordingAssetSource(open);
        ComponentTypes.Add(typeof(Zanth.Common.AppConfig_Zanth).Assembly);
        Engine.Start(new() { Assets = assets });
        _ = Styles.Current;
        try
        {
            foreach (var file in sources.Values.Where(static f => !f.Path.Contains(Kit) && !TemplateReader.HasRequiredParameters(f.Text)))
            {
                assets.Names.Clear();
                foreach (var e in Check(file))
                    problems.Error(sources.TryGetValue(e.File, out var source) ? source.Path : e.File, e.Line, e.What);
                string own = AssetPath.BundleOf(file.Path);
                assets.Names.Remove(own);
                if (!needs.TryAdd(own, new(assets.Names, StringComparer.Ordinal)))
                    needs[own].UnionWith(assets.Names);
            }
        }
        finally
        {
            Engine.Stop();
        }
        return needs;

        IReadOnlyList<TemplateException> Check(SourceFile file)
        {
            try
            {
                if (ClipReader.IsClip(file.Text))
                {
                    ClipReader.Read(file.AssetPath, file.Bytes);
                    return [];
                }
                var (made, errors) = TemplateReader.Check(file.AssetPath, file.Text, hasText);
                if (errors.Count == 0)
                    inspect(file, made);
                made.DestroyNow();
                return errors;
            }
            catch (TemplateException e)
            {
                return [e];
            }
        }
    }
}
