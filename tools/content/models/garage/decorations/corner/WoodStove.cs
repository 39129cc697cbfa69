/*
 * Assembles the stove on a hearth from slabs placed by Top and Front, with the firebox, kettle and
 * pipe added in turn. Fire paints flat layers on the closed front of the body, each slightly
 * nearer the viewer, so their depth order matters. Kettle returns a separate piece that Put can
 * turn.
 */
using static Pelvane.Content.Models.Furnishing.Finish;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>An iron stove with a fire, a red kettle, a stack of logs and a pipe through the roof.</summary>
sealed class WoodStove : Decoration
{
    const float Top = .98f,
        Front = .3f;

    public WoodStove()
        : base(Place.Corner)
    {
        var iron = Paint(.06f, .06f, .08f, rough: .42f);
        Slab(Paint(.2f, .19f, .18f, rough: .7f), 0, 0, .06f, 1, .035f, .92f);
        Slab(iron, 0, .22f, 0, .72f, .72f, Front * 2, .04f);
        Slab(iron.Shaded(1.4f), 0, Top - .05f, 0, .84f, .05f, .7f, .02f);
        Slab(iron, 0, .2f, .03f, .78f, .045f, .72f, .016f);
        foreach (int side in Props.Sides)
        {
            // Each leg spans .03 to .21, so its foot sinks into the hearth and its top into the
            // lower plate.
            foreach (int end in Props.Sides)
                Turned(iron, side * .29f, .03f, end * .24f, (.042f, 0, 0), (.026f, .04f, .02f), (.055f, .18f, 0));
            Slab(iron.Shaded(1.5f), side * .245f, .33f, Front + .015f, .06f, .5f, .05f, .014f);
            // Here side means bottom or top. The rails stand .003 further out than the uprights
            // and cover their ends, so no faces coincide at the corners.
            Slab(iron.Shaded(1.5f), 0, .55f + side * .225f, Front + .016f, .55f, .06f, .054f, .014f);
        }
        Rod(Brass, .013f, V3(.25f, .66f, Front), V3(.25f, .66f, Front + .09f), V3(.25f, .5f, Front + .09f));
        Fire();
        Cylinder(iron, 0, Top, -.16f, .115f, .06f);
        // Sections start at .98, 1.88, 2.78 and 3.68. Each is .905 long at a step of .9, so its
        // collar overlaps the next by .005.
        for (float y = Top; y < 4.4f; y += .9f)
            Turned(
                iron.Shaded(1.3f),
                0,
                y,
                -.16f,
                (.088f, 0, 0),
                (.088f, .43f, 0),
                (.088f, .86f, 0),
                (.098f, .865f, 0),
                (.098f, .9f, 0),
                (.088f, .905f, 0)
            );
        Put(Kettle(), .17f, Top, .15f, 200);
        // Two logs rest on the floor beside the hearth and the third lies in the dip between them.
        foreach (var (x, y) in new[] { (-.58f, .065f), (-.715f, .065f), (-.65f, .18f) })
        {
            Add(Teak, Revolved((.066f, -.22f, 0), (.066f, .22f, 0)).Move(x, y, 0));
            Disc(Pine, x, y, .21f, .064f, .012f);
        }
    }

    void Fire()
    {
        const string flames = "M-15 0 Q-21 11 -13 22 Q-12 15 -7 13 Q-8 25 1 34 Q1 23 7 15 Q11 19 12 25 Q21 11 15 0 Z";
        Add(Glow(.55f, .09f, .015f), Plate(.46f, .42f).Move(0, .58f, Front + .003f));
        Add(Glow(1.9f, .52f, .05f), Drawings.Cutout(flames, .0105f, .002f).Move(0, .4f, Front + .007f));
        // Both flames start at .4 because the drawing's base is at y = 0. The smaller scale leaves
        // an orange border around the bright core.
        Add(Glow(2.8f, 1.7f, .3f), Drawings.Cutout(flames, .006f, .002f).Move(0, .4f, Front + .011f));
        // Beam takes points in x and y only, so the move on its result sets the depth in front of
        // the flames.
        Beam(Teak.Shaded(.4f), new(-.18f, .4f), new(.12f, .44f), .05f, .03f).Move(0, 0, Front + .012f);
        Beam(Teak.Shaded(.3f), new(-.08f, .43f), new(.19f, .395f), .05f, .03f).Move(0, 0, Front + .018f);
        Auras.Add(new(V3(0, .55f, Front + .22f), .65f, V3(.42f, .15f, .03f)));
    }

    static Furniture Kettle()
    {
        var kettle = new Furniture();
        kettle.Turned(Red, 0, 0, 0, (0, 0, 0), (.115f, 0, .02f), (.1f, .15f, .06f), (0, .165f, 0));
        kettle.Ball(Charcoal, V3(0, .175f, 0), .018f);
        kettle.Rod(Red, .016f, V3(.09f, .05f, 0), V3(.15f, .08f, 0), V3(.18f, .15f, 0));
        // The wire ends at .13, inside the body, and its bow peaks near .26, clear of the knob.
        kettle.Add(Chrome, Drawings.Wire("M-8 13 C-11 30 11 30 8 13", .01f, .007f));
        return kettle;
    }
}
