using static Zanth.TruckStepType;

namespace Zanth;

/// <summary>One step of a refit. What its lists mean depends on its <see cref="TruckStepType"/>.</summary>
public sealed class TruckStepConfigData
{
    public int buildid;
    public TruckStepType type;

    /// <summary>Whether the parts are swapped behind a fade to black.</summary>
    public bool needDark;

    /// <summary>The parts that are replaced or, for a step that changes a surface, the fields of <see cref="DissoParam"/>.</summary>
    public List<string> operate = [];
    public List<string> relateModel = [];
    public List<string> choice = [];

    /// <summary>The numbers of <see cref="TruckCameraData"/>; none for a step that leaves the camera alone.</summary>
    public List<int> cameraData = [];
    public int vibration;
    public string audioName = "",
        stepIconName = "";

    /// <summary>The story shown when the step is done.</summary>
    public string StoryID = "";

    /// <summary>Whether the player may move the camera while choosing.</summary>
    public bool canMoveCam;

    /// <summary>A value of 1 makes the camera cut to the step behind a fade instead of flying there.</summary>
    public int camMoveType;
    public bool blockShake;

    /// <summary>Returns the ids of the step's options, or an empty list for a type without options.</summary>
    public IReadOnlyList<string> Options() =>
        type switch
        {
            ModelInstallationMultiple => relateModel,
            ChangeColor
            or ApplyDecals
            or ChangeMetalMaterialProperties
            or GlassApplyDecals
            or GlassChangeColor
            or ChangePaint
            or ChangeDecalColor
            or ChangeTruckPos => choice,
            _ => [],
        };

    public bool CutsBehindFade() => camMoveType == 1;

    /// <summary>Returns the lift group that a height step moves.</summary>
    public int LiftGroup() => int.TryParse(operate.FirstOrDefault(), out int group) ? group : 0;
}
