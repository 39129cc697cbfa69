namespace Zanth;

/// <summary>Read-only queries about bonus time.</summary>
public sealed class BonusTimeQuery : OncePerRun<BonusTimeQuery>, ICanGetModel
{
    BonusTimeQuery() { }

    BonusTimeModel Bonus => this.GetModel<BonusTimeModel>();
    long SecondsLeft => Bonus.GetBonusTimeStartTime() + Bonus.Settings.bonusTimeDuration - TimeUtils_Zanth.GetCurTimeNum_Zanth();

    /// <summary>The length of bonus time in hours, rounded up.</summary>
    public int Hours => (int)Math.Ceiling(TimeSpan.FromSeconds(Bonus.Settings.bonusTimeDuration).TotalHours);

    /// <summary>The games finished and the games needed, such as "3/10".</summary>
    public string ProgressText =>
        $"{Bonus.GetAfterActivePlayGameEnterBonusTimeModePlayCount()}/{Bonus.GetEnterBonusTimeNeedPlayGameCount()}";

    public bool CheckDurningBonusTimeQuery() => SecondsLeft > 0;

    /// <summary>Returns the seconds that are left of bonus time, which are negative once it is over.</summary>
    public int GetBonusTimeLastTimeQuery() => int.CreateSaturating(SecondsLeft);

    public bool CheckInPlayGameEnterBonusTimeQuery() => Bonus.InPlayGameActiveBonusTimeMode();

    /// <summary>Returns the games that are still to be finished.</summary>
    public int GetCurEnterBonusTimeNeedPlayGameCountQuery()
    {
        Bonus.CheckResetBonusTimeRelateData();
        return Bonus.GetEnterBonusTimeNeedPlayGameCount() - Bonus.GetAfterActivePlayGameEnterBonusTimeModePlayCount();
    }

    /// <summary>Whether something has been earned that waits to be started.</summary>
    [Unused]
    public bool HaveBonusForcePopQuery() => Bonus.WaiteActiveBonusTime || Bonus.WaitActivePlayGameActiveBonusTimeMode;
}
