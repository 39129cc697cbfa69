namespace Zanth;

/// <summary>The vehicle table, keyed by ids that count from 1 without gaps.</summary>
[ConfigRecord("TruckRegion")]
public sealed class TruckRegionConfig : ConfigWithVersion, ICheckedConfig
{
    public Dictionary<int, TruckRegionConfigData> data = [];

    public IEnumerable<ConfigFault> FindFaults()
    {
        if (!Version.TryParse(version, out _))
            yield return new("version", "the table needs one");
        if (data.Count == 0 || !data.Keys.CountFromOne())
            yield return new("data", "the vehicles must be numbered from 1 without a gap");
        foreach (var (id, vehicle) in data)
        foreach (var fault in vehicle.FindFaults(id))
            yield return fault.Below($"data.{id}");
    }

    /// <summary>Finds vehicles that the player has begun, and steps that a shipped vehicle lacks. Neither could ever be finished.</summary>
    public IEnumerable<ConfigFault> FindGaps() =>
        data.RequireAll(GameArchitecture.Interface.GetModel<TruckModel>().TruckPerVehicleDatasDic.Keys)
            .Concat(
                data.Require(
                    nameof(TruckRegionConfigData.truckstep),
                    "this version of the game lacks one of the steps",
                    static (id, vehicle) =>
                        vehicle.abUrl != ""
                        || TruckFunc.Instance.GetTruckAllStepConfigData(id) is var shipped
                            && (shipped.Count == 0 || vehicle.truckstep.TrueForAll(group => group.TrueForAll(shipped.ContainsKey)))
                )
            );
}

/// <summary>The data of a vehicle that is available without its bundle. Lengths and angles are in thousandths.</summary>
public sealed class TruckRegionConfigData
{
    public int id;

    /// <summary>The vehicle's position in the list, for the default user group and for group B.</summary>
    public int order,
        orderB;

    /// <summary>Step ids, in the groups that are offered together.</summary>
    public List<List<int>> truckstep = [];

    /// <summary>The price level of step 1, 2, 3 and so on.</summary>
    public List<int> stepCost = [];

    /// <summary>Three numbers for each group of steps. No price uses them yet.</summary>
    public List<List<int>> stepCostAdapt = [];

    /// <summary>The text key of the vehicle's name.</summary>
    public string name = "";

    /// <summary>Fallback metal finishes by option index, each as metalness, smoothness, clear coat and texture strength.</summary>
    public List<List<int>> metallic = [];

    /// <summary>The story shown when the vehicle arrives, for the default user group and for group B.</summary>
    public string storyId = "",
        storyIdB = "";

    /// <summary>The bundle's URL, or empty when the vehicle ships with the game.</summary>
    public string abUrl = "";
    public string abMD5 = "";
    public int byteSize;
    public string resVersion = "";

    /// <summary>The bundle's size, in megabytes.</summary>
    public float abSize;

    /// <summary>The URL of the folder with the list pictures, or empty when they are in the bundle.</summary>
    public string listIconUrl = "";

    /// <summary>A value of 1 mutes the engine when the vehicle drives in.</summary>
    public int offEnterSound;

    /// <summary>The step from which the camera slides along the vehicle. -1 means always and 0 never.</summary>
    public int needExpandViewStep;

    /// <summary>The numbers of <see cref="TruckCameraArea"/>.</summary>
    public List<int> cameraArea = [];

    /// <summary>The <see cref="TruckCameraData"/> numbers of the pose from which the camera watches the vehicle drive in.</summary>
    public List<int> cameraWaitData = [];

    /// <summary>The numbers of <see cref="TruckCaptureVolumeData"/>.</summary>
    public List<int> texRenderParam = [];

    /// <summary>The reward for finishing the vehicle, as pairs of prop id and count.</summary>
    public List<List<int>> boxReward = [];

    internal IEnumerable<ConfigFault> FindFaults(int key)
    {
        if (id != key)
            yield return new(nameof(id), $"the id must be {key}, like the vehicle's key");
        int[] steps = [.. truckstep.SelectMany(static group => group)];
        if (steps.Length == 0 || steps.Distinct().Count() < steps.Length)
            yield return new(nameof(truckstep), "there must be steps, and each only once");
        if (steps.Any(step => step < 1 || step > stepCost.Count))
            yield return new(nameof(stepCost), "a step has no price");
        if (!boxReward.TrueForAll(ConfigRules.IsReward))
            yield return new(nameof(boxReward), "each entry must be the id of a prop and a count of 1 or more");
        if (!ContentHost.IsAddress(abUrl))
            yield return new(nameof(abUrl), ContentHost.AddressRule);
    }
}
