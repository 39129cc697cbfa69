namespace Pelvane.Tests;

/// <summary>Something that takes clicks and counts them. The mouse cursor becomes a hand above it.</summary>
sealed class Choosable : Component, IPointerClick, ICursorTarget
{
    public int Clicks;

    public PointerCursor CursorAt(PointerEvent mouse) => PointerCursor.Hand;

    public void OnPointerClick(PointerEvent e) => Clicks++;
}
