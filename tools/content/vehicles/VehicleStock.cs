namespace Pelvane.Content;

/// <summary>
/// Assets that vehicles share are written once and copied into the bundle of each vehicle that uses them and has no file of its own.
/// </summary>
static class VehicleStock
{
    public const string Folder = "truckAsset/truck_N/";

    /// <returns>The pieces, with the shared ones copied to their vehicles.</returns>
    public static Piece[] Share(Piece[] pieces, VehicleFiles[] vehicles)
    {
        var inStock = pieces.ToLookup(static p => p.Path.StartsWith(Folder));
        var own = inStock[false].Select(static p => (p.Kind, p.Path)).ToHashSet();
        return
        [
            .. inStock[false],
            .. vehicles.SelectMany(vehicle => UsedBy(vehicle, inStock[true])).Where(p => !own.Contains((p.Kind, p.Path))),
        ];
    }

    static IEnumerable<Piece> UsedBy(VehicleFiles vehicle, IEnumerable<Piece> stock)
    {
        var pictures = vehicle.Pictures().Select(p => vehicle.Folder + p.Path).ToHashSet();
        var wordsOfTemplate = (vehicle.Template?.Text ?? "").Split([' ', '\r', '\n', '"']).ToHashSet();
        foreach (var piece in stock)
        {
            string path = vehicle.Folder + piece.Path[Folder.Length..];
            if (
                piece.Kind switch
                {
                    AssetKind.Texture => pictures.Contains(path),
                    AssetKind.Clip => wordsOfTemplate.Contains(path),
                    _ => true,
                }
            )
                yield return piece with
                {
                    Bundle = AssetPath.BundleOf(path),
                    Path = path,
                    Digest = Digest.Of(piece.Digest, path),
                };
        }
    }
}
