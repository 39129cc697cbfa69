namespace Pelvane;

/// <summary>How the player learns of a claimed reward.</summary>
enum RewardDisplay
{
    /// <summary>
    /// Flights to the counters in sight, or small cards for what has none. They interrupt nothing, for a reward that arrives after the player
    /// has left its panel.
    /// </summary>
    Cards,
    Panel,
    GiftBox,
}

/// <summary>Grants and shows the rewards that the server has confirmed.</summary>
static class ClaimedRewards
{
    public static bool IsKnownProp(GamePropId id) => id != GamePropId.Unknown && Enum.IsDefined(id);

    /// <summary>Draws a reward's picture and its number or duration. A prop of a newer version gets a question mark.</summary>
    public static void Draw(AwardPropInfo reward, Image icon, Text amount)
    {
        if (!IsKnownProp(reward.GamePropId))
        {
            icon.Sprite = ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<Sprite>("common/UI/texture/prop/unknownProp.png");
            amount.Value = "";
            return;
        }
        icon.Sprite = PropPictures.Of(reward.GamePropId);
        amount.Value = reward.GamePropId.IsTimed()
            ? GamePropQuery.instance.GetTimePropTimeStrQuery(reward)
            : LocalNumbers.Count(reward.Count);
    }

    /// <param name="panel">The panel where the player claims such rewards. Once it is closed, nothing may interrupt him.</param>
    public static RewardDisplay DisplayFor(string panel, RewardDisplay onPanel = RewardDisplay.Panel) =>
        UIKit.IsOpen(panel) ? onPanel : RewardDisplay.Cards;

    public static void Grant(IEnumerable<AwardPropInfo> rewards, PropSource source, RewardDisplay display)
    {
        var valid = new List<AwardPropInfo>();
        foreach (var reward in rewards)
        {
            // A negative count would be a payment.
            if (IsKnownProp(reward.GamePropId) && reward.Count >= 0)
                valid.Add(reward);
            else
                Log.Warning($"Reward for {source}: {reward.Count} of prop {reward.GamePropId} cannot be given");
        }
        // The claim has reached the server after all, when it was repeated behind the message that it could not.
        if (valid.Count > 0)
            UIKit.ClosePanel(UICfg.CommonNoNetWorkPanel);
        // What flies is under way before the counters hear of it, so they count it when it lands.
        var cards = new List<AwardPropInfo>();
        if (display == RewardDisplay.Cards && IsSceneHidden)
            UIRoot.Instance.StartRoutine(ShowWithScene(valid, RewardsUnderway.instance.Add(valid)));
        else if (display == RewardDisplay.Cards)
            cards = valid.FindAll(static reward => !TryFlyToCounter(reward));
        GamePropController.instance.PropListChangeCommand(valid, source, isWithEvent: display == RewardDisplay.Cards);
        cards.ForEach(ShowCard);
        if (display != RewardDisplay.Cards && valid.Count > 0)
            UIKit.OpenPanel(
                UICfg.CommonGainRewardPanel,
                uiData: new CommonGainRewardPanelData { rewardList = valid, isUseGiftBox = display == RewardDisplay.GiftBox }
            );
    }

    /// <summary>Whether the door or, at a restart, the loading screen covers everything.</summary>
    static bool IsSceneHidden => UIRoot.Instance.RollerDoor.IsDown || PlayerPlace.Now == ProcedureState.RestartLoad;

    /// <summary>The claims of an earlier run are mostly answered while the first door is still down.</summary>
    /// <param name="land">Ends the time in which the counters leave the rewards out.</param>
    static IEnumerator ShowWithScene(List<AwardPropInfo> rewards, Action land)
    {
        yield return Wait.For(static () => !IsSceneHidden);
        var cards = rewards.FindAll(static reward => !TryFlyToCounter(reward));
        land();
        cards.ForEach(ShowCard);
    }

    /// <returns>False when the player does not see a counter for the reward, or only below the shade of a page.</returns>
    static bool TryFlyToCounter(AwardPropInfo reward)
    {
        var flights = FlyPropItemController.InstanceZanth;
        if (flights.GetEndObj(reward.GamePropId).counter is not { ActiveInHierarchy: true } counter || IsCovered(counter))
            return false;
        var middle = new Vector3(Engine.Screen.Width, Engine.Screen.Height, 0) / 2;
        flights.FlyProp(reward.GamePropId, middle, endText: reward.Count, blocksInput: false);
        return true;
    }

    static bool IsCovered(SceneObject counter)
    {
        var touched = Engine.Input.Hits.At(ScreenPlace.RectOf(counter).Centre, out _)?.GetInParents<UIPanel>();
        return touched != null && touched != counter.GetInParents<UIPanel>();
    }

    static void ShowCard(AwardPropInfo reward)
    {
        if (reward.GamePropId.IsTimed())
            return;
        int held = GamePropQuery.instance.GetGamePropCountQuery(reward.GamePropId) - RewardsUnderway.instance.CountOf(reward.GamePropId);
        GameArchitecture.Interface.SendEvent(new GamePropNoPropBarFlyEvent(reward.GamePropId, held - reward.Count, held));
    }
}
