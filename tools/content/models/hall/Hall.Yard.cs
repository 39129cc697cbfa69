using System.Numerics;
using static Pelvane.Content.Models.Ops;
using static Pelvane.Content.Models.RoomShapes;

namespace Pelvane.Content.Models;

// This file builds the yard that shows through the open roller door: unlit flat scenery before the evening sky.
sealed partial class Hall
{
    const float YardDepth = 16,
        YardWidth = 30,
        Horizon = Back - YardDepth;

    static readonly Vector3 Afterglow = V3(1.25f, .66f, .30f),
        Haze = V3(.50f, .25f, .20f);

    void Yard()
    {
        Of(
                "yard",
                Vector3.Zero,
                HallSurface.Yard,
                static at => Vector3.Lerp(V3(.15f, .115f, .095f), V3(.24f, .14f, .115f), Smooth(Back, Horizon, at.Z))
            )
            .Add(Sheet(V3(-YardWidth / 2, 0, Back), V3(YardWidth, 0, 0), V3(0, 0, -YardDepth), 4));
        Of("yard sky", Vector3.Zero, HallSurface.Yard, static at => Vector3.Lerp(Afterglow, V3(.46f, .27f, .36f), Smooth(2, 7.5f, at.Y)))
            .Add(Sheet(V3(-YardWidth / 2, 0, Horizon), V3(YardWidth, 0, 0), V3(0, 9, 0), 1.5f));
        Lit("far hills", Haze, HallSurface.Yard)
            .Add(Skyline(Horizon + .2f, static x => 2.7f + .45f * MathF.Sin(x * .45f + 1) + .18f * MathF.Sin(x * 1.1f)));
        Lit("near hills", Haze * .55f, HallSurface.Yard).Add(Skyline(Horizon + .4f, static x => 1.9f + .35f * MathF.Sin(x * .33f + 4)));
        Lit("hedge", V3(.085f, .080f, .052f), HallSurface.Yard)
            .Add(Skyline(Horizon + .6f, static x => .7f + .3f * MathF.Abs(MathF.Sin(x * 1.9f)) + .3f * MathF.Abs(MathF.Sin(x * .7f))));
    }

    static Mesh Skyline(float z, Func<float, float> heightAt)
    {
        const int columns = 200;
        var mesh = new Mesh();
        for (int i = 0; i <= columns; i++)
        {
            float x = YardWidth * ((float)i / columns - .5f);
            mesh.Vertex(V3(x, 0, z), Vector3.UnitZ);
            mesh.Vertex(V3(x, heightAt(x), z), Vector3.UnitZ);
        }
        mesh.Grid(0, 2, columns + 1);
        return mesh;
    }
}
