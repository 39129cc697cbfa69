namespace Pelvane;

/// <summary>Changes what the graphic beside it has drawn.</summary>
public abstract class MeshEffect : Component
{
    /// <param name="corners">On the screen, with premultiplied colours.</param>
    protected internal abstract void ModifyVertices(Span<Vertex> corners, in Brush brush);
}
