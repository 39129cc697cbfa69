using System.Numerics;

namespace Pelvane;

/// <summary>
/// The root of a tree of UI rectangles. An overlay canvas is drawn over the scene, in screen points from the lower left. A canvas with a
/// camera is sorted among that camera's sprites.
/// </summary>
public sealed class Canvas : Component
{
    /// <summary>The camera that draws the canvas. Null makes it an overlay.</summary>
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

    /// <summary>The area that the canvas always contains. A larger one makes everything on the canvas smaller.</summary>
    [Runtime]
    public Vector2 ReferenceResolution
    {
        get;
        set
        {
            field = value;
            if (IsActive)
                Fit();
        }
    } = Screen.Reference;

    /// <summary>The distance from the camera in world units.</summary>
    public float Distance { get; set; } = 100;
    public string SortingLayer { get; set; } = "UI";
    public int Order { get; set; }

    /// <summary>Whether a nested canvas is sorted by its own layer and order instead of being drawn with its parent.</summary>
    public bool SortsItself { get; set; }

    /// <summary>Whether clips and particles on this canvas use unscaled time, so that panels animate over a paused game.</summary>
    public bool UsesRealTime { get; set; } = true;

    /// <summary>Whether this is the outermost canvas, which fills the screen.</summary>
    public bool IsRoot => Transform.Parent?.Object.GetInParents<Canvas>() == null;

    protected override void OnEnable() => Fit();

    /// <summary>Fills the screen, or the camera's view. Resizes do it too; call it when the camera or a parent has changed by itself.</summary>
    public void Fit()
    {
        if (!IsRoot || Transform is not RectTransform r)
            return;
        var screen = Engine.Screen.Size;
        var room = ReferenceResolution / screen;
        var size = ReferenceResolution == Screen.Reference ? screen : screen * MathF.Max(room.X, room.Y);
        r.SetAnchors(Vector2.Zero);
        r.Pivot = new(.5f);
        r.SizeDelta = size;
        if (Camera == null)
        {
            r.LocalScale = new(screen.Y / size.Y);
            r.LocalRotation = Quaternion.Identity;
            r.Position = new(screen / 2, 0);
            return;
        }
        r.LocalScale = new(Camera.Size * 2 / size.Y);
        r.Rotation = Camera.Transform.Rotation;
        r.Position = Camera.Transform.Position + Camera.Transform.Forward * Distance;
    }
}
