/*
 * Checks the entrance to the pictures, the list that offers them and the panel in which a finished
 * one is viewed. PicturePlayer supplies the game and its player, OpenList leads to the list, and
 * Cell gives the path of a picture in it. Where layout matters, the window is resized and the
 * places on the screen are compared. Where the offer itself matters, Reconfigure changes the
 * stored config and tells the plugin, so that the game works with the change.
 */
using Newtonsoft.Json;
using static Pelvane.Tests.PicturePlayer;
using static Pelvane.Tests.RunningGame;
using static Sdk.Ad.AdSdkDef_Zanth.ENUM_AD_LOCATION_Zanth;

namespace Pelvane.Tests;

public class PictureListTests
{
    /// <summary>
    /// Loads the stored config, lets the caller change it and returns whether SaveConfig has
    /// accepted the result. The plugin is told in both cases, so a refused config is followed by a
    /// reload too.
    /// </summary>
    static bool Reconfigure(Action<StripConfig> change)
    {
        var config = ConfigFunc.instance.LoadConfig<StripConfig>(StripConfig.Name)!;
        change(config);
        config.version = "9.0.0";
        bool isAccepted = ConfigFunc.instance.SaveConfig(StripConfig.Name, JsonConvert.SerializeObject(config));
        new StripPlugin().OnConfigUpdated(StripConfig.Name, "");
        return isAccepted;
    }

    [Fact]
    public void The_third_win_brings_the_entrance_and_the_first_picture()
    {
        using var player = new PicturePlayer(wins: 2);
        var game = player.Game;
        game.Run(1);
        Assert.False(Shows("MainPanel/btn_strip"));
        // The third win is forced and the next deal is asked for as from the result panel, because
        // the entrance is expected on the table that follows.
        GameDataController.instance.ForceVictoryRightNow();
        GameDataDealController.instance.AskDeal(DealType.NewDeal, GameMode.PushMap, DealEntrance.ResultPanel_NewDeal);
        game.RunUntilTableIsReady();
        Assert.True(Shows("btn_strip/img_new"));
        // Exactly one report may have gone out, although the win and the new deal both lie behind.
        Assert.Equal("3", Assert.Single(game.Network.Sent("/strip/report")).Fields["totallevel"]);
        // The number is kept to show later that a look at the list does not cost the player the
        // current deal.
        int deals = Model<GameModel>().gameDealCount.Value;

        player.OpenList();
        Assert.True(Shows($"{Cell("1")}/img_redPoint"));
        Assert.Equal("Solitaire levels to win: <color=#e15b27>5</color>", Words($"{Cell("2")}/text_tip"));
        Assert.Equal("After the previous one", Words($"{Cell("3")}/text_tip"));
        Assert.True(Shows($"{Cell("1")}/btn_unlock"));
        game.Hand.Tap(ScreenPlace.RectOf(Find($"{Cell("1")}/img_redPoint")).Centre); // A press anywhere on the row does the same as its button.
        game.Frame();
        Assert.True(Shows($"{Cell("1")}/btn_play"));

        game.Escape();
        game.RunUntilTableIsReady();
        Assert.Equal(deals, Model<GameModel>().gameDealCount.Value);
        Assert.False(Shows("btn_strip/img_new") || Shows("HallPanel") || Shows(List));
        game.AssertAllIsWell();
    }

    [Fact]
    public void The_entrance_is_level_with_that_of_the_journey()
    {
        using var player = new PicturePlayer();
        GameDataDealController.instance.AskDeal(DealType.NewDeal, GameMode.Normal, DealEntrance.ResultPanel_NewDeal);
        player.Game.RunUntilTableIsReady();
        var pictures = ScreenPlace.RectOf(Find("aroundTools/btn_strip"));
        var journey = ScreenPlace.RectOf(Find("aroundTools/btn_PushMap"));
        Assert.Equal(journey.Centre.Y, pictures.Centre.Y, 1f);
        // The centres add up to the width when both entrances are equally far from opposite edges:
        // on a screen of 1080, one at 100 needs the other at 980.
        Assert.Equal(Engine.Screen.Width, journey.Centre.X + pictures.Centre.X, 1f);
    }

    [Theory]
    [InlineData(1080, 1920), InlineData(960, 1010), InlineData(1100, 1000)]
    public void The_cards_stand_in_the_middle_and_the_scroll_bar_at_the_edge(int width, int height)
    {
        // The three windows are tall, nearly square and wider than high, so the cards may stand in
        // different numbers side by side.
        using var player = new PicturePlayer();
        Engine.Resize(new(width, height));
        player.OpenList();
        var cards = Find(List).GetAllInChildren<StripItem>().Select(static card => ScreenPlace.RectOf(card.Object)).ToArray();
        // The left edge of the first card and the right edge of the last add up to the width if
        // both margins are equal, as 90 and 990 do on a screen of 1080.
        Assert.Equal(Engine.Screen.Width, cards.Min(static card => card.Min.X) + cards.Max(static card => card.Max.X), 1f);
        Assert.InRange(ScreenPlace.RectOf(Find($"{List}/scroll_bar")).Max.X, Engine.Screen.Width - 40, Engine.Screen.Width);
    }

    [Fact]
    public void The_cards_keep_their_order_while_an_advert_comes_back_below_the_closing_list()
    {
        using var player = new PicturePlayer();
        Engine.Resize(new(1600, 975));
        player.OpenList();
        // The number of cards is what is compared, so a list that is built anew or emptied while
        // it closes would be noticed.
        int before = Find(List).GetAllInChildren<StripItem>().Count();
        player.Game.Escape();
        Engine.ReserveFooter(100);
        player.Game.Frame();
        // The list must still be fading here, or the count below would say nothing about it.
        Assert.True(Shows(List));
        Assert.Equal(before, Find(List).GetAllInChildren<StripItem>().Count());
    }

    [Fact]
    public void No_other_page_shines_through_while_the_list_fades_in_or_out()
    {
        using var player = new PicturePlayer();
        player.Game.Tap("MainPanel/btn_strip");
        AssertPageIsUnseen();
        player.Game.RunUntilReady($"{List}/btn_close");
        player.Game.Escape();
        AssertPageIsUnseen();

        void AssertPageIsUnseen()
        {
            // Half of the fade is run, and the alpha proves that the list is really half
            // transparent. Without that check the pictures could also agree with the list fully
            // shown.
            player.Game.Run(PanelOpenFade.FadeSeconds / 2);
            Assert.InRange(Find(List).Get<CanvasGroup>()!.Alpha, .1f, .9f);
            ScreenPicture.Take().AssertSameAs(ScreenPicture.Take("HallPanel"));
        }
    }

    [Fact]
    public void A_finished_picture_can_be_covered_and_an_advert_unlocks_the_attic()
    {
        using var player = new PicturePlayer();
        var game = player.Game;
        // The player stands exactly at the level from which the pictures are offered.
        Assert.Equal(StripFunc.instance.limitLevel, Data.stripLevelCount);
        StripDataController.instance.CompleteStripLevelCommand();
        player.OpenList();
        game.Tap($"{Cell("1")}/btn_view");
        // A cover can be taken off by its button or by a press on the cover itself. Both ways are
        // tried, and the first must leave the other cover alone.
        game.Tap("StripViewPanel/btn_cloth_10");
        Assert.False(Shows("StripViewPanel/cloth_10"));
        Assert.True(Shows("StripViewPanel/cloth_7"));
        game.Hand.Tap(ScreenPlace.RectOf(Find("StripViewPanel/cloth_7")).Centre);
        Assert.False(Shows("StripViewPanel/cloth_7"));
        // A press beside the covers hides the buttons, and the next press brings them back, which
        // the tap on the close button needs.
        game.Hand.Tap(new(540, 1700)); // Above the covers.
        Assert.False(Shows("StripViewPanel/btn_close"));
        game.Hand.Tap(new(540, 960));
        game.Tap("StripViewPanel/btn_close");

        // There are as many rounds as advert cards, so that each card has a chance to come up.
        // Each advert is left early, which must not unlock the picture, and none may praise the
        // pictures to somebody who is already in their list.
        foreach (var _ in AdvertCard.All)
        {
            game.Tap($"{Cell("3")}/btn_unlock");
            game.Tap("AdvertPanel/close");
            Assert.NotEqual("Hidden pictures", Find("AdvertPanel").GetInChildren<AdvertCardView>()!.title.Value);
            game.Tap("AdvertPanel/leave");
            game.RunUntilGone("AdvertPanel");
        }
        // The window is wide at the tap and narrow during the advert, so the reward has to find
        // the third picture although its cell has changed.
        Engine.Resize(new(1000, 600));
        game.Tap($"{Cell("3")}/btn_unlock");
        game.RunUntilShown("AdvertPanel");
        Engine.Resize(new(500, 900)); // The list shows the picture in another cell now.
        game.WatchRewarded(UnlockStripRewardAd);
        game.RunUntilTableIsReady();
        // These are the tokens of the third picture, so the advert has led straight into its deal.
        // They are sorted because the order of the cards does not matter.
        Assert.Equal([8, 8, 9], TokensOnCards.Order());
        game.AssertAllIsWell();
    }

    /// <summary>Below the picture, its surroundings would shine through while both fade. A gap between them would always be seen.</summary>
    [Fact]
    public void The_surroundings_of_each_picture_end_at_its_edges()
    {
        using var player = new PicturePlayer();
        Engine.Resize(new(1600, 900));
        foreach (string id in ConfigFunc.instance.LoadConfig<StripConfig>(StripConfig.Name)!.data.Keys)
        {
            UIKit.OpenPanel(UICfg.StripViewPanel, uiData: new StripViewPanelData { stripId = id });
            player.Game.Run(1);
            var around = Find($"StripViewPanel/strip_{id}/around").Get<Image>()!;
            // The place is the centre of the frame, and a border in pixels becomes a length when
            // divided by the density. With a centre of 0, a width of 1600 and a border of 520 at
            // density 2, the left inner edge is -800 + 260 = -540.
            var (at, room, density) = (around.Rect.At.X, around.Rect.Width, around.Sprite!.Density);
            Assert.True(around.IsHollow);
            // The picture reaches from -540 to 540. The frame may overlap it by up to half a unit
            // on each side, but it may not leave a gap.
            Assert.InRange(at - room / 2 + around.Sprite.Border.Left / density, -540, -539.5f);
            Assert.InRange(at + room / 2 - around.Sprite.Border.Right / density, 539.5f, 540);
            UIKit.ClosePanel(UICfg.StripViewPanel);
            player.Game.Run(1);
        }
    }

    [Fact]
    public void A_fetched_picture_is_retried_with_pauses_and_then_played()
    {
        using var player = new PicturePlayer();
        var game = player.Game;
        // The bundle ships with the game, but the new address makes the game fetch it from the
        // test's server.
        Assert.True(Reconfigure(static config => config.data["2"].abUrl = JourneyPhotoTests.UrlOf("strip_2.ab")));
        game.Network.DropRequest("/static", TestNetwork.Always);
        player.OpenList();
        game.Tap($"{Cell("2")}/btn_unlock");
        game.Run(10);
        // Four tries in ten seconds fit pauses that grow. Without pauses there would be far more,
        // and without retries only one.
        Assert.Equal(4, game.Network.Sent("/static").Count(static request => request.Path.EndsWith("strip_2.ab")));
        game.Network.ClearFaults();
        game.RunUntil(static () => !StripDataQuery.instance.IsStripNeedDownloadQuery("2"));
        game.Tap($"{Cell("2")}/btn_play");
        game.RunUntilShown("ctn_strip/cloth_4");
    }

    [Fact]
    public void A_config_may_drop_the_current_picture_but_not_make_one_unwinnable()
    {
        using var player = new PicturePlayer();
        // The tokens are 8, 8 and 9 as shipped. With a third 8 in place of the 9 the config has to
        // be refused.
        Assert.False(Reconfigure(static config => config.data["3"].token = [8, 8, 8]));
        // The second picture is made the current one first, so that its removal leaves the game
        // without a valid choice and it has to fall back to the first.
        StripDataController.instance.SetCurStripLevelCommand("2");
        Assert.True(Reconfigure(static config => config.data.Remove("2")));
        Assert.Equal("1", StripDataQuery.instance.GetCurStripIDQuery());
    }
}
