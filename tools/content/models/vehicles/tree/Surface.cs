namespace Pelvane.Content.Models;

/// <summary>Each surface of a vehicle has a material of the same name, in a new and a worn form.</summary>
enum Surface
{
    /// <summary>This is paint in the vehicle's colour.</summary>
    Body,

    /// <summary>This is body paint that also carries stripes and signs.</summary>
    Livery,
    Roof,
    Rims,
    Frame,
    Trim,

    /// <summary>This is the metal whose finish the player can choose.</summary>
    Bright,
    Alu,
    Iron,
    Brass,
    Mirror,
    Bowl,
    Black,

    /// <summary>This is a blank face over a number plate's letters. It is hidden until letters are painted on it for a race.</summary>
    Plate,
    Rubber,
    Tyre,
    Leather,
    Dark,
    Wood,
    Varnish,
    Bread,
    Canvas,
    ClothRed,
    ClothTeal,
    ClothYellow,
    HoseRed,
    HoseBlue,
    Bulb,
    Amber,
    AmberLit,
    BlueLit,
    Red,
    Glass,
    Tint,
    Lens,
}

static class Surfaces
{
    public static bool IsSeeThrough(this Surface surface) => surface is Surface.Glass or Surface.Tint or Surface.Lens;
}
