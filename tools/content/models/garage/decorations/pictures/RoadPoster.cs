/*
 * Builds a frame and fills it with flat cutouts, stacked from the sky at the back to the road at
 * the front. The order of the Layer calls is the order of depth, as each call moves .004 further
 * forward.
 */
using static Pelvane.Content.Models.Furnishing.Finish;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>A framed relief of a road that runs towards two mountains under the sun.</summary>
sealed class RoadPoster : Decoration
{
    /// <summary>
    /// Counts the layers laid so far and so sets the depth of the next.
    /// </summary>
    int layers;

    public RoadPoster()
        : base(Place.Picture)
    {
        SampleLift = .075f;
        foreach (int side in Props.Sides)
        {
            Slab(Teak, 0, side * .545f - .035f, .045f, .98f, .07f, .08f, .014f);
            Slab(Teak, side * .455f, -.51f, .045f, .07f, 1.02f, .08f, .014f);
            Slab(Brass, 0, side * .505f - .008f, .06f, .84f, .016f, .03f, .005f);
            Slab(Brass, side * .415f, -.5f, .06f, .016f, 1, .03f, .005f);
        }
        // The shapes reach x .41 to .43, past the brass strip's inner edge at .407, so the frame
        // hides their ends.
        Layer(Paint(.88f, .44f, .13f), "M-41 -50 H41 V50 H-41 Z");
        Layer(Paint(.92f, .57f, .2f), "M-41 -20 H41 V34 Q0 42 -41 30 Z");
        Layer(Paint(.95f, .84f, .56f), "M7 27 A12 12 0 0 0 31 27 A12 12 0 0 0 7 27 Z");
        Layer(Teal.Shaded(1.6f), "M-8 -18 H43 V-10 L20 14 Z");
        Layer(Teal.Shaded(.9f), "M-43 -18 H16 L-16 26 L-43 -8 Z");
        // The snow shares the peak at -16 26 and its lower ends lie on the slopes, so it must
        // change with the mountain.
        Layer(Cream, "M-16 26 L-25 14.6 L-19 16 L-15 11 L-12 16 L-7.4 14.2 Z");
        Layer(Terracotta, "M-43 -52 H43 V-16 Q0 -11 -43 -17 Z");
        Layer(Charcoal.Shaded(1.5f), "M-26 -52 H16 Q2 -30 5 -14 H1 Q-8 -28 -26 -52 Z");
        // The dashes lie at a fixed .056, in front of the eighth layer at .05; two more layers
        // would pass them.
        foreach (string dash in new[] { "M-7 -50 h3.4 l1.6 9 h-2.6 Z", "M-3.2 -36 h2.2 l1.3 7 h-1.7 Z", "M-.2 -25 h1.4 l.9 5 h-1 Z" })
            Add(Cream.AsCloth, Drawings.Cutout(dash, .01f, .002f).Move(0, 0, .056f));
    }

    void Layer(Finish colour, string path) =>
        Add(colour with { Rough = .8f }, Drawings.Cutout(path, .01f).Move(0, 0, .022f + .004f * layers++));
}
