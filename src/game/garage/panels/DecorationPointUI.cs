namespace Garage.UI;

/// <summary>A bubble whose tip follows an anchor in the room. It is larger and shows its point while something there is affordable.</summary>
public sealed class DecorationPointUI : Component
{
    public ScaleAniBtn_Zanth_Zanth button = null!;
    public Image frame = null!,
        icon = null!;
    public Sprite plainFrame = null!,
        highlightFrame = null!;

    Transform targetTransform = null!;

    [Runtime]
    public DecorationPoint target { get; private set; } = null!;

    public void Init(DecorationPoint point, Transform anchor)
    {
        target = point;
        targetTransform = anchor;
    }

    public void SetHighlight(bool highlight)
    {
        frame.Sprite = highlight ? highlightFrame : plainFrame;
        frame.SetNativeSize();
        icon.Sprite = highlight ? target.highlightIcon : target.icon;
        icon.Object.SetActive(icon.Sprite != null);
    }

    /// <summary>Moves the bubble over its anchor. Returns false when the anchor is out of view.</summary>
    /// <param name="area">The part of the screen that no bar covers.</param>
    public bool Follow(Camera camera, RectTransform area)
    {
        var seen = camera.ToViewport(targetTransform.Position);
        var place = new Vector2(seen.X, seen.Y) * Engine.Screen.Size;
        if (seen is not { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 } || !area.Contains(place))
            return false;
        Transform.Position = new(place, 0);
        return true;
    }

    public void OnClick() => GarageManager.InstanceZanth?.StartSetDecoration(target.PointId);
}
