namespace Pelvane;

/// <summary>How the player learns of a claimed reward.</summary>
enum RewardDisplay
{
    /// <summary>Small cards that interrupt nothing, for a reward that arrives after the player has left its panel.</summary>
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
        reward = GarageDataQuery.InstanceZanth.InUse(reward);
        if (!IsKnownProp(reward.GamePropId))
        {
            icon.Sprite = ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<Sprite>("common/UI/texture/prop/unknownProp.png");
            amount.Value = "";
            return;
        }
        icon.Sprite = PropPictures.Of(reward.GamePropId);
        amount.Value = reward.GamePropId.IsTimed() ? GamePropQuery.instance.GetTimePropTimeStrQuery(reward) : $"{reward.Count}";
    }

    public static void Grant(IEnumerable<AwardPropInfo> rewards, PropSource source, RewardDisplay display)
    {
        var valid = new List<AwardPropInfo>();
        foreach (var reward in rewards)
        {
            // A negative count would be a payment.
            if (IsKnownProp(reward.GamePropId) && reward.Count >= 0)
                valid.Add(GarageDataQuery.InstanceZanth.InUse(reward));
            else
                Log.Warning($"Reward for {source}: {reward.Count} of prop {reward.GamePropId} cannot be given");
        }
        GamePropController.instance.PropListChangeCommand(valid, source, isWithEvent: display == RewardDisplay.Cards);
        if (display == RewardDisplay.Cards)
            valid.ForEach(ShowCard);
        else if (valid.Count > 0)
            UIKit.OpenPanel(
                UICfg.CommonGainRewardPanel,
                uiData: new CommonGainRewardPanelData { rewardList = valid, isUseGiftBox = display == RewardDisplay.GiftBox }
            );
    }

    static void ShowCard(AwardPropInfo reward)
    {
        if (reward.GamePropId.IsTimed())
            return;
        int held = GamePropQuery.instance.GetGamePropCountQuery(reward.GamePropId);
        GameArchitecture.Interface.SendEvent(new GamePropNoPropBarFlyEvent(reward.GamePropId, held - reward.Count, held));
    }
}
