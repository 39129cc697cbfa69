using System.Numerics;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models;

// This file builds the buildings, whose ridges run along x.
sealed partial class Land
{
    public static Mesh Walls(float length, float depth, float eaves, float rise)
    {
        Frame Gable(float x) => new(V3(x, eaves, 0), Vector3.UnitZ, Vector3.UnitY);
        return Box(length, eaves + 2, depth, 0)
            .Move(0, eaves / 2 - 1, 0)
            .Add(
                Sweep(
                    Profile(closed: true, 1, (-depth / 2, 0, 0), (depth / 2, 0, 0), (0, rise, 0)),
                    [Gable(-length / 2), Gable(length / 2)]
                )
            );
    }

    public static Mesh Roof(float length, float depth, float eaves, float rise)
    {
        float slope = MathF.Atan2(rise, depth / 2),
            slant = depth / 2 / MathF.Cos(slope) + .5f;
        var half = Box(length + .9f, .2f, slant, 0).Move(0, .08f, slant / 2).RotX(slope / Deg).Move(0, eaves + rise, 0);
        return half.Copy().RotY(180).Add(half);
    }

    /// <summary>Builds a house with lit windows.</summary>
    void House(Vector2 place, float turn)
    {
        Mesh OnHill(Mesh mesh) => mesh.RotY(turn).Move(At(place.X, place.Y));
        Put(OnHill(Walls(7.5f, 5.2f, 3.1f, 1.9f)), plaster);
        Put(OnHill(Roof(7.5f, 5.2f, 3.1f, 1.9f).Add(Box(.7f, 2.2f, .7f, 0).Move(2.2f, 4.8f, -.5f))), tiles);
        var windows = Box(.06f, 1.1f, .9f, 0).Move(3.77f, 1.6f, .6f);
        foreach (float x in (float[])[-2.3f, 0, 2.3f])
            windows.Add(Box(.9f, 1.15f, .06f, 0).Move(x, 1.6f, 2.62f));
        Put(OnHill(windows), window, shines: true);
    }

    /// <summary>Builds the workshop that the vehicle has left, with its door half open and its gable facing along the road.</summary>
    void Workshop()
    {
        const float length = 16,
            depth = 11,
            eaves = 5.8f,
            rise = 2.4f,
            gable = length / 2;
        Mesh ByRoad(Mesh mesh) => mesh.RotY(-72).Move(At(workshop.X, workshop.Y));
        Put(ByRoad(Walls(length, depth, eaves, rise)), plaster);
        Put(ByRoad(Roof(length, depth, eaves, rise)), tiles);
        var paint = Box(length + .1f, 3, depth + .1f, 0).Add(Box(.16f, 4.7f, 5.1f, 0).Move(gable, 2.2f, 0));
        Put(ByRoad(paint), V3(.06f, .14f, .145f));
        var slats = new Mesh();
        for (float y = .8f; y < 4.4f; y += .27f)
            slats.Add(Box(.3f, .24f, 4.5f, 0).Move(gable, y, 0));
        Put(ByRoad(slats), V3(.11f, .19f, .19f));
        var lights = Lathe(14, 1, (0, .06f, 0), (.6f, .06f, 0), (.6f, 0, 0)).RotY(90).Move(gable, 6.3f, 0);
        foreach (float z in (float[])[-1.68f, -.56f, .56f, 1.68f])
            lights.Add(Box(.34f, .5f, .9f, 0).Move(gable, 2.5f, z)).Add(Box(.34f, .5f, .9f, 0).Move(gable, 1.9f, z));
        foreach (float z in (float[])[-4.45f, -3.75f, 3.75f, 4.45f])
            lights.Add(Box(.2f, .7f, .6f, 0).Move(gable, 2.3f, z)).Add(Box(.2f, .7f, .6f, 0).Move(gable, 3.1f, z));
        lights.Add(Box(.24f, 1.1f, 4.5f, 0).Move(gable, .1f, 0));
        for (float x = -6; x < 7; x += 3)
            foreach (float pane in (float[])[-.7f, 0, .7f])
                lights.Add(Box(.6f, 1.5f, .1f, 0).Move(x + pane, 4.1f, -depth / 2));
        Put(ByRoad(lights), window, shines: true);
    }
}
