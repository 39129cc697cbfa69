namespace Zanth;

// This part animates a claim whose points and props the controller has already granted.

partial class CommonNewDailyTaskPanel
{
    const float FlightSeconds = .5f,
        CountSeconds = .5f,
        RewardDelaySeconds = 2,
        PointScale = .8f;

    /// <summary>The place where a point lands.</summary>
    public Transform ctn_weekPoint = null!;

    /// <summary>The template of the flying point.</summary>
    public SceneObject img_weekPoint = null!;

    int shownPoints;

    IEnumerator GainReward(ClaimDailyTaskAwardEvent e)
    {
        if (mDailyTaskItemDic.TryGetValue(e.TaskId, out var item))
        {
            // A late claim may bring points to the last week, or arrive while a reward covers the panel.
            if (UIKit.IsOpen(UICfg.CommonGainRewardPanel))
                CountUp();
            else if (Query.GetDTWeekLocalPoints() != shownPoints)
                FlyPoints(item.ctn_dailyPoint.Position);
            item.RefreshShow();
        }
        if (this.GetModel<ActivityModel>().UnseenWeekAwards.Count == 0)
            yield break;
        var block = UIRoot.Instance.BlockClicks(this, keepsClick: true);
        yield return Wait.Seconds(RewardDelaySeconds);
        block.Release();
        yield return null; // What has been pressed meanwhile comes first, because the reward would cover it.
        UIRoot.Instance.IgnoreLatePress();
        ShowUnseenRewards(isNeedFly: true);
        RefreshContent();
    }

    /// <summary>A reward that is about to come doesn't wait for the next visit.</summary>
    void Leave()
    {
        CloseSelf();
        ShowUnseenRewards(isNeedFly: true);
    }

    void ShowUnseenRewards(bool isNeedFly)
    {
        if (Tasks.TakeUnseenRewards() is [_, ..] rewards)
            UIKit.OpenPanel(
                UICfg.CommonGainRewardPanel,
                uiData: new CommonGainRewardPanelData { rewardList = rewards, isNeedFly = isNeedFly }
            );
    }

    void FlyPoints(Vector3 start)
    {
        var point = img_weekPoint.Instantiate(Transform);
        point.SetActive(true);
        var flight = new PropFlyParam
        {
            Obj = point.Transform,
            Start = start,
            Pos1 = start + new Vector3(-50, -10, 0),
            Pos2 = start + new Vector3(-80, -120, 0),
            End = ctn_weekPoint.Position,
            endObjTrans = ctn_weekPoint,
            FlyTime = FlightSeconds,
            StartScale = PointScale,
            EndScale = PointScale,
            IsOn = true,
            FirstPropToTargetCallback = CountUp,
        };
        this.SendEvent(new PropFlyEvent(flight));
        Hold(flight, () => this.SendEvent(new PropLandEvent(flight))); // Several may fly when the panel closes.
    }

    void CountUp()
    {
        if (!this.IsAlive())
            return;
        Engine.Tweens.Kill(text_pointProgress);
        ValueTweens.Run(text_pointProgress, () => shownPoints, ShowPoints, Query.GetDTWeekLocalPoints(), CountSeconds);
        RefreshWeekBarProgress(withAnimation: true);
    }

    void ShowPoints(int points)
    {
        shownPoints = points;
        text_pointProgress.Value = $"{points}";
    }
}
