/*
 * Turns, tilts and zooms the camera around a vehicle while an option panel is open, and checks the
 * vehicle's place in the free part of the window. Enter prepares the hall, Choose opens a step,
 * Turn drags by a given angle, and AssertIsWhole measures the space left on four sides. The
 * camera's Pose carries over from one turn to the next, so turns add up and their order matters.
 */
using static Pelvane.Tests.HallGame;
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

/// <summary>The player looks at a vehicle from all sides while he chooses a part for it.</summary>
public sealed class OrbitFrameTests
{
    static readonly Vector2 Upright = new(540, 960),
        HalfScreen = new(960, 1040),
        Wide = new(1920, 1080);

    [Theory, InlineData(1), InlineData(2), InlineData(3), InlineData(4), InlineData(5), InlineData(6)]
    public void From_every_side_the_whole_vehicle_stands_in_the_middle_of_what_the_panel_leaves_free(int truckId)
    {
        using var game = Enter(truckId);
        foreach (var window in (Vector2[])[Upright, HalfScreen, Wide])
        foreach (bool isHigh in (bool[])[false, true])
        {
            Engine.Resize(window);
            Choose(game, truckId, isHigh);
            // The tilt is applied with the first of five turns and then kept. Five turns of 72
            // degrees make a full circle, so the next tilt starts from the same side.
            foreach (float down in (float[])[-90, 25, 90])
                for (int side = 0; side < 5; side++)
                {
                    Turn(game, 72, side == 0 ? down : 0);
                    AssertIsWhole($"{window}, high panel {isHigh}, {Pose}", isHigh);
                }
            UIKit.ClosePanel(UICfg.TruckMultiSelectOnePanel);
        }
    }

    [Fact]
    public void A_turned_vehicle_is_whole_again_after_a_resize_and_after_the_wheel_went_there_and_back()
    {
        using var game = Enter(6);
        Choose(game, 6, isHigh: true);
        Turn(game, 50, 0);
        foreach (var window in (Vector2[])[Wide, Upright])
        {
            Engine.Resize(window);
            game.Run(1);
            AssertIsWhole($"{window}", isHigh: true);
        }
        var whole = Pose;
        game.Hand.Wheel(Middle, 3);
        game.Run(1);
        // The wheel must really have brought the camera nearer, or the way back would prove
        // nothing.
        Assert.True(Pose.Distance < whole.Distance - 1);
        game.Hand.Wheel(Middle, -3);
        game.Run(1);
        Assert.True(Pose.TravelDistanceTo(whole) < .01f);
    }

    [Fact]
    public void From_near_the_camera_slides_to_both_ends_of_the_vehicle()
    {
        using var game = Enter(6);
        Choose(game, 6, isHigh: false);
        // Turn is relative, so the current yaw is subtracted to reach -90: from a yaw of 30 the
        // turn is -120.
        Turn(game, -90 - Pose.Yaw, -90);
        game.Hand.Wheel(Middle, 100);
        List<float> ends = [];
        foreach (float turn in (float[])[60, -120])
        {
            Turn(game, turn, 0);
            // The camera turns back to the same yaw before its target is noted, so the two ends
            // differ by the slide and not by the angle.
            Turn(game, -90 - Pose.Yaw, 0);
            ends.Add(Pose.Target.Z);
        }
        Assert.True(MathF.Abs(ends[0] - ends[1]) > 1, $"from {ends[0]} to {ends[1]}");
    }

    /// <summary>
    /// A point somewhat above the centre, computed anew from the current window so that it stays
    /// valid after a resize.
    /// </summary>
    static Vector2 Middle => Engine.Screen.Size * new Vector2(.5f, .6f);

    static HallGame Enter(int truckId)
    {
        HallGame game = new(() => Own(truckId));
        game.RunUntilHallIsBack();
        return game;
    }

    /// <param name="isHigh">Whether to open the step with the most options, below the icons of the other steps.</param>
    static void Choose(HallGame game, int truckId, bool isHigh)
    {
        // Sorted by the number of options, with at least two: the last step gives the high panel,
        // the first one the low panel.
        var steps = TruckFunc
            .Instance.GetTruckAllStepConfigData(truckId)
            .Values.Where(static step => step.canMoveCam && !step.CutsBehindFade() && step.Options().Count > 1)
            .OrderBy(static step => step.Options().Count);
        TruckMultiSelectOnePanel.OpenFor(new("", (isHigh ? steps.Last() : steps.First()).buildid, truckId, isInPreview: isHigh));
        game.Run(2);
    }

    static void Turn(HallGame game, float right, float down)
    {
        // Counts on .4 degrees per point of drag, so 72 degrees need 180 points. The vertical part
        // is negated because screen heights grow upwards.
        game.Hand.Drag(Middle, Middle + new Vector2(right, -down) / .4f);
        game.Run(1);
    }

    static void AssertIsWhole(string when, bool isHigh)
    {
        // Heights of the strips at the top, in screen points: in a window 1080 high the icons
        // leave 744 below them.
        const float titlePoints = 173,
            iconPoints = 336;
        var parts = Hall.CurTruck!.Object.GetAllInChildren<MeshRenderer>().Where(static part => part.CastsShadow);
        var seen = parts.SelectMany(static part => part.Bounds.Corners).Select(Hall.TruckCamera!.ToScreen).ToList();
        var size = Engine.Screen.Size;
        float left = seen.Min(static place => place.X),
            right = size.X - seen.Max(static place => place.X),
            below = seen.Min(static place => place.Y) - ScreenPlace.RectOf(Find("TruckMultiSelectOnePanel/ctn_operation")).Max.Y,
            above = size.Y - (isHigh ? iconPoints : titlePoints) - seen.Max(static place => place.Y);
        // Each margin has to be positive, and opposite ones may differ by less than 5 points: 40
        // at the left and 43 at the right pass, 40 and 46 do not.
        Assert.True(
            MathF.Min(MathF.Min(left, right), MathF.Min(below, above)) > 0 && MathF.Abs(left - right) < 5 && MathF.Abs(below - above) < 5,
            $"{when}: {left:f0} points free at the left, {right:f0} right, {below:f0} below, {above:f0} above"
        );
    }
}
