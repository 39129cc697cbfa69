namespace Zanth;

partial class ActivityModel
{
    /// <summary>The wins in a row that fill the first, second, third and fourth tank.</summary>
    public readonly int[] AwardTime = [3, 5, 8, 10];

    public PlayerPrefsBooleanProperty IsWinStreakPanelPopped { get; } = new(DataKeyConst.IsWinStreakPanelPopped, false);

    /// <summary>The number of card deals won since the player last gave one up.</summary>
    public PlayerPrefsIntProperty NowStreakTime { get; } = Counter(DataKeyConst.NowStreakTime);

    /// <summary>The player's switch for laying out the aces and twos.</summary>
    public PlayerPrefsBooleanProperty IsUseWinStreakBuff { get; } = new(DataKeyConst.IsUseWinStreakBuff, true);

    /// <summary>Returns the buff level, which is the number of full tanks.</summary>
    public int GetStreakAwardLevel() => AwardTime.Count(wins => NowStreakTime.Value >= wins);

    /// <summary>Returns the wins that fill the next tank, or the last tank once all are full.</summary>
    public int GetStreakTaskLevel() => AwardTime.FirstOrDefault(wins => NowStreakTime.Value < wins, AwardTime[^1]);

    [Unused]
    public void SetIsWinStreakPanelPopped(bool isPopped) => IsWinStreakPanelPopped.Value = isPopped;

    public void SetIsUseWinStreakBuff(bool isUsed) => IsUseWinStreakBuff.Value = isUsed;

    public void ClearStreakData() => NowStreakTime.Value = 0;

    public void AddStreakWinTime() => NowStreakTime.Value++;
}
