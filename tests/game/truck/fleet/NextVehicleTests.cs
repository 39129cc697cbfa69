/*
 * Taps the button for a new vehicle in different states of the fleet and checks whether it offers
 * a choice, starts a download or calls the vehicle in. Each test creates its FleetGame first and
 * then gets the button from ButtonAfter, which records the finished vehicles before it makes the
 * button. Events are listened for before the taps, so that none is missed. A selected id of -1
 * means that no vehicle is chosen.
 */
using System.Net;
using static Pelvane.Tests.CardGame;
using static Pelvane.Tests.FleetGame;

namespace Pelvane.Tests;

public class NextVehicleTests
{
    /// <summary>Finishes the given vehicles and returns the button for the next one.</summary>
    static WidgetNewVehicleButton ButtonAfter(params int[] finished)
    {
        // Each call makes its vehicle the current one, so the last one given stays current.
        // Without arguments the progress is left untouched.
        foreach (int truckId in finished)
            Begin(truckId, steps: 4);
        return Engine
            .Assets.Load<SceneObject>("common/UI/prefab/widget/WidgetNewVehicleButton")!
            .Instantiate(UIKit.Root.GetPanelParent(UILevel.Truck))
            .Get<WidgetNewVehicleButton>()!;
    }

    [Fact]
    public void Of_two_vehicles_the_player_chooses_one_once()
    {
        using var game = new FleetGame(count: 4);
        var (chosen, called) = (Listen<TruckSelectCompleteEvent>(), Listen<TruckNewVehicleDisplayEvent>());
        var button = ButtonAfter(1, 2);
        game.Tap(button.ctn_newVehicle);
        game.Run(1);
        // Going back must not use up the choice: the next tap has to open the panel again.
        game.Tap(UICfg.TruckSelectPanel, "btn_back");
        game.Run(1);
        Assert.False(UIKit.IsOpen(UICfg.TruckSelectPanel));

        game.Tap(button.ctn_newVehicle);
        // Inactive items are left out, as they are not offered to the player.
        var choices = UIKit
            .GetPanel(UICfg.TruckSelectPanel)!
            .Object.GetAllInChildren<TruckSelectItem>()
            .Where(static item => item.Object.ActiveInHierarchy)
            .ToArray();
        Assert.Equal([3, 4], choices.Select(static item => item.TruckId));

        game.Tap(choices[1].Transform.FindDeep("btn_choose")!.Object);
        // Calling the handler directly gets past the panel's input, right after the other vehicle
        // was chosen. Only the first choice, 4, may be reported.
        choices[0].OnBtnChooseClick();
        game.Run(1);
        Assert.Equal([4], chosen.Select(static e => e.truckId));
        Assert.Empty(called);
    }

    [Fact]
    public void The_only_vehicle_left_is_fetched_and_then_called_in()
    {
        using var game = new FleetGame();
        var called = Listen<TruckNewVehicleDisplayEvent>();
        var button = ButtonAfter(1, 2);

        // The failures come first, offline and then a server error, and each message is closed so
        // that the button can be tapped again.
        IsOnline = false;
        game.Tap(button.ctn_newVehicle);
        game.Tap(UICfg.CommonNoNetWorkPanel, "btn_ok");
        IsOnline = true;

        // Every request fails, so the retries fail as well and the download gives up.
        game.Trouble = static () => FakeNetwork.Reply([], HttpStatusCode.BadGateway);
        game.Tap(button.ctn_newVehicle);
        Assert.True(button.ctn_download.ActiveInHierarchy);
        game.AwaitDownload();
        game.Tap(UICfg.CommonNoNetWorkPanel, "btn_ok");

        game.Trouble = static () => null;
        game.Tap(button.ctn_newVehicle);
        game.AwaitDownload();
        // The end of the download alone does not call the vehicle in; that takes one more tap.
        Assert.Empty(called);
        game.Tap(button.ctn_newVehicle);
        Assert.Equal((1, Fetched), (called.Count, Query.GetCurTruckSelectId()));
    }

    [Fact]
    public void A_missing_vehicle_in_work_comes_before_any_choice()
    {
        using var game = new FleetGame(count: 4);
        // One step of four is done, so the vehicle is in work although its content is missing.
        Begin(Fetched, steps: 1);
        game.Tap(ButtonAfter().ctn_newVehicle);
        game.AwaitDownload();
        // The content has arrived, yet nothing was selected and no choice was offered, although
        // the fleet also has a fourth vehicle.
        Assert.Equal((false, -1, false), (IsMissing, Query.GetCurTruckSelectId(), UIKit.IsOpen(UICfg.TruckSelectPanel)));
    }

    [Fact]
    public void A_vehicle_without_content_and_without_an_address_is_not_called_in()
    {
        using var game = new FleetGame(count: 4);
        var called = Listen<TruckNewVehicleDisplayEvent>();
        var button = ButtonAfter(1, 2);
        // Selecting the fourth directly skips the choice. Its row has no address, so a download
        // cannot help.
        TruckDataController.InstanceZanth.SetCurTruckSelectId(4);
        game.Tap(button.ctn_newVehicle);
        Assert.Empty(called);
        Assert.True(UIKit.IsOpen(UICfg.CommonNoNetWorkPanel));
    }

    [Fact]
    public void A_vehicle_is_taken_on_once_and_its_choice_forgotten_afterwards()
    {
        using var game = new FleetGame();
        List<int> taken = [];
        // The selection is read while the event is being handled. It must still be 2 there and
        // become -1 only afterwards.
        GameArchitecture.Interface.RegisterEvent<TruckNewVehicleDoItEvent>(_ => taken.Add(Query.GetCurTruckSelectId()));
        TruckDataController.InstanceZanth.SetCurTruckSelectId(2);
        var button = game.Open<TruckNewVehicleLetsDoItPanel>(UICfg.TruckNewVehicleLetsDoItPanel).Transform.FindDeep("btn_doIt")!.Object;
        // Without its click delay the button lets both taps through, so it is up to the panel to
        // take the vehicle on only once.
        button.Get<Zanth.Game.UI.ScaleAniBtn_Zanth_Zanth>()!.HasClickCD_Zanth = false;
        game.Tap(button, times: 2);
        Assert.Equal([2], taken);
        Assert.Equal(-1, Query.GetCurTruckSelectId());
    }
}
