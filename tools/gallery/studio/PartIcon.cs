using System.Numerics;
using SkiaSharp;
using Zanth;
using Zanth.Game;

namespace Pelvane.Gallery;

/// <summary>This class renders a part's icon, alone and as large as its tile allows.</summary>
static class PartIcon
{
    const int Side = 192,
        Finer = 4;
    const float Air = 1.04f,
        LeastWidth = .46f;

    /// <param name="FieldOfView">A wide angle enlarges the near end of a long part.</param>
    /// <param name="IsPair">Whether only one of the two parts is shown, twice as large.</param>
    /// <param name="Zoom">Above 1, only a disc from the middle is shown: a wheel without the tread that all options share.</param>
    /// <param name="Widest">A part that is longer than so many times its height is drawn shorter than it is, to fill its square tile.</param>
    sealed record View(
        float Pitch,
        float Yaw,
        float Roll = 0,
        float FieldOfView = 14,
        bool IsPair = false,
        float Zoom = 1,
        float Widest = float.MaxValue
    );

    static readonly View usual = new(15, 150),
        set = new(6, 160, 0, 40, Widest: 1.3f);

    /// <summary>Each kind of part, keyed by the first word of its name, is seen from where its options differ most.</summary>
    static readonly Dictionary<string, View> views = new()
    {
        ["bumper"] = new(12, 146, 20, 40, Widest: 2.2f),
        ["grille"] = new(6, 162, Widest: 2),
        ["lamps"] = new(8, 124, IsPair: true),
        ["mirrors"] = new(8, 145, IsPair: true),
        ["visor"] = new(38, 146, 14, 40, Widest: 2.2f),
        ["crest"] = new(4, 122),
        ["wheel"] = new(0, 90, Zoom: 1.36f),
        ["awning"] = new(50, 130, 8, 40, Widest: 2),
        ["beacon"] = new(10, 102),
        ["warning"] = new(8, 140, IsPair: true),
        ["intake"] = new(18, 146),
        ["rack"] = new(16, 140, 0, 30),
        ["load"] = new(26, 140, 0, 30),
        ["ladder"] = new(34, 158, 12, 50),
        ["reel"] = new(12, 30),
        ["stacks"] = new(6, 130, 28, IsPair: true),
        ["top"] = new(18, 128, 0, 30),
        ["lamp"] = new(12, 128, 8, 45),
    };

    /// <summary>Renders one part's icon. It rearranges the vehicle, which must be discarded afterwards.</summary>
    public static SKBitmap Take(Truck truck, TruckStepConfigData step, string partId)
    {
        var part = truck.Parts.Find(partId)!;
        SceneObject[] parts = [part, .. Companions(truck, step, partId)];
        var view = parts.Length > 1 ? set : views.GetValueOrDefault(KindOf(part), usual);
        var meshes = parts.SelectMany(static shown => shown.GetAllInChildren<MeshRenderer>()).ToArray();
        if (view.IsPair)
            foreach (var mesh in meshes)
                KeepNearSide(mesh);
        Narrow(parts, [.. meshes.SelectMany(Corners)], view.Widest);
        foreach (var other in truck.Object.GetAllInChildren<Graphic3D>().Except(meshes))
            other.Enabled = false;

        var angles = new Vector3(view.Pitch, view.Yaw, view.Roll);
        var place = truck.Transform.ToLocalPoint(Frame(meshes.SelectMany(Corners), Angles.ToRotation(angles), view.FieldOfView));
        using var snapshot = Engine.Renderer!.Meshes.TakeSnapshot(
            truck.Transform,
            new(Side * Finer, Side * Finer, samples: 4),
            place,
            angles,
            view.FieldOfView / view.Zoom
        );
        using var fine = snapshot.Read();
        var icon = fine.Resize(fine.Info.WithSize(Side, Side), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        if (view.Zoom > 1)
            CutDisc(icon);
        return icon;
    }

    /// <summary>Returns a part's kind, such as "wheel" for "110_wheelHoles".</summary>
    static string KindOf(SceneObject part) => string.Concat(part.Name.Split('_')[1].TakeWhile(char.IsLower));

    /// <summary>Returns the parts of other kinds that come with this option only, since the player chooses them too.</summary>
    static IEnumerable<SceneObject> Companions(Truck truck, TruckStepConfigData step, string partId)
    {
        List<string> With(string option) => TruckFunc.Instance.GetTruckPartConfigData(truck.TruckId, option).childModel;
        return With(partId)
            .Where(child => !step.relateModel.All(option => With(option).Contains(child)))
            .Select(truck.Parts.Find)
            .OfType<SceneObject>()
            .Where(child => KindOf(child) != KindOf(truck.Parts.Find(partId)!));
    }

    static Vector3[] Corners(MeshRenderer of) =>
        [.. of.Mesh!.Indices.ToArray().Select(index => of.Transform.ToWorldPoint(of.Mesh.Vertices[index].Position))];

    /// <summary>Narrows parts along the longer of their two horizontal sides.</summary>
    static void Narrow(SceneObject[] parts, Vector3[] corners, float widest)
    {
        var size = corners.Aggregate(Vector3.Max) - corners.Aggregate(Vector3.Min);
        float scale = Math.Clamp(widest * size.Y / Math.Max(size.X, size.Z), LeastWidth, 1);
        foreach (var part in parts)
            part.Transform.LocalScale = size.X > size.Z ? new(scale, 1, 1) : new(1, 1, scale);
    }

    static void KeepNearSide(MeshRenderer of)
    {
        var corners = Corners(of);
        (of.Mesh, of.Coarse) = (
            new(of.Mesh!.Vertices.ToArray(), [.. of.Mesh.Indices.ToArray().Where((_, at) => corners[at - at % 3].X < 0)]),
            null
        );
    }

    /// <summary>Returns the nearest camera position from which all points are in view at the given rotation.</summary>
    static Vector3 Frame(IEnumerable<Vector3> points, Quaternion rotation, float fieldOfView)
    {
        float slope = MathF.Tan(float.DegreesToRadians(fieldOfView / 2)) / Air;
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var point in points)
        {
            // Each side of the frustum is pushed inwards until it touches a point.
            var seen = Vector3.Transform(point, Quaternion.Inverse(rotation));
            low = Vector2.Min(low, seen.AsVector2() + new Vector2(seen.Z * slope));
            high = Vector2.Max(high, seen.AsVector2() - new Vector2(seen.Z * slope));
        }
        var depth = (low - high) / (2 * slope);
        return Vector3.Transform(new Vector3((low + high) / 2, MathF.Min(depth.X, depth.Y)), rotation);
    }

    static void CutDisc(SKBitmap icon)
    {
        using var canvas = new SKCanvas(icon);
        canvas.ClipRoundRect(new(SKRect.Create(Side, Side), Side / 2f), SKClipOperation.Difference, antialias: true);
        canvas.Clear();
    }
}
