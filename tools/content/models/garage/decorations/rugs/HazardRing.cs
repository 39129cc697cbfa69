using System.Numerics;
using static Pelvane.Content.Models.Furnishing.Finish;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>A ring of yellow and black stripes that is painted on the resin floor.</summary>
sealed class HazardRing : Decoration
{
    public HazardRing()
        : base(Place.Rug)
    {
        const int stripes = 56;
        for (int i = 0; i < stripes; i++)
            Add(i % 2 == 0 ? Mustard : Charcoal, Arc(1.12f, 1.32f, MathF.Tau * i / stripes, MathF.Tau / stripes, slant: .12f));
        for (int i = 0; i < stripes; i++)
        {
            Add(Mustard, Arc(1.32f, 1.35f, MathF.Tau * i / stripes + .12f, MathF.Tau / stripes, slant: 0));
            Add(Mustard, Arc(1.09f, 1.12f, MathF.Tau * i / stripes, MathF.Tau / stripes, slant: 0));
        }
    }

    /// <summary>Builds a piece of a flat ring. The angles are in radians, and the outer edge is ahead by the slant.</summary>
    static Mesh Arc(float inner, float outer, float from, float angle, float slant)
    {
        var arc = new Mesh();
        foreach (float turn in new[] { from, from + angle })
        {
            arc.Vertex(V3(inner * MathF.Cos(turn), .003f, inner * MathF.Sin(turn)), Vector3.UnitY);
            arc.Vertex(V3(outer * MathF.Cos(turn + slant), .003f, outer * MathF.Sin(turn + slant)), Vector3.UnitY);
        }
        arc.Grid(0, 2, 2);
        return arc;
    }
}
