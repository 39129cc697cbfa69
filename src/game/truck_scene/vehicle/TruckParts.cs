using System.Globalization;

namespace Zanth.Game;

/// <summary>The parts of one vehicle, found by their names: "21_bumper" and "Glass_16_window" are the parts 21 and 16.</summary>
public sealed class TruckParts
{
    const string VariantMark = "_BelongTo_";

    readonly record struct Rest(Transform Transform, bool IsShown, Vector3 Position, Quaternion Rotation, Vector3 Scale);

    readonly Dictionary<string, SceneObject> byId = [];

    /// <summary>The template's state of the parts, their children and their parents.</summary>
    readonly List<Rest> rest = [];

    public TruckParts(Transform vehicle)
    {
        foreach (var child in vehicle.Children)
            BindTruckParts(child, isInPart: false);
        foreach (var rule in vehicle.Object.GetAllInChildren<TruckStateChangerPart>(inactive: true))
            Remember(rule.targetObj.Transform);
    }

    /// <returns>Whether the transform is a part, is inside one or contains one.</returns>
    bool BindTruckParts(Transform at, bool isInPart)
    {
        if (IdOf(at.Name) is { } id)
            isInPart |= byId.TryAdd(id, at.Object);
        bool belongs = isInPart;
        foreach (var child in at.Children)
            belongs |= BindTruckParts(child, isInPart);
        if (belongs)
            Remember(at);
        return belongs;
    }

    void Remember(Transform at) => rest.Add(new(at, at.Object.ActiveSelf, at.LocalPosition, at.LocalRotation, at.LocalScale));

    /// <summary>Returns the part id in an object's name, or null when the object is not a part.</summary>
    public static string? IdOf(string name) =>
        name.Split('_') switch
        {
            ["Glass", var id, ..] => Checked(id),
            [var id, ..] => Checked(id),
            _ => null,
        };

    static string? Checked(string id) => int.TryParse(id, NumberStyles.None, CultureInfo.InvariantCulture, out _) ? id : null;

    public IEnumerable<SceneObject> All => byId.Values;

    public SceneObject? Find(string id) => byId.GetValueOrDefault(id);

    /// <summary>Restores the template's visibility and pose of all parts.</summary>
    public void Reset()
    {
        foreach (var (transform, isShown, position, rotation, scale) in rest)
        {
            Engine.Tweens.Kill(transform);
            transform.LocalPosition = position;
            transform.LocalRotation = rotation;
            transform.LocalScale = scale;
            transform.Object.SetActive(isShown);
        }
    }

    /// <summary>Shows or hides parts and the objects that depend on them. Unknown ids are skipped.</summary>
    public void Show(IEnumerable<string> ids, bool show)
    {
        var parts = ids.Select(Find).OfType<SceneObject>().ToList();
        foreach (var part in parts)
            part.SetActive(show);
        foreach (var part in parts)
        {
            if (show)
                CheckModelChildPartShowState(part);
            foreach (var rule in part.Components.OfType<TruckStateChangerPart>())
                rule.RefreshControlState();
        }
    }

    /// <summary>
    /// Picks a part's shape to match its neighbours: a child "pipe_BelongTo_12_15" replaces the plain children while part 12 or 15 is
    /// shown.
    /// </summary>
    void CheckModelChildPartShowState(SceneObject part)
    {
        var isVariant = part.Transform.Children.ToLookup(static child => child.Name.Contains(VariantMark), static child => child.Object);
        if (!isVariant[true].Any())
            return;
        foreach (var variant in isVariant[true])
            variant.SetActive(variant.Name.Split(VariantMark, 2)[1].Split('_').Any(id => Find(id) is { ActiveSelf: true }));
        bool isReplaced = isVariant[true].Any(static variant => variant.ActiveSelf);
        foreach (var plain in isVariant[false])
            plain.SetActive(!isReplaced);
    }
}
