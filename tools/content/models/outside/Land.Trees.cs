using System.Numerics;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models;

// This file builds the groves of trees.
sealed partial class Land
{
    /// <summary>Steps of this angle, in radians, spread things evenly round an axis.</summary>
    const float GoldenAngle = 2.4f;

    void Tree()
    {
        float away = 8 + 115 * MathF.Pow(Chance(), 1.4f),
            aside = (random.Next(2) * 2 - 1) * (HalfWidth + away),
            z = -150 + 530 * Chance();
        if (
            Waves(aside * .05f, z * .05f, 9) < .52f
            || clearings.Any(clearing => Vector2.Distance(clearing.At, new(aside, z)) < clearing.Reach)
        )
            return;
        bool isNear = away < 40 && z is > First and < Last;
        var colour = leaves * V3(.8f + .8f * Chance(), .85f + .3f * Chance(), 1);
        if (random.Next(5) < 2)
            TallTree(At(aside, z), 6 + 4.5f * Chance(), isNear, colour);
        else
            RoundTree(At(aside, z), 4.6f + 3 * Chance(), isNear, colour);
    }

    public static Mesh Poplar(float height, int seed, bool isNear)
    {
        var width = Through((0, .25f), (.08f, .72f), (.3f, 1), (.66f, .68f), (.92f, .24f), (1, 0));
        float r = height * .14f;
        float[] rings = isNear ? [0, .05f, .14f, .3f, .48f, .66f, .82f, .94f, 1] : [0, .1f, .3f, .66f, .92f, 1];
        var outline = rings
            .Select(t => new ProfilePoint(new(width(t) * r, t * height), Vector2.Normalize(new(1, t * 1.4f - .5f)), 0))
            .ToList();
        return Lathe(isNear ? 9 : 6, outline)
            .RotX(-90)
            .Warp(p => p + V3(Waves(p.Y * .9f + seed, 1, 5) - .5f, 0, Waves(p.Y * .9f + seed, 7, 6) - .5f) * r * .55f);
    }

    /// <summary>Builds a slender tree whose clumps of leaves wind up its trunk.</summary>
    void TallTree(Vector3 foot, float height, bool isNear, Vector3 colour)
    {
        var width = Through((0, .75f), (.3f, 1), (.7f, .75f), (1, .4f));
        int clumps = isNear ? 13 : 5;
        Put(Tube([foot - V3(0, .5f, 0), foot + V3(0, height * .3f, 0)], .14f, 4), timber);
        for (int i = 0; i < clumps; i++)
        {
            float up = i / (clumps - 1f),
                radius = width(up) * height * (isNear ? .125f : .17f);
            var (sin, cos) = MathF.SinCos(i * GoldenAngle);
            Foliage(
                foot + V3(sin * radius * .45f, height * Lerp(.24f, .94f, up), cos * radius * .45f),
                radius,
                colour * (.8f + .6f * up),
                stretch: 1.5f
            );
        }
    }

    /// <summary>Builds a tree with a forked trunk and a dome of clumps, lighter towards the top.</summary>
    void RoundTree(Vector3 foot, float height, bool isNear, Vector3 colour)
    {
        int clumps = isNear ? 17 : 5;
        var fork = foot + V3(0, height * .3f, 0);
        Put(Tube([foot - V3(0, .5f, 0), fork + V3(0, height * .2f, 0)], height * .03f, 5), timber);
        for (int i = 0; i < clumps; i++)
        {
            float up = i / (clumps - 1f),
                reach = height * (isNear ? .3f : .2f) * MathF.Sqrt(1 - up * up) * (.75f + .35f * Chance());
            var (sin, cos) = MathF.SinCos(i * GoldenAngle);
            var at = foot + V3(sin * reach, height * Lerp(.48f, .86f, up), cos * reach);
            Foliage(at, height * (isNear ? .17f : .25f) * (.85f + .35f * Chance()), colour * (.75f + .75f * up));
            if (isNear && i < 3)
                Put(Tube([fork, at], height * .014f, 3), timber);
        }
    }

    void Foliage(Vector3 at, float radius, Vector3 colour, float stretch = .85f)
    {
        var clump = Clump(radius).RotX(360 * Chance()).RotY(360 * Chance()).At(Matrix4x4.CreateScale(1, stretch, 1));
        Put(clump.Move(at), colour * V3(.85f + .5f * Chance(), .9f + .3f * Chance(), 1));
    }

    /// <summary>Builds an icosahedron, the cheapest shape that passes for round.</summary>
    static Mesh Clump(float radius)
    {
        const int around = 5;
        var clump = new Mesh();
        int Corner(Vector3 way) => clump.Vertex(way * radius, way);
        for (int i = 0; i < 2 * around; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * i / around);
            Corner(Vector3.Normalize(V3(sin, i % 2 == 0 ? .5f : -.5f, cos)));
        }
        int[] poles = [Corner(Vector3.UnitY), Corner(-Vector3.UnitY)];
        for (int i = 0; i < 2 * around; i++)
        {
            clump.Triangle(i, (i + 1) % (2 * around), (i + 2) % (2 * around));
            clump.Triangle(i, poles[i % 2], (i + 2) % (2 * around));
        }
        return clump;
    }

    public static Mesh Ball(float r, bool isNear)
    {
        int rings = isNear ? 6 : 4;
        var half = Enumerable
            .Range(0, rings + 1)
            .Select(i => (180f * i / rings - 90) * Deg)
            .Select(static a => new Vector2(MathF.Cos(a), MathF.Sin(a)));
        return Lathe(isNear ? 10 : 7, [.. half.Select(n => new ProfilePoint(n * new Vector2(r, r * .82f), n, 0))]).RotX(-90);
    }
}
