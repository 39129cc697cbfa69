using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

public class PanelCountersTests
{
    /// <summary>With a wand in hand, nothing costs wrenches, and their counter is hidden.</summary>
    [Theory]
    [InlineData(1080, 1920), InlineData(1920, 1080)]
    public void At_a_dead_end_the_gems_stay_where_the_table_has_them(int width, int height)
    {
        using var game = TableInGame.Start(level: 30);
        Engine.Resize(new(width, height));
        GamePropController.instance.SetPropCountCommand(GamePropId.Magic, 1);
        UIKit.OpenPanel(UICfg.GameLosePanel);
        game.RunUntilReady("GameLosePanel/btn_free");
        Assert.False(Shows("GameLosePanel/widget_wrenchToken"));
        Assert.Equal(PlaceOf("MainPanel"), PlaceOf("GameLosePanel"));
    }

    static Vector3 PlaceOf(string panel) => Find($"{panel}/widget_gem/img_icon").Transform.Position;
}
