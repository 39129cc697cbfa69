using System.Numerics;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models;

// This file builds the groves of trees.
sealed partial class Land
{
    void Tree(int number)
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
        if (random.Next(5) < 3)
            Put(Poplar(4.5f + 4.5f * Chance(), number, isNear).Move(At(aside, z) - V3(0, .3f, 0)), colour);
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

    /// <summary>Builds a tree whose crown is a few soft balls.</summary>
    void RoundTree(Vector3 foot, float height, bool isNear, Vector3 colour)
    {
        float r = height * .27f;
        int balls = isNear ? 5 : 3;
        Put(Tube([foot - V3(0, .5f, 0), foot + V3(0, height * .55f, 0)], .15f, 5), timber);
        var crown = Ball(r * .85f, isNear).Move(foot + V3(0, height * .82f, 0));
        for (int i = 0; i < balls; i++)
        {
            float turn = MathF.Tau * (i + Chance() * .5f) / balls;
            crown.Add(
                Ball(r * (.72f + .3f * Chance()), isNear)
                    .Move(foot + V3(MathF.Cos(turn) * r * .62f, height * (.52f + .2f * Chance()), MathF.Sin(turn) * r * .62f))
            );
        }
        Put(crown, colour);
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
