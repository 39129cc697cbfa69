namespace Pelvane.Content;

/// <summary>This build step checks and bundles the tab-separated tables.</summary>
static class Tables
{
    public static IEnumerable<Piece> Pieces(SourceFile[] files, Func<string, bool> hasText, Problems problems)
    {
        var pictures = files.Where(static f => f.Extension == ".svg").Select(static f => AssetPath.Key(f.Path)).ToHashSet();
        var sources = files.Where(static f => f.TopFolder == "tables").ToArray();
        var tables = sources.Select(f => new Table(f, problems)).ToDictionary(static t => t.Name);
        foreach (var table in tables.Values)
            table.Check(
                (sort, name) =>
                    sort switch
                    {
                        "picture" => pictures.Contains(AssetPath.Key(name)),
                        "text" => hasText(name),
                        _ => tables.TryGetValue(sort, out var other) && other.Has(name),
                    },
                problems
            );
        return sources.Select(static f =>
            Piece.Of(f, AssetKind.Text, BundleNames.BuiltIn, "table_csv/" + Path.GetFileNameWithoutExtension(f.Path))
        );
    }
}
