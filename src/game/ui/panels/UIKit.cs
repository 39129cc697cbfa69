namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>
/// Opens and closes panels, by the path of their template (<see cref="Zanth.UICfg"/>):
/// <code>UIKit.OpenPanel(UICfg.CommonTipPanel, UILevel.PopUI, uiData: new CommonTipData { Text = "Saved" });</code>
/// </summary>
public static class UIKit
{
    sealed record Parts(UIKitConfig Config, UIPanelStack Stack, UIPanelTable Table);

    static readonly PerRun<Parts> parts = new(static () => new(new(), new(), new()));

    public static UIKitConfig Config => parts.Value.Config;
    public static UIPanelStack Stack => parts.Value.Stack;
    public static UIPanelTable Table => parts.Value.Table;
    public static UIRoot Root => Config.Root;

    /// <summary>Opens a panel. One that is already open is reopened with the new data and keeps its UI level.</summary>
    /// <param name="assetBundleName">The asset bundle; null for the one that the path names.</param>
    public static UIPanel OpenPanel(
        string panelName,
        UILevel level = UILevel.Default,
        string? assetBundleName = null,
        IUIData? uiData = null
    )
    {
        using var keys = PanelSearchKeys.Of(panelName, level, assetBundleName, uiData);
        return (UIPanel)UIManager.Instance.OpenUI(keys);
    }

    /// <summary>Opens a panel from a coroutine, which ends when the panel is open.</summary>
    [Unused]
    public static IEnumerator OpenPanelAsync(
        string panelName,
        UILevel level = UILevel.Default,
        string? assetBundleName = null,
        IUIData? uiData = null
    )
    {
        var keys = PanelSearchKeys.Of(panelName, level, assetBundleName, uiData);
        bool loaded = false;
        UIManager.Instance.OpenUIAsync(keys, _ => loaded = true);
        while (!loaded)
            yield return Wait.EndOfFrame;
        keys.Recycle2Cache(); // There is no "using", since the load still needs the keys if the coroutine is stopped.
    }

    /// <summary>Returns the open panel of this name, the oldest if there are several; null when none is open.</summary>
    public static UIPanel? GetPanel(string panelName)
    {
        using var keys = PanelSearchKeys.Of(panelName);
        return UIManager.Instance.GetUI(keys);
    }

    public static bool IsOpen(string panelName) => GetPanel(panelName) != null;

    /// <summary>Whether a panel is open or still fading out.</summary>
    public static bool IsInSight(string panelName, UILevel level) =>
        Root.GetPanelParent(level).Children.Any(child => child.Name == panelName);

    /// <summary>Counts the panels of a level, without those that are still fading out, and without toasts, which disturb nobody.</summary>
    public static int CountOpenPanels(UILevel level) =>
        Root.GetPanelParent(level)
            .Children.Count(static child => child.Object.Get<UIPanel>() is { State: not PanelState.Closed } and not CommonTipPanel);

    /// <param name="pushStack">Whether to remember the panel for <see cref="Back(string)"/>. It then closes without animation.</param>
    /// <param name="closeAction">Whether to play the closing animation.</param>
    public static void ClosePanel(string panelName, bool pushStack = false, bool closeAction = true)
    {
        using var keys = PanelSearchKeys.Of(panelName);
        if (pushStack)
            Stack.Push(GetPanel(panelName), isDestroy: true);
        else
            UIManager.Instance.CloseUI(keys, closeAction);
    }

    public static void ClosePanel(UIPanel? panel, bool pushStack = false, bool closeAction = true)
    {
        if (!panel.IsAlive() || panel.State == PanelState.Closed)
            return;
        using var keys = PanelSearchKeys.Of(null);
        keys.Panel = panel;
        if (pushStack)
            Stack.Push(panel, isDestroy: true);
        else
            UIManager.Instance.CloseUI(keys, closeAction);
    }

    /// <summary>Closes the panels of a level, but for those whose <see cref="UIFormAttribute"/> says that they stay.</summary>
    public static void CloseUILevelPanel(UILevel level)
    {
        foreach (var name in Root.GetPanelParent(level).Children.Select(static child => child.Name).ToArray())
            if (GetPanel(name) is { } panel && panel.Object.Get<UIFormAttribute>() is null or { isAutoDestroyInChangeScene: true })
                ClosePanel(name);
    }

    public static void ShowPanel(string panelName)
    {
        using var keys = PanelSearchKeys.Of(panelName);
        UIManager.Instance.ShowUI(keys);
    }

    public static void HidePanel(string panelName)
    {
        using var keys = PanelSearchKeys.Of(panelName);
        UIManager.Instance.HideUI(keys);
    }

    public static void CloseAllPanel() => UIManager.Instance.CloseAllUI();

    /// <summary>Closes all panels except those of this name.</summary>
    public static void CloseAllPanel(string saveUIName) => UIManager.Instance.CloseAllUI(saveUIName);

    [Unused]
    public static void HideAllPanel() => UIManager.Instance.HideAllUI();

    /// <summary>Closes this panel without animation and reopens the panel on top of the back stack.</summary>
    public static void Back(string panelName)
    {
        if (!string.IsNullOrEmpty(panelName))
            ClosePanel(panelName, closeAction: false);
        Stack.Pop(openPanel: true);
    }

    /// <summary>Closes this panel with its animation and reopens the panel on top of the back stack.</summary>
    public static void Back(UIPanel? currentPanel)
    {
        if (currentPanel.IsAlive())
            ClosePanel(currentPanel.Name);
        Stack.Pop(openPanel: true);
    }

    public static void PopUIPanelStack(bool openPanel) => Stack.Pop(openPanel);

    public static void ClearUIPanelStack() => Stack.Clear();
}
