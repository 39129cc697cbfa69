/*
 * Plays scenes in a simulated truck hall and checks what stays on the plate, on the screen and in
 * the purse when something happens at an awkward moment. A test builds a HallGame, often through a
 * helper that returns it in a prepared state, then alternates input with stretches of game time.
 * What it checks is reached through static members such as Hall, Career and UIKit, so the game has
 * to be set up before they are read. WithFetchedVehicle has to run before Outdate, which makes
 * that same vehicle stale. Tests without a final assertion rely on their last RunUntil call being
 * met.
 */
using static Pelvane.Tests.HallGame;
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

/// <summary>Tests bundles that change at a bad moment, and inputs that collide.</summary>
public sealed class HallTroubleTests
{
    /// <summary>
    /// The truck id that serves as key in TruckAssetUrlDic, as argument to Work and as the expected
    /// content of OnPlate, so these have to stay in step.
    /// </summary>
    const int Fetched = 3;

    /// <summary>Creates a game whose current vehicle is the one that is downloaded from the server.</summary>
    static HallGame WithFetchedVehicle(int stepsLeft)
    {
        // The game begins with truck 1, so that truck 3 becomes current only after the query says
        // its bundle needs no update.
        var game = new HallGame(static () => Own(1));
        game.RunUntil(static () => !Career.Query.IsNeedTruckAssetBundleUpdateQuery(Fetched));
        game.Kill(() => Work(Fetched, stepsLeft));
        return game;
    }

    static void Outdate()
    {
        // The entry goes and the model is saved before the event is sent, so that whoever handles
        // the refresh already finds truck 3 without its address.
        Career.Model.TruckAssetUrlDic.Remove(Fetched);
        Career.Model.Save();
        CardGame.Send(new TruckRegionRefreshEvent());
    }

    [Fact]
    public void A_vehicle_that_arrives_in_photo_mode_brings_no_buttons_into_the_picture()
    {
        using var game = WithFetchedVehicle(stepsLeft: 5);
        game.RunUntilHallIsBack();
        // The vehicle goes out of date before photo mode starts, so its replacement arrives while
        // the picture is being taken.
        Outdate();
        ((TruckLittleMenuPanel)UIKit.OpenPanel(UICfg.TruckLittleMenuPanel)).OnClickPhotograph();
        // The pattern matches a plate with exactly one vehicle, truck 3; an empty plate keeps the
        // game running.
        game.RunUntil(static () => OnPlate is [Fetched]);
        game.Run(1);
        Assert.False(Panel.IsShowMainUI);
        game.Hand.Key(Key.Escape);
        game.RunUntilHallIsBack();
    }

    [Fact]
    public void No_list_opens_over_a_plate_that_was_emptied_while_it_was_due()
    {
        using var game = WithFetchedVehicle(stepsLeft: 5);
        // The list is made due and the files are withdrawn before Outdate, so that whatever the
        // refresh sets off meets both conditions.
        game.Kill(static () => Hall.NeedOpenRefit = true);
        game.HasFiles = false;
        Outdate();
        game.Run(2);
        Assert.False(UIKit.IsOpen(UICfg.TruckNewRefitPanel));
    }

    [Fact]
    public void Music_goes_on_when_a_door_that_was_down_already_opens_at_once()
    {
        using var game = new HallGame(static () => Own(1));
        var door = UIRoot.Instance.RollerDoor;
        // Without music at the start, the later checks would say nothing about the door.
        Assert.True(AudioKit.MusicPlayer.AudioSource!.IsPlaying);
        door.Close();
        game.Run(1);
        // This shows that the closed door has silenced the music, so the last assertion proves a
        // restart and not just music that never stopped.
        Assert.False(AudioKit.MusicPlayer.AudioSource.IsPlaying);
        // The door is down already, and its callback opens it again straight away; the music has
        // to survive this pair of calls.
        door.Close(() => door.Open());
        game.Run(1);
        Assert.True(AudioKit.MusicPlayer.AudioSource.IsPlaying);
    }

    [Fact]
    public void A_delivery_that_waited_for_its_content_still_drives_and_brings_its_gift()
    {
        // With one step left, the single refit below finishes the vehicle and makes its delivery
        // due.
        using var game = WithFetchedVehicle(stepsLeft: 1);
        game.Tap("refitBtn");
        game.Tap("TruckNewRefitPanel/btn_refit");
        // The content goes stale right after the last step is paid for, and one frame later the
        // game is killed, so the delivery has to be picked up again from what was saved.
        Outdate();
        game.Frame();
        game.Kill();
        game.RunUntil(static () => ProcedureManager.Instance.CurrentState is ProcedureTruckOutsideEnter);
        game.RunUntilReady("GarageGainRewardPanel");
    }

    [Fact]
    public void A_notice_waits_until_the_finished_vehicle_has_driven_out()
    {
        using var game = new HallGame(static () => Work(1, stepsLeft: 1));
        game.Tap("refitBtn");
        game.Tap("TruckNewRefitPanel/btn_refit");
        game.RunUntil(static () => Engine.Scenes.Active.Name == SceneRes.TruckDisplay);
        // The notice is asked for while the drive's own scene is active. If it were shown at once,
        // the active scene would still be TruckDisplay and the next assertion would fail.
        ErrorCodeHandleManager.Instance.OpenCommonQuestionTipPanel("The server is back.");
        game.RunUntilShown("CommonQuestionTipPanel");
        Assert.Equal(SceneRes.Truck, Engine.Scenes.Active.Name);
        game.RunUntilReady("GarageGainRewardPanel");
    }

    [Fact]
    public void A_drive_seen_again_of_a_vehicle_that_has_gone_out_of_date_ends_with_the_current_one()
    {
        using var game = WithFetchedVehicle(stepsLeft: 0);
        // Truck 1 becomes the current vehicle, while truck 3 is loaded below just to be looked at
        // again.
        Own(1);
        Career.Commands.SetIsTruckTransitingCommand(false);
        Hall.LoadOneVehicleByTruckId(Fetched);
        Hall.ReviewTruckDeliverAndDrive();
        game.Run(1);
        Assert.Equal(1, AudioKit.MusicPlayer.AudioSource!.Volume); // Only a real delivery lowers the music.
        game.RunUntilReady("TruckSkipDrivePanel");
        // Truck 3 goes stale in the middle of its drive, so after the skip the hall can't simply
        // keep it: truck 1 has to stand on the plate, alone.
        Outdate();
        game.Hand.Key(Key.Escape);
        game.RunUntilHallIsBack();
        Assert.Equal([1], OnPlate);
    }

    /// <summary>
    /// With 19 steps left one refit leaves more to do, so the hall's play button has to come back;
    /// with 1 left the same tap finishes the vehicle, so the gift has to follow.
    /// </summary>
    [Theory]
    [InlineData(19, "TruckMainPanel/enterGameBtn")]
    [InlineData(1, "GarageGainRewardPanel")]
    public void A_step_that_no_vehicle_shows_still_ends(int stepsLeft, string then)
    {
        using var game = new HallGame(() => Work(1, stepsLeft));
        game.Tap("refitBtn");
        // The workshop is emptied between opening the list and paying, so the step has no vehicle
        // on which it could be played.
        Hall.ClearTruckWorkShop();
        game.Tap("TruckNewRefitPanel/btn_refit");
        game.Run(2);
        game.RunUntilReady(then);
    }

    [Fact]
    public void Who_keeps_tapping_the_lists_close_button_still_gets_the_gift_and_an_empty_plate()
    {
        using var game = new HallGame(static () =>
        {
            Work(1, stepsLeft: 0);
            Hall.Bookmark.Delivery = DeliveryStage.Reward;
        });
        // Listening starts before any further frame runs, so that an early hand-over is counted
        // too.
        var handOvers = CardGame.Listen<TruckConvertOldToNewEvent>();
        game.RunUntil(() =>
        {
            // The condition also acts: whenever it is evaluated and the close button exists, it
            // queues a press and a release at the button's centre.
            if (RobotQueries.Find("TruckNewRefitPanel/btn_close") is { } close && ScreenPlace.RectOf(close) is var place)
                foreach (var kind in (InputKind[])[InputKind.PointerDown, InputKind.PointerUp])
                    Engine.Input.Add(new(kind, place.Min + place.Size / 2));
            return handOvers.Count > 0;
        });
    }

    static HallGame WithHeightOnOffer(int stepsLeft = 19)
    {
        // HeightStep is read after the game is built, because its Record depends on the progress
        // that Work has set. With a record the panel opens as a preview, without one as an offer.
        var game = new HallGame(() => Work(1, stepsLeft));
        var step = HeightStep;
        Panel.HideMainUI();
        TruckMultiSelectOnePanel.OpenFor(new(step.NameKey, step.Id, step.TruckId, isInPreview: step.Record != null));
        game.Run(3);
        return game;
    }

    /// <summary>
    /// Builds a new RefitStep on each read, so a later read sees later progress. Single throws
    /// unless truck 1 has exactly one step that changes the height.
    /// </summary>
    static RefitStep HeightStep =>
        new(
            1,
            TruckFunc.Instance.GetTruckAllStepConfigData(1).Values.Single(static step => step.type == TruckStepType.ChangeHeight).buildid
        );

    [Fact]
    public void A_fitted_height_can_be_put_back_without_meeting_it_to_the_pixel()
    {
        using var game = WithHeightOnOffer(stepsLeft: 1);
        var slider = RobotQueries.Find("TruckMultiSelectOnePanel/slider")!.Get<Slider>()!;
        int fitted = HeightStep.Record!.customValue;
        // A value 300 away from the fitted one counts as a change, one 2 away does not. The far
        // value comes first, so the second pass also proves that the button goes away again.
        foreach (var (value, isChange) in new[] { (fitted + 300, true), (fitted + 2, false) })
        {
            slider.Value = value;
            game.Run(1);
            Assert.Equal(isChange, RobotQueries.Find("TruckMultiSelectOnePanel/RestoreButton") != null);
        }
    }

    [Fact]
    public void The_trucks_at_the_ends_of_the_slider_lift_and_lower_the_vehicle()
    {
        using var game = WithHeightOnOffer();
        var slider = RobotQueries.Find("TruckMultiSelectOnePanel/slider")!.Get<Slider>()!;
        float before = slider.Value;
        game.Tap("TruckMultiSelectOnePanel/high");
        Assert.True(slider.Value > before);
        game.Tap("TruckMultiSelectOnePanel/low");
        // Compared without tolerance: lifting once and lowering once has to end on the very value
        // it started from.
        Assert.Equal(before, slider.Value);
    }

    [Fact]
    public void A_slider_that_is_held_through_Escape_leaves_no_unpaid_height()
    {
        using var game = WithHeightOnOffer();
        var place = ScreenPlace.PointOn(RobotQueries.Find("TruckMultiSelectOnePanel/slider")!, out _)!.Value;
        game.Hand.Press(place);
        game.Hand.Move(place with { X = 700 });
        game.Hand.Key(Key.Escape);
        // The pointer is still down after Escape, so this move would lift the vehicle again if the
        // slider had kept its hold.
        game.Hand.Move(place with { X = 800 });
        game.Hand.Release();
        game.Hand.Key(Key.Escape); // The first one has only let go of the slider.
        var lift = Hall.CurTruck!.Lift!;
        Assert.Equal(lift.restHeight, lift.GetTruckLiftHeight());
    }

    [Fact]
    public void A_button_that_has_slid_out_of_the_picture_is_not_pressed_in_the_windows_bars()
    {
        using var game = WithHeightOnOffer();
        game.Tap("ConfirmButton");
        // The panel is on its way out by now, and its rectangle is read after this wait, so the
        // tap goes to where the button has slid.
        game.Run(.4f);
        var place = ScreenPlace.RectOf(RobotQueries.Find("TruckMultiSelectOnePanel/btn_back")!);
        game.Hand.Tap(place.Min + place.Size / 2);
        Assert.False(UIKit.IsOpen(UICfg.TruckNewRefitPanel));
    }

    /// <summary>Opens a step's options, and clicks on some of its controls while the camera still moves.</summary>
    static HallGame WithEarlyClicks(params string[] names)
    {
        var game = new HallGame(static () =>
        {
            Work(1, stepsLeft: 10);
            Career.Wrenches = 100;
        });
        game.Tap("refitBtn");
        game.Tap("TruckNewRefitPanel/row_1/btn_refit");
        game.RunUntilShown("TruckMultiSelectOnePanel");
        game.Run(.45f); // Its title has come in.
        foreach (string name in names)
            game.Hand.Tap(ScreenPlace.RectOf(Find($"TruckMultiSelectOnePanel/{name}")).Centre);
        // Blocks must still be above zero here, or the clicks would have come after the camera
        // move and the tests would check an ordinary click.
        Assert.True(Blocks > 0);
        return game;
    }

    /// <summary>A click on "Confirm" alone would pay for the option that was chosen before.</summary>
    [Theory, InlineData("option_2", false), InlineData("btn_back", false), InlineData(null, true)]
    public void Who_takes_an_option_and_wants_something_else_while_the_camera_still_moves_pays_nothing(string? other, bool withEscape)
    {
        // A null stands for no second click; that row takes its choice back with Escape instead.
        using var game = WithEarlyClicks(other == null ? ["ConfirmButton"] : ["ConfirmButton", other]);
        if (withEscape)
            game.Escape();
        game.Run(3);
        // The full 100 wrenches and a usable Confirm button together show that nothing was bought
        // and that the panel is still open.
        Assert.Equal((100, true), (Career.Wrenches, CanTap("TruckMultiSelectOnePanel/ConfirmButton")));
    }

    [Fact]
    public void Enter_on_a_step_that_costs_too_much_tells_what_is_missing()
    {
        using var game = new HallGame(static () =>
        {
            Work(1, stepsLeft: 10);
            Career.Wrenches = 0;
        });
        game.Tap("refitBtn");
        game.RunUntilReady("TruckNewRefitPanel/row_1/btn_refit");
        // Enter acts on the chosen control, so the button is chosen first and given a frame before
        // the key comes.
        Engine.Input.Choice.GoTo(Find("TruckNewRefitPanel/row_1/btn_refit"));
        game.Frame();
        game.Hand.Key(Key.Enter);
        game.RunUntilShown("TruckLackPassesPanel");
    }

    /// <summary>
    /// With 500 wrenches the last Enter buys one step and the player stays; with 0 it completes
    /// none and sends him off to a level.
    /// </summary>
    [Theory, InlineData(500, 1, false), InlineData(0, 0, true)]
    public void Who_opens_the_refit_list_with_Enter_pays_for_a_step_with_the_next_or_plays_for_one(int wrenches, int steps, bool plays)
    {
        using var game = new HallGame(() =>
        {
            Work(1, stepsLeft: 19);
            Career.Wrenches = wrenches;
        });
        var done = Listen<TruckStepCompleteEvent>();
        Engine.Input.Choice.GoTo(Panel.refitBtn.Object);
        game.Frame();
        game.Hand.Key(Key.Enter);
        game.RunUntilReady("TruckNewRefitPanel/row_1/btn_refit");
        game.Escape();
        game.RunUntilHallIsBack();
        game.Run(1);
        game.Hand.Key(Key.Enter); // The refit button is chosen again.
        game.RunUntilReady("TruckNewRefitPanel/row_1/btn_refit");
        game.Run(1);
        game.Hand.Key(Key.Enter);
        game.Run(3);
        // Leaving counts as playing from the moment it begins, even if the place has not changed
        // yet.
        Assert.Equal((steps, plays), (done.Count, PlayerPlace.IsLeavingForGame || PlayerPlace.Now != ProcedureState.TruckEnter));
    }

    /// <summary>Once the option is in use, Enter means the button that fits it.</summary>
    [Fact]
    public void Enter_pressed_twice_quickly_on_an_option_shows_it_and_pays_nothing()
    {
        // No names are passed, so this just opens the panel; the three seconds after it let the
        // camera come to rest.
        using var game = WithEarlyClicks();
        game.Run(3);
        var option = ScreenPlace.RectOf(Find("TruckMultiSelectOnePanel/option_2")).Centre;
        // The choice goes to the object that would take a click at the option's centre, which need
        // not be the named object itself.
        Engine.Input.Choice.GoTo(Input.ClickedBy(Engine.Input.Hits.At(option, out _))!);
        game.Hand.DoubleKey(Key.Enter);
        game.Run(2);
        Assert.Equal((100, true), (Career.Wrenches, CanTap("TruckMultiSelectOnePanel/ConfirmButton")));
    }
}
