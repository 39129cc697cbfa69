namespace Zanth;

/// <summary>What a step does to its vehicle. Configs hold the numbers.</summary>
public enum TruckStepType
{
    /// <summary>Fits one of `relateModel`, and hides what stands at the same place in `operate`.</summary>
    ModelInstallationMultiple = 1,

    /// <summary>Fits all of `relateModel`, and hides all of `operate`.</summary>
    ModelInstallationImmediately,
    ModelDemolition,
    ChangeOldToNew,
    ChangeColor,
    ApplyDecals,
    ChangeMetalMaterialProperties,

    /// <summary>The vehicle is handed over.</summary>
    Finished,

    /// <summary>Takes `relateModel` off, then fits `operate`.</summary>
    Replace,
    GlassApplyDecals,
    GlassChangeColor,

    /// <summary>`operate` names the group of the lift.</summary>
    ChangeHeight,

    /// <summary>Its choices are numbers of <see cref="TruckExMaterialType"/>.</summary>
    ChangePaint,
    ChangeDecalColor,

    /// <summary>Its choices are clips.</summary>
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
