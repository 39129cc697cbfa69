/*
 * Builds a framed board around the picture's centre and draws on it with thin wires, which Chalk
 * lays half sunk into the front face.
 */
using static Pelvane.Content.Models.Furnishing.Finish;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>A green chalkboard with a list of jobs and the sketch of a wheel.</summary>
sealed class Chalkboard : Decoration
{
    public Chalkboard()
        : base(Place.Picture)
    {
        SampleLift = .02f;
        Slab(Paint(.035f, .14f, .095f, rough: .75f), 0, -.42f, .02f, 1.44f, .84f, .03f);
        foreach (int side in Props.Sides)
        {
            Slab(Pine, 0, side * .44f - .035f, .032f, 1.56f, .07f, .06f);
            // The uprights are .81 high and so fill the space between the inner edges of the top
            // and bottom rails, at -.405 and .405.
            Slab(Pine, side * .745f, -.405f, .032f, .07f, .81f, .06f);
        }
        Slab(Pine, 0, -.48f, .07f, 1.3f, .025f, .13f, .008f);
        Rod(Cream, .011f, V3(.2f, -.443f, .11f), V3(.32f, -.443f, .105f));
        // Two strokes make a tick, and each t mirrors the curve before it, which gives a wavy line
        // that passes for writing. The rows are 22 units, or .22, apart.
        Chalk(Cream, "M-62 23 l4 -5 M-58 18 l7 11 M-44 22 q3 9 6 0 t6 0 t6 0 t6 0 t6 0 M-8 22 q3 9 6 0 t6 0 t6 0 t6 0 t6 0");
        Chalk(Cream, "M-62 1 l4 -5 M-58 -4 l7 11 M-44 0 q3 9 6 0 t6 0 t6 0 M-20 0 q3 9 6 0 t6 0 t6 0 t6 0 t6 0");
        Chalk(Mustard, "M-61 -22 a4 4 0 0 0 8 0 a4 4 0 0 0 -8 0 M-44 -22 q3 9 6 0 t6 0 t6 0 t6 0 t6 0 M-45 -32 q18 2 34 0");
        // A circle needs two half arcs, since an arc that ends at its own start draws nothing.
        Chalk(
            Cream,
            "M26 -10 a18 18 0 0 0 36 0 a18 18 0 0 0 -36 0 M36 -10 a8 8 0 0 0 16 0 a8 8 0 0 0 -16 0 M-2 -22 q12 -9 24 -2 M16 -21 l6 -3 M22 -24 l-4 -6"
        );
    }

    void Chalk(Finish colour, string path) => Add(colour.AsCloth, Drawings.Wire(path, .01f, .0085f, sides: 4).Move(0, 0, .035f));
}
