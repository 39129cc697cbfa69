/*
 * Presses one spot again and again, by mouse or with Enter, while panels and scenes change beneath
 * it. Hammer settles its target before the first press and does not look again, so later presses
 * meet whatever has come to that place. Each test then checks through events, the player's place
 * and his wrenches that only the first intended action took effect.
 */
using static Pelvane.Tests.HallGame;
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

/// <summary>Whoever goes on pressing where he has begun, wherever that has led meanwhile, pays for nothing else and begins no deal.</summary>
public sealed class HammeringTests
{
    /// <summary>
    /// At the paces used below this makes 8 to 18 seconds of pressing, which goes on well after the
    /// first press has done its work.
    /// </summary>
    const int Presses = 40;

    /// <summary>
    /// With 500 wrenches the player could pay for several things, so a lack of money cannot hide an
    /// unwanted purchase.
    /// </summary>
    static HallGame Start() =>
        new(static () =>
        {
            Work(1, stepsLeft: 19);
            Career.Wrenches = 500;
        });

    /// <summary>Presses what lies there with the mouse, or chooses it and presses Enter.</summary>
    static void Hammer(HallGame game, string path, bool isKey, float pause)
    {
        // Taken once, since the control may move or vanish after the first press.
        var place = ScreenPlace.RectOf(Find(path)).Centre;
        // Enter works on the chosen control, so the choice is first moved to the control that a
        // click at this place would reach.
        if (isKey)
            Engine.Input.Choice.GoTo(Input.ClickedBy(Engine.Input.Hits.At(place, out _))!);
        for (int press = 1; press <= Presses; press++)
        {
            if (isKey)
                game.Hand.Key(Key.Enter);
            else
            {
                // The click count rises from 1 to 40, as in one long series of quick clicks. The
                // frame in between keeps press and release apart; the release is handled during
                // the pause.
                Engine.Input.Add(new(InputKind.PointerDown, place, Clicks: press));
                game.Frame();
                Engine.Input.Add(new(InputKind.PointerUp, place));
            }
            game.Run(pause);
        }
    }

    [Theory]
    [InlineData(false, .2f), InlineData(false, .42f), InlineData(true, .2f), InlineData(true, .45f)]
    public void On_a_row_of_the_refit_list(bool isKey, float pause)
    {
        using var game = Start();
        var done = Listen<TruckStepCompleteEvent>();
        game.Tap("refitBtn");
        game.RunUntilReady("TruckNewRefitPanel/btn_refit");
        game.Run(1); // The list comes to rest.
        Hammer(game, "TruckNewRefitPanel/btn_refit", isKey, pause);
        // Exactly one step is done, and the player is still in the hall and not on his way to a
        // deal.
        Assert.Equal((1, ProcedureState.TruckEnter, false), (done.Count, PlayerPlace.Now, PlayerPlace.IsLeavingForGame));
    }

    [Theory]
    [InlineData(false, .2f), InlineData(false, .42f), InlineData(true, .2f), InlineData(true, .45f)]
    public void On_the_button_that_takes_an_option(bool isKey, float pause)
    {
        // Ten steps left instead of the nineteen of Start, because here the first row leads to a
        // choice between options.
        using var game = new HallGame(static () =>
        {
            Work(1, stepsLeft: 10);
            Career.Wrenches = 500;
        });
        var done = Listen<TruckStepCompleteEvent>();
        game.Tap("refitBtn");
        game.Tap("TruckNewRefitPanel/row_1/btn_refit");
        game.RunUntilReady("TruckMultiSelectOnePanel/ConfirmButton");
        Hammer(game, "TruckMultiSelectOnePanel/ConfirmButton", isKey, pause);
        Assert.Equal((1, ProcedureState.TruckEnter, false), (done.Count, PlayerPlace.Now, PlayerPlace.IsLeavingForGame));
    }

    [Theory]
    [InlineData(false, .2f), InlineData(false, .42f), InlineData(true, .2f), InlineData(true, .45f)]
    public void On_the_button_that_leads_to_the_table(bool isKey, float pause)
    {
        using var game = Start();
        var deals = Listen<KlondikeDealCardsEventArgs>();
        var moves = Listen<KlondikeMoveCardsEventArgs>();
        Hammer(game, "TruckMainPanel/enterGameBtn", isKey, pause);
        // The presses that go on after the arrival must neither deal again nor move a card.
        Assert.Equal((1, 0, ProcedureState.GameEnter), (deals.Count, moves.Count, PlayerPlace.Now));
    }

    [Theory]
    [InlineData(false, .2f), InlineData(false, .42f), InlineData(true, .2f), InlineData(true, .45f)]
    public void Through_a_story(bool isKey, float pause)
    {
        using var game = Start();
        // When the story closes, the main panel returns under the same spot. The presses still to
        // come must then open no refit list, spend no wrenches and start no deal.
        StoryManager.Instance.StartStroy(
            UILevel.TruckGuideOrStory,
            new()
            {
                truckId = 1,
                storyId = "1_1",
                closeCallback = Panel.ShowMainUI,
            }
        );
        game.Run(1);
        Hammer(game, "StoryPanel/box", isKey, pause);
        Assert.Equal((false, ProcedureState.TruckEnter, 500), (Shows("StoryPanel"), PlayerPlace.Now, Career.Wrenches));
        Assert.False(PlayerPlace.IsLeavingForGame || Shows("TruckNewRefitPanel"));
    }
}
