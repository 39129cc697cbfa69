/*
 * Compares the link under the pointer with linkText; the cursor and the click share this test in
 * IsOverLink, so the hand appears where a click raises onLinkClicked.
 */
namespace Pelvane;

/// <summary>Raises a signal when a given link in this object's text is clicked.</summary>
public sealed class TextLinkHandler : Component, IPointerClick, ICursorTarget, ITakesPressesInPart
{
    public string linkText = "";
    public readonly Signal onLinkClicked = new();

    public Rect? PressedPart => Object.Get<Text>()?.Layout.PlaceOf(linkText);

    protected override void OnCreate()
    {
        if (Object.Get<Text>() is { } text)
            text.TakesHits = true;
    }

    public PointerCursor CursorAt(PointerEvent mouse) => IsOverLink(mouse) ? PointerCursor.Hand : PointerCursor.Arrow;

    public void OnPointerClick(PointerEvent e)
    {
        if (IsOverLink(e))
            onLinkClicked.Raise();
    }

    /// <summary>
    /// Without a Text the result is false, so the cursor stays an arrow and clicks do nothing.
    /// </summary>
    bool IsOverLink(PointerEvent e) => Object.Get<Text>() is { } text && text.LinkAt(e.In(Rect)) == linkText;
}
