/*
 * Hangs a glowing bulb from a ceiling cup, with the parts placed from the bulb height y and from
 * the eaves so that the cord fills whatever lies between.
 */
using static Pelvane.Content.Models.Furnishing.Finish;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>A large bulb in a brass socket on a cord.</summary>
sealed class BareBulb : Decoration
{
    public BareBulb()
        : base(Place.Pendant)
    {
        const float y = 2.62f;
        Cylinder(Charcoal, 0, GarageRoom.Eaves - .1f, 0, .06f, .04f, .015f);
        Rod(Charcoal, .009f, V3(0, y + .2f, 0), V3(0, GarageRoom.Eaves - .08f, 0));
        Turned(
            Brass,
            0,
            y + .12f,
            0,
            (0, 0, 0),
            (.046f, 0, .004f),
            (.046f, .03f, .004f),
            (.038f, .035f, 0),
            (.038f, .1f, .02f),
            (.012f, .13f, 0)
        );
        // The neck joins ball and socket: it starts at y + .08, inside the ball, and ends at y +
        // .13, just above the socket's lower edge at y + .12.
        Turned(Glow(2.6f, 1.75f, .7f), 0, y - .11f, 0, (.05f, .19f, 0), (.034f, .215f, .02f), (.034f, .24f, 0));
        Ball(Glow(2.6f, 1.75f, .7f), V3(0, y - .01f, 0), .11f);
        Auras.Add(new(V3(0, y, .12f), .6f, V3(.42f, .27f, .1f)));
        Lamp = new(V3(0, y, 0), V3(1.5f, 1.1f, .62f), Spill: 1);
    }
}
