/*
 * Keeps one slot per kind of component on an object's Parts, which Set fills or empties and
 * Painter reads while it walks the tree; Parts stays null until Set first meets a listed kind, so
 * readers must allow for null.
 */
namespace Pelvane;

/// <summary>
/// Caches the active components of an object that painting and hit testing need, so that tree walks avoid component lookups.
/// </summary>
sealed class DrawParts
{
    public Graphic? Graphic;
    /// <summary>
    /// Under a canvas, Order 0 draws in tree order, while any other Order is sorted among the
    /// overlays.
    /// </summary>
    public WorldGraphic? World;
    public MeshEffect? Effect;
    public Canvas? Canvas;
    public CanvasGroup? Fader;
    public ClipArea? Clip;
    /// <summary>
    /// Masks only together with Graphic, whose shape is drawn into the stencil.
    /// </summary>
    public ShapeMask? Mask;
    public SortingGroup? Sorting;

    public static void Set(Component c, bool active)
    {
        (c as IShowsTexture)?.ExpectTexture();
        // Other kinds match no case and create no Parts.
        switch (c)
        {
            case Graphic g:
                (c.Object.Parts ??= new()).Graphic = active ? g : null;
                break;
            case WorldGraphic w:
                (c.Object.Parts ??= new()).World = active ? w : null;
                break;
            case MeshEffect e:
                (c.Object.Parts ??= new()).Effect = active ? e : null;
                break;
            case Canvas v:
                (c.Object.Parts ??= new()).Canvas = active ? v : null;
                break;
            case CanvasGroup f:
                (c.Object.Parts ??= new()).Fader = active ? f : null;
                break;
            case ClipArea a:
                (c.Object.Parts ??= new()).Clip = active ? a : null;
                break;
            case ShapeMask m:
                (c.Object.Parts ??= new()).Mask = active ? m : null;
                break;
            case SortingGroup s:
                (c.Object.Parts ??= new()).Sorting = active ? s : null;
                break;
        }
    }
}
