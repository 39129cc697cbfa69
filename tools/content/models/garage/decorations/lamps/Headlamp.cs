/*
 * Builds a floor lamp in two parts: an upright stand with a fork, and a head that Head models
 * around its own origin, facing +Z. The constructor tilts the head and lifts it to the fork's
 * pivot at height y. The light itself is set apart from the head, so a new tilt or head depth
 * needs a matching change to Lamp.
 */
using System.Numerics;
using static Pelvane.Content.Models.Furnishing.Finish;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>A truck's big red headlamp on a chrome stand, aimed at the middle of the room.</summary>
sealed class Headlamp : Decoration
{
    public Headlamp()
        : base(Place.FloorLamp with { Degrees = -24 })
    {
        const float y = 1.55f;
        Turned(Charcoal, 0, 0, 0, (.27f, 0, 0), (.27f, .07f, .025f), (0, .085f, 0));
        // The heights count from .08, so the post ends at .08 + 1.55 - .43 = 1.2, which is where
        // the fork of radius .35 has its lowest point.
        Turned(
            Chrome,
            0,
            .08f,
            0,
            (.08f, 0, 0),
            (.034f, .06f, .03f),
            (.034f, .6f, 0),
            (.048f, .61f, 0),
            (.048f, .66f, 0),
            (.025f, .67f, 0),
            (.025f, y - .43f, 0)
        );
        Add(Chrome, Drawings.Wire("M-35 0 A35 35 0 0 1 35 0", .01f, .016f, sides: 8).Move(0, y, 0));
        foreach (int side in Props.Sides)
            Ball(Brass, V3(side * .335f, y, 0), .042f);
        // The turn comes first, so the head tips 8 degrees downwards about the pivot and not about
        // the floor.
        Put(Head(), Matrix4x4.CreateRotationX(8 * Deg) * Matrix4x4.CreateTranslation(0, y, 0));
        Lamp = new(V3(0, y, .25f), V3(3.6f, 2.9f, 1.8f), Spill: .16f, TiltDegrees: 65);
    }

    static Furniture Head()
    {
        var head = new Furniture();
        head.Add(Red, Revolved((0, -.33f, 0), (.2f, -.28f, .2f), (.305f, -.08f, .25f), (.305f, .12f, 0)));
        head.Add(Chrome, Ring(.29f, .036f, 40, 10).Move(0, 0, .12f));
        head.Add(Glow(2.3f, 1.75f, .8f), Revolved((.27f, .12f, 0), (.15f, .17f, .4f), (0, .18f, 0)));
        // Each z follows the curve of the lens at that radius; a ring with another radius needs a
        // new z, or it sinks in or floats.
        foreach (var (radius, z) in new[] { (.21f, .145f), (.14f, .168f), (.07f, .176f) })
            head.Add(Glow(1.7f, 1.1f, .4f), Ring(radius, .007f, 32, 5).Move(0, 0, z));
        head.Auras.Add(new(V3(0, 0, .3f), .85f, V3(.36f, .27f, .12f)));
        return head;
    }
}
