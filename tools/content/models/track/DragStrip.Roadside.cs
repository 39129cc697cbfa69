using System.Numerics;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models;

// This file builds what flies past close to the road, and so gives the sense of speed.
sealed partial class DragStrip
{
    const float WallX = 6.3f,
        WallBlock = 4,
        MastsApart = 32,
        MastHeight = 9.5f;

    static readonly Vector3[] pennants = [red, cream, brass, petrol * 1.6f];

    void BuildRoadside()
    {
        foreach (float side in sides)
        {
            foreach (float z in Every(WallBlock, -24, End))
                Wall(side, z);
            foreach (float z in Every(MastsApart, side > 0 ? -16 : 0, End))
                Mast(side, z);
            foreach (int metres in (int[])[100, 200, 300])
                DistanceBoard(side, metres);
            foreach (float z in Every(25, 87, 340))
                Hoarding(side, z + side * 6);
        }
        foreach (float z in (float[])[40, 72, 136, 168, 232, 264, 328, 360])
            Bunting(V3(-WallX - 1, MastHeight - 1.6f, z - 8), V3(WallX + 1, MastHeight - 1.6f, z + 8));
    }

    /// <summary>Builds one block of the concrete barrier, with a post and two rails of the fence above it.</summary>
    void Wall(float side, float z)
    {
        var section = Profile(
            closed: false,
            1,
            (.32f, 0, 0),
            (.13f, .3f, 0),
            (.11f, .92f, 0),
            (-.11f, .92f, 0),
            (-.13f, .3f, 0),
            (-.32f, 0, 0)
        );
        Frame At(float along) => new(V3(side * WallX, 0, along), Vector3.UnitX, Vector3.UnitY);
        bool isPainted = (int)MathF.Floor(z / WallBlock) % 4 == 0;
        var paint = z is < 64 or (> 336 and < RunOff) ? red : petrol * 1.5f;
        Put(Sweep(section, [At(z + .03f), At(z + WallBlock - .03f)], caps: false), (isPainted ? paint : cream) * Between(.88f, 1));
        float x = side * (WallX + .35f);
        var fence = Bar(V3(x, 0, z), V3(x, 1.75f, z), .04f);
        foreach (float height in (float[])[1.3f, 1.7f])
            fence.Add(Bar(V3(x, height, z), V3(x, height, z + WallBlock), .022f));
        PutSmall(fence, steel * 1.6f);
    }

    /// <summary>Builds a floodlight that leans over the road, with a banner on its mast.</summary>
    void Mast(float side, float z)
    {
        float x = side * (WallX + 1);
        var head = V3(x - side * 1.7f, MastHeight, z);
        Put(Tube(Pipe(.9f, 3, V3(x, 0, z), V3(x, MastHeight + .25f, z), head + V3(0, .25f, 0)), .09f, 5), steel);
        Put(Lathe(8, 1, (.52f, -.12f, 0), (.16f, .16f, 0), (0, .3f, 0)).RotX(-90).Move(head), petrol);
        PutSmall(Land.Ball(.22f, isNear: false).Move(head - V3(0, .14f, 0)), lampLight, shines: true);
        Floodlight(head - V3(0, .3f, 0), strength: 62, glowRadius: 1.35f);

        var cloth = pennants[(int)MathF.Abs(z / MastsApart * 2) % pennants.Length];
        Put(Block(.8f, 2.3f, .03f, x - side * .52f, 4.4f, z), cloth);
        PutSmall(Box(.4f, .4f, .06f, 0).RotZ(45).Move(x - side * .52f, 5.6f, z), cloth == cream ? red : cream);
    }

    void DistanceBoard(float side, int metres)
    {
        float x = side * (WallX + .9f);
        Put(Bar(V3(x, 0, metres + .2f), V3(x, 2.6f, metres + .2f), .11f), steel);
        Put(Block(3.1f, 1.7f, .14f, x, 2.5f, metres + .08f), brass);
        Put(Block(2.9f, 1.5f, .14f, x, 2.6f, metres + .04f), soot);
        Put(Lettering.Of($"{metres}", height: 1).RotY(180).Move(x, 3.35f, metres - .1f), lampLight * .6f, shines: true);
    }

    /// <summary>Builds a painted board behind the fence, turned a little towards the drivers.</summary>
    void Hoarding(float side, float z)
    {
        Mesh Placed(Mesh mesh) => mesh.RotY(side * 28).Move(side * 11.4f, 0, z);
        int colour = random.Next(pennants.Length);
        Put(Placed(Block(.14f, 1.5f, .14f, 2, 0, .1f).Both()), timber);
        Put(Placed(Block(5.6f, 2.2f, .1f, 0, 1.4f, 0)), pennants[colour]);
        var chevron = Box(.34f, 1, .04f, 0).Move(0, .38f, 0).RotZ(38).Add(Box(.34f, 1, .04f, 0).Move(0, -.38f, 0).RotZ(-38));
        foreach (float x in (float[])[-1.7f, -.6f, .5f, 1.6f])
            PutSmall(Placed(chevron.Copy().RotY(side > 0 ? 180 : 0).Move(x, 2.5f, -.08f)), pennants[colour] == cream ? red : cream);
    }

    /// <summary>Hangs a rope of pennants and bulbs between two points.</summary>
    void Bunting(Vector3 from, Vector3 to)
    {
        int count = (int)(Vector3.Distance(from, to) / .85f);
        Vector3 At(float index) => Vector3.Lerp(from, to, index / count) - V3(0, 4.4f * index / count * (1 - index / count), 0);
        PutSmall(Tube([.. Enumerable.Range(0, 9).Select(i => At(i * count / 8f))], .018f, 3), soot);
        for (int i = 1; i < count - 1; i++)
        {
            var flag = new Mesh();
            foreach (var corner in (Vector3[])[At(i + .1f), At(i + .9f), At(i + .5f) - V3(0, .62f, Between(-.15f, .15f))])
                flag.Vertex(corner, -Vector3.UnitZ);
            flag.Triangle(0, 1, 2);
            // The low sun shines through the cloth.
            PutSmall(TwoSided(flag), pennants[i % pennants.Length] * V3(.9f, .62f, .5f), shines: true);
            if (i % 3 == 0)
                glows.Add(new(At(i), .38f));
        }
    }
}
