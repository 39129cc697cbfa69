namespace Pelvane;

/// <summary>Shows some objects only in upright windows, and others only in wide ones.</summary>
public sealed class WideChoice : Component
{
    public SceneObject[] Upright { get; set; } = [];
    public SceneObject[] Wide { get; set; } = [];

    protected override void OnEnable() => Choose();

    protected internal override void OnScreenResize() => Choose();

    void Choose()
    {
        bool isWide = Engine.Screen.IsWide;
        foreach (var o in Upright)
            o.SetActive(!isWide);
        foreach (var o in Wide)
            o.SetActive(isWide);
    }
}
