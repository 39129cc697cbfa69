namespace Game.Common;

// Decides when a newer copy from the server replaces the local progress.
partial class SynchroniesController
{
    /// <summary>The newer copy, while it waits for the player's confirmation in the hall.</summary>
    CloudCopy? pending;

    /// <summary>Tells the player that parts are gone, as soon as he can read it.</summary>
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
        if (cover == SynchroniesConst.ServerCopyWins)
            TakeNewerCopy(cloudData);
        else if (cover == SynchroniesConst.ServerCopyIsUnseen)
        {
            Overtake(cloudData);
            TrySynchroniesUserData(SynchroniesTiming.Loading);
        }
        else if (sentWithLogin is { } sent)
            seenCopy.Value = sent.Digest;
        SynCloudEnd();
        this.SendEvent(new SynchronieResultEvent(cover));
    }

    /// <summary>Drops everything that belongs to the old account, and holds saves until <see cref="SyncAfterRestart"/>.</summary>
    public void BeginAccountChange()
    {
        isChangingAccount = true;
        hasReportedUnusableCopy = false;
        pending = null;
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

    void TakeNewerCopy(Dictionary<string, object>? cloudData)
    {
        if (DecodeUsable(cloudData) is not { } copy)
        {
            ReportUnusableCopy();
            return;
        }
        bool isWaiting = pending != null;
        pending = copy;
        if (!isWaiting)
            StartRoutine(ApplyWhenAllowed());
    }

    /// <summary>The question comes again when another one has replaced it, and is not needed once the player has left the hall.</summary>
    IEnumerator ApplyWhenAllowed()
    {
        while (pending != null && !CurSynchroniesTimingCanCoverUserData())
        {
            if (IsStaying && PlayerPlace.Now == ProcedureState.TruckEnter && CanAsk)
                AskToReload();
            yield return null;
        }
        ApplyPending();
    }

    /// <summary>
    /// Whoever has just received something sees that first, whoever pays decides about that first, and whoever writes or makes something ends that first.
    /// </summary>
    static bool CanAsk =>
        !UIKit.Table.Any(static panel => panel is IHoldsUnsavedInput { HasUnsavedInput: true })
        && Engine.Input.Selected == null
        && !UIKit.IsOpen(UICfg.CommonQuestionTipPanel)
        && !UIKit.IsOpen(UICfg.CommonGainRewardPanel)
        && !UIKit.IsOpen(UICfg.PaySheetPanel);

    /// <summary>Whoever goes to another account is not kept. This one's newer progress is safe on the server.</summary>
    bool IsStaying =>
        !isLeaving && !ControllerManager.Instance.WebCommonController.IsChoosingAccount && !UIKit.IsOpen(UICfg.CommonNetWaitPanel);

    /// <summary>The question stands above the choice of the first vehicle, which would be lost when the progress is loaded.</summary>
    void AskToReload() =>
        UIKit.OpenPanel(
            UICfg.CommonQuestionTipPanel,
            UILevel.PopUI,
            uiData: new CommonQuestionTipPanelData(
                ApplyPendingAndRestart,
                des: Localization_Zanth.GetString_Zanth("data_synchronisation_reload"),
                textYesKey: "common_ok",
                isShowCloseBtn: false
            )
            {
                ComesByItself = true,
            }
        );

    void ApplyPendingAndRestart()
    {
        if (ApplyPending())
            this.SendEvent(new RestartLoadEvent());
    }

    /// <returns>Whether there was a copy that is still ahead. The player may have overtaken it while it was on its way.</returns>
    bool ApplyPending()
    {
        if (pending is not { } copy)
            return false;
        pending = null;
        bool isAhead = !BuildCopy().IsAheadOf(copy);
        if (isAhead)
            Apply(copy);
        else
            Overtake(copy);
        if (!IsSaved)
            TrySynchroniesUserData(SynchroniesTiming.Loading);
        return isAhead;
    }

    void TellOfLoss()
    {
        if (telling is not { IsOver: false })
            telling = StartRoutine(Tell());

        IEnumerator Tell()
        {
            yield return Wait.For(() => IsStaying && PlayerPlace.IsQuiet);
            ErrorCodeHandleManager.Instance.OpenCommonQuestionTipPanel(Localization_Zanth.GetString_Zanth("data_synchronisation_done"));
        }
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
}
