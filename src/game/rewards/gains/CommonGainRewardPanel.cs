namespace Zanth.Common;

/// <summary>Lists rewards that were already granted and flies them to their counters.</summary>
public sealed class CommonGainRewardPanel : UIPanel, ICanSendEvent, IBackKeyHandler
{
    const float Rise = 160,
        RiseSeconds = .35f,
        UnlockSeconds = .5f;

    public RectTransform reward_group = null!,
        giftBox = null!;
    public ClipPlayer animation = null!;
    public RectTransform RewardRow1 = null!,
        RewardRow2 = null!;

    public SceneObject btn_close = null!,
        text_counted = null!;

    /// <summary>The templates of a reward. The child "img" shows the prop and the child "Text" its amount.</summary>
    public SceneObject RewardItemPrefab = null!,
        TimePropRewardPrefab = null!;

    readonly List<(AwardPropInfo Reward, SceneObject Line)> _rewardObjList = [];
    CommonGainRewardPanelData? mData;
    bool mCanClose = true,
        isBoxOpened;

    /// <summary>Waits until the player has taken what he is shown, because a change of the scene would close the panel before.</summary>
    public static IEnumerator UntilTaken()
    {
        if (UIKit.IsOpen(UICfg.CommonGainRewardPanel))
            yield return Wait.For(static () =>
                !UIKit.IsOpen(UICfg.CommonGainRewardPanel) && UIRoot.Instance.GetCurBlockClickCount() == 0 // It has landed.
            );
    }

    protected override void OnOpen(IUIData? uiData)
    {
        mData = WithThoseShown(uiData as CommonGainRewardPanelData);
        // The counters then show all that the new progress holds.
        Hear<CloudCopyAppliedEvent>(_ => mData?.isNeedFly = false);
        // Counters that already hold the rewards leave nothing to take. Without a word about it, their numbers would seem to lack them.
        text_counted.SetActive(mData is { isNeedFly: false });
        btn_close
            .GetInChildren<LocalizationText_Zanth>(inactive: true)!
            .ChangeKey_Zanth(mData is { isNeedFly: false } ? "common_ok" : "reward_take");
        if (mData is { isNeedFly: true })
            Hold(nameof(RewardsUnderway), RewardsUnderway.instance.Add(mData.rewardList));
        foreach (var counter in Object.GetAllInChildren<PropCounter>())
            counter.ShowLanded();
        AudioKit.PlaySound(AudioRes.COMMON_GAIN_REWARD);
        InitShow();
    }

    /// <summary>A reward that comes while the panel still shows another one joins it, or the first one would never fly to its counter.</summary>
    CommonGainRewardPanelData? WithThoseShown(CommonGainRewardPanelData? more) =>
        more == null || mData is not { } shown || shown.isNeedFly != more.isNeedFly
            ? more
            : new()
            {
                rewardList = [.. shown.rewardList, .. more.rewardList],
                isNeedFly = more.isNeedFly,
                isUseGiftBox = more.isUseGiftBox || !mCanClose,
            };

    public void InitShow()
    {
        foreach (var (_, line) in _rewardObjList)
            line.Destroy();
        _rewardObjList.Clear();
        InitDisplay();
        ArrangeRewardItemPos();
        mCanClose = mData is not { isUseGiftBox: true };
        isBoxOpened = false;
        giftBox.Object.SetActive(!mCanClose);
        if (!mCanClose)
            PlayStartAnimation();
    }

    public void InitDisplay()
    {
        foreach (var reward in mData?.rewardList ?? [])
        {
            if (PropPictures.Of(reward.GamePropId) is not { } picture)
            {
                Log.Error($"There is no prop {reward.GamePropId} to be shown");
                continue;
            }
            var line = reward.GamePropId.IsTimed()
                ? InstantiateTimeTypeProp(reward)
                : InstantiateLine(RewardItemPrefab, LocalNumbers.Count(reward.Count));
            line.Transform.Find("img")!.Object.Get<Image>()!.Sprite = picture;
            _rewardObjList.Add((reward, line));
        }
    }

    /// <summary>Adds the line of a prop that works for a time.</summary>
    SceneObject InstantiateTimeTypeProp(AwardPropInfo rewardData) =>
        InstantiateLine(TimePropRewardPrefab, GamePropQuery.instance.GetTimePropTimeStrQuery(rewardData));

    SceneObject InstantiateLine(SceneObject template, string amount)
    {
        var line = template.Instantiate(RewardRow1);
        line.Transform.Find("Text")!.Object.Get<Text>()!.Value = amount;
        line.SetActive(true);
        return line;
    }

    public void ArrangeRewardItemPos() =>
        RewardRows.Arrange(RewardRow1, RewardRow2, [.. _rewardObjList.Select(static entry => entry.Line)]);

    // ---- the box ----

    public void PlayStartAnimation()
    {
        reward_group.LocalScale = Vector3.Zero;
        animation.Play("GiftBoxStart");
    }

    public void PlayOpenAnimation()
    {
        isBoxOpened = true;
        animation.Play("GiftBoxOpen");
    }

    /// <summary>Flies the rewards out of the opened box.</summary>
    public void FlyRewardItem()
    {
        var place = reward_group.LocalPosition;
        reward_group.Position = giftBox.Position;
        reward_group.LocalMoveTo(place + Vector3.UnitY * Rise, RiseSeconds).Unscaled();
        reward_group.ScaleTo(1, RiseSeconds).Unscaled();
        Engine.Tweens.Call(UnlockSeconds, () => mCanClose = true, this, unscaled: true);
    }

    // ---- closing ----

    public void OnCloseClick()
    {
        if (!mCanClose)
            return;
        if (mData is { isNeedFly: true })
            FlyRewards();
        CloseSelf();
    }

    public void OnBackKey()
    {
        if (mCanClose || isBoxOpened)
            OnCloseClick();
        else
            PlayOpenAnimation();
    }

    void FlyRewards()
    {
        var flights = FlyPropItemController.InstanceZanth;
        foreach (var (reward, line) in _rewardObjList)
        {
            var start = line.Transform.Position;
            if (reward.GamePropId.IsTimed())
                flights.FlyProp(reward.GamePropId, start, isTimeProp: true);
            else
                flights.FlyGranted(reward, start);
        }
    }

    protected override void OnClose()
    {
        base.OnClose();
        mData = null;
        this.SendEvent(new CloseCommonGainRewardEvent());
    }
}
