namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>Finds, creates and closes panels, and keeps the table of open ones.</summary>
[MonoSingletonPath("UIRoot/Manager")]
public sealed class UIManager : Component, ISingleton
{
    static readonly PerRun<UIManager?> mInstance = new(() => null);

    public static UIManager Instance
    {
        get
        {
            if (mInstance.Value.IsAlive())
                return mInstance.Value;
            Log.Info($"currentUIRoot:{UIRoot.Instance}");
            return mInstance.Value = MonoSingletonProperty<UIManager>.Instance;
        }
    }

    void ISingleton.OnSingletonInit() { }

    // ---- opening ----

    public IPanel OpenUI(PanelSearchKeys keys) => Open(FindReusable(keys) ?? CreateUI(keys), keys.UIData);

    /// <param name="onLoad">Gets null when there is no such panel.</param>
    public void OpenUIAsync(PanelSearchKeys keys, Action<IPanel?>? onLoad)
    {
        if (FindReusable(keys) is { } existing)
            onLoad?.Invoke(Open(existing, keys.UIData));
        else
            CreateUIAsync(keys, made => onLoad?.Invoke(made == null ? null : Open(made, keys.UIData)));
    }

    public IPanel CreateUI(PanelSearchKeys keys) => Register(UIKit.Config.LoadPanel(keys), keys);

    public void CreateUIAsync(PanelSearchKeys keys, Action<IPanel?> onPanelCreate) =>
        UIKit.Config.LoadPanelAsync(keys, made => onPanelCreate(made == null ? null : Register(made, keys)));

    static IPanel? FindReusable(PanelSearchKeys keys) => keys.OpenType == PanelOpenType.Single ? First(keys) : null;

    static IPanel Register(IPanel panel, PanelSearchKeys keys)
    {
        UIKit.Root.SetLevelOfPanel(keys.Level, panel);
        UIKit.Config.SetDefaultSizeOfPanel(panel);
        panel.Transform.Object.Name = keys.GameObjName!;
        panel.Info = PanelInfo.Allocate();
        panel.Info.Init(keys.GameObjName, keys.Level, keys.UIData, keys.AssetBundleName);
        UIKit.Table.Add(panel);
        panel.Init(keys.UIData);
        return panel;
    }

    /// <summary>Opens and shows a panel. The state is checked at each step, because a panel may close itself in any of them.</summary>
    static IPanel Open(IPanel panel, IUIData? data)
    {
        if (panel.State != PanelState.Closed)
            panel.Open(data);
        if (panel.State != PanelState.Closed)
            panel.Show();
        return panel;
    }

    // ---- open panels ----

    static IPanel? First(PanelSearchKeys keys) => UIKit.Table.GetPanelsByPanelSearchKeys(keys).FirstOrDefault();

    public UIPanel? GetUI(PanelSearchKeys keys) => First(keys) as UIPanel;

    public void ShowUI(PanelSearchKeys keys) => First(keys)?.Show();

    public void HideUI(PanelSearchKeys keys) => First(keys)?.Hide();

    public void HideAllUI()
    {
        foreach (var panel in UIKit.Table.ToArray())
            if (panel.IsAlive())
                panel.Hide();
    }

    // ---- closing ----

    /// <summary>Closes the matching panel, the newest if there are several.</summary>
    public void CloseUI(PanelSearchKeys keys, bool closeAction)
    {
        if (UIKit.Table.GetPanelsByPanelSearchKeys(keys).LastOrDefault() is { } panel)
            Close(panel, closeAction);
    }

    /// <summary>Removes a panel from the table of open panels without closing it.</summary>
    [Unused]
    public void RemoveUI(PanelSearchKeys keys)
    {
        if (First(keys) is { } panel)
            UIKit.Table.Remove(panel);
    }

    public void CloseAllUI() => CloseAllUI("");

    public void CloseAllUI(string saveUIName)
    {
        // The loop runs over a copy, because closing callbacks may open and close other panels.
        foreach (var panel in UIKit.Table.ToArray())
            if (panel.IsAlive() && panel.State != PanelState.Closed && panel.Info?.GameObjName != saveUIName)
                Close(panel, closeAction: true);
    }

    /// <summary>Closes a panel. It leaves the table first, so that reopening it from a callback creates a new instance.</summary>
    static void Close(IPanel panel, bool closeAction)
    {
        UIKit.Table.Remove(panel);
        panel.Close(destroyed: true, closeAction);
        panel.Info?.Recycle2Cache();
        panel.Info = null;
    }
}
