namespace Pelvane;

/// <summary>The base class of 2D graphics in the scene. They are sorted by layer and order, never by depth.</summary>
public abstract class WorldGraphic : Component
{
    string layer = "Default";

    public string SortingLayer
    {
        get => layer;
        set
        {
            layer = value;
            LayerIndex = SortingLayers.IndexOf(value);
        }
    }
    internal int LayerIndex { get; private set; } = SortingLayers.IndexOf("Default");
    public int Order { get; set; }
    public Material? Material { get; set; }

    protected internal abstract void Draw(in Brush brush);
}
