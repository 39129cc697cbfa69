/*
 * Plays the way between two vehicles: last step, drive out, gift, empty hall, choice, drive in and
 * story. Tests press controls by their path and wait for what is shown or for what the career data
 * says. The two theories with a death walk their whole way once for each stage name; their local
 * Stage function kills the game at the named stage, and the same lines then go on with the
 * restarted one. The player's progress outlives such a kill, so every stage must be picked up
 * again from that progress alone. The case "never" takes the way without a kill.
 */
using static Pelvane.Tests.HallGame;
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

/// <summary>Tests the way from one vehicle to the next, including a crash at each stage.</summary>
public sealed class HallStageTests
{
    const string NewVehicle = "TruckMainPanel/ctn_newVehicle",
        DoIt = "TruckNewVehicleLetsDoItPanel/btn_doIt",
        SkipStory = "StoryPanel/btn_skip",
        Gift = "GarageGainRewardPanel";

    /// <summary>
    /// The drive is a procedure state of its own, so the tests see it begin and end by this alone,
    /// whatever is on screen.
    /// </summary>
    static bool DrivesOut => ProcedureManager.Instance.CurrentState is ProcedureTruckOutsideEnter;

    /// <summary>
    /// Changes the loaded sequence table and not the player's progress, so the theory that kills
    /// the game hands this to Kill again. Without it the restarted game would not be sure to offer
    /// vehicles 2 and 3.
    /// </summary>
    static void OfferAChoiceOfTwo() => TruckFunc.Instance.TruckSequenceConfig.data[2].canSelectTruckId = [2, 3];

    static void TakeGift(HallGame game)
    {
        game.RunUntilReady(Gift);
        // Taps anew at each check until the panel is closed, so it does not matter how many taps
        // the gift takes.
        game.RunUntil(() =>
        {
            game.Hand.Tap(new(540, 300));
            return !UIKit.IsOpen(UICfg.GarageGainRewardPanel);
        });
        game.Frame(2);
    }

    /// <summary>Does the last step, and ends the drive that follows.</summary>
    static void FinishVehicle(HallGame game)
    {
        // The vehicle must have exactly one step left, since the drive follows only when all steps
        // are done.
        game.Tap("refitBtn");
        game.Tap("TruckNewRefitPanel/btn_refit");
        game.RunUntil(static () => DrivesOut);
        game.Run(2);
        // Only asks for the end of the drive. The caller still has to wait for DrivesOut to turn
        // false or for the gift to appear.
        game.Hand.Key(Key.Escape);
    }

    [Theory]
    [InlineData("never")]
    [InlineData("choice")]
    [InlineData("chosen")]
    [InlineData("drive-in")]
    [InlineData("story")]
    public void A_new_player_gets_the_chosen_vehicle_and_its_story_wherever_the_program_dies(string death)
    {
        using var game = new HallGame();
        // With the death "chosen", for example, the game dies right after the tap, and the wait
        // for vehicle 2 below must be met by the restarted hall.
        void Stage(string name)
        {
            if (name == death)
                game.Kill();
        }

        game.RunUntilReady("TruckSelectPanel/btn_choose");
        Assert.True(Panel.IsShowMainUI);
        Stage("choice");
        // The index counts from 0, so this is the second button, which stands for vehicle 2.
        game.Tap("TruckSelectPanel/btn_choose[1]");
        Stage("chosen");
        game.RunUntil(static () => OnPlate is [2]);
        Assert.False(UIKit.IsOpen(UICfg.TruckSelectPanel));
        game.Run(1);
        Stage("drive-in");
        // Holds after a death in the drive-in too: the restarted game must play the entry again
        // and not show its main buttons early.
        Assert.False(Panel.IsShowMainUI);
        game.RunUntilReady(SkipStory);
        Stage("story");
        game.Tap(SkipStory);
        game.RunUntilHallIsBack();
        Assert.Equal([2], OnPlate);
        // The vehicle that was not chosen is not lost, but comes next.
        Assert.Equal([1], Career.Query.GetNextTruckIds());

        // By now the story has been seen, so another restart must not bring it back.
        game.Kill();
        game.RunUntilHallIsBack();
        Assert.False(Shows("StoryPanel"));
    }

    [Fact]
    public void A_drag_over_a_vehicles_picture_does_not_choose_it_and_a_press_does()
    {
        using var game = new HallGame();
        game.RunUntilReady("TruckSelectPanel/btn_choose");
        var picture = ScreenPlace.RectOf(Find("TruckSelectPanel/img_truck")).Centre;
        game.Hand.Drag(picture, picture + new Vector2(200, 0));
        // Gives a choice made by mistake the time to take effect before the panel is checked.
        game.Run(4);
        Assert.True(UIKit.IsOpen(UICfg.TruckSelectPanel));
        // The same point is pressed, which proves that the drag failed to choose because it was a
        // drag and not because it missed the picture.
        game.Hand.Tap(picture);
        game.RunUntil(static () => OnPlate is [1]);
    }

    /// <summary>The choice covers the hall with its counters.</summary>
    [Fact]
    public void A_letters_wrenches_have_a_card_of_their_own_while_the_first_vehicle_is_being_chosen()
    {
        using var game = new HallGame();
        game.RunUntilReady("TruckSelectPanel/btn_choose");
        int held = GamePropQuery.instance.GetGamePropCountQuery(GamePropId.WrenchToken);
        // Both listeners are set up before the grant, so that no event slips by.
        var cards = Listen<GamePropNoPropBarFlyEvent>();
        var flights = Listen<PropFlyEvent>();
        ClaimedRewards.Grant([new(GamePropId.WrenchToken, 10)], PropSource.FromEmail, RewardDisplay.Panel);
        game.RunUntilReady("CommonGainRewardPanel/btn_close");
        game.Tap("CommonGainRewardPanel/btn_close");
        game.Run(1);
        Assert.Empty(flights);
        // With 5 wrenches held, the card must count from 5 to 15. Single also fails if a second
        // card comes.
        Assert.Equal((held, held + 10), (cards.Single().BeforePropNum, cards.Single().AfterPropNum));
    }

    [Fact]
    public void Escape_leads_from_a_finished_vehicles_drive_to_its_gift()
    {
        using var game = new HallGame(static () => Work(1, stepsLeft: 1));
        FinishVehicle(game);
        game.Run(1);
        game.Hand.Key(Key.Escape); // While the film fades, there is nothing more to end.
        // The extra Escape must neither hold up the way back, which has four seconds, nor raise
        // the question about quitting.
        game.RunUntil(static () => !DrivesOut, limitSeconds: 4);
        Assert.False(UIKit.IsOpen(UICfg.CommonQuitGameTipPanel));
        game.RunUntilReady(Gift);
    }

    [Fact]
    public void The_refit_list_stays_out_of_sight_behind_the_gift_when_a_question_over_it_is_answered()
    {
        using var game = new HallGame(static () => Work(1, stepsLeft: 1));
        FinishVehicle(game);
        game.RunUntilReady(Gift);
        game.Run(2);
        ErrorCodeHandleManager.Instance.OpenCommonQuestionTipPanel("Well?");
        game.RunUntilReady("CommonQuestionTipPanel/btn_yes");
        game.Run(1);
        game.Tap("CommonQuestionTipPanel/btn_yes");
        game.Run(1);
        // The list still exists behind the gift, and an alpha of 0 on its sheet is what hides it.
        // Closing the question above must not bring the sheet back into view.
        Assert.Equal(0, Find("TruckNewRefitPanel").Get<TruckNewRefitPanel>()!.sheet.Object.Get<CanvasGroup>()!.Alpha);
    }

    [Fact]
    public void A_vehicles_gift_is_counted_when_it_lands_whatever_arrives_before()
    {
        using var game = new HallGame(static () => Work(1, stepsLeft: 1));
        game.Tap("refitBtn");
        game.Tap("TruckNewRefitPanel/btn_refit");
        game.RunUntilReady(Gift);
        // Only the wrenches of the gift matter here, as the counter below shows nothing else.
        int gift = GarageDataQuery
            .InstanceZanth.GetTruckCompleteReward(1)
            .Single(static line => line.GamePropId == GamePropId.WrenchToken)
            .Count;
        GamePropController.instance.IncreasePropCountCommand(GamePropId.WrenchToken, PropSource.FromEmail, 5, isWithEvent: true);
        var counter = Find("TruckNewRefitPanel/widget_wrenchToken").Get<WidgetWrenchToken>()!;
        // The gift is already in the player's total but not yet on the counter, while the letter's
        // 5 are on both. From 100 wrenches, a gift of 20 and the letter make a total of 125, and
        // the counter must show 105.
        Assert.Equal(GamePropQuery.instance.Wrenches - gift, counter.Shown);
        TakeGift(game);
        game.RunUntil(() => counter.Shown == GamePropQuery.instance.Wrenches);
        Assert.True(UIKit.IsOpen(UICfg.TruckNewRefitPanel));
    }

    [Fact]
    public void Of_two_vehicles_at_the_door_the_one_comes_in_whose_button_in_the_list_is_pressed()
    {
        using var game = new HallGame(static () =>
        {
            Work(1, stepsLeft: 1);
            OfferAChoiceOfTwo();
        });
        game.Tap("refitBtn");
        game.Tap("TruckNewRefitPanel/btn_refit");
        TakeGift(game);
        game.RunUntilReady(NewVehicle);
        game.RunUntilHallIsBack();

        game.Tap("tab_vehicles");
        game.RunUntilShown("TruckMenuTruckListPanel");
        // Vehicles 2 and 3 both wait at the door, so two rows have an active button. The last one
        // is vehicle 3, which a game that just took the first on offer would miss.
        var row = UIKit
            .GetPanel(UICfg.TruckMenuTruckListPanel)!
            .Object.GetAllInChildren<TruckListItem>()
            .Last(static row => row.btn_workshop.ActiveInHierarchy);
        game.Hand.Tap(ScreenPlace.RectOf(row.btn_workshop).Centre);
        game.RunUntilReady(DoIt);
        // The press in the list is itself the choice, so the panel that asks for one must not come
        // up.
        Assert.Equal((3, false), (Career.Query.GetCurTruckSelectId(), Shows("TruckSelectPanel")));
    }

    [Theory]
    [InlineData("never")]
    [InlineData("last step")]
    [InlineData("delivery")]
    [InlineData("drive-out")]
    [InlineData("gift")]
    [InlineData("gift taken")]
    [InlineData("empty hall")]
    [InlineData("choice")]
    [InlineData("chosen")]
    [InlineData("confirmation")]
    [InlineData("story")]
    public void A_finished_vehicle_drives_out_pays_once_and_makes_room_wherever_the_program_dies(string death)
    {
        using var game = new HallGame(static () =>
        {
            Work(1, stepsLeft: 1);
            OfferAChoiceOfTwo();
        });
        void Stage(string name)
        {
            if (name == death)
                game.Kill(OfferAChoiceOfTwo);
        }
        game.Tap("refitBtn");
        game.Tap("TruckNewRefitPanel/btn_refit");
        game.RunUntil(static () => Career.Query.IsCurTruckIsAllStepRefitCompletedQuery());
        // Read as soon as all steps count as done and before the first possible death. The same
        // sums are expected at the end, so a restart that pays again fails, and so does a gift
        // that pays when it is merely shown.
        var paid = (Career.Wrenches, Career.Gems);
        Stage("last step");
        game.RunUntil(static () => Hall.truckRoot!.truckCameraRoot.IsPlaying());
        Stage("delivery");
        game.RunUntil(static () => DrivesOut);
        game.Run(3);
        Stage("drive-out");
        // A death during the drive does not skip it: the restarted game must set out once more. In
        // the other cases the drive has already been waited for.
        if (death == "drive-out")
            game.RunUntil(static () => DrivesOut);
        game.RunUntilReady(Gift);
        Stage("gift");
        TakeGift(game);
        Stage("gift taken");
        game.RunUntilReady(NewVehicle);
        Stage("empty hall");
        game.RunUntilHallIsBack();
        Assert.Empty(OnPlate);

        game.Tap(NewVehicle);
        game.RunUntilReady("TruckSelectPanel/btn_choose");
        Stage("choice");
        // Without an index this is the first button, vehicle 2 of the two on offer.
        game.Tap("TruckSelectPanel/btn_choose");
        Stage("chosen");
        game.RunUntilReady(DoIt);
        Stage("confirmation");
        // Asked a second time for the death at "confirmation", after which the restarted game has
        // to bring the panel up again. In the other cases it is met already.
        game.RunUntilReady(DoIt);
        game.Escape(); // It does the same as the only button.
        Stage("story");
        game.Tap(SkipStory);
        game.RunUntilHallIsBack();

        Assert.Equal([2], OnPlate);
        // Vehicle 2 is now the current one, and the marks of the change are gone: -1 stands for no
        // vehicle selected, and none is in transit.
        Assert.Equal(
            (2, -1, false),
            (Career.Query.GetCurTruckId(), Career.Query.GetCurTruckSelectId(), Career.Query.CheckIsTruckTransitingQuery())
        );
        Assert.Equal(paid, (Career.Wrenches, Career.Gems));
        Assert.Equal(("Clover", "0%"), (Words("text_truckName"), Words("TruckMainPanel/text_progress")));
        float yaw = Pose.Yaw;
        // A drag of 50 must add 20 to the yaw, that is .4 for each unit. This shows that the
        // camera obeys the hand again after the drive-in.
        game.Hand.Drag(new(500, 1000), new(550, 1000));
        game.Run(1);
        Assert.Equal(yaw + 20, Pose.Yaw, .1f);
    }

    [Fact]
    public void The_keyboard_goes_on_with_the_refit_of_a_vehicle_that_it_has_let_in()
    {
        // No steps left and the transit mark set put the game straight into the empty hall,
        // without playing the drive out.
        using var game = new HallGame(static () =>
        {
            Work(1, stepsLeft: 0);
            Career.Commands.SetIsTruckTransitingCommand(true);
        });
        game.RunUntilHallIsBack();
        // The settings are opened and closed first, so the keyboard's choice has been elsewhere
        // before it has to find its way to the refit button.
        Press("TruckMainPanel/btn_setting", "TruckMainPanel/btn_onlySetting");
        game.Run(1);
        game.Escape();
        game.Run(1);
        Press(NewVehicle);
        game.RunUntilReady(DoIt);
        game.Hand.Key(Key.Enter);
        game.RunUntilReady(SkipStory);
        game.Escape();
        game.RunUntilHallIsBack();
        game.Run(1);
        Assert.True(Engine.Input.Choice.Is(Panel.refitBtn.Object));

        // Chooses the first of the paths that is shown, and throws if none is. A frame passes
        // between the choice and Enter, so that the key meets a choice that has settled.
        void Press(params string[] paths)
        {
            Engine.Input.Choice.GoTo(Find(paths.First(Shows)));
            game.Frame();
            game.Hand.Key(Key.Enter);
        }
    }

    [Fact]
    public void The_door_opens_on_the_hall_where_a_chosen_vehicle_drives_in()
    {
        List<bool> isVehicleSeen = [];
        using var game = new HallGame(() =>
        {
            Work(1, stepsLeft: 0);
            Career.Commands.SetIsTruckTransitingCommand(true);
            Career.Commands.SetCurTruckSelectId(2);
            // The watch begins before the hall is entered, so it is already running when the door
            // starts to open.
            Hall.StartRoutine(Watch());
        });
        game.RunUntilReady(DoIt);
        // Asks for two things at once: no recorded frame was false, and at least one was recorded,
        // since an empty list would not equal [true].
        Assert.Equal([true], isVehicleSeen.Distinct());

        IEnumerator Watch()
        {
            while (!Shows(DoIt))
            {
                // Records only frames in which the door's panel is up and the door is not down, so
                // that the hall can be seen behind it. Vehicle 2 must then stand there alone, with
                // the dark layer off.
                if (Shows("RollerDoorPanel/root") && !UIRoot.Instance.RollerDoor.IsDown)
                    isVehicleSeen.Add(OnPlate is [2] && !Panel.darkImageLayer.Object.ActiveSelf);
                yield return null;
            }
        }
    }

    [Fact]
    public void A_step_that_the_program_dies_in_still_gets_its_story_once()
    {
        using var game = new HallGame(static () => Work(1, stepsLeft: 2));
        game.Tap("refitBtn");
        game.Tap("TruckNewRefitPanel/btn_refit");
        // Steps count from 1. Of 20 steps with two left, 18 are ticked off, so the one being done
        // here is 19, the count less one.
        int step = TruckFunc.Instance.GetTruckStepCountByTruckId(1) - 1;
        // Only a step with several looks to choose from stops at a preview that has to be
        // confirmed.
        if (Career.Query.IsStepHasMultipleChoice(step))
            game.Tap("ConfirmButton");
        game.RunUntil(() => Career.Query.CheckCurStepIndexIsComplete(step));
        // The step is saved as done but its story has not been skipped yet, so the tap below can
        // succeed only if the restarted game shows it.
        game.Kill();
        game.Tap(SkipStory);
        game.RunUntilHallIsBack();
        Assert.Equal("1", Words("redPoint"));

        // The story has been skipped once, so this time the hall must come back without a tap.
        game.Kill();
        game.RunUntilHallIsBack();
    }

    [Fact]
    public void The_last_vehicle_stays_in_the_hall_and_its_gift_is_shown_once()
    {
        using var game = new HallGame(static () =>
        {
            // Every other vehicle is owned first, so none is left to follow vehicle 1. Work has to
            // come last, because each Own makes its vehicle the current one.
            for (int truckId = 2; truckId <= TruckFunc.Instance.GetTotalTruckCount(); truckId++)
                Own(truckId);
            Work(1, stepsLeft: 1);
        });
        game.Tap("refitBtn");
        game.Tap("TruckNewRefitPanel/btn_refit");
        game.RunUntil(static () => DrivesOut);
        TakeGift(game);
        // Stands where the way to a new vehicle would otherwise be offered.
        game.RunUntilReady("btn_requestUpdate");

        // The gift has been taken, so after the restart the hall must come back without anyone
        // closing a gift, and with vehicle 1 still in it.
        game.Kill();
        game.RunUntilHallIsBack();
        Assert.Equal([1], OnPlate);
        Assert.True(Shows("refitBtnNew"));
        Assert.False(Shows("redPoint"));
    }
}
