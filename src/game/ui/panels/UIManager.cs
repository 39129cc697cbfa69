namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>Decides which panel is meant, makes the ones that are missing, and keeps the register of open ones.</summary>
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

    public IPanel OpenUI(PanelSearchKeys keys) => Open(Standing(keys) ?? CreateUI(keys), keys.UIData);

    /// <param name="onLoad">Gets null when there is no such panel.</param>
    public void OpenUIAsync(PanelSearchKeys keys, Action<IPanel?>? onLoad)
    {
        if (Standing(keys) is { } standing)
            onLoad?.Invoke(Open(standing, keys.UIData));
        else
            CreateUIAsync(keys, made => onLoad?.Invoke(made == null ? null : Open(made, keys.UIData)));
    }

    public IPanel CreateUI(PanelSearchKeys keys) => Register(UIKit.Config.LoadPanel(keys), keys);

    public void CreateUIAsync(PanelSearchKeys keys, Action<IPanel?> onPanelCreate) =>
        UIKit.Config.LoadPanelAsync(keys, made => onPanelCreate(made == null ? null : Register(made, keys)));

    static IPanel? Standing(PanelSearchKeys keys) => keys.OpenType == PanelOpenType.Single ? First(keys) : null;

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

    /// <summary>Some panels find at one of these steps that there is nothing to show, and close themselves.</summary>
    static IPanel Open(IPanel panel, IUIData? data)
    {
        if (panel.State != PanelState.Closed)
            panel.Open(data);
        if (panel.State != PanelState.Closed)
            panel.Show();
        return panel;
    }

    // ---- the open ones ----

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

    /// <summary>Of several with one name, the newest goes.</summary>
    public void CloseUI(PanelSearchKeys keys, bool closeAction)
    {
        if (UIKit.Table.GetPanelsByPanelSearchKeys(keys).LastOrDefault() is { } panel)
            Close(panel, closeAction);
    }

    /// <summary>Takes it off the register and leaves it on the screen.</summary>
    public void RemoveUI(PanelSearchKeys keys)
    {
        if (First(keys) is { } panel)
            UIKit.Table.Remove(panel);
    }

    public void CloseAllUI() => CloseAllUI("");

    public void CloseAllUI(string saveUIName)
    {
        // What is told of its end may open and close others.
        foreach (var panel in UIKit.Table.ToArray())
            if (panel.IsAlive() && panel.State != PanelState.Closed && panel.Info?.GameObjName != saveUIName)
                Close(panel, true);
    }

    /// <summary>It leaves the register first: whoever opens it again meanwhile gets a new one.</summary>
    static void Close(IPanel panel, bool closeAction)
    {
        UIKit.Table.Remove(panel);
        panel.Close(true, closeAction);
        panel.Info?.Recycle2Cache();
        panel.Info = null;
    }
}
