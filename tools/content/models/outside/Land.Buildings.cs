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
}
