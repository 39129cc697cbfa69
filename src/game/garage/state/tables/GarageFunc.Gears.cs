namespace Zanth;

// Gears are reward tiers for owning more and more decorations, claimed in order. A claimed gift stays claimed even when a cloud save brings
// fewer decorations.
partial class GarageFunc : ICanGetModel
{
    GarageModel Model => this.GetModel<GarageModel>();

    public List<int[]> GetRewardInfo(int gear) => gears[gear].rewardPropList;

    public List<int> GetRewardDecorations(int gear) => gears[gear].rewardDecorationList.FindAll(decorations.ContainsKey);

    /// <summary>Whether the current gear is reached and its gift not claimed yet.</summary>
    public bool CanClaimGear() =>
        GetCurSkinGearProgress() is var (done, needed, gear) && gears.ContainsKey(gear) && done >= needed && !GetIsReward(gear);

    public bool GetIsReward(int gear) => Model.data.rewardPropInfo.GetValueOrDefault(gear);

    public bool GetIsAllReward() => gears.Keys.All(GetIsReward);

    public void SetIsReward(int gear, bool isReward)
    {
        Model.data.rewardPropInfo[gear] = isReward;
        Model.Save();
    }

    /// <summary>Returns the lowest gear that is unclaimed or not reached, or else the last gear.</summary>
    public int GetGarageSkinActivityUnLockRewardGears()
    {
        int owned = Model.data.GetUnFreeUnLockedCnt();
        return gears.Keys.FirstOrDefault(
            gear => !GetIsReward(gear) || gears[gear].unLockDecroationGears > owned,
            gears.Keys.LastOrDefault()
        );
    }

    /// <summary>Returns the progress towards the current gear, counted from the previous gear's threshold.</summary>
    public (int done, int needed, int gear) GetCurSkinGearProgress()
    {
        int gear = GetGarageSkinActivityUnLockRewardGears(),
            before = Threshold(gear - 1),
            needed = Threshold(gear) - before;
        return (Math.Min(needed, Model.data.GetUnFreeUnLockedCnt() - before), needed, gear);

        int Threshold(int of) => gears.GetValueOrDefault(of)?.unLockDecroationGears ?? 0;
    }
}
