using static Zanth.Game.SurfaceRole;

namespace Zanth.Game;

// This part tells small pictures of the vehicle which colours it wears.
public sealed partial class Truck
{
    /// <summary>The colour of the body, which is what the step with the most parts paints. A box behind the cab has a paint of its own.</summary>
    public Color BodyColour =>
        Content
            .GetTruckAllStepConfigData(TruckId)
            .Values.Where(static step => step.type == TruckStepType.ChangeColor)
            .MaxBy(static step => step.relateModel.Count)
            ?.relateModel.SelectMany(id => RenderersOf(id, Body, Livery))
            .Where(Shows)
            .MaxBy(static part => part.Mesh?.Bounds.Size.Length())
            is { } largest
            ? OnScreen(largest.Materials[0].Get<Vector4>(Look.Colour).AsVector3())
            : Color.White;

    /// <summary>Returns the colours that a side paint would show: the body's and its own. Null if the theme is no side paint.</summary>
    public (Color Body, Color Ink)? SidePaintColours(string themeId, IEnumerable<string> modelIds)
    {
        foreach (string id in modelIds)
        {
            if (
                Content.GetTruckThemeTexture(TruckId, themeId, id) is not { } decal
                || decal.Width == decal.Height
                || Content.GetDecalMaterial(TruckId, themeId, id, useMat: false) is not { } source
                || RenderersOf(id, Livery).FirstOrDefault(Shows) is not { } renderer
            )
                continue;
            var look = new Material(renderer.Materials[0]);
            look.Decorate(decal, source);
            return (OnScreen(look.Get<Vector4>(Look.Colour).AsVector3()), OnScreen(look.Get<Vector3>(Look.SidePaintInk)));
        }
        return null;
    }

    /// <summary>Turns a material's linear colour into one for the canvas.</summary>
    static Color OnScreen(Vector3 linear)
    {
        static float Encode(float channel) => MathF.Pow(Math.Clamp(channel, 0, 1), 1 / 2.2f);
        return new(Encode(linear.X), Encode(linear.Y), Encode(linear.Z));
    }
}
