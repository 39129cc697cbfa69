/*
 * Checks how virtual cameras, their dolly and composer components, and timelines set poses. The
 * constructor puts a CameraBrain beside a real Camera; Place adds virtual cameras to that brain,
 * and after a frame the tests read the pose from the real camera. The test framework creates a new
 * instance for each case, so world, brain and camera are not shared between cases, and Dispose
 * takes the world down. The timeline test uses the world but no virtual camera.
 */
using System.Numerics;

namespace Pelvane.Tests;

public sealed class VirtualCameraTests : IDisposable
{
    /// <summary>
    /// Field initialisers run before the constructor's body, so the world exists when the camera's
    /// object is made.
    /// </summary>
    readonly TestWorld world = new();
    readonly CameraBrain brain;
    readonly Camera camera;

    public VirtualCameraTests()
    {
        camera = new SceneObject("camera").Add<Camera>();
        brain = camera.Object.Add<CameraBrain>();
    }

    public void Dispose() => world.Dispose();

    VirtualCamera Place(float x, int priority, float blendSeconds = 0)
    {
        var made = new SceneObject("virtual").Add<VirtualCamera>();
        made.Transform.Position = new(x, 0, 0);
        made.Priority = priority;
        made.BlendSeconds = blendSeconds;
        // The brain chooses among the cameras in this list, so a virtual camera takes part once it
        // is added here.
        brain.Cameras.Add(made);
        return made;
    }

    [Fact]
    public void TheHighestPriorityIsLiveAndAChangeBlendsWithoutAJump()
    {
        var second = Place(10, priority: 10, blendSeconds: 1);
        Place(0, priority: 100, blendSeconds: 1);
        var third = Place(-20, priority: 10, blendSeconds: 1);
        world.Frame();
        // The first choice is taken at once: despite its blend time of 1 second, the camera stands
        // exactly at 0.
        Assert.Equal(0, camera.Transform.Position.X);

        second.Priority = 101;
        // Thirty frames are half of the 1 second blend, so the camera is midway between 0 and 10.
        world.Frame(30);
        Assert.Equal(5, camera.Transform.Position.X, tolerance: .01);

        // This change comes in the middle of a blend. The new one must start from the 5 where the
        // camera stands; starting from either virtual camera would show as a jump.
        third.Priority = 102;
        world.Frame();
        Assert.Equal(5, camera.Transform.Position.X, tolerance: .1);
        world.Frame(60);
        Assert.Equal(-20, camera.Transform.Position.X);
    }

    /// <summary>
    /// The waypoints lie at z 0, 2 and 6, doubled by the path's scale to 0, 4 and 12. Normalized
    /// counts waypoints, not length: .5 is the middle waypoint at 4, where half the length would
    /// give 6. Positions beyond 1 stop at the end, so 1.4 gives 12.
    /// </summary>
    [Theory]
    [InlineData(PathUnits.PathUnits, 1, 4)]
    [InlineData(PathUnits.Normalized, .5f, 4)]
    [InlineData(PathUnits.Normalized, 1.4f, 12)]
    public void ADollyStandsOnItsScaledPath(PathUnits units, float position, float z)
    {
        var dolly = Place(0, priority: 1).Object.Add<TrackedDolly>();
        dolly.Path = new SceneObject("path").Add<DollyPath>();
        dolly.Path.Waypoints = [new(0, 0, 0), new(0, 0, 2), new(0, 0, 6)];
        dolly.Path.Transform.LocalScale = new(2);
        dolly.Units = units;
        dolly.Position = position;
        world.Frame();
        Assert.Equal(new Vector3(0, 0, z), camera.Transform.Position);
    }

    /// <summary>
    /// The first member stands at (2, 20). A partner 8 or 7 units beside it fits; one 42 units away
    /// is too wide for the largest field of view, and one at z -5 is behind the camera. In those
    /// two cases the first member is centred alone.
    /// </summary>
    [Theory]
    [InlineData(-6, 20, true)]
    [InlineData(9, 20, true)]
    [InlineData(-40, 20, false)]
    [InlineData(-3, -5, false)]
    public void AComposerShowsTheWholeGroupOrElseItsFirstMember(float x, float z, bool fits)
    {
        var composer = Place(0, priority: 1).Object.Add<GroupComposer>();
        composer.Members = [At(2, 20), At(x, z)];
        world.Frame();
        // A point behind the camera can still have an X between 0 and 1, so Z is checked as well.
        Assert.Equal([true, fits], composer.Members.Select(member => camera.ToViewport(member.Position) is { X: > 0 and < 1, Z: > 0 }));
        Assert.Equal(!fits, MathF.Abs(camera.ToViewport(composer.Members[0].Position).X - .5f) < .01f);
        Assert.InRange(camera.FieldOfView, composer.MinimumFieldOfView, composer.MaximumFieldOfView);
    }

    [Fact]
    public void AComposerFitsItsGroupIntoANewWindowWhileTheClockStands()
    {
        var composer = Place(0, priority: 1).Object.Add<GroupComposer>();
        composer.Damping = 1;
        composer.Members = [At(-9, 12), At(9, 12)];
        Engine.Resize(new(2560, 1080));
        world.Frame();
        // With the clock stopped, damping has no time to work with, so the new framing must be
        // taken at once. Members at 9 to either side and 12 ahead need about 74 degrees across,
        // too much for the tall window, and the first one is centred.
        Engine.Clock.Scale = 0;
        Engine.Resize(new(540, 960));
        world.Frame();
        Assert.Equal(.5f, camera.ToViewport(composer.Members[0].Position).X, tolerance: .01f);
    }

    static Transform At(float x, float z)
    {
        var member = new SceneObject("member").Transform;
        member.Position = new(x, 0, z);
        return member;
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ATimelineEndsInItsLastPoseAndSaysSoOnce(bool isSkipped)
    {
        var stage = new SceneObject("stage");
        // The stage is inactive while the timeline gets its clip, so activation finds the clip
        // already in place.
        stage.SetActive(false);
        var timeline = stage.Add<Timeline>();
        timeline.Clip = ClipReader.Read("cut", """<Clip><Track property="x" keys="0=1 1=5" /></Clip>"""u8.ToArray());
        stage.SetActive(true);
        int stops = 0;
        timeline.Stopped += _ => stops++;

        timeline.Pause();
        world.Frame(90);
        // Even a paused timeline shows its first pose, x = 1, and 90 frames do not move it on.
        Assert.Equal(1, stage.Transform.Position.X);
        timeline.Play();
        world.Frame(10);
        if (isSkipped)
            timeline.SkipToEnd();
        world.Frame(90);
        // The timeline is over by now in both cases, so skipping again must not raise Stopped
        // again.
        timeline.SkipToEnd();

        Assert.Equal((5f, 1), (stage.Transform.Position.X, stops));
    }
}
