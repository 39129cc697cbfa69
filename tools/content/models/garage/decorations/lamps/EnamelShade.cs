/*
 * Hangs an opaque shade from the eaves, made of an outer enamel shell and a separate glowing
 * lining, with the light at the height of the rim.
 */
using static Pelvane.Content.Models.Furnishing.Finish;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>A wide teal enamel shade that is bright inside.</summary>
sealed class EnamelShade : Decoration
{
    public EnamelShade()
        : base(Place.Pendant)
    {
        const float y = 2.62f;
        Cylinder(Teal, 0, GarageRoom.Eaves - .1f, 0, .07f, .04f, .015f);
        Rod(Charcoal, .011f, V3(0, y + .3f, 0), V3(0, GarageRoom.Eaves - .08f, 0));
        Turned(
            Teal.Shaded(1.5f) with
            {
                Rough = .15f,
            },
            0,
            y,
            0,
            (.39f, 0, 0),
            (.36f, .07f, .12f),
            (.09f, .2f, .05f),
            (.07f, .28f, .02f),
            (0, .28f, 0)
        );
        Turned(Brass, 0, y + .275f, 0, (.055f, 0, 0), (.05f, .06f, .02f), (.012f, .09f, 0));
        Add(Cream, Ring(.39f, .011f, 40, 6).RotX(90).Move(0, y, 0));
        // The lining's points run from the axis to the rim, against the order of the outer shell,
        // so that its surface faces down. It ends at .382, and the cream ring covers the step to
        // the shell's edge at .39.
        Turned(Glow(2.8f, 2.05f, 1), 0, y, 0, (0, .17f, 0), (.08f, .17f, .03f), (.345f, .06f, .1f), (.382f, 0, 0));
        Ball(Bulb, V3(0, y + .01f, 0), .075f);
        Auras.Add(new(V3(0, y - .05f, .1f), .8f, V3(.36f, .25f, .11f)));
        Lamp = new(V3(0, y, 0), V3(3.4f, 2.65f, 1.6f), Spill: .14f);
    }
}
