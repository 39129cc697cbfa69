using Zanth.Common;
using Log = GameFramework.Runtime.Kits.LogKit.Log;

namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>
/// A screen, a window, a tip. Its template's root carries the heir's component; <see cref="UIKit"/> opens and closes it. Animations
/// run on real time: panels open over a paused game.
/// </summary>
public abstract class UIPanel : BaseHostBehaviour, IPanel
{
    public PanelOpenAction openAction = PanelOpenAction.Scale;
    public bool openAudio = true,
        closeAudio = true;

    /// <summary>What grows and shrinks; the whole panel without it. What darkens the screen behind a panel should stay out.</summary>
    [Optional]
    public Transform? scaleContainer;

    [Optional]
    public PanelOpenCustom? customOpenActionScript;

    readonly Dictionary<object, Action> releases = [];
    IUIData? mUIData;
    Action? mOnClosed;
    bool wasDeafened;

    public IPanelLoader? Loader { get; set; }
    public PanelInfo? Info { get; set; }

    [Runtime]
    public PanelState State { get; set; }

    // ---- what heirs may do at each step ----

    /// <summary>Once, when the panel is made.</summary>
    protected virtual void OnInit(IUIData? uiData) { }

    protected virtual void OnOpen(IUIData? uiData) { }

    /// <summary>Heirs call the base: it reports the closing.</summary>
    protected virtual void OnClose() => Report(ReportEvent.ClosePanel);

    /// <summary>Before its object is destroyed.</summary>
    protected virtual void ClearUIComponents() { }

    // ---- what heirs and features ask for ----

    public void CloseSelf() => UIKit.ClosePanel(this);

    /// <param name="flag">Come back later: the panel is put on the stack that <see cref="Back"/> takes from.</param>
    public void CloseSelf(bool flag) => UIKit.ClosePanel(this, pushStack: flag);

    public void Back() => UIKit.Back(Name);

    /// <summary>Called once, at the next closing; replaces an earlier one.</summary>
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

    // ---- what the manager tells it; an error of an heir leaves no panel half open or half closed ----

    public void Init(IUIData? uiData)
    {
        mUIData = uiData;
        Guard.Run(this, nameof(OnInit), p => ((UIPanel)p).OnInit(uiData));
    }

    public void Open(IUIData? uiData)
    {
        State = PanelState.Opening;
        if (wasDeafened)
            TakeHits(true);
        DoOpenAction();
        Guard.Run(this, nameof(OnOpen), p => ((UIPanel)p).OnOpen(uiData));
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
            return; // one of the calls below closes it again
        State = PanelState.Closed;
        TakeHits(false);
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

    /// <summary>Somebody destroyed it without closing it.</summary>
    protected override void OnDestroy()
    {
        base.OnDestroy();
        ReleaseAll();
        if (Info != null)
            UIKit.Table.Remove(this);
    }

    /// <summary>A closing panel can be seen for a moment, but not touched.</summary>
    void TakeHits(bool takes)
    {
        var group = Object.GetOrAdd<CanvasGroup>();
        wasDeafened = !takes && group.TakesHits;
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
            if (Object.Get<PanelOpenScale>() is { } standing)
                return standing;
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
