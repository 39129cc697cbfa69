/*
 * Builds an invisible item for each reward in OnInit, then lets the box's animation drive the
 * rest: OnOpen starts it, and its events call PlayOpenAnimation and FlyRewardItem. FlyRewardItem
 * makes the items visible and, after a delay, sets mCanHide, without which a tap or the back key
 * does nothing. On closing, the props and the no-adverts item fly to their counters if isNeedFly
 * is set, while decorations have no such flight.
 */
namespace Zanth.Common;

/// <summary>
/// The gift box for a finished vehicle. It opens by itself, and a tap flies its contents to the counters. The panel only displays rewards
/// that were already granted.
/// </summary>
public sealed class GarageGainRewardPanel : UIPanel, IBackKeyHandler
{
    const float FlySeconds = .35f,
        UnlockSeconds = .5f;

    public RectTransform RewardRow1 = null!,
        RewardRow2 = null!,
        giftBox = null!;
    public ClipPlayer animation = null!;

    /// <summary>
    /// The templates of an item. The child "reward" flies out of the box; its "img" shows the icon and its "Text" the amount.
    /// </summary>
    public SceneObject DecorationPrefab = null!,
        PropPrefab = null!;
    public CanvasGroup tapHint = null!;

    readonly List<SceneObject> items = [];
    /// <summary>
    /// Kept apart from items because closing needs the type and count of each prop; decorations are
    /// only in items.
    /// </summary>
    readonly List<(AwardPropInfo Reward, SceneObject Item)> props = [];
    SceneObject? noAds;
    GarageGainRewardPanelData mData = new();
    /// <summary>
    /// False until the items have landed, and again after the first accepted tap, so that further
    /// taps do not launch the flights twice.
    /// </summary>
    bool mCanHide;

    protected override void OnInit(IUIData? uiData)
    {
        mData = uiData as GarageGainRewardPanelData ?? mData;
        // The order of these three steps is the order of the items in the rows. A limitTime of 24
        // is labelled "24h"; the default of -1 leaves the label blank.
        if (mData.isHaveNoAdsReward)
            noAds = Add(
                PropPrefab,
                PropPictures.Of(GamePropId.NoAds),
                mData is { isLimitTimeNoAds: true, limitTime: > 0 } ? $"{mData.limitTime}h" : ""
            );
        foreach (int decoId in mData.rewardDecorationList)
            AddDecoration(decoId);
        foreach (var (propId, count) in mData.rewardList)
            AddProp(propId, count);
        ArrangeRewardItemPos();
    }

    public void AddDecoration(int decoId) =>
        Add(
            DecorationPrefab,
            ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<Sprite>(GarageFunc.Instance.GetDecorationData(decoId).icon),
            ""
        );

    public void AddProp(GamePropId propId, int count)
    {
        if (PropPictures.Of(propId) is { } picture)
            props.Add((new(propId, count), Add(PropPrefab, picture, $"{count}")));
        else
            Log.Error($"There is no prop {propId} to be shown");
    }

    SceneObject Add(SceneObject template, Sprite? picture, string amount)
    {
        var item = template.Instantiate(RewardRow1);
        var reward = Reward(item);
        reward.Find("img")!.Object.Get<Image>()!.Sprite = picture;
        reward.Find("Text")!.Object.Get<Text>()!.Value = amount;
        // Hides the item while the box is shut; FlyRewardItem scales it up to 1.
        reward.LocalScale = Vector3.Zero;
        item.SetActive(true);
        items.Add(item);
        return item;
    }

    static Transform Reward(SceneObject item) => item.Transform.Find("reward")!;

    public void ArrangeRewardItemPos() => RewardRows.Arrange(RewardRow1, RewardRow2, items, roomFor: 3.3f);

    // ---- the box; animation events call these methods in turn ----

    protected override void OnOpen(IUIData? uiData)
    {
        // Tests the same flag as HidePanel, so props are reported as underway only if closing will
        // send them off.
        if (mData.isNeedFly)
            Hold(nameof(RewardsUnderway), RewardsUnderway.instance.Add(mData.rewardList));
        AudioKit.PlaySound(AudioRes.COMMON_GAIN_REWARD);
        animation.Play("GiftBoxStart");
    }

    public void PlayOpenAnimation() => animation.Play("GiftBoxOpen");

    public void FlyRewardItem()
    {
        foreach (var item in items)
        {
            var reward = Reward(item);
            // Read before the reward is moved into the box, since this place, set by the template,
            // is where the flight must end.
            var place = reward.LocalPosition;
            reward.Position = giftBox.Position;
            reward.LocalMoveTo(place, FlySeconds).Unscaled();
            reward.ScaleTo(1, FlySeconds).Unscaled();
        }
        // The wait of .5 s outlasts the flight of .35 s, so a tap counts only once the items are
        // in place. Unscaled time keeps both running while the game's time is stopped.
        Engine.Tweens.Call(
            UnlockSeconds,
            () =>
            {
                mCanHide = true;
                tapHint.FadeTo(1, FlySeconds).Unscaled();
            },
            this,
            unscaled: true
        );
    }

    // ---- closing ----

    public void OnClick()
    {
        if (!mCanHide)
            return;
        mCanHide = false;
        HidePanel();
    }

    public void OnBackKey() => OnClick();

    public void HidePanel()
    {
        // The flights take their starting points from the panel's items, so they are launched
        // before it closes.
        if (mData.isNeedFly)
            FlyToCounters();
        CloseSelf();
    }

    void FlyToCounters()
    {
        var flights = FlyPropItemController.InstanceZanth;
        if (noAds != null)
            flights.FlyProp(GamePropId.NoAds, noAds.Transform.Position, isTimeProp: true);
        foreach (var (reward, item) in props)
            flights.FlyGranted(reward, item.Transform.Position);
    }
}
