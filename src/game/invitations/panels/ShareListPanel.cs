/*
 * Draws the invitation list from one ShareListPanelData, held in mData, which OpenFor fills from
 * the server's result. OnInit builds the list and subscribes to the result events, and OnOpen then
 * takes the data and draws the rows and the gift button. Requests leave as events, and the
 * answering events change mData and redraw what depends on it. The gift button opens one of three
 * panels, chosen by the invited flags in mData.
 */
namespace Zanth;

public sealed class ShareListPanelData : UIPanelData
{
    /// <summary>
    /// OpenFor copies the list but not its ShareTask objects, so a change to a task here also shows
    /// in the result it came from.
    /// </summary>
    public List<ShareTask> task_list = [];
    public int friendNeedReachLevel = GetShareTaskResult.DefaultTargetLevel;
    public string entrancePanel = "";
    public int isInvited,
        receiveInvitedReward,
        showinvitedreward;
    public List<ShareAward> invitedReward = [];
}

/// <summary>Lists the rewards for inviting friends, copies an invitation, and leads to the invited player's own reward.</summary>
public sealed class ShareListPanel : UIPanel, ICanSendEvent
{
    const float RowSpacing = 14;

    public SceneObject list_shareTaskList = null!,
        ctn_gift = null!,
        img_giftRedPoint = null!;
    public Text text_des = null!,
        text_totalFriend = null!;
    public LocalizationText_Zanth text_gift = null!;

    /// <summary>
    /// Starts with defaults, so FriendTarget gives 10 until OnOpen receives data.
    /// </summary>
    ShareListPanelData mData = new();
    CustomList mTaskList = null!;

    /// <summary>Blocks the clicks while a refresh is under way.</summary>
    ClickBlock? mWaitingShareTask;

    /// <summary>The level that a friend must reach to count.</summary>
    public int FriendTarget => mData.friendNeedReachLevel;

    /// <param name="entrancePanel">The name of the panel that the player came from, for analytics.</param>
    public static void OpenFor(GetShareTaskResult tasks, string entrancePanel) =>
        UIKit.OpenPanel(
            UICfg.ShareListPanel,
            uiData: new ShareListPanelData
            {
                task_list = [.. tasks.task_list],
                friendNeedReachLevel = tasks.GetTargetLevel(),
                entrancePanel = entrancePanel,
                isInvited = tasks.isinvited,
                receiveInvitedReward = tasks.receiveinvitedreward,
                showinvitedreward = tasks.showinvitedreward,
                invitedReward = tasks.invitedreward ?? [],
            }
        );

    protected override void OnInit(IUIData? uiData)
    {
        mTaskList = new(list_shareTaskList);
        Hear<ShareGetTaskBaseCompleteEvent>(e => OnSummary(e.shareBaseInfo));
        Hear<ShareTaskGetCompleteEvent>(OnShareTaskGetComplete);
        Hear<ShareTaskGetFailedEvent>(_ => EndWaiting());
        Hear<ShareRewardGetCompleteEvent>(OnShareRewardGetComplete);
        Hear<ShareGainInvitedRewardEvent>(_ => OnGainInvitedReward());
        Hear<ShareLinkGetCompleteEvent>(e => InviteShare(e.shareLink));
    }

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        // This comes before the drawing below, which reads mData. Data of another type, or none,
        // leaves the previous data in place.
        mData = uiData as ShareListPanelData ?? mData;
        text_des.Value = Localization_Zanth.Format("invitation_tips", FriendTarget);
        ShowTasks();
        RefreshInvitedRewardRedPointShow();
        new OpenSharePageTAEvent { opensharepagefrompanel = mData.entrancePanel }.Track();
        Render.GarageRenderTextureCapturer.ShowBehind(this);
    }

    public void OnClickClose() => CloseSelf();

    public void OnClickFaq() => UIKit.OpenPanel(UICfg.ShareFaqPanel);

    // ---- the tasks ----

    void ShowTasks()
    {
        // InitTask looks up each row by index in the current task_list, so the list must be
        // initialised again whenever task_list is replaced.
        mTaskList.InitList(InitTask, Object, mData.task_list.Count, verSpacing: RowSpacing);
        // The total is read from the first task's progress, and an empty list shows 0.
        int friends = mData.task_list.FirstOrDefault()?.progress ?? 0;
        text_totalFriend.Value = Localization_Zanth.Format("invitation_total", $"<color=#FFE460>{friends}</color>");
    }

    public void InitTask(SceneObject ctn_taskItem, int index) => ctn_taskItem.Get<ShareTaskItem>()!.Init(mData.task_list[index]);

    /// <summary>
    /// Holds one click block for each refresh, and a call made while it is held does nothing. The
    /// complete and failed events both release it through EndWaiting. The request passes false
    /// because the player did not ask for it.
    /// </summary>
    public void RefreshShareTask()
    {
        if (mWaitingShareTask != null)
            return;
        mWaitingShareTask = UIRoot.Instance.BlockClicks(this);
        this.SendEvent(new WebGetShareTaskEvent(playerClickAskShareList: false));
    }

    /// <summary>A friend may have reached the level while the list was open.</summary>
    void OnSummary(ShareBaseInfo summary)
    {
        // Compares the server's number of finished tasks with the number held here: 3 against 2
        // starts a refresh, while equal counts send nothing.
        if (summary.taskfinishcount != mData.task_list.Count(static task => task.finish == 1))
            RefreshShareTask();
    }

    /// <summary>
    /// Also runs when a task result arrives that this panel did not request, so the block may be
    /// null. Clearing the field lets the next refresh start.
    /// </summary>
    void EndWaiting()
    {
        mWaitingShareTask?.Release();
        mWaitingShareTask = null;
    }

    /// <summary>
    /// Replaces the tasks and the two invited flags; the friend level, the gift's visibility and
    /// its rewards stay as they were on opening.
    /// </summary>
    void OnShareTaskGetComplete(ShareTaskGetCompleteEvent e)
    {
        EndWaiting();
        mData.task_list = e.shareTaskResult.task_list;
        mData.isInvited = e.shareTaskResult.isinvited;
        mData.receiveInvitedReward = e.shareTaskResult.receiveinvitedreward;
        ShowTasks();
        RefreshInvitedRewardRedPointShow();
    }

    void OnShareRewardGetComplete(ShareRewardGetCompleteEvent e)
    {
        // Marks the claimed task locally, so its row changes from the claim button to the done
        // mark without another request for the list.
        foreach (var task in mData.task_list.Where(task => task.target == e.shareTarget))
            task.receive = 1;
        mTaskList.refreshCell();
    }

    // ---- the invited player's own reward ----

    public void RefreshInvitedRewardRedPointShow()
    {
        ctn_gift.SetActive(mData.showinvitedreward > 0);
        // The dot needs an invited player whose reward is still open: isInvited 1 with
        // receiveInvitedReward 0 shows it, while 0 with 0 or 1 with 1 hides it.
        img_giftRedPoint.SetActive(mData is { isInvited: > 0, receiveInvitedReward: <= 0 });
        text_gift.ChangeKey_Zanth(mData.isInvited > 0 ? "share_gift" : "share_code");
    }

    public void OnClickBtnGift()
    {
        // The invited flag is tested first: a player without an inviter gets the code entry, an
        // invited one the claim panel, and after the reward the claimed panel.
        if (mData.isInvited <= 0)
            UIKit.OpenPanel(UICfg.ShareVerifyCodePanel, uiData: new ShareVerifyCodePanelData(mData.invitedReward));
        else if (mData.receiveInvitedReward <= 0)
            UIKit.OpenPanel(UICfg.ShareInvitedRewardPanel, uiData: new ShareInvitedRewardData(mData.invitedReward));
        else
            UIKit.OpenPanel(UICfg.ShareClaimedPanel, uiData: new ShareClaimedPanelData(mData.invitedReward));
    }

    void OnGainInvitedReward()
    {
        // A granted reward implies an inviter, so both flags are set. The next click on the gift
        // then opens the claimed panel, even if isInvited was 0 before.
        mData.isInvited = 1;
        mData.receiveInvitedReward = 1;
        RefreshInvitedRewardRedPointShow();
    }

    // ---- the invitation ----

    public void OnClickShare() => this.SendEvent(new WebGetShareLinkEvent());

    /// <summary>A desktop has no share sheet, so the invitation goes to the clipboard.</summary>
    public void InviteShare(string link)
    {
        this.SendEvent(new LeaveAppEvent(LevelAppType.Share));
        Engine.Device.Clipboard = Localization_Zanth.GetString_Zanth("share_link_tip") + link;
        // Reading the clipboard back is how a failed copy is noticed. Only the end is compared,
        // because the translated tip stands before the link.
        if (!Engine.Device.Clipboard.EndsWith(link, StringComparison.Ordinal))
        {
            Log.Info("分享失败");
            CommonTipPanel.ShowTip("submit_failed");
            return;
        }
        Log.Info("分享成功");
        new ShareSuccessTAEvent().Track();
        string words =
            $"{Localization_Zanth.GetString_Zanth("share_copied")}\n{Localization_Zanth.Format("invitation_success", FriendTarget)}";
        UIKit.OpenPanel(
            UICfg.CommonQuestionTipPanel,
            uiData: new CommonQuestionTipPanelData(static () => { }, des: words, textYesKey: "common_ok")
        );
    }
}
