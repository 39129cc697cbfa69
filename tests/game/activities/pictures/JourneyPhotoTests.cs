/*
 * Checks how a journey photo takes the place of the table's background and card backs, both when
 * it ships with the game and when it has to be fetched. UsePhoto chooses a photo, and Background
 * and Back read which sprites are shown. MakeFetched changes the config so that a shipped photo
 * comes from the test's server, and therefore has to run before UsePhoto. Downloads then tells how
 * often the game has asked for it.
 */
using Newtonsoft.Json;
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

public sealed class JourneyPhotoTests : IDisposable
{
    /// <summary>
    /// The test framework makes a new object for each test, so each one gets a fresh game, which
    /// Dispose ends.
    /// </summary>
    readonly FeatureGame game = TableInGame.Start();

    public void Dispose() => game.Dispose();

    /// <summary>Returns the address at which the test's server offers a bundle that ships with the game.</summary>
    internal static string UrlOf(string bundle)
    {
        string content = Path.Combine(AppContext.BaseDirectory, "content");
        // The name is searched for in all folders and the first match is taken. A bundle that is
        // not there makes the index fail.
        string file = Directory.GetFiles(content, bundle, SearchOption.AllDirectories)[0];
        return $"{TestNetwork.Host}/static/{Path.GetRelativePath(content, file).Replace('\\', '/')}";
    }

    /// <summary>
    /// Requests are counted and not successes, so tries that get lost count as well.
    /// </summary>
    int Downloads => game.Network.Sent("/static").Count(static request => request.Path.EndsWith("photo.ab"));
    static string Background => Find("BgRoot/img_bg").Get<Image>()!.Sprite!.Name;

    /// <summary>The name of the sprite on all 52 card backs.</summary>
    static string Back =>
        Assert.Single(
            PicturePlayer.Cards.Select(static card => card.ctn_view.Find("img_back")!.Object.Get<SpriteRenderer>()!.Sprite!.Name).Distinct()
        );

    static void UsePhoto(string id)
    {
        // The id is set before the event is sent, so that whoever handles the event finds the new
        // one. An empty id takes the photo away again.
        Model<PushMapActivityModel>().playerTempPushMapThemeId.Value = id;
        Send(new RefreshThemeEvent());
    }

    static void MakeFetched(string id)
    {
        var config = ConfigFunc.instance.LoadConfig<PhotoConfig>(PushMapImageLoadManager.ConfigName)!;
        config.version = "9.0.0";
        // Card back and background share one address, which is why a single download is enough for
        // both.
        config.data[id].photoAbUrl = UrlOf("photo.ab");
        config.data[id].bgAbUrl = UrlOf("photo.ab");
        ConfigFunc.instance.SaveConfig(PushMapImageLoadManager.ConfigName, JsonConvert.SerializeObject(config));
        new JourneyPlugin().OnConfigUpdated(PushMapImageLoadManager.ConfigName, "");
    }

    static void AssertPhoto(string id)
    {
        Assert.Contains($"photo_bg_{id}", Background);
        Assert.Contains($"photo_card_back_{id}", Back);
    }

    [Fact]
    public void A_shipped_photo_shows_at_once_and_an_unknown_one_leaves_the_theme()
    {
        var theme = (Background, Back);
        UsePhoto("2");
        AssertPhoto("2");
        UsePhoto("gone");
        Assert.Equal(theme, (Background, Back));
        Assert.Equal(0, Downloads);
        game.AssertAllIsWell();
    }

    [Fact]
    public void Each_shipped_photo_can_be_won_in_one_sitting_and_is_still_the_players_after_a_cloud_save()
    {
        var journey = Model<PushMapActivityModel>();
        var photos = ConfigFunc.instance.LoadConfig<PhotoConfig>(PushMapImageLoadManager.ConfigName)!.data.Keys;
        // The photo that the player has from the start opens the list, so at the end it can be
        // compared with all ids of the config, order included. The limit of 1000 wins ends the
        // loop if no further photo comes.
        var won = new List<string> { journey.curPushMapBgId };
        for (int wins = 0; wins < 1000 && won.Count < photos.Count; wins++)
        {
            PushMapDataController.instance.CurPushMapLevelComplete();
            if (journey.curPushMapBgId == won[^1])
                continue;
            won.Add(journey.curPushMapBgId);
            UsePhoto(won[^1]);
            AssertPhoto(won[^1]);
        }
        Assert.Equal(photos, won);

        journey.curPushMapBgId = PushMapActivityModel.DEFAULT_UNLOCK_IMG_ID; // A cloud save brings the level alone.
        // The photo has to be worked out again from the level, since its id was set back.
        PushMapDataController.instance.InitPushMap();
        Assert.Equal(won[^1], journey.curPushMapBgId);
        game.AssertAllIsWell();
    }

    [Fact]
    public void One_download_serves_all_who_wait_and_is_not_repeated()
    {
        MakeFetched("3");
        UsePhoto("3");
        // The download is still on its way, so the theme stays until it is complete.
        Assert.DoesNotContain("photo", Back);
        game.Run(1);
        AssertPhoto("3");
        UsePhoto("");
        UsePhoto("3");
        // No time has passed since the choice, so the photo comes from what was already fetched.
        AssertPhoto("3");
        Assert.Equal(1, Downloads);
        game.AssertAllIsWell();
    }

    [Fact]
    public void A_late_download_does_not_replace_a_newer_choice()
    {
        MakeFetched("3");
        UsePhoto("3");
        // Photo 2 ships with the game and shows at once, while photo 3 is still coming and arrives
        // during the next second.
        UsePhoto("2");
        game.Run(1);
        AssertPhoto("2");
    }

    [Fact]
    public void The_pauses_after_failures_grow_and_last_while_offline()
    {
        MakeFetched("3");
        game.Network.DropRequest("/static", TestNetwork.Always);
        UsePhoto("3");
        game.Run(10);
        Assert.Equal(4, Downloads); // They were made after 0, 1, 3 and 7 seconds.
        game.Network.IsOffline = true;
        game.Run(20);
        Assert.Equal(4, Downloads);
        game.Network.IsOffline = false;
        game.Network.ClearFaults();
        // Two seconds are enough once the network is back, so no long pause is left over from the
        // failures.
        game.Run(2);
        AssertPhoto("3");
    }
}
