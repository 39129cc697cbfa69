using System.Numerics;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>The shine around a bulb, which becomes a halo in the template.</summary>
readonly record struct Aura(Vector3 At, float Radius, Vector3 Colour);

/// <summary>
/// Furniture is a list of meshes with their finishes. Its x points right, y up and z to the front. Boxes and cylinders are placed by the
/// middle of their underside, since most things stand on something.
/// </summary>
class Furniture
{
    public readonly List<(Finish Finish, Mesh Mesh)> Parts = [];
    public readonly List<Aura> Auras = [];

    /// <summary>The largest distance between the vertices of a flat face, which carry the baked light.</summary>
    public float Cell { get; init; } = .17f;

    /// <returns>The mesh, so that the caller can still move it.</returns>
    public Mesh Add(Finish finish, Mesh mesh)
    {
        Parts.Add((finish, mesh));
        return mesh;
    }

    public Mesh Slab(Finish finish, float x, float bottom, float z, float width, float height, float depth, float round = .01f) =>
        Add(finish, Box(width, height, depth, round, round > .03f ? 4 : 2, Cell).Move(x, bottom + height / 2, z));

    public Mesh Cylinder(Finish finish, float x, float bottom, float z, float radius, float height, float round = .006f) =>
        Turned(finish, x, bottom, z, (0, 0, 0), (radius, 0, round), (radius, height, round), (0, height, 0));

    /// <summary>Adds an upright turned shape. Its profile runs from below to above.</summary>
    public Mesh Turned(Finish finish, float x, float bottom, float z, params (float radius, float y, float round)[] profile) =>
        Add(finish, Revolved(profile).RotX(-90).Move(x, bottom, z));

    /// <summary>Adds a disc that faces the front.</summary>
    public Mesh Disc(Finish finish, float x, float y, float back, float radius, float thick, float round = .004f) =>
        Add(finish, Revolved((radius, 0, 0), (radius, thick, round), (0, thick, 0)).Move(x, y, back));

    /// <summary>Adds a rod through the points, with rounded bends.</summary>
    public Mesh Rod(Finish finish, float radius, params Vector3[] points) =>
        Add(finish, Tube(Pipe(radius * 2.5f, 3, points), radius, radius < .012f ? 6 : 12));

    /// <summary>Adds a square beam between two points of the xy plane.</summary>
    public Mesh Beam(Finish finish, Vector2 from, Vector2 to, float thick, float depth) =>
        Add(finish, Box(Vector2.Distance(from, to), thick, depth, .01f, 2, Cell))
            .RotZ(MathF.Atan2(to.Y - from.Y, to.X - from.X) / Deg)
            .Move(new((from + to) / 2, 0));

    public Mesh Ball(Finish finish, Vector3 at, float radius)
    {
        int rings = radius < .05f ? 5 : 10;
        var normals = Enumerable
            .Range(0, rings + 1)
            .Select(i => MathF.PI * i / rings)
            .Select(static angle => new Vector2(MathF.Sin(angle), -MathF.Cos(angle)));
        return Add(finish, Lathe(rings * 2, [.. normals.Select(normal => new ProfilePoint(normal * radius, normal, 0))]).Move(at));
    }

    /// <summary>Adds other furniture, turned about its upright axis.</summary>
    public void Put(Furniture thing, float x, float y, float z, float degrees = 0) =>
        Put(thing, Matrix4x4.CreateRotationY(degrees * Deg) * Matrix4x4.CreateTranslation(x, y, z));

    public void Put(Furniture thing, Matrix4x4 place)
    {
        foreach (var (finish, mesh) in thing.Parts)
            Add(finish, mesh.Copy().At(place));
        foreach (var aura in thing.Auras)
            Auras.Add(aura with { At = Vector3.Transform(aura.At, place) });
    }

    /// <summary>Revolves a profile about z, with as many segments as its size needs.</summary>
    public static Mesh Revolved(params (float radius, float z, float round)[] profile)
    {
        int segments = Math.Clamp((int)(MathF.Sqrt(profile.Max(static corner => corner.radius)) * 60), 8, 48);
        return Lathe(segments, profile.Max(static corner => corner.round) > .03f ? 3 : 2, profile);
    }

    /// <summary>Returns a number from 0 to 1 that is always the same for a seed.</summary>
    public static float Chance(int seed) => Noise.Soft(seed, 0, 0, int.MaxValue, 3);
}
