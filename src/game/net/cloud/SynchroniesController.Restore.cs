namespace Game.Common;

// Decides when a newer copy from the server replaces the local progress.
partial class SynchroniesController
{
    /// <summary>From the sign-in panel to the question whether to switch, the server is asked twice. When it takes longer, the wait panel opens.</summary>
    const float BetweenPanelsSeconds = 3;

    /// <summary>The press with which the player has come back takes so long, and would otherwise hit the notice that it has brought.</summary>
    const float PressSeconds = .2f;

    /// <summary>From the first movement of the mouse to the press on a page's cross.</summary>
    const float ReachSeconds = .8f;

    double stayingFrom;

    /// <summary>The newer copy, while it waits for the player's confirmation in the hall.</summary>
    CloudCopy? pending;

    /// <summary>The waiting copy is not ahead, but holds what the player has done on another computer and lacks here.</summary>
    bool isBehind;

    /// <summary>Tells the player that newer progress is loaded, until he has closed the notice.</summary>
    Routine? telling;
    bool hasReportedUnusableCopy;

    /// <summary>From a change of account until the restart has put the new account's progress in place.</summary>
    bool isChangingAccount;

    /// <summary>Whether a copy from the server is going to overwrite what changes now.</summary>
    public bool IsAboutToReplaceProgress => pending != null || isChangingAccount;

    /// <summary>The hall shows the progress, so a copy is applied there only together with a restart.</summary>
    public bool CurSynchroniesTimingCanCoverUserData() => Engine.Scenes.Active.Name != SceneRes.Truck;

    /// <summary>Handles a login's verdict on the progress that it carried.</summary>
    public void OnSynchroniesEnd(int cover, Dictionary<string, object>? cloudData)
    {
        if (!SynchroniesConst.HoldsServerCopy(cover) && sentWithLogin is { } sent)
            AgreeOnSent(sent);
        TakeVerdict(cover, cloudData);
        SynCloudEnd();
        this.SendEvent(new SynchronieResultEvent(cover));
    }

    /// <summary>Drops everything that belongs to the old account, and holds saves until <see cref="SyncAfterRestart"/>.</summary>
    public void BeginAccountChange()
    {
        isChangingAccount = true;
        hasReportedUnusableCopy = false;
        pending = null;
        seenCopy = null;
        lastSaved = null;
        saving?.Stop();
        Notify(Release(), isSaved: false);
    }

    /// <summary>Applies the copy that a change of account has brought. Any other restart saves the local progress.</summary>
    public void SyncAfterRestart()
    {
        isChangingAccount = false;
        if (User.AccountCloudData is { Count: > 0 } cloudData)
        {
            Log.Info("Platform.IERestartLoad:SynCloudData");
            SynCloudData(cloudData);
            SynCloudEnd();
            UserDataController.instance.ClearAccountCloudData();
        }
        else
            TrySynchroniesUserData(SynchroniesTiming.ReLoading);
    }

    void TakeVerdict(int cover, Dictionary<string, object>? cloudData)
    {
        if (!SynchroniesConst.HoldsServerCopy(cover))
            return;
        bool isUnseen = cover == SynchroniesConst.ServerCopyIsUnseen;
        if (isUnseen && TryPassOver(cloudData))
            return;
        if (DecodeUsable(cloudData) is not { } copy)
        {
            ReportUnusableCopy();
            return;
        }
        if (!isUnseen && HasOutgrown(copy))
        {
            ForgetAgreement();
            TrySynchroniesUserData(SynchroniesTiming.Loading);
            return;
        }
        bool isAsking = pending != null;
        (pending, isBehind) = (copy, isUnseen);
        if (!isAsking)
            StartRoutine(RestoreWhenAllowed());
    }

    /// <summary>
    /// The question comes again when another one has replaced it, and is not needed once the player has left the hall. Nobody hears of a copy
    /// that brings nothing to be seen, for example when only another deal was begun on the other computer.
    /// </summary>
    IEnumerator RestoreWhenAllowed()
    {
        bool isClosingPage = false;
        if (!isBehind && LooksLikeLocal(pending!))
        {
            ApplyPending();
            yield break;
        }
        // The hand that has brought the news may close a page, which would otherwise be open again after the restart.
        var reach = Wait.RealSeconds(ReachSeconds);
        bool isReaching = !CurSynchroniesTimingCanCoverUserData() && BackKey.Top != null && Engine.Input.TouchCount == 0;
        if (isReaching)
            Engine.Input.HoldUntil(() => !isReaching || reach.IsOver);
        while (pending != null && !CurSynchroniesTimingCanCoverUserData())
        {
            isReaching &= !reach.IsOver && !Engine.Input.Waiting.Any(static e => e.Kind is InputKind.PointerDown or InputKind.KeyDown);
            isClosingPage = Engine.Input.Waiting.Any(ClosesPage) || isClosingPage && Engine.Input.TouchCount > 0;
            if (!isReaching && !isClosingPage && IsStaying() && PlayerPlace.Now == ProcedureState.TruckEnter && CanAsk)
                OpenTip("data_synchronisation_reload", ApplyPendingAndRestart);
            yield return null;
        }
        bool isNoticed =
            PlayerPlace.Now is ProcedureState.GameEnter or ProcedureState.RaceEnter or ProcedureState.TruckOutsideEnter
            || HasPlayedSinceAgreement;
        if (ApplyPending() && isNoticed && telling is not { IsOver: false })
            telling = StartRoutine(Tell());
    }

    static bool ClosesPage(InputEvent e) =>
        e is { Kind: InputKind.KeyDown, Key.Key: Key.Escape }
        || e.Kind == InputKind.PointerDown && Input.ClickedBy(Engine.Input.Hits.At(e.Position, out _))?.Get<BackKeyButton>() != null;

    /// <summary>
    /// Whoever has just received something sees that first, whoever pays decides about that first, and whoever writes or makes something ends that first.
    /// </summary>
    static bool CanAsk =>
        !UIKit.Table.Any(static panel => panel is IHoldsUnsavedInput { HasUnsavedInput: true })
        && Engine.Input.Selected == null
        && !UIKit.IsOpen(UICfg.CommonQuestionTipPanel)
        && !UIKit.IsOpen(UICfg.CommonGainRewardPanel)
        && !UIKit.IsOpen(UICfg.PaySheetPanel);

    /// <summary>
    /// Whoever goes to another account is not kept. This one's newer progress is safe on the server. What waits for the player asks in each frame.
    /// </summary>
    bool IsStaying()
    {
        if (isLeaving || ControllerManager.Instance.WebCommonController.IsChoosingAccount || UIKit.IsOpen(UICfg.CommonNetWaitPanel))
            stayingFrom = Engine.Clock.Real + BetweenPanelsSeconds;
        return Engine.Clock.Real >= stayingFrom;
    }

    /// <summary>While the notice waits or is in sight, it also speaks for what comes after it.</summary>
    IEnumerator Tell()
    {
        yield return Wait.RealSeconds(PressSeconds);
        yield return Wait.For(() => IsStaying() && CanTell());
        ErrorCodeHandleManager.Instance.OpenCommonQuestionTipPanel(Localization_Zanth.GetString_Zanth("data_synchronisation_done"));
        var opening = Wait.RealSeconds(1); // It opens a little later.
        yield return Wait.For(() => opening.IsOver || UIKit.IsOpen(UICfg.CommonQuestionTipPanel));
        var notice = UIKit.GetPanel(UICfg.CommonQuestionTipPanel);
        yield return Wait.For(() => !notice.IsAlive());
    }

    /// <summary>
    /// Whether the player sees the table or the hall, and nothing that he would miss behind a notice. While cards are dealt, its button would take
    /// no press.
    /// </summary>
    static bool CanTell() =>
        PlayerPlace.Now is ProcedureState.GameEnter or ProcedureState.TruckEnter
        && Engine.Input.TouchCount == 0
        && UIRoot.Instance.GetCurBlockClickCount() == 0
        && !UIRoot.Instance.RollerDoor.IsDown
        && UIKit.CountOpenPanels(UILevel.Privacy) == 0
        && !UIKit.IsOpen(UICfg.GameNewResultPanel)
        && !UIKit.IsOpen(UICfg.CommonQuestionTipPanel);

    void ApplyPendingAndRestart()
    {
        if (ApplyPending())
            this.SendEvent(new RestartLoadEvent());
    }

    /// <summary>
    /// The player may have overtaken the copy while it was on its way. Then the local progress takes over what it lacks, and is saved instead.
    /// </summary>
    bool ApplyPending()
    {
        if (pending is not { } copy)
            return false;
        pending = null;
        if (isBehind || BuildCopy().IsAheadOf(copy))
            return TakeOverMissing(copy);
        Apply(copy);
        return true;
    }

    /// <summary>Every save brings the same copy back, so the player is told once in a run.</summary>
    void ReportUnusableCopy()
    {
        if (hasReportedUnusableCopy)
            return;
        hasReportedUnusableCopy = true;
        ShowUnusableCopyTip();
    }

    public static void ShowUnusableCopyTip() =>
        ErrorCodeHandleManager.Instance.OpenCommonQuestionTipPanel(Localization_Zanth.GetString_Zanth("cloud_copy_unusable"));

    /// <summary>It stands above the choice of the first vehicle, which would be lost when the progress is loaded.</summary>
    static void OpenTip(string textKey, Action confirmed) =>
        UIKit.OpenPanel(
            UICfg.CommonQuestionTipPanel,
            UILevel.PopUI,
            uiData: new CommonQuestionTipPanelData(
                confirmed,
                des: Localization_Zanth.GetString_Zanth(textKey),
                textYesKey: "common_ok",
                isShowCloseBtn: false
            )
            {
                ComesByItself = true,
            }
        );
}
