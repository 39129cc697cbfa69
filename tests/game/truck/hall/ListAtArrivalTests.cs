/*
 * Checks that a player who arrives in the hall with the refit list due, and presses something
 * before it opens, gets what he pressed and not the list. ComeForTheList silences the greetings,
 * goes by way of the table and returns at the moment when the hall is visible but input is still
 * blocked. The waits in the tests count from that moment, so changing its condition shifts them
 * all.
 */
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

/// <summary>A player comes from a won level to the refit list, and presses something else before it opens.</summary>
public sealed class ListAtArrivalTests
{
    static FeatureGame ComeForTheList()
    {
        var game = new FeatureGame(static () =>
        {
            GarageGame.Reach(level: 21);
            GuideManager.Instance.SetGuideCompleteData(GuideConst.All);
            CargoModelController.Instance.SetCargoIsAutoOpen(true);
            GameDailyTaskController.Instance.SetIsDailyTaskActUnlocked(true);
        });
        game.Tap("TruckMainPanel/enterGameBtn");
        game.RunUntilTableIsReady();
        // The request has to stand before the hall is entered, since the list is due on arrival.
        HallGame.Hall.NeedOpenRefit = true;
        PlayerPlace.GoTo(ProcedureState.TruckEnter);
        game.RunUntil(static () => TruckMainPanel.Current is { IsShowMainUI: true } && Blocks > 0 && !UIRoot.Instance.RollerDoor.IsDown);
        return game;
    }

    [Theory]
    [InlineData("TruckMainPanel/enterGameBtn", "MainPanel"), InlineData("tab_garage/btn_menuItem", "GarageMainPanel")]
    public void Who_presses_something_else_before_the_list_has_come_goes_there(string button, string page)
    {
        using var game = ComeForTheList();
        game.Run(.3f);
        // A tap at a screen position, made while Blocks may still be above zero; the press has to
        // be remembered or take effect regardless.
        game.Hand.Tap(ScreenPlace.RectOf(Find(button)).Centre);
        game.RunUntilShown(page);
        Assert.False(Shows("TruckNewRefitPanel"));
    }

    /// <summary>
    /// False lets the press span the end of the block, true starts it after the block; both have to
    /// win over the list.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Who_is_pressing_something_when_the_list_is_due_gets_that(bool hasBlockEnded)
    {
        using var game = ComeForTheList();
        game.Run(.7f);
        if (hasBlockEnded)
            game.RunUntil(static () => Blocks == 0);
        game.Hand.Press(ScreenPlace.RectOf(Find("widget_emailEntry/button")).Centre);
        game.RunUntil(static () => Blocks == 0);
        game.Run(.1f);
        // The release comes a tenth of a second after the block has ended, so the list falls due
        // while the button is held.
        game.Hand.Release();
        game.Run(1);
        Assert.Equal((true, false), (Shows("CommonFeedbackAndEmailPanel"), Shows("TruckNewRefitPanel")));
    }

    /// <summary>Such pages ask the server first.</summary>
    [Theory]
    [
        InlineData("btn_tasks", "CommonNewDailyTaskPanel"),
        InlineData("btn_gifts", "CargoPackPanel"),
        InlineData("ctn_shareEntrance/button", "ShareListPanel")
    ]
    public void Who_presses_an_entry_before_the_list_has_come_gets_its_page(string entry, string page)
    {
        using var game = ComeForTheList();
        game.Run(.7f); // The door has to be above the entries.
        game.Hand.Tap(ScreenPlace.RectOf(Find(entry)).Centre);
        game.RunUntil(() => Shows(page) || Shows("TruckNewRefitPanel"));
        Assert.True(Shows(page));
        // The list gets two more seconds to come up late over the page.
        game.Run(2);
        Assert.False(Shows("TruckNewRefitPanel"));
        game.AssertAllIsWell();
    }
}
