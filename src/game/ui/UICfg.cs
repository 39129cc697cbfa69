/*
 * Gives callers a compile-time name for each template path, as when Truck's Conclude passes
 * CommentPanel to UIKit.OpenPanel. The class holds no state and runs no code. The compiler checks
 * the names but not the paths, so a template that is moved or renamed needs its string changed
 * here as well. The values are constants and are copied into the code that uses them, so another
 * assembly keeps the old path until it is rebuilt. The declarations are grouped mainly by template
 * folder, which does not always agree with the prefix of a name.
 */
namespace Zanth;

/// <summary>The panels of the game, by the paths of their templates.</summary>
public static class UICfg
{
    /// <summary>
    /// Four names here differ from their files: CommonSelectGamePanel leads to
    /// CommonGameSelectPanel, CommentPanel to CommonCommentPanel, ProfilerTestPanel to
    /// CommonProfilerTestPanel and GameStatusTestPanel to CommonGameStatusPanel. Search for both
    /// spellings before renaming one. PaySheetPanel is the one entry of this list outside the
    /// common folder; it lies in shop. Truck opens CommentPanel at the end of a refit and relies on
    /// its close callback to announce that end; when OpenPanel returns null, Truck announces it at
    /// once.
    /// </summary>
    public const string CommonNetWaitPanel = "common/UI/prefab/common/CommonNetWaitPanel.prefab",
        CommonAgreePrivacyPanel = "common/UI/prefab/common/CommonAgreePrivacyPanel.prefab",
        MainBonusTimeTipPanel = "common/UI/prefab/common/MainBonusTimeTipPanel.prefab",
        MainBonusTimeComingTipPanel = "common/UI/prefab/common/MainBonusTimeComingTipPanel.prefab",
        CommonLoseStreakPanel = "common/UI/prefab/common/CommonLoseStreakPanel.prefab",
        CommonQuestionTipPanel = "common/UI/prefab/common/CommonQuestionTipPanel.prefab",
        CommonTipPanel = "common/UI/prefab/common/CommonTipPanel.prefab",
        CommonGarageTipPanel = "common/UI/prefab/common/CommonGarageTipPanel.prefab",
        CommonNewTipPanel = "common/UI/prefab/common/CommonNewTipPanel.prefab",
        CommonUpdatePanel = "common/UI/prefab/common/CommonUpdatePanel.prefab",
        CommonAdLoadingPanel = "common/UI/prefab/common/CommonAdLoadingPanel.prefab",
        CommonMaskPanel = "common/UI/prefab/common/CommonMaskPanel.prefab",
        CommonNoNetWorkPanel = "common/UI/prefab/common/CommonNoNetWorkPanel.prefab",
        CommonDownloadTruckNoNetWorkPanel = "common/UI/prefab/common/CommonDownloadTruckNoNetWorkPanel.prefab",
        CommonDebugPanel = "common/UI/prefab/common/CommonDebugPanel.prefab",
        CommonRemoveAdsPanel = "common/UI/prefab/common/CommonRemoveAdsPanel.prefab",
        CommonRulePanel = "common/UI/prefab/common/CommonRulePanel.prefab",
        CommonGuideHandPanel = "common/UI/prefab/common/CommonGuideHandPanel.prefab",
        CommonGainRewardPanel = "common/UI/prefab/common/CommonGainRewardPanel.prefab",
        CommonEmailDetailPanel = "common/UI/prefab/common/CommonEmailDetailPanel.prefab",
        CommonResourceDownloadTipPanel = "common/UI/prefab/common/CommonResourceDownloadTipPanel.prefab",
        CommonFeedbackAndEmailPanel = "common/UI/prefab/common/CommonFeedbackAndEmailPanel.prefab",
        CommonBuffActivityPanel = "common/UI/prefab/common/CommonBuffActivityPanel.prefab",
        CommonShopPanel = "common/UI/prefab/common/CommonShopPanel.prefab",
        PaySheetPanel = "common/UI/prefab/shop/PaySheetPanel.prefab",
        CommonUserProfilePanel = "common/UI/prefab/common/CommonUserProfilePanel.prefab",
        CommonUserEditNicknamePanel = "common/UI/prefab/common/CommonUserEditNicknamePanel.prefab",
        CommonNewDailyTaskPanel = "common/UI/prefab/common/CommonNewDailyTaskPanel.prefab",
        CommonSelectGamePanel = "common/UI/prefab/common/CommonGameSelectPanel.prefab",
        CommonReceivePropPanel = "common/UI/prefab/common/CommonReceivePropPanel.prefab",
        ShowScreenshotPanel = "common/UI/prefab/common/ShowScreenshotPanel.prefab",
        CommentPanel = "common/UI/prefab/common/CommonCommentPanel.prefab",
        CommonLanguagePanel = "common/UI/prefab/common/CommonLanguagePanel.prefab",
        CommonQuitGameTipPanel = "common/UI/prefab/common/CommonQuitGameTipPanel.prefab",
        ProfilerTestPanel = "common/UI/prefab/common/CommonProfilerTestPanel.prefab",
        GameStatusTestPanel = "common/UI/prefab/common/CommonGameStatusPanel.prefab",
        CommonChangeServerPanel = "common/UI/prefab/common/CommonChangeServerPanel.prefab";

    /// <summary>
    /// TruckDialogPanel belongs to this list because its template lies in the main folder, not in
    /// truck.
    /// </summary>
    public const string MainPanel = "common/UI/prefab/main/MainPanel.prefab",
        MainSelectDealPanel = "common/UI/prefab/main/MainSelectDealPanel.prefab",
        MainSettingPanel = "common/UI/prefab/main/MainSettingPanel.prefab",
        MainStatisticsPanel = "common/UI/prefab/main/MainStatisticsPanel.prefab",
        MainDrawThreeTipPanel = "common/UI/prefab/main/MainDrawThreeTipPanel.prefab",
        TruckDialogPanel = "common/UI/prefab/main/TruckDialogPanel.prefab",
        MainOperationSimulatePanel = "common/UI/prefab/main/MainOperationSimulatePanel.prefab";

    /// <summary>
    /// Three panels with the Truck prefix are kept in the hall folder, so a change to the truck
    /// folder does not touch them. QuestionTipPanel and CommonQuestionTipPanel are two templates in
    /// two folders; either constant compiles in place of the other, but it names a different panel.
    /// </summary>
    public const string HallPanel = "common/UI/prefab/hall/HallPanel.prefab",
        TruckHallMenuPanel = "common/UI/prefab/hall/TruckHallMenuPanel.prefab",
        TruckMenuTruckListPanel = "common/UI/prefab/hall/TruckMenuTruckListPanel.prefab",
        TruckSetPhotoPreViewPanel = "common/UI/prefab/hall/TruckSetPhotoPreViewPanel.prefab",
        QuestionTipPanel = "common/UI/prefab/hall/QuestionTipPanel.prefab";

    /// <summary>
    /// The usual pattern is folder, constant name and extension: ThemePanel in the theme folder
    /// gives "common/UI/prefab/theme/ThemePanel.prefab". Several other lists break it, so a path
    /// cannot be built from a name.
    /// </summary>
    public const string ThemePanel = "common/UI/prefab/theme/ThemePanel.prefab",
        ThemeLoadingPanel = "common/UI/prefab/theme/ThemeLoadingPanel.prefab";

    /// <summary>
    /// GameFlyAd has no Panel suffix, neither in its name nor in its file. BUFF_ADD_EFFECT_PANEL
    /// leads to GameBuffAddEffectPanel, so a search for the file name finds this declaration but
    /// not the callers.
    /// </summary>
    public const string GameNewResultPanel = "common/UI/prefab/game/GameNewResultPanel.prefab",
        GameLosePanel = "common/UI/prefab/game/GameLosePanel.prefab",
        GameMagicDesPanel = "common/UI/prefab/game/GameMagicDesPanel.prefab",
        GameHintPanel = "common/UI/prefab/game/GameHintPanel.prefab",
        GameMagicWandEffectPanel = "common/UI/prefab/game/GameMagicWandEffectPanel.prefab",
        GameFlyBeeMagicPanel = "common/UI/prefab/game/GameFlyBeeMagicPanel.prefab",
        GameRewardBgPanel = "common/UI/prefab/game/GameRewardBgPanel.prefab",
        GameFlyAd = "common/UI/prefab/game/GameFlyAd.prefab",
        GameSolutionPanel = "common/UI/prefab/game/GameSolutionPanel.prefab",
        GameSolutionTipPanel = "common/UI/prefab/game/GameSolutionTipPanel.prefab",
        GameRewardCouponsTipPanel = "common/UI/prefab/game/GameRewardCouponsTipPanel.prefab",
        BUFF_ADD_EFFECT_PANEL = "common/UI/prefab/game/GameBuffAddEffectPanel.prefab";

    /// <summary>
    /// The folder is spelled pushMap, with a capital M. C# compares strings by case, so a path
    /// written as "pushmap" elsewhere would not equal this one.
    /// </summary>
    public const string PushMapFailPropPanel = "common/UI/prefab/pushMap/PushMapFailPropPanel.prefab";

    /// <summary>
    /// Each string repeats its whole folder, and none is derived from another. If the strip folder
    /// moves, both must change.
    /// </summary>
    public const string StripMainPanel = "common/UI/prefab/strip/StripMainPanel.prefab",
        StripViewPanel = "common/UI/prefab/strip/StripViewPanel.prefab";

    /// <summary>
    /// TruckPreviewPanel is written with a small v, unlike TruckSetPhotoPreViewPanel in the hall
    /// list. TruckResourceDownloadTipPanel is a separate template from
    /// CommonResourceDownloadTipPanel, and TruckMultiSelectOnePanel has a garage counterpart in
    /// DecorationMultiSelectOnePanel.
    /// </summary>
    public const string TruckMainPanel = "common/UI/prefab/truck/TruckMainPanel.prefab",
        TruckNewRefitPanel = "common/UI/prefab/truck/TruckNewRefitPanel.prefab",
        TruckLackPassesPanel = "common/UI/prefab/truck/TruckLackPassesPanel.prefab",
        TruckNewVehicleLetsDoItPanel = "common/UI/prefab/truck/TruckNewVehicleLetsDoItPanel.prefab",
        TruckResourceDownloadTipPanel = "common/UI/prefab/truck/TruckResourceDownloadTipPanel.prefab",
        TruckPreviewPanel = "common/UI/prefab/truck/TruckPreviewPanel.prefab",
        TruckMultiSelectOnePanel = "common/UI/prefab/truck/TruckMultiSelectOnePanel.prefab",
        TruckSkipDrivePanel = "common/UI/prefab/truck/TruckSkipDrivePanel.prefab",
        TruckCameraPanel = "common/UI/prefab/truck/TruckCameraPanel.prefab",
        TruckLittleMenuPanel = "common/UI/prefab/truck/TruckLittleMenuPanel.prefab",
        TruckSelectPanel = "common/UI/prefab/truck/TruckSelectPanel.prefab";

    /// <summary>
    /// Another story panel can join this declaration after a comma, since the modifiers and the
    /// type apply to the whole list.
    /// </summary>
    public const string StoryPanel = "common/UI/prefab/story/StoryPanel.prefab";

    /// <summary>
    /// The hand panels are not here: CommonGuideHandPanel lies in the common folder and
    /// RaceGuideHandPanel under race/ui.
    /// </summary>
    public const string GuidePanel = "common/UI/prefab/guide/GuidePanel.prefab",
        GuideCardPanel = "common/UI/prefab/guide/GuideCardPanel.prefab";

    /// <summary>
    /// The folder, not the prefix, joins these two. TemplateNoAdsPopPanel is a different template
    /// from NoAdTipPanel, which lies in the ad folder.
    /// </summary>
    public const string TemplateNoAdsPopPanel = "common/UI/prefab/pop/TemplateNoAdsPopPanel.prefab",
        PopQuestionnairePanel = "common/UI/prefab/pop/PopQuestionnairePanel.prefab";

    /// <summary>
    /// These paths start at garage_1/ui instead of common/UI/prefab, with "ui" in small letters.
    /// The folder's number is fixed in every string, so none of them can lead to another garage
    /// folder. DecorationMultiSelectOnePanel and GemTipPanel lack the Garage prefix but lie here
    /// too, while CommonGarageTipPanel is in the common folder.
    /// </summary>
    public const string GarageMainPanel = "garage_1/ui/GarageMainPanel.prefab",
        DecorationMultiSelectOnePanel = "garage_1/ui/DecorationMultiSelectOnePanel.prefab",
        GarageDicePanel = "garage_1/ui/GarageDicePanel.prefab",
        GarageAdPanel = "garage_1/ui/GarageAdPanel.prefab",
        GarageGainRewardPanel = "garage_1/ui/GarageGainRewardPanel.prefab",
        GarageDiceTipPanel = "garage_1/ui/GarageDiceTipPanel.prefab",
        GarageViewPanel = "garage_1/ui/GarageViewPanel.prefab",
        GarageSkinActivityPanel = "garage_1/ui/GarageSkinActivityPanel.prefab",
        GemTipPanel = "garage_1/ui/GemTipPanel.prefab";

    /// <summary>
    /// AccountSignInExpiredPanel and AccountSignExpiredPanel differ by two letters and name two
    /// templates. AccountSwitchPanel and FacebookAccountSwitchPanel are likewise separate. All are
    /// plain strings, so the compiler does not notice when one is used for another.
    /// </summary>
    public const string AccountSignInSelectPanel = "common/UI/prefab/account/AccountSignInSelectPanel.prefab",
        AccountSignInSuccessPanel = "common/UI/prefab/account/AccountSignInSuccessPanel.prefab",
        AccountSignInFailedPanel = "common/UI/prefab/account/AccountSignInFailedPanel.prefab",
        AccountSwitchPanel = "common/UI/prefab/account/AccountSwitchPanel.prefab",
        AccountSignInExpiredPanel = "common/UI/prefab/account/AccountSignInExpiredPanel.prefab",
        AccountDeletePanel = "common/UI/prefab/account/AccountDeletePanel.prefab",
        AccountDeleteTipPanel = "common/UI/prefab/account/AccountDeleteTipPanel.prefab",
        FacebookBindSuccessPanel = "common/UI/prefab/account/FacebookBindSuccessPanel.prefab",
        FacebookBindFailedPanel = "common/UI/prefab/account/FacebookBindFailedPanel.prefab",
        FacebookAccountSwitchPanel = "common/UI/prefab/account/FacebookAccountSwitchPanel.prefab",
        AccountSignExpiredPanel = "common/UI/prefab/account/AccountSignExpiredPanel.prefab",
        IdentitySignInPanel = "common/UI/prefab/account/IdentitySignInPanel.prefab";

    /// <summary>
    /// The race panels have a root of their own, race/ui. RaceLeaderBoard ends without Panel in
    /// both its name and its file, so a search for that suffix misses it.
    /// </summary>
    public const string RaceMainPanel = "race/ui/RaceMainPanel.prefab",
        RaceWinPanel = "race/ui/RaceWinPanel.prefab",
        RaceLosePanel = "race/ui/RaceLosePanel.prefab",
        RaceVsPanel = "race/ui/RaceVsPanel.prefab",
        RaceLeaderBoard = "race/ui/RaceLeaderBoard.prefab",
        RacePausePanel = "race/ui/RacePausePanel.prefab",
        RaceTipsPanel = "race/ui/RaceTipsPanel.prefab",
        RaceSignUpPanel = "race/ui/RaceSignUpPanel.prefab",
        RaceSeasonEndPanel = "race/ui/RaceSeasonEndPanel.prefab",
        RaceGuideHandPanel = "race/ui/RaceGuideHandPanel.prefab";

    /// <summary>
    /// GoToAppDetailSettingPanel is grouped with the permission templates; MainSettingPanel,
    /// despite the similar name, is in the main folder.
    /// </summary>
    public const string NotificationPermissionPanel = "common/UI/prefab/permission/NotificationPermissionPanel.prefab",
        GoToAppDetailSettingPanel = "common/UI/prefab/permission/GoToAppDetailSettingPanel.prefab";

    /// <summary>
    /// Name, prefix and file agree for all five, so a new panel in the share folder can copy any of
    /// these lines and change only the name in both places.
    /// </summary>
    public const string ShareListPanel = "common/UI/prefab/share/ShareListPanel.prefab",
        ShareVerifyCodePanel = "common/UI/prefab/share/ShareVerifyCodePanel.prefab",
        ShareInvitedRewardPanel = "common/UI/prefab/share/ShareInvitedRewardPanel.prefab",
        ShareClaimedPanel = "common/UI/prefab/share/ShareClaimedPanel.prefab",
        ShareFaqPanel = "common/UI/prefab/share/ShareFaqPanel.prefab";

    /// <summary>
    /// These templates lie directly in the cargo folder, with no ui folder between. CARGO_PANEL
    /// leads to CargoPackPanel, so its name does not tell the file.
    /// </summary>
    public const string CARGO_PANEL = "cargo/CargoPackPanel.prefab",
        CARGO_OVER_PANEL = "cargo/CargoOverPanel.prefab";

    /// <summary>
    /// Other panels about adverts stay with their screens: CommonAdLoadingPanel and
    /// CommonRemoveAdsPanel in common, GameFlyAd in game and GarageAdPanel in garage_1/ui.
    /// </summary>
    public const string AdvertPanel = "common/UI/prefab/ad/AdvertPanel.prefab",
        NoAdTipPanel = "common/UI/prefab/ad/NoAdTipPanel.prefab";

    /// <summary>The on-screen log console for developers. It is a template, but not a panel.</summary>
    public const string DebugLogConsoleView = "common/debug/LogConsole.prefab";

    /// <summary>No template belongs to these paths.</summary>
    [Unused]
    public const string MainDailyPanel = "common/UI/prefab/main/MainDailyPanel.prefab",
        PushMapPanel = "common/UI/prefab/pushMap/PushMapPanel.prefab",
        PushMapAlbumPanel = "common/UI/prefab/pushMap/PushMapAlbumPanel.prefab",
        PushNewPhotoPanel = "common/UI/prefab/pushMap/PushNewPhotoPanel.prefab",
        GarageResourceDownloadTipPanel = "garage_1/ui/GarageResourceDownloadTipPanel.prefab",
        RaceWearPanel = "race/ui/RaceWearPanel.prefab";
}
