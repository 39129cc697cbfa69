/*
 * Builds a counter from planks and legs, fills its shelf, dresses its top and hangs a reel on the
 * wall above. Radio and Cactus return separate pieces with their origin at the base, so Put needs
 * just the surface height: .235 for the shelf and Top for the counter. HoseReel adds straight to
 * the decoration and measures from its own centre point.
 */
using System.Numerics;
using static Pelvane.Content.Models.Furnishing.Finish;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>A low counter at the right wall, with a radio, a cactus and manuals on it, and a hose reel above.</summary>
sealed class RadioCounter : Decoration
{
    const float Top = .88f;

    public RadioCounter()
        : base(new(GarageRoom.Side, 0, 11.45f, -90))
    {
        Cell = .35f;
        // A pitch of .19 leaves .01 between planks that are .18 deep.
        for (int plank = 0; plank < 3; plank++)
            Slab(Oak.Shaded(1.3f), 0, Top - .07f, .12f + plank * .19f, 2.1f, .07f, .18f, .012f);
        Slab(Pine, 0, .2f, .3f, 1.9f, .035f, .46f);
        foreach (int side in Props.Sides)
        foreach (float z in new[] { .1f, .5f })
            Slab(Oak, side * .98f, 0, z, .09f, Top - .06f, .09f);
        Slab(Oak, 0, Top - .16f, .54f, 1.9f, .09f, .03f);
        Put(Props.Bin(Red.Shaded(.8f), .46f, .34f, .38f), -.62f, .235f, .32f);
        Put(Props.Bin(Mustard.Shaded(.8f), .46f, .34f, .38f), -.1f, .235f, .32f);
        Put(Props.Carton(.5f, .36f, .36f), .55f, .235f, .31f, 5);

        Put(Radio(), -.5f, Top, .3f, -8);
        Put(Cactus(), .22f, Top, .24f);
        // Box is centred, so half its height, .0175, is added to rest the first manual on the
        // counter. The step of .036 leaves .001 between them, and the turns are -6, 3 and 12
        // degrees.
        foreach (var (i, cover) in new[] { Red, Navy.Shaded(2), Cream }.Index())
            Add(cover, Box(.25f, .035f, .18f, .004f).RotY(i * 9 - 6).Move(.72f, Top + .0175f + i * .036f, .3f));
        // Three manuals end at Top + .107, so the mug stands just above them. A change to the
        // stack must change this height too.
        Put(Props.Mug(Teal.Shaded(1.6f)), .7f, Top + .108f, .3f, 40);
        HoseReel();
    }

    static Furniture Radio()
    {
        var radio = new Furniture();
        radio.Slab(Teak.Shaded(1.8f), 0, .015f, 0, .5f, .3f, .2f, .05f);
        radio.Slab(Cream, -.08f, .05f, .1f, .27f, .23f, .014f, .006f);
        // The bars straddle the panel's face at .107, so half of their depth stands out as a
        // grille.
        for (int bar = 0; bar < 6; bar++)
            radio.Slab(Teak, -.08f, .075f + bar * .034f, .107f, .24f, .012f, .008f, .003f);
        radio.Slab(Glow(1.6f, 1, .35f), .145f, .19f, .1f, .12f, .075f, .012f, .004f);
        foreach (int side in Props.Sides)
            radio.Disc(Brass, .145f + side * .035f, .105f, .1f, .024f, .025f);
        radio.Rod(Chrome, .005f, V3(.2f, .3f, -.05f), V3(.32f, .72f, -.07f));
        // The light's position is in the radio's own coordinates, just in front of the dial.
        radio.Auras.Add(new(V3(.145f, .22f, .14f), .22f, V3(.2f, .12f, .04f)));
        return radio;
    }

    static Furniture Cactus()
    {
        var green = Paint(.07f, .2f, .06f, rough: .7f);
        var cactus = new Furniture();
        cactus.Turned(
            Terracotta,
            0,
            0,
            0,
            (0, 0, 0),
            (.07f, 0, .01f),
            (.095f, .14f, 0),
            (.105f, .14f, .006f),
            (.105f, .17f, .006f),
            (0, .16f, 0)
        );
        // The stem starts at .14, below the rim at .17, so the pot hides its foot.
        cactus.Turned(green, 0, .14f, 0, (.045f, 0, 0), (.062f, .12f, .05f), (.055f, .3f, .05f), (0, .36f, .03f));
        // Each arm starts inside the stem, goes outwards and then bends up.
        cactus.Rod(green, .026f, V3(.04f, .28f, 0), V3(.13f, .28f, 0), V3(.13f, .4f, 0));
        cactus.Rod(green, .022f, V3(-.04f, .34f, 0), V3(-.115f, .34f, 0), V3(-.115f, .43f, 0));
        cactus.Ball(Red.Shaded(1.3f), V3(0, .505f, 0), .024f);
        return cactus;
    }

    void HoseReel()
    {
        // Only the loose hose end and the nozzle use this z; the round parts replace it with their
        // own.
        Vector3 at = V3(.62f, 1.78f, .16f);
        Disc(Red, at.X, at.Y, .02f, .09f, .22f, .02f);
        foreach (float z in new[] { .06f, .25f })
            Add(Red, Ring(.25f, .012f, 32, 6).Move(at with { Z = z }));
        // Each bar crosses the full width of the ring, so three bars at 0, 60 and 120 degrees look
        // like six spokes.
        for (int spoke = 0; spoke < 3; spoke++)
            Add(Red, Box(.5f, .03f, .012f, .003f).RotZ(spoke * 60).Move(at with { Z = .25f }));
        // Turns .043 apart with a thickness of .044 just touch, as a wound hose does.
        for (int turn = 0; turn < 4; turn++)
            Add(Charcoal.Shaded(1.4f), Ring(.2f, .022f, 28, 6).Move(at with { Z = .09f + turn * .043f }));
        Add(
            Charcoal.Shaded(1.4f),
            Tube(
                Spline(6, at + V3(-.2f, 0, .06f), at + V3(-.23f, -.25f, .05f), at + V3(-.16f, -.5f, .03f), at + V3(-.1f, -.36f, .03f)),
                .02f,
                6
            )
        );
        Rod(Brass, .02f, at + V3(-.1f, -.36f, .03f), at + V3(-.08f, -.26f, .03f));
    }
}
