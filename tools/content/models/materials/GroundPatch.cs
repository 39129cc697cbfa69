using System.Numerics;

namespace Pelvane.Content.Models;

/// <summary>This textured quad of one square metre carries a vehicle's shadow.</summary>
static class GroundPatch
{
    static readonly Vector2[] corners = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)];

    public static Pelvane.Mesh Make() =>
        new(
            [.. corners.Select(static c => new MeshVertex(new(c.X - .5f, 0, c.Y - .5f), Vector3.UnitY, c, default, Vector4.One))],
            [0, 1, 2, 0, 2, 3]
        );
}
