namespace Zanth;

/// <summary>The badge at the card table that counts bonus time down, or counts the games that lead to it.</summary>
public sealed class MainBonusTime : Component, IWaitsForTime
{
    public Text text_bonusTime = null!;
    public SceneObject btn_bonusTime = null!;

    double nextRefreshTime;

    static BonusTimeQuery Query => BonusTimeQuery.instance;

    public void Init() => RefreshBonusTime();

    public void RefreshBonusTime()
    {
        nextRefreshTime = Engine.Clock.Time + 1;
        BonusTimeController.instance.CheckPlayGameEnterBonusTimeModeCrossDayCommand();
        int bonusTimeLastTime = Query.GetBonusTimeLastTimeQuery();
        btn_bonusTime.SetActive(bonusTimeLastTime > 0 || Query.CheckInPlayGameEnterBonusTimeQuery());
        if (btn_bonusTime.ActiveSelf)
            text_bonusTime.Value = bonusTimeLastTime > 0 ? TimeUtils_Zanth.FormatTime_Zanth(bonusTimeLastTime) : Query.ProgressText;
    }

    float IWaitsForTime.SecondsUntilDue =>
        btn_bonusTime.ActiveSelf ? MathF.Max(0, (float)(nextRefreshTime - Engine.Clock.Time)) : float.PositiveInfinity;

    // The badge reads the clock anew each second, because a count of its own would fall behind while the window is minimised.
    protected override void OnUpdate()
    {
        if (btn_bonusTime.ActiveSelf && Engine.Clock.Time >= nextRefreshTime)
            RefreshBonusTime();
    }

    public void OnClickBonusTime()
    {
        if (Query.CheckDurningBonusTimeQuery())
            UIKit.OpenPanel(UICfg.MainBonusTimeTipPanel);
        else if (Query.CheckInPlayGameEnterBonusTimeQuery())
            UIKit.OpenPanel(UICfg.MainBonusTimeComingTipPanel);
    }
}
