/*
 * Drives the hall's camera with a simulated hand and compares its pose with the vehicle's camera
 * area. The constructor waits until the hall is ready, so each test starts from the resting pose
 * of vehicle 1. Turn converts degrees to pixels and waits for the camera to settle, and AssertAt
 * compares whole poses. Other tests move the camera through the hall, as the game does, and check
 * what is in the picture or who is in control.
 */
using static Pelvane.Tests.HallGame;
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

public sealed class HallCameraTests : IDisposable
{
    static readonly Vector2 Middle = new(540, 1100);
    static readonly TruckCameraData CloseUp = new(.6f, 2.5f, 2, 10, 200, 50);

    readonly HallGame game = new(static () => Own(1));
    /// <summary>
    /// Initializers run in textual order, so this has to stay below the game, which must exist
    /// before its data is asked for.
    /// </summary>
    readonly TruckCameraArea area = TruckFunc.Instance.GetTruckCameraAreaData(1);

    public HallCameraTests() => game.RunUntilHallIsBack();

    public void Dispose() => game.Dispose();

    /// <summary>Drags by so many degrees, and lets the camera come to rest.</summary>
    void Turn(float right, float down = 0)
    {
        // A pixel turns the camera by 0.4 degrees, so 30 degrees take a drag of 75 pixels. Down is
        // negated because the screen's Y grows upwards.
        game.Hand.Drag(Middle, Middle + new Vector2(right, -down) / .4f);
        game.Run(1);
    }

    static void AssertAt(CameraPose wanted) => Assert.True(Pose.TravelDistanceTo(wanted) < .01f, $"{Pose} is not {wanted}");

    /// <summary>
    /// A drag of 50 pixels asks for 20 degrees. Right after it the camera is still on its way, and
    /// later it has arrived. The last comparison is exact, so even a tiny drift from frame to frame
    /// would fail.
    /// </summary>
    [Fact]
    public void The_camera_follows_the_hand_softly_and_then_stands_quite_still()
    {
        game.Hand.Drag(Middle, Middle + new Vector2(50, 0), frames: 1);
        Assert.InRange(Pose.Yaw, area.Yaw + 2, area.Yaw + 15);
        game.Run(.7f);
        var rest = Pose;
        Assert.Equal(area.Yaw + 20, rest.Yaw, .01f);
        game.Frame();
        Assert.Equal(rest, Pose);
    }

    [Fact]
    public void Tilt_and_distance_end_at_their_limits_and_the_wheel_needs_no_button()
    {
        // No button is pressed here, and the amounts go far beyond the range, so the camera must
        // stop at its limits: 6 to 60 degrees of pitch and the area's nearest and farthest
        // distance.
        game.Hand.Wheel(Middle, 100);
        Turn(0, down: 200);
        Assert.Equal(area.Nearest, Pose.Distance, .01f);
        Assert.Equal(60, Pose.Pitch, .01f);
        Turn(0, down: -200);
        game.Hand.Wheel(Middle, -100);
        game.Run(1);
        Assert.Equal(area.Farthest, Pose.Distance, .01f);
        Assert.Equal(6, Pose.Pitch, .01f);
    }

    [Fact]
    public void Before_a_photo_the_arrows_turn_the_vehicle_as_a_drag_does()
    {
        UIKit.OpenPanel(UICfg.TruckLittleMenuPanel);
        game.Tap("TruckLittleMenuPanel/btn_photograph");
        game.RunUntilReady("TruckCameraPanel/btn_photograph");
        float yaw = Pose.Yaw;
        game.Hand.Key(Key.Right);
        game.Hand.Key(Key.Right);
        game.Run(1);
        // An arrow key turns by 8 degrees, so two give 16. The signed difference keeps the result
        // right when the yaw passes 360.
        Assert.Equal(16, Angles.Signed(Pose.Yaw - yaw), tolerance: .1f);
    }

    /// <summary>
    /// Both the distance and the yaw are changed in photo mode, so the old pose can come back only
    /// if the camera restores it on leaving.
    /// </summary>
    [Fact]
    public void After_a_photo_the_camera_goes_back_to_where_it_was()
    {
        Turn(right: 30);
        var before = Pose;
        UIKit.OpenPanel(UICfg.TruckLittleMenuPanel);
        game.Tap("TruckLittleMenuPanel/btn_photograph");
        game.RunUntilReady("TruckCameraPanel/btn_photograph");
        game.Hand.Wheel(Middle, 100);
        Turn(right: 60);
        game.Escape();
        game.RunUntilHallIsBack();
        game.Run(1);
        AssertAt(before);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(5)]
    [InlineData(18)]
    public void During_a_step_little_of_the_floor_is_left_below_the_vehicle(int stepId)
    {
        var step = TruckFunc.Instance.GetTruckStepDataFromExcel(stepId, 1);
        Hall.TruckCameraMove(TruckCameraData.Of(step.cameraData)!, 0, fixDuration: true, Ease.Linear);
        var truck = Hall.CurTruck!;
        var parts = truck.Object.GetAllInChildren<MeshRenderer>().Where(static part => part.CastsShadow);
        // The parts that nearly touch the floor count as wheels. Their boxes are stored before the
        // work starts, so parts that move during the step don't shift the measurement.
        var wheels = parts.Select(static part => part.Bounds).Where(static box => box.Min.Y < .1f).ToList();
        // Drops the centre of each wheel to the floor and gives the lowest of these points as a
        // share of the picture's height, with 0 at the bottom. The work must bring it from at
        // least .25 down to .2 or less.
        float Floor() => wheels.Min(wheel => Hall.truckRoot!.Rig.Camera.ToViewport(wheel.Centre with { Y = 0 }).Y);
        Assert.InRange(Floor(), .25f, 1);

        truck.WatchWork(step);
        game.Run(1.5f);
        Assert.InRange(Floor(), 0, .2f);
    }

    /// <summary>The old ones are gone by then.</summary>
    [Fact]
    public void While_new_wheels_are_fitted_their_place_is_in_the_picture()
    {
        Engine.Resize(new(1600, 900));
        var step = TruckFunc.Instance.GetTruckStepDataFromExcel(10, 1);
        Hall.TruckCameraMove(TruckCameraData.Of(step.cameraData)!, 0, fixDuration: true, Ease.Linear);
        var wheels = Hall.CurTruck!.Object.GetAllInChildren<MeshRenderer>()
            .Where(static part => part.CastsShadow && part.Bounds.Min.Y < .1f)
            .ToList();
        // Hides the wheels as during the step itself. The list was made before, so it still knows
        // where their place is.
        wheels.ForEach(static wheel => wheel.Object.SetActive(false));
        Hall.CurTruck.WatchWork(step);
        game.Run(1.5f);
        Assert.All(wheels, static wheel => Assert.InRange(Hall.truckRoot!.Rig.Camera.ToViewport(wheel.Bounds.Centre).Y, .1f, .9f));
    }

    [Theory]
    [InlineData(90)]
    [InlineData(150)]
    [InlineData(270)]
    public void However_the_vehicle_was_turned_it_stands_whole_beside_a_panel(float yaw)
    {
        Engine.Resize(new(1600, 1000));
        Hall.TruckCameraMove(CameraPose.RestOf(area) with { Yaw = yaw }, 0, fixDuration: true, Ease.Linear);
        const float cover = .36f;
        // The panel covers 36% of the width, which is 576 of 1600 pixels. The vehicle must then
        // lie between 0 and .64 of the width.
        Hall.SlideVehicleAside(new(Engine.Screen.Width * cover, 0));
        game.Run(1);
        var (left, right) = Hall.CurTruck!.EdgesIn(Hall.TruckCamera!)!.Value;
        Assert.InRange(left, 0, right);
        Assert.InRange(right, left, 1 - cover);
    }

    /// <summary>
    /// The fingers part from 200 to 300 pixels, and 100 pixels bring the camera 1.5 nearer. The
    /// whole pose is compared, so a turn or tilt from moving one finger after the other would show.
    /// </summary>
    [Fact]
    public void Two_fingers_that_part_come_nearer_without_turning()
    {
        Hand left = new(game.Frame, 1),
            right = new(game.Frame, 2);
        left.Press(new(440, 1100));
        right.Press(new(640, 1100));
        left.Move(new(390, 1100));
        right.Move(new(690, 1100));
        game.Run(1);
        AssertAt(CameraPose.RestOf(area) with { Distance = area.RestDistance - 1.5f });
    }

    /// <summary>
    /// The sides lie at a yaw of 90 and of 270, which is also -90. Past them each degree of drag
    /// slides the target by .06, so the 10 extra degrees make .6.
    /// </summary>
    [Theory]
    [InlineData(-1)]
    [InlineData(1)]
    public void At_either_side_a_turn_becomes_a_slide_until_the_vehicle_ends(int way)
    {
        float toSide = way < 0 ? 90 - area.Yaw : 270 - area.Yaw;
        Turn(toSide + way * 10);
        Assert.Equal(-way * 90, Pose.Yaw, .01f);
        Assert.Equal(area.RestZ - .6f, Pose.Target.Z, .01f);

        // Uses up the rest of the slide and drags 30 degrees more. At the end of the vehicle the
        // turn goes on, from 90 to 60 on one side and from -90 to -60 on the other.
        Turn(way * ((Pose.Target.Z - area.LowestZ) / .06f + 30));
        Assert.Equal(-way * 60, Pose.Yaw, .1f);
        Assert.Equal(area.LowestZ, Pose.Target.Z, .01f);
    }

    [Fact]
    public void From_above_a_picture_of_an_upright_window_has_room_for_the_whole_vehicle()
    {
        game.Hand.Wheel(Middle, -100);
        Turn(0, down: 200);
        var boxes = Hall.CurTruck!.Object.GetAllInChildren<MeshRenderer>()
            .Where(static part => part.CastsShadow)
            .Select(static part => part.Bounds);
        // Takes two opposite corners of each box. The loop checks them and then turns by 45
        // degrees, so eight rounds cover the full circle.
        var corners = boxes.SelectMany(static box => new[] { box.Min, box.Max }).ToList();
        for (int i = 0; i < 8; i++, Turn(45))
            Assert.All(corners, corner => Assert.InRange(Hall.truckRoot!.Rig.Camera.ToViewport(corner).X, 0, 1));
    }

    [Fact]
    public void However_the_hand_moves_the_camera_stays_in_the_room_and_out_of_the_vehicle()
    {
        // The fixed seed repeats the same movements in each run. The button stays pressed, so
        // moves are drags, and the eye is checked in all 3000 rounds, also while the camera is
        // still moving.
        var chance = new Random(3);
        var room = Hall.truckRoot!.turntable.Transform;
        game.Hand.Press(Middle);
        for (int i = 0; i < 3000; i++)
        {
            if (i % 40 == 0)
                game.Hand.Wheel(Middle, chance.Next(-12, 12));
            else if (i % 4 == 0)
                game.Hand.Move(new(chance.Next(1080), chance.Next(900, 1300)));
            else
                game.Frame();
            var eye = Hall.TruckCamera!.Transform.Position;
            Assert.True(
                room.ToLocalPoint(eye) is { X: > -7.5f and < 7.5f, Y: > 0 and < 7.3f, Z: > -4 and < 10.7f },
                $"{Pose} is outside the room"
            );
            Assert.False(eye is { X: > -1.5f and < 1.5f, Y: < 3.4f, Z: > -3.3f and < 3.3f }, $"{Pose} is inside the vehicle");
        }
    }

    [Fact]
    public void The_game_takes_the_camera_from_the_hand_and_the_hand_takes_it_back_without_a_jump()
    {
        game.Hand.Drag(Middle, Middle - new Vector2(100, 0), frames: 1);
        // The drag before has motion left over, which must not disturb the pose that the game now
        // sets.
        Hall.TruckCameraMove(CloseUp, 0, fixDuration: true, Ease.Linear);
        game.Run(1);
        AssertAt(CameraPose.Of(CloseUp));

        game.Hand.Drag(Middle, Middle + new Vector2(25, 0), frames: 1);
        // Just after the hand takes over, the distance must still be well short of the resting
        // one. It then grows back to rest, while the pitch of 10 stays and 25 pixels turn the yaw
        // from 200 to 210.
        Assert.InRange(Pose.Distance, 2.1f, area.RestDistance - 1);
        game.Run(1);
        AssertAt(CameraPose.RestOf(area) with { Pitch = 10, Yaw = 210 });
    }

    /// <summary>
    /// The slow move loses the camera after .5 but keeps its time of 2. At 1.5 the later move is
    /// done and one block remains, and at 2.5 the slow one has called back too and released its
    /// block.
    /// </summary>
    [Fact]
    public void Of_two_moves_the_later_has_the_camera_and_both_call_back()
    {
        List<string> arrived = [];
        Hall.TruckCameraMove(CloseUp, 2, fixDuration: true, Ease.InOutSine, () => arrived.Add("slow"));
        game.Run(.5f);
        Hall.SetDefaultViewBySpeed(Ease.InOutSine, () => arrived.Add("back"));
        game.Run(1);
        Assert.Equal(1, Blocks);
        game.Run(1);
        AssertAt(CameraPose.RestOf(area));
        Assert.Equal(["back", "slow"], arrived);
        Assert.Equal(0, Blocks);
    }

    [Fact]
    public void A_move_that_dies_with_the_scene_leaves_no_block()
    {
        // The move is far longer than the run that follows, so it can't end by itself before the
        // hall is left.
        Hall.TruckCameraMove(CloseUp, 20, fixDuration: true, Ease.Linear);
        Panel.OnEnterGameButtonClick();
        game.Run(5);
        game.AssertAllIsWell();
    }
}
