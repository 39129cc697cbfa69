/*
 * Plays short stories through StoryManager and checks the panel's lines, speakers and timing as
 * well as the events around each story. The constructor ships one vehicle's configs, adds a shared
 * role table and records story events in heard. Start writes its close callback to the same list,
 * so AssertToldOnce can compare start, end and callback as one ordered sequence.
 */
namespace Pelvane.Tests;

public sealed class StoryTests : IDisposable
{
    const string Panel = UICfg.StoryPanel,
        Question = UICfg.CommonQuestionTipPanel,
        Figures = "common/UI/texture/story/";

    /// <summary>A line that takes more than a second to type.</summary>
    const string Long = "A line that goes on and on, for so long that a hasty reader would like to see it all at once, please.";

    /// <summary>
    /// Each story row holds a role, a side and the words; "torn" lacks the side. In a raw string
    /// with three dollar signs, three braces in a row are special, hence the space before the last
    /// one.
    /// </summary>
    readonly ShellGame game = new(
        null,
        Config("step", """{"1": {"buildid": 1, "StoryID": "talk"}, "2": {"buildid": 2, "StoryID": "last"}}"""),
        Config(
            "role",
            $$$"""
            {"data": {"ann": {"nameKey": "Ann", "nameColor": 2, "avatarPath": "{{{Figures}}}june_calm"},
                      "ann_glad": {"nameKey": "Ann", "nameColor": 2, "avatarPath": "{{{Figures}}}june_glad"},
                      "bob": {"nameKey": "Bob", "avatarPath": "{{{Figures}}}bruno_calm"}} }
            """
        ),
        Config(
            "story",
            $$$"""
            {"data": {"talk": {"storyData": [["ann", "1", "{{{Long}}}"], ["ann_glad", "1", "two"], ["bob", "2", "three"], ["cy", "1", "four"]]},
                      "last": {"storyData": [["ann", "1", "one"]]},
                      "stranger": {"storyData": [["ann", "1", "one"], ["nobody", "2", "two"]]},
                      "torn": {"storyData": [["ann", "one"]]},
                      "silent": {"storyData": []}} }
            """
        )
    );

    readonly List<string> heard = [];

    public StoryTests()
    {
        new SceneObject("watcher").Add<CommonPhysicsPanel>();
        // The shared roles supply "cy", whom the vehicle's own table lacks. "bob" is in both, so
        // the third line of "talk" shows which table wins.
        ConfigFunc.instance.SaveConfig(
            "role",
            $$$"""{"data": {"cy": {"nameKey": "Cy", "avatarPath": "{{{Figures}}}milo_calm"}, "bob": {"nameKey": "Not the vehicle's own Bob"}} }"""
        );
        GameArchitecture.Interface.RegisterEvent<StoryStartEvent>(e => heard.Add("start " + e.storyId));
        GameArchitecture.Interface.RegisterEvent<StoryEndEvent>(e => heard.Add("end " + e.storyId));
    }

    public void Dispose() => game.Dispose();

    static (string, AssetKind, byte[]) Config(string name, string json) =>
        Shipping.Written(AssetPath.WithoutExtension(TruckFunc.GetTruckConfigPath(1, name)), json);

    static StoryPanel Shown => (StoryPanel)UIKit.GetPanel(Panel)!;

    void Start(string id) =>
        StoryManager.Instance.StartStroy(
            UILevel.TruckGuideOrStory,
            new()
            {
                truckId = 1,
                storyId = id,
                closeCallback = () => heard.Add("after " + id),
            }
        );

    void AssertToldOnce(params string[] ids) =>
        Assert.Equal(ids.SelectMany(static id => new[] { "start " + id, "end " + id, "after " + id }), heard);

    /// <summary>Describes the visible characters, with the speaker in capitals.</summary>
    static string Stage() =>
        string.Join(
            ' ',
            new[] { Shown.img_roleLeft, Shown.img_roleRight }.Select(static figure =>
                figure.Object.Get<CanvasGroup>()!.Alpha < 1 ? "-"
                : Path.GetFileName(figure.Sprite!.Name) is var name && figure.Color == Color.White ? name.ToUpperInvariant()
                : name
            )
        );

    /// <summary>
    /// Two seconds let the long line finish, so each tap turns the page instead of completing the
    /// text. The limit of 9 ends the loop if the panel does not close.
    /// </summary>
    [Fact]
    public void Lines_come_in_order_each_with_its_speaker()
    {
        Start("talk");
        var seen = new List<string>();
        while (UIKit.IsOpen(Panel) && seen.Count < 9)
        {
            game.Run(2);
            seen.Add($"{Stage()} | {Shown.text_roleName.Value}: {Shown.text_words.Value}");
            game.Tap(Panel, "box");
        }
        Assert.Equal(
            [
                $"JUNE_CALM - | Ann: {Long}",
                "JUNE_GLAD - | Ann: two",
                "june_glad BRUNO_CALM | Bob: three",
                "MILO_CALM bruno_calm | Cy: four",
            ],
            seen
        );
        AssertToldOnce("talk");
        Assert.Equal(0, game.Errors);
    }

    [Fact]
    public void A_hasty_reader_misses_no_line()
    {
        Start("talk");
        game.Run(.4f);
        Assert.InRange(Shown.text_words.ShownLetters!.Value, 1, Long.Length - 1);
        var whole = new List<string>();
        // A click completes the line being typed or, if it is whole, goes on, so a click in each
        // frame would expose a skipped line. ShownLetters is null once a line is whole.
        for (int frame = 0; frame < 200 && UIKit.IsOpen(Panel); frame++)
        {
            if (Shown.text_words is { ShownLetters: null, Value: var words } && !whole.Contains(words))
                whole.Add(words);
            Shown.OnClickNext();
            game.Frame();
        }
        Assert.Equal([Long, "two", "three", "four"], whole);
        AssertToldOnce("talk");
    }

    [Fact]
    public void A_delayed_story_appears_before_its_first_line_is_typed()
    {
        StoryManager.Instance.StartStroy(
            UILevel.TruckGuideOrStory,
            new()
            {
                truckId = 1,
                storyId = "last",
                delay = 1,
            }
        );
        float Alpha() => Shown.Object.Get<CanvasGroup>()!.Alpha;
        // At .8 s the delay of 1 s still runs; at 1.8 s the panel is opaque and the words are
        // there.
        game.Run(.8f);
        Assert.Equal((0, false), (Alpha(), Shown.text_words.Value == "one"));
        game.Run(1);
        Assert.Equal((1, true), (Alpha(), Shown.text_words.Value == "one"));
    }

    [Fact]
    public void Somebody_who_goes_on_speaking_stays_where_they_are()
    {
        Start("talk");
        game.Run(3);
        Shown.OnClickNext();
        // The next role is "ann_glad", but name and side stay the same, so no entrance may play.
        Assert.False(Shown.ani_all.IsPlaying());
        Assert.Equal("two", Shown.text_words.Value);
    }

    /// <summary>
    /// Only the empty id counts as no error. "stranger" has a sound first line, so the check must
    /// cover the whole story before the panel opens. The events and the callback come even then, so
    /// a waiting caller can go on.
    /// </summary>
    [Theory]
    [InlineData("", 0)]
    [InlineData("unknown", 1)]
    [InlineData("stranger", 1)]
    [InlineData("torn", 1)]
    [InlineData("silent", 1)]
    public void A_story_that_cannot_be_told_ends_at_once(string id, int errors)
    {
        Start(id);
        Assert.False(UIKit.IsOpen(Panel));
        AssertToldOnce(id);
        Assert.Equal(errors, game.Errors);
    }

    [Fact]
    public void A_story_that_is_cut_short_still_calls_back()
    {
        Start("talk");
        // Starting a second story ends the first, whose callback must come before the next start.
        Start("last");
        UIKit.CloseAllPanel();
        game.Run(1);
        AssertToldOnce("talk", "last");
    }

    /// <param name="doings">One letter for each story: s skips the first story, l skips the last one and r reads one to its end.</param>
    /// <param name="askedAt">The index of the letter after which the question opens, or -1.</param>
    [Theory]
    [InlineData("ssss", 1)]
    [InlineData("srsrs", -1)]
    [InlineData("slls", 3)]
    public void The_second_skip_in_a_row_asks_once(string doings, int askedAt)
    {
        // In "slls" the first s is one skip, the two skips of the last story neither add to it nor
        // reset it, and the final s is the second, at index 3. In "srsrs" each story that is read
        // resets the count. In "ssss" the question opens at index 1 and, once declined with
        // Escape, not again.
        foreach (var (index, doing) in doings.Index())
        {
            string id = doing == 's' ? "talk" : "last";
            heard.Clear();
            Start(id);
            game.Run(1);
            game.Tap(Panel, doing == 'r' ? "box" : "btn_skip");
            Assert.Equal(index == askedAt, UIKit.IsOpen(Question));
            if (index == askedAt)
            {
                Assert.DoesNotContain("after " + id, heard);
                game.PressEscape();
            }
            AssertToldOnce(id);
        }
        Assert.True(StoryManager.Instance.CanShowStory());
    }

    [Fact]
    public void Who_says_yes_hears_no_more_stories()
    {
        for (int skip = 0; skip < 2; skip++)
        {
            Start("talk");
            game.Run(1); // What comes by itself takes no press at once.
            game.PressEscape();
        }
        ((CommonQuestionTipPanel)UIKit.GetPanel(Question)!).OnClickYes();
        // After a yes the panel stays shut, but start, end and callback still come. The restart
        // shows that the choice is stored.
        Start("last");
        Assert.False(UIKit.IsOpen(Panel));
        AssertToldOnce("talk", "talk", "last");
        game.Restart();
        Assert.False(StoryManager.Instance.CanShowStory());
    }

    [Fact]
    public void A_second_touch_on_a_closing_panel_is_no_second_skip()
    {
        Start("talk");
        game.Run(1);
        var (hand, skip) = (new Hand(game.Frame), ShellGame.Find(Panel, "btn_skip"));
        // Without the pause between clicks the button itself would take both taps, so the closing
        // panel has to ignore the second. The button must still be alive then, or the tap would
        // prove nothing.
        skip.Object.Get<Zanth.Game.UI.ScaleAniBtn_Zanth_Zanth>()!.HasClickCD_Zanth = false;
        hand.Tap(skip.Position.AsVector2());
        Assert.True(skip.IsAlive());
        hand.Tap(skip.Position.AsVector2());
        game.Run(1);
        Assert.False(UIKit.IsOpen(Question));
        AssertToldOnce("talk");
    }
}
