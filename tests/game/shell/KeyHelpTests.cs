using System.Text.Json.Nodes;
using System.Xml.Linq;

namespace Pelvane.Tests;

public class KeyHelpTests
{
    /// <summary>The buttons declare their keys, and the help must not tell of others.</summary>
    [Fact]
    public void The_help_names_the_keys_that_the_buttons_of_the_table_have()
    {
        var names = JsonNode.Parse(File.ReadAllText(SourceContent.PathOf("texts/card_table.json")))!;
        var help = Uses("common/CommonRulePanel.xml", "common/UI/prefab/common/rule_key")
            .ToDictionary(
                static row => Value(row, "key"),
                row => Value(row, "pressed") is not "" and var letter ? letter : (string?)names[Value(row, "nameKey")]!["en"]
            );
        var buttons = Uses("main/MainPanel.xml", "common/kit/tool").Where(static button => Value(button, "keys") != "").ToList();
        Assert.NotEmpty(buttons);
        Assert.All(buttons, button => Assert.Equal(Value(button, "keys"), help[Value(button, "key")]));
    }

    [Fact]
    public void F1_shows_the_keys_but_not_behind_the_question_whether_to_leave()
    {
        using var game = new FeatureGame(static () => HallGame.Work(truckId: 1, stepsLeft: 5));
        game.Hand.Key(Key.F1);
        game.RunUntilReady("CommonRulePanel/LeftArrow");
        Assert.True(RunningGame.Shows("CommonRulePanel/keys"));
        game.Escape();
        game.RunUntilGone("CommonRulePanel");
        game.Escape();
        game.RunUntilReady("CommonQuitGameTipPanel/btn_yes");
        game.Hand.Key(Key.F1);
        game.Run(.5f);
        Assert.False(RunningGame.Shows("CommonRulePanel"));
        game.AssertAllIsWell();
    }

    [Fact]
    public void F1_shows_the_rules_of_the_block_puzzle_there_between_those_of_the_cards_and_the_keys()
    {
        using var game = BlockGame.InHall();
        game.Enter().UntilPlayable();
        game.Hand.Key(Key.F1);
        game.RunUntilReady("CommonRulePanel/RightArrow");
        Assert.True(RunningGame.Shows("CommonRulePanel/rule_7"));
        Assert.Contains($"{BlockGameDef.clearAllBlockScore}", RunningGame.Words("CommonRulePanel/Explain"));
        game.Tap("CommonRulePanel/RightArrow");
        Assert.True(RunningGame.Shows("CommonRulePanel/keys"));
        game.Tap("CommonRulePanel/LeftArrow");
        game.Tap("CommonRulePanel/LeftArrow");
        Assert.True(RunningGame.Shows("CommonRulePanel/rule_6"));
        game.AssertAllIsWell();
    }

    [Fact]
    public void Home_leads_to_the_workshop_from_whatever_covers_it()
    {
        using var game = new FeatureGame(static () => HallGame.Work(truckId: 1, stepsLeft: 5));
        game.Tap("TruckMainPanel/refitBtn");
        AssertLeadsHomeFrom("TruckNewRefitPanel");
        game.Tap("tab_vehicles/btn_menuItem");
        game.RunUntilReady("TruckMenuTruckListPanel");
        CardGame.Send(new TruckPreviewEvent(1));
        AssertLeadsHomeFrom("TruckPreviewPanel");
        Assert.False(RunningGame.Shows("TruckMenuTruckListPanel"));
        CardGame.Send(new TruckPreviewEvent(1));
        game.Tap("TruckPreviewPanel/btn_refit");
        AssertLeadsHomeFrom("TruckPreviewPanel/btn_return");
        game.AssertAllIsWell();

        void AssertLeadsHomeFrom(string page)
        {
            game.RunUntilShown(page);
            game.Run(1);
            var landing = UIRoot.Instance.BlockClicks(UIRoot.Instance, keepsClick: true); // As while a gift's wrenches fly.
            game.Hand.Key(Key.Home);
            game.Run(.3f);
            landing.Release();
            game.RunUntilReady("TruckMainPanel/enterGameBtn");
            game.Run(1);
            Assert.False(RunningGame.Shows(page));
        }
    }

    [Fact]
    public void Home_leads_to_the_workshop_also_while_the_door_hides_the_coming_of_another_truck()
    {
        using var game = new HallGame(static () => HallGame.Work(truckId: 1, stepsLeft: 5));
        game.Tap("tab_vehicles/btn_menuItem");
        game.RunUntilReady("TruckMenuTruckListPanel");
        CardGame.Send(new TruckPreviewEvent(1));
        game.RunUntilShown("RollerDoorPanel/root");
        game.Hand.Key(Key.Home);
        game.RunUntilHallIsBack();
    }

    /// <param name="seconds">How long the work has gone on.</param>
    [Theory, InlineData(.1f), InlineData(1.5f)]
    public void Home_leads_to_the_workshop_when_a_bought_piece_is_in_its_place(float seconds)
    {
        using var game = GarageGame.Start();
        game.OpenPicker(4);
        game.Preview(402);
        game.Tap($"{GarageGame.Picker}/buyButton");
        game.Run(seconds);
        game.Hand.Key(Key.Home);
        game.RunUntilHallIsBack();
        Assert.False(GarageGame.Manager.InGarage);
        Assert.Equal(402, GarageGame.Saved.decoration[4]);
        game.AssertAllIsWell();
    }

    [Theory, InlineData(.1f), InlineData(1.5f)]
    public void Home_leads_to_the_workshop_when_a_step_of_the_refit_is_done(float seconds)
    {
        using var game = new HallGame(static () =>
        {
            GarageGame.Reach(level: 5);
            Career.Wrenches = 100;
        });
        game.Tap("TruckMainPanel/refitBtn");
        game.Tap("TruckNewRefitPanel/btn_refit");
        game.Tap("TruckMultiSelectOnePanel/ConfirmButton");
        game.RunUntil(static () => HallGame.Hall.CurTruck!.IsRefitting);
        game.Run(seconds);
        game.Hand.Key(Key.Home);
        game.RunUntilHallIsBack();
        game.AssertAllIsWell();
    }

    [Theory, InlineData(SceneRes.Truck, 0), InlineData(SceneRes.TruckDisplay, 0), InlineData(SceneRes.TruckDisplay, 5)]
    public void Home_leads_from_a_drive_seen_again_to_the_workshop(string scene, float seconds)
    {
        using var game = new HallGame(static () =>
        {
            HallGame.Work(1, stepsLeft: 0);
            HallGame.Own(2);
        });
        CardGame.Send(new TruckPreviewEvent(1));
        game.Tap("TruckPreviewPanel/btn_review");
        game.RunUntil(() => Engine.Scenes.Active.Name == scene);
        game.Run(seconds);
        game.Hand.Key(Key.Home);
        game.RunUntilHallIsBack();
        Assert.Equal([2], HallGame.OnPlate);
    }

    [Theory, InlineData(UICfg.MainSettingPanel), InlineData(UICfg.GameNewResultPanel), InlineData(UICfg.GameLosePanel)]
    public void Home_leads_from_the_table_to_the_workshop_whatever_covers_it(string page)
    {
        using var game = TableInGame.Start(level: 5);
        UIKit.OpenPanel(page, uiData: page == UICfg.GameNewResultPanel ? new GameResultPanelData { isWin = true } : null);
        game.Run(3);
        game.Hand.Key(Key.Home);
        game.RunUntilHallIsBack();
        game.AssertAllIsWell();
    }

    static IEnumerable<XElement> Uses(string file, string template) =>
        XDocument
            .Load(SourceContent.PathOf($"common/UI/prefab/{file}"))
            .Descendants("Use")
            .Where(use => Value(use, "template") == template);

    static string Value(XElement element, string name) => element.Attribute(name)?.Value ?? "";
}
