namespace Pelvane;

/// <summary>The base class of 2D graphics in the scene.</summary>
public abstract class WorldGraphic : SortedComponent
{
    public Material? Material { get; set; }

    protected internal abstract void Draw(in Brush brush);
}
