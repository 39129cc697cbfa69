namespace Garage;

/// <summary>The gift for owning so many decorations.</summary>
static class GearGift
{
    static GarageModel Model => GameArchitecture.Interface.GetModel<GarageModel>();
    static GarageFunc Tables => GarageFunc.Instance;

    public static List<AwardPropInfo> RewardsOf(int gear) => AwardPropInfo.ListOf(Tables.GetRewardInfo(gear));

    /// <summary>Returns the gears whose gifts other progress has brought and this one has not.</summary>
    public static List<int> FindMissing(GarageData other) =>
        [
            .. other
                .rewardPropInfo.Where(static gift => gift.Value && Tables.HasGear(gift.Key) && !Tables.GetIsReward(gift.Key))
                .Select(static gift => gift.Key),
        ];

    public static void Grant(int gear, bool isWithEvent)
    {
        GamePropController.instance.PropListChangeCommand(RewardsOf(gear), PropSource.skinActivity, isWithEvent);
        Tables.GetRewardDecorations(gear).ForEach(Model.UnlockDecoration);
        Tables.SetIsReward(gear, isReward: true);
    }
}
