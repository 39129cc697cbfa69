using Log = GameFramework.Runtime.Kits.LogKit.Log;

namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>
/// The base of all screens, dialogs and tips. The subclass is a component on its template's root, and <see cref="UIKit"/> opens and closes
/// it. Its animations use unscaled time, since panels open over a paused game.
/// </summary>
public abstract class UIPanel : BaseHostBehaviour, IPanel
{
    public PanelOpenAction openAction = PanelOpenAction.Scale;
    public bool openAudio = true,
        closeAudio = true;

    /// <summary>The transform that the scale animation acts on; the whole panel if unset. Keep the dimming backdrop outside it.</summary>
    [Optional]
    public Transform? scaleContainer;

    /// <summary>Whether the sheets of the panels below fade out, though this one has none. Its own words would lie over theirs.</summary>
    public bool hidesSheets;

    [Optional]
    public PanelOpenCustom? customOpenActionScript;

    readonly Dictionary<object, Action> releases = [];
    IUIData? mUIData;
    Action? mOnClosed;
    bool inputWasDisabled;

    public IPanelLoader? Loader { get; set; }
    public PanelInfo? Info { get; set; }

    [Runtime]
    public PanelState State { get; set; }

    /// <summary>Whether the panel itself has faded out its sheet, which then lies over nothing and stays so.</summary>
    public bool IsSheetHidden { get; private set; }

    // ---- lifecycle callbacks for subclasses ----

    /// <summary>Called once, when the panel is created.</summary>
    protected virtual void OnInit(IUIData? uiData) { }

    protected virtual void OnOpen(IUIData? uiData) { }

    /// <summary>Called when the panel closes. Overrides must call the base, which reports the closing.</summary>
    protected virtual void OnClose() => Report(ReportEvent.ClosePanel);

    /// <summary>Called before the panel's object is destroyed.</summary>
    protected virtual void ClearUIComponents() { }

    /// <summary>Whether the player has to close this panel before he can go on with what lies below it. A screen with a clock says no.</summary>
    protected virtual bool CoversPlay => this is IBackKeyHandler;

    // ---- methods for subclasses and features ----

    public void CloseSelf() => UIKit.ClosePanel(this);

    /// <summary>Fades the panel's sheet out or in again, while the panel stays open.</summary>
    protected void FadeSheet(bool isVisible, float seconds)
    {
        IsSheetHidden = !isVisible;
        scaleContainer!.Object.GetOrAdd<CanvasGroup>().FadeTo(isVisible ? 1 : 0, seconds).Unscaled();
    }

    /// <param name="flag">Whether to push the panel onto the back stack, from which <see cref="Back"/> reopens it.</param>
    public void CloseSelf(bool flag) => UIKit.ClosePanel(this, pushStack: flag);

    public void Back() => UIKit.Back(Name);

    /// <summary>Sets a callback that runs once, when the panel next closes. It replaces an earlier one.</summary>
    public void OnClosed(Action? onPanelClosed) => mOnClosed = onPanelClosed;

    /// <summary>
    /// Ties something that the caller has just taken to this panel: <paramref name="release"/> runs once, when the panel closes or is
    /// destroyed. A second hold with the same key releases the first, so a panel may take its holds at every opening.
    /// </summary>
    public void Hold(object key, Action release)
    {
        Release(key);
        releases[key] = release;
        if (State == PanelState.Closed)
            Release(key);
    }

    /// <summary>Listens to an event until the panel closes. A second handler for the same event replaces the first.</summary>
    protected void Hear<T>(Action<T> handler)
    {
        Release(typeof(T));
        Hold(typeof(T), GameArchitecture.Interface.RegisterEvent(handler).UnRegister);
    }

    void Release(object key)
    {
        if (releases.Remove(key, out var release))
            Guard.Run(this, nameof(Release), _ => release());
    }

    void ReleaseAll()
    {
        foreach (var key in releases.Keys.ToArray())
            Release(key);
    }

    // ---- called by the manager; an exception in a subclass never leaves a panel half open or half closed ----

    public void Init(IUIData? uiData)
    {
        mUIData = uiData;
        Guard.Run(this, nameof(OnInit), p => ((UIPanel)p).OnInit(uiData));
    }

    public void Open(IUIData? uiData)
    {
        State = PanelState.Opening;
        if (inputWasDisabled)
            SetInputEnabled(true);
        DoOpenAction();
        Guard.Run(this, nameof(OnOpen), p => ((UIPanel)p).OnOpen(uiData));
        if (CoversPlay && State != PanelState.Closed)
            GameArchitecture.Interface.SendEvent(new PanelCoversPlayEvent(this));
        Report(ReportEvent.OpenPanel);
    }

    public override void Show()
    {
        State = PanelState.Show;
        base.Show();
    }

    public override void Hide()
    {
        State = PanelState.Hide;
        base.Hide();
    }

    public void Close(bool destroyed, bool closeAction)
    {
        if (State == PanelState.Closed)
            return; // One of the callbacks below may close the panel again.
        State = PanelState.Closed;
        SetInputEnabled(false);
        if (Info != null)
            Info.UIData = mUIData;
        var onClosed = mOnClosed;
        mOnClosed = null;
        if (onClosed != null)
            Guard.Run(this, nameof(OnClosed), _ => onClosed());
        ReleaseAll();
        Guard.Run(this, nameof(OnClose), static p => ((UIPanel)p).OnClose());
        if (closeAction)
            DoCloseAction(destroyed);
        else
            DoCloseAniEnd(destroyed);
        if (destroyed && Loader != null)
        {
            Loader.Unload();
            UIKit.Config.PanelLoaderPool.RecycleLoader(Loader);
            Loader = null;
        }
        mUIData = null;
    }

    protected override void OnBeforeDestroy() => ClearUIComponents();

    /// <summary>Cleans up as well for a panel that was destroyed without being closed.</summary>
    protected override void OnDestroy()
    {
        base.OnDestroy();
        ReleaseAll();
        if (Info != null)
            UIKit.Table.Remove(this);
    }

    /// <summary>Turns the panel's pointer input on or off. A closing panel is still visible but must not take input.</summary>
    void SetInputEnabled(bool takes)
    {
        var group = Object.GetOrAdd<CanvasGroup>();
        inputWasDisabled = !takes && group.TakesHits;
        group.TakesHits = takes;
    }

    void Report(ReportEvent what) => Platform.Instance?.OnUserOperationReportEvent(what, ReportKey.name, Name.Replace("(Clone)", ""));

    // ---- animation ----

    void DoOpenAction()
    {
        switch (openAction)
        {
            case PanelOpenAction.Fade:
                Object.GetOrAdd<PanelOpenFade>().Open();
                break;
            case PanelOpenAction.Scale or PanelOpenAction.ScaleWithOutFade:
                Scaling.Open(openAction == PanelOpenAction.Scale);
                break;
            case PanelOpenAction.Custom when customOpenActionScript != null:
                customOpenActionScript.Open();
                break;
            case PanelOpenAction.Custom:
                Log.E("DoOpenAction failed can't find the customOpenActionScript");
                break;
        }
    }

    void DoCloseAction(bool destroyed)
    {
        void End() => DoCloseAniEnd(destroyed);
        switch (openAction)
        {
            case PanelOpenAction.Fade:
                Object.GetOrAdd<PanelOpenFade>().Close(End);
                break;
            case PanelOpenAction.Scale:
                Scaling.Close(End);
                break;
            case PanelOpenAction.Custom when customOpenActionScript != null:
                customOpenActionScript.Close(End);
                break;
            case PanelOpenAction.Custom:
                Log.E("DoCloseAction failed can't find the customOpenActionScript");
                End();
                break;
            default:
                End();
                break;
        }
    }

    PanelOpenScale Scaling
    {
        get
        {
            if (Object.Get<PanelOpenScale>() is { } existing)
                return existing;
            var made = Object.Add<PanelOpenScale>();
            made.Container = scaleContainer?.Object;
            return made;
        }
    }

    void DoCloseAniEnd(bool destroyed)
    {
        if (destroyed)
            Object.Destroy();
        else
            Hide();
    }
}
