/*
 * Measures where vehicle parts land on the screen when the camera shows a step's options, so that
 * neither title, icons, tray nor window edge cuts them off. Most tests place the camera or open
 * the panel, project mesh vertices with TruckCamera.ToViewport and compare the results with the
 * shares of the window's height in Options, Title and Icons. Viewport values run from 0 to 1, with
 * height counted from the bottom. The window has to be resized before the view is computed,
 * because the view depends on its shape. The last two tests check the icons and the button of the
 * preview panel instead.
 */
using static Pelvane.Tests.HallGame;

namespace Pelvane.Tests;

/// <summary>
/// Trucks and steps are named by their configured ids, so a change to the step data can make a row
/// point at another kind of step.
/// </summary>
public sealed class OptionViewTests
{
    /// <summary>
    /// The heights at which a wide window's options end, and at which the title and the icons of other steps begin there and in an upright one.
    /// </summary>
    const float Options = .16f,
        Title = .914f,
        Icons = .833f;

    [Theory]
    [InlineData(1, 11)] // The pipes are higher than the cab.
    [InlineData(1, 12)] // The bonnet is behind the options, so that the visor can be seen from near.
    [InlineData(6, 16)]
    public void Parts_to_choose_from_stand_free_in_a_wide_window(int truckId, int stepId)
    {
        using var game = new HallGame(() => Own(truckId));
        game.RunUntilHallIsBack();
        var step = TruckFunc.Instance.GetTruckStepDataFromExcel(stepId, truckId);
        var truck = Hall.CurTruck!;
        // A duration of 0 puts the camera in place at once, so the heights can be measured without
        // running a frame. A step without a view of its options fails here on the null.
        void Look(bool isChosenAnew) =>
            Hall.TruckCameraMove(truck.ViewOfOptions(stepId, isChosenAnew)!.Value, 0, fixDuration: true, Ease.Linear);
        // The query runs anew when it is enumerated, so each assertion measures with the camera
        // where the preceding Look has put it. Inactive meshes count too, so options that are not
        // shown at the moment are measured as well.
        IEnumerable<float> Heights() =>
            from id in step.relateModel
            from mesh in truck.Parts.Find(id)!.GetAllInChildren<MeshRenderer>(inactive: true)
            from vertex in mesh.Mesh!.Vertices.ToArray()
            select Hall.TruckCamera!.ToViewport(mesh.Transform.ToWorldPoint(vertex.Position)).Y;

        Engine.Resize(new(1920, 1080));
        Look(isChosenAnew: false);
        Assert.All(Heights(), static height => Assert.InRange(height, Options, Title));
        // Choosing anew brings in the row of icons, which lowers the upper limit from .914 to .833
        // of the height.
        Look(isChosenAnew: true);
        Assert.All(Heights(), static height => Assert.InRange(height, Options, Icons));
    }

    /// <summary>
    /// The flag selects the upper limit: true demands room below the icons, false just below the
    /// title.
    /// </summary>
    [Theory]
    [InlineData(1, 17, true)] // The whole vehicle is lifted.
    [InlineData(2, 18, true)] // The seat is seen from near.
    [InlineData(5, 8, true)]
    [InlineData(2, 10, false)] // The cab is painted.
    public void What_is_changed_stands_free_below_the_title_and_the_icons_of_a_wide_window(int truckId, int stepId, bool isChosenAnew)
    {
        using var game = new HallGame(() => Own(truckId));
        game.RunUntilHallIsBack();
        var truck = Hall.CurTruck!;
        var step = TruckFunc.Instance.GetTruckStepDataFromExcel(stepId, truckId);
        Engine.Resize(new(1920, 1080));
        Hall.TruckCameraMove(truck.ViewOfOptions(stepId, isChosenAnew)!.Value, 0, fixDuration: true, Ease.Linear);
        var changed = step.relateModel.Select(truck.Parts.Find);
        // Lifting moves the whole vehicle, so all its parts are measured, and at lift height 1,
        // after the camera has been placed: the view has to leave room for the lift in advance.
        if (step.type == TruckStepType.ChangeHeight)
        {
            changed = truck.Parts.All;
            truck.Lift!.SetTruckLiftHeight(1);
        }
        var heights =
            from part in changed
            from mesh in part.GetAllInChildren<MeshRenderer>()
            from vertex in mesh.Mesh!.Vertices.ToArray()
            select Hall.TruckCamera!.ToViewport(mesh.Transform.ToWorldPoint(vertex.Position)).Y;
        // Just the highest vertex is checked, so lower parts may lie behind the options.
        Assert.InRange(heights.Max(), Options, isChosenAnew ? Icons : Title);
    }

    [Theory]
    [InlineData(3, 16, 540, 960)] // Stripes run along the whole vehicle.
    [InlineData(3, 18, 540, 960)]
    [InlineData(2, 10, 900, 700)] // The colours take two rows.
    [InlineData(2, 15, 900, 700)]
    [InlineData(2, 10, 1280, 800)]
    public void What_is_changed_stands_free_between_title_and_tray_after_opening_and_after_a_resize(
        int truckId,
        int stepId,
        float width,
        float height
    )
    {
        // The panel itself moves the camera here, so game time has to pass after the opening and
        // after each resize before anything is measured.
        using var game = new HallGame(() => Own(truckId));
        game.RunUntilHallIsBack();
        var truck = Hall.CurTruck!;
        var step = TruckFunc.Instance.GetTruckStepDataFromExcel(stepId, truckId);
        Engine.Resize(new(width, height));
        TruckMultiSelectOnePanel.OpenFor(new("", stepId, truckId, isInPreview: false));
        game.Run(2);
        AssertIsFree("opened");
        Engine.Resize(new(1920, 1050));
        game.Run(1);
        AssertIsFree("made wide");
        // Going back to the first size shows that the wide window has left nothing behind in the
        // view.
        Engine.Resize(new(width, height));
        game.Run(1);
        AssertIsFree("made small again");

        void AssertIsFree(string when)
        {
            // A change of height concerns the whole vehicle; otherwise the parts that the step
            // names are measured.
            var changed = step.type == TruckStepType.ChangeHeight ? [truck.Object] : step.relateModel.Select(truck.Parts.Find);
            // Meshes without a shadow are left out. The list is made once, because the four edges
            // below each go through it.
            var seen = (
                from part in changed
                from mesh in part.GetAllInChildren<MeshRenderer>()
                where mesh.CastsShadow
                from vertex in mesh.Mesh!.Vertices.ToArray()
                select Hall.TruckCamera!.ToViewport(mesh.Transform.ToWorldPoint(vertex.Position))
            ).ToList();
            // Turns the tray's upper edge from screen units into a share of the height, to compare
            // with viewport values: an edge at 240 in a window 960 high gives .25.
            float tray = ScreenPlace.RectOf(RunningGame.Find("TruckMultiSelectOnePanel/ctn_operation")).Max.Y / Engine.Screen.Height,
                left = seen.Min(static at => at.X),
                right = seen.Max(static at => at.X),
                bottom = seen.Min(static at => at.Y),
                top = seen.Max(static at => at.Y);
            Assert.True(
                left > 0 && right < 1 && bottom > tray && top < Title,
                $"{when}: from {left:f3} to {right:f3}, from {bottom:f3} above {tray:f3} to {top:f3}"
            );
        }
    }

    [Theory]
    [InlineData(1, 14)] // The pipes are higher than the cab.
    [InlineData(2, 11)] // The box is painted, and the cab is not.
    public void The_whole_vehicle_is_seen_while_its_paint_is_chosen(int truckId, int stepId)
    {
        using var game = new HallGame(() => Own(truckId));
        game.RunUntilHallIsBack();
        // Both windows are tried in one game, so the panel is closed at the end of a round and the
        // next one opens afresh for its own window.
        foreach (var window in (Vector2[])[new(540, 960), new(1920, 1050)])
        {
            Engine.Resize(window);
            TruckMultiSelectOnePanel.OpenFor(new("", stepId, truckId, isInPreview: false));
            game.Run(2);
            // The corners of the whole vehicle are used rather than the painted parts, since a
            // step may paint the box and not the cab.
            var seen = Array.ConvertAll(Hall.CurTruck!.Corners, Hall.TruckCamera!.ToViewport);
            Assert.All(seen, static corner => Assert.InRange(corner.X, 0, 1));
            Assert.All(seen, static corner => Assert.InRange(corner.Y, Options, Title));
            UIKit.ClosePanel(UICfg.TruckMultiSelectOnePanel);
        }
    }

    [Theory, InlineData(1), InlineData(2), InlineData(3), InlineData(4), InlineData(5), InlineData(6)]
    public void No_option_runs_out_of_an_upright_window_or_behind_the_icons(int truckId)
    {
        using var game = new HallGame(() => Own(truckId));
        game.RunUntilHallIsBack();
        var truck = Hall.CurTruck!;
        List<string> cut = [];
        // Misfits are collected instead of asserted one by one, so that a failing run names each
        // step and option that is cut.
        foreach (var step in TruckFunc.Instance.GetTruckAllStepConfigData(truckId).Values)
        {
            // Other kinds of step are skipped; these two are the ones whose options are viewed one
            // by one below.
            if (step.type is not (TruckStepType.ModelInstallationMultiple or TruckStepType.ChangeTruckPos))
                continue;
            Hall.TruckCameraMove(truck.ViewOfOptions(step.buildid, isChosenAnew: true)!.Value, 0, fixDuration: true, Ease.Linear);
            for (int option = 0; option < step.Options().Count; option++)
            {
                // The camera starts from the step's common view and is then adjusted for this
                // option, so the order of the two calls matters.
                truck.CheckMoveCameraRefreshViewByParam(step.buildid, option);
                var seen = Seen(step, option).Select(Hall.TruckCamera!.ToViewport).ToList();
                var (left, right, top) = (seen.Min(static at => at.X), seen.Max(static at => at.X), seen.Max(static at => at.Y));
                // A left edge of -.01 or a top of .84 is enough for an entry. The lower edge is
                // not looked at.
                if (left < 0 || right > 1 || top > Icons)
                    cut.Add($"step {step.buildid}, option {option}: from {left:f3} to {right:f3}, up to {top:f3}");
            }
        }
        Assert.Empty(cut);

        // Where the step names parts, the option's index picks its part, so that list needs an
        // entry for each option. With a null or empty list the whole vehicle is measured.
        IEnumerable<Vector3> Seen(TruckStepConfigData step, int option) =>
            from mesh in (
                step.relateModel is { Count: > 0 } parts ? truck.Parts.Find(parts[option])! : truck.Object
            ).GetAllInChildren<MeshRenderer>()
            where mesh.CastsShadow
            from vertex in mesh.Mesh!.Vertices.ToArray()
            select mesh.Transform.ToWorldPoint(vertex.Position);
    }

    [Fact]
    public void The_icon_of_the_chosen_step_is_whole_after_a_press_and_after_a_resize()
    {
        const int Last = 19;
        using var game = new HallGame(static () => Work(1, stepsLeft: 1));
        var preview = (TruckPreviewPanel)
            UIKit.OpenPanel(UICfg.TruckPreviewPanel, UILevel.Truck, uiData: new TruckPreviewPanelData { truckId = 1 });
        preview.RestoreFromRefitPanel();
        game.Tap($"ctn_refitFirstContainer/step_{Last}");
        // The ids are copied into an array before the taps begin, so that the loop doesn't depend
        // on icons that may change meanwhile.
        int[] steps = [.. Icons().Select(static icon => icon.Step.Id)];
        // Goes through the icons backwards and then forwards, so that they are reached from both
        // directions. The round ends on the last icon, which the check after the resize expects to
        // be step 19.
        foreach (int step in steps.Reverse().Concat(steps))
        {
            game.Tap($"ScrollViewSecondContainer/step_{step}");
            game.Run(.5f);
            AssertIsWhole(step);
        }

        // A wide, low window and then an upright one change the room for the row twice while the
        // choice stays the same.
        Engine.Resize(new(1400, 600));
        game.Run(.5f);
        Engine.Resize(new(540, 960));
        game.Run(.5f);
        AssertIsWhole(Last);

        IEnumerable<WidgetTruckPreviewSecondItem> Icons() =>
            preview.ScrollViewSecondContainer.Object.GetAllInChildren<WidgetTruckPreviewSecondItem>();
        void AssertIsWhole(int step)
        {
            var place = ScreenPlace.RectOf(Icons().Single(icon => icon.Step.Id == step).Object);
            // The left edge may go no further than the window's width less the icon's: an icon 100
            // wide in a window of 540 has to begin between 0 and 440.
            Assert.InRange(place.Min.X, 0, Engine.Screen.Size.X - place.Size.X);
        }
    }

    [Fact]
    public void A_double_click_on_changing_parts_chooses_none_of_them()
    {
        using var game = new HallGame(static () => Work(1, stepsLeft: 0));
        UIKit.OpenPanel(UICfg.TruckPreviewPanel, UILevel.Truck, uiData: new TruckPreviewPanelData { truckId = 1 });
        game.RunUntilReady("TruckPreviewPanel/btn_refit");
        game.Hand.DoubleClick(RunningGame.PointOn("TruckPreviewPanel/btn_refit")!.Value, 5);
        game.Run(1);
        // The first row of parts is still on show, so the second click has not chosen what
        // appeared under the pointer.
        Assert.True(RunningGame.Shows("TruckPreviewPanel/ctn_refitFirstContainer"));
    }
}
