using System.Globalization;

namespace Zanth;

/// <summary>
/// The progress towards bonus time, which a player earns with many interstitials in one local day: by reaching the daily maximum, or by
/// finishing a number of games after a lower threshold. The game counts the progress, but nothing starts what has been earned.
/// </summary>
public sealed class BonusTimeModel : AbstractModel
{
    /// <summary>The values of <see cref="EnterBonusTimeType"/>.</summary>
    public const int EarnedByGames = 1,
        EarnedByDailyMaximum = 2;

    readonly PlayerPrefsIntProperty curDayShowInterstitialAdCount = new("_curDayShowInterstitialAdCount", 0),
        afterActivePlayEnterBonusTimePlayGameCount = new("_afterAvtivePlayEnterBonusTimePlayGameCount", 0),
        enterBonusTimeNeedPlayGameCount = new("_enterBonusTimeNeedPlayGameCount", 0),
        enterBonusTimeType = new("_enterBonusTimeType", EarnedByGames);
    readonly PlayerPrefsStringProperty lastResetShowInterstitialAdDate = new("_lastResetShowInterstitialAdDate", "");
    readonly PlayerPrefsLongProperty bonusTimeStartTime = new("_bonusTimeStartTime", 0);
    readonly PlayerPrefsBooleanProperty inPlayGameActiveBonusTimeMode = new("_inPlayGameActiveBonusTimeMode", false),
        waitActivePlayGameActiveBonusTimeMode = new("_waitActivePlayGameActiveBonusTimeMode", false),
        waiteActiveBonusTime = new("_waiteActiveBonusTime", false),
        curAlreadyActivatedBonusTime = new("_curAlreadyActivatedBonusTime", false),
        isBonusTimeForcePopBeenCut = new("_isBonusTimeForcePopBeenCut", false);

    internal AdsConfig Settings => GetArchitecture().GetModel<ConfigModel>().GetAdsConfig();

    public bool IsTodayAlreadyActivatedBonusTime => curAlreadyActivatedBonusTime.Value;

    /// <summary>Whether the counting of games has been earned and waits to be started.</summary>
    public bool WaitActivePlayGameActiveBonusTimeMode
    {
        get => waitActivePlayGameActiveBonusTimeMode.Value;
        set => waitActivePlayGameActiveBonusTimeMode.Value = value;
    }

    /// <summary>Whether bonus time has been earned and waits to be started.</summary>
    public bool WaiteActiveBonusTime
    {
        get => waiteActiveBonusTime.Value;
        set => waiteActiveBonusTime.Value = value;
    }

    public int EnterBonusTimeType
    {
        get => enterBonusTimeType.Value;
        set => enterBonusTimeType.Value = value;
    }

    public bool IsBonusTimeForcePopBeenCut
    {
        get => isBonusTimeForcePopBeenCut.Value;
        set => isBonusTimeForcePopBeenCut.Value = value;
    }

    protected override void OnInit() => CheckResetBonusTimeRelateData();

    /// <summary>Forgets the progress of an earlier day. A running bonus time goes on past midnight.</summary>
    public void CheckResetBonusTimeRelateData()
    {
        string today = Engine.Clock.Local.ToString("yyyyMMdd", CultureInfo.InvariantCulture);
        if (lastResetShowInterstitialAdDate.Value == today)
            return;
        lastResetShowInterstitialAdDate.Value = today;
        curDayShowInterstitialAdCount.Value = 0;
        afterActivePlayEnterBonusTimePlayGameCount.Value = 0;
        inPlayGameActiveBonusTimeMode.Value = false;
        curAlreadyActivatedBonusTime.Value = false;
        WaitActivePlayGameActiveBonusTimeMode = false;
        WaiteActiveBonusTime = false;
        IsBonusTimeForcePopBeenCut = false;
        GetEnterBonusTimeNeedPlayGameCount();
    }

    // ---- today's interstitials ----

    public int GetCurDayShowInterstitialAdCount() => curDayShowInterstitialAdCount.Value;

    public int GetAndCheckResetCurDayShowInterstitialAdCount()
    {
        CheckResetBonusTimeRelateData();
        return GetCurDayShowInterstitialAdCount();
    }

    public void CurDayShowInterstitialAdCountAdd() =>
        curDayShowInterstitialAdCount.Value = GetAndCheckResetCurDayShowInterstitialAdCount() + 1;

    // ---- counting games ----

    [Unused]
    public void ActivePlayGameEnterBonusTimeMode()
    {
        WaitActivePlayGameActiveBonusTimeMode = false;
        inPlayGameActiveBonusTimeMode.Value = true;
    }

    public bool InPlayGameActiveBonusTimeMode() => inPlayGameActiveBonusTimeMode.Value;

    public void AddAfterActivePlayGameEnterBonusTimeModePlayCount() => afterActivePlayEnterBonusTimePlayGameCount.Value++;

    public int GetAfterActivePlayGameEnterBonusTimeModePlayCount() => afterActivePlayEnterBonusTimePlayGameCount.Value;

    public int GetEnterBonusTimeNeedPlayGameCount() =>
        enterBonusTimeNeedPlayGameCount.Value = Settings.singleDayMaxInterstitialAdCount - Settings.inAdvanceRemindBounsTimeAdCount;

    // ---- bonus time itself ----

    public void ActiveBonusTime()
    {
        WaiteActiveBonusTime = false;
        curAlreadyActivatedBonusTime.Value = true;
        inPlayGameActiveBonusTimeMode.Value = false;
        bonusTimeStartTime.Value = TimeUtils_Zanth.GetCurTimeNum_Zanth();
    }

    /// <summary>Returns the start in local seconds since 1970.</summary>
    public long GetBonusTimeStartTime()
    {
        CheckResetBonusTimeRelateData();
        return bonusTimeStartTime.Value;
    }
}
