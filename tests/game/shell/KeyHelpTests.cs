/*
 * Compares the key help with the buttons and pages it belongs to. The first test starts no game:
 * it reads two prefab files through Uses and Value and matches their rows by key. The other two
 * start a game, press F1 and look at CommonRulePanel, and they wait until a control is ready
 * before they check or tap, because panels need frames to arrive.
 */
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
        // A row shows its pressed letter if it has one, else the English text stored under its
        // nameKey. A key listed twice makes ToDictionary throw, which fails the test too.
        var help = Uses("common/CommonRulePanel.xml", "common/UI/prefab/common/rule_key")
            .ToDictionary(
                static row => Value(row, "key"),
                row => Value(row, "pressed") is not "" and var letter ? letter : (string?)names[Value(row, "nameKey")]!["en"]
            );
        var buttons = Uses("main/MainPanel.xml", "common/kit/tool").Where(static button => Value(button, "keys") != "").ToList();
        // Assert.All passes on an empty list, so without this line a renamed template would let
        // the test succeed with nothing compared.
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
        // The first Escape closed the help, so this one finds the table bare and brings up the
        // question.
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
        // Two steps back from the keys: first to rule_7, then to rule_6.
        game.Tap("CommonRulePanel/LeftArrow");
        game.Tap("CommonRulePanel/LeftArrow");
        Assert.True(RunningGame.Shows("CommonRulePanel/rule_6"));
        game.AssertAllIsWell();
    }

    static IEnumerable<XElement> Uses(string file, string template) =>
        XDocument
            .Load(SourceContent.PathOf($"common/UI/prefab/{file}"))
            .Descendants("Use")
            .Where(use => Value(use, "template") == template);

    static string Value(XElement element, string name) => element.Attribute(name)?.Value ?? "";
}
