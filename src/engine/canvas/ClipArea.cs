namespace Pelvane;

/// <summary>Cuts what hangs below it at its rectangle. Upright rectangles only; any other shape is a <see cref="ShapeMask"/>.</summary>
public sealed class ClipArea : Component
{
    /// <summary>Positive numbers cut more away.</summary>
    public Border Padding { get; set; }

    internal Rect OnScreen
    {
        get
        {
            Span<System.Numerics.Vector3> c = stackalloc System.Numerics.Vector3[4];
            Rect.GetWorldCorners(c);
            return new Rect(c[0].X, c[0].Y, c[2].X - c[0].X, c[2].Y - c[0].Y).Shrink(Padding);
        }
    }
}
