using GameFramework.Runtime.Kits.UIKit;
using Zanth;
using Zanth.Game.UI;

namespace Pelvane.Tests;

public sealed class GuidePanelTests : IDisposable
{
    readonly ShellGame game = new();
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

    [Theory]
    [InlineData(true)] // the player touches it
    [InlineData(false)] // the guide closes by itself
    public void What_a_guide_lifts_goes_back_where_it_was(bool byTouch)
    {
        game.Open<GameLosePanel>(UICfg.GameLosePanel);
        var (parent, index, place, size) = Where(ShellGame.Find(UICfg.GameLosePanel, "question"));
        var button = ShowStep();
        Assert.NotEqual(parent, button.Parent);
        Assert.Equal((place, size), (Where(button).Place, Where(button).Size));

        if (byTouch)
            game.Tap(UICfg.GuidePanel, "question");
        else
            UIKit.ClosePanel(UICfg.GuidePanel);
        game.Run(1);
        Assert.Equal((parent, index, place, size), Where(button));
        Assert.Equal(byTouch ? [new("step", endAll: false)] : [], ends);

        static (Transform? Parent, int Index, Vector3 Place, Vector2 Size) Where(RectTransform t) =>
            (t.Parent, t.Index, t.Position, t.Size);
    }

    [Fact]
    public void A_step_whose_button_is_gone_is_given_up()
    {
        ShowStep().Object.Destroy();
        game.Run(1);
        Assert.Equal([new("step", endAll: true)], ends);
        Assert.False(UIKit.IsOpen(UICfg.GuidePanel));
    }
}
