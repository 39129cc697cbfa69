namespace Pelvane;

/// <summary>The base class of what is sorted by layer and then by order, never by depth.</summary>
public abstract class SortedComponent : Component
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
}
