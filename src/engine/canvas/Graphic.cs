using System.Numerics;

namespace Pelvane;

/// <summary>
/// The base class of everything that a canvas draws. A graphic draws in local space; the painter applies transform, opacity and clipping.
/// </summary>
public abstract class Graphic : Component
{
    public Color Color { get; set; } = Color.White;
    public Material? Material { get; set; }

    /// <summary>Whether the graphic takes pointer hits and blocks them for what is behind it.</summary>
    public bool TakesHits { get; set; } = true;

    /// <summary>Whether the clip areas of its ancestors apply to the graphic.</summary>
    public bool Maskable { get; set; } = true;

    /// <summary>A temporary colour that is drawn instead of <see cref="Color"/>, such as the grey of a disabled button.</summary>
    [Runtime]
    public Color? ColorOverride { get; set; }

    /// <summary>The colour to draw with: the override if there is one, else <see cref="Color"/>.</summary>
    protected Color DrawColor => ColorOverride is { } c ? c.Fade(Color.A) : Color;

    public float Alpha
    {
        get => Color.A;
        set => Color = Color with { A = value };
    }

    /// <summary>Whether the graphic has anything to draw. The painter skips it otherwise.</summary>
    protected internal virtual bool HasVisibleContent => Color.A > 0;
    protected internal abstract void Draw(in Brush brush);

    /// <summary>
    /// The scale at which the object takes hits while an animation draws it at another one. Without it, the rim of a button that shrinks under
    /// the pointer would lose the click.
    /// </summary>
    [Runtime]
    public float? HitScale { get; set; }

    /// <summary>Returns the point in this object's coordinates, as if it had its <see cref="HitScale"/>.</summary>
    internal Vector2 HitPoint(Vector2 point) => Rect.ToLocal2D(point) * (HitScale is { } scale ? Rect.LocalScale.X / scale : 1);

    /// <summary>Whether a point in local space hits the graphic.</summary>
    protected internal virtual bool IsHit(Vector2 point) => Rect.Area.Contains(point);
}
