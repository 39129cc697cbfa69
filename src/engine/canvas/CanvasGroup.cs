namespace Pelvane;

/// <summary>Sets the opacity of a whole subtree and whether it takes pointer hits.</summary>
public sealed class CanvasGroup : Component
{
    public float Alpha { get; set; } = 1;
    public bool TakesHits { get; set; } = true;
}
