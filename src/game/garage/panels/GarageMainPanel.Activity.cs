namespace Garage.UI;

// This part animates the way to the next gift, and its props when it is claimed.
partial class GarageMainPanel
{
    const float StarFlightSeconds = .8f,
        PauseSeconds = .1f,
        RewardSpacing = 200;

    public WidgetGarageSkinActivity _skinActivity = null!;

    /// <summary>The middle of the row from which the props of a gift fly off.</summary>
    public Transform posNode = null!;

    /// <summary>The star that flies from a new decoration to the gift.</summary>
    public Transform effect = null!;

    void OnDecorationUnlocked(GarageUnLockDecorationEvent e)
    {
        // With the last decoration, neither way to gems has a use any more.
        CheckAdvert();
        RefreshDiceButton();
        if (_skinActivity.Object.ActiveSelf)
            StartRoutine(FlyToGift(e.pointId));
    }

    IEnumerator FlyToGift(int pointId)
    {
        // Another edit must not begin under the gift's panel, which opens by itself.
        var block = Tables.CanClaimGear() ? UIRoot.Instance.BlockClicks(this) : null;
        effect.Position = garageUI.GetBubble(pointId) is { IsActive: true } start ? start.Transform.Position : posNode.Position;
        effect.Object.SetActive(true);
        Engine.Tweens.Kill(effect);
        effect.MoveTo(_skinActivity.Transform.Position, StarFlightSeconds).Ease(Ease.InOutSine);
        yield return Wait.Seconds(StarFlightSeconds + PauseSeconds);
        effect.Object.SetActive(false);
        var (done, needed, _) = Tables.GetCurSkinGearProgress();
        _skinActivity.RefreshProgress(
            done,
            needed,
            needAni: true,
            () =>
            {
                block?.Release();
                if (block != null)
                    _skinActivity.OnActivityBtnClick();
            }
        );
    }

    IEnumerator FlyRewards(List<AwardPropInfo> rewards)
    {
        int flying = rewards.Count;
        yield return Wait.Seconds(PauseSeconds);
        foreach (var (index, reward) in rewards.Index())
        {
            var start = posNode.Position + Vector3.UnitX * (index - (rewards.Count - 1) / 2f) * RewardSpacing;
            FlyPropItemController.InstanceZanth.FlyGranted(reward, start, () => flying--);
        }
        yield return Wait.For(() => flying == 0);
        _skinActivity.Object.SetActive(!Tables.GetIsAllReward());
    }
}
