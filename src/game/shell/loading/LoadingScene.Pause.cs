namespace Zanth.Common;

/// <summary>This part handles the window being minimised and restored.</summary>
partial class LoadingScene
{
    /// <summary>The time that the game gets to resume.</summary>
    const float ResumeSeconds = .1f;

    DateTime? LevelTime_Zanth;
    int enterNum_Zanth;
    LevelAppType mCurLevelAppType;

    void OnLeaveAppEvent(LeaveAppEvent e) => mCurLevelAppType = e.levelAppType;

    static KlondikeLogicalController? Table => KlondikeLogicalController.OnScreen;

    protected override void OnApplicationPause(bool paused)
    {
        if (!paused)
        {
            double? awaySeconds = LevelTime_Zanth is { } left ? (Engine.Clock.Local - left).TotalSeconds : null;
            LevelTime_Zanth = null;
            StartRoutine(DelayEnterFront(awaySeconds), nameof(DelayEnterFront));
            return;
        }
        LevelTime_Zanth = Engine.Clock.Local;
        UIKit.ClosePanel(UICfg.CommonAdLoadingPanel, pushStack: false, closeAction: true);
        if (mCurLevelAppType == LevelAppType.Normal)
            ThinkingAnalyticsSdk.Instance.LogOutUserSet();
        Table?.Hold(this);
    }

    IEnumerator DelayEnterFront(double? awaySeconds)
    {
        yield return Wait.RealSeconds(ResumeSeconds); // A race may be paused, and game time with it.
        CheckDay();
        Table?.LetGo(this);
        UIKit.ClosePanel(UICfg.CommonAdLoadingPanel);
        Platform.Instance.OnReportEvent(ReportEvent.AppOpen, ReportKey.type, enterNum_Zanth++ == 0 ? "0" : "1", IsSendToSdk: true);
        if (awaySeconds is not { } seconds)
            yield break;
        this.SendEvent(new EnterGameFromBackgroundEvent(seconds));
        if (mCurLevelAppType == LevelAppType.Normal)
            ShowReturnInterstitial(seconds);
        mCurLevelAppType = LevelAppType.Normal;
        if (GameDataRecordController.Instance.IsCountingGameDuration())
            GameAdController.Instance.StartCountDownShowLongTimeNoPlayAdTimer();
    }

    /// <summary>
    /// Asks for an interstitial after a longer absence, unless the player was away to answer the questionnaire, has a race to drive, or watches what
    /// would go on behind the advert, such as a refit.
    /// </summary>
    void ShowReturnInterstitial(double awaySeconds)
    {
        bool wasLongAway = awaySeconds >= this.GetModel<ConfigModel>().GetAdsConfig().bringToFrontThreshold;
        bool isRacing = PlayerPlace.Now == ProcedureState.RaceEnter || RaceMainPanel.Current is { IsMatching: true };
        // A question that opens at the return also blocks the screen for a moment.
        bool isWatching = UIRoot.Instance.GetCurBlockClickCount() > 0 && !UIKit.IsOpen(UICfg.CommonQuestionTipPanel);
        if (wasLongAway && !isRacing && !isWatching && !UserDataQueryController.instance.GetIsClickQuestionnaireJumpBackground())
            GameAdController.Instance.ShowInterstitialAd(Sdk.Ad.AdSdkDef_Zanth.ENUM_AD_LOCATION_Zanth.BackInterstitial);
        UserDataController.instance.SetIsClickQuestionnaireJumpBackground(false);
    }
}
