/*
 * Looks up what a gear's gift holds and pays it out: the props first, then the decorations, and
 * last the mark that it has been taken.
 */
namespace Garage;

/// <summary>The gift for owning so many decorations.</summary>
static class GearGift
{
    static GarageModel Model => GameArchitecture.Interface.GetModel<GarageModel>();
    static GarageFunc Tables => GarageFunc.Instance;

    public static List<AwardPropInfo> RewardsOf(int gear) => AwardPropInfo.ListOf(Tables.GetRewardInfo(gear));

    /// <summary>
    /// Callers must check CanClaimGear first; nothing here stops a second payment.
    /// </summary>
    public static void Grant(int gear)
    {
        GamePropController.instance.PropListChangeCommand(RewardsOf(gear), PropSource.skinActivity, isWithEvent: false);
        Tables.GetRewardDecorations(gear).ForEach(Model.UnlockDecoration);
        Tables.SetIsReward(gear, isReward: true);
    }
}
