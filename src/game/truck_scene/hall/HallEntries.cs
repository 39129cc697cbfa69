namespace Zanth;

public static class HallEntries
{
    /// <summary>Shows or hides an entry's button. The widget stays active to hear events, so it gives up its place in the column.</summary>
    public static void Show(Component widget, SceneObject button, bool isShown)
    {
        button.SetActive(isShown);
        widget.Object.GetOrAdd<LayoutItem>().IsLeftOut = !isShown;
    }
}
