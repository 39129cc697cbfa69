namespace Zanth.Game;

/// <summary>Names groups of objects in the hall's scene, for tools that measure what each costs to draw.</summary>
public sealed class TransformList : Component
{
    static readonly PerRun<TransformList?> made = new(static () => null);

    public List<Transform> items = [];

    /// <summary>The garage's building, its decorations, and the marks on its points.</summary>
    public SceneObject garage = null!,
        content = null!,
        dynamicContent = null!;

    /// <summary>The list of the loaded scene, or null outside the hall.</summary>
    public static TransformList? Instance => made.Value.IsAlive() ? made.Value : null;

    /// <summary>Whether <see cref="items"/> are shown.</summary>
    [Runtime]
    public bool Active { get; private set; } = true;

    protected override void OnCreate() => made.Value = this;

    public void Show() => SetActive(true);

    [Unused]
    public void Hide() => SetActive(false);

    void SetActive(bool active)
    {
        Active = active;
        items.ForEach(item => item.Object.SetActive(active));
    }
}
