using Newtonsoft.Json.Linq;
using Zanth;
using Zanth.Common;

namespace Pelvane.Content;

/// <summary>
/// This step publishes the vehicles that are downloaded on demand: those whose "abUrl" names only the content server. Their files go to the
/// download folder, and their rows in the vehicle table get the address, digest and size.
/// </summary>
static class FetchedVehicles
{
    const string ListPictures = "/texture/trucklistIcon/";
    public const string Address = ServerDef_Zanth.hostWildcard + "/static/" + Output.DownloadFolder + "/";
    const double Megabyte = 1 << 20;

    /// <returns>The names of the published bundles.</returns>
    public static HashSet<string> Publish(
        JObject? table,
        ILookup<string, (Piece Piece, byte[] Bytes)> assets,
        Output output,
        Problems problems
    )
    {
        var names = new HashSet<string>();
        foreach (
            var row in table?["data"]?.Values().OfType<JObject>().Where(static row => (string?)row["abUrl"] == ServerDef_Zanth.hostWildcard)
                ?? []
        )
        {
            int id = row["id"] is JValue { Value: long number } ? (int)number : 0;
            string folder = TruckFunc.GetTruckFolder(id),
                name = TruckFunc.GetTruckAssetBundleName(id);
            if (!assets.Contains(name))
            {
                problems.Error($"configs/{Configs.VehicleTable}.json", row.Line(), $"there is nothing to fetch: {folder} is empty");
                continue;
            }
            var bundle = output.WriteBundle(name, assets[name], isFetched: true);
            (row["abUrl"], row["abMD5"], row["byteSize"], row["abSize"]) = (
                Address + name,
                bundle.Md5,
                bundle.Size,
                Math.Round(bundle.Size / Megabyte, 2)
            );
            row["listIconUrl"] = PublishListPictures(Path.GetFileName(folder), assets[name], output);
            names.Add(name);
        }
        return names;
    }

    /// <summary>
    /// Publishes the pictures that the vehicle list shows before the bundle is downloaded. Clients cache by address, so the address holds a
    /// hash.
    /// </summary>
    static string PublishListPictures(string vehicle, IEnumerable<(Piece Piece, byte[] Bytes)> assets, Output output)
    {
        var pictures = assets
            .Where(static a => a.Piece.Path.Contains(ListPictures))
            .OrderBy(static a => a.Piece.Path, StringComparer.Ordinal)
            .ToArray();
        if (pictures.Length == 0)
            return "";
        string folder = $"list/{vehicle}-{Digest.Short(pictures.SelectMany(static p => p.Bytes).ToArray())}";
        foreach (var (piece, bytes) in pictures)
            output.WriteDownload($"{folder}/{Path.GetFileNameWithoutExtension(piece.Path)}.png", bytes);
        return Address + folder;
    }
}
