using Zanth;

namespace Pelvane.Content;

/// <summary>
/// A player may choose a vehicle before its bundle has been downloaded. The pictures of such vehicles are therefore also in a bundle that is
/// shipped.
/// </summary>
static class OfferPictures
{
    public static IEnumerable<Piece> Pieces(VehicleFiles[] vehicles, Piece[] pieces)
    {
        foreach (var vehicle in vehicles.Where(static vehicle => vehicle.Row["abUrl"].Text != ""))
        {
            string own = AssetPath.Key(vehicle.Folder + "texture/trucklistIcon/doing"),
                shipped = TruckFunc.GetTruckOfferPicture(vehicle.Row["id"].Number);
            if (Array.Find(pieces, piece => AssetPath.Key(piece.Path) == own) is { } picture)
                yield return picture with
                {
                    Bundle = AssetPath.BundleOf(shipped),
                    Path = shipped,
                    Digest = Digest.Of(picture.Digest, shipped),
                };
        }
    }
}
