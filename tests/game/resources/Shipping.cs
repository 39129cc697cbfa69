/*
 * Builds the content that the tests load: bundles, a manifest and PNG pictures. The Ship methods
 * turn their arguments into assets and hand them to WriteBundle, which packs them into one file at
 * the path where the game looks for shipped bundles; a manifest is just another bundle with one
 * JSON text.
 */
using System.Text;
using Newtonsoft.Json;
using SkiaSharp;

namespace Pelvane.Tests;

/// <summary>Writes test bundles into the folder of the shipped content.</summary>
static class Shipping
{
    /// <summary>
    /// The world is not used, but asking for it makes sure that one has been created before files
    /// are written.
    /// </summary>
    public static void Ship(this GameWorld _, string bundle, params (string Path, string Text)[] texts) =>
        Ship(bundle, [.. texts.Select(static t => Written(t.Path, t.Text))]);

    public static void Ship(string bundle, params (string Path, AssetKind Kind, byte[] Bytes)[] assets) =>
        WriteBundle(AssetBundleUtility.GetStreamingAssetsFilePath(bundle), assets);

    public static (string Path, AssetKind Kind, byte[] Bytes) Written(string path, string text, AssetKind kind = AssetKind.Text) =>
        (path, kind, Encoding.UTF8.GetBytes(text));

    /// <summary>Ships a manifest that lists the bundles and their dependencies.</summary>
    public static void ShipManifest(this GameWorld world, params (string Bundle, string[] Needs)[] bundles) =>
        world.Ship(
            "Android",
            ("AssetBundleManifest", JsonConvert.SerializeObject(bundles.ToDictionary(static b => b.Bundle, static b => b.Needs)))
        );

    public static void WriteBundle(string file, params (string Path, AssetKind Kind, byte[] Bytes)[] assets)
    {
        // Writing the file would fail if its folder did not exist yet.
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, Bundle.Pack(assets.Select(static a => (new BundleEntry(a.Path, a.Kind, 0, 0), a.Bytes))));
    }

    /// <summary>
    /// PNG keeps size and pixels exactly, so tests can recognise a picture by its width and height.
    /// </summary>
    public static byte[] Picture(int width = 4, int height = 4)
    {
        using var pixels = new SKBitmap(width, height);
        pixels.Erase(SKColors.Tomato);
        using var data = pixels.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }
}
