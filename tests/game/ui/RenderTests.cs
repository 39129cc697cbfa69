/*
 * Tests a timeline that a dilation track slows down for a part of its length, and the mesh copy
 * that MeshDataReader makes. The first test moves a GameWorld through time and reads the stage's
 * position, while the second works on plain data without a game.
 */
namespace Pelvane.Tests;

public class RenderTests
{
    [Fact]
    public void A_timeline_slows_down_in_a_part_of_it_and_goes_on_at_its_own_speed()
    {
        using var game = new GameWorld();
        var stage = new SceneObject("stage");
        // The stage stays inactive until the clip and the track are complete.
        stage.SetActive(false);
        var timeline = stage.Add<Timeline>();
        timeline.Clip = ClipReader.Read("cut", """<Clip><Track property="x" keys="0=0 3=3" ease="Linear" /></Clip>"""u8.ToArray());
        // The part covers clip time 1 to 2 at half speed, so it takes two seconds to play. After 2
        // s the position is 1 + 1 * 0.5 = 1.5.
        var part = stage.Add<TimeDilationAsset>();
        (part.Start, part.Duration, part.speedCurve) = (1, 1, Curve.Line(.5f, .5f));
        stage.Add<TimeDilationTrack>().clips = [part];
        stage.SetActive(true);
        timeline.Play();

        game.Run(2);
        Assert.Equal(1.5f, stage.Transform.Position.X, .05f);
        timeline.Pause();
        game.Run(1);
        Assert.Equal(1.5f, stage.Transform.Position.X, .05f);
        timeline.Play();
        // The rest of the part takes 1 s to reach 2, and the last 0.5 s at full speed reach 2.5.
        game.Run(1.5f);
        Assert.Equal((2.5f, 1), (MathF.Round(stage.Transform.Position.X, 1), timeline.Speed));
    }

    [Fact]
    public void The_copy_of_a_mesh_has_the_normals_of_its_shape()
    {
        // Two triangles share an edge at a right angle, and the light of the source is not copied.
        Vector3[] corners = [new(0, 0, 0), new(0, 0, 1), new(1, 0, 0), new(0, 1, 0)];
        var source = new Mesh([.. corners.Select(static at => new MeshVertex(at, default, new(7), default, default))], [0, 1, 2, 0, 3, 1]);
        var copy = MeshDataReader.Read(source);
        Assert.Equal(source.Indices, copy.Indices);
        Assert.Equal(Vector3.UnitY, copy.Vertices[2].Normal);
        Assert.Equal(Vector3.UnitX, copy.Vertices[3].Normal);
        // Corners 0 and 1 belong to both triangles and get the mean of their normals; corners 2
        // and 3 belong to one triangle each and keep its normal.
        Assert.Equal(Vector3.Normalize(new(1, 1, 0)), copy.Vertices[0].Normal);
        Assert.Equal(Vector2.Zero, copy.Vertices[0].Uv);
    }
}
