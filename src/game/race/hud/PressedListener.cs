namespace Race.UI;

/// <summary>Tells whether a pointer holds its object down.</summary>
public sealed class PressedListener : Component, IPointerDown, IPointerUp
{
    [Runtime]
    public bool Pressed { get; set; }

    public void OnPointerDown(PointerEvent e) => Pressed = true;

    public void OnPointerUp(PointerEvent e) => Pressed = false;

    /// <summary>An object that is hidden while it is held never hears of the release.</summary>
    protected override void OnDisable() => Pressed = false;
}
