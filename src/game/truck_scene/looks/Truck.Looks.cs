namespace Zanth.Game;

// OUTLINE: what the vehicle asks of its surfaces. Its owner fills it in.
// Each change is made at once when "done" is null. Otherwise it is animated, and "done" is called exactly once: when it is over, also when nothing matched.
public sealed partial class Truck
{
    /// <summary>Once at each binding, before any step: remember the template's materials, make the shadow and the effects ready.</summary>
    void BindLooks() { }
    /// <summary>Every material as the template has it; running dissolves end without their "done".</summary>
    void ResetLooks() { }

    void RenewModels(List<string> modelIds, DissoParam dissoParam, Action? done) => done?.Invoke();
    void SetModelColor(List<string> modelIds, string colorId, DissoParam dissoParam, bool forGlass, Action? done) => done?.Invoke();
    void ModelAddDecalTexture(List<string> modelIds, string themeId, DissoParam dissoParam, bool forGlass, Action? done) => done?.Invoke();
    void ChangeModelMetallic(List<string> modelIds, MetallicParam metallicParam, DissoParam dissoParam, Action? done) => done?.Invoke();
    void ModelAddPaintingTexture(List<string> modelIds, TruckExMaterialType paintingType, DissoParam dissoParam, Action? done) => done?.Invoke();
    void SetPartDecalColor(List<string> modelIds, TruckColorData truckColorData, DissoParam dissoParam, Action? done) => done?.Invoke();

    /// <summary>The mist or shine that goes with an animated change of these parts.</summary>
    void PlayPaintingOrPolishingEffect(string aniName, Color effectColor, List<string> modelIds) { }
    /// <summary>Sparkles on parts that have just been fitted.</summary>
    void ShowInstallEffect(IEnumerable<SceneObject> parts) { }

    /// <summary>Something has changed at a stroke.</summary>
    void RefreshShadow() { }
    /// <summary>Things begin or cease to move.</summary>
    void SetShadowMoving(bool moving) { }
}
