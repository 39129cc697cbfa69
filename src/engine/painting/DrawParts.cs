namespace Pelvane;

/// <summary>
/// Caches the active components of an object that painting and hit testing need, so that tree walks avoid component lookups.
/// </summary>
sealed class DrawParts
{
    public Graphic? Graphic;
    public WorldGraphic? World;
    public MeshEffect? Effect;
    public Canvas? Canvas;
    public CanvasGroup? Fader;
    public ClipArea? Clip;
    public ShapeMask? Mask;
    public SortingGroup? Sorting;

    public static void Set(Component c, bool there)
    {
        switch (c)
        {
            case Graphic g:
                (c.Object.Parts ??= new()).Graphic = there ? g : null;
                break;
            case WorldGraphic w:
                (c.Object.Parts ??= new()).World = there ? w : null;
                break;
            case MeshEffect e:
                (c.Object.Parts ??= new()).Effect = there ? e : null;
                break;
            case Canvas v:
                (c.Object.Parts ??= new()).Canvas = there ? v : null;
                break;
            case CanvasGroup f:
                (c.Object.Parts ??= new()).Fader = there ? f : null;
                break;
            case ClipArea a:
                (c.Object.Parts ??= new()).Clip = there ? a : null;
                break;
            case ShapeMask m:
                (c.Object.Parts ??= new()).Mask = there ? m : null;
                break;
            case SortingGroup s:
                (c.Object.Parts ??= new()).Sorting = there ? s : null;
                break;
        }
    }
}
