namespace Pelvane;

/// <summary>Everything below is drawn together, in one place of the order outside.</summary>
public sealed class SortingGroup : Component
{
    string layer = "Default";

    public string SortingLayer
    {
        get => layer;
        set => (layer, LayerIndex) = (value, SortingLayers.IndexOf(value));
    }
    internal int LayerIndex { get; private set; } = SortingLayers.IndexOf("Default");
    public int Order { get; set; }
}
