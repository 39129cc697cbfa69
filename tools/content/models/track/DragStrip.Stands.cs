using System.Numerics;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models;

// This file builds the stands and the crowd.
sealed partial class DragStrip
{
    const float StandX = 9.4f,
        BayLength = 6,
        RowDepth = .95f,
        RowRise = .58f,
        FirstRowHeight = 1.3f;

    static readonly Vector3[] shirts =
    [
        V3(.62f, .08f, .06f),
        V3(.75f, .70f, .60f),
        V3(.80f, .46f, .07f),
        V3(.05f, .28f, .30f),
        V3(.10f, .16f, .38f),
        V3(.22f, .33f, .12f),
        V3(.45f, .20f, .32f),
    ];
    static readonly Vector3[] skins = [V3(.72f, .45f, .31f), V3(.55f, .31f, .19f), V3(.27f, .14f, .08f)];

    /// <summary>Builds a stand along the road. Those on the sunny side are low and open, so that the light reaches the trucks.</summary>
    void Stand(float side, float from, int bays)
    {
        bool hasRoof = side > 0;
        int rows = hasRoof ? 6 : 3;
        for (int bay = 0; bay < bays; bay++)
        {
            float z = from + (bay + .5f) * BayLength;
            Put(Block(.12f, FirstRowHeight + .55f, BayLength, side * (StandX - .55f), 0, z), bay % 2 == 0 ? petrol * 1.4f : cream);
            for (int row = 0; row < rows; row++)
                SeatRow(side * (StandX + row * RowDepth), FirstRowHeight + row * RowRise, z);
            if (hasRoof)
                RoofBay(z, rows, bay % 2 == 0 ? red : cream);
            else
                Flagpole(V3(side * (StandX + rows * RowDepth - .3f), 0, z - BayLength / 2), pennants[bay % pennants.Length]);
        }
    }

    void SeatRow(float x, float height, float z)
    {
        Put(Block(RowDepth, height, BayLength, x, 0, z), timber * Between(1, 1.25f));
        foreach (float seat in Every(.78f, z - BayLength / 2 + .7f, z + BayLength / 2 - .3f))
            if (Chance() < .66f)
                Spectator(V3(x + Between(-.15f, .15f), height, seat + Between(-.12f, .12f)), Between(.85f, 1.2f));
    }

    /// <summary>Builds a figure of a few triangles, as there are hundreds.</summary>
    void Spectator(Vector3 foot, float height)
    {
        static ProfilePoint Ring(float radius, float y, float rising) => new(new(radius, y), Vector2.Normalize(new(1, rising)), 0);
        float shoulders = height - .33f,
            turn = 90 * Chance();
        var body = Lathe(4, [Ring(.22f, 0, 0), Ring(.29f, shoulders - .12f, .3f), Ring(0, shoulders + .08f, 4)]);
        var head = Lathe(
            5,
            [Ring(0, shoulders - .03f, -4), Ring(.14f, shoulders + .09f, -.4f), Ring(.14f, shoulders + .25f, .5f), Ring(0, height, 4)]
        );
        PutSmall(body.RotX(-90).RotY(turn).Move(foot), shirts[random.Next(shirts.Length)]);
        PutSmall(head.RotX(-90).RotY(turn).Move(foot), skins[random.Next(skins.Length)]);
    }

    /// <summary>Builds one bay of the striped roof with its back wall, its post and a row of bulbs.</summary>
    void RoofBay(float z, int rows, Vector3 cloth)
    {
        const float eaves = 7.6f;
        float front = StandX - 1.2f,
            back = StandX + rows * RowDepth - .4f,
            post = z - BayLength / 2;
        Put(Box(back - front + .6f, .12f, BayLength, 0).RotZ(-7).Move((front + back) / 2, eaves - .3f, z), cloth);
        Put(Block(.06f, .5f, BayLength, front - .3f, eaves - .3f, z), cloth);
        Put(Block(.15f, eaves - .8f, BayLength, back, 0, z), petrol);
        Put(Bar(V3(front + .6f, 0, post), V3(front + .6f, eaves, post), .08f), cream);
        Put(Bar(V3(front + .6f, eaves - 1.4f, post), V3(front + 2.2f, eaves - .25f, post), .05f), cream);
        foreach (float bulb in Every(2, post + 1, post + BayLength))
            glows.Add(new(V3(front - .3f, eaves - .45f, bulb), .5f));
        Floodlight(V3(front + .8f, eaves - .9f, z), strength: 9);
    }

    void Flagpole(Vector3 foot, Vector3 cloth)
    {
        const float height = 7;
        Put(Bar(foot, foot + V3(0, height, 0), .045f), cream);
        var flag = new Mesh();
        float wave = 6 * Chance();
        foreach (float edge in (float[])[-1, 1])
            for (float along = 0; along <= 1; along += .25f)
            {
                var offset = V3(
                    1.9f * along,
                    height - .5f + edge * .45f * (1 - .9f * along) - .25f * along * along,
                    .2f * MathF.Sin(wave + 6 * along) * along
                );
                flag.Vertex(foot + offset, -Vector3.UnitZ);
            }
        flag.Grid(0, 5, 2);
        Put(TwoSided(flag), cloth * V3(1.1f, .8f, .65f), shines: true);
    }
}
