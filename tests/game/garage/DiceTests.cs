/*
 * Plays the garage's dice game through its buttons and checks which stakes a server table offers.
 * Three tests set the wrench count with Hold, open the panel from the garage and read labels,
 * wrenches and gems back; the last needs no garage and asks a DiceManager for the stakes after
 * loading tables. A roll costs wrenches and wins gems, so both counts are compared around it.
 */
using static Pelvane.Tests.GarageGame;
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

public sealed class DiceTests
{
    const string Panel = "GarageDicePanel",
        Question = "GarageDiceTipPanel";

    [Fact]
    public void The_die_rests_flat_on_the_face_that_is_paid_until_the_wrenches_run_out()
    {
        using var game = Start();
        // One wrench short of the unlock number, the button opens only a tip, not the panel.
        Hold(GamePropId.WrenchToken, GlobalFunc.instance.GetDiceUnlockWrenches() - 1);
        game.Tap("GarageMainPanel/diceBtn/button");
        Assert.True(Shows("CommonGarageTipPanel") && !Shows(Panel));

        Hold(GamePropId.WrenchToken, 700);
        game.Tap("GarageMainPanel/diceBtn/button");
        game.Tap($"{Panel}/reduceBetButton");
        Assert.Equal("50", Words($"{Panel}/stake"));
        game.Tap($"{Panel}/addBetButton");
        game.Tap($"{Panel}/diceButton");
        Assert.Equal("20–120", Words($"{Question}/won"));
        // The tick counts even though the question is then answered with no: nothing is paid here,
        // and the rolls below go through without being asked again.
        game.Tap($"{Question}/btn_noMoreReminder");
        game.Tap($"{Question}/btn_no");
        Assert.Equal(700, GamePropQuery.instance.Wrenches);

        var die = Find(Panel).Get<GarageDicePanel>()!.dice;
        // Seven rolls at a stake of 100 bring 700 wrenches to 0, with 600 left after the first.
        for (int left = 600; left >= 0; left -= 100)
        {
            int before = Gems;
            game.Tap($"{Panel}/diceButton");
            // The label counts up after the roll, so the gems are read only once it agrees with
            // the stored count and nothing blocks input.
            game.RunUntil(() => Blocks == 0 && Words($"{Panel}/widget_gem") == $"{Gems}");
            Assert.Equal((left, $"{Gems - before}"), (GamePropQuery.instance.Wrenches, die.TopText));
            // Single throws unless exactly one of the six faces is marked as drawn.
            Assert.Equal(
                die.TopText,
                Words($"{Panel}/face{Enumerable.Range(1, 6).Single(static face => Shows($"{Panel}/face{face}/drawn"))}")
            );
            // Only a die lying flat has its centre half an edge above the table; one tipped on an
            // edge or corner would be higher.
            Assert.Equal(DiceMesh.Half, DiceMesh.RestingHeight(die.body.Transform.Rotation), tolerance: .0001f);
        }

        int won = Gems;
        game.Tap($"{Panel}/diceButton");
        game.RunUntilShown("TruckLackPassesPanel");
        Assert.Equal(won, Gems);
    }

    [Fact]
    public void Enter_pressed_twice_quickly_does_not_answer_the_question_that_it_opens()
    {
        using var game = Start();
        Hold(GamePropId.WrenchToken, 700);
        game.Tap("GarageMainPanel/diceBtn/button");
        game.RunUntilReady($"{Panel}/diceButton");
        Engine.Input.Choice.GoTo(Find($"{Panel}/diceButton"));
        // Six presses fall within about .75 s. One of them opens the question, and the later ones
        // must neither answer it nor pay.
        for (int press = 0; press < 6; press++)
        {
            game.Hand.Key(Key.Enter);
            game.Run(press == 0 ? .25f : .1f);
        }
        game.Run(1);
        Assert.Equal((true, 700), (Shows(Question), GamePropQuery.instance.Wrenches));
        // After a pause of a second the same key does answer, and the stake of 100 is paid.
        game.Hand.Key(Key.Enter);
        game.Run(1);
        Assert.Equal((false, 600), (Shows(Question), GamePropQuery.instance.Wrenches));
    }

    [Fact]
    public void Wrenches_bought_while_the_panel_is_open_open_higher_stakes()
    {
        using var game = Start();
        Hold(GamePropId.WrenchToken, 30);
        game.Tap("GarageMainPanel/diceBtn/button");
        game.Tap($"{Panel}/addBetButton");
        Assert.Equal("25", Words($"{Panel}/stake"));
        Hold(GamePropId.WrenchToken, 130);
        // Hold has already announced the count with isSmooth false; the open panel must also cope
        // with the smooth kind.
        GamePropController.instance.SendPropChangeEventCommand(GamePropId.WrenchToken, isSmooth: true);
        game.Tap($"{Panel}/addBetButton");
        Assert.Equal("50", Words($"{Panel}/stake"));
        Assert.True(Shows($"{Panel}/note"));
        Hold(GamePropId.WrenchToken, 10_000);
        GamePropController.instance.SendPropChangeEventCommand(GamePropId.WrenchToken, isSmooth: true);
        game.Frame();
        Assert.False(Shows($"{Panel}/note"));
    }

    [Fact]
    public void A_table_from_the_server_with_a_tier_that_draws_no_face_is_refused()
    {
        using var game = new CardGame();
        GamePropController.instance.SetPropCountCommand(GamePropId.WrenchToken, 1200);
        // The first tier has a number but no weight. The weights of the second add up to 3, yet
        // one is negative.
        foreach (string wrong in new[] { """{"bet":20,"side1Num":5}""", """{"bet":30,"side1Weight":5,"side2Weight":-2}""" })
        {
            GarageFunc.Instance.UpdateDiceConfig(
                """
                {"data":{
                  "1":{"bet":10,"side1Num":5,"side1Weight":1},
                  "2":{"bet":40,"unlockNum":1200,"side6Num":9,"side6Weight":1},
                  "3":{"bet":50,"unlockNum":1201,"side1Weight":1}}}
                """
            );
            // With three dollar signs only triple braces insert a value, so the last two braces
            // are plain JSON.
            GarageFunc.Instance.UpdateDiceConfig($$$"""{"data":{"1":{{{wrong}}}}}""");
        }
        // Bet 10 names no unlockNum and bet 40 needs exactly the 1200 wrenches held, so both are
        // offered; bet 50 needs 1201.
        Assert.Equal([10, 40], new DiceManager().GetBetCounts());
    }
}
