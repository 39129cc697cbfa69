using Newtonsoft.Json.Linq;
using Zanth.Common;

namespace Pelvane.Content;

/// <summary>
/// This step publishes the bundles whose "url" in the bundle table names only the content server. Their files go to the download folder,
/// and their rows get the address, digest and size.
/// </summary>
static class FetchedBundles
{
    /// <returns>The names of the published bundles.</returns>
    public static HashSet<string> Publish(JObject? table, ILookup<string, (Piece Piece, byte[] Bytes)> assets, Output output)
    {
        var names = new HashSet<string>();
        foreach (var (name, entry) in table?["data"] as JObject ?? [])
        {
            if (entry is not JObject row || (string?)row["url"] != ServerDef_Zanth.hostWildcard)
                continue;
            // A bundle without assets has no file, and a row without an address is never downloaded.
            row["url"] = "";
            if (!assets.Contains(name))
                continue;
            var bundle = output.WriteBundle(name, assets[name], isFetched: true);
            // The game recognises a new version of a bundle by a new address.
            row["url"] = $"{FetchedVehicles.Address}{name}?v={bundle.Md5}";
            row["md5"] = bundle.Md5;
            row["byteSize"] = bundle.Size;
            names.Add(name);
        }
        return names;
    }
}
