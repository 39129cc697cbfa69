/*
 * Builds a shape once as triangles and redraws it from a cache. Draw reads Mesh, whose getter
 * calls Fill only when SetDirty was called or the area or DrawColor has changed, then converts the
 * corners to the screen and appends them to the brush's list. The brush's opacity is applied
 * during that copy, so fading a parent rebuilds nothing.
 */
namespace Pelvane;

/// <summary>
/// A graphic that builds its own mesh. The mesh is cached until the rectangle or colour changes or <see cref="SetDirty"/> is called.
/// </summary>
public abstract class MeshGraphic : Graphic
{
    readonly Mesh2D mesh = new();
    (Rect, Color) made;
    bool stale = true;

    /// <summary>The mesh's texture. Null draws plain colour.</summary>
    protected virtual Texture? Texture => null;

    protected abstract void Fill(Mesh2D mesh);

    public virtual void SetDirty() => stale = true;

    public Mesh2D Mesh
    {
        get
        {
            var now = (Rect.Area, DrawColor);
            if (!stale && made == now)
                return mesh;
            // Cleared before Fill runs, so that a SetDirty call from within Fill still causes
            // another build at the next read.
            stale = false;
            made = now;
            mesh.Clear();
            Fill(mesh);
            return mesh;
        }
    }

    protected internal override void Draw(in Brush brush)
    {
        var corners = Mesh.Vertices;
        var triangles = Mesh.Triangles;
        if (triangles.Count == 0)
            return;
        var region = Texture.IsAlive() ? Engine.Atlas.Place(Texture) : Engine.Atlas.White;
        if (region.Page == null)
            return;
        brush.List.Use(region.Page, brush.Material);
        var vertices = brush.List.Add(corners.Count, triangles.Count, out int first, out var at);
        // V is flipped, because the mesh counts it upwards: a uv.Y of 0 gives V1 and 1 gives V0.
        for (int i = 0; i < corners.Count; i++)
        {
            var (place, uv, colour) = corners[i];
            var p = brush.ToScreen(place);
            vertices[i] = new(
                p.X,
                p.Y,
                region.U0 + (region.U1 - region.U0) * uv.X,
                region.V1 + (region.V0 - region.V1) * uv.Y,
                colour.Fade(brush.Alpha).Packed
            );
        }
        // The list is shared with other graphics, so indices shift by its earlier vertices: with
        // first = 40, corner 2 becomes 42.
        for (int i = 0; i < triangles.Count; i++)
            at[i] = first + triangles[i];
    }
}
