using System.Numerics;
using Pelvane.Content.Models;
using Shape = Pelvane.Content.Models.Mesh;

namespace Pelvane.Tests;

public sealed class ModelTests
{
    public static readonly TheoryData<string> Shapes = ["box", "turned", "pipe", "sheet"];

    static Shape Make(string shape) =>
        shape switch
        {
            "box" => Ops.Box(1, 2, 3, .1f),
            "turned" => Ops.Lathe(12, 2, (0, -1, 0), (.5f, -1, .1f), (.5f, 1, .1f), (0, 1, 0)),
            "pipe" => Ops.Tube(Ops.Pipe(.2f, 3, new(0, 0, 0), new(0, 1, 0), new(1, 1, 0)), .1f),
            _ => new Panel().Build(Ops.Loop(.3f, 3, (-1, -1, .1f), (1, -1, .1f), (1, 1, .1f), (-1, 1, .1f)), Ops.Oval(0, 0, .4f, .4f, 12)),
        };

    /// <summary>A triangle with the wrong winding is culled from outside or lit from the wrong side.</summary>
    [Theory, MemberData(nameof(Shapes))]
    public void Triangles_face_the_way_of_their_normals(string shape)
    {
        var mesh = Make(shape).Bake(static _ => Vector3.One);

        Assert.NotEqual(0, mesh.Indices.Length);
        for (int i = 0; i < mesh.Indices.Length; i += 3)
        {
            var (a, b, c) = (mesh.Vertices[mesh.Indices[i]], mesh.Vertices[mesh.Indices[i + 1]], mesh.Vertices[mesh.Indices[i + 2]]);
            Assert.True(
                Vector3.Dot(Vector3.Cross(b.Position - a.Position, c.Position - a.Position), a.Normal + b.Normal + c.Normal) > 0,
                $"triangle {i / 3} shows its back"
            );
        }
        if (shape is "box" or "turned")
            Assert.All(mesh.Vertices.ToArray(), static v => Assert.True(Vector3.Dot(v.Position, v.Normal) > 0));
    }

    [Fact]
    public void A_probe_sees_light_where_it_comes_from_and_keeps_its_strength()
    {
        // Only the wall at +x emits light.
        var probe = Probes.Take(static way => way.X > .5f ? new Vector3(2, 1, 0) : Vector3.Zero, default, new(-Vector3.One, Vector3.One));

        Assert.True(Soft(Vector3.UnitX).X > .9f);
        Assert.True(Soft(-Vector3.UnitX).X < .1f);
        Assert.Equal(2, Soft(Vector3.UnitX).X / Soft(Vector3.UnitX).Y, 2);
        int at = 0;
        for (int level = 0; level < probe.Levels; at += 6 * (probe.Side >> level) * (probe.Side >> level), level++)
        {
            int side = probe.Side >> level,
                middle = side / 2 * side + side / 2;
            Assert.InRange((float)probe.Pixels[(at + middle) * 3], 1.2f, 2.01f);
            Assert.InRange((float)probe.Pixels[(at + side * side + middle) * 3], 0, .3f); // looks the other way
        }

        Vector3 Soft(Vector3 n) =>
            probe.Harmonics[0]
            + probe.Harmonics[1] * n.Y
            + probe.Harmonics[2] * n.Z
            + probe.Harmonics[3] * n.X
            + probe.Harmonics[4] * n.X * n.Y
            + probe.Harmonics[5] * n.Y * n.Z
            + probe.Harmonics[6] * (3 * n.Z * n.Z - 1)
            + probe.Harmonics[7] * n.X * n.Z
            + probe.Harmonics[8] * (n.X * n.X - n.Y * n.Y);
    }
}
