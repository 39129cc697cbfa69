using SkiaSharp;

namespace Pelvane.Content;

/// <summary>All pictures of the game: those drawn in files, and the tables, which are painted by code.</summary>
static class Pictures
{
    const int Tables = 6;

    public static IEnumerable<Piece> Pieces(SourceFile[] files, Problems problems)
    {
        var notes = new PictureNotes(files, problems);
        string code = Digest.Of([.. MakersCode.In("pictures").Values]);      // a change to it draws everything anew
        foreach (var file in files.Where(static f => f.Extension == ".svg"))
            yield return new(BundleNames.Of(file.Path), file.AssetPath, AssetKind.Texture, file.Path, Digest.Of(file.Digest, code), () => Encode(SvgPicture.Draw(file.Bytes))) { Info = notes.For(file.AssetPath), IsKept = true };

        for (int i = 1; i <= Tables; i++)
        {
            int table = i;
            yield return Painted($"background/mainBg/big/bg{table}", () => TableBackgrounds.Paint(table, 1080, 1920));
            yield return Painted($"background/mainBg/small/sBg{table}", () => TableBackgrounds.Small(table, 252, 448));
        }
        yield return Painted("loading/hall", () => TableBackgrounds.Paint(0, 1080, 1920));

        Piece Painted(string path, Func<SKBitmap> paint) =>
            new(BundleNames.Of(path), path, AssetKind.Texture, path, Digest.Of(path, code), () => Encode(paint())) { IsKept = true };
    }

    static byte[] Encode(SKBitmap picture)
    {
        using (picture) return Png.Encode(picture);
    }
}
