/*
 * Checks how asset paths find their bundle, when a download replaces the shipped bundle, how long
 * bundles stay open, and how they are named, sized and versioned. Most tests first build a
 * GameWorld, usually through World(), and then call singletons such as ResLoad_Zanth and
 * LoadAssetBundle, which answer from what that world has shipped, so the world must exist before
 * the first load. Where a test looks at world.Errors, it separates an ordinary miss from a logged
 * error.
 */
namespace Pelvane.Tests;

public class AssetTests
{
    /// <summary>
    /// The manifest holds a cycle, race.ab and common.ab needing each other, a dependency
    /// nowhere.ab that isn't shipped, and missing.ab, which is listed without a file. A test that
    /// opens race.ab therefore also checks that loading gets past the cycle and the absent
    /// dependency.
    /// </summary>
    static GameWorld World()
    {
        var world = new GameWorld();
        world.Ship(
            "built-in.ab",
            ("config/Global", "built in"),
            ("config/LocalBundleVersion", """{"data":{"race.ab":{"version":"1.0.3"}}}""")
        );
        world.Ship("race.ab", ("race/prefabs/CountDown", "shipped"), ("race/other", "2"));
        world.Ship("common.ab", ("common/text", "1"));
        world.Ship("truckasset/truck_7.ab", ("truckAsset/truck_7/cab", "red"));
        world.ShipManifest(
            ("truckasset/truck_7.ab", []),
            ("race.ab", ["common.ab", "nowhere.ab"]),
            ("common.ab", ["race.ab"]),
            ("missing.ab", [])
        );
        return world;
    }

    /// <summary>
    /// Each call takes one more reference on the bundle, which the release test relies on; a miss
    /// gives null.
    /// </summary>
    static string? Text(string path, string? bundle = null) =>
        ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<TextAsset>(path, bundle)?.Text;

    /// <summary>
    /// With null the bundle is looked up from the path, ignoring case and extension. A named bundle
    /// is searched alone, so common.ab gives null for an asset of race.ab. The built-in config is
    /// found under the empty bundle name but not under null. These misses log no error.
    /// </summary>
    [Theory]
    [InlineData("race/prefabs/CountDown.prefab", null, "shipped")]
    [InlineData("Race/Prefabs/countdown", null, "shipped")]
    [InlineData("race/prefabs/CountDown.prefab", "race.ab", "shipped")]
    [InlineData("race/prefabs/CountDown.prefab", "common.ab", null)]
    [InlineData("Assets/AssetsPackage/race/prefabs/CountDown.prefab", "race.ab", "shipped")]
    [InlineData("truckAsset/truck_7/cab", null, "red")]
    [InlineData("config/Global", "", "built in")]
    [InlineData("config/Global", null, null)]
    [InlineData("missing/file.png", null, null)]
    [InlineData("/config/Global", null, null)]
    [InlineData("", null, null)]
    public void A_path_leads_to_its_bundle(string path, string? bundle, string? text)
    {
        using var world = World();
        Assert.Equal(text, Text(path, bundle));
        Assert.Equal(text, Engine.Assets.Load<TextAsset>(path, bundle)?.Text); // before and after the start
        ResLoad_Zanth.InstanceZanth.Init("Android", new Dictionary<string, List<string>>(), 1);
        Assert.Equal(text, Text(path, bundle));
        Assert.Equal(0, world.Errors);
    }

    /// <summary>
    /// The download wins just when its stored version is above 1.0.3, the shipped one in
    /// LocalBundleVersion. An equal, empty or unreadable version leaves the shipped copy in place,
    /// and the change time is then -1 although a file was written.
    /// </summary>
    [Theory]
    [InlineData("1.0.3", "shipped")]
    [InlineData("1.0.4", "downloaded")]
    [InlineData("", "shipped")]
    [InlineData("new", "shipped")]
    public void A_newer_download_takes_the_shipped_ones_place(string version, string text)
    {
        using var world = World();
        Shipping.WriteBundle(
            AssetBundleUtility.GetPersistentDataPath("race.ab"),
            ("race/prefabs/CountDown", AssetKind.Text, "downloaded"u8.ToArray())
        );
        Engine.Preferences.Set("_AssetBundleUtility_race.ab_version", version);
        Assert.Equal(text, Text("race/prefabs/CountDown"));
        Assert.Equal(text == "downloaded" ? 1767614400 : -1, AssetBundleUtility.GetPersistentBundleChangeTimeSnap("race.ab")); // the test's noon
    }

    [Fact]
    public void A_damaged_download_is_deleted_and_the_shipped_copy_opens()
    {
        using var world = World();
        string file = AssetBundleUtility.GetPersistentDataPath("race.ab");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, "<html>Welcome to our hotel</html>");
        // 1.0.4 beats the shipped 1.0.3, so the loader does try the file and has to notice that it
        // is no bundle.
        AssetBundleUtility.SetPersistentBundleVersion("race.ab", "1.0.4");
        Assert.Equal("shipped", Text("race/prefabs/CountDown"));
        Assert.False(File.Exists(file));
    }

    [Fact]
    public void The_servers_list_changes_what_it_names_and_closes_nothing()
    {
        using var world = World();
        var bundles = LoadAssetBundle.InstanceZanth;
        bundles.SetBundleResident("common.ab");
        var text = ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<TextAsset>("common/text");
        Dictionary<string, List<string>> list = new() { ["common.ab"] = [], ["new.ab"] = [] };

        // Replacing with an empty dictionary must not lose the shipped entries: race/other is
        // looked up without a bundle name just after.
        bundles.UpdateManifest(new Dictionary<string, List<string>>(), (int)ManifestUse.Replace);
        Assert.Equal("2", Text("race/other"));
        bundles.UpdateManifest(list, (int)ManifestUse.AddAndChange);
        bundles.UpdateManifest(list, (int)ManifestUse.Replace);
        Assert.Same(text, ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<TextAsset>("common/text"));
        bundles.UnloadBundle("common.ab", true);
        Assert.True(bundles.IsAssetBundleLoaded("common.ab")); // still resident
    }

    /// <summary>
    /// Two loads make two references. The first release leaves one, so the asset lives; the second
    /// leaves none and closes race.ab, even though common.ab names it as a dependency in turn.
    /// </summary>
    [Fact]
    public void The_last_user_of_a_bundle_closes_it()
    {
        using var world = World();
        var resources = ResLoad_Zanth.InstanceZanth;
        var text = resources.GetAssetCache_Zanth_Zanth<TextAsset>("race/other");
        Text("race/other");
        resources.ReleaseAsset("race/other", "race.ab");
        Assert.True(text.IsAlive());
        resources.ReleaseAsset("race/other", "race.ab");
        Assert.False(text.IsAlive());
        Assert.False(LoadAssetBundle.InstanceZanth.IsAssetBundleLoaded("race.ab"));
        // A release too many must not push the count below zero, or the next load would start from
        // a wrong count.
        resources.ReleaseAsset("race/other", "race.ab");
        Assert.Equal("2", Text("race/other"));
    }

    /// <summary>
    /// A single texture entry serves both types: the sprite refers to the cached texture and is
    /// itself made once. A type that the entry can't become gives null.
    /// </summary>
    [Fact]
    public void A_picture_is_texture_and_sprite()
    {
        using var world = World();
        Shipping.Ship("common.ab", ("common/picture", AssetKind.Texture, Shipping.Picture()));
        var texture = ResourcesLoad.GetAsset<Texture>("common/picture.png", "common.ab");
        var sprite = ResourcesLoad.GetAsset<Sprite>("common/picture.png", "common.ab");
        Assert.Same(texture, sprite!.Texture);
        Assert.Same(sprite, ResourcesLoad.GetAsset<Sprite>("common/picture.png", "common.ab"));
        Assert.Null(ResourcesLoad.GetAsset<SceneObject>("common/picture.png", "common.ab"));
    }

    [Fact]
    public void Later_loads_come_one_a_frame_in_their_order()
    {
        using var world = World();
        var got = new List<string?>();
        void Ask(string path, string? bundle) =>
            ResLoad_Zanth.InstanceZanth.GetAssetAsync<TextAsset>(path, bundle, text => got.Add(text?.Text));
        Ask("race/other", "race.ab");
        Ask("common/text", "common.ab");
        Ask("race/none", "race.ab");
        Assert.Empty(got);
        world.Frame();
        Assert.Equal(["2"], got);
        world.Frame(2);
        Assert.Equal(["2", "1", null], got);
        // race/other has been loaded by now and unknown.ab doesn't exist, so both are answered
        // inside the call, without waiting for a frame.
        Ask("race/other", "race.ab");
        Ask("race/other", "unknown.ab");
        Assert.Equal(["2", "1", null, "2", null], got);
        Ask("config/Global", "");
        world.Frame();
        Assert.Equal("built in", got[^1]);
    }

    /// <summary>
    /// The name is the path without Assets/AssetsPackage/, in lower case, without spaces, with the
    /// extension's dot turned into an underscore and .ab added. A path elsewhere under Assets keeps
    /// its folders and logs an error; an empty one gives null quietly.
    /// </summary>
    [Theory]
    [InlineData("Assets/AssetsPackage/UI/My Icon.png", "ui/myicon_png.ab", 0)]
    [InlineData("UI/My Icon.png", "ui/myicon_png.ab", 0)]
    [InlineData("Assets/Elsewhere/a.png", "assets/elsewhere/a_png.ab", 1)]
    [InlineData("", null, 0)]
    public void An_assets_own_bundle_is_named_after_its_path(string path, string? bundle, int errors)
    {
        using var world = World();
        Assert.Equal(bundle, AssetBundleUtility.AssetBundlePathToAssetBundleName(path));
        Assert.Equal(errors, world.Errors);
    }

    [Fact]
    public void The_table_of_bundle_sizes_answers_for_unknown_bundles_too()
    {
        using var world = World();
        var infos = new AssetBundleInfos();
        infos.Initialize("""{ "race.ab": { "size": 5000000000, "abType": 2 }, "common.ab": { "size": 7 } }""");
        Assert.Equal(5000000007, infos.GetBundlesSize(["race.ab", "common.ab", "unknown.ab"]));
        Assert.Equal(["race.ab"], infos.GetBundlesByType(AssetBundleType.RemoteBundle));
        Assert.Equal(AssetBundleType.LocalBundle, infos.GetBundleType("unknown.ab"));
        Assert.Equal(0, world.Errors);
        // An empty text is logged as an error, and the table read before stays in force.
        infos.Initialize("");
        Assert.Equal(7, infos.GetBundleSize("common.ab"));
        Assert.Equal(1, world.Errors);
    }

    /// <summary>
    /// CompareVersions goes by numeric parts: 03 equals 3, a missing part counts as 0, and a part
    /// too big for 32 bits still counts as larger. CheckIsNewVersion answers with codes of its own
    /// and is stricter about form: for 2.0 against 1.0.0 it gives 2 where CompareVersions gives 1,
    /// so neither can stand in for the other.
    /// </summary>
    [Theory]
    [InlineData("1.0.3", "1.0.3", 0, 0)]
    [InlineData("1.1.0", "1.0.9", 1, 1)]
    [InlineData("1.0.9", "1.10.0", 2, -1)]
    [InlineData("2.0", "1.0.0", 2, 1)]
    [InlineData("1.0.3", "1.0.03", 2, 0)]
    [InlineData("1.2.0", "1.2.0.0", 2, 0)]
    [InlineData("2.1.0-beta", "2.0.9", 0, 1)]
    [InlineData("1.0.99999999999", "1.0.3", 0, 1)]
    [InlineData("latest", "", 2, 0)]
    public void Versions_compare_in_their_two_ways(string a, string b, int isNew, int order)
    {
        Assert.Equal(isNew, BuildConfig.CheckIsNewVersion(a, b));
        Assert.Equal(order, AssetBundleUtility.CompareVersions(a, b));
    }
}
