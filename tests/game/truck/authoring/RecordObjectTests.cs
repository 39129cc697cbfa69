/*
 * Loads vehicles' records into the scene objects that edit them, saves them again and compares the
 * files with what the game itself has loaded. Open builds such a root with a temporary folder of
 * its own, and the tests that use it delete that folder at their end. Saved runs one save and
 * reads its file back, while Text turns records into JSON for comparison. The test of the dissolve
 * needs no files and builds a single step by hand.
 */
using Newtonsoft.Json;

namespace Pelvane.Tests;

/// <summary>Tests the objects in which the records of a vehicle are edited.</summary>
public sealed class RecordObjectTests
{
    static TruckFunc Content => TruckFunc.Instance;

    /// <summary>Makes objects of a vehicle's records. A vehicle that is not shipped has to be downloaded before.</summary>
    static TruckConfigSerialized Open(FeatureGame game, int truckId)
    {
        if (Career.Query.IsNeedTruckAssetBundleUpdateQuery(truckId))
        {
            // The download advances only while frames run, so the wait goes through the game.
            TruckManager.InstanceZanth.CheckAutoDownloadTruck(truckId);
            game.RunUntil(() => !Career.Query.IsNeedTruckAssetBundleUpdateQuery(truckId));
        }
        // The vehicle has to be loaded before the root is filled, because curTruck is taken from
        // the hall.
        HallGame.Hall.LoadOneVehicleByTruckId(truckId);
        var root = new SceneObject("records").Add<TruckConfigSerialized>();
        root.truckId = truckId;
        root.curTruck = HallGame.Hall.CurTruck!;
        // A fresh folder keeps the saved files away from the content that they are compared with.
        root.contentFolder = Directory.CreateTempSubdirectory("pelvane-records-").FullName;
        root.LoadTruckConfig();
        root.CreateAllConfig();
        return root;
    }

    /// <summary>
    /// Reads from the path that the game uses for this record file, so a save to any other place
    /// fails here with a missing file.
    /// </summary>
    static T Saved<T>(TruckConfigSerialized root, string name, Action save)
    {
        save();
        return JsonConvert.DeserializeObject<T>(
            File.ReadAllText(Path.Combine(root.contentFolder, TruckFunc.GetTruckConfigPath(root.truckId, name)))
        )!;
    }

    /// <summary>
    /// Comparing text covers all serialized fields and their order, and indented lines make a
    /// difference easy to find.
    /// </summary>
    static string Text(object records) => JsonConvert.SerializeObject(records, Formatting.Indented);

    [Fact]
    public void Every_vehicles_files_come_out_with_the_same_records()
    {
        using var game = new FeatureGame(static () => HallGame.Work(truckId: 1, stepsLeft: 5));
        for (int truckId = 1; truckId <= Content.GetTotalTruckCount(); truckId++)
        {
            var root = Open(game, truckId);
            // An empty animation name appears in the list of clips as "None".
            Assert.All(
                root.Ctn_step.GetAllInChildren<TruckStepSerialized>(),
                static step => Assert.Contains(step.effectAniName == "" ? "None" : step.effectAniName, step.effectAniClipNames)
            );
            Assert.All(root.Ctn_theme.GetAllInChildren<TruckThemeSerialized>(), HasItsTextures);
            Compare(Content.GetTruckAllStepConfigData(truckId), "step", root.SaveStepConfig);
            Compare(Content.GetTruckAllPartData(truckId), "part", root.SavePartConfig);
            Compare(Content.GetTruckAllThemeData(truckId), "theme", root.SaveThemeConfig);
            Compare(Content.GetTruckAllColorData(truckId), "color", root.SaveColorConfig);
            Compare(Content.GetTruckAllMetallicData(truckId), "metallic", root.SaveMetallicConfig);
            Directory.Delete(root.contentFolder, recursive: true);

            // T comes from the game's own collection, so the file is read back into the same type.
            void Compare<T>(T records, string file, Action save)
                where T : System.Collections.ICollection
            {
                // Two empty collections would be equal too and prove nothing.
                Assert.NotEmpty(records);
                Assert.Equal(Text(records), Text(Saved<T>(root, file, save)!));
            }
        }
    }

    static void HasItsTextures(TruckThemeSerialized theme)
    {
        // The names must match the textures in order; a texture that is absent counts as an empty
        // name.
        Assert.Equal(theme.textureName, theme.modelTexMap.Values.Select(static texture => Path.GetFileName(texture?.Name) ?? ""));
        // The first argument is the larger set: every name in use must be among those offered.
        // Empty names are left out.
        Assert.Subset(theme.allMateriaTextureName.ToHashSet(), theme.textureName.Where(static name => name != "").ToHashSet());
    }

    /// <summary>
    /// Times are written in milliseconds, so .5 becomes 500. False, 2 and false at the end are
    /// dropped, but a later value keeps the places before it: direction 1 alone gives "spray,,1",
    /// and useMat brings the default 2 back in "1,2,1".
    /// </summary>
    [Theory]
    [InlineData("", false, 2, false, "500,1250,spray")]
    [InlineData("", false, 1, false, "500,1250,spray,,1")]
    [InlineData("", true, 2, true, "500,1250,spray,1,2,1")]
    [InlineData("500,1250,spray,1,2", true, 2, false, "500,1250,spray,1,2")] // An unchanged list stays as it was written.
    public void A_dissolve_is_written_without_the_defaults_at_its_end(
        string loaded,
        bool includeAll,
        int direction,
        bool useMat,
        string written
    )
    {
        using var game = new HallGame(static () => HallGame.Own(1));
        var root = new SceneObject("records").Add<TruckConfigSerialized>();
        root.curTruck = HallGame.Hall.CurTruck!;
        var step = new SceneObject("step", root.Transform).Add<TruckStepSerialized>();
        // RemoveEmptyEntries turns an empty text into an empty list rather than a list with one
        // empty entry.
        step.Init(
            1,
            new() { type = TruckStepType.ChangeColor, operate = [.. loaded.Split(',', StringSplitOptions.RemoveEmptyEntries)] },
            root,
            ""
        );
        (step.startDisso, step.endDisso, step.effectAniName) = (.5f, 1.25f, "spray");
        (step.includeAllChild, step.dissoDirection, step.useMat) = (includeAll, direction, useMat);
        Assert.Equal(written, string.Join(',', step.GetCurStepRefitData().operate));
    }

    [Fact]
    public void Two_records_with_one_id_are_not_saved()
    {
        using var game = new FeatureGame(static () => HallGame.Work(truckId: 1, stepsLeft: 5));
        var root = Open(game, 1);
        // This record is already in the root, so its id now occurs twice.
        root.AddOneMetallicConfig(Content.GetTruckAllMetallicData(1).Values.First());
        Assert.Throws<InvalidOperationException>(root.SaveMetallicConfig);
        // The refused save must not leave even a partial file. The plain delete below relies on
        // this too, as it throws for a folder with content.
        Assert.Empty(Directory.GetFileSystemEntries(root.contentFolder));
        Directory.Delete(root.contentFolder);
    }
}
