namespace Zanth;

/// <summary>Animates gains: icons fly to the counter of an open panel, which counts up when the first icon lands.</summary>
public sealed class FlyPropItemController : MonoSingleton_Zanth<FlyPropItemController>, ICanSendEvent
{
    const int IconsOfGain = 5;
    const float MaxFlightSeconds = 5,
        TimePropRestSeconds = .3f,
        TimePropShrinkSeconds = 1;

    /// <summary>
    /// The panels that have a counter for each prop; icons fly to the first one that is open. Hidden coupon counters count too, because the
    /// first coupon reveals its counter.
    /// </summary>
    static readonly Dictionary<GamePropId, (string[] Panels, Func<SceneObject, PropCounter?> Counter)> targets = new()
    {
        [GamePropId.WrenchToken] = (
            [
                UICfg.CommonShopPanel,
                UICfg.GarageMainPanel,
                UICfg.CommonNewDailyTaskPanel,
                UICfg.GameLosePanel,
                PrefabRes_Zanth.BLOCK_USE_MAGIC_PANEL,
                UICfg.GameFlyBeeMagicPanel,
                UICfg.RaceMainPanel,
                UICfg.GameNewResultPanel,
                UICfg.TruckNewRefitPanel,
                UICfg.ShareListPanel,
                UICfg.TruckMainPanel,
                UICfg.MainPanel,
            ],
            static panel => panel.GetInChildren<WidgetWrenchToken>()
        ),
        [GamePropId.RewardCoupons] = (
            [
                UICfg.CommonShopPanel,
                UICfg.CommonNewDailyTaskPanel,
                UICfg.TruckLackPassesPanel,
                UICfg.GameNewResultPanel,
                UICfg.GameLosePanel,
                PrefabRes_Zanth.BLOCK_USE_MAGIC_PANEL,
                UICfg.GameFlyBeeMagicPanel,
                UICfg.GarageMainPanel,
                UICfg.TruckNewRefitPanel,
                UICfg.ShareListPanel,
                UICfg.TruckMainPanel,
            ],
            static panel => panel.GetInChildren<WidgetRewardCoupons>(inactive: true)
        ),
        [GamePropId.Gem] = (
            [
                UICfg.CommonShopPanel,
                UICfg.CommonNewDailyTaskPanel,
                UICfg.GarageDicePanel,
                UICfg.TruckNewRefitPanel,
                UICfg.GarageMainPanel,
                UICfg.ShareListPanel,
                UICfg.TruckMainPanel,
                UICfg.MainPanel,
            ],
            static panel => panel.GetAllInChildren<WidgetProp>().FirstOrDefault(static counter => counter.propId == GamePropId.Gem)
        ),
    };

    /// <returns>
    /// Whether the counter belongs to the truck hall's main panel, and the counter, which is null when no open panel has one.
    /// </returns>
    public (bool isHall, SceneObject? counter) GetEndObj(GamePropId propId)
    {
        if (!targets.TryGetValue(propId, out var target))
            return default;
        foreach (string panel in target.Panels)
            if (!IsHidden(panel) && UIKit.GetPanel(panel) is { } open && target.Counter(open.Object) is { } counter)
                return (panel == UICfg.TruckMainPanel && propId != GamePropId.Gem, counter.Object);
        return default;
    }

    /// <summary>The choice of a vehicle covers the whole hall, while a page's shade lets its counters through.</summary>
    static bool IsHidden(string panel) => panel == UICfg.TruckMainPanel && UIKit.IsOpen(UICfg.TruckSelectPanel);

    /// <param name="beginPos">The screen position where the icons start.</param>
    /// <param name="isTimeProp">Whether the prop is a timed one, which has no counter.</param>
    /// <param name="startText">The count without the gain.</param>
    /// <param name="endText">The count with it.</param>
    /// <param name="endCallBack">Always called, even when nothing flies.</param>
    /// <param name="blocksInput">Whether presses wait until a flight to a counter has ended.</param>
    public void FlyProp(
        GamePropId propId,
        Vector3 beginPos,
        bool isTimeProp = false,
        int startText = 0,
        int endText = 0,
        Action? endCallBack = null,
        bool blocksInput = true
    )
    {
        if (!isTimeProp && GetEndObj(propId).counter?.Get<PropCounter>() is { } counter)
        {
            float scale = propId == GamePropId.Gem ? .6f : .8f;
            var land = RewardsUnderway.instance.Add(new AwardPropInfo(propId, endText - startText));
            FlyPropItemCommand(
                beginPos,
                counter.img_icon.Position,
                propId == GamePropId.Gem ? counter.img_icon : counter.Transform,
                propId,
                IconsOfGain,
                scale,
                endCallBack: endCallBack,
                landed: () =>
                {
                    land();
                    GamePropController.instance.SendPropChangeEventCommand(propId, isSmooth: true);
                },
                blocksInput: blocksInput,
                keepsClick: true
            );
            return;
        }
        if (isTimeProp)
            ShowTimeProp(propId, beginPos);
        else
        {
            this.SendEvent(new GamePropNoPropBarFlyEvent(propId, startText, endText, beginPos: new(beginPos)));
            // Buttons show how many wands and coupons there are, also where no counter does.
            GamePropController.instance.SendPropChangeEventCommand(propId, isSmooth: false);
        }
        endCallBack?.Invoke();
    }

    /// <summary>Flies a gain that is already saved to its counter, which leaves it out until it lands.</summary>
    public void FlyGranted(AwardPropInfo gain, Vector3 beginPos, Action? endCallBack = null)
    {
        int held = GamePropQuery.instance.GetGamePropCountQuery(gain.GamePropId);
        FlyProp(gain.GamePropId, beginPos, startText: held - gain.Count, endText: held, endCallBack: endCallBack);
    }

    /// <summary>Flies paid wrenches from their counter to the price on a button.</summary>
    public void FlyPayment(PropCounter counter, Transform price, Action endCallBack) =>
        FlyPropItemCommand(
            counter.img_icon.Position,
            price.Position,
            price,
            GamePropId.WrenchToken,
            flyNum: 5,
            scale: .8f,
            bend: (new(-200, -10, 0), new(-300, -300, 0)),
            endCallBack
        );

    /// <summary>Plays one flight of icons. Unless it comes without the player's doing, it blocks input until it ends.</summary>
    /// <param name="bend">The two control points of the curve, relative to the start.</param>
    /// <param name="keepsClick">Whether a click during the flight counts when it ends. After a payment, it would buy something else.</param>
    /// <param name="landed">Called when the first icon arrives.</param>
    public void FlyPropItemCommand(
        Vector3 startPos,
        Vector3 targetPos,
        Transform? endObj,
        GamePropId gamePropId,
        int flyNum,
        float scale,
        (Vector3 first, Vector3 second)? bend = null,
        Action? endCallBack = null,
        Action? landed = null,
        bool blocksInput = true,
        bool keepsClick = false
    )
    {
        var block = blocksInput ? UIRoot.Instance.BlockClicks(this, MaxFlightSeconds, keepsClick) : null;
        var (first, second) = bend ?? (new(-200, 400, 0), new(-400, 500, 0));
        this.SendEvent(
            new PropFlyEvent(
                new()
                {
                    Start = startPos,
                    End = targetPos,
                    endObjTrans = endObj,
                    Pos1 = startPos + first,
                    Pos2 = startPos + second,
                    FlyNum = flyNum,
                    Id = gamePropId,
                    IsOn = true,
                    StartScale = scale,
                    EndScale = scale,
                    FirstPropToTargetCallback = landed,
                    Callback = () =>
                    {
                        block?.Release();
                        endCallBack?.Invoke();
                    },
                }
            )
        );
    }

    void ShowTimeProp(GamePropId propId, Vector3 at)
    {
        var block = UIRoot.Instance.BlockClicks(this, MaxFlightSeconds, keepsClick: true);
        var icon = ResLoad_Zanth
            .InstanceZanth.GetAssetCache_Zanth_Zanth<SceneObject>(PrefabRes_Zanth.FLY_ICON_NO_ADS)!
            .Instantiate(UIRoot.Instance.AnimationOn);
        icon.Transform.Position = at;
        icon.Transform.Find("icon")!.Object.Get<Image>()!.Sprite = PropPictures.Of(propId);
        icon.Transform.ScaleTo(0, TimePropShrinkSeconds)
            .Delay(TimePropRestSeconds)
            .OnComplete(() =>
            {
                icon.Destroy();
                block.Release();
            });
    }
}
