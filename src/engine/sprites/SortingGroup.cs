namespace Pelvane;

/// <summary>Sorts its descendants among themselves and draws them as one item of the outer order.</summary>
public sealed class SortingGroup : Component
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
