using System.Numerics;
using static Pelvane.Content.Models.Furnishing.Finish;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>The light of a lamp. The axis points straight down unless it is tilted up towards the lamp's front.</summary>
readonly record struct LampLight(Vector3 At, Vector3 Colour, float Spill, float TiltDegrees = 0);

/// <summary>The place of a decoration's origin in the room.</summary>
readonly record struct Place(float X, float Y, float FromBackWall, float Degrees = 0)
{
    /// <summary>Things at the back wall have their origin on it, and build towards +z.</summary>
    public static readonly Place Rug = new(.32f, 0, 3.3f),
        Bench = new(-1.62f, 0, 0),
        Seat = new(-.86f, 0, 3.3f, 30),
        Pendant = new(-.32f, 0, GarageRoom.Bay),
        FloorLamp = new(-.15f, 0, 1.3f),
        Storage = new(1.08f, 0, 0),
        Picture = new(1.08f, 2.92f, 0),
        Corner = new(2.1f, 0, 1.5f, -26);

    public Vector3 At => V3(X, Y, GarageRoom.Back + FromBackWall);
    public Matrix4x4 ToRoom => Matrix4x4.CreateRotationY(Degrees * Deg) * Matrix4x4.CreateTranslation(At);
}

/// <summary>A decoration is furniture with a place in the room. Its constructor builds it.</summary>
abstract class Decoration(Place place) : Furniture
{
    public Place Place => place;
    public LampLight? Lamp { get; protected init; }

    /// <summary>How far above its vertices the light is sampled. A relief needs more, so that its layers do not stain each other.</summary>
    public float SampleLift { get; protected init; } = .006f;

    /// <summary>Rugs and hanging lamps darken nothing around them.</summary>
    public bool DarkensRoom => place != Place.Rug && place != Place.Pendant;

    /// <summary>
    /// The key light comes in over the left wall, which casts no shadow. What stands or hangs at that wall would throw its own metres away into
    /// the room.
    /// </summary>
    public bool BlocksKeyLight => DarkensRoom && place.X > -GarageRoom.Side;
}
