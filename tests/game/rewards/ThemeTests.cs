/*
 * Plays the theme panel through the shell, with theme lists of its own in place of the real ones.
 * The constructor saves those lists before each test, and Choose then taps a cell by its id. The
 * tests follow two separate steps: a choice changes the model and raises ThemeChangeEvent at once,
 * while RefreshThemeEvent comes only after the panel is left with btn_done.
 */
namespace Pelvane.Tests;

public sealed class ThemeTests : IDisposable
{
    const string Panel = UICfg.ThemePanel;

    /// <summary>
    /// Field initialisers run before the constructor's body, so the game already exists when SetUp
    /// saves the lists.
    /// </summary>
    readonly ShellGame game = new();

    /// <summary>Sets up three tables and three kinds of card faces. The last of each must be unlocked by an advert.</summary>
    public ThemeTests()
    {
        SetUp("themeBg", ThemeType.Bg);
        SetUp("themeCardFace", ThemeType.CardFace);
    }

    static void SetUp(string config, ThemeType type)
    {
        // The advert flag needs both id "3" and type Bg: table 3 is locked, while card face 3 is
        // free.
        var themes = new[] { "1", "2", "3" }.ToDictionary(
            static id => id,
            id => new ThemeData
            {
                id = id,
                themeType = type,
                sortOrder = int.Parse(id),
                isLocal = true,
                isAdRewardOnly = id == "3" && type == ThemeType.Bg,
            }
        );
        ConfigFunc.instance.SaveConfig(config, JsonUtils_Zanth.ToJson_Zanth(new ThemeConfigData { version = "9.0.0", data = themes }));
    }

    public void Dispose() => game.Dispose();

    static ThemeModel Themes => CardGame.Model<ThemeModel>();

    /// <summary>Taps the cell at the given position of the open list.</summary>
    void Choose(int place, string list = "mList_bg")
    {
        // Renames the cell so that Tap can reach it by path. Single throws unless exactly one
        // active cell has the id. The new name stays, and a test may use it afterwards, as in
        // "table 3/img_ad".
        ShellGame
            .Find(Panel, $"{list}/content")
            .Children.Single(cell => cell.Object.ActiveSelf && cell.Object.Get<ScrollRectItem>()!.mId == $"{place}")
            .Object.Name = $"table {place}";
        game.Tap(Panel, $"table {place}");
    }

    [Fact]
    public void Another_table_is_kept_and_laid_out_when_the_panel_goes()
    {
        // Both listeners must be there before the first tap, or early events would be missed.
        var (changes, refreshed) = (CardGame.Listen<ThemeChangeEvent>(), CardGame.Listen<RefreshThemeEvent>());
        game.Open<ThemePanel>(Panel);
        Choose(2);
        // The second press on the same table must add no second change event.
        Choose(2);
        Assert.Equal([new(ThemeType.Bg, "1", "2")], changes);
        game.Tap(Panel, "btn_done");
        // The tap on btn_done alone refreshes nothing; the one refresh comes within the next two
        // seconds.
        Assert.Empty(refreshed);
        game.Run(2);
        Assert.Single(refreshed);
        Assert.False(UIKit.IsOpen(Panel) || UIKit.IsOpen(UICfg.ThemeLoadingPanel));
        // The choice must outlive a restart, so holding it in memory would not be enough.
        game.Restart();
        Assert.Equal(("2", true), (Themes.userThemeData.curBgId, Themes.HavePlayerSelfSetBg.Value));
    }

    [Fact]
    public void A_press_on_the_player_s_own_table_takes_a_photo_off_it()
    {
        var refreshed = CardGame.Listen<RefreshThemeEvent>();
        CardGame.Model<PushMapActivityModel>().playerTempPushMapThemeId.Value = "1";
        game.Open<ThemePanel>(Panel);
        // Table 1 is already the chosen one, so the press changes no theme. It still clears the
        // photo's id, and that alone must bring one refresh.
        Choose(1);
        Assert.Equal("", CardGame.Model<PushMapActivityModel>().playerTempPushMapThemeId.Value);
        game.Tap(Panel, "btn_done");
        game.Run(2);
        Assert.Single(refreshed);
    }

    [Fact]
    public void A_press_on_the_chosen_card_faces_leaves_the_photo_on_the_table()
    {
        CardGame.Model<PushMapActivityModel>().playerTempPushMapThemeId.Value = "1";
        game.Open<ThemePanel>(Panel);
        game.Tap(Panel, "ctn_themeType_3");
        // Face 1 is already chosen, so the photo stays. Face 2 is a real change and takes the
        // photo off, although it is no table.
        Choose(1, "mList_cardFace");
        Assert.Equal("1", CardGame.Model<PushMapActivityModel>().playerTempPushMapThemeId.Value);
        Choose(2, "mList_cardFace");
        Assert.Equal("", CardGame.Model<PushMapActivityModel>().playerTempPushMapThemeId.Value);
    }

    [Fact]
    public void A_locked_table_stays_away_until_its_advert_was_seen()
    {
        game.Open<ThemePanel>(Panel);
        Choose(3);
        // The tap leaves table 1 chosen and the advert mark on the cell.
        Assert.Equal(("1", true), (Themes.userThemeData.curBgId, ShellGame.Shows(Panel, "table 3/img_ad")));
    }

    [Fact]
    public void Nothing_is_laid_out_anew_when_nothing_has_changed()
    {
        game.Open<ThemePanel>(Panel);
        game.Tap(Panel, "btn_close");
        // No time passes after the tap, so even a loading panel shown for a moment would be
        // caught.
        Assert.False(UIKit.IsOpen(Panel) || UIKit.IsOpen(UICfg.ThemeLoadingPanel));
    }
}
