using Garage;

namespace Zanth;

// Gifts for owning more and more decorations, taken one gear after the other. A gift that has been taken stays taken, also when a
// copy from the cloud brings fewer decorations.
partial class GarageFunc : ICanGetModel
{
    GarageModel Model => this.GetModel<GarageModel>();

    public List<int[]> GetRewardInfo(int gear) => gears[gear].rewardPropList;

    public bool GetIsReward(int gear) => Model.data.rewardPropInfo.GetValueOrDefault(gear);

    public bool GetIsAllReward() => gears.Keys.All(GetIsReward);

    public void SetIsReward(int gear, bool isReward)
    {
        Model.data.rewardPropInfo[gear] = isReward;
        Model.Save();
    }

    /// <summary>The lowest gear that is not taken or not reached; the last one when there is none.</summary>
    public int GetGarageSkinActivityUnLockRewardGears()
    {
        int owned = Model.data.GetUnFreeUnLockedCnt();
        return gears.Keys.FirstOrDefault(
            gear => !GetIsReward(gear) || gears[gear].unLockDecroationGears > owned,
            gears.Keys.LastOrDefault()
        );
    }

    /// <summary>Counted from the gear before it.</summary>
    public (int done, int needed, int gear) GetCurSkinGearProgress()
    {
        int gear = GetGarageSkinActivityUnLockRewardGears(),
            before = Threshold(gear - 1),
            needed = Threshold(gear) - before;
        return (Math.Min(needed, Model.data.GetUnFreeUnLockedCnt() - before), needed, gear);

        int Threshold(int of) => gears.GetValueOrDefault(of)?.unLockDecroationGears ?? 0;
    }
}
