using AssetBundles.Runtime.CustomAssetBundle;
using Newtonsoft.Json;
using Zanth.Common;

namespace Pelvane.Desktop;

/// <summary>The content that was installed with the game.</summary>
static class ShippedContent
{
    /// <summary>
    /// Opens every bundle once, also those that the game's own server hands out later. A game that lacks one would show a dead window or an empty
    /// table, and not say why.
    /// </summary>
    /// <exception cref="StartException">A bundle is missing or cut short.</exception>
    public static void Check(string folder)
    {
        string bundles = Path.Combine(folder, "AssetBundles"),
            downloads = Path.Combine(folder, "downloads");
        try
        {
            foreach (string name in LoadAssetBundle.ReadManifest(Path.Combine(bundles, AppConfig_Zanth.PlatFromName)).Keys)
            {
                string late = Path.Combine(downloads, name);
                Bundle.Open(name, File.Exists(late) ? late : Path.Combine(bundles, name)).Dispose();
            }
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException or JsonException)
        {
            throw IsDamaged(e.Message);
        }
    }

    public static StartException IsDamaged(string detail) => new("content_damaged", detail);
}
