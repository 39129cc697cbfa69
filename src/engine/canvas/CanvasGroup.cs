namespace Pelvane;

/// <summary>Fades a whole branch, or takes it out of reach.</summary>
public sealed class CanvasGroup : Component
{
    public float Alpha { get; set; } = 1;
    public bool TakesHits { get; set; } = true;
}
