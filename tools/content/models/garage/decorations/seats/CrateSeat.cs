/*
 * Nails slats around a dark block, which shows through the gaps, and lays a cushion on top.
 */
using static Pelvane.Content.Models.Furnishing.Finish;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>A slatted crate with a teal cushion.</summary>
sealed class CrateSeat : Decoration
{
    public CrateSeat()
        : base(Place.Seat)
    {
        const float width = .9f,
            depth = .64f;
        Slab(Teak.Shaded(.5f), 0, .01f, 0, width - .06f, .46f, depth - .06f);
        foreach (int side in Props.Sides)
            for (int slat = 0; slat < 4; slat++)
            {
                // Slats of .102 in steps of .12 leave gaps of .018. The fourth ends at .47, level
                // with the block and with the cushion's underside.
                float bottom = .008f + slat * .12f;
                Slab(Pine, 0, bottom, side * (depth / 2 - .012f), width, .102f, .024f, .006f);
                Slab(Pine, side * (width / 2 - .012f), bottom, 0, .024f, .102f, depth - .05f, .006f);
                Disc(Charcoal, side * (width / 2 - .05f), bottom + .05f, depth / 2, .008f, .002f, round: 0);
            }
        Add(Teal.Shaded(1.15f).AsCloth, Props.Cushion(width - .02f, .12f, depth - .02f).Move(0, .53f, 0));
    }
}
