namespace Zanth;

/// <summary>UI helper functions that many panels share.</summary>
public sealed class GameFunc
{
    public static GameFunc instance { get; } = new();

    /// <summary>
    /// A bar with round ends that is shorter than its ends are wide must also be lower, or its corners stick out of its frame.
    /// </summary>
    /// <returns>The height that keeps it inside, as a part of the full one.</returns>
    [Unused]
    public float FixRoundProgressScale(Image img_Progress, bool autoSetScale, int originalWidth, int originalHeight)
    {
        float width = img_Progress.Rect.Width,
            scale = 1;
        if (width < originalWidth)
        {
            float radius =
                MathF.Sqrt(originalWidth * originalWidth + originalHeight * originalHeight)
                / MathF.Cos(MathF.Atan2(originalHeight, originalWidth))
                / 2;
            scale = MathF.Sqrt(Math.Max(0, radius * radius - (width - radius) * (width - radius))) / originalHeight;
        }
        if (autoSetScale)
            img_Progress.Transform.LocalScale = new(1, scale, 1);
        return scale;
    }

    /// <summary>Turns all images in the object and its children into the warm grey of disabled buttons, or back.</summary>
    public void SetImageObjGray(SceneObject? imgObj, bool isGray = true)
    {
        if (!imgObj.IsAlive())
            return;
        var grey = ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<Material>(
            "common/material/ColorMatrix_Sprites_Default.mat",
            AssetBundleRes.CommonAb
        );
        if (grey == null)
            return;
        var brightness = new Vector4(.3f, .59f, .11f, 0);
        grey.Set("_r", brightness * 1.06f);
        grey.Set("_g", brightness);
        grey.Set("_b", brightness * .89f);
        grey.Set("_offset", new Vector4(0, 0, 0, .12f));
        foreach (var image in imgObj.GetAllInChildren<Image>(inactive: true))
            image.Material = isGray ? grey : null;
    }

    [Unused]
    public SceneObject? GetLastSibling(SceneObject? parent) =>
        parent is { Transform: { ChildCount: > 0 } t } ? t.Child(t.ChildCount - 1).Object : null;

    /// <summary>Increases the line spacing on phones whose text lines stand too close.</summary>
    public void VivoTextAdapt(Text textComponent)
    {
        if (Engine.Device.Model.Contains("vivo", StringComparison.OrdinalIgnoreCase))
            textComponent.LineSpacing += .8f;
    }

    /// <summary>Returns the point at t on a cubic Bézier curve with four control points.</summary>
    [Unused]
    public Vector2 GetPointOnBezierCurve(float t, Vector2[] points)
    {
        t = Math.Clamp(t, 0, 1);
        Vector2 a = Vector2.Lerp(points[0], points[1], t),
            b = Vector2.Lerp(points[1], points[2], t),
            c = Vector2.Lerp(points[2], points[3], t);
        return Vector2.Lerp(Vector2.Lerp(a, b, t), Vector2.Lerp(b, c, t), t);
    }
}
