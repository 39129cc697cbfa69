namespace Pelvane;

/// <summary>Raises a signal when a given link in this object's text is clicked.</summary>
public sealed class TextLinkHandler : Component, IPointerClick
{
    public string linkText = "";
    public readonly Signal onLinkClicked = new();

    protected override void OnCreate()
    {
        if (Object.Get<Text>() is { } text)
            text.TakesHits = true;
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (Object.Get<Text>() is { } text && text.LinkAt(e.In(Rect)) == linkText)
            onLinkClicked.Raise();
    }
}
