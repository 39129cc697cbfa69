using static Zanth.TruckStepType;

namespace Zanth;

/// <summary>One step of a refit. What its lists mean depends on its <see cref="TruckStepType"/>.</summary>
public sealed class TruckStepConfigData
{
    public int buildid;
    public TruckStepType type;

    /// <summary>The parts change behind a dark screen.</summary>
    public bool needDark;

    /// <summary>Parts that give way, or for steps that change a surface the words of <see cref="DissoParam"/>.</summary>
    public List<string> operate = [];
    public List<string> relateModel = [];
    public List<string> choice = [];

    /// <summary>The numbers of <see cref="TruckCameraData"/>; none for a step that leaves the camera alone.</summary>
    public List<int> cameraData = [];
    public int vibration;
    public string audioName = "",
        stepIconName = "";

    /// <summary>Told when the step is done.</summary>
    public string StoryID = "";

    /// <summary>The player may look around while choosing.</summary>
    public bool canMoveCam;

    /// <summary>1: the camera does not travel there, but cuts through the dark.</summary>
    public int camMoveType;
    public bool blockShake;

    /// <summary>What is chosen from; nothing for most kinds.</summary>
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

    /// <summary>Which of the vehicle's lifts a step that sets a height moves.</summary>
    public int LiftGroup() => int.TryParse(operate.FirstOrDefault(), out int group) ? group : 0;
}
