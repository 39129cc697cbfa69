namespace Pelvane.Content;

/// <summary>These sources go into the bundles unchanged: templates, clips and texts.</summary>
static class PlainFiles
{
    /// <summary>Other build steps handle these top folders.</summary>
    static readonly HashSet<string> elsewhere = ["configs", "deals", "tables", "texts", ""];

    public static IEnumerable<Piece> Pieces(SourceFile[] files, Problems problems)
    {
        foreach (var file in files.Where(static f => !elsewhere.Contains(f.TopFolder)))
            switch (file.Extension)
            {
                case ".svg" or ".png" or ".md":
                    break; // pictures have their own way, notes are for people
                case ".xml":
                    yield return Piece.Of(
                        file,
                        ClipReader.IsClip(file.Text) ? AssetKind.Clip : AssetKind.Template,
                        AssetPath.BundleOf(file.Path)
                    );
                    break;
                case ".json":
                    JsonSource.Read(file, problems);
                    yield return Piece.Of(file, AssetKind.Text, AssetPath.BundleOf(file.Path));
                    break;
                default:
                    problems.Error(file.Path, 0, $"nobody knows what to make of \"{file.Extension}\" files");
                    break;
            }
    }
}
