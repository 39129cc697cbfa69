namespace Zanth;

/// <summary>Counts interstitials and games towards bonus time.</summary>
public sealed class BonusTimeController : OncePerRun<BonusTimeController>, ICanGetModel
{
    BonusTimeController() { }

    BonusTimeModel Bonus => this.GetModel<BonusTimeModel>();

    public void AddCurDayInterstitialADShowCountCommand()
    {
        Bonus.CurDayShowInterstitialAdCountAdd();
        CheckEnterWaitActiveBonusTimeCommand();
        CheckActivePlayGameEnterBonusTimeCommand();
    }

    /// <summary>Counts a finished deal, won or not.</summary>
    public void CheckAddAfterEnterPlayGameEnterBonusTimeModePlayCountCommand()
    {
        if (!Bonus.InPlayGameActiveBonusTimeMode())
            return;
        Bonus.AddAfterActivePlayGameEnterBonusTimeModePlayCount();
        CheckEnterWaitActiveBonusTimeCommand();
    }

    public void CheckPlayGameEnterBonusTimeModeCrossDayCommand() => Bonus.CheckResetBonusTimeRelateData();

    /// <summary>Marks bonus time as earned when enough games are finished or the daily maximum is reached.</summary>
    public void CheckEnterWaitActiveBonusTimeCommand()
    {
        if (Bonus.WaiteActiveBonusTime)
            return;
        if (Bonus.InPlayGameActiveBonusTimeMode())
        {
            if (Bonus.GetAfterActivePlayGameEnterBonusTimeModePlayCount() >= Bonus.GetEnterBonusTimeNeedPlayGameCount())
                Earn(BonusTimeModel.EarnedByGames);
        }
        else if (Bonus.GetCurDayShowInterstitialAdCount() == Bonus.Settings.singleDayMaxInterstitialAdCount)
            Earn(BonusTimeModel.EarnedByDailyMaximum);
    }

    void Earn(int way)
    {
        Bonus.EnterBonusTimeType = way;
        Bonus.WaiteActiveBonusTime = true;
        Bonus.WaitActivePlayGameActiveBonusTimeMode = false;
    }

    /// <summary>Offers the counting of games at the lower threshold, if enough of the day is left.</summary>
    public void CheckActivePlayGameEnterBonusTimeCommand()
    {
        bool isUnderWay =
            Bonus.IsTodayAlreadyActivatedBonusTime
            || BonusTimeQuery.instance.CheckDurningBonusTimeQuery()
            || Bonus.WaiteActiveBonusTime
            || Bonus.InPlayGameActiveBonusTimeMode();
        bool isAtThreshold = Bonus.GetCurDayShowInterstitialAdCount() == Bonus.Settings.inAdvanceRemindBounsTimeAdCount;
        if (!isUnderWay && isAtThreshold && Engine.Clock.Local.Hour < Bonus.Settings.latestCanActivePlayGameEnterBonusTime)
            Bonus.WaitActivePlayGameActiveBonusTimeMode = true;
    }
}
