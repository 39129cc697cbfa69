/*
 * Plays the garage through taps and keys: open the picker for a point, preview a piece, then buy
 * it or close. ShownAt tells what stands in the room and Saved what the save holds, and many tests
 * compare the two, since a preview changes only the first. Kill ends the game abruptly and starts
 * it again, which proves what had been written by then. Waiting for Blocks to reach 0 lets a
 * running camera move or animation finish. Piece ids begin with their point, so 402 belongs to
 * point 4, and 400 is what stands there at the start.
 */
using static Pelvane.Tests.GarageGame;
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

public sealed class DecoratingTests
{
    const string Gift = "GarageSkinActivityPanel";

    /// <summary>
    /// Looks at the first material of each mesh; the keyword is set only while the dissolve runs.
    /// The point must exist.
    /// </summary>
    static bool IsDissolving(int pointId) =>
        Manager
            .GetDecorationPoint(pointId)!
            .decoMesh.Exists(static mesh => mesh.Materials[0].HasKeyword(GarageWallAnimation.DissolveKeyword));

    /// <summary>The second press comes while the camera moves, and would otherwise wait for the picker and close it.</summary>
    [Fact]
    public void Enter_pressed_twice_quickly_opens_the_picker_and_leaves_it_open()
    {
        using var game = Start();
        game.RunUntil(static () => Blocks == 0);
        var bubble = ((GarageMainPanel)UIKit.GetPanel(UICfg.GarageMainPanel)!).garageUI.GetBubble(4)!;
        // Puts the keyboard choice on the bubble of point 4, so that both presses of Enter land
        // there.
        Engine.Input.Choice.GoTo(bubble.Object.GetInChildren<ScaleAniBtn_Zanth_Zanth>()!.Object);
        game.Hand.DoubleKey(Key.Enter);
        game.Run(3);
        Assert.True(Shows(Picker));
    }

    /// <summary>The buttons look ready while the camera moves to the piece.</summary>
    [Fact]
    public void Who_buys_a_piece_at_once_after_choosing_it_gets_it()
    {
        using var game = Start();
        game.OpenPicker(4);
        game.RunUntil(static () => Blocks == 0);
        game.Hand.Tap(Find($"{Picker}/option_402").Transform.Position.AsVector2());
        game.Run(.2f);
        // Proves that the next tap falls into the blocked time; without this the test could pass
        // on a tap that came too late to matter.
        Assert.NotEqual(0, Blocks);
        game.Hand.Tap(Find($"{Picker}/buyButton").Transform.Position.AsVector2());
        game.RunUntilEditIsOver();
        // The player starts with 200 gems and the piece costs 150.
        Assert.Equal((50, 402), (Gems, ShownAt(4)));
    }

    [Fact]
    public void Whoever_looks_at_a_piece_keeps_it_when_files_arrive_and_sees_a_new_price_before_he_pays()
    {
        using var game = Start();
        game.OpenPicker(4);
        game.Preview(402);
        int gems = Gems;
        // The event tells the garage that files have arrived; refreshing the room must not put the
        // saved 400 back over the preview.
        Send(new GarageAbDownloadEndEvent());
        Assert.Equal(402, ShownAt(4));
        // The price rises from 150 to 160 behind the open picker. The first tap then only shows
        // the new price and takes nothing; the second one pays.
        GarageFunc.Instance.GetAllDecorationUpdateData()[402].decorationCoin = 160;
        game.Tap($"{Picker}/buyButton");
        Assert.Equal((gems, "160"), (Gems, Words($"{Picker}/buyButton/price")));
        game.Tap($"{Picker}/buyButton");
        game.RunUntilEditIsOver();
        Assert.Equal((gems - 160, 402), (Gems, ShownAt(4)));
    }

    [Fact]
    public void A_preview_is_undone_by_leaving_and_by_a_kill()
    {
        using var game = Start();
        // Kept so that leaving the picker can be shown to bring the camera back to the same place.
        var orbit = Camera.Main!.Transform.Position;
        game.OpenPicker(4);
        Assert.False(Shows("TruckHallMenuPanel"));
        game.Preview(404);
        // 404 cannot be bought yet, so the lock takes the place of the buy button.
        Assert.True(Shows($"{Picker}/lockButton") && !Shows($"{Picker}/buyButton"));
        game.Preview(402);
        Assert.Equal((402, "150"), (ShownAt(4), Words($"{Picker}/buyButton/price")));
        game.Tap($"{Picker}/close");
        game.RunUntilEditIsOver();
        Assert.Equal((400, 400, 200), (ShownAt(4), Saved.decoration[4], Gems));
        Assert.True(Vector3.Distance(orbit, Camera.Main.Transform.Position) < .001f);
        // Objects are named after point and piece, so a single "4_" shows that the preview was
        // removed and not just covered.
        Assert.Single(Manager.houseRoot.Children, static placed => placed.Name.StartsWith("4_"));

        game.OpenPicker(4);
        game.Preview(402);
        // The kill comes in mid-preview; 400 stands there again because a preview is never saved.
        game.Kill();
        Assert.Equal(400, ShownAt(4));
    }

    [Fact]
    public void Bought_walls_dissolve_and_points_unlock_one_another()
    {
        using var game = Start();
        game.OpenPicker(1);
        game.Preview(101);
        game.Tap($"{Picker}/buyButton");
        // Waiting for the start of the dissolve first keeps the wait for the end from passing
        // before it has begun.
        game.RunUntil(static () => IsDissolving(1));
        game.RunUntilEditIsOver();
        // Point 1 alone does not unlock point 5; buying at point 2 as well does.
        Assert.False(IsDissolving(1) || Manager.IsPointUnlocked(5));

        game.Buy(202);
        Assert.True(Manager.IsPointUnlocked(5));
        // The two pieces together cost exactly the 200 gems of the start.
        Assert.Equal((0, "0"), (Gems, Words("GarageMainPanel/widget_gem")));
        game.Run(2);
        Assert.Equal("2/5", Words("GarageMainPanel/activity"));
        game.AssertAllIsWell();
        game.Kill();
        Assert.Equal((101, 202), (ShownAt(1), ShownAt(2)));
    }

    [Fact]
    public void The_buttons_come_out_of_the_dark_with_the_room()
    {
        using var game = Start();
        var panel = Manager.MainPanel!;
        game.OpenPicker(3);
        game.RunUntil(static () => Blocks == 0);
        game.Tap($"{Picker}/close");
        game.RunUntil(() => panel.buttonsNode.ActiveSelf);
        // The buttons must appear while the screen is still almost wholly dark, or they would pop
        // up in plain sight.
        Assert.True(panel.darkImageLayer.Alpha > .9f);
        // In each frame the two values add up to 1: at a darkness of .7 the buttons stand at .3.
        // The loop ends when the dark layer switches itself off.
        for (; panel.darkImageLayer.Object.ActiveSelf; game.Frame())
            Assert.Equal(1 - panel.darkImageLayer.Alpha, panel.buttonsGroup.Alpha, .01f);
        Assert.Equal(1, panel.buttonsGroup.Alpha);
    }

    [Fact]
    public void The_controls_come_back_gently_when_the_camera_flies()
    {
        using var game = Start();
        var panel = Manager.MainPanel!;
        // A function, not a stored array, so that each check reads both values afresh.
        float[] Shown() => [panel.buttonsGroup.Alpha, panel.garageUI.group.Alpha];
        game.OpenPicker(4);
        game.RunUntil(static () => Blocks == 0);
        game.Tap($"{Picker}/close");
        game.RunUntil(() => panel.buttonsNode.ActiveSelf);
        // Taken in the first frame in which the buttons are active, when a sudden return would
        // already show 1.
        Assert.All(Shown(), static alpha => Assert.True(alpha < .5f));
        game.Run(1);
        Assert.All(Shown(), static alpha => Assert.Equal(1, alpha));
        // A camera that cuts at once takes over the buttons that are still on their way.
        Manager.EnterView();
        Manager.ExitView();
        // Point 3 is opened while the fade begun by ExitView is still running. If the two fades
        // fought over the controls, they could end below 1.
        Manager.StartSetDecoration(3);
        game.RunUntil(static () => Blocks == 0);
        game.Tap($"{Picker}/close");
        game.Run(2);
        Assert.All(Shown(), static alpha => Assert.Equal(1, alpha));
    }

    [Fact]
    public void The_old_floor_keeps_its_own_rug_until_it_has_dissolved()
    {
        // Lists the visible objects of point 2. Two rugs at once would read "2_200 2_202", so
        // comparing with one name also proves that the other is hidden.
        static string Rugs() =>
            string.Join(
                ' ',
                Manager
                    .houseRoot.Children.Where(static thing => thing.Object.ActiveSelf)
                    .Select(static thing => thing.Name)
                    .Where(static name => name.StartsWith("2_"))
            );

        using var game = Start();
        game.OpenPicker(2);
        game.Preview(202);
        Assert.Equal("2_202", Rugs());
        game.Tap($"{Picker}/buyButton");
        game.RunUntil(static () => IsDissolving(2));
        // The preview already showed the new rug, so the purchase has to bring the old one back
        // for as long as its floor is visible.
        Assert.Equal("2_200", Rugs());
        game.RunUntil(static () => !IsDissolving(2));
        game.Frame(2);
        Assert.Equal("2_202", Rugs());
    }

    [Fact]
    public void A_kill_while_the_gems_fly_keeps_what_they_have_paid_for()
    {
        using var game = Start();
        game.OpenPicker(3);
        game.Preview(301);
        game.Tap($"{Picker}/buyButton");
        // Two frames after the tap the gems are still flying, so payment, ownership and placing
        // must have been saved before the animation, not at its end.
        game.Frame(2);
        game.Kill();
        Assert.Equal((100, true, 301), (Gems, Saved.IsDecoUnlocked(301), ShownAt(3)));
        // A piece that is already owned cannot be paid for twice.
        Assert.False(Manager.BuyDecoration(301));
    }

    [Fact]
    public void A_player_who_is_short_of_gems_gets_them_for_a_coupon_or_leaves_for_a_deal_and_comes_back()
    {
        using var game = Start(before: static () => GamePropController.instance.SetPropCountCommand(GamePropId.RewardCoupons, 1));
        Assert.True(Shows("GarageMainPanel/adOrCoupon/img_rewardCoupons"));
        game.OpenPicker(1);
        game.Preview(104);
        // The expected sums are taken from the button and the reward setting, so the test does not
        // depend on the figures themselves.
        int price = int.Parse(Words($"{Picker}/buyButton/price")),
            gems = Gems + GlobalFunc.instance.GetRewardVideoSapphireNumMax();
        game.Tap($"{Picker}/buyButton");
        game.Tap("GarageAdPanel/btnAd");
        // The label is what the player sees and may lag behind the model, so the wait is for the
        // text.
        game.RunUntil(() => Words("GarageMainPanel/widget_gem") == $"{gems}");
        // Paying with a coupon uses up one of the day's adverts as well.
        Assert.Equal((gems, 1), (Gems, Model<GarageModel>().rewardAdDailyTimes.Value));
        game.Tap($"{Picker}/buyButton");
        game.RunUntilEditIsOver();
        // The only coupon is spent, so the button turns back to the advert.
        Assert.True(Shows("GarageMainPanel/adOrCoupon/img_ad"));

        game.OpenPicker(3);
        game.Preview(304);
        game.Tap($"{Picker}/buyButton");
        // Leaves the garage with 304 still in preview; it must be gone on the return.
        game.Tap("GarageAdPanel/btn_continue");
        game.RunUntil(static () => Shows("MainPanel") && !Shows("RollerDoorPanel/root"));
        ((ProcedureGameEnter)ProcedureManager.Instance.CurrentState!).ToTruck = true;
        game.RunUntilShown("TruckMainPanel");
        game.EnterGarage();
        // The bought 104 stays, point 3 is back at 300, and only one price was paid.
        Assert.Equal((104, 300, gems - price), (ShownAt(1), ShownAt(3), Gems));
        // The trip through the truck scene unloads things, so what the rebuilt room uses must not
        // be a dead mesh. The name is shown if one fails.
        Assert.All(Manager.room.GetAllInChildren<MeshRenderer>(), static mesh => Assert.True(mesh.Mesh.IsAlive(), mesh.Name));
        Assert.True(Manager.GetDecorationPoint(1)!.highlightIcon.Texture.IsAlive());
        game.OpenPicker(1);
        game.RunUntil(static () => Blocks == 0);
        game.AssertAllIsWell();
    }

    [Fact]
    public void The_gift_opens_after_the_purchase_that_earns_it_and_the_last_ones_bring_decorations()
    {
        // Four pieces are owned before the start, so buying 201 makes the fifth and fills the
        // gift.
        using var game = Start(before: static () => Array.ForEach([101, 102, 103, 104], Model<GarageModel>().UnlockDecoration));
        game.Buy(201);
        game.RunUntilReady($"{Gift}/claimBtn");
        // Closing the panel must not lose the gift; it is claimed further down by way of the red
        // dot.
        game.Escape();
        game.RunUntilGone(Gift);
        game.Run(1);
        game.Hand.Tap(ScreenPlace.RectOf(Find("GarageMainPanel/activity/redDot")).Centre); // It lies over the button.
        game.Tap($"{Gift}/claimBtn");
        game.RunUntil(static () => Words("GarageMainPanel/widget_gem") == "180");
        game.Tap("GarageMainPanel/activity/button");
        Assert.Equal("0/5", Words($"{Gift}/progress"));
        game.Tap($"{Gift}/playBtn");

        // Owning everything makes the remaining gifts ready, so they can be claimed one after
        // another.
        OwnEverything();
        int wrenches = GamePropQuery.instance.Wrenches;
        for (int gear = 2; gear <= 5; gear++)
        {
            game.Tap("GarageMainPanel/activity/button");
            game.Tap($"{Gift}/claimBtn");
            // Gifts 4 and 5 bring decorations, which are shown in a panel of their own that must
            // be closed before going on.
            if (gear < 4)
                continue;
            game.Run(4);
            game.Tap("GarageGainRewardPanel/btn_take");
        }
        game.RunUntilGone("GarageMainPanel/activity");
        game.Kill();
        // Read after the kill: 180 + 360 is 540 gems, and 165 wrenches have been added.
        Assert.Equal((180 + 80 + 120 + 160, wrenches + 25 + 40 + 100), (Gems, GamePropQuery.instance.Wrenches));
        Assert.Equal(40, Saved.unlockDecoration.Count);
    }

    [Fact]
    public void A_decoration_that_spans_two_points_replaces_both_and_leaves_neither_bare()
    {
        using var game = Start();
        // Changes the loaded data so that 302 covers point 4 as well as its own point 3.
        GarageFunc.Instance.GetDecorationData(302).point.Add(4);
        Hold(GamePropId.Gem, 1000);
        // Gives point 4 a bought piece, so that putting it back can be told from falling back to
        // 400.
        game.Buy(401);
        game.OpenPicker(3);
        game.Preview(302);
        Assert.Equal(302, ShownAt(4));
        // Choosing another piece for point 3 must give point 4 its saved 401 back.
        game.Preview(300);
        Assert.Equal(401, ShownAt(4));
        game.Preview(302);
        game.Tap($"{Picker}/buyButton");
        game.RunUntilEditIsOver();
        Assert.Equal((302, 302), (Saved.decoration[3], Saved.decoration[4]));

        game.Buy(301);
        // Replacing 302 at point 3 takes it away from point 4 too, which then gets the basic 400
        // and not the 401 it had before.
        Assert.Equal((301, 400, 400), (Saved.decoration[3], Saved.decoration[4], ShownAt(4)));
        Assert.DoesNotContain(Manager.houseRoot.Children, static placed => placed.Name.EndsWith("302"));
    }

    [Fact]
    public void A_saved_decoration_that_does_not_load_has_a_stand_in_and_survives_edits_elsewhere()
    {
        using var game = Start(before: static () => Saved.SetDecoration(4, 499));
        Assert.Equal(400, ShownAt(4));
        game.Buy(301);
        Assert.Equal(499, Saved.decoration[4]);
    }
}
