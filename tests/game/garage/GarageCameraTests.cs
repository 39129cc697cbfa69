/*
 * Moves the garage camera by pointer, wheel and the built-in pose editor, and compares where it
 * ends with the limits in GarageOrbitLimits or with the written table. Dragging turns and slides
 * the pivot, while the wheel moves the camera along its own local Z below that pivot. The tests
 * therefore read the pivot for panning and the camera for zooming.
 */
using Newtonsoft.Json;
using static Pelvane.Tests.GarageGame;
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

public sealed class GarageCameraTests
{
    static Transform Pivot => Manager.garageCameraParentTrans;
    static GarageOrbitLimits Limits => Pivot.Object.Get<GarageOrbitLimits>()!;

    [Theory]
    [InlineData(40)]
    [InlineData(-40)]
    public void Dragging_one_way_pans_right_round_the_room_and_slides_along_both_side_walls(float step)
    {
        using var game = Start();
        List<float> depths = [];
        float turned = 0;
        // The goal of 400 degrees is more than a full round, so each direction of the room is
        // passed; 90 drags are the limit for a view that sticks.
        for (int drag = 0; drag < 90 && MathF.Abs(turned) < 400; drag++)
        {
            float before = Pivot.LocalAngles.Y;
            game.Hand.Drag(new(540, 1750), new(540 + step, 1750));
            game.Run(.3f);
            // Turns are added up drag by drag because the angle wraps: from 1 to 359 degrees the
            // raw difference is 358, but the view turned by −2.
            float turn = Angles.Signed(Pivot.LocalAngles.Y - before);
            // The room follows the pointer, so the view never turns the way that it is dragged.
            Assert.True(turn * MathF.Sign(step) < 1, $"drag {drag} turned the view back by {turn}");
            turned += turn;
            depths.Add(Pivot.LocalPosition.Z);
        }
        Assert.True(MathF.Abs(turned) >= 400, $"the view stuck after {turned} degrees");
        // Compared without tolerance: the slide must reach both ends and never pass them.
        Assert.Equal((Limits.rootMinZ, Limits.rootMaxZ), (depths.Min(), depths.Max()));
    }

    [Fact]
    public void The_wheel_zooms_between_the_limits_of_the_room()
    {
        using var game = Start();
        // Fifty lines are more than the whole range, so the zoom has to stop exactly at the limit.
        foreach (var (lines, end) in new[] { (50, Limits.nearest), (-50, Limits.farthest) })
        {
            game.Hand.Wheel(new(540, 1750), lines);
            game.Run(1);
            Assert.Equal(end, Camera.Main!.Transform.LocalPosition.Z);
        }
    }

    [Fact]
    public void The_editor_writes_a_flown_pose_into_the_sources_and_gives_the_camera_back()
    {
        using var game = Start();
        var sources = Directory.CreateDirectory(Path.Combine(Engine.Folders.Data, "sources"));
        var orbit = Camera.Main!.Transform.Position;
        float height = GarageFunc.Instance.GetGarageCameraData(400)!.position.Y;
        game.OpenPicker(4);
        // Without a source folder there is nowhere to write, and the editor is not offered.
        Assert.False(Shows("beginEditButton"));
        game.Tap($"{Picker}/close");
        game.RunUntilEditIsOver();

        ConfigFunc.instance.SourceFolder = sources.FullName;
        game.OpenPicker(4);
        game.Tap("beginEditButton");
        // Q held for 20 frames lifts the camera by about 1, which is what the saved height is
        // checked against below.
        game.Hand.Key(Key.Q);
        game.Frame(20);
        game.Hand.KeyUp(Key.Q);
        game.Tap("saveEditButton");
        var table = JsonConvert.DeserializeObject<GarageCameraConfig>(
            File.ReadAllText(Path.Combine(sources.FullName, "GarageCameraConfig.json"))
        )!;
        Assert.Equal(height + 1, table.data[400].position.Y, tolerance: .06f);
        // Saving writes the rows of all decorations, not only the edited one.
        Assert.Equal(GarageFunc.Instance.GetAllGarageCameraData().Keys.Order(), table.data.Keys);

        game.Tap($"{Picker}/close");
        game.RunUntilEditIsOver();
        Assert.True(Vector3.Distance(orbit, Camera.Main.Transform.Position) < .001f);
        // Being back in place is not enough: a drag must move the camera again, with the pivot at
        // its default height.
        game.Hand.Drag(new(540, 1400), new(640, 1400));
        game.Run(1);
        Assert.Equal(Limits.rootDefaultY, Pivot.LocalPosition.Y, tolerance: .011f);
        Assert.True(Vector3.Distance(orbit, Camera.Main.Transform.Position) > .1f);
        game.AssertAllIsWell();
    }
}
