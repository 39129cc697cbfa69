/*
 * Checks Mesh from its bytes to its bounds: reading and refusing files, loading late from a
 * bundle, finding visible clusters, and following an object or bones. Shapes supplies a small
 * square as the common mesh. Tests that need scene objects or the error count first make a
 * TestWorld. Damaged data throws when Mesh.Read is called directly, but is counted as an error
 * when a bundled mesh is first used.
 */
using System.Numerics;

namespace Pelvane.Tests;

public class MeshTests
{
    [Fact]
    public void A_mesh_survives_its_file_and_a_damaged_file_is_refused()
    {
        var square = Shapes.Square();
        var bytes = square.ToBytes();

        var read = Mesh.Read(bytes);

        Assert.Equal(square.Vertices.ToArray(), read.Vertices.ToArray());
        Assert.Equal(square.Indices.ToArray(), read.Indices.ToArray());
        Assert.Throws<InvalidDataException>(() => Mesh.Read(bytes.AsSpan(0, bytes.Length - 4)));
        Assert.Throws<InvalidDataException>(() => Mesh.Read("?"u8));
        // Overwrites the first four bytes with the largest int, which must be refused like the
        // shortened file. It spoils the array, so it comes after the checks that need good bytes.
        BitConverter.TryWriteBytes(bytes, int.MaxValue);
        Assert.Throws<InvalidDataException>(() => Mesh.Read(bytes));
        // A wrong index given in code is an ArgumentException, unlike bad file data.
        Assert.Throws<ArgumentException>(() => new Mesh(square.Vertices.ToArray(), [0, 1, 99]));
    }

    [Fact]
    public void A_mesh_is_read_when_it_is_needed_even_if_its_bundle_is_gone()
    {
        using var world = new TestWorld();
        var square = Shapes.Square();
        string file = Path.GetTempFileName();
        File.WriteAllBytes(
            file,
            Bundle.Pack([(new("square", AssetKind.Mesh, 0, 0), square.ToBytes()), (new("broken", AssetKind.Mesh, 0, 0), new byte[20])])
        );
        var bundle = Bundle.Open("shapes", file);
        var mesh = (Mesh)bundle.Load(typeof(Mesh), "square")!;
        var broken = (Mesh)bundle.Load(typeof(Mesh), "broken")!;
        // Loading has not looked into the contents yet, so even the broken mesh has caused no
        // error.
        Assert.Equal(0, world.Errors);
        bundle.Unload(withAssets: false);
        File.Delete(file);

        // The first use reads the mesh, after the bundle has been unloaded and its file deleted.
        Assert.Equal(square.Bounds, mesh.Bounds);
        Assert.Equal(square.Vertices.ToArray(), mesh.Vertices.ToArray());
        // A mesh that cannot be read turns out empty and adds one error, instead of throwing at
        // whoever uses it.
        Assert.True(broken.Indices.IsEmpty);
        Assert.Equal(1, world.Errors);
    }

    [Theory]
    [InlineData(0, 0, 2)]
    [InlineData(180, 2, 2.5)]
    public void Only_the_clusters_in_view_are_drawn_and_neighbours_are_joined(float turn, float firstCluster, float endCluster)
    {
        using var world = new TestWorld();
        const int cluster = MeshClusters.TrianglesEach * 3;
        MeshVertex[] aheadAndBehind = [new() { Position = new(0, 0, 5) }, new() { Position = new(0, 0, -5) }];
        // Two full clusters lie ahead of the camera and a half one behind it. Looking ahead gives
        // clusters 0 and 1 as a single range; turned by 180 degrees, the range runs from 2 to 2.5,
        // which also covers a last cluster that is not full.
        var mesh = new Mesh(aheadAndBehind, [.. Enumerable.Repeat(0, 2 * cluster), .. Enumerable.Repeat(1, cluster / 2)]);
        var ranges = new List<(int, int)>();

        new MeshClusters(mesh).FindVisible(Shapes.Eye(angles: new(0, turn, 0)).Projection, ranges);

        Assert.Equal([((int)(firstCluster * cluster), (int)(endCluster * cluster))], ranges);
    }

    [Fact]
    public void Bounds_follow_the_object()
    {
        using var world = new TestWorld();
        var shape = Shapes.Show(new(10, 0, 0));
        shape.Transform.LocalScale = new(2, 4, 1);
        shape.Transform.LocalAngles = new(0, 90, 0);

        // The flat square of size 1 is scaled to 2 by 4, and the quarter turn about y moves its
        // width from x to z.
        Assert.True(Vector3.Distance(new(0, 4, 2), shape.Bounds.Size) < 1e-4f);
        Assert.True(Vector3.Distance(new(10, 0, 0), shape.Bounds.Centre) < 1e-4f);
    }

    [Fact]
    public void A_skinned_mesh_follows_its_bones_and_a_baked_one_stays()
    {
        using var world = new TestWorld();
        var body = new SceneObject("Body").Add<SkinnedMesh>();
        body.Transform.Position = new(5, 0, 0);
        Transform low = new SceneObject("Low", body.Transform).Transform,
            high = new SceneObject("High", body.Transform).Transform;
        high.LocalPosition = new(0, .5f, 0);
        // The lower vertices follow one bone and the upper vertices the other.
        var holds = Shapes
            .Square()
            .Vertices.ToArray()
            .Select(static v => new BoneWeights(0, 1, 0, 0, v.Position.Y < 0 ? Vector4.UnitX : Vector4.UnitY))
            .ToArray();
        body.Mesh = Shapes.Square();
        // These matrices lead from the mesh through the world into each bone's space, multiplied
        // from left to right. They must be taken before a bone moves, as they define the rest
        // pose.
        body.Skin = new([body.Transform.ToWorld * low.ToLocal, body.Transform.ToWorld * high.ToLocal], holds);
        body.Bones = [low, high];
        var rest = body.Bake()!;

        high.LocalPosition += new Vector3(0, 1, 0);

        Assert.Equal(1, rest.Bounds.Size.Y, 4);
        // The lower edge stays and the upper one rises by 1, so the height grows from 1 to 2,
        // while the mesh baked earlier keeps 1.
        Assert.Equal(2, body.Bounds.Size.Y, 4);
        // The bones are children of the body and already carry its offset; applying it twice would
        // give 10.
        Assert.Equal(5, body.Bounds.Centre.X, 4);
    }
}
