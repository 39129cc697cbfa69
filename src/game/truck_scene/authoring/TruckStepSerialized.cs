using static Zanth.TruckStepType;

namespace Zanth;

/// <summary>An editable step. What the list "operate" of its record means depends on the type, so it has fields for each meaning.</summary>
public sealed class TruckStepSerialized : Component
{
    TruckConfigSerialized mTruckConfigSerialized = null!;

    /// <summary>The record's list, which is kept for types without fields of their own.</summary>
    List<string> operate = [];

    public int truckId,
        stepId;

    /// <summary>The text key of the step's name, which another file holds.</summary>
    public string nameKey = "";
    public TruckStepType type;
    public bool needDark,
        blockShake,
        canMoveCam;
    public int vibration,
        camMoveType = 1;
    public string audioName = "",
        stepIconName = "",
        StoryID = "";
    public List<string> choice = [];
    public List<int> cameraData = [];

    /// <summary>The parts that the step works on, by their ids, as far as the vehicle has them.</summary>
    public ExDictionary<string, SceneObject?> relateModel = [];

    /// <summary>The parts that a step takes off or fits in exchange.</summary>
    public List<ReplaceModel> replaceModel = [];

    /// <summary>The dissolve of a step that changes a surface, in seconds.</summary>
    public float startDisso,
        endDisso;
    public string effectAniName = "";
    public bool includeAllChild,
        useMat;
    public int dissoDirection = 2;

    /// <summary>The lift group of a height step.</summary>
    public int liftIndex;

    /// <summary>The effects and the positions to choose from.</summary>
    public List<string> effectAniClipNames = [],
        changePosAniClipNames = [];

    public string StepIconPath => TruckFunc.GetTruckFilePath(truckId, "texture/stepIcon");
    public Sprite? StepIcon => Edited.FindIcon(StepIconPath, stepIconName);

    bool IsDissolve =>
        type
            is ChangeOldToNew
                or ChangeColor
                or ApplyDecals
                or ChangeMetalMaterialProperties
                or GlassApplyDecals
                or GlassChangeColor
                or ChangePaint
                or ChangeDecalColor;

    public void Init(int truckId, TruckStepConfigData record, TruckConfigSerialized root, string nameKey)
    {
        mTruckConfigSerialized = root;
        this.truckId = truckId;
        this.nameKey = nameKey;
        stepId = record.buildid;
        type = record.type;
        needDark = record.needDark;
        blockShake = record.blockShake;
        canMoveCam = record.canMoveCam;
        vibration = record.vibration;
        camMoveType = record.camMoveType;
        audioName = record.audioName;
        stepIconName = record.stepIconName;
        StoryID = record.StoryID;
        choice = record.choice;
        cameraData = record.cameraData;
        operate = record.operate;
        foreach (string id in record.relateModel)
            relateModel[id] = null;
        if (IsDissolve)
            (startDisso, endDisso, effectAniName, includeAllChild, dissoDirection, useMat) = GetStepDissolveParam();
        else if (type is ModelInstallationMultiple or ModelInstallationImmediately or Replace)
            replaceModel = operate.ConvertAll(static id => new ReplaceModel { modelId = id });
        else if (type == ChangeHeight)
            liftIndex = record.LiftGroup();
        BindModel();
        BindEffectAniName();
        BindTruckPosAniName();
    }

    /// <summary>Returns the dissolve of the loaded record.</summary>
    public DissoParam GetStepDissolveParam() => DissoParam.Of(operate);

    public void BindModel()
    {
        foreach (string id in relateModel.Keys.ToList())
            relateModel[id] = mTruckConfigSerialized.FindModel(id);
        foreach (var replaced in replaceModel)
            replaced.model = replaced.modelId == "0" ? null : mTruckConfigSerialized.FindModel(replaced.modelId);
    }

    public void BindEffectAniName() => effectAniClipNames = mTruckConfigSerialized.EffectNames;

    public void BindTruckPosAniName() => changePosAniClipNames = mTruckConfigSerialized.ClipNames;

    [Unused]
    public void SetDefaultView() => mTruckConfigSerialized.SetDefaultView();

    public TruckStepConfigData GetCurStepRefitData() =>
        new()
        {
            buildid = stepId,
            type = type,
            needDark = needDark,
            blockShake = blockShake,
            canMoveCam = canMoveCam,
            vibration = vibration,
            camMoveType = camMoveType,
            audioName = audioName,
            stepIconName = stepIconName,
            StoryID = StoryID,
            choice = [.. choice],
            cameraData = [.. cameraData],
            relateModel = [.. relateModel.Keys],
            operate = type switch
            {
                ModelInstallationMultiple or ModelInstallationImmediately or Replace => replaceModel.ConvertAll(static one => one.modelId),
                ChangeHeight => Edited.OrLoaded([$"{liftIndex}"], operate, static list => int.Parse(list.FirstOrDefault("0"))),
                _ when IsDissolve => Edited.OrLoaded(WriteDissolve(), operate, DissoParam.Of),
                _ => operate,
            },
        };

    /// <summary>Writes the dissolve in the order of <see cref="DissoParam"/>, without the defaults at its end.</summary>
    List<string> WriteDissolve()
    {
        List<string> list =
        [
            $"{Edited.Thousandths(startDisso)}",
            $"{Edited.Thousandths(endDisso)}",
            effectAniName,
            includeAllChild ? "1" : "",
            $"{dissoDirection}",
            useMat ? "1" : "",
        ];
        int count =
            useMat ? 6
            : dissoDirection != 2 ? 5
            : includeAllChild ? 4
            : 3;
        return list[..count];
    }
}

/// <summary>A part that a step takes off or fits in exchange for another.</summary>
public sealed class ReplaceModel
{
    public string modelId = "";
    public SceneObject? model;
}
