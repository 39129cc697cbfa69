/*
 * Builds a cabinet and stacks thin layers on its face, measured from Front, half of its depth.
 * Counter adds the two readouts, while Drop makes a fresh mesh for the panel badge and the globe.
 * The constructor adds the globe, its aura and the hose last.
 */
using static Pelvane.Content.Models.Furnishing.Finish;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>A red fuel pump with a counter, a hose and a lit globe.</summary>
sealed class FuelPump : Decoration
{
    const float Front = .23f;

    public FuelPump()
        : base(Place.Corner)
    {
        Slab(Charcoal, 0, 0, 0, .76f, .1f, .62f, .025f);
        Slab(Red, 0, .06f, 0, .62f, 1.62f, Front * 2, .075f);
        Slab(Chrome, 0, .96f, 0, .635f, .03f, Front * 2 + .015f, .014f);
        Slab(Red.Shaded(1.1f), 0, .2f, Front, .44f, .68f, .024f, .011f);
        Disc(Cream, 0, .58f, Front + .012f, .15f, .006f);
        Add(Teal, Drop(.0085f).Move(0, .58f, Front + .023f));
        Counter();
        // The collar starts .01 inside the cabinet and ends at 1.76, above the globe's lowest
        // point at 1.73, so no gap shows.
        Turned(Chrome, 0, 1.67f, 0, (.13f, 0, 0), (.085f, .04f, .02f), (.085f, .09f, 0));
        Add(Glow(1.7f, 1.4f, .85f), Revolved((0, -.09f, 0), (.22f, -.085f, .07f), (.22f, .085f, .07f), (0, .09f, 0)).Move(0, 1.95f, 0));
        Disc(Glow(.07f, .42f, .39f), 0, 1.95f, .085f, .15f, .01f, round: 0);
        Add(Glow(1.7f, 1.4f, .85f), Drop(.008f).Move(0, 1.95f, .1f));
        Auras.Add(new(V3(0, 1.95f, 0), .62f, V3(.3f, .24f, .13f)));
        Slab(Charcoal, .33f, .98f, .04f, .07f, .3f, .15f, .025f);
        Rod(Chrome, .022f, V3(.33f, 1.3f, .04f), V3(.42f, 1.25f, .04f), V3(.43f, 1.02f, .04f));
        // The hose starts .01 above the nozzle's lower end and finishes at x = .3, just inside the
        // cabinet's side at .31.
        var hose = Spline(
            6,
            V3(.43f, 1.03f, .04f),
            V3(.47f, .6f, .07f),
            V3(.5f, .28f, 0),
            V3(.45f, .5f, -.11f),
            V3(.41f, 1.2f, -.12f),
            V3(.3f, 1.42f, -.12f)
        );
        Add(Rubber, Tube(hose, .021f, 8));
    }

    void Counter()
    {
        Slab(Chrome, 0, 1.08f, Front, .47f, .46f, .03f, .014f);
        Slab(Cream, 0, 1.105f, Front + .008f, .42f, .41f, .022f, .008f);
        Slab(Charcoal, 0, 1.31f, Front + .016f, .34f, .14f, .012f, .004f);
        // The layers' faces step forward from .015 to .019 to .022, so digits at .023 stay
        // visible.
        Add(Cream, Drawings.Number("0428", .08f).Move(0, 1.38f, Front + .023f));
        Slab(Charcoal, 0, 1.16f, Front + .016f, .22f, .095f, .012f, .004f);
        Add(Mustard, Drawings.Number("195", .055f).Move(0, 1.207f, Front + .023f));
    }

    /// <summary>
    /// The drawing is 25 units high with y upwards, so a scale of .0085 gives a drop about .21
    /// high, which fits its disc.
    /// </summary>
    static Mesh Drop(float scale) => Drawings.Cutout("M0 13 Q-8 2 -8 -4 A8 8 0 0 1 8 -4 Q8 2 0 13 Z", scale);
}
