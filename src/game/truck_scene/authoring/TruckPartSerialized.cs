namespace Zanth;

/// <summary>An editable part of the vehicle.</summary>
public sealed class TruckPartSerialized : Component
{
    TruckConfigSerialized mTruckConfigSerialized = null!;

    public int truckId;
    public string modelId = "",
        iconName = "",
        installAni = "",
        uninstallAni = "",
        paintAni = "";
    public List<string> childModel = [];

    /// <summary>The colours that this part takes for others.</summary>
    public List<List<string>> colorMap = [];

    /// <summary>The part's own object and those of its children, as far as the vehicle has them.</summary>
    public SceneObject? partObj;
    public ExDictionary<string, SceneObject?> childModelMap = [];

    /// <summary>The effects to choose from for <see cref="paintAni"/>, and the clips for the other two animations.</summary>
    public List<string> effectAniClipNames = [],
        allAniClipNames = [];

    public string ModelIconPath => TruckFunc.GetTruckFilePath(truckId, "texture/modelIcon");
    public Sprite? ModelIcon => Edited.FindIcon(ModelIconPath, iconName);
    public string AnimationPath => TruckFunc.GetTruckFilePath(truckId, "animation");

    public void Init(int truckId, TruckPartConfigData record, TruckConfigSerialized root)
    {
        mTruckConfigSerialized = root;
        this.truckId = truckId;
        modelId = record.modelId;
        iconName = record.iconName;
        installAni = record.installAni;
        uninstallAni = record.uninstallAni;
        paintAni = record.paintAni;
        childModel = record.childModel;
        colorMap = record.colorMap;
        BindModel();
        BindEffectAniName();
    }

    public void BindModel()
    {
        partObj = modelId == "0" ? null : mTruckConfigSerialized.FindModel(modelId);
        childModelMap.Clear();
        foreach (string id in childModel)
            childModelMap[id] = mTruckConfigSerialized.FindModel(id);
    }

    public void BindEffectAniName()
    {
        effectAniClipNames = mTruckConfigSerialized.EffectNames;
        allAniClipNames = mTruckConfigSerialized.ClipNames;
    }

    [Unused]
    public void SetDefaultView() => mTruckConfigSerialized.SetDefaultView();

    public TruckPartConfigData GetCurPartData() =>
        new()
        {
            modelId = modelId,
            iconName = iconName,
            installAni = installAni,
            uninstallAni = uninstallAni,
            paintAni = paintAni,
            childModel = [.. childModel],
            colorMap = [.. colorMap],
        };
}
