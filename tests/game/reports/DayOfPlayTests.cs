using Newtonsoft.Json.Linq;
using static Pelvane.Tests.RunningGame;
using static Sdk.Ad.AdSdkDef_Zanth;

namespace Pelvane.Tests;

public class DayOfPlayTests
{
    const string SuperProperties =
        "game_id deviceId version plan channel severId progress level watchAd showadcount level1 level2 level3 level4 adRevenueAll "
        + "Trucklevel screwdriver groupIndex truckstepmax themeID remainingSteps1 gem buff bufftype tagtemplate gameBuffType";

    static JToken Last(string name) => Reported.Events(name)[^1];

    static JToken? UserProperty(string name) =>
        Reported.Events("user_set").Select(set => set["properties"]![name]).LastOrDefault(static value => value != null);

    [Fact]
    public void A_day_of_play_is_in_the_files_with_its_properties_and_without_secrets()
    {
        using var player = new SeasonPlayer();
        var game = player.Game;
        player.EnterRaceHall();
        player.Race();
        GarageGame.SetLevel(21);
        game.Restart();
        Decorate(game);
        game.Restart();
        UIKit.OpenPanel(UICfg.MainSettingPanel);
        game.Bind("June");
        game.Restart();
        Buy(game);
        PlayCards(game);
        PlayBlocks(game);
        LeaveTwice(game, seconds: 5);

        // A new player's gifts are tracked while the models load, when there are no super properties yet.
        var lines = Reported.Lines().SkipWhile(static line => (string?)line["event"] != "app_install");
        string[] expected = (
            "deviceInfo_2 register GameStartLoadingBegin GameStartLoadingEnd racingpageopen enterracingscene upshift exitracingscene "
            + "Enter_Garage Enter_Point Buy_Skin PropUse InitiationOfPayments initiateverification orderPaymentFinish PropAdd enteLevel "
            + "AdGet ClickShowAd AdOpen AdReward AdRevenue AdClosed exitLevel blockenteLevel blockexitLevel activatelogin "
            + "authorizationresult initiateplatformbinding bindingsuccessful login logout"
        ).Split(' ');
        Assert.Empty(expected.Except(Reported.Names()));
        foreach (var line in lines.Where(static line => !((string)line["event"]!).StartsWith("user_")))
        {
            Assert.True(SuperProperties.Split(' ').All(name => line["super"]![name] != null), $"A super property is missing in {line}");
            string name = (string)line["event"]!;
            if (EventCatalogue.Lines.FirstOrDefault(known => known.StartsWith($"{name}:")) is { } known)
                Assert.Equal(known, EventCatalogue.Describe(name, (JObject)line["properties"]!));
        }
        var super = Last("logout")["super"]!;
        Assert.Equal((SeasonPlayer.Wrenches, 1, 1), ((int)super["screwdriver"]!, (int)super["watchAd"]!, (int)super["level2"]!));
        Assert.Contains(((JObject)super).Properties(), static property => property.Name.EndsWith("_Config"));
        Assert.Equal(11, UserProperty("setstatus")!.Count());
        Assert.Equal(1, (int)UserProperty("adInfo")![2]!["watchAdRv"]!);
        Assert.Contains("IAP", Reported.Names(ReportFile.Attribution));
        Assert.Empty(
            ((string[])["IAPPurchase", "RewardAdInterval", "ad_impression", "AppOpen"]).Except(Reported.Names(ReportFile.AppEvents))
        );

        string[] secretFields = ["receipt", "token", "notifytoken", "passphrase"];
        var secrets = game.Network.Sent().SelectMany(sent => secretFields.Select(field => sent.Fields[field])).OfType<string>().ToList();
        Assert.True(secrets.Count >= secretFields.Length);
        string written =
            Reported.AllText()
            + string.Concat(game.Network.Sent().Where(static sent => sent.Path.Contains("report")).Select(static sent => $"{sent.Fields}"));
        // A text inside a JSON file is escaped, so the long words of each secret are looked for.
        var words = secrets
            .Append(Model<UserModel>().Sessionid.Value)
            .Select(static secret => secret.Split('"', '\\').MaxBy(static word => word.Length)!);
        Assert.All(words, word => Assert.DoesNotContain(word, written));
        Assert.Empty(game.Errors);
    }

    /// <summary>The first time that the window is left in a run does not count as a logout.</summary>
    static void LeaveTwice(FeatureGame game, int seconds)
    {
        for (int i = 0; i < 2; i++)
        {
            game.Minimise(TimeSpan.FromSeconds(seconds));
            game.Run(1);
        }
    }

    static void Decorate(FeatureGame game)
    {
        game.EnterGarage();
        game.Buy(101);
    }

    static void Buy(FeatureGame game)
    {
        game.RunUntilHallIsBack();
        Send(new WebGetOrderEvent(ProductId.WRENCH_PACK_1999, PaySceneId.Shop));
        game.Tap("PaySheetPanel/btn_buy");
        game.RunUntilShown("CommonGainRewardPanel");
        game.Restart();
    }

    static void PlayCards(FeatureGame game)
    {
        GamePropController.instance.SetPropCountCommand(GamePropId.Magic, 0);
        game.Tap("TruckMainPanel/enterGameBtn");
        game.RunUntilTableIsReady();
        game.TapStock();
        game.Run(1);
        game.Tap(AdvertGame.Wand);
        game.Tap("NoAdTipPanel/btn_watch");
        game.WatchRewarded(ENUM_AD_LOCATION_Zanth.ShowMagicWandAds);
        game.RunUntilTableIsReady();
        GameDataController.instance.ForceVictoryRightNow();
        Send(new KlondikeGameVictoryEvent());
        game.RunUntilShown("GameNewResultPanel");
        game.Restart();
    }

    static void PlayBlocks(FeatureGame game)
    {
        GameDataController.instance.SwitchGameType((int)GameType.Block);
        BlockPlayer.Puzzle.SetGuideLevelIndex(BlockGame.Guides);
        var player = game.Enter();
        while (BlockPlayer.Puzzle.GetCurLevelIndex() == 1)
            player.Act();
        game.RunUntilShown("GameNewResultPanel");
    }

    [Fact]
    public void What_belongs_to_the_first_start_is_written_once_and_a_crash_is_reported_at_the_next()
    {
        using var game = new FeatureGame(static () => HallGame.Work(truckId: 1, stepsLeft: 5));
        game.Kill();
        Assert.Empty(Reported.Events("application_exit_reason"));
        File.WriteAllText(Path.Combine(Engine.Folders.Data, "crashed"), "");
        game.Restart();
        game.Restart();

        foreach (string once in (string[])["app_install", "firstInstallation", "deviceActivate", "deviceInfo_2", "user_set_once"])
            Assert.Single(Reported.Events(once));
        Assert.Equal(4, (int)Assert.Single(Reported.Events("application_exit_reason"))["properties"]!["reason"]!);
        Assert.Equal(
            [true, false, false, false],
            Reported.Events("login").Select(static login => (bool)login["properties"]!["firstLogin"]!)
        );
        Assert.Null(Reported.Events("app_start")[0]["account"]);
        Assert.All(Reported.Events("login"), static login => Assert.Equal(login["properties"]!["statisticId"], login["account"]));
        Assert.Equal(Model<UserModel>().StatisticId.Value, (string?)Last("app_start")["account"]);

        LeaveTwice(game, seconds: 100);
        Assert.InRange((double)Last("logout")["seconds"]!, 100, 130);
    }
}
