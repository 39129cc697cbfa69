namespace Pelvane.Content;

/// <summary>All pictures that are drawn in files.</summary>
static class Pictures
{
    /// <summary>A change to the code that draws draws everything anew.</summary>
    public static string Code { get; } = Digest.Of([.. MakersCode.In("pictures").Values]);

    public static IEnumerable<Piece> Pieces(SourceFile[] files, Problems problems)
    {
        var notes = new PictureNotes(files, problems);
        return files.Where(static f => f.Extension == ".svg").Select(file =>
            new Piece(BundleNames.Of(file.Path), file.AssetPath, AssetKind.Texture, file.Path, Digest.Of(file.Digest, Code), () => Png.Encode(SvgPicture.Draw(file.Bytes))) { Info = notes.For(file.AssetPath), IsKept = true });
    }
}
