namespace Race.UI;

/// <summary>Tells whether its object is held down, by a pointer or by a key.</summary>
public sealed class PressedListener : Component, IPointerDown, IPointerUp
{
    bool isHeldByPointer;

    /// <summary>Apart from the pointer, so that letting go of one of the two does not let go of the other.</summary>
    [Runtime]
    public bool IsHeldByKey { get; set; }

    public bool Pressed => isHeldByPointer || IsHeldByKey;

    public void OnPointerDown(PointerEvent e) => isHeldByPointer = true;

    public void OnPointerUp(PointerEvent e) => isHeldByPointer = false;

    /// <summary>An object that is hidden while it is held never hears of the release.</summary>
    protected override void OnDisable() => isHeldByPointer = IsHeldByKey = false;
}
