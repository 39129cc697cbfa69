using System.Numerics;
using static Pelvane.Content.Models.Furnishing.Finish;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

// This file builds the fixed lamps, whose light is baked. The lamp that the player chooses is a decoration.
sealed partial class GarageRoom
{
    static readonly Vector3 Warm = V3(1, .70f, .40f),
        Neutral = V3(1, .90f, .76f);

    void Lamps()
    {
        foreach (int side in Props.Sides)
        {
            foreach (int bay in new[] { 0, 2, 4 })
            {
                float z = Back + (bay + .5f) * Bay;
                Put(WallLamp(), side * Side, 2.9f, z, -90 * side);
                Lights.Add(new(V3(side * (Side - .34f), 2.82f, z), V3(.1f, 0, 0), V3(0, 0, .1f), Warm * 62));
            }
            StripLamp(side * 1.7f, Back + 3.5f * Bay);
            StripLamp(side * 1.7f, Back + 5.5f * Bay);
        }
        Festoon(V3(-Side + .6f, Eaves - .08f, Back + Bay + .1f), V3(Side - .6f, Eaves - .08f, Back + Bay + .1f), swags: 3);
        Festoon(V3(-Side + .6f, Eaves - .05f, Back + .16f), V3(Side - .6f, Eaves - .05f, Back + .16f), swags: 4);

        for (int truss = 3; truss < Bays; truss += 2)
            Festoon(
                V3(-Side + .6f, Eaves + .1f, Back + truss * Bay + .14f),
                V3(Side - .6f, Eaves + .1f, Back + truss * Bay + .14f),
                swags: 4
            );

        // These lights have no lamps: two stand for the festoons, and one fills the furnished end from where the camera is.
        Lights.Add(new(V3(0, Eaves - .35f, Back + 1.3f), V3(2.4f, 0, 0), V3(0, 0, .6f), Warm * 1.5f));
        Lights.Add(new(V3(0, Eaves - .7f, Back + 1.9f), V3(2.4f, 0, 0), V3(0, 0, 1.1f), Warm * .55f) { Ahead = Vector3.UnitY });
        Lights.Add(new(V3(0, 2.1f, Back + 6.6f), V3(2, 0, 0), V3(0, 1.1f, 0), V3(.75f, .88f, 1.1f) * 1.05f) { Ahead = -Vector3.UnitZ });
    }

    static Furniture WallLamp()
    {
        var lamp = new Furniture();
        lamp.Disc(Charcoal, 0, .1f, 0, .06f, .03f);
        lamp.Add(
            Charcoal,
            Tube(Pipe(.12f, 4, V3(0, .1f, 0), V3(0, .1f, .1f), V3(0, .32f, .16f), V3(0, .32f, .34f), V3(0, .12f, .34f)), .012f, 6)
        );
        lamp.Turned(
            Teal.Shaded(.7f),
            0,
            0,
            .34f,
            (.17f, -.03f, 0),
            (.15f, .04f, .03f),
            (.04f, .09f, .01f),
            (.035f, .15f, .01f),
            (0, .15f, 0)
        );
        lamp.Add(Glow(3, 2.1f, 1.1f), Lathe(20, 1, (0, 0, 0), (.158f, 0, 0)).RotX(-90).Move(0, -.01f, .34f));
        lamp.Ball(Bulb, V3(0, -.03f, .34f), .04f);
        lamp.Auras.Add(new(V3(0, -.06f, .36f), .42f, V3(.26f, .17f, .08f)));
        return lamp;
    }

    /// <summary>Adds a long lamp above the vehicle, which gives its paint and chrome something to reflect.</summary>
    void StripLamp(float x, float z)
    {
        const float length = 2.1f,
            y = Eaves + .2f;
        var reflector = Profile(closed: false, 2, (.19f, -.07f, 0), (.11f, .05f, .05f), (-.11f, .05f, .05f), (-.19f, -.07f, 0));
        Add(Cream, Sweep(reflector, Along([V3(x, y, z - length / 2), V3(x, y, z + length / 2)], Vector3.UnitY), caps: false));
        foreach (int side in Props.Sides)
        {
            Rod(
                new(Look.Glow, Warm * 9),
                .034f,
                V3(x + side * .06f, y - .06f, z - length / 2 + .08f),
                V3(x + side * .06f, y - .06f, z + length / 2 - .08f)
            );
            Slab(Charcoal, x, y - .11f, z + side * (length / 2 - .05f), .24f, .15f, .06f);
            Rod(Charcoal, .008f, V3(x, y, z + side * .8f), V3(x, Ridge - MathF.Abs(x) * MathF.Tan(pitch), z + side * .8f));
        }
        Lights.Add(new(V3(x, y - .14f, z), V3(.13f, 0, 0), V3(0, 0, length / 2), Neutral * 17));
    }

    void Festoon(Vector3 from, Vector3 to, int swags)
    {
        const int stepsPerSwag = 8;
        var cable = new List<Vector3>();
        for (int i = 0; i <= swags * stepsPerSwag; i++)
        {
            float along = i % stepsPerSwag / (float)stepsPerSwag;
            var at = Vector3.Lerp(from, to, (float)i / (swags * stepsPerSwag)) - V3(0, along * (1 - along) * 2.4f / swags, 0);
            cable.Add(at);
            if (i % 2 == 0)
                continue;
            Add(Charcoal, Box(.026f, .045f, .026f, 0).Move(at - V3(0, .022f, 0)));
            Ball(Bulb.Shaded(.6f), at - V3(0, .068f, 0), .03f);
            Auras.Add(new(at + V3(0, -.068f, .03f), .2f, V3(.36f, .22f, .08f)));
        }
        Add(Charcoal, Tube(cable, .007f, 4));
    }
}
