/*
 * Plays the vehicle list in a simulated game and checks its rows, order, scrolling, pictures and
 * downloads. The tests on a FleetGame set the career up with Begin, reach the list through
 * OpenList and read it back through Rows and Look, which turn the live panel into short strings to
 * compare. Rows searches the open panel afresh at each use, so it throws when the list is closed,
 * and a test can read it again after a change. The career is changed while the list is closed, and
 * opening it shows the new state. The picture tests on a HallGame look for files on disk through
 * HasPicture.
 */
using System.Net;
using static Pelvane.Tests.CardGame;
using static Pelvane.Tests.FleetGame;
using static Pelvane.Tests.ShellGame;

namespace Pelvane.Tests;

public class VehicleListTests
{
    const string Bar = UICfg.TruckHallMenuPanel,
        List = UICfg.TruckMenuTruckListPanel,
        Tip = UICfg.TruckResourceDownloadTipPanel;

    /// <summary>
    /// Goes in by the workshop tab and then taps over to the vehicles, so the list is opened by the
    /// tab itself, as a player would do it. The frame in between lets the bar come up before it is
    /// tapped.
    /// </summary>
    static void OpenList(FleetGame game)
    {
        UIKit.OpenPanel(Bar, UILevel.TruckHallMenu, uiData: new TruckHallMenuPanelData(TruckHallMenuItemType.WorkShop));
        game.Frame();
        game.Tap(Bar, "tab_vehicles");
    }

    /// <summary>The visible rows, from the top down.</summary>
    static TruckListItem[] Rows =>
        [
            .. UIKit
                .GetPanel(List)!
                .Object.GetAllInChildren<TruckListItem>()
                .Where(static row => row.Object.ActiveInHierarchy)
                .OrderByDescending(static row => row.Transform.Position.Y),
        ];

    /// <summary>
    /// Describes a row by its visible direct children whose names start with ctn_ or btn_, without
    /// that prefix and in child order. A row that shows ctn_atDoor and btn_workshop gives "atDoor
    /// workshop". Name[..4] needs names of at least four characters among the visible children.
    /// </summary>
    static string Look(TruckListItem row) =>
        string.Join(
            ' ',
            row.Transform.Children.Where(static c => c.Object.ActiveInHierarchy && c.Name[..4] is "ctn_" or "btn_")
                .Select(static c => c.Name[4..])
        );

    /// <summary>
    /// The first case has nothing finished and vehicle 1 present. In the second, 1 and 2 are
    /// finished and 4 is present, so the texts that wait for 1 are gone.
    /// </summary>
    [Theory]
    [InlineData(new int[0], 1, new[] { "After Juniper", "After Juniper + Clover", "After Thistle + Bramble" })]
    [InlineData(new[] { 1, 2 }, 4, new[] { "After Bramble", "After Bramble + Thistle" })] // Also where the choice was made on another computer.
    public void Two_vehicles_that_are_on_offer_together_wait_for_the_same_one(int[] finished, int present, string[] waits)
    {
        using var game = new FeatureGame(() =>
        {
            foreach (int truckId in finished)
                HallGame.Work(truckId, stepsLeft: 0);
            HallGame.Own(present);
        });
        Engine.Resize(new(2560, 1080));
        game.Tap("tab_vehicles/btn_menuItem");
        game.RunUntilShown("TruckMenuTruckListPanel");
        // The query runs when the assertion reads it. Distinct folds equal texts into one, so
        // vehicles that wait for the same one give a single entry, and the wanted texts stand in
        // the order in which the rows are found.
        var locked = UIKit.GetPanel(List)!.Object.GetAllInChildren<TruckListItem>().Where(static row => row.ctn_lock.ActiveInHierarchy);
        Assert.Equal(waits, locked.Select(static row => row.text_lock.Value).Distinct());
    }

    /// <summary>
    /// Vehicle 2 is finished and 1 is in work, so the hall shows 1 while the list needs pictures of
    /// both. Taking the one of 2 must not leave 2 on the plate, its bundle loaded or a render open.
    /// </summary>
    [Fact]
    public void The_list_takes_missing_pictures_while_it_stands_still_and_leaves_the_hall_as_it_was()
    {
        var renderer = new PaperRenderer();
        using var game = new HallGame(
            static () =>
            {
                HallGame.Work(truckId: 2, stepsLeft: 0);
                HallGame.Work(truckId: 1, stepsLeft: 5);
            },
            renderer: renderer
        );
        game.RunUntilHallIsBack();
        var pictures = TruckRenderTexCaptureManager.InstanceZanth;
        // Going into the hall may already have made pictures, so they are thrown away here to make
        // the list take them itself.
        pictures.DeletePictures();
        Assert.Null(pictures.GetTruckListRenderTexture(1));
        game.Tap("tab_vehicles/btn_menuItem");
        // A finger held down on the list counts as movement: no picture of vehicle 2 may appear
        // until it is released below.
        game.Hand.Press(new(150, 960));
        game.Run(5);
        Assert.False(HasPicture(2));

        game.Hand.Release();
        game.RunUntil(static () => HasPicture(1) && HasPicture(2));
        // The file exists before the row has taken it up, so two more frames pass before the
        // sprites are compared.
        game.Frame(2);
        var own = TruckRenderTexCaptureManager.InstanceZanth.GetTruckListRenderTexture(2);
        Assert.Contains(Rows, row => row.img_car.Sprite == own);
        Assert.Equal([1], HallGame.OnPlate);
        Assert.False(LoadAssetBundle.InstanceZanth.IsAssetBundleLoaded(TruckFunc.GetTruckAssetBundleName(2)));
        Assert.Equal(0, renderer.Open);
        game.AssertAllIsWell();
    }

    [Fact]
    public void A_kill_during_a_refit_leaves_no_picture_of_the_vehicle_as_it_was()
    {
        using var game = new HallGame(static () => HallGame.Work(truckId: 1, stepsLeft: 5), renderer: new PaperRenderer());
        game.RunUntil(static () => HasPicture(1));
        // With 5 steps left, the next one to complete is the count minus 4. Of 20 steps, for
        // example, 15 would be done and number 16 would be next.
        int next = TruckFunc.Instance.GetTruckStepCountByTruckId(1) - 4;
        Assert.True(Career.Commands.CompleteCurTruckStepCommand(next));
        game.Run(.1f);
        // The outdated file must be gone before the kill. The picture that is found afterwards is
        // therefore a new one and not a leftover.
        Assert.False(HasPicture(1));
        game.Kill();
        game.RunUntil(static () => HasPicture(1));
    }

    /// <summary>
    /// Asks the disk and not the manager, so the answer also holds across a kill.
    /// </summary>
    static bool HasPicture(int truckId) => File.Exists(TruckRenderTexCaptureManager.PathOf(truckId));

    [Fact]
    public void The_list_is_open_while_its_tab_is_selected()
    {
        using var game = new FleetGame();
        Begin(1, steps: 0);
        OpenList(game);
        var opened = UIKit.GetPanel(List);
        // Tapping the tab that is already selected must keep the same panel object, not close the
        // list or build it again.
        game.Tap(Bar, "tab_vehicles");
        Assert.Same(opened, UIKit.GetPanel(List));
        Assert.Equal((true, false), (Shows(Bar, "tab_vehicles/ctn_select"), Shows(Bar, "tab_workshop/ctn_select")));

        game.Tap(Bar, "tab_workshop");
        Assert.False(UIKit.IsOpen(List));
        // Closing the list must leave the bundle of vehicle 1 loaded, as the hall still needs it,
        // and that of vehicle 2 unloaded.
        Assert.Equal(
            [1],
            ((int[])[1, 2]).Where(static id => LoadAssetBundle.InstanceZanth.IsAssetBundleLoaded(TruckFunc.GetTruckAssetBundleName(id)))
        );
        // The event has to select the tab just as a tap does, and closing the bar has to take the
        // list with it.
        Send(new TruckMenuRefreshEvent(TruckHallMenuItemType.TruckList));
        Assert.True(UIKit.IsOpen(List));
        UIKit.ClosePanel(Bar);
        Assert.False(UIKit.IsOpen(List));
    }

    /// <summary>
    /// Vehicle 2 is begun before 1 and so stands first. Four steps make a vehicle complete, so one
    /// step gives 25%. After the four vehicles comes one more row, which shows nothing but
    /// "forward".
    /// </summary>
    [Fact]
    public void Vehicles_stand_in_the_order_of_the_career_and_only_begun_ones_can_be_looked_at()
    {
        using var game = new FleetGame(count: 4);
        Begin(2, steps: 4);
        Begin(1, steps: 1);
        var previews = Listen<TruckPreviewEvent>();
        OpenList(game);
        Assert.Equal(["picture completed view", "lightCom picture unComplete view", "lock", "lock", "forward"], Rows.Select(Look));
        Assert.Equal("25%", Rows[1].text_progress.Value);

        game.Tap(Rows[0].btn_view);
        Assert.Equal([new(2)], previews);
    }

    [Fact]
    public void The_vehicle_after_a_finished_one_waits_at_the_door_and_leads_to_the_workshop()
    {
        using var game = new FleetGame();
        Begin(1, steps: 4);
        OpenList(game);
        Assert.Equal("picture atDoor workshop", Look(Rows[1]));
        game.Tap(Rows[1].btn_workshop);
        Assert.True(Shows(Bar, "tab_workshop/ctn_select"));
    }

    /// <summary>
    /// The fourth vehicle is at the door once the second is complete, while the third has still to
    /// be downloaded. Until then both are locked, although the first vehicle is finished.
    /// </summary>
    [Fact]
    public void The_second_vehicle_on_offer_waits_for_the_one_in_work_too_and_not_for_the_first()
    {
        using var game = new FleetGame(count: 5);
        Begin(1, steps: 4);
        Begin(2, steps: 3);
        OpenList(game);
        // The range takes the indexes 2, 3 and 4, which are the vehicles after the two begun ones,
        // and leaves out what may follow them.
        Assert.Equal(["lock", "lock", "lock"], Rows[2..5].Select(Look));

        game.Tap(Bar, "tab_workshop");
        Begin(2, steps: 4);
        game.Tap(Bar, "tab_vehicles");
        Assert.Equal(["unDownload download", "picture atDoor workshop", "lock"], Rows[2..5].Select(Look));
    }

    /// <summary>
    /// Nine vehicles are complete and the tenth is begun with no step done. Single also checks that
    /// exactly one row is shown as in work. Both centres are turned into world points, because the
    /// row and the view have different parents.
    /// </summary>
    [Fact]
    public void A_long_list_opens_at_the_vehicle_in_work()
    {
        using var game = new FleetGame(count: 20);
        for (int id = 1; id <= 10; id++)
            Begin(id, steps: id < 10 ? 4 : 0);
        OpenList(game);
        var inWork = (RectTransform)Rows.Single(static row => row.ctn_unComplete.ActiveInHierarchy).Transform;
        var view = Find(List, "scroll_truckList");
        Assert.Equal(view.ToWorldPoint(new(view.Area.Centre, 0)).Y, inWork.ToWorldPoint(new(inWork.Area.Centre, 0)).Y, tolerance: 1);
    }

    /// <summary>
    /// Tapping a picture, leaving the tab and coming back must all keep the scroll offset. After a
    /// resize the shelves hold other numbers of vehicles, so the titles are compared there and not
    /// the offset.
    /// </summary>
    [Fact]
    public void The_list_stays_where_the_player_has_scrolled_it()
    {
        using var game = new FleetGame(count: 20);
        for (int id = 1; id <= 10; id++)
            Begin(id, steps: id < 10 ? 4 : 0);
        OpenList(game);
        Content().At = new(0, 400);
        game.Frame(2);
        string[] seen = InView();
        game.Tap(Rows.First(static row => row.btn_view.ActiveInHierarchy).btn_picture);
        Send(new TruckMenuRefreshEvent(TruckHallMenuItemType.WorkShop));
        Send(new TruckMenuRefreshEvent(TruckHallMenuItemType.TruckList));
        game.Frame(2);
        Assert.Equal(400, Content().At.Y, tolerance: 1);
        Assert.Equal(seen, InView());

        Engine.Resize(new(550, 970));
        game.Frame(2);
        // In the narrow window the first two titles must still lead. In the wide one below, it is
        // enough that the first is still among the rows.
        Assert.Equal(seen[..2], InView()[..2]);
        Engine.Resize(new(1280, 800));
        game.Frame(2);
        Assert.Contains(seen[0], InView());

        // Looks the panel up at each call, so that the offset is read from the list that is open
        // now and not from one that was closed in between.
        static RectTransform Content() => UIKit.GetPanel(List)!.Object.GetInChildren<ScrollView>()!.Content;
        static string[] InView() => [.. Rows.Select(static row => row.text_title.Value)];
    }

    /// <summary>
    /// A shelf is the set of rows with exactly the same height on screen. Each shelf has to be
    /// full, so the number of visible rows must divide by 4 in the first window and by 3 in the
    /// second.
    /// </summary>
    [Fact]
    public void A_shelf_holds_several_vehicles_while_the_window_is_wide()
    {
        using var game = new FleetGame(count: 20);
        Begin(1, steps: 0);
        OpenList(game);
        int before = Rows.Length;

        foreach (var (width, height, columns) in new[] { (1920, 1080, 4), (1024, 768, 3), (540, 960, 1) })
        {
            Engine.Resize(new(width, height));
            game.Frame();
            game.Frame();
            var shelves = Rows.GroupBy(static row => row.Transform.Position.Y).Select(static shelf => shelf.Count());
            Assert.All(shelves, count => Assert.Equal(columns, count));
        }
        Assert.Equal(before, Rows.Length);
    }

    /// <summary>
    /// Rows[2] is a vehicle that has still to be downloaded. It goes through a missing network, a
    /// connection cut halfway and a server error before it arrives, and the row has to offer the
    /// download again after the failure.
    /// </summary>
    [Fact]
    public void A_vehicle_is_fetched_from_its_shelf_through_every_trouble()
    {
        using var game = new FleetGame();
        Begin(1, steps: 4);
        Begin(2, steps: 4);
        OpenList(game);

        IsOnline = false;
        game.Tap(Rows[2].btn_download);
        IsOnline = true;
        game.Tap(UICfg.CommonDownloadTruckNoNetWorkPanel, "btn_retry");
        // Retry leads back to the question of the tip panel, so nothing may be requested before
        // its btn_ok is tapped.
        Assert.Empty(game.Asked);

        // The request being answered is already counted in Asked. Number 1 gets half of the file
        // under its full length, and later ones get an empty error reply.
        game.Trouble = () =>
            game.Asked.Count == 1
                ? FakeNetwork.Cut(game.File[..(game.File.Length / 2)], game.File.Length)
                : FakeNetwork.Reply([], HttpStatusCode.BadGateway);
        game.Tap(Tip, "btn_ok");
        Assert.True(Shows(Tip, "btn_keepPlaying"));
        game.Until(() => game.Asked.Count > 1);
        // The file is 2 MB and half of it came with the cut reply, so the progress must still
        // stand at 1.00 while the second request is out.
        Assert.Equal("1.00 / 2.00\u00A0MB", ((TruckResourceDownloadTipPanel)UIKit.GetPanel(Tip)!).txt_progress.Value);
        Assert.Equal("download_truck", Rows[2].text_whereabouts.Value);
        game.AwaitDownload();
        Assert.Equal("vehicles_not_here", Rows[2].text_whereabouts.Value);
        Assert.False(UIKit.IsOpen(Tip));
        game.Tap(UICfg.CommonNoNetWorkPanel, "btn_ok");

        // With null no trouble is made and the file is delivered, so this second attempt can
        // finish.
        game.Trouble = static () => null;
        game.Tap(Rows[2].btn_download);
        game.Tap(Tip, "btn_ok");
        game.AwaitDownload();
        Assert.Equal((false, "picture atDoor workshop"), (UIKit.IsOpen(Tip), Look(Rows[2])));
    }

    [Fact]
    public void A_picture_reaches_all_that_still_wait_for_it_also_after_a_failure()
    {
        using var game = new FleetGame { HasPictures = false };
        Image[] images = [.. Enumerable.Range(0, 4).Select(static _ => new SceneObject("image", null, flat: true).Add<Image>())];
        void Show(int image, int truckId) => TruckFunc.Instance.SetTruckListAvatar(truckId, TruckListItemState.UnComplete, images[image]);
        // The pictures of the test network carry the vehicle in their width, which is 10 plus its
        // id: a width of 12 means vehicle 2.
        int VehicleIn(int image) => (int)images[image].Sprite!.Width - 10;

        Show(0, Fetched);
        game.Run(1);
        // Without pictures the image shows some other sprite. The failure must not be remembered,
        // or the same request would fail again below.
        Assert.NotEqual(Fetched, VehicleIn(0));

        game.HasPictures = true;
        for (int image = 1; image < 4; image++)
            Show(image, Fetched);
        // Image 3 is asked for one vehicle and at once for another. The later request has to win,
        // even when the picture for the earlier one arrives afterwards.
        Show(3, truckId: 2);
        game.Until(() => VehicleIn(1) == Fetched);
        game.Frame(2);
        Assert.Equal((Fetched, 2), (VehicleIn(2), VehicleIn(3)));
    }
}
