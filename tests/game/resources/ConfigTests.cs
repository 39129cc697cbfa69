/*
 * Checks which copy of a config holds, the one shipped in built-in.ab or the one saved from the
 * server, which data is refused, and what has to be fetched. SaveConfig checks a text and stores
 * it as the downloaded copy; getters such as those of GlobalFunc then choose between the copies by
 * version. The tests therefore lay out both copies before the first getter runs, and values
 * already read change after RefreshConfigData.
 */
namespace Pelvane.Tests;

public class ConfigTests
{
    /// <summary>
    /// The value of winWrench marks the copy, so that a test can tell from GetWinWrench which one
    /// was read.
    /// </summary>
    static string Global(string? version, int value) =>
        JsonUtils_Zanth.ToJson_Zanth(new GlobalConfig { version = version, data = { ["winWrench"] = new() { value = value } } });

    /// <summary>
    /// At equal versions the downloaded copy holds, and so it does when either version is missing.
    /// The order isn't purely numeric: 2.1, with two parts, and 1.0.01, with a leading zero, both
    /// lose to a built-in 1.0.1.
    /// </summary>
    [Theory]
    [InlineData("1.0.5", "1.0.4", "built in")]
    [InlineData("1.0.4", "1.0.5", "downloaded")]
    [InlineData("1.0.5", "1.0.5", "downloaded")]
    [InlineData("1.0.1", "1.0.01", "built in")]
    [InlineData("1.0.1", "2.1", "built in")]
    [InlineData("1.0.1", null, "downloaded")]
    [InlineData(null, "0.0.1", "downloaded")]
    public void The_newer_copy_holds(string? builtIn, string? downloaded, string holds)
    {
        using var world = new GameWorld();
        world.Ship("built-in.ab", ("config/Global", Global(builtIn, 1)));
        Assert.True(ConfigFunc.instance.SaveConfig("Global", Global(downloaded, 2)));
        Assert.Equal(holds == "built in" ? 1 : 2, GlobalFunc.instance.GetWinWrench());
    }

    /// <summary>
    /// The refusal has to come when saving: a stored reply would take the place of the good copy,
    /// whose 7 must still be read afterwards. Valid JSON isn't enough, as the error replies and the
    /// wrong types show.
    /// </summary>
    [Theory]
    [InlineData("""{"code":404,"reason":"not found","data":null}""")]
    [InlineData("""{"code":500,"reason":"busy","data":{}}""")]
    [InlineData("""{"version":"2.0.0","data":[1,2]}""")]
    [InlineData("""{"version":"2.0.0","data":{"winWrench":{"value":"many"}}}""")]
    [InlineData("<html>")]
    [InlineData("[1]")]
    [InlineData("")]
    [InlineData("null")]
    public void What_is_no_config_never_replaces_one(string sent)
    {
        using var world = new GameWorld();
        Assert.True(ConfigFunc.instance.SaveConfig("Global", Global("1.0.0", 7)));
        Assert.False(ConfigFunc.instance.SaveConfig("Global", sent));
        Assert.Equal(7, GlobalFunc.instance.GetWinWrench());
    }

    /// <summary>
    /// Each text is well-formed JSON with a version and breaks a rule of its own config: null where
    /// a list or entry is needed, a range that is reversed or has one end, lists that must match in
    /// length but don't, such as two areas with one refitCostRatio, a negative amount, or an
    /// address outside the web.
    /// </summary>
    [Theory]
    [InlineData("AssetManifestConfig", "null")]
    [InlineData("AssetManifestConfig", """{"common.ab":null}""")]
    [InlineData("AssetManifestConfig", """{"common.ab":{"dependencies":null}}""")]
    [InlineData("UserGroup", """{"blockGame":{"matchGroup":null}}""")]
    [InlineData("CountryGroup", """{"europe":{"country":["DE",null]}}""")]
    [InlineData(
        "WrenchParam",
        """{"a":{"truckIdArea":["1_3","4"],"refitCostRatio":[500],"wrenchUseRatio":[1,2],"wrenchGetRatio":[1,2]}}"""
    )]
    [InlineData("WrenchParam", """{"a":{"truckIdArea":["all"],"refitCostRatio":[500],"wrenchUseRatio":[1],"wrenchGetRatio":[1]}}""")]
    [InlineData("Global", """{"winWrench":{"value":-10}}""")]
    [InlineData("GarageLevelRewardConfig", """{"1":{"gemRange":[3,1]}}""")]
    [InlineData("GarageLevelRewardConfig", """{"1":{"gemRange":[2]}}""")]
    [InlineData("GarageViewCameraConfig", """{"1":{"rotationData":{}}}""")]
    [InlineData("GarageSkinActivityConfig", """{"2":{"unLockDecroationGears":5}}""")]
    [InlineData("TruckRegion", """{"1":{"id":1,"truckstep":[[1,2]],"stepCost":[1]}}""")]
    [InlineData("TruckRegion", """{"1":{"id":1,"truckstep":[[1]],"stepCost":[1],"boxReward":[[1001]]}}""")]
    [InlineData("TruckRegion", """{"1":{"id":1,"truckstep":[[1]],"stepCost":[1],"abUrl":"file:///etc"}}""")]
    [InlineData("DynamicParam", """{"1":{"timeToDifficulty":["0_120"]}}""")]
    public void A_config_that_would_fail_in_use_is_refused(string name, string data)
    {
        using var world = new GameWorld();
        Assert.False(ConfigFunc.instance.SaveConfig(name, $$"""{"version":"2.0.0","data":{{data}}}"""));
    }

    [Fact]
    public void A_config_without_a_record_attribute_must_fit_the_class_that_it_was_loaded_as()
    {
        using var world = new GameWorld();
        // Loading ties the name pool to LevelConfig, and this is what SaveConfig checks the data
        // against; the loaded value itself isn't needed.
        ConfigFunc.instance.LoadConfig<LevelConfig>("pool");
        Assert.False(ConfigFunc.instance.SaveConfig("pool", """{"version":"1.0.0","data":{"a":1}}"""));
        Assert.True(ConfigFunc.instance.SaveConfig("pool", $$"""{"version":"1.0.0","data":["{{DealString.Shuffled()}}"]}"""));
    }

    [Fact]
    public void A_damaged_copy_is_passed_over_and_missing_numbers_have_their_defaults()
    {
        using var world = new GameWorld();
        world.Ship("built-in.ab", ("config/Global", Global("1.0.0", 1)));
        string file = Path.Combine(Engine.Folders.Persistent, "config", "Global.json");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        // Written straight to disk, because SaveConfig would refuse a text that breaks off.
        File.WriteAllText(file, "{\"version\":\"2.0");
        Assert.Equal(1, GlobalFunc.instance.GetWinWrench());
        // The shipped config has winWrench alone, so this and the next answer are defaults.
        Assert.Equal(20, GlobalFunc.instance.GetWinRvWrench());
        Assert.True(GlobalFunc.instance.GetSurvey1Trigger());

        ConfigFunc.instance.SaveConfig("Global", Global("3.0.0", 9));
        GlobalFunc.instance.RefreshConfigData();
        Assert.Equal(9, GlobalFunc.instance.GetWinWrench());
    }

    /// <summary>
    /// A subfolder in the name is allowed; climbing out with two dots is refused and nothing is
    /// saved.
    /// </summary>
    [Fact]
    public void Names_from_the_server_stay_in_their_folder()
    {
        using var world = new GameWorld();
        Assert.True(ConfigFunc.instance.SaveConfig("common/photo", Global("1.0.0", 1)));
        Assert.False(ConfigFunc.instance.SaveConfig("../../preferences", Global("1.0.0", 1)));
    }

    /// <summary>
    /// When the built-in timestamp is later, the downloaded configs are dropped together, whatever
    /// their versions: Global 9.0.0 goes too, and as none is shipped here, the default 10 is read.
    /// Equal timestamps keep the downloads.
    /// </summary>
    [Theory]
    [InlineData(100, 200, true)]
    [InlineData(200, 200, false)]
    public void A_newer_game_drops_what_an_older_one_downloaded(long downloaded, long builtIn, bool drops)
    {
        using var world = new GameWorld();
        world.Ship("built-in.ab", ("config/configVersion", $$"""{"version":"built in","timestamp":{{builtIn}}}"""));
        ConfigFunc.instance.SaveConfig("configVersion", $$"""{"version":"downloaded","timestamp":{{downloaded}}}""");
        ConfigFunc.instance.SaveConfig("Global", Global("9.0.0", 5));
        Assert.Equal(drops ? "built in" : "downloaded", ConfigFunc.instance.LoadVersionConfig().version);
        Assert.Equal(drops ? 10 : 5, GlobalFunc.instance.GetWinWrench());
    }

    /// <summary>
    /// a is needed because its version changed, c because it is new, and lost because its version
    /// is the same but no copy was saved. b is unchanged and present, and gone is no longer listed,
    /// so both stay out.
    /// </summary>
    [Fact]
    public void New_newer_and_lost_configs_are_fetched()
    {
        using var world = new GameWorld();
        foreach (string name in (string[])["a", "b"])
            ConfigFunc.instance.SaveConfig(name, """{"version":"1.0.0"}""");
        var old = new VersionConfig
        {
            klondikeLevels = new()
            {
                ["a"] = "1.0.0",
                ["b"] = "1.0.0",
                ["lost"] = "1.0.0",
                ["gone"] = "1.0.0",
            },
        };
        var now = new VersionConfig
        {
            klondikeLevels = new()
            {
                ["a"] = "1.0.1",
                ["b"] = "1.0.0",
                ["lost"] = "1.0.0",
                ["c"] = "1.0.0",
            },
            common = new() { ["photo"] = "1.0.0" },
        };
        var needed = ConfigFunc.instance.GetNeedUpdateList(old, now);
        Assert.Equal(["a", "lost", "c"], needed["klondike"].Keys);
        Assert.Equal(["photo"], needed["common"].Keys);
        // A group missing from the new config still has an entry, an empty one, so callers can
        // index it.
        Assert.Empty(ConfigFunc.instance.GetNeedUpdateList(now, old)["common"]);
    }

    /// <summary>
    /// Group 2 belongs to both entries, and a, the first, decides. Ratios are in thousandths: truck
    /// 2 lies in 1_3 and costs 800 / 1000 = .8, truck 4 lies in 4_10 and costs 1.2. Trucks 11 and
    /// 0, outside the areas, get the last ratio. The gain for truck 1 is 2000 / 1000 = 2 up to the
    /// wrenchLimit of 500, and 1 above it.
    /// </summary>
    [Fact]
    public void The_players_group_decides_over_wrenches()
    {
        using var world = new GameWorld();
        world.Ship(
            "built-in.ab",
            (
                "config/WrenchParam",
                """
                {"version":"1.0.0","data":{
                  "a":{"wrenchLimit":500,"truckIdArea":["1_3","4_10"],"refitCostRatio":[500,600],"wrenchUseRatio":[800,1200],"wrenchGetRatio":[2000,3000],"userGroup":[1,2]},
                  "b":{"truckIdArea":["5"],"refitCostRatio":[1],"wrenchUseRatio":[1],"wrenchGetRatio":[1],"userGroup":[2,3]}}}
                """
            )
        );
        GameStorageTool.SaveInt("USER_GROUP_INDEX", 2);
        var wrenches = WrenchParamFunc.instance;
        Assert.Equal([.8f, 1.2f, 1.2f, 1.2f], new[] { 2, 4, 11, 0 }.Select(wrenches.GetWrenchCommonCostRatio));
        Assert.Equal((2f, 1f), (wrenches.GetWrenchGainRatio(1, 500), wrenches.GetWrenchGainRatio(1, 501)));
    }

    /// <summary>
    /// The placeholder in the address is filled with cdnhost. Once the file is there and its end is
    /// reported, a new host alone doesn't make the bundle needed again; ReDownload does, and the
    /// address then has the new host. An entry with an empty address is never asked for here.
    /// </summary>
    [Fact]
    public void A_bundle_is_fetched_again_when_its_address_changes_but_not_when_the_server_moves()
    {
        using var world = new GameWorld();
        world.Ship(
            "built-in.ab",
            ("config/AbConfig", """{"version":"1.0.0","data":{"garage.ab":{"url":"{CDN_URL}/garage_5.ab"},"shipped.ab":{"url":""}}}""")
        );
        var config = Tovak.Common.GameArchitecture.Interface.GetModel<ConfigModel>();
        config.Version = new() { cdnhost = "http://127.0.0.1:4711" };
        string[] names = ["garage.ab", "shipped.ab"];
        IEnumerable<string> Needed() => ResourceFunc.Instance.GetAssetBundleNeedUpdate(names).Select(static b => b.Value.Url);

        Assert.Equal(["http://127.0.0.1:4711/garage_5.ab"], Needed());
        Shipping.WriteBundle(AssetBundles.Runtime.CustomAssetBundle.AssetBundleUtility.GetPersistentDataPath("garage.ab"));
        ResourceFunc.Instance.OnAbDownloadEndEvent("garage.ab", "http://127.0.0.1:4711/garage_5.ab");
        Assert.Empty(Needed());
        config.Version = new() { cdnhost = "http://127.0.0.1:8080" };
        Assert.Empty(Needed());
        ResourceFunc.Instance.ReDownload("garage.ab");
        Assert.Equal(["http://127.0.0.1:8080/garage_5.ab"], Needed());
    }
}
