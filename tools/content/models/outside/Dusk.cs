using System.Numerics;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models;

/// <summary>
/// This is the drive-out's sky: a low sun ahead and to the right of the road, and blue above. The shader adds the clouds.
/// </summary>
static class Dusk
{
    const float DomeRadius = 1500;

    /// <summary>This direction points towards the sun; the scene's key light must match it.</summary>
    public static readonly Vector3 Sun = Vector3.Normalize(V3(-.62f, .21f, .70f));

    /// <summary>Returns 1 for directions towards the sun's bearing and 0 for the opposite ones.</summary>
    static float Sunward(Vector3 way) => (1 + MathF.Cos(MathF.Atan2(way.X, way.Z) - MathF.Atan2(Sun.X, Sun.Z))) / 2;

    public static Vector3 Sky(Vector3 way)
    {
        float sunward = Sunward(way);
        var low = Vector3.Lerp(V3(.92f, .50f, .36f), V3(2f, .82f, .22f), MathF.Pow(sunward, 1.6f));
        var middle = Vector3.Lerp(V3(.38f, .32f, .46f), V3(.74f, .39f, .35f), MathF.Pow(sunward, 1.5f));
        var sky = Vector3.Lerp(Vector3.Lerp(low, middle, Smooth(0, .2f, way.Y)), V3(.085f, .145f, .30f), Smooth(.1f, .72f, way.Y));
        return sky + V3(1.5f, .72f, .2f) * MathF.Pow(MathF.Max(Vector3.Dot(way, Sun), 0), 60);
    }

    /// <summary>Bakes the light probe of the sky over dark fields.</summary>
    public static LightProbe Probe() =>
        Probes.Take(
            static way => Vector3.Lerp(Sky(way with { X = -way.X }), V3(.055f, .050f, .055f), Smooth(0, -.1f, way.Y)),
            Vector3.Zero,
            new(new(-1e5f), new(1e5f))
        );

    /// <summary>Builds the sky dome. Its vertex colours are the sky's, and its U coordinate is the closeness to the sun.</summary>
    public static Pelvane.Mesh Dome()
    {
        const int around = 48,
            rows = 26;
        var dome = new Mesh();
        for (int row = 0; row < rows; row++)
        for (int i = 0; i <= around; i++)
        {
            float up = (row == 0 ? -5 : 90 * MathF.Pow((row - 1f) / (rows - 2), 1.6f)) * Deg,
                turn = MathF.Tau * i / around;
            var way = V3(MathF.Sin(turn) * MathF.Cos(up), MathF.Sin(up), MathF.Cos(turn) * MathF.Cos(up));
            dome.Vertex(way * DomeRadius, -way, 0, Sunward(way));
        }
        dome.Grid(0, around + 1, rows);
        return dome.Bake(i => Sky(-dome.Normals[i]));
    }
}
