namespace Pelvane.Content;

/// <summary>This build step rasterises the SVG files and passes the PNG files through.</summary>
static class Pictures
{
    /// <summary>This hash of the drawing code is part of every picture's cache key.</summary>
    public static string Code { get; } = Digest.Of([.. GeneratorSources.In("pictures").Values]);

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
                IsCached = true,
            });
    }

    /// <summary>Rasterises an SVG file; a PNG file is only validated.</summary>
    static byte[] Make(SourceFile file)
    {
        if (file.Extension == ".svg")
            return Png.Encode(SvgPicture.Draw(file.Bytes));
        (Texture.Decode(file.Bytes) ?? throw new FormatException("this is no picture")).Release();
        return file.Bytes;
    }
}
