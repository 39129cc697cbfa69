using Newtonsoft.Json.Linq;
using Zanth;
using Zanth.Common;

namespace Pelvane.Content;

/// <summary>
/// Vehicles that are not shipped: their row of the vehicle table names the content server as "abUrl", and nothing behind it.
/// Their files go where the server hands them out, and the row learns all that the game must know to fetch them.
/// </summary>
static class FetchedVehicles
{
    const string ListPictures = "/texture/trucklistIcon/";
    const string Address = ServerDef_Zanth.hostWildcard + "/static/" + Output.DownloadFolder + "/";
    const double Megabyte = 1 << 20;

    /// <returns>The names of their bundles.</returns>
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

    /// <summary>The list shows them before the bundle is there. Games keep a picture for ever under its address, so new ones get a new address.</summary>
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
