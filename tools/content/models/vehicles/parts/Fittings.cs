using System.Numerics;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models;

/// <summary>This class builds the simple solids and patterns of which a vehicle's equipment is made.</summary>
static class Fittings
{
    /// <summary>Builds a closed cylinder with rounded edges, centred on the origin and lying along z.</summary>
    public static Mesh Can(float radius, float length, float rounding, int segments) =>
        Lathe(segments, 2, (0, -length / 2, 0), (radius, -length / 2, rounding), (radius, length / 2, rounding), (0, length / 2, 0));

    /// <summary>Builds a sphere round the origin, with its poles on the y axis.</summary>
    public static Mesh Ball(float radius, int segments)
    {
        int rows = segments / 2;
        var profile = Enumerable
            .Range(0, rows + 1)
            .Select(row => MathF.SinCos(MathF.PI * row / rows))
            .Select(angle => new Vector2(angle.Sin, -angle.Cos))
            .Select(normal => new ProfilePoint(normal * radius, normal, 0));
        return Lathe(segments, [.. profile]).RotX(-90);
    }

    /// <summary>Repeats a mesh evenly round the z axis.</summary>
    public static Mesh Round(int count, Mesh one) => Row(count, i => one.Copy().RotZ(360f * i / count));

    /// <summary>Joins the meshes that a function builds for the numbers from 0 on.</summary>
    public static Mesh Row(int count, Func<int, Mesh> one) => Enumerable.Range(0, count).Aggregate(new Mesh(), (all, i) => all.Add(one(i)));

    /// <summary>Builds a bent tube through the given corners.</summary>
    public static Mesh Rail(float radius, float bend, params Vector3[] corners) => Tube(Pipe(bend, 4, corners), radius, 8);

    /// <summary>Builds a tube like an upturned U across the vehicle, from its left foot.</summary>
    public static Mesh Hoop(float radius, float bend, Vector3 foot, float top) =>
        Rail(radius, bend, foot, foot with { Y = top }, V3(-foot.X, top, foot.Z), foot with { X = -foot.X });
}
