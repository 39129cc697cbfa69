/*
 * Stacks a body, a worktop and four drawer fronts on castors, with heights chosen so that
 * neighbouring parts overlap slightly, then lays tools at Top.
 */
using static Pelvane.Content.Models.Furnishing.Finish;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>A red tool cabinet on castors, with wide drawers and a toolbox on top.</summary>
sealed class RollerCabinet : Decoration
{
    const float Top = 1.04f;

    public RollerCabinet()
        : base(Place.Bench)
    {
        Slab(Red, 0, .16f, .4f, 1.8f, .83f, .68f, .03f);
        Slab(Charcoal.Shaded(1.4f), 0, Top - .06f, .42f, 1.9f, .06f, .77f, .022f);
        // This dark sheet is .002 in front of the body and shows through the gaps between the
        // drawers as shadow.
        Add(Charcoal.Shaded(.4f), Plate(1.66f, .745f).Move(0, .572f, .742f));
        float bottom = .21f;
        foreach (float height in new[] { .23f, .18f, .14f, .13f })
        {
            Slab(Red, 0, bottom, .748f, 1.63f, height, .036f, .01f);
            Slab(Steel.Shaded(1.4f), 0, bottom + height - .048f, .778f, 1.5f, .032f, .036f, .012f);
            // Each drawer starts .015 above the last, at .21, .455, .65 and .805. The top one ends
            // at .935, just inside the dark sheet, which ends at .9445.
            bottom += height + .015f;
        }
        Slab(Cream, -.62f, .27f, .767f, .2f, .06f, .008f, .003f);
        foreach (int side in Props.Sides)
        foreach (float z in new[] { .16f, .66f })
        {
            // The wheel has a radius of .07 and its centre at .07, so it touches the floor.
            Add(
                Rubber,
                Revolved((0, -.025f, 0), (.07f, -.025f, .012f), (.07f, .025f, .012f), (0, .025f, 0)).RotY(70).Move(side * .78f, .07f, z)
            );
            Slab(Steel, side * .78f, .06f, z, .085f, .11f, .07f);
        }
        Rod(Chrome, .016f, V3(.89f, .86f, .18f), V3(1, .86f, .18f), V3(1, .86f, .62f), V3(.89f, .86f, .62f));
        Put(Props.Toolbox(Red, Red, .62f), -.42f, Top, .36f, 6);
        for (int i = 0; i < 4; i++)
            Add(Chrome, Props.LyingSpanner(.2f + i * .04f).RotY(-8).Move(.2f + i * .11f, Top, .58f));
        Put(Props.OilCan(Teal), .7f, Top, .24f, 200);
    }
}
