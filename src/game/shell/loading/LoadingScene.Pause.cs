namespace Zanth.Common;

/// <summary>This part handles the window being minimised and restored.</summary>
partial class LoadingScene
{
    DateTime? LevelTime_Zanth;
    int enterNum_Zanth;
    LevelAppType mCurLevelAppType;

    void OnLeaveAppEvent(LeaveAppEvent e) => mCurLevelAppType = e.levelAppType;

    static KlondikePileController? Table =>
        (ProcedureManager.Instance.CurrentState as ProcedureGameEnter)?.klondikeLogicalController?.klondikePileController;

    protected override void OnApplicationPause(bool paused)
    {
        if (!paused)
        {
            StartRoutine(DelayEnterFront(), nameof(DelayEnterFront));
            return;
        }
        LevelTime_Zanth = Engine.Clock.Local;
        UIKit.ClosePanel(UICfg.CommonAdLoadingPanel, pushStack: false, closeAction: true);
        if (mCurLevelAppType == LevelAppType.Normal)
            ThinkingAnalyticsSdk.Instance.LogOutUserSet();
        Table?.CutAutoCollection();
    }

    IEnumerator DelayEnterFront()
    {
        yield return Wait.Seconds(.1f);
        CheckDay();
        Table?.CheckResumeAutoCollection();
        UIKit.ClosePanel(UICfg.CommonAdLoadingPanel);
        Platform.Instance.OnReportEvent(ReportEvent.AppOpen, ReportKey.type, enterNum_Zanth++ == 0 ? "0" : "1", IsSendToSdk: true);
        if (LevelTime_Zanth is not { } left)
            yield break;
        LevelTime_Zanth = null;
        double awaySeconds = (Engine.Clock.Local - left).TotalSeconds;
        this.SendEvent(new EnterGameFromBackgroundEvent(awaySeconds));
        if (mCurLevelAppType == LevelAppType.Normal)
            ShowReturnInterstitial(awaySeconds);
        mCurLevelAppType = LevelAppType.Normal;
        if (GameDataRecordController.Instance.IsCountingGameDuration())
            GameAdController.Instance.StartCountDownShowLongTimeNoPlayAdTimer();
    }

    /// <summary>Asks for an interstitial after a longer absence, unless the player was away to answer the questionnaire.</summary>
    void ShowReturnInterstitial(double awaySeconds)
    {
        bool wasLongAway = awaySeconds >= this.GetModel<ConfigModel>().GetAdsConfig().bringToFrontThreshold;
        if (wasLongAway && !UserDataQueryController.instance.GetIsClickQuestionnaireJumpBackground())
            GameAdController.Instance.ShowInterstitialAd(Sdk.Ad.AdSdkDef_Zanth.ENUM_AD_LOCATION_Zanth.BackInterstitial);
        UserDataController.instance.SetIsClickQuestionnaireJumpBackground(false);
    }
}
