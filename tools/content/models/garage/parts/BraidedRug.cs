using System.Numerics;
using static Pelvane.Content.Models.Furnishing.Finish;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>A round rug of braids, which comes with a floor.</summary>
abstract class BraidedRug : Decoration
{
    /// <param name="braids">One letter for each braid from the middle outwards: "a" is the first colour, "b" the second.</param>
    protected BraidedRug(string braids, params Finish[] colours)
        : base(Place.Rug)
    {
        const float width = .055f;
        foreach (var (i, letter) in braids.Index())
        {
            float inner = i * width,
                outer = inner + width;
            // The normals lean more than the flat braid does, so that it looks round.
            List<ProfilePoint> section =
            [
                new(new(outer, .006f), Vector2.Normalize(new(.5f, 1)), 0),
                new(new(inner + width / 2, .013f), Vector2.UnitY, 0),
                new(new(inner, .006f), Vector2.Normalize(new(-.5f, 1)), 0),
            ];
            Add(colours[letter - 'a'].Shaded(.74f + .1f * (i % 2)).AsCloth, Lathe(56, section).RotX(-90));
        }
        Turned(Charcoal.AsCloth, 0, 0, 0, (braids.Length * width + .012f, .001f, 0), (0, .005f, 0));
    }
}
