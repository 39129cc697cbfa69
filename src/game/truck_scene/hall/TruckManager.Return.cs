namespace Zanth;

// This part leads the player back to where he was when a restart has loaded newer progress or files.

partial class TruckManager
{
    /// <summary>The page that opens at the start of the next visit, or null.</summary>
    public IHallPage? PageToReopen { get; private set; }

    /// <summary>Whether a restart leads the player back to a page, the refit list or a story. He has not left it, so nothing greets him before.</summary>
    public bool IsReturning { get; private set; }

    /// <summary>
    /// Whether a restart has loaded newer progress while the player was in the hall. He was about to press something there, in whose place nothing
    /// may open by itself.
    /// </summary>
    public bool HasStayed { get; private set; }

    protected override void OnCreate()
    {
        base.OnCreate();
        this.Hear<RestartLoadEvent>(_ => KeepPlace());
    }

    void KeepPlace()
    {
        var preview = UIKit.GetPanel(UICfg.TruckPreviewPanel) as TruckPreviewPanel;
        bool isChoosingPart = UIKit.IsOpen(UICfg.TruckMultiSelectOnePanel) && preview == null;
        NeedOpenRefit |= isChoosingPart || UIKit.IsOpen(UICfg.TruckNewRefitPanel) || preview is { IsFromRefitPanel: true };
        PageToReopen = Plugins<IHallPage>
            .Create()
            .OrderBy(static page => page.LiesOverOthers)
            .FirstOrDefault(static page => page.IsPageOpen);
        PageToReopen?.NotePlace();
        bool isOtherPlayer = SynchroniesController.Instance.IsAboutToReplaceProgress; // He has just arrived with his account.
        if (isOtherPlayer)
            Bookmark.Story = "";
        IsReturning = NeedOpenRefit || PageToReopen != null || Bookmark.Story != "";
        HasStayed = PlayerPlace.Now == ProcedureState.TruckEnter && !isOtherPlayer;
    }

    /// <summary>What has not opened at the start of one visit would surprise the player at the next.</summary>
    public void ForgetPlace()
    {
        NeedOpenRefit = IsReturning = HasStayed = false;
        PageToReopen = null;
    }
}
