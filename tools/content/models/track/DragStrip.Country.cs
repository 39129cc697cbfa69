using System.Numerics;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models;

// This file builds the country around the strip.
sealed partial class DragStrip
{
    static readonly Vector3 leaves = V3(.075f, .115f, .05f);

    void BuildCountry()
    {
        foreach (float side in sides)
        {
            // A row of poplars throws bars of shadow across the road.
            foreach (float z in Every(16, 84, 350).Concat(Every(16, RunOff + 8, End)))
                if (Chance() < .8f)
                    Poplar(V3(side * Between(15, 18), 0, z + Between(-3, 3)));
            foreach (float z in Every(11, -90, End))
                Grove(V3(side * (24 + 90 * Chance() * Chance()), 0, z));
        }
        foreach (float x in Every(7, -40, 41))
            Poplar(V3(x, 0, Between(-66, -56)));
        foreach (float z in Every(12, 96, 170))
            Tent(V3(Between(20, 23), 0, z), pennants[random.Next(pennants.Length)]);
        WaterTower(V3(-30, 0, 236));
    }

    void Poplar(Vector3 foot) => Put(Land.Poplar(Between(7, 12), random.Next(99), isNear: false).Move(foot), LeafColour());

    Vector3 LeafColour() => leaves * V3(Between(.8f, 1.6f), Between(.85f, 1.15f), 1);

    void Grove(Vector3 foot)
    {
        float radius = Between(2, 3.2f);
        Put(Bar(foot, foot + V3(0, radius * 1.4f, 0), .22f), timber * .3f);
        var crown = Land.Ball(radius, isNear: false).Move(foot + V3(0, radius * 2.1f, 0));
        foreach (float side in sides)
            crown.Add(Land.Ball(radius * .8f, isNear: false).Move(foot + V3(side * .7f, Between(1.4f, 1.7f), Between(-.6f, .6f)) * radius));
        Put(crown, LeafColour());
    }

    void WaterTower(Vector3 foot)
    {
        foreach (float x in sides)
        foreach (float z in sides)
        {
            Put(Bar(foot + V3(x * 3.4f, 0, z * 3.4f), foot + V3(x * 2.2f, 15, z * 2.2f), .2f), steel);
            Put(Bar(foot + V3(x * 3.2f, 2, z * 3.2f), foot + V3(-x * 2.4f, 12, z * 2.4f), .08f), steel);
        }
        Put(Lathe(14, 1, (0, 13.4f, 0), (3.6f, 15, 0), (3.6f, 20, 0)).RotX(-90).Move(foot), cream);
        Put(Lathe(14, 1, (4, 19.9f, 0), (0, 22.2f, 0)).RotX(-90).Move(foot), red);
    }

    /// <summary>Builds two ranges of hills around the camera. The nearer one opens where the road runs through.</summary>
    static Pelvane.Mesh Hills()
    {
        const int around = 120;
        var hills = new Mesh();
        foreach (var (radius, height, opening) in ((float, float, float)[])[(380, 34, .16f), (900, 96, 0)])
        {
            int first = hills.Points.Count;
            foreach (float rise in (float[])[0, 1])
                for (int i = 0; i <= around; i++)
                {
                    var (sin, cos) = MathF.SinCos(MathF.Tau * i / around);
                    float ridge =
                        .7f * Noise.Soft(i * 15f / around, radius, 0, 15, 3) + .3f * Noise.Soft(i * 40f / around, radius, 0, 40, 5);
                    float open = opening > 0 ? Smooth(opening / 4, opening * 2, MathF.Abs(sin)) : 1;
                    hills.Vertex(V3(sin * radius, rise * height * ridge * open - 1, cos * radius), V3(-sin, 0, -cos), edge: 1);
                }
            hills.Grid(first, around + 1, 2);
        }
        return hills.Bake(static _ => V3(.02f, .025f, .05f));
    }
}
