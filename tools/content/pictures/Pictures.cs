namespace Pelvane.Content;

/// <summary>All pictures that are drawn in files.</summary>
static class Pictures
{
    /// <summary>A change to the code that draws draws everything anew.</summary>
    public static string Code { get; } = Digest.Of([.. MakersCode.In("pictures").Values]);

    public static IEnumerable<Piece> Pieces(SourceFile[] files, Problems problems)
    {
        var notes = new PictureNotes(files, problems);
        return files
            .Where(static f => f.Extension is ".svg" or ".png")
            .Select(file => new Piece(
                AssetPath.BundleOf(file.Path),
                file.AssetPath,
                AssetKind.Texture,
                file.Path,
                Digest.Of(file.Digest, Code),
                () => Make(file)
            )
            {
                Info = notes.For(file.AssetPath),
                IsKept = true,
            });
    }

    /// <summary>Rendered pictures are kept as they are.</summary>
    static byte[] Make(SourceFile file)
    {
        if (file.Extension == ".svg")
            return Png.Encode(SvgPicture.Draw(file.Bytes));
        (Texture.Decode(file.Bytes) ?? throw new FormatException("this is no picture")).Release();
        return file.Bytes;
    }
}
