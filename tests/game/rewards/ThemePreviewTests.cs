/*
 * Opens the theme panel over a running table game and checks its opening position, its layout in a
 * narrow wide window and a download that is still under way when its cell goes out of view. Open
 * shows the panel and lets a second pass, and CellOf then finds a theme's cell by id.
 */
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

public class ThemePreviewTests
{
    static ThemePanel Open(FeatureGame game)
    {
        var panel = (ThemePanel)UIKit.OpenPanel(UICfg.ThemePanel)!;
        game.Run(1);
        return panel;
    }

    /// <summary>
    /// Gives null when no cell has the id, which is what the first test checks for.
    /// </summary>
    static ThemeBgItem? CellOf(ThemePanel panel, string id) => panel.Object.GetAllInChildren<ThemeBgItem>().Find(cell => cell.mId == id);

    [Fact]
    public void The_panel_opens_on_the_chosen_table_even_if_it_is_the_last()
    {
        using var game = TableInGame.Start();
        string last = ThemeFunc.instance.GetAllThemeDataByThemeType(ThemeType.Bg)[^1].id;
        // The choice must be in the model before the panel opens, since the panel is to open on
        // it.
        Model<ThemeModel>().userThemeData.curBgId = last;
        var panel = Open(game);
        Assert.EndsWith($"bg{last}", panel.bgImage.Sprite?.Texture.Name);
        Assert.NotNull(CellOf(panel, last));
    }

    [Fact]
    public void A_wide_window_shows_all_themes_of_each_kind_also_when_it_was_upright_before()
    {
        using var game = TableInGame.Start();
        var panel = Open(game);
        // The narrowest wide window, where there is the least room.
        Engine.Resize(new(1100, 1000));
        foreach (var kind in new[] { ThemeType.Bg, ThemeType.CardBack, ThemeType.CardFace })
        {
            panel.SelectThemeType((int)kind);
            game.Run(1);
            var tray = ScreenPlace.RectOf(Find("ThemePanel/tray"));
            var shown = panel.Object.GetAllInChildren<ScrollRectItem>().FindAll(cell => cell.IsActive && cell.themeType == kind);
            // Compares number and order too, so a missing, doubled or misplaced cell fails.
            Assert.Equal(
                ThemeFunc.instance.GetAllThemeDataByThemeType(kind).Select(static theme => theme.id),
                shown.Select(static cell => cell.mId)
            );
            // Two opposite corners inside the tray mean that the whole cell is inside.
            foreach (var place in shown.Select(static cell => ScreenPlace.RectOf(cell.Object)))
                Assert.True(tray.Contains(place.Min) && tray.Contains(place.Max));
        }
        game.AssertAllIsWell();
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_download_survives_a_change_of_tab_and_the_panels_closing(bool closes)
    {
        const string Path = "/tables/2.png";
        using var game = TableInGame.Start();
        var table = ThemeFunc.instance.GetThemeData(ThemeType.Bg, "2")!;
        // Table 2 is made remote and free of adverts, so that a tap on it starts a download from
        // the test network.
        table.isLocal = false;
        table.isAdRewardOnly = false;
        table.resUrl = TestNetwork.Host + Path;
        // Held from the start, so the download cannot end before the tab changes or the panel
        // closes.
        game.Network.HoldRequest(Path);
        var panel = Open(game);
        var cell = CellOf(panel, "2")!;
        // Gives the cell a name of its own, by which Tap can find it.
        cell.Object.Name = "download";
        game.Tap("ThemePanel/download");
        Assert.False(cell.btn_theme.Interactable);

        panel.SelectThemeType((int)ThemeType.CardBack);
        if (closes)
            panel.CloseSelf();
        game.Run(1);
        game.Network.Release();
        game.Run(1);
        // After closing, the button is not looked at, and the last line alone judges that case.
        Assert.True(closes || cell.btn_theme.Interactable);
        game.AssertAllIsWell();
    }
}
