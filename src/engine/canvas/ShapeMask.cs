namespace Pelvane;

/// <summary>What hangs below shows only where this object's own graphic is solid.</summary>
public sealed class ShapeMask : Component
{
    public bool ShowsGraphic { get; set; } = true;
}
