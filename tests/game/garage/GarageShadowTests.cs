/*
 * Measures how far each shadow falls from the mesh that casts it, for every decoration that has a
 * prefab. Decorations are set one after another in the same room, and each time all shadow-casting
 * meshes are measured vertex by vertex.
 */
using System.Numerics;
using static Pelvane.Tests.GarageGame;

namespace Pelvane.Tests;

public sealed class GarageShadowTests
{
    /// <summary>Further away, nobody sees what a shadow belongs to.</summary>
    const float MostMetres = 2.9f;

    [Fact]
    public void No_shadow_lies_far_from_what_casts_it()
    {
        using var game = Start();
        // The ancestor with the ambient light is the room, which holds the lights as well as the
        // meshes.
        var room = Manager.garageCamera.Object.GetInParents<AmbientLight>()!.Object;
        var light = room.GetAllInChildren<Light>().First(static light => light.CastsShadows).Transform.Forward;
        foreach (var (id, row) in GarageFunc.Instance.GetAllDecorationData().Where(static row => row.Value.prefab != ""))
        {
            Manager.SetDecoration(row.point[0], id);
            foreach (var thing in room.GetAllInChildren<MeshRenderer>().Where(static thing => thing.CastsShadow))
            foreach (var vertex in thing.Mesh!.Vertices)
            {
                // The light comes down towards the right wall and the back wall.
                var way = (thing.Transform.ToWorldPoint(vertex.Position) - new Vector3(-3.5f, 0, -8.1f)) / -light;
                // Dividing by the light's direction gives, per axis, the way to the wall, floor or
                // back wall; the shadow lands on the nearest. A vertex 2 m up under light with Y
                // −.8 has 2 / .8 = 2.5 m to the floor.
                float metres = MathF.Min(way.X, MathF.Min(way.Y, way.Z));
                Assert.True(metres < MostMetres, $"{thing.Transform.Parent!.Parent!.Name} casts a shadow {metres} m away");
            }
        }
    }
}
