using Newtonsoft.Json;

namespace Zanth;

/// <summary>
/// Turns the config files of a vehicle into objects that can be edited, and back. Each record is an object of its own below the container of
/// its kind. What has not been edited is written as it was read.
/// </summary>
public sealed partial class TruckConfigSerialized : Component
{
    static readonly JsonSerializerSettings fileFormat = new()
    {
        Formatting = Formatting.Indented,
        DefaultValueHandling = DefaultValueHandling.Ignore,
        ContractResolver = new ShouldSerializeContractResolver(),
    };

    public int truckId;

    /// <summary>The vehicle on show, whose parts and clips the records name.</summary>
    public Truck curTruck = null!;

    /// <summary>The folder that holds the sources of the vehicles' bundles.</summary>
    public string contentFolder = "content";

    public SceneObject Ctn_part => Container("ctn_part");
    public SceneObject Ctn_step => Container("ctn_step");
    public SceneObject Ctn_theme => Container("ctn_theme");
    public SceneObject Ctn_color => Container("ctn_color");
    public SceneObject Ctn_metallic => Container("ctn_metallic");

    static TruckFunc Content => TruckFunc.Instance;

    SceneObject Container(string name) => (Transform.Find(name) ?? new SceneObject(name, Transform).Transform).Object;

    /// <summary>Removes the objects of the vehicle before, and turns the camera to this one.</summary>
    public void LoadTruckConfig()
    {
        ClearAll();
        SetDefaultView();
    }

    public void ClearAll()
    {
        foreach (var container in (SceneObject[])[Ctn_part, Ctn_step, Ctn_theme, Ctn_color, Ctn_metallic])
            ClearAllChild(container);
    }

    public static void ClearAllChild(SceneObject target) => GameTools.DestroyChildren(target.Transform);

    public void SetDefaultView() => TruckManager.InstanceZanth.SetDefaultViewImmediately(truckId);

    /// <summary>Copies a record, since the vehicle's own must not be edited.</summary>
    public static T DeepCopy<T>(T source) => JsonUtils_Zanth.FormJson_Zanth<T>(JsonUtils_Zanth.ToJson_Zanth(source));

    /// <summary>Returns a part of the vehicle, or null with a warning.</summary>
    internal SceneObject? FindModel(string id)
    {
        var model = curTruck.Parts.Find(id);
        if (model == null)
            Log.Warning($"没有绑定模型 {id} !");
        return model;
    }

    /// <summary>The effects that a dissolve can have, after "None".</summary>
    internal List<string> EffectNames =>
        ["None", .. curTruck.Object.GetAllInChildren<SweepEffect>(inactive: true).Select(static effect => effect.Name)];

    internal List<string> ClipNames => [.. curTruck.Object.Get<ClipPlayer>()?.Names ?? []];
}
