/*
 * Draws a truck in neon on a board, with one Neon call for each stretch of tube. Neon adds three
 * things from one colour: the bright tube, its shine on the board and a halo. Colours are given
 * near full strength, and Neon scales them for each use.
 */
using System.Numerics;
using static Pelvane.Content.Models.Furnishing.Finish;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>A truck of neon tubes on a dark blue board.</summary>
sealed class NeonTruck : Decoration
{
    public NeonTruck()
        : base(Place.Picture)
    {
        Slab(Navy.Shaded(.9f) with { Rough = .6f }, 0, -.47f, .03f, 1.7f, .94f, .05f, .02f);
        foreach (int side in Props.Sides)
        foreach (int end in Props.Sides)
            Disc(Chrome, side * .79f, end * .41f, .055f, .016f, .01f);
        // The body line breaks off from x -58 to -26, which is 16 units to either side of the
        // wheel at -42. The cab leaves the same room around 46, so a moved wheel needs new gaps.
        Neon(
            V3(1, .62f, .1f),
            "M-58 -14 H-66 Q-70 -14 -70 -10 V28 Q-70 32 -66 32 H4 Q8 32 8 28 V-10 Q8 -14 4 -14 H-26",
            V3(-.31f, .1f, 0),
            .8f
        );
        Neon(
            V3(1, .17f, .1f),
            "M30 -14 H19 Q15 -14 15 -10 V18 Q15 22 19 22 H36 Q39 22 40 19 L45 6 Q46 4 49 4 L64 2 Q70 1 70 -5 V-10 Q70 -14 66 -14 H62",
            V3(.42f, .04f, 0),
            .62f
        );
        Neon(V3(1, .17f, .1f), "M22 6 V15 H34 L37.5 6 H24", V3(.3f, .1f, 0), .2f);
        foreach (int x in new[] { -42, 46 })
            Neon(
                V3(.16f, 1, .8f),
                $"M{x - 12} -21 a12 12 0 0 0 24 0 a12 12 0 0 0 -24 0 M{x - 3} -21 a3 3 0 0 0 6 0 a3 3 0 0 0 -6 0",
                V3(x * .01f, -.21f, 0),
                .36f
            );
    }

    void Neon(Vector3 colour, string path, Vector3 middle, float haloRadius)
    {
        Add(new(Look.Glow, colour * 3.2f), Drawings.Wire(path, .01f, .0125f, sides: 8).Move(0, 0, .095f));
        // A wider, dim copy on the board is the tube's own shine.
        Add(
            new(Look.Glow, colour * .2f + Navy.Colour),
            Drawings.Wire(path, .01f, .036f, sides: 8).Warp(static p => p with { Z = p.Z * .1f }).Move(0, 0, .055f)
        );
        // The halo's z is replaced here, so the z that callers pass has no effect.
        Auras.Add(new(middle with { Z = .2f }, haloRadius, colour * .13f));
    }
}
