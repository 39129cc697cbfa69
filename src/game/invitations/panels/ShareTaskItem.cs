/*
 * Shows one ShareTask as text or a claim button, with its props in a nested list. Init stores the
 * task and its converted rewards first, because InitAward reads both while the list is built. A
 * click sends the task's target as the claim's key.
 */
namespace Zanth;

/// <summary>One row of the invitation list: a reward, and either the friends that it takes or the button that claims it.</summary>
public sealed class ShareTaskItem : Component, ICanSendEvent
{
    const float AwardSpacing = 14;

    public Text text_shareTask = null!;
    public ScaleAniBtn_Zanth_Zanth btn_claim = null!;
    public SceneObject scroll_award = null!,
        mark_done = null!;

    CustomList? mAwardList;
    ShareTask mShareTask = new();
    List<AwardPropInfo> rewards = [];

    bool IsReceived => mShareTask.receive == 1;

    public void Init(ShareTask shareTask)
    {
        mShareTask = shareTask;
        rewards = [.. shareTask.award.Select(static award => award.ToReward())];
        // Button and text exclude each other: finish 1 with receive 0 shows the button, while
        // finish 0 or receive 1 shows the text.
        btn_claim.Object.SetActive(shareTask.CanClaim());
        text_shareTask.Object.SetActive(!shareTask.CanClaim());
        text_shareTask.Value = Localization_Zanth.Format(
            shareTask.target == 1 ? "invitation_friend" : "invitation_friends",
            shareTask.target
        );
        text_shareTask.Color = Styles.Current.Colours[IsReceived ? "success" : "text"];
        mark_done.SetActive(IsReceived);
        // Created on the first Init and kept, as the same row can be initialised again.
        mAwardList ??= new(scroll_award);
        mAwardList.InitList(InitAward, Object, rewards.Count, horSpacing: AwardSpacing);
    }

    public void InitAward(SceneObject ctn_award, int index) => ctn_award.Get<ShareRewardItem>()!.Init(rewards[index], IsReceived);

    public void OnClickClaim() => this.SendEvent(new WebGetShareRewardEvent(mShareTask.target));
}
