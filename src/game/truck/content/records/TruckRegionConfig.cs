using Zanth.Common;

namespace Zanth;

/// <summary>All vehicles, by their ids: 1, 2, 3 without gaps.</summary>
[ConfigRecord("TruckRegion")]
public sealed class TruckRegionConfig : ConfigWithVersion
{
    public Dictionary<int, TruckRegionConfigData> data = [];
}

/// <summary>What is known of a vehicle without its bundle. Lengths and angles are in thousandths.</summary>
public sealed class TruckRegionConfigData
{
    public int id;

    /// <summary>Its place in the list, and that for players of the other group.</summary>
    public int order,
        orderB;

    /// <summary>Step ids, in the groups that are offered together.</summary>
    public List<List<int>> truckstep = [];

    /// <summary>The price level of step 1, 2, 3 and so on.</summary>
    public List<int> stepCost = [];

    /// <summary>A text key.</summary>
    public string name = "";

    /// <summary>By option, for metals that its bundle does not know: metal, smoothness, coat, strength of the texture.</summary>
    public List<List<int>> metallic = [];

    /// <summary>What is told when it arrives.</summary>
    public string storyId = "",
        storyIdB = "";

    /// <summary>Empty: it comes with the game.</summary>
    public string abUrl = "";
    public string abMD5 = "";
    public int byteSize;
    public string resVersion = "";

    /// <summary>In megabytes.</summary>
    public float abSize;

    /// <summary>Empty: its pictures for the list lie in its bundle.</summary>
    public string listIconUrl = "";

    /// <summary>1: it rolls in without the sound of its engine.</summary>
    public int offEnterSound;

    /// <summary>From this step on the camera slides along it; -1 always, 0 never.</summary>
    public int needExpandViewStep;

    /// <summary>The numbers of <see cref="TruckCameraArea"/>.</summary>
    public List<int> cameraArea = [];

    /// <summary>The numbers of <see cref="TruckCameraData"/>: from where it is awaited.</summary>
    public List<int> cameraWaitData = [];

    /// <summary>The numbers of <see cref="TruckCaptureVolumeData"/>.</summary>
    public List<int> texRenderParam = [];

    /// <summary>Pairs of a prop and a count.</summary>
    public List<List<int>> boxReward = [];
}
