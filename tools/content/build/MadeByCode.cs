using Pelvane.Content.Models;
using Pelvane.Content.Sounds;
using SkiaSharp;

namespace Pelvane.Content;

/// <summary>What has no file to be made from: models, sounds, music, and the tables, which are painted.</summary>
static class MadeByCode
{
    public static IEnumerable<Piece> Pieces()
    {
        foreach (var piece in ModelLibrary.Pieces())
            yield return piece;
        foreach (string path in SoundLibrary.Paths.Reverse()) // music takes longest, so it begins first
            yield return new(
                AssetPath.BundleOf(path),
                path,
                AssetKind.Sound,
                path,
                SoundLibrary.DigestOf(path),
                () => SoundLibrary.Render(path)
            )
            {
                IsKept = true,
            };

        for (int i = 1; i <= TableBackgrounds.Count; i++)
        {
            int table = i;
            yield return Painted($"background/mainBg/big/bg{table}", () => TableBackgrounds.Paint(table, 1080, 1920));
            yield return Painted($"background/mainBg/small/sBg{table}", () => TableBackgrounds.Small(table, 252, 448));
        }
        yield return Painted("loading/hall", () => TableBackgrounds.Hall(1080, 1920));
    }

    static Piece Painted(string path, Func<SKBitmap> paint) =>
        new(AssetPath.BundleOf(path), path, AssetKind.Texture, path, Digest.Of(path, Pictures.Code), () => Png.Encode(paint()))
        {
            IsKept = true,
        };
}
