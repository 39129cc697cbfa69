/*
 * Drives a button with simulated fingers and checks which touches become clicks or long touches,
 * and how its scale and its click reports follow. A test creates a GameWorld first, then the
 * button through Button(), and lets time pass with Frame or Run between the steps of a Hand. Time
 * has to advance because shrinking, cool-down and long touch all depend on it. What the button
 * reports about its clicks gathers in one list, which starts empty since xUnit builds a new
 * instance for each test case.
 */
namespace Pelvane.Tests;

public class ButtonTests
{
    static readonly Vector2 Middle = new(540, 960);

    sealed class Panel : Component
    {
        public int Clicks;

        public void OnOk() => Clicks++;
    }

    readonly List<string> reports = [];

    /// <summary>
    /// Needs a living GameWorld, so the tests create that first. The subscription comes before the
    /// button is built, and the parent's name matters because it shows up in the reports as
    /// panel/btn.
    /// </summary>
    ScaleAniBtn_Zanth_Zanth Button(string name = "btn")
    {
        GameArchitecture.Interface.RegisterEvent<WebPostReportOperationEvent>(r => reports.Add($"{r.eventType} {r.key} {r.value}"));
        var panel = TestWorld.Box(TestWorld.Canvas(), "panel", Middle, new(800, 800));
        return TestWorld.Box(panel, name, Middle, new(200, 100)).Add<ScaleAniBtn_Zanth_Zanth>();
    }

    [Theory]
    [InlineData(true, 12, 1)] // 0.2 s apart
    [InlineData(true, 20, 2)]
    [InlineData(false, 1, 2)]
    public void A_second_click_counts_only_after_the_cool_down(bool cools, int frames, int expected)
    {
        using var game = new GameWorld();
        var (button, hand, clicks) = (Button(), new Hand(game.Frame), 0);
        button.HasClickCD_Zanth = cools;
        button.AddOnClickListener(() => clicks++);
        hand.Tap(Middle);
        game.Frame(frames);
        hand.Tap(Middle);
        Assert.Equal(expected, clicks);
    }

    [Theory]
    [InlineData(2, 1)]
    [InlineData(-2, 0)]
    public void A_click_on_the_rim_counts_although_the_button_shrinks_under_it(int inside, int expected)
    {
        using var game = new GameWorld();
        var (button, hand, clicks) = (Button(), new Hand(game.Frame), 0);
        button.AddOnClickListener(() => clicks++);
        // The button is 200 wide, so its edge lies 100 from the middle. With inside = 2 the finger
        // lands at 98: on the button at rest, but outside it once it has shrunk to .95, where the
        // edge is at 95.
        hand.Press(Middle + new Vector2(100 - inside, 0));
        game.Run(.3f);
        hand.Release();
        Assert.Equal(expected, clicks);
    }

    [Fact]
    public void A_long_touch_comes_once_and_no_click_after_it()
    {
        using var game = new GameWorld();
        var (button, hand, heard) = (Button(), new Hand(game.Frame), "");
        // The flag is negative: false is what lets long touches through.
        button.UnSupportLongTouch_Zanth = false;
        button.onLongTouch_Zanth.Add(() => heard += "long ");
        button.AddOnClickListener(() => heard += "click ");
        hand.Press(Middle);
        game.Run(2.5f);
        hand.Release();
        hand.Tap(Middle);
        Assert.Equal("long click ", heard);
    }

    [Fact]
    public void Two_fingers_make_no_click()
    {
        using var game = new GameWorld();
        var (button, clicks) = (Button(), 0);
        button.AddOnClickListener(() => clicks++);
        var (one, other) = (new Hand(game.Frame, 1), new Hand(game.Frame, 2));
        one.Press(Middle);
        other.Press(Middle + new Vector2(40, 0));
        // Both fingers are down before either goes up, so neither release may pass for a click of
        // its own.
        one.Release();
        other.Release();
        Assert.Equal(0, clicks);
    }

    [Fact]
    public void It_answers_when_disabled_grows_back_without_swelling_and_reports_who_listens()
    {
        using var game = new GameWorld();
        var (button, hand) = (Button(), new Hand(game.Frame));
        var panel = button.Transform.Parent!.Object.Add<Panel>();
        button.onClick_Zanth.Bind(new(panel, nameof(Panel.OnOk), []));
        button.Interactable = false;

        hand.Press(Middle);
        game.Run(.12f);
        Assert.Equal(.95f, button.Transform.LocalScale.X, 3);
        hand.Release();
        game.Run(.08f);
        Assert.InRange(button.Transform.LocalScale.X, .96f, 1);
        game.Run(.2f);
        Assert.Equal(1, button.Transform.LocalScale.X, 3);

        game.Run(.2f);
        button.AddOnClickListener(panel.OnOk);
        hand.Tap(Middle);
        // The first click ran the bound method alone, which gave 1. The second ran the bound
        // method and the listener added in code, which gives 3.
        Assert.Equal(3, panel.Clicks);
        string method = $"{typeof(Panel).FullName}.OnOk";
        Assert.Equal(["CommonBtnClick name panel/btn: Panel.OnOk", $"CommonBtnClick name panel/btn: Panel.OnOk,{method}"], reports);

        // This drops the listener added in code but not the bound method, so the next tap adds one
        // and gives 4.
        button.RemoveAllOnClickListener();
        Assert.Empty(button.GetRegisteredActionNames());
        game.Run(.4f);
        hand.Tap(Middle);
        Assert.Equal(4, panel.Clicks);
    }

    [Fact]
    public void Hidden_under_the_finger_it_comes_back_at_rest()
    {
        using var game = new GameWorld();
        var (button, hand, longs) = (Button(), new Hand(game.Frame), 0);
        button.UnSupportLongTouch_Zanth = false;
        button.onLongTouch_Zanth.Add(() => longs++);
        hand.Press(Middle);
        game.Run(.3f);
        button.Object.SetActive(false);
        // The finger goes up while the button is inactive. Hiding must therefore end the press, or
        // the button would come back shrunk or still waiting for a long touch.
        hand.Release();
        button.Object.SetActive(true);
        game.Run(2);
        Assert.Equal((1f, 0), (button.Transform.LocalScale.X, longs));
    }
}
