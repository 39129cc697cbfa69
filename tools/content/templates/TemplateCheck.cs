namespace Pelvane.Content;

/// <summary>Reads every template and clip as the game does, and remembers which bundles it takes something from.</summary>
static class TemplateCheck
{
    /// <summary>Pieces that screens are composed of stand here. They count on what is around them, so they are checked where they are used.</summary>
    const string Kit = "/kit/";

    /// <summary>Gives what bundles hold, and keeps a list of the bundles that were asked.</summary>
    sealed class Asked(FolderBundles bundles) : IAssetSource
    {
        public HashSet<string> Names { get; } = [];

        public Thing? Load(Type kind, string path, string? bundle)
        {
            Names.Add(string.IsNullOrEmpty(bundle) ? AssetPath.BundleOf(path) : bundle);
            // A template that another one names is read for itself alone.
            if (kind != typeof(SceneObject))
                return bundles.Load(kind, path, bundle);
            return bundles.Load(typeof(TextAsset), path, bundle) == null ? null : new SceneObject(path, null, flat: true);
        }
    }

    /// <param name="inspect">Is shown what a template makes, when nothing is wrong with it.</param>
    /// <returns>What each bundle with templates needs besides itself.</returns>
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
        var assets = new Asked(open);
        ComponentTypes.Add(typeof(Zanth.Common.AppConfig_Zanth).Assembly);
        Engine.Start(new() { Assets = assets });
        _ = Styles.Current;
        try
        {
            foreach (var file in sources.Values.Where(static f => !f.Path.Contains(Kit) && !TemplateReader.IsPart(f.Text)))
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
