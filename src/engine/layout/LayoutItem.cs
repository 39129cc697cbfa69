namespace Pelvane;

/// <summary>A child's settings for the layout group of its parent.</summary>
public sealed class LayoutItem : Component
{
    /// <summary>Whether the layout ignores this child. The others close the gap.</summary>
    public bool IsLeftOut { get; set; }

    /// <summary>The child's weight when the spare room is shared out. 0 keeps its size.</summary>
    public float Grow { get; set; }

    /// <summary>The minimum length of a child that grows.</summary>
    public float MinLength { get; set; }

    /// <summary>Whether the child takes its content's length and shrinks when the line is too short. A text then fits itself in.</summary>
    public bool Fits { get; set; }
}
