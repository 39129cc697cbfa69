/*
 * Keeps the hall's invitation button up to date from the events that follow server replies. A
 * summary, requested at the start and after each login, is enough to set the dot. A click requests
 * the full task list, which replaces the local copy and opens the panel, and claim events then
 * adjust that copy without a new request.
 */
namespace Zanth.Game;

/// <summary>The hall's button for invitations. Its dot shows while a reward waits.</summary>
public sealed class ShareEntrance : Component, ICanSendEvent
{
    /// <summary>The hall shows the button from this level progress on.</summary>
    public const int UnlockProgress = 3;

    public SceneObject ctn_redPoint = null!;

    List<ShareTask> mAllTask = [];
    /// <summary>
    /// Tells a list that the player clicked for from one requested elsewhere, which only updates
    /// the dot.
    /// </summary>
    bool mNeedOpenList;
    int mIsInvited,
        mReceiveInvitedReward;

    bool IsInvitedRewardWaiting => mIsInvited > 0 && mReceiveInvitedReward < 1;

    protected override void OnCreate()
    {
        this.Hear<ShareGetTaskBaseCompleteEvent>(e => OnSummary(e.shareBaseInfo));
        this.Hear<ShareTaskGetCompleteEvent>(e => OnTasks(e.shareTaskResult));
        this.Hear<ShareRewardGetCompleteEvent>(e => OnTaskClaimed(e.shareTarget));
        this.Hear<ShareGainInvitedRewardEvent>(_ => OnInvitedRewardClaimed());
        // The hall may open before a slow login has ended.
        this.Hear<UserLoginSuccessEvent>(_ => RequestSummary());
    }

    protected override void OnStart() => RequestSummary();

    void RequestSummary() => this.SendEvent(new WebGetShareTaskBaseEvent());

    public void OnClickShare()
    {
        mNeedOpenList = true;
        this.SendEvent(new WebGetShareTaskEvent(playerClickAskShareList: true));
    }

    void OnSummary(ShareBaseInfo summary)
    {
        mIsInvited = summary.isinvited;
        mReceiveInvitedReward = summary.receiveinvitedreward;
        // The summary has counts instead of tasks: 3 finished and 2 received leave one to claim.
        ctn_redPoint.SetActive(summary.taskreceivecount < summary.taskfinishcount || IsInvitedRewardWaiting);
    }

    void OnTasks(GetShareTaskResult tasks)
    {
        mAllTask = tasks.task_list;
        mIsInvited = tasks.isinvited;
        mReceiveInvitedReward = tasks.receiveinvitedreward;
        RefreshRedPoint();
        if (mNeedOpenList)
            ShareListPanel.OpenFor(tasks, entrancePanel: nameof(TruckMainPanel));
        mNeedOpenList = false;
    }

    void OnTaskClaimed(int target)
    {
        // Marking the local copy makes the dot right at once, without asking the server again.
        foreach (var task in mAllTask.Where(task => task.target == target))
            task.receive = 1;
        RefreshRedPoint();
    }

    void OnInvitedRewardClaimed()
    {
        // This event also follows an accepted friend's code, when the last reply may still have
        // said that the player was not invited.
        mIsInvited = 1;
        mReceiveInvitedReward = 1;
        RefreshRedPoint();
    }

    public void RefreshRedPoint() => ctn_redPoint.SetActive(mAllTask.Exists(static task => task.CanClaim()) || IsInvitedRewardWaiting);
}
