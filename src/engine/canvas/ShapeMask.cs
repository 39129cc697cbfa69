namespace Pelvane;

/// <summary>A stencil mask: descendants show only where this object's graphic is opaque.</summary>
public sealed class ShapeMask : Component
{
    public bool ShowsGraphic { get; set; } = true;
}
