using System.Numerics;
using Race;
using SkiaSharp;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models;

// This file bakes the light: into the vertices of the props, and into a light map for the ground.
sealed partial class DragStrip
{
    /// <summary>The scene's key light and the ground's shader use the same two colours.</summary>
    static readonly Vector3 sunlight = V3(5.2f, 2.9f, 1.35f),
        floodlight = V3(2.2f, 1.85f, 1.35f);

    /// <summary>Props take less of the sun than the trucks do, so that they stay in the background.</summary>
    const float SunShare = .14f;

    /// <summary>This light comes back from the ground and from other props.</summary>
    static readonly Vector3 bounce = V3(.07f, .055f, .06f);
    static readonly Vector3[] skyRays = Rays.Around(14);

    readonly record struct Glow(Vector3 At, float Radius);

    readonly List<(Vector3 At, float Strength)> floodlights = [];
    readonly List<Glow> glows = [];

    /// <summary>The run-off tile is in here twice, since each tile is shaded by the next.</summary>
    Bvh Solids =>
        LazyInitializer.EnsureInitialized(
            ref field,
            () =>
                new([
                    .. props.SelectMany(static prop => prop.Mesh.Faces),
                    .. props
                        .Where(static prop => prop.Lot == Lots - 1)
                        .SelectMany(static prop => prop.Mesh.Copy().Move(0, 0, LotLength).Faces),
                ])
        );

    void Floodlight(Vector3 at, float strength, float glowRadius = 0)
    {
        floodlights.Add((at, strength / floodlight.X));
        if (LotAt(at.Z) == Lots - 1)
            floodlights.Add((at + V3(0, 0, LotLength), strength / floodlight.X));
        if (glowRadius > 0)
            glows.Add(new(at, glowRadius));
    }

    bool IsFree(Vector3 from, Vector3 way, float reach) => !Solids.Hit(from, way, reach, any: true, out _, out _, out _, out _);

    float FloodAt(Vector3 point, Vector3 normal)
    {
        float sum = 0;
        foreach (var (at, strength) in floodlights)
        {
            var way = at - point;
            float squared = way.LengthSquared() + 1;
            sum += strength * MathF.Max(0, Vector3.Dot(way, normal)) / (squared * MathF.Sqrt(squared));
        }
        return sum;
    }

    Vector3 LightAt(Vector3 point, Vector3 normal)
    {
        var (t, b) = Rays.Basis(normal);
        var sky = Vector3.Zero;
        foreach (var ray in skyRays)
        {
            var way = t * ray.X + b * ray.Y + normal * ray.Z;
            sky += way.Y > 0 && IsFree(point, way, 6) ? Dusk.Sky(way) * .8f : bounce;
        }
        float facing = Vector3.Dot(normal, Dusk.Sun);
        var sun = facing > 0 && IsFree(point, Dusk.Sun, 80) ? sunlight * facing * SunShare : Vector3.Zero;
        return sky / skyRays.Length + sun + floodlight * MathF.Min(FloodAt(point, normal) * .6f, .3f);
    }

    /// <summary>Merges the props of one lot. All vertices are marked as emissive, so that the shader only adds the haze.</summary>
    Pelvane.Mesh Bake(int lot, bool small)
    {
        var own = props.Where(prop => prop.Lot == lot && prop.IsSmall == small).ToList();
        var all = own.Aggregate(new Mesh(), static (sum, prop) => sum.Add(prop.Mesh));
        var owners = own.SelectMany(static prop => prop.Mesh.Points.Select(_ => prop)).ToArray();

        // A corner is often buried in a neighbour, so its light is measured further inside one of its triangles.
        var samples = all.Points.ToArray();
        foreach (int[] face in all.Corners.Chunk(3))
        foreach (int i in face)
            samples[i] = Vector3.Lerp(all.Points[i], (all.Points[face[0]] + all.Points[face[1]] + all.Points[face[2]]) / 3, .3f);

        var colours = new Vector3[owners.Length];
        Parallel.For(
            0,
            owners.Length,
            i =>
            {
                var light = owners[i].Shines ? Vector3.One : LightAt(samples[i] + all.Normals[i] * .08f, all.Normals[i]);
                colours[i] = Vector3.Round(owners[i].Colour * light * 1024) / 1024;
                all.Shade[i] = new(1, 1, 0, 0);
            }
        );
        return all.Bake(i => colours[i]);
    }

    /// <summary>Bakes the sun's shadows into red, the square root of the floodlights into green, and the ambient occlusion into blue.</summary>
    SKBitmap LightMap()
    {
        const float cell = .25f;
        const int width = (int)(RaceGround.MapWidth / cell),
            height = (int)((End - RaceGround.MapStart) / cell),
            sunRays = 4;
        return Land.Picture(
            width,
            height,
            (column, row) =>
            {
                // The ground outside the map repeats its border.
                if (column is 0 or width - 1 || row == 0)
                    return new(255, 0, 255);
                var point = V3((column + .5f) * cell - RaceGround.MapWidth / 2, .03f, (row + .5f) * cell + RaceGround.MapStart);
                float sun = 0,
                    open = 0;
                for (int i = 0; i < sunRays; i++)
                {
                    var (sin, cos) = MathF.SinCos(MathF.Tau * i / sunRays + .46f);
                    if (IsFree(point + V3(cos, 0, sin) * cell / 2, Vector3.Normalize(Dusk.Sun + V3(cos, sin, 0) * .008f), 80))
                        sun += 1f / sunRays;
                    if (IsFree(point, Vector3.Normalize(V3(cos, .8f, sin)), 1.6f))
                        open += 1f / sunRays;
                }
                return new(Byte(sun), Byte(MathF.Sqrt(FloodAt(point, Vector3.UnitY))), Byte(.35f + .65f * open));
            }
        );

        static byte Byte(float share) => (byte)(255 * Math.Clamp(share, 0, 1));
    }

    /// <summary>Builds the shine of all lamps as one mesh of billboards, in the form that the shader "Speck" takes.</summary>
    Pelvane.Mesh Glows(Func<int, bool> isInLots)
    {
        Vector2[] corners = [new(-1, -1), new(-1, 1), new(1, 1), new(1, -1)];
        var own = glows.Where(glow => isInLots(LotAt(glow.At.Z))).ToList();
        return new(
            [
                .. from glow in own
                from corner in corners
                select new MeshVertex(Mesh.ForEngine(glow.At), Vector3.UnitY, corner, corner * glow.Radius, new(1, .66f, .28f, .85f)),
            ],
            [.. Enumerable.Range(0, own.Count).SelectMany(static i => ((int[])[0, 1, 2, 0, 2, 3]).Select(corner => i * 4 + corner))]
        );
    }
}
