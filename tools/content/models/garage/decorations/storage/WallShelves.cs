/*
 * Builds five upright boards, then two shelves with their braces, then the things on them. The
 * heights 1.1 and 1.65 are the tops of the shelves, and the Put calls repeat them, so they must
 * change together.
 */
using static Pelvane.Content.Models.Furnishing.Finish;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>A board with two shelves of tins and boxes.</summary>
sealed class WallShelves : Decoration
{
    public WallShelves()
        : base(Place.Storage)
    {
        // The boards are .247 wide at steps of .25, so a groove of .003 parts them.
        for (int board = -2; board <= 2; board++)
            Slab(Pine.Shaded(1.15f), board * .25f, .85f, .02f, .247f, 1.3f, .03f, .006f);
        foreach (float y in new[] { 1.1f, 1.65f })
        {
            Slab(Oak.Shaded(1.3f), 0, y - .04f, .185f, 1.34f, .04f, .3f);
            foreach (int side in Props.Sides)
                Rod(Charcoal, .01f, V3(side * .5f, y - .21f, .035f), V3(side * .5f, y - .045f, .27f));
        }
        Put(Props.Bin(Teal, .34f, .27f, .25f), -.4f, 1.65f, .19f);
        Put(Props.Tin(Cream, .09f, .23f), .05f, 1.65f, .19f);
        Put(Props.Tin(Red), .38f, 1.65f, .2f);
        Put(Props.Tin(Red, .085f, .2f), -.45f, 1.1f, .2f);
        Put(Props.Tin(Teal), -.18f, 1.1f, .2f);
        Put(Props.Bin(Mustard, .42f, .22f, .25f), .33f, 1.1f, .19f);
    }
}
