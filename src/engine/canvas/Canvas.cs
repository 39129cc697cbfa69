using System.Numerics;

namespace Pelvane;

/// <summary>
/// A plane of rectangles. Drawn over everything in the order of the numbers, or by a scene camera behind its sprites. On an
/// overlay canvas one unit is one screen point, the origin lies at the lower left.
/// </summary>
public sealed class Canvas : Component
{
    /// <summary>Null: over everything.</summary>
    public Camera? Camera
    {
        get;
        set
        {
            field = value;
            if (IsActive)
                Fit();
        }
    }

    /// <summary>From the camera, in its units.</summary>
    public float Distance { get; set; } = 100;
    public string SortingLayer { get; set; } = "UI";
    public int Order { get; set; }

    /// <summary>A canvas inside a canvas: stands in line by its own number and not in its parent's place.</summary>
    public bool SortsItself { get; set; }

    /// <summary>Its clips and particles go on while scaled time stands still: panels open over a paused game.</summary>
    public bool UsesRealTime { get; set; } = true;

    /// <summary>The outermost canvas fills the screen.</summary>
    public bool IsRoot => Transform.Parent?.Object.GetInParents<Canvas>() == null;

    protected override void OnEnable() => Fit();

    internal void Fit()
    {
        if (!IsRoot || Transform is not RectTransform r)
            return;
        var size = Engine.Screen.Size;
        r.SetAnchors(Vector2.Zero);
        r.Pivot = new(.5f);
        r.SizeDelta = size;
        if (Camera == null)
        {
            r.LocalScale = Vector3.One;
            r.LocalRotation = Quaternion.Identity;
            r.Position = new(size / 2, 0);
            return;
        }
        r.LocalScale = new(Camera.Size * 2 / size.Y);
        r.Rotation = Camera.Transform.Rotation;
        r.Position = Camera.Transform.Position + Camera.Transform.Forward * Distance;
    }
}
