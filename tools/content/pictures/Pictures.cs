namespace Pelvane.Content;

/// <summary>All pictures that are drawn in files.</summary>
static class Pictures
{
    /// <summary>This program carries the code that draws along: a change to it draws everything anew.</summary>
    public static string Code { get; } = DigestOfCode();

    public static IEnumerable<Piece> Pieces(SourceFile[] files, Problems problems)
    {
        var notes = new PictureNotes(files, problems);
        return files.Where(static f => f.Extension == ".svg").Select(file =>
            new Piece(BundleNames.Of(file.Path), file.AssetPath, AssetKind.Texture, file.Path, Digest.Of(file.Digest, Code), () => Png.Encode(SvgPicture.Draw(file.Bytes))) { Info = notes.For(file.AssetPath), IsKept = true });
    }

    static string DigestOfCode()
    {
        var program = typeof(Pictures).Assembly;
        return Digest.Of([.. program.GetManifestResourceNames().Where(static name => name.StartsWith("pictures/")).Order(StringComparer.Ordinal).Select(name =>
        {
            using var source = new StreamReader(program.GetManifestResourceStream(name)!);
            return source.ReadToEnd();
        })]);
    }
}
