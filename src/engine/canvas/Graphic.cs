using System.Numerics;

namespace Pelvane;

/// <summary>What a canvas can show. It draws in its own space; the canvas knows place, fading and clipping.</summary>
public abstract class Graphic : Component
{
    public Color Color { get; set; } = Color.White;
    public Material? Material { get; set; }

    /// <summary>Takes hits, and keeps them from what lies below.</summary>
    public bool TakesHits { get; set; } = true;

    /// <summary>Cut by the masks above it.</summary>
    public bool Maskable { get; set; } = true;

    /// <summary>Takes the place of <see cref="Color"/> for a while, without its being forgotten: a disabled button is grey.</summary>
    [Runtime]
    public Color? ColorOverride { get; set; }

    /// <summary>What it is drawn in.</summary>
    protected Color DrawColor => ColorOverride is { } c ? c.Fade(Color.A) : Color;

    public float Alpha
    {
        get => Color.A;
        set => Color = Color with { A = value };
    }

    /// <summary>Whether there is anything to draw.</summary>
    protected internal virtual bool HasVisibleContent => Color.A > 0;
    protected internal abstract void Draw(in Brush brush);

    /// <summary>Whether a point of its own space counts as on it.</summary>
    protected internal virtual bool IsHit(Vector2 point) => Rect.Area.Contains(point);
}
