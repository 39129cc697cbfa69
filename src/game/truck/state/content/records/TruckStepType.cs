namespace Zanth;

/// <summary>What a step does to its vehicle. Configs hold the numbers.</summary>
public enum TruckStepType
{
    /// <summary>Fits one part of `relateModel` and hides the part at the same index in `operate`.</summary>
    ModelInstallationMultiple = 1,

    /// <summary>Fits all of `relateModel`, and hides all of `operate`.</summary>
    ModelInstallationImmediately,
    ModelDemolition,
    ChangeOldToNew,
    ChangeColor,
    ApplyDecals,
    ChangeMetalMaterialProperties,

    /// <summary>Delivers the finished vehicle.</summary>
    Finished,

    /// <summary>Takes `relateModel` off, then fits `operate`.</summary>
    Replace,
    GlassApplyDecals,
    GlassChangeColor,

    /// <summary>Sets the height of the lift group that `operate` names.</summary>
    ChangeHeight,

    /// <summary>Applies a lacquer. The choices are values of <see cref="TruckExMaterialType"/>.</summary>
    ChangePaint,
    ChangeDecalColor,

    /// <summary>Poses the vehicle. The choices are clip names.</summary>
    ChangeTruckPos,
}

/// <summary>Kinds of lacquer.</summary>
public enum TruckExMaterialType
{
    Normal = -1,
    None,
    Pearlescent,
    Plating,
    Hardening,
    FresnelEffect,
}
