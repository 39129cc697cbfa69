/*
 * Draws one task's title, points, progress and claim state from ActivityQuery, keeping only the
 * task's id and the running claim. The panel calls Init whenever it refreshes its content,
 * RefreshShow after a claim, and RefreshTime with a finished text on every tick. Init must come
 * first, since drawing and claiming both use the id it stores.
 */
namespace Zanth;

/// <summary>The row of one daily task.</summary>
public sealed class DailyTaskLocalItem : Component
{
    public Text text_title = null!,
        text_count = null!,
        text_progress = null!,
        text_time = null!;
    public Slider progress = null!;

    /// <summary>The task's picture, with one sprite for each <see cref="DailyTaskCondition"/>.</summary>
    public SpriteAndColorSwitch icon = null!;

    /// <summary>The icon of the task's points, where their flight starts.</summary>
    public Transform ctn_dailyPoint = null!;
    public SceneObject btn_claim = null!,
        btn_check = null!,
        img_done = null!;

    int mId;
    Routine? claim;

    static ActivityQuery Query => ActivityQuery.Instance;

    public void Init(int id)
    {
        mId = id;
        // A converted task gets the picture for watching an ad, while RefreshShow still reads its
        // progress by the task's own condition type.
        int condition = Query.IsConverted(id) ? DailyTaskCondition.WatchRewardAd : Query.GetDTTaskConditionTypeLocal(id);
        // Conditions count from 1 and sprites from 0. With five sprites, condition 1 shows sprite
        // 0 and condition 9 would show sprite 4. The list needs at least one sprite, because Clamp
        // throws when its maximum is below its minimum.
        icon.RefreshView(Math.Clamp(condition - 1, 0, icon.sprites.Count - 1));
        text_count.Value = $"{Query.GetDTTaskAwardLocalPoint(id)}";
        text_title.Value = Query.GetDTTaskTitleLocal(id);
        RefreshShow();
    }

    public void RefreshShow()
    {
        int state = Query.GetDailyTaskItemStateLocal(mId);
        int needed = Query.GetDTTaskMaxProgressLocal(mId);
        // A task that was claimed on another computer has no count here.
        int done =
            state == DailyTaskState.InProgress ? Query.GetDTTaskCompleteProgressLocal(mId, Query.GetDTTaskConditionTypeLocal(mId)) : needed;
        text_progress.Value = $"{done}/{needed}";
        // The cast avoids integer division: 2 of 5 gives 0.4 instead of 0.
        progress.Value = (float)done / needed;
        text_time.Object.SetActive(state == DailyTaskState.InProgress);
        btn_claim.SetActive(state == DailyTaskState.Claimable);
        btn_check.SetActive(state == DailyTaskState.Claimed);
        img_done.SetActive(state == DailyTaskState.Claimed);
    }

    public void RefreshTime(string text) => text_time.Value = text;

    public void OnBtnClaimClick()
    {
        // Further taps are ignored until the running request is over; the first tap passes because
        // claim is still null.
        if (claim is not { IsOver: false })
            claim = StartRoutine(GameDailyTaskController.Instance.SendGetDailyTaskAwardRequest(mId));
    }
}
