/*
 * Checks how the player gets into the garage, out of it and through its view mode, also when
 * presses come while something is still loading. Each test starts its own game with progress set
 * up beforehand, taps objects by path, and waits for panels to come or go before it looks at
 * cameras, vehicles and counters. Changing tabs takes time, so tests about the moments in between
 * queue input at once or step single frames instead of waiting.
 */
using static Pelvane.Tests.GarageGame;
using static Pelvane.Tests.RunningGame;
using UIKit = GameFramework.Runtime.Kits.UIKit.UIKit;

namespace Pelvane.Tests;

public sealed class GarageTabTests
{
    /// <summary>
    /// Bundles is the part of the address that the garage's downloads share; it serves both to drop
    /// those requests and to count them.
    /// </summary>
    const string RedDot = "tab_garage/red_dot",
        Bundles = "/static/downloads/garage_";

    [Fact]
    public void The_garage_opens_at_its_level_with_a_gift_and_a_red_dot_that_come_only_once()
    {
        using var game = new FeatureGame(before: static () => Reach(level: 20));
        game.Tap(Tab);
        Assert.Contains(">21<", Words("tab_garage/bubble"));
        game.RunUntilGone("tab_garage/bubble");
        Assert.False(Manager.InGarage);
        // At level 20 the gift has not been given either, so the 200 gems seen after the restart
        // come with level 21.
        Assert.Equal(0, Gems);

        game.Restart(before: static () => SetLevel(21));
        game.RunUntilShown(RedDot);
        Assert.Equal("200", Words("TruckMainPanel/widget_gem"));
        game.EnterGarage();
        // Entering swaps the main camera and switches the hall's vehicle off; leaving must undo
        // both.
        Assert.Same(Manager.garageCamera, Camera.Main);
        Assert.False(Shows("TruckMainPanel"));
        Assert.False(TruckManager.InstanceZanth.CurTruck!.IsActive);

        game.Tap("tab_workshop/btn_menuItem");
        game.RunUntilHallIsBack();
        Assert.Same(TruckManager.InstanceZanth.TruckCamera, Camera.Main);
        Assert.True(TruckManager.InstanceZanth.CurTruck!.IsActive);
        Assert.False(Shows(RedDot));
        game.Kill();
        game.RunUntilHallIsBack();
        // Still 200 and not 400: the gift is remembered across a restart, and so is the visit that
        // cleared the red dot.
        Assert.Equal(200, Gems);
        Assert.False(Shows(RedDot));
    }

    [Fact]
    public void A_press_on_another_tab_while_the_garage_gets_ready_counts()
    {
        using var game = GarageGame.Start();
        game.Tap("tab_vehicles/btn_menuItem");
        game.Run(1);
        // The places are looked up beforehand so that both presses can be queued without a frame
        // between them.
        var tabs = Array.ConvertAll(
            ["tab_garage", "tab_workshop"],
            static tab => Find(tab + "/btn_menuItem").Transform.Position.AsVector2()
        );
        foreach (var tab in tabs)
        {
            Engine.Input.Add(new(InputKind.PointerDown, tab, Clicks: 1));
            Engine.Input.Add(new(InputKind.PointerUp, tab));
        }
        game.Run(2);
        // The later press wins, although the garage had already been asked for.
        Assert.True(Shows("tab_workshop/ctn_select"));
    }

    [Fact]
    public void The_vehicle_list_opens_from_the_garage_and_leads_to_the_workshop()
    {
        using var game = GarageGame.Start();
        game.Tap("tab_vehicles/btn_menuItem");
        game.RunUntilShown("TruckMenuTruckListPanel");
        game.Run(1);
        Assert.True(Shows("tab_vehicles/ctn_select"));
        game.Tap("tab_workshop/btn_menuItem");
        game.RunUntilHallIsBack();
        Assert.False(Shows("TruckMenuTruckListPanel"));
        game.AssertAllIsWell();
    }

    [Fact]
    public void The_workshop_does_not_flash_up_between_the_vehicle_list_and_the_garage()
    {
        using var game = GarageGame.Start();
        game.Tap("tab_vehicles/btn_menuItem");
        game.RunUntilShown("TruckMenuTruckListPanel");
        game.Run(1);
        game.Tap(Tab);
        // The vehicle list must stay on screen until the garage's main panel exists. The steps
        // grow by a frame each round, and a gap without the list fails the check at once.
        for (int i = 0; Manager.MainPanel == null; i++)
        {
            Assert.True(Shows("TruckMenuTruckListPanel"));
            game.Frame(i);
        }
        game.Run(1);
        Assert.False(Shows("TruckMenuTruckListPanel"));
    }

    [Fact]
    public void Who_leaves_while_the_garage_gets_ready_is_back_in_the_workshop()
    {
        // A finished vehicle is set up so that the checks below can tell whether an abandoned
        // entry leaves one standing.
        using var game = GarageGame.Start(FinishVehicle);
        const string Workshop = "tab_workshop/btn_menuItem";
        game.Tap(Workshop);
        game.RunUntilHallIsBack();

        // Both presses come faster than the garage is shown.
        var workshop = PointOn(Workshop)!.Value;
        game.Tap(Tab);
        // This taps a fixed point straight away, without first waiting for the tab to be ready.
        game.Hand.Tap(workshop);
        game.Run(1);
        game.RunUntilHallIsBack();

        // The way back comes 0 to 4 frames after the way in, which catches the garage at different
        // stages of its opening. Each time the hall's camera must return and nothing of the garage
        // may remain.
        for (int frames = 0; frames < 5; frames++)
        {
            Send(new TruckMenuRefreshEvent(TruckHallMenuItemType.Garage));
            game.Frame(frames);
            Send(new TruckMenuRefreshEvent(TruckHallMenuItemType.WorkShop));
            game.Run(1);
            game.RunUntilHallIsBack();
            Assert.Same(TruckManager.InstanceZanth.TruckCamera, Camera.Main);
            Assert.False(Manager.InGarage || Shows("GarageMainPanel") || Manager.FinishedVehicle != null);
        }
    }

    [Fact]
    public void Without_its_bundles_the_garage_shows_what_is_free_and_keeps_what_is_saved()
    {
        // The requests are dropped from before the launch on, so the bundles cannot arrive early.
        using var game = new FeatureGame(
            beforeLaunch: static game => game.Network.DropRequest(Bundles, TestNetwork.Always),
            before: static () =>
            {
                Reach(level: 21);
                Model<GarageModel>().UnlockDecoration(104);
                Saved.SetDecoration(1, 104);
            }
        );
        // Decoration 104 is saved at point 1, but without its bundle the free 100 stands there.
        // The saved choice must survive this, as the end of the test shows.
        Assert.Equal(100, ShownAt(1));
        game.Tap(Tab);
        game.RunUntilShown("CommonNoNetWorkPanel");
        Assert.Equal(Localization_Zanth.GetString_Zanth("no_network_common_tip"), Find("CommonNoNetWorkPanel/text_des").Get<Text>()!.Value);
        // The panel gets a second to settle before Escape is pressed.
        game.Run(1);
        game.Escape();
        game.RunUntilGone("CommonNoNetWorkPanel");

        game.Network.IsOffline = true;
        game.Tap(Tab);
        game.RunUntilShown("CommonNoNetWorkPanel");
        // Offline, the player gets the network message and not the offer to download.
        Assert.False(Shows("CommonResourceDownloadTipPanel") || Manager.InGarage);
        game.Run(1);
        game.Escape();

        // Both obstacles have to go: the connection comes back and the dropped requests are let
        // through.
        game.Network.IsOffline = false;
        game.Network.ClearFaults();
        game.Tap(Tab);
        game.RunUntil(static () => Manager.InGarage && ShownAt(1) == 104);

        // After the restart 104 stands at once and the number of requests has not grown, so the
        // bundles were kept on the device.
        int downloads = game.Network.Sent(Bundles).Count;
        game.Kill();
        Assert.Equal(104, ShownAt(1));
        Assert.Equal(downloads, game.Network.Sent(Bundles).Count);
    }

    [Fact]
    public void The_view_mode_shows_the_vehicle_and_puts_everything_back()
    {
        using var game = Start();
        // The camera's place is noted before the view mode so that the return can be measured
        // against it.
        var orbit = Camera.Main!.Transform.Position;
        game.Tap("GarageMainPanel/viewBtn");
        game.Tap("GarageViewPanel/viewPoint2");
        // Each view point has a row of its own in the table, and the camera must stand exactly on
        // it.
        Assert.True(Vector3.Distance(GarageFunc.Instance.GetGarageViewCameraData(2)!.position, Camera.Main.Transform.Position) < .001f);
        Assert.True(Shows("viewPoint2/select") && !Shows("viewPoint0/select") && !Shows("TruckHallMenuPanel"));
        // In this test the vehicle starts hidden, so the button brings it in; leaving hides it
        // again.
        game.Tap("GarageViewPanel/carButton");
        Assert.True(TruckManager.InstanceZanth.CurTruck!.IsActive);

        game.Escape();
        game.RunUntilReady(Tab);
        Assert.False(TruckManager.InstanceZanth.CurTruck.IsActive || Shows("GarageViewPanel"));
        Assert.True(Vector3.Distance(orbit, Camera.Main.Transform.Position) < .001f);
        game.AssertAllIsWell();
    }

    [Fact]
    public void The_last_finished_vehicle_stands_in_its_bay_and_comes_in_for_the_view_mode()
    {
        using var game = Start(FinishVehicle);
        var vehicle = Manager.FinishedVehicle!;
        Assert.True(Vector3.Distance(Manager.parkingPlace.Position, vehicle.Transform.Position) < .001f);

        game.Tap("GarageMainPanel/viewBtn");
        // With no other vehicle in work the finished one moves from its bay to the middle of the
        // room, which is the origin, and is shown from the start.
        Assert.True(vehicle.Transform.Position.Length() < .001f && Shows("GarageViewPanel/carButton") && Shows("viewPoint1/select"));
        // As the vehicle is already in, the same button now takes it out.
        game.Tap("GarageViewPanel/carButton");
        Assert.False(vehicle.IsActive);

        game.Escape();
        game.RunUntilReady(Tab);
        // Leaving the view mode must undo both changes: the vehicle is switched on again and
        // stands in its bay.
        Assert.True(vehicle.IsActive);
        Assert.True(Vector3.Distance(Manager.parkingPlace.Position, vehicle.Transform.Position) < .001f);

        game.Tap("tab_workshop/btn_menuItem");
        game.RunUntilHallIsBack();
        // The garage gives its finished vehicle up on leaving, so the hall does not keep a second
        // one.
        Assert.Null(Manager.FinishedVehicle);
        game.AssertAllIsWell();
    }

    /// <summary>The tow truck's crane is high, and reaches beyond its bed.</summary>
    [Theory, InlineData(540, 960), InlineData(1280, 800)]
    public void Each_view_has_the_whole_vehicle_in_the_photo(float width, float height)
    {
        using var game = Start(static () => HallGame.Own(3));
        game.RunUntil(static () => TruckManager.InstanceZanth.CurTruck != null);
        var eye = Manager.garageCamera;
        // The views may change the field of view to fit the vehicle in, so the usual one is noted
        // and must be back at the end.
        float usual = eye.FieldOfView;
        game.Tap("GarageMainPanel/viewBtn");
        game.Tap("GarageViewPanel/carButton");
        Engine.Resize(new(width, height));
        Assert.False(Engine.Input.IsKeyInUse!(new(Key.Right))); // Here the arrows choose a view.
        game.Run(.1f);
        for (int view = 0; view < 5; view++)
        {
            game.Tap($"GarageViewPanel/viewPoint{view}");
            // The finder's rectangle is the part of the screen that the photo takes.
            var photo = ScreenPlace.RectOf(Find("TruckCameraPanel/finder"));
            var seen =
                from mesh in TruckManager.InstanceZanth.CurTruck!.Object.GetAllInChildren<MeshRenderer>()
                where mesh.CastsShadow
                from vertex in mesh.Mesh!.Vertices.ToArray()
                select eye.ToScreen(mesh.Transform.ToWorldPoint(vertex.Position));
            // A vertex nearer than the near plane is cut off or behind the eye, where its place on
            // screen means nothing, so it fails too. The query runs only here, after the view has
            // changed.
            Assert.DoesNotContain(seen, place => place.Z < eye.Near || !photo.Contains(place.AsVector2()));
        }

        game.Escape();
        game.RunUntilReady(Tab);
        Assert.Equal(usual, eye.FieldOfView);
    }

    [Fact]
    public void During_a_refit_the_vehicle_in_work_joins_the_finished_one_in_the_view_mode()
    {
        using var game = Start(static () =>
        {
            // Vehicle 1 is completed first and then vehicle 2 is put in work, so there are two to
            // show.
            FinishVehicle();
            HallGame.Work(truckId: 2, stepsLeft: 5);
        });
        game.RunUntil(static () => TruckManager.InstanceZanth.CurTruck != null);
        game.Tap("GarageMainPanel/viewBtn");
        game.Tap("GarageViewPanel/carButton");
        Assert.True(TruckManager.InstanceZanth.CurTruck!.IsActive);
        Assert.Equal(1, Manager.FinishedVehicle!.TruckId);
        // Unlike a finished vehicle on its own, this one stays in its bay, because the middle
        // belongs to the vehicle in work.
        Assert.True(Vector3.Distance(Manager.parkingPlace.Position, Manager.FinishedVehicle.Transform.Position) < .001f);
    }

    [Fact]
    public void The_finished_vehicle_stays_when_the_next_one_arrives()
    {
        // The answer for vehicle 3 is held back so that the garage opens with the finished vehicle
        // before the next one exists.
        using var game = new FeatureGame(
            beforeLaunch: static game => game.Network.HoldResponse("/static/downloads/truckasset/truck_3"),
            before: static () =>
            {
                Reach(level: 21);
                FinishVehicle();
                HallGame.Own(3);
            }
        );
        game.EnterGarage();
        Assert.Null(TruckManager.InstanceZanth.CurTruck);
        game.Network.Release();
        game.RunUntil(static () => TruckManager.InstanceZanth.CurTruck != null);
        // Loading the next vehicle must not release meshes that the finished one draws with.
        // Inactive parts count too, as they may be switched on later.
        Assert.All(
            Manager.FinishedVehicle!.Object.GetAllInChildren<MeshRenderer>(inactive: true),
            static part => Assert.True(part.Mesh.IsAlive())
        );
    }

    /// <summary>
    /// Completes vehicle 1 step by step. Steps count from 1, so the last number is included.
    /// </summary>
    static void FinishVehicle()
    {
        for (int step = 1; step <= TruckFunc.Instance.GetTruckStepCountByTruckId(1); step++)
            Career.Commands.CompleteCurTruckStepCommand(step);
    }

    [Fact]
    public void The_still_picture_lasts_until_its_last_holder_has_gone()
    {
        using var game = new FeatureGame(before: static () => Reach(level: 2));
        var camera = Camera.Main!;
        var still = GarageRenderTextureCapturer.Instance!;
        still.Show();
        // Hidden again before a frame has passed, the picture must not switch the camera off
        // afterwards.
        still.Hide();
        game.Frame(5);
        Assert.True(camera.IsActive);

        // Now there are two holders, this call and the settings panel. Hide releases only the
        // first, so the camera stays off until the panel closes.
        still.Show();
        UIKit.OpenPanel(UICfg.MainSettingPanel);
        game.Frame(5);
        still.Hide();
        Assert.True(!camera.IsActive && still.garageImage.IsActive);
        UIKit.ClosePanel(UICfg.MainSettingPanel);
        Assert.True(camera.IsActive && !still.garageImage.IsActive);
    }

    [Fact]
    public void The_gem_counter_explains_gems_and_a_double_tap_does_not_dismiss_that()
    {
        using var game = new FeatureGame(before: static () => Reach(level: 21));
        game.Tap("TruckMainPanel/widget_gem");
        // This tap follows the opening at once and must be ignored: the text is still there a
        // second later, and only the next tap closes the panel.
        game.Tap("GemTipPanel/btn_ok");
        game.Run(1);
        // The number may be written as 1,000, so commas are taken out first.
        Assert.Contains("1000", Words("GemTipPanel/tip4").Replace(",", ""));
        game.Tap("GemTipPanel/btn_ok");
        game.RunUntilHallIsBack();
    }
}
