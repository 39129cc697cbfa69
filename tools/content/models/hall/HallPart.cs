namespace Pelvane.Content.Models;

/// <summary>Each hall surface becomes one mesh with one material. The door is a surface of its own because it moves.</summary>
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
}

/// <summary>A hall part is all the geometry of one colour.</summary>
sealed class HallPart : LitPart
{
    public required string Name;
    public HallSurface Surface;
}
