/*
 * Starts the hall from different careers and checks which vehicle is on the plate, which panels
 * open and what is left behind. The action given to HallGame prepares the career before the hall
 * is played. The tests then tap like a player and wait with RunUntilHallIsBack or RunUntilReady,
 * since stories, fades and downloads take a while. OnPlate, Shows and OpenBundles read the outcome
 * from the running game.
 */
using static Pelvane.Tests.HallGame;
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

/// <summary>Tests the ways into the hall and what the player finds there.</summary>
public sealed class HallEntryTests
{
    /// <summary>
    /// Asks for the bundles of vehicles 1 to 3, the ones that the memory test below goes through.
    /// </summary>
    static int[] OpenBundles =>
        [
            .. Enumerable
                .Range(1, 3)
                .Where(static id => LoadAssetBundle.InstanceZanth.IsAssetBundleLoaded(TruckFunc.GetTruckAssetBundleName(id))),
        ];

    [Fact]
    public void A_single_first_vehicle_is_taken_without_asking()
    {
        // With a single vehicle to choose from, no selection may appear: skipping the story must
        // lead straight to vehicle 2 on the plate.
        using var game = new HallGame(static () => TruckFunc.Instance.TruckSequenceConfig.data[1].canSelectTruckId = [2]);
        game.Tap("StoryPanel/btn_skip");
        game.RunUntilHallIsBack();
        Assert.Equal([2], OnPlate);
    }

    [Fact]
    public void Without_any_vehicle_the_cards_can_still_be_reached()
    {
        // With no regions there is no vehicle to show. That the hall comes up at all is half of
        // the test, since the wait would otherwise fail.
        using var game = new HallGame(static () => TruckFunc.Instance.TruckRegionConfig.data.Clear());
        game.RunUntilHallIsBack();
        Assert.False(Shows("refitCard"));
    }

    /// <summary>
    /// A vehicle that has driven in before comes straight onto the plate after the download. One
    /// that is merely chosen has its story first, which is why the skip is tapped in that case
    /// alone.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_vehicle_whose_content_is_missing_comes_when_it_has_been_fetched(bool hasDrivenIn)
    {
        List<TruckEnterEvent> entries = [];
        using var game = new HallGame(
            () =>
            {
                if (hasDrivenIn)
                    Own(3);
                else
                    Career.Commands.SetTruckIndexCommand(3);
                // Listens from within the preparation, so that an entry during the start of the
                // hall would be noticed too.
                entries = CardGame.Listen<TruckEnterEvent>();
            },
            hasFiles: false
        );
        game.RunUntilReady("TruckMainPanel/ctn_newVehicle");
        Assert.Equal("Update", Words("TruckMainPanel/ctn_newVehicle"));
        Assert.Empty(OnPlate);
        // A vehicle without content must not be announced as entered. The button offers the update
        // instead.
        Assert.Empty(entries);

        game.HasFiles = true;
        game.Tap("TruckMainPanel/ctn_newVehicle");
        if (!hasDrivenIn)
            game.Tap("StoryPanel/btn_skip");
        game.RunUntilReady("refitBtn");
        Assert.Equal([3], OnPlate);
    }

    [Fact]
    public void Vehicles_that_cannot_be_fetched_yet_are_offered_with_their_pictures()
    {
        using var game = new HallGame(static () => Work(2, stepsLeft: 5), hasFiles: false);
        UIKit.OpenPanel(UICfg.TruckSelectPanel, uiData: new TruckSelectPanelData { truckSelectGroup = [3, 4] });
        game.Frame();
        var pictures = UIKit
            .GetPanel(UICfg.TruckSelectPanel)!
            .Object.GetAllInChildren<TruckSelectItem>()
            .ConvertAll(static item => item.img_truck.Sprite!.Name);
        // Each vehicle needs a picture of its own. A shared substitute would show up as a repeated
        // name, and the "no_load" one is ruled out below.
        Assert.Equal(pictures.Distinct(), pictures);
        Assert.All(pictures, static name => Assert.DoesNotContain("no_load", name));
    }

    [Fact]
    public void A_coming_vehicle_is_fetched_before_anybody_asks()
    {
        using var game = new HallGame(static () => Own(1));
        // Vehicle 3 is downloaded without a tap, and vehicle 1 must stay on the plate meanwhile.
        game.RunUntil(static () => !Career.Query.IsNeedTruckAssetBundleUpdateQuery(3));
        Assert.Equal([1], OnPlate);
    }

    [Fact]
    public void An_option_that_the_content_has_lost_is_replaced_before_the_vehicle_is_shown()
    {
        TruckPerStepData choice = null!;
        using var game = new HallGame(() =>
        {
            Work(1, stepsLeft: 2);
            choice = Career
                .Query.GetTruckUserData(1)!
                .truckPerStepDatasDic.Values.First(static step =>
                    TruckFunc.Instance.GetTruckStepDataFromExcel(step.buildId, 1).type == TruckStepType.ChangeColor
                );
            (choice.selectIndex, choice.chooseId) = (40, "");
        });
        game.RunUntilHallIsBack();
        Assert.Equal(TruckFunc.Instance.GetTruckStepDataFromExcel(choice.buildId, 1).choice.Count - 1, choice.selectIndex);
    }

    /// <summary>
    /// Vehicle 1 is finished and 2 is the present one. The review must show 1, return to its
    /// preview and then give the plate back to 2. No delivery event may be sent, whether the drive
    /// is watched or skipped inside.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_drive_seen_again_ends_in_the_preview_and_pays_nothing(bool isSkippedInside)
    {
        using var game = new HallGame(static () =>
        {
            Work(1, stepsLeft: 0);
            Own(2);
        });
        var deliveries = CardGame.Listen<TruckDeliverAniEndEvent>();
        CardGame.Send(new TruckPreviewEvent(1));
        game.Tap("TruckPreviewPanel/btn_review");
        game.RunUntil(static () => Shows("TruckSkipDrivePanel"));
        if (isSkippedInside)
        {
            game.Run(1);
            game.Hand.Key(Key.Escape);
            game.RunUntil(static () => Hall.IsSkippedInside, limitSeconds: 1);
        }
        game.RunUntilReady("TruckPreviewPanel/btn_close");
        Assert.Equal([1], OnPlate);
        // The review must be over, yet the hall's main buttons stay hidden while the preview is
        // open.
        Assert.False(Hall.IsReview || Panel.IsShowMainUI);

        game.Tap("TruckPreviewPanel/btn_close");
        game.Tap("tab_workshop");
        game.RunUntilHallIsBack();
        Assert.Equal([2], OnPlate);
        Assert.Empty(deliveries);
    }

    [Fact]
    public void After_many_vehicles_only_the_shown_one_is_in_memory()
    {
        using var game = new HallGame(static () =>
        {
            Own(2);
            Own(1);
        });
        // Vehicle 3 is loaded in the loop, so its bundle has to be here first.
        game.RunUntil(static () => !Career.Query.IsNeedTruckAssetBundleUpdateQuery(3));
        game.RunUntilHallIsBack();
        // Counted while vehicle 1 is shown. The loop ends with 21 % 3 + 1 = 1, so the same vehicle
        // is there when the number is compared.
        int components = Engine.Objects.Live.Count;
        List<WeakReference> meshes = [];
        for (int i = 1; i <= 21; i++)
        {
            // Notes a mesh of the vehicle that is about to be replaced, so all 21 meshes belong to
            // vehicles that are gone by the end and must not be alive after the collection.
            meshes.Add(AMeshOfTheVehicle());
            Hall.LoadOneVehicleByTruckId(i % 3 + 1);
            game.Frame(3);
            Assert.Equal([i % 3 + 1], OpenBundles);
        }
        Assert.Equal([1], OnPlate);
        Assert.Equal(components, Engine.Objects.Live.Count);
        game.AssertAllIsWell();
        GC.Collect();
        Assert.DoesNotContain(meshes, static mesh => mesh.IsAlive);

        // A method of its own, so that no local variable of the test holds the mesh and keeps the
        // collector from freeing it.
        static WeakReference AMeshOfTheVehicle() =>
            new(Hall.CurTruck!.Object.GetAllInChildren<MeshRenderer>().MaxBy(static part => part.Transform.Object.Path.Length)!.Mesh);
    }

    [Fact]
    public void The_list_of_refits_that_a_win_asks_for_opens_once_and_nothing_can_be_touched_before()
    {
        using var game = new HallGame(static () =>
        {
            Own(1);
            Hall.NeedOpenRefit = true;
        });
        // The panel must be up as soon as the last block is lifted, so there is no moment in which
        // the player could touch the hall first.
        game.RunUntil(static () => Blocks == 0);
        game.Frame(5);
        Assert.True(Shows("TruckNewRefitPanel"));
        // The request is used up by opening the list, otherwise it would open again on a later
        // visit.
        Assert.False(Hall.NeedOpenRefit || Panel.IsShowMainUI);
        game.Tap("TruckNewRefitPanel/btn_close");
        game.RunUntilHallIsBack();
    }

    [Fact]
    public void A_story_that_goes_on_first_leaves_no_list_for_a_later_visit()
    {
        using var game = new HallGame(static () =>
        {
            Own(1);
            // Both a story and the list are pending. The story goes first, and the request for the
            // list must be dropped and not kept for later.
            Hall.Bookmark.Story = Career.Query.GetTruckRegionBindStoryId(1);
            Hall.NeedOpenRefit = true;
        });
        game.Tap("StoryPanel/btn_skip");
        game.RunUntilHallIsBack();
        Assert.False(Hall.NeedOpenRefit);
    }

    /// <summary>
    /// Leaves for the card table while the refit list is open. The hall's own panels and the
    /// guiding hand must be gone there.
    /// </summary>
    [Fact]
    public void Who_leaves_with_a_list_open_takes_nothing_of_the_hall_to_the_table()
    {
        using var game = new HallGame(static () => Own(1));
        game.Tap("refitBtn");
        game.RunUntilReady("TruckNewRefitPanel/btn_close");
        Panel.OnEnterGameButtonClick();
        game.RunUntil(static () => Shows("MainPanel"));
        game.Run(2);
        Assert.DoesNotContain((string[])["TruckMainPanel", "TruckHallMenuPanel", "CommonGuideHandPanel"], Shows);
    }

    /// <summary>
    /// The hand has to vanish while another tab or panel is in front and return when the hall is
    /// free again. Each run of 1 gives it time to follow the change.
    /// </summary>
    [Fact]
    public void Until_the_first_win_a_hand_shows_the_way_to_the_cards()
    {
        using var game = new HallGame(static () => Own(1));
        game.RunUntilHallIsBack();
        game.Run(1);
        Assert.True(PointsAt("enterGameBtn"));

        game.Tap("tab_vehicles");
        game.Run(1);
        Assert.False(Shows("GuideHand/handIcon"));
        game.Tap("tab_workshop");
        game.Run(1);
        Assert.True(PointsAt("enterGameBtn"));

        game.Tap("btn_onlySetting");
        game.RunUntilShown("MainSettingPanel");
        game.Run(1);
        Assert.False(Shows("GuideHand/handIcon"));
        game.Tap("MainSettingPanel/close");
        game.Run(1);
        Assert.True(Shows("GuideHand/handIcon"));
        Assert.True(PointsAt("enterGameBtn"));

        // The race's sign-up opens on this layer, which lies below the hand's own.
        UIKit.OpenPanel(UICfg.MainSettingPanel, UILevel.TruckHallMenu);
        game.RunUntilShown("MainSettingPanel");
        game.Run(1);
        Assert.False(Shows("GuideHand/handIcon"));

        // The hand points at a button when the lower corner of its rectangle lies inside that of
        // the button.
        static bool PointsAt(string button) =>
            ScreenPlace
                .RectOf(RobotQueries.Find(button)!)
                .Contains(ScreenPlace.RectOf(RobotQueries.Find("CommonGuideHandPanel/GuideHand")!).Min);
    }

    [Fact]
    public void The_hand_does_not_point_again_once_a_game_has_been_chosen()
    {
        using var game = new HallGame(static () => Own(1));
        game.RunUntilHallIsBack();
        // With two games on offer the button opens a choice, and the type is reset so that no game
        // counts as chosen yet.
        CardGame.Game.SupportGame.supportgames = [(int)GameType.Solitaire, (int)GameType.Block];
        CardGame.Game.CurGameType.Value = 0;
        game.Tap("enterGameBtn");
        game.Tap("CommonGameSelectPanel/solitaire");
        game.RunUntil(static () => PlayerPlace.Now == ProcedureState.GameEnter);
        // Waits for whichever comes first, so a hand that appears before the table makes the next
        // assertion fail.
        game.RunUntil(static () => Shows("MainPanel") || Shows("GuideHand/handIcon"));
        Assert.False(Shows("GuideHand/handIcon"));
    }

    [Fact]
    public void A_player_who_knows_the_way_gets_the_list_back_after_a_step_and_no_hand()
    {
        using var game = new HallGame(static () =>
        {
            Own(1);
            CardGame.Model<PushMapActivityModel>().pushMapUserData.completeLevel = 2;
        });
        game.Tap("refitBtn");
        game.Tap("TruckNewRefitPanel/btn_refit");
        game.RunUntil(static () => !Shows("TruckNewRefitPanel"));
        // Stops at the list or at the main buttons, whichever comes first. Without the second
        // condition, a list that stays away would end in a timeout and not in a clear failure.
        game.RunUntil(static () => Shows("TruckNewRefitPanel") || Panel.IsShowMainUI);
        Assert.False(Panel.IsShowMainUI);
        game.Tap("TruckNewRefitPanel/btn_close");
        game.RunUntilHallIsBack();
        Assert.False(Shows("CommonGuideHandPanel"));
    }

    [Fact]
    public void Two_darkenings_at_once_are_one_fade_and_both_callers_act_in_the_dark()
    {
        using var game = new HallGame(static () => Own(1));
        game.RunUntilHallIsBack();
        List<string> calls = [];
        // Notes how dark the screen is when a callback runs, rounded to 1 for dark and 0 for
        // light.
        Action Note(string what) => () => calls.Add($"{what} {Panel.darkImageLayer.Alpha:0}");

        Panel.ScreenDark(.2f, .01f, Note("first"), Note("light"), .01f);
        Panel.ScreenDark(.2f, .01f, Note("second"), Note("second over"), .01f);
        game.Run(1);
        // The calls are sorted because their order in the dark doesn't matter. The second fade
        // ends while the screen is still dark, and the light comes back once, at the very end,
        // with the first caller's closing call.
        Assert.Equal(["first 1", "light 0", "second 1", "second over 1"], calls.Order());
        Assert.Equal("light 0", calls[^1]);

        // A callback that throws must not leave the dark layer over the screen.
        Panel.ScreenDark(.2f, .01f, static () => throw new InvalidOperationException("on purpose"), null, 0);
        game.Run(1);
        Assert.False(Panel.darkImageLayer.Object.ActiveSelf);
    }

    [Fact]
    public void Enter_pressed_twice_quickly_closes_a_panel_and_presses_nothing_behind_it()
    {
        using var game = new HallGame();
        game.Escape();
        game.RunUntilReady("CommonQuitGameTipPanel/btn_keepPlaying");
        // The first press closes the tip. The second comes so soon that it could hit a button of
        // the hall behind, which would take the player out of it.
        game.Hand.DoubleKey(Key.Enter);
        game.Run(2);
        Assert.Equal((false, true), (Shows("CommonQuitGameTipPanel"), Shows("TruckMainPanel")));
    }
}
