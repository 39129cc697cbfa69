namespace Pelvane;

/// <summary>Modifies the vertices that the graphic on the same object has drawn.</summary>
public abstract class MeshEffect : Component
{
    /// <param name="corners">The vertices in screen points, with premultiplied colours.</param>
    protected internal abstract void ModifyVertices(Span<Vertex> corners, in Brush brush);
}
