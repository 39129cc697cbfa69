/*
 * Cuts an arched cabinet from a drawing and mounts lights, window, keys and speaker in front of
 * it. The constructor calls Arch once per tube, then Window and Keys; all of them measure depth
 * from Front. Shoulder is the height where straight sides turn into half circles, and the value
 * 115 in both drawings must agree with it.
 */
using System.Numerics;
using static Pelvane.Content.Models.Furnishing.Finish;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>An arched jukebox with glowing tubes, a record behind its window, keys and a barred speaker.</summary>
sealed class Jukebox : Decoration
{
    const float Front = .3f,
        Shoulder = 1.15f;

    public Jukebox()
        : base(Place.Corner)
    {
        var cherry = Paint(.36f, .06f, .03f, rough: .16f);
        Slab(Teak, 0, 0, .02f, 1.08f, .1f, .72f, .025f);
        // The drawing is in hundredths, so it spans .08 to 1.65 in height. It is cut Front * 2
        // deep backwards, hence the move forward to Front.
        Add(cherry, Drawings.Cutout("M-50 8 H50 V115 A50 50 0 0 1 -50 115 Z", .01f, Front * 2).Move(0, 0, Front));
        Arch(Glow(1.7f, .8f, .07f), .425f, .042f, .2f);
        Arch(Glow(.95f, .09f, .04f), .352f, .022f, Shoulder);
        Arch(Chrome, .487f, .012f, .1f);
        // The lowest clamps are taller, from .1 to .24, and swallow the ends of the wide glowing
        // tube at .18.
        foreach (int side in Props.Sides)
        foreach (float y in new[] { .1f, .62f, 1.06f })
            Slab(Chrome, side * .425f, y, Front + .015f, .125f, y < .2f ? .14f : .07f, .12f, .025f);
        Slab(Chrome, 0, 1.5f, Front + .015f, .13f, .17f, .125f, .03f);
        Disc(Glow(1.8f, .2f, .08f), 0, 1.585f, Front + .076f, .03f, .014f, .01f);
        Window();
        Keys();
        Add(Teak.Shaded(.4f).AsCloth, Plate(.66f, .66f).Move(0, .5f, Front + .004f));
        // The remainder of a negative odd number is -1, not 1, so the test is for 0. Bars -2, 0
        // and 2 get the paler glow.
        for (int bar = -2; bar <= 2; bar++)
            Slab(bar % 2 == 0 ? Glow(1.05f, .8f, .4f) : Glow(1.15f, .45f, .05f), bar * .115f, .22f, Front + .015f, .052f, .56f, .04f, .02f);
        // The rails end at .22 and begin at .78, exactly where the bars start and stop.
        foreach (float y in new[] { .17f, .78f })
            Slab(Chrome, 0, y, Front + .02f, .68f, .05f, .06f, .02f);
        Auras.Add(new(V3(0, 1.2f, Front + .3f), 1, V3(.12f, .06f, .015f)));
        Auras.Add(new(V3(0, .5f, Front + .3f), .8f, V3(.1f, .05f, .01f)));
    }

    /// <summary>Adds a tube that rises from a height on both sides and bends over the window.</summary>
    void Arch(Finish finish, float radius, float thick, float bottom)
    {
        // Steps of 9 degrees from 0 to 180 give 21 points. The first and last lie at Shoulder,
        // directly above the legs, so the tube has no kink there.
        var bow = Enumerable
            .Range(0, 21)
            .Select(i => V3(radius * MathF.Cos(i * 9 * Deg), Shoulder + radius * MathF.Sin(i * 9 * Deg), Front + .012f));
        List<Vector3> line = [V3(radius, bottom - .02f, Front + .012f), .. bow, V3(-radius, bottom - .02f, Front + .012f)];
        Add(finish, Tube(line, thick));
    }

    void Window()
    {
        // The window is .33 wide on each side, which meets the inner edge of the red tube, .352 -
        // .022.
        Add(Glow(.04f, .19f, .21f), Drawings.Cutout("M-33 105 H33 V115 A33 33 0 0 1 -33 115 Z", .01f).Move(0, 0, Front + .006f));
        Disc(Charcoal.Shaded(.5f) with { Rough = .2f }, 0, 1.25f, Front + .008f, .165f, .008f);
        Add(Charcoal.Shaded(2), Ring(.12f, .003f, 28, 4).Move(0, 1.25f, Front + .016f));
        Disc(Mustard, 0, 1.25f, Front + .016f, .055f, .004f, round: 0);
        Rod(Chrome, .007f, V3(.25f, 1.12f, Front + .03f), V3(.22f, 1.27f, Front + .03f), V3(.1f, 1.32f, Front + .03f));
    }

    void Keys()
    {
        Slab(Cream, 0, .88f, Front + .04f, .72f, .17f, .13f, .03f);
        // Subtracting 4.5 centres ten keys, from -.279 to .279.
        for (int key = 0; key < 10; key++)
            Slab(key is 0 or 9 ? Red : Cream.Shaded(1.15f), (key - 4.5f) * .062f, .905f, Front + .11f, .05f, .055f, .03f, .008f);
        for (int card = 0; card < 4; card++)
            Add(Teal, Plate(.125f, .036f).Move((card - 1.5f) * .15f, 1, Front + .107f));
    }
}
