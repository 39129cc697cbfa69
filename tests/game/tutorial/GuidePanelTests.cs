/*
 * Checks that the guide panel gives back what it borrows: it moves a highlighted button out of
 * another panel and must restore its parent and sibling index however the guide ends. ShowStep
 * opens the lose panel, lays a guide over its "question" button and returns that button, so that
 * the tests can follow it. The end events gathered in the list tell a step that was finished from
 * one that was given up.
 */
namespace Pelvane.Tests;

public sealed class GuidePanelTests : IDisposable
{
    readonly ShellGame game = new();
    /// <summary>
    /// xUnit builds a new instance for every case, so this list holds the events of one case only.
    /// </summary>
    readonly List<GuideEndEvent> ends = CardGame.Listen<GuideEndEvent>();

    public void Dispose() => game.Dispose();

    RectTransform ShowStep()
    {
        game.Open<GameLosePanel>(UICfg.GameLosePanel);
        var button = ShellGame.Find(UICfg.GameLosePanel, "question");
        UIKit.OpenPanel(
            UICfg.GuidePanel,
            UILevel.PopUI,
            uiData: new GuidePanelData
            {
                guideId = "step",
                desKey = "guide_001",
                allRect = [button],
                allBtn = [button.Object.Get<ScaleAniBtn_Zanth_Zanth>()!],
            }
        );
        game.Run(1);
        return button;
    }

    public enum End
    {
        Touch,
        Escape,
        Close,
        NextStep,
        OwnerCloses,
    }

    /// <summary>
    /// endAll is the flag expected in the single end event; null means that no event may come at
    /// all. Touch expects [("step", false)], whereas Escape must return the button silently.
    /// </summary>
    [Theory]
    [InlineData(End.Touch, false)]
    [InlineData(End.Escape, null)]
    [InlineData(End.Close, null)]
    [InlineData(End.NextStep, null)]
    [InlineData(End.OwnerCloses, true)]
    public void What_a_guide_lifts_goes_back_where_it_was(End end, bool? endAll)
    {
        var owner = game.Open<GameLosePanel>(UICfg.GameLosePanel);
        var (parent, index, place, size) = Where(ShellGame.Find(UICfg.GameLosePanel, "question"));
        var button = ShowStep();
        // Lifting changes the parent but not the place or size, so the player sees the button stay
        // where it was.
        Assert.NotEqual(parent, button.Parent);
        Assert.Equal((place, size), (Where(button).Place, Where(button).Size));

        switch (end)
        {
            case End.Touch:
                game.Tap(UICfg.GuidePanel, "question");
                break;
            case End.Escape:
                ((GuidePanel)UIKit.GetPanel(UICfg.GuidePanel)!).OnBackKey();
                break;
            case End.Close:
                UIKit.ClosePanel(UICfg.GuidePanel);
                break;
            // A step without buttons replaces the first one while the panel is still open, which
            // must also return the button.
            case End.NextStep:
                UIKit.OpenPanel(UICfg.GuidePanel, uiData: new GuidePanelData());
                break;
            case End.OwnerCloses:
                UIKit.ClosePanel(owner);
                game.Run(TestWorld.Step);
                break;
        }
        Assert.Equal((parent, index), (button.Parent, button.Index));
        if (end != End.OwnerCloses)
            Assert.Equal((place, size), (Where(button).Place, Where(button).Size));
        Assert.Equal(endAll is { } isGivenUp ? [new("step", isGivenUp)] : [], ends);

        static (Transform? Parent, int Index, Vector3 Place, Vector2 Size) Where(RectTransform t) =>
            (t.Parent, t.Index, t.Position, t.Size);
    }

    [Fact]
    public void A_step_whose_button_is_gone_is_given_up()
    {
        // With its target destroyed the step can never be followed, so the guide has to notice by
        // itself and close.
        ShowStep().Object.Destroy();
        game.Run(1);
        Assert.Equal([new("step", endAll: true)], ends);
        Assert.False(UIKit.IsOpen(UICfg.GuidePanel));
    }

    [Fact]
    public void What_a_guide_lifts_hides_below_a_question_as_its_panel_does()
    {
        var button = ShowStep();
        UIKit.OpenPanel(UICfg.CommonQuestionTipPanel, UILevel.Net, uiData: new CommonQuestionTipPanelData(static () => { }));
        game.Run(1);
        // The parent is now the guide's own container. A missing CanvasGroup gives null, which
        // equals neither 0 nor 1, so it fails the test too.
        Assert.Equal(0, button.Parent!.Object.Get<CanvasGroup>()?.Alpha);
        UIKit.ClosePanel(UICfg.CommonQuestionTipPanel);
        game.Run(1);
        Assert.Equal(1, button.Parent.Object.Get<CanvasGroup>()?.Alpha);
    }
}
