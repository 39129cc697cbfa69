using static Zanth.Game.SurfaceRole;

namespace Zanth.Game;

// This part tells small pictures of the vehicle which colours it wears.
public sealed partial class Truck
{
    /// <summary>The colour of the body, which is what the step with the most parts paints. A box behind the cab has a paint of its own.</summary>
    public Color BodyColour => ColourOfLargest(PaintSteps.MaxBy(static step => step.relateModel.Count)?.relateModel ?? []);

    /// <summary>The colour that is seen most on the road: that of the box, if the vehicle has one.</summary>
    public Color RoadColour => ColourOfLargest(PaintSteps.SelectMany(static step => step.relateModel));

    IEnumerable<TruckStepConfigData> PaintSteps =>
        Content.GetTruckAllStepConfigData(TruckId).Values.Where(static step => step.type == TruckStepType.ChangeColor);

    Color ColourOfLargest(IEnumerable<string> modelIds) =>
        modelIds.SelectMany(id => RenderersOf(id, Body, Livery)).Where(Shows).MaxBy(static part => part.Mesh?.Bounds.Size.Length())
            is { } largest
            ? OnScreen(largest.Materials[0].Get<Vector4>(Look.Colour).AsVector3())
            : Color.White;

    /// <summary>Returns the colours that a decal would show on these parts. Null if the theme has none for them.</summary>
    public DecalColours? DecalColoursOf(string themeId, IEnumerable<string> modelIds)
    {
        foreach (string id in modelIds)
        {
            if (
                Content.GetTruckThemeTexture(TruckId, themeId, id) is not { } decal
                || Content.GetDecalMaterial(TruckId, themeId, id, useMat: false) is not { } source
                || RenderersOf(id, Livery).FirstOrDefault(Shows) is not { } renderer
            )
                continue;
            var look = new Material(renderer.Materials[0]);
            look.Decorate(decal, source);
            foreach (var tint in DecalTintsOf(id))
                look.TintDecal(tint);
            var colours = new DecalColours(decal, OnScreen(look.Get<Vector4>(Look.Colour).AsVector3()), default, default);
            return colours with
            {
                Ink = OnScreen(look.Get<Vector3>(colours.IsSign ? Look.SignInk : Look.SidePaintInk)),
                Line = OnScreen(look.Get<Vector3>(Look.LineInk)),
            };
        }
        return null;
    }

    /// <summary>Returns the colours in which finished steps have painted a part's decal.</summary>
    IEnumerable<TruckColorData> DecalTintsOf(string modelId) =>
        from done in DoneSteps
        let step = Content.GetTruckStepConfigData(TruckId, done.buildId)
        where step is { type: TruckStepType.ChangeDecalColor } && step.relateModel.Contains(modelId)
        let colour = Content.GetStepChoseIdAndOperationId(TruckId, done.buildId, done.selectIndex).ChooseId
        select Content.GetTruckColorByTruckIdAndColorId(TruckId, colour);

    /// <summary>Turns a material's linear colour into one for the canvas.</summary>
    static Color OnScreen(Vector3 linear)
    {
        static float Encode(float channel) => MathF.Pow(Math.Clamp(channel, 0, 1), 1 / 2.2f);
        return new(Encode(linear.X), Encode(linear.Y), Encode(linear.Z));
    }
}
