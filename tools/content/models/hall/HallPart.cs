namespace Pelvane.Content.Models;

/// <summary>
/// Each hall surface becomes one mesh with one material. The door and the yard behind it are surfaces of their own, because the one moves
/// and the other can be hidden.
/// </summary>
enum HallSurface
{
    Matt,
    Wall,
    Wood,
    Steel,
    Brass,
    Enamel,
    Floor,
    Door,
    Yard,

    /// <summary>Nobody sees it in the hall, only as a reflection in the vehicle.</summary>
    Mirrored,
}

/// <summary>A hall part is all the geometry of one colour.</summary>
sealed class HallPart : LitPart
{
    public required string Name;
    public HallSurface Surface;
}
