namespace Zanth;

/// <summary>Finds the panel that the back key belongs to: the topmost one that handles the key or shows a close button.</summary>
public static class BackKey
{
    /// <summary>The shown panels that want the back key, in no particular order.</summary>
    public static IEnumerable<IPanel> Receivers =>
        UIKit.Table.Where(static panel =>
            panel.State == PanelState.Show && (panel is IBackKeyHandler handler ? handler.HandlesBackKey : CloseButtonOf(panel) != null)
        );

    /// <summary>The panel that the key belongs to now. Nothing that asks for an answer lies over it.</summary>
    public static IPanel? Top => Receivers.MaxBy(HeightOf);

    /// <summary>A panel covers those with a smaller value.</summary>
    public static (int Level, int Place) HeightOf(IPanel panel) => ((int)panel.Info!.Level, panel.Transform.Index);

    /// <returns>False when nothing wants the key.</returns>
    public static bool Send()
    {
        var top = Top;
        if (SpeechBubble.HideAbove(top))
            return true;
        if (top is IBackKeyHandler handler)
            handler.OnBackKey();
        else if (top != null)
            CloseButtonOf(top)!.button.onClick_Zanth.Raise();
        return top != null;
    }

    static BackKeyButton? CloseButtonOf(IPanel panel) => panel.Transform.Object.GetInChildren<BackKeyButton>();
}
