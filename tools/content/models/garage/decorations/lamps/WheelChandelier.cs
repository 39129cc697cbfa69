/*
 * Builds a lying wheel around the Y axis, sets six candles on its rim and hangs it from three rods
 * that meet at one point. Spokes, candles and rods share one system of angles, so a change to one
 * offset must be checked against the others. A single Lamp below the wheel lights the room for all
 * six candles.
 */
using static Pelvane.Content.Models.Furnishing.Finish;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>A wagon wheel with six candle lamps, hung on three rods.</summary>
sealed class WheelChandelier : Decoration
{
    public WheelChandelier()
        : base(Place.Pendant)
    {
        const float y = 2.66f,
            radius = .46f;
        // The profile ends where it begins, in the middle of the inner face, and so closes the
        // rim.
        Turned(
            Oak.Shaded(1.3f),
            0,
            y,
            0,
            (radius - .05f, .04f, 0),
            (radius - .05f, 0, .008f),
            (radius + .05f, 0, .008f),
            (radius + .05f, .08f, .008f),
            (radius - .05f, .08f, .008f),
            (radius - .05f, .04f, 0)
        );
        Turned(Charcoal, 0, y + .025f, 0, (radius + .053f, 0, 0), (radius + .053f, .03f, 0));
        Turned(Oak, 0, y - .05f, 0, (0, 0, 0), (.05f, 0, .01f), (.095f, .06f, .02f), (.095f, .13f, .02f), (0, .16f, 0));
        Ball(Brass, V3(0, y - .06f, 0), .035f);
        // RotY turns the rod that Rod has just added, in place. The ends at .07 and .42 lie inside
        // hub and rim.
        for (int spoke = 0; spoke < 12; spoke++)
            Rod(Oak.Shaded(1.3f), .017f, V3(0, y + .04f, .07f), V3(0, y + .04f, radius - .04f)).RotY(spoke * 30 + 15);
        for (int i = 0; i < 6; i++)
        {
            // Sine gives x and cosine gives z, to match RotY, which turns a point on +Z towards
            // +X.
            var (sin, cos) = MathF.SinCos((i * 60 + 15) * Deg);
            Put(Candle(), radius * sin, y + .08f, radius * cos);
            // The rods stand at 45, 165 and 285 degrees, midway between candles, as with 15 and 75
            // around the first.
            if (i % 2 == 0)
                Rod(Charcoal, .007f, V3(0, y + .08f, radius), V3(0, y + .75f, 0)).RotY(i * 60 + 45);
        }
        Ball(Brass, V3(0, y + .75f, 0), .035f);
        Rod(Charcoal, .011f, V3(0, y + .75f, 0), V3(0, GarageRoom.Eaves - .08f, 0));
        Cylinder(Brass, 0, GarageRoom.Eaves - .1f, 0, .07f, .04f, .015f);
        Lamp = new(V3(0, y - .2f, 0), V3(3, 2, .95f), Spill: 1);
    }

    static Furniture Candle()
    {
        var candle = new Furniture();
        candle.Turned(Brass, 0, 0, 0, (.03f, 0, 0), (.06f, .025f, 0), (.032f, .03f, 0), (.032f, .14f, .004f), (0, .14f, 0));
        candle.Turned(Glow(3.4f, 2.3f, .9f), 0, .14f, 0, (.02f, 0, 0), (.052f, .045f, .04f), (.03f, .12f, .04f), (0, .14f, 0));
        candle.Auras.Add(new(V3(0, .2f, .06f), .3f, V3(.42f, .26f, .09f)));
        return candle;
    }
}
