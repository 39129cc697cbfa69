using static Zanth.Game.SurfaceRole;

namespace Zanth.Game;

// This part applies steps to the materials of parts. A change is instant when "done" is null. Otherwise it plays as a dissolve, and "done"
// is called exactly once: at its end, or at once when nothing is visible.
public sealed partial class Truck
{
    public const float ChangeDissoDuration = 2;

    TruckShadow? truckShadow;
    TruckSurfaces surfaces = null!;
    TruckEffectController mTruckEffectController = null!;
    Dissolve? dissolve;

    void BindLooks()
    {
        surfaces ??= new(Transform);
        mTruckEffectController ??= new(Object);
        surfaces.Independent.Clear();
        var steps = Content.GetTruckAllStepConfigData(TruckId).Values;
        foreach (var step in steps)
            if (step.type is TruckStepType.ChangeColor or TruckStepType.GlassChangeColor)
                surfaces.Independent.UnionWith(step.relateModel.Select(Parts.Find).OfType<SceneObject>());
        surfaces.PrimeNewOnes(PaintedSurfaces());
        truckShadow = Object.GetInChildren<TruckShadow>(inactive: true);
        truckShadow?.Init();
        if (DoneSteps.Count() < steps.Count)
            PrepareShaders([.. steps.Select(static step => step.type)]);
    }

    /// <summary>
    /// Compiles the shader variants that the steps need while the vehicle loads, to avoid a stutter in the middle of a step.
    /// </summary>
    void PrepareShaders(HashSet<TruckStepType> kinds)
    {
        if (Engine.Renderer is not { } renderer || Camera.Main is not { } camera)
            return;
        var particles = Object.GetAllInChildren<Particles3D>(inactive: true).SelectMany(static kind => kind.Materials);
        var variants = surfaces
            .Originals.DistinctBy(static material => material.Name)
            .SelectMany(material => VehicleSurface.VariantsOf(material, kinds));
        renderer.Meshes.PrecompileShaders(camera, variants.Concat(particles));
    }

    /// <summary>
    /// Readies the GPU for a vehicle that is only shown. The renderer uploads meshes at their first draw call; what would stall a frame is
    /// compiling their shaders, so that is done here.
    /// </summary>
    public void UploadMeshData()
    {
        if (Engine.Renderer is { } renderer && Camera.Main is { } camera)
            renderer.Meshes.PrecompileShaders(camera, Object.GetAllInChildren<Graphic3D>().SelectMany(static part => part.Materials));
    }

    /// <summary>Resets every material to the template's. A running dissolve is cancelled without its callback.</summary>
    void ResetLooks()
    {
        dissolve?.Abandon();
        surfaces.Reset();
    }

    // ---- the kinds of steps ----

    /// <summary>
    /// Removes wear from parts. A dissolve that ends halfway is a wash, which removes the dirt and leaves the rust. Otherwise old paint
    /// makes way for primer where a step will paint the part.
    /// </summary>
    void RenewModels(List<string> modelIds, DissoParam dissoParam, Action? done) =>
        ChangeItemMaterialDisso(
            modelIds,
            dissoParam,
            Color.White,
            done,
            change =>
            {
                float wear = dissoParam.end is > 0 and < 1 ? 1 - dissoParam.end : 0;
                var painted = wear > 0 ? [] : PaintedSurfaces().ToHashSet();
                foreach (var renderer in modelIds.SelectMany(RenderersOf))
                {
                    if (painted.Contains(renderer) && renderer.Materials[0].GetFloat(Look.Wear) > 0)
                        change[renderer].Prime();
                    change[renderer].Renew(wear);
                }
            }
        );

    /// <summary>
    /// Paints parts. All their surfaces lose their rust, but only the body takes the colour, or the trim if the step has no body.
    /// </summary>
    void SetModelColor(List<string> modelIds, string colorId, DissoParam dissoParam, bool forGlass, Action? done) =>
        ChangeItemMaterialDisso(
            modelIds,
            dissoParam,
            Content.GetTruckColorEffectColorByTruckIdAndColorId(TruckId, colorId),
            done,
            change =>
            {
                SurfaceRole[] roles =
                    forGlass ? [Glass]
                    : modelIds.Exists(id => RenderersOf(id, Body, Livery).Any()) ? [Body, Livery]
                    : [Trim, Dyed];
                foreach (string id in modelIds)
                {
                    var paint = Content.GetTruckPartCustomizedColor(TruckId, id, colorId) is not "" and var own
                        ? Content.GetTruckColorByTruckIdAndColorId(TruckId, own)
                        : TruckColorData.White;
                    foreach (var renderer in RenderersOf(id))
                        change[renderer].Renew();
                    foreach (var renderer in RenderersOf(id, roles))
                        change[renderer].Colour(paint);
                }
            }
        );

    void ModelAddDecalTexture(List<string> modelIds, string themeId, DissoParam dissoParam, bool forGlass, Action? done) =>
        ChangeItemMaterialDisso(
            modelIds,
            dissoParam,
            Content.GetThemColorByTruckIdAndThemeId(TruckId, themeId),
            done,
            change =>
            {
                foreach (string id in modelIds)
                {
                    if (
                        Content.GetTruckThemeTexture(TruckId, themeId, id) is not { } decal
                        || Content.GetDecalMaterial(TruckId, themeId, id, dissoParam.useMat) is not { } source
                    )
                        continue;
                    foreach (var renderer in FirstOrAll(RenderersOf(id, forGlass ? Glass : Livery).Where(Shows), dissoParam))
                    {
                        change[renderer].Renew();
                        change[renderer].Decorate(decal, source);
                    }
                }
            }
        );

    void SetPartDecalColor(List<string> modelIds, TruckColorData truckColorData, DissoParam dissoParam, Action? done) =>
        ChangeItemMaterialDisso(
            modelIds,
            dissoParam,
            truckColorData.Color.Fade(.5f),
            done,
            change =>
            {
                foreach (var renderer in modelIds.SelectMany(id => RenderersOf(id, Livery, Glass)))
                    if (renderer.Materials[0].Has(Look.Sign) || renderer.Materials[0].Has(Look.SidePaint))
                        change[renderer].TintDecal(truckColorData);
            }
        );

    void ChangeModelMetallic(List<string> modelIds, MetallicParam metallicParam, DissoParam dissoParam, Action? done) =>
        ChangeItemMaterialDisso(
            modelIds,
            dissoParam,
            Color.White,
            done,
            change =>
            {
                foreach (var renderer in modelIds.SelectMany(RenderersOf))
                    change[renderer].Renew();
                foreach (var renderer in modelIds.SelectMany(id => RenderersOf(id, Bright)))
                    change[renderer].Plate(metallicParam);
            }
        );

    void ModelAddPaintingTexture(List<string> modelIds, TruckExMaterialType paintingType, DissoParam dissoParam, Action? done) =>
        ChangeItemMaterialDisso(
            modelIds,
            dissoParam,
            Color.White.Fade(.3f),
            done,
            change =>
            {
                foreach (var renderer in modelIds.SelectMany(id => FirstOrAll(RenderersOf(id, Body, Livery, Trim), dissoParam)))
                    change[renderer].Lacquer(paintingType);
            }
        );

    // ---- shared helpers ----

    /// <summary>Returns the bodywork that a step paints.</summary>
    IEnumerable<MeshRenderer> PaintedSurfaces() =>
        Content
            .GetTruckAllStepConfigData(TruckId)
            .Values.Where(static step => step.type == TruckStepType.ChangeColor)
            .SelectMany(static step => step.relateModel)
            .SelectMany(id => RenderersOf(id, Body, Livery));

    IEnumerable<MeshRenderer> RenderersOf(string modelId) =>
        Parts.Find(modelId) is { } part ? surfaces.GetPartModelAllMeshRender(part) : [];

    IEnumerable<MeshRenderer> RenderersOf(string modelId, params SurfaceRole[] roles) =>
        RenderersOf(modelId).Where(renderer => roles.Contains(VehicleSurface.RoleOf(renderer.Materials[0])));

    static IEnumerable<MeshRenderer> FirstOrAll(IEnumerable<MeshRenderer> renderers, DissoParam dissoParam) =>
        dissoParam.includeAll ? renderers : renderers.Take(1);

    bool Shows(Component thing) => surfaces.Shows(thing.Transform);

    void ChangeItemMaterialDisso(List<string> modelIds, DissoParam dissoParam, Color effectColor, Action? done, Action<LookChange> plan)
    {
        dissolve?.Finish();
        var change = new LookChange();
        plan(change);
        if (done != null && change.Renderers.Where(renderer => renderer.Mesh != null && Shows(renderer)).ToList() is [_, ..] shown)
        {
            dissolve = new(change, shown, dissoParam, EffectFor(modelIds, dissoParam.aniName), effectColor, this, done);
            return;
        }
        change.Apply();
        done?.Invoke();
    }

    /// <summary>Finds the effect for a dissolve. A part's own effect overrides that of the step.</summary>
    SweepEffect? EffectFor(List<string> modelIds, string aniName)
    {
        if (aniName == "")
            return null;
        var overrides = modelIds
            .Where(id => Parts.Find(id) is { } part && Shows(part.Transform))
            .Select(id => Content.GetTruckPartConfigData(TruckId, id).paintAni);
        return mTruckEffectController.Find(overrides.FirstOrDefault(static effectName => !string.IsNullOrEmpty(effectName), aniName));
    }

    /// <summary>Renders the shadow again after an instant change.</summary>
    void RefreshShadow() => truckShadow?.RefreshOneFrame();

    void SetShadowMoving(bool moving)
    {
        if (moving)
            truckShadow?.StartRefresh();
        else
            truckShadow?.StopRefresh();
    }
}
