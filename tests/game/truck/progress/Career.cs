/*
 * Ships generated configs into a GameWorld so that progress tests depend on no real vehicle. The
 * constructor writes the region table, the sequence of offers and a bundle with the same steps for
 * each vehicle, then the manifest that names the bundles. The static members reach the game's
 * singletons, so they need a Career to exist and act on the game that is running.
 */
namespace Pelvane.Tests;

/// <summary>
/// A game with five vehicles that exist only as configs. Each has a removal, a choice of parts, a paint and the delivery.
/// </summary>
sealed class Career : IDisposable
{
    /// <summary>
    /// Must match the steps in StepFile and the step costs in Table, because tests use it to finish
    /// a vehicle.
    /// </summary>
    public const int Steps = 4;

    public const string StepFile = """
        {"1": {"buildid": 1, "type": 3, "relateModel": ["1"]},
         "2": {"buildid": 2, "type": 1, "relateModel": ["2", "3", "4"], "operate": ["1"]},
         "3": {"buildid": 3, "type": 5, "relateModel": ["5"], "choice": ["red", "blue"]},
         "4": {"buildid": 4, "type": 8}}
        """;

    static readonly int[] all = [1, 2, 3, 4, 5];

    public readonly GameWorld World = new();

    /// <param name="sequence">The vehicles offered first, second and so on, such as "1,2 - 3".</param>
    public Career(string sequence = "1,2 2,3")
    {
        // Rows are numbered from 1: "1,2 -" gives row 1 the vehicles 1 and 2 and leaves row 2
        // empty.
        var offers = sequence
            .Split(' ')
            .Index()
            .ToDictionary(static row => row.Index + 1, static row => new { canSelectTruckId = Ids(row.Item) });
        World.Ship(
            "built-in.ab",
            ("config/TruckRegion", Table("1.2.0", all)),
            ("config/TruckSequence", JsonUtils_Zanth.ToJson_Zanth(new { version = "1.0.0", data = offers })),
            (
                "config/Global",
                """{"version": "1.0.0", "data": {"wrench_cost_level_0": {"value": 7}, "wrench_cost_level_1": {"value": 22}}}"""
            )
        );
        foreach (int id in all)
            World.Ship(
                TruckFunc.GetTruckAssetBundleName(id),
                (AssetPath.WithoutExtension(TruckFunc.GetTruckConfigPath(id, "step")), StepFile)
            );
        // No bundle depends on another, hence the empty lists.
        World.ShipManifest([
            (AssetBundleRes.CommonAb, []),
            .. all.Select(static id => (TruckFunc.GetTruckAssetBundleName(id), Array.Empty<string>())),
        ]);
    }

    /// <summary>
    /// Turns "1,2" into [1, 2]; an empty text or "-" gives no ids, as int.Parse would throw on
    /// them.
    /// </summary>
    public static int[] Ids(string text) => text is "" or "-" ? [] : [.. text.Split(',').Select(int.Parse)];

    /// <summary>Builds a vehicle table in which the steps cost 5, 25, 25 and 7.</summary>
    public static string Table(string version, params int[] ids) =>
        JsonUtils_Zanth.ToJson_Zanth(
            new TruckRegionConfig
            {
                version = version,
                data = ids.ToDictionary(
                    static id => id,
                    static id => new TruckRegionConfigData
                    {
                        id = id,
                        order = -id,
                        truckstep =
                        [
                            [1],
                            [2, 3],
                            [4],
                        ],
                        stepCost = [1, 1, 1, 0],
                        boxReward =
                        [
                            [(int)GamePropId.Gem, 50],
                            [(int)GamePropId.WrenchToken, 20],
                        ],
                        cameraArea = [0, 1500, 0, 0, 4000, 9000, 7000, 6000, 147000],
                    }
                ),
            }
        );

    public static TruckDataQuery Query => TruckDataQuery.InstanceZanth;
    public static TruckDataController Commands => TruckDataController.InstanceZanth;
    public static TruckModel Model => CardGame.Model<TruckModel>();

    public static int Wrenches
    {
        get => GamePropQuery.instance.Wrenches;
        // Replaces the balance instead of adding to it.
        set => GamePropController.instance.SetPropCountCommand(GamePropId.WrenchToken, value);
    }

    public static int Gems => GamePropQuery.instance.GetGamePropCountQuery(GamePropId.Gem);

    /// <summary>Starts a vehicle and does its first steps with free wrenches.</summary>
    public static void Begin(int truckId, int steps = 0)
    {
        // The vehicle becomes the current one and stays so when the method returns. The fixed
        // balance covers the steps whatever an earlier call spent, and the assertion stops a test
        // whose setup was refused.
        Commands.SetTruckIndexCommand(truckId);
        Wrenches = 1000;
        for (int step = 1; step <= steps; step++)
            Assert.True(Commands.CompleteCurTruckStepCommand(step));
    }

    /// <summary>Starts a vehicle with steps that the refit list has already animated as done.</summary>
    public static void BeginTickedOff(int truckId, int steps)
    {
        Begin(truckId, steps);
        // The command takes no vehicle, so it relies on Begin having just made this one current.
        for (int step = 1; step <= steps; step++)
            Commands.SetStepIsUiAnimFinishedCommand(step, true);
    }

    public void Dispose() => World.Dispose();
}
