namespace Pelvane.Content.Models;

/// <summary>What a piece of a vehicle is made of. Each has a material of its name, new and worn.</summary>
enum Surface
{
    /// <summary>Paint in the vehicle's colour.</summary>
    Body,

    /// <summary>The same where it carries stripes and signs.</summary>
    Livery,
    Roof,
    Rims,
    Frame,
    Trim,

    /// <summary>The metal whose finish can be chosen.</summary>
    Bright,
    Alu,
    Iron,
    Brass,
    Mirror,
    Bowl,
    Black,
    Rubber,
    Tyre,
    Leather,
    Dark,
    Wood,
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
    Red,
    Glass,
    Tint,
    Lens,
}

static class Surfaces
{
    public static bool IsSeeThrough(this Surface surface) => surface is Surface.Glass or Surface.Tint or Surface.Lens;
}
