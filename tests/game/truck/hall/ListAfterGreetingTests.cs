/*
 * Brings a player from the game table back to the truck hall with the refit list due, and checks
 * who wins when a page, a lesson or his own tap competes with it. ComeForTheList does the shared
 * work: it starts with greetings silenced, plays up to the table, arms the wanted greeting, sets
 * NeedOpenRefit and returns to the hall. The tests then act at chosen moments of the arrival and
 * check that the list follows a dismissed greeting once, and stays away when the player has gone
 * elsewhere.
 */
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

/// <summary>A player comes from a won level to the refit list, and something else wants to be seen first.</summary>
public sealed class ListAfterGreetingTests
{
    /// <summary>
    /// These panel names serve both as theory data and as the switch that ComeForTheList compares
    /// with, so they have to be constants.
    /// </summary>
    const string Lesson = "GuidePanel",
        Tasks = "CommonNewDailyTaskPanel",
        Gifts = "CargoPackPanel";

    /// <param name="first">What greets the player, or "".</param>
    static FeatureGame ComeForTheList(string first)
    {
        var game = new FeatureGame(static () =>
        {
            // Everything that could greet the player is marked as done, so that the first stay in
            // the hall leads straight to the table.
            GarageGame.Reach(level: 21);
            GuideManager.Instance.SetGuideCompleteData(GuideConst.All);
            CargoModelController.Instance.SetCargoIsAutoOpen(true);
            GameDailyTaskController.Instance.SetIsDailyTaskActUnlocked(true);
        });
        game.Tap("TruckMainPanel/enterGameBtn");
        game.RunUntilTableIsReady();
        // The greeting is armed only now that the table is ready. For the lesson, two guide
        // entries are left out of the completed set.
        if (first == Lesson)
            GuideManager.Instance.SetGuideCompleteData(GuideConst.All.Except([GuideConst.GUIDE_1007, GuideConst.GUIDE_1007_4]));
        // False lets a greeting come. With Gifts, for example, this flag becomes false and the
        // next one stays true, so just one page is due.
        CargoModelController.Instance.SetCargoIsAutoOpen(first != Gifts);
        GameDailyTaskController.Instance.SetIsDailyTaskActUnlocked(first != Tasks);
        // Set before the move, so that the arriving hall finds the list already due.
        HallGame.Hall.NeedOpenRefit = true;
        PlayerPlace.GoTo(ProcedureState.TruckEnter);
        if (first != "")
            game.RunUntilShown(first);
        return game;
    }

    [Theory, InlineData(Tasks), InlineData(Gifts), InlineData(Lesson)]
    public void The_list_follows_the_page_or_lesson_that_greets_the_player(string first)
    {
        using var game = ComeForTheList(first);
        // Two seconds in which a list that doesn't wait for the greeting would show itself.
        game.Run(2);
        Assert.False(Shows("TruckNewRefitPanel"));
        game.Escape();
        game.RunUntilReady("TruckNewRefitPanel/btn_close");
        game.Tap("TruckNewRefitPanel/btn_close");
        game.RunUntilHallIsBack();
        // The list was closed by hand, so a second appearance here would mean that the request had
        // not been used up.
        game.Run(2);
        Assert.False(Shows("TruckNewRefitPanel"));
        game.AssertAllIsWell();
    }

    [Theory]
    [InlineData("TruckMainPanel/enterGameBtn", "MainPanel"), InlineData("tab_garage/btn_menuItem", "GarageMainPanel")]
    public void Who_presses_something_else_before_the_list_has_come_goes_there(string button, string page)
    {
        using var game = ComeForTheList("");
        // Waits for the short span in which the hall can be seen but input is still blocked: main
        // buttons shown, door no longer down, Blocks above zero.
        game.RunUntil(() => TruckMainPanel.Current is { IsShowMainUI: true } && Blocks > 0 && !UIRoot.Instance.RollerDoor.IsDown);
        game.Run(.3f);
        game.Hand.Tap(ScreenPlace.RectOf(Find(button)).Centre);
        game.RunUntilShown(page);
        Assert.False(Shows("TruckNewRefitPanel"));
    }

    /// <summary>
    /// False presses while input is blocked and holds beyond the end of the block; true presses
    /// once the block has ended.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Who_is_pressing_something_when_the_list_is_due_gets_that(bool hasBlockEnded)
    {
        using var game = ComeForTheList("");
        game.RunUntil(() => TruckMainPanel.Current is { IsShowMainUI: true } && Blocks > 0 && !UIRoot.Instance.RollerDoor.IsDown);
        game.Run(.7f);
        if (hasBlockEnded)
            game.RunUntil(static () => Blocks == 0);
        game.Hand.Press(ScreenPlace.RectOf(Find("widget_emailEntry/button")).Centre);
        // With hasBlockEnded this is normally met at once; otherwise it keeps the finger down
        // until the block is gone.
        game.RunUntil(static () => Blocks == 0);
        game.Run(.1f);
        game.Hand.Release();
        game.Run(1);
        Assert.Equal((true, false), (Shows("CommonFeedbackAndEmailPanel"), Shows("TruckNewRefitPanel")));
    }

    /// <summary>Such pages ask the server first.</summary>
    [Theory]
    [InlineData("btn_tasks", Tasks), InlineData("btn_gifts", Gifts), InlineData("ctn_shareEntrance/button", "ShareListPanel")]
    public void Who_presses_an_entry_before_the_list_has_come_gets_its_page(string entry, string page)
    {
        using var game = ComeForTheList("");
        game.RunUntil(() => TruckMainPanel.Current is { IsShowMainUI: true } && Blocks > 0 && !UIRoot.Instance.RollerDoor.IsDown);
        game.Run(.7f); // The door has to be above the entries.
        game.Hand.Tap(ScreenPlace.RectOf(Find(entry)).Centre);
        // Stops at whichever page comes first, so that a list that wins is reported by the
        // assertion below.
        game.RunUntil(() => Shows(page) || Shows("TruckNewRefitPanel"));
        Assert.True(Shows(page));
        game.Run(2);
        Assert.False(Shows("TruckNewRefitPanel"));
        game.AssertAllIsWell();
    }

    [Fact]
    public void Who_follows_the_lesson_to_the_garage_finds_no_list_when_he_comes_back()
    {
        using var game = ComeForTheList(Lesson);
        game.Run(1);
        game.Tap($"{Lesson}/tab_garage/btn_menuItem");
        game.RunUntilShown("GarageMainPanel");
        game.Run(1);
        game.Escape();
        // Coming back by the tab is a new arrival, and it must not bring up the list that was due
        // at the earlier one.
        game.Tap("tab_workshop/btn_menuItem");
        game.RunUntilHallIsBack();
        game.Run(2);
        Assert.False(Shows("TruckNewRefitPanel"));
    }
}
