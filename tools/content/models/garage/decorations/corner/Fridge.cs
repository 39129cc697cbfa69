/*
 * Layers two doors over a rounded body and places the fittings from the doors' face, so that front
 * and height must keep matching the slabs they describe.
 */
using static Pelvane.Content.Models.Furnishing.Finish;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>A mint fridge with round shoulders, chrome handles, and a tin and a box on top.</summary>
sealed class Fridge : Decoration
{
    public Fridge()
        : base(Place.Corner)
    {
        const float height = 1.72f,
            front = .36f;
        Slab(Charcoal, 0, 0, 0, .7f, .12f, .56f);
        Slab(Mint.Shaded(.9f), 0, .07f, -.03f, .8f, height - .07f, .62f, .085f);
        // This paler layer reaches .285, just past the body's face at .28, and shows as a seal
        // behind the doors.
        Slab(Cream.Shaded(.5f), 0, .15f, .26f, .72f, height - .23f, .05f, .02f);
        Slab(Mint, 0, .12f, .295f, .79f, 1.06f, .13f, .06f);
        Slab(Mint, 0, 1.195f, .295f, .79f, height - 1.21f, .13f, .06f);
        // The lower door ends at 1.18 and the upper one starts at 1.195; this strip covers the
        // gap.
        Slab(Chrome, 0, 1.175f, .3f, .74f, .025f, .1f, .008f);
        // One handle per door: the ends start .01 inside the door and the grip stands .06 clear of
        // it.
        foreach (var (low, high) in new[] { (.8f, 1.09f), (1.28f, 1.48f) })
            Rod(
                Chrome,
                .017f,
                V3(-.28f, low, front - .01f),
                V3(-.28f, low, front + .06f),
                V3(-.28f, high, front + .06f),
                V3(-.28f, high, front - .01f)
            );
        Slab(Chrome, .06f, 1.46f, front, .26f, .075f, .014f, .006f);
        Slab(Red, .06f, 1.472f, front + .004f, .23f, .051f, .014f, .006f);
        for (int stripe = 0; stripe < 3; stripe++)
            Slab(Chrome, 0, .22f + stripe * .04f, front, .6f, .014f, .012f, .005f);
        Add(Cream.AsCloth, Plate(.15f, .19f).RotZ(-7).Move(.13f, .9f, front + .003f));
        // The magnet lies over the upper part of the note, which reaches up to about .995.
        Disc(Mustard, .14f, .975f, front, .02f, .014f);
        Put(Props.Tin(Mustard, .085f, .21f), -.19f, height, 0);
        Put(Props.Bin(Red, .3f, .16f, .26f), .14f, height, .04f, -10);
    }
}
