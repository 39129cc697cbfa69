using Zanth.Game.UI;

namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>
/// Opens and closes panels, by the path of their template (<see cref="Zanth.UICfg"/>):
/// <code>UIKit.OpenPanel(UICfg.GameLosePanel, UILevel.PopUI, uiData: new GameLosePanelData());</code>
/// </summary>
public static class UIKit
{
    sealed record Parts(UIKitConfig Config, UIPanelStack Stack, UIPanelTable Table);

    static readonly PerRun<Parts> parts = new(static () => new(new(), new(), new()));

    public static UIKitConfig Config => parts.Value.Config;
    public static UIPanelStack Stack => parts.Value.Stack;
    public static UIPanelTable Table => parts.Value.Table;
    public static UIRoot Root => Config.Root;

    /// <summary>A panel that is open already opens again with the new data, where it is.</summary>
    /// <param name="assetBundleName">Null: the one that the path names.</param>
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

    /// <summary>The same for a routine: it ends when the panel is open.</summary>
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
        keys.Recycle2Cache(); // no "using": a routine that ends early leaves them to the load
    }

    /// <summary>Null when it is not open. The first opened one of several.</summary>
    public static UIPanel? GetPanel(string panelName)
    {
        using var keys = PanelSearchKeys.Of(panelName);
        return UIManager.Instance.GetUI(keys);
    }

    public static bool IsOpen(string panelName) => GetPanel(panelName) != null;

    /// <param name="pushStack">It comes back with <see cref="Back(string)"/>; it then goes without animation.</param>
    /// <param name="closeAction">With its animation.</param>
    public static void ClosePanel(string panelName, bool pushStack = false, bool closeAction = true)
    {
        using var keys = PanelSearchKeys.Of(panelName);
        if (pushStack)
            Stack.Push(GetPanel(panelName), true);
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
            Stack.Push(panel, true);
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

    /// <summary>All but those of this name.</summary>
    public static void CloseAllPanel(string saveUIName) => UIManager.Instance.CloseAllUI(saveUIName);

    public static void HideAllPanel() => UIManager.Instance.HideAllUI();

    /// <summary>Closes this panel at once and opens the one that was closed to come back.</summary>
    public static void Back(string panelName)
    {
        if (!string.IsNullOrEmpty(panelName))
            ClosePanel(panelName, closeAction: false);
        Stack.Pop(true);
    }

    /// <summary>The same with the panel's animation.</summary>
    public static void Back(UIPanel? currentPanel)
    {
        if (currentPanel.IsAlive())
            ClosePanel(currentPanel.Name);
        Stack.Pop(true);
    }

    public static void PopUIPanelStack(bool openPanel) => Stack.Pop(openPanel);

    public static void ClearUIPanelStack() => Stack.Clear();
}
