using Newtonsoft.Json.Linq;

namespace Pelvane.Tests;

/// <summary>The names under which analytics events and their properties are written. Whoever reads the files relies on them.</summary>
static class EventCatalogue
{
    /// <summary>An event's name, then its property names in ordinal order. An indented line continues the one before.</summary>
    const string Table = """
        enteLevel: buff clearanceConditions difficulty entryType levelType levelenddifficulty limitConditions onlyPassId playTime
            selecttype
        exitLevel: Floplist SolitaireStepslist buff cardGameDuration clearanceConditions correctlyclick correctlydrag deadCnt
            effSteps efficientOperation eliminated entryType finalScore good levelType levelenddifficulty magicTimes magicsteps
            misclick misdrag nosolutionhint nosolutionundo onlyPassId playTime progressSteps promptTimes promptsteps quitType1
            quitType2 remainingSteps selecttype solitaireSteps undoTimes undosteps
        nosolution: deadType deadcardstatus levelType levelenddifficulty onlyPassId playTime progressSteps
        nosolution2: deadcardstatus levelType levelenddifficulty onlyPassId playTime progressSteps
        beginnerguide: beginnerguidetype
        blockenteLevel: blockLevelType entryType onlyPassId playTime
        blockexitLevel: blockGroup blockLevelType cardGameDuration comboList entryType finalScore onlyPassId playTime quitType
            remainingSteps reviveOperation targetscore
        gameplaypopup: gameplaypopuptype
        clickgameplaypopuptype: clickgameplaypopuptype
        ReturnHall:
        AdNeedShow: adScene adType channel extra isAdLoad netState
        ClickShowAd: adScene adType channel extra
        AdGet: adScene adType channel errorInfo extra result
        ReadyShowAd: adScene adType channel extra
        AdOpen: adScene adType channel errorInfo extra result
        AdClick: adScene adType channel extra
        AdReward: adScene adType channel extra
        AdClosed: adScene adType channel duration extra
        AdRevenue: adScene adType channel extra revenue
        AdReviewCreativeIdGenerated: adReviewCreativeId adScene adType channel extra
        AdPlayRestricted: restrictionType
        UserCanShowAdButNoNetTAEvent: userCanShowAdButNoNetCount
        InitiationOfPayments: currencyType isFirstPay price product_id reward_info usdPrice
        initiateverification: currencyType isFirstPay orderId price product_id reward_info usdPrice
        orderPaymentFinish: currencyType isFirstPay orderId pay_reason price product_id reward_info usdPrice
        OrderPaymentFail: currencyType failReason isFirstPay orderId price productId rewardInfo usdPrice
        register: accountId
        activatelogin: loginaccounttype
        initiateplatformlogin: bindingresults loginaccounttype uniqueaccountid
        authorizationresult: authorizationresultid cancelresult loginaccounttype reasonerror uniqueaccountid
        initiateplatformbinding: loginaccounttype uniqueaccountid
        bindingsuccessful: loginaccounttype
        LoginJsonErrorTAEvent: loginJsonErrorStr
        cancelaccount:
        Progressrecovery:
        clickstart:
        GameStartLoadingBegin: loadType
        GameStartLoadingEnd: duration loadType
        PrivacyPanelOpen:
        PrivacyPanelClickAgree:
        deviceInfo_2: deviceModel graphicsDeviceType operatingSystem performanceLevel platform refreshRate
            requiresSrgbBlitToBackbuffer supportAstc supportETC2 supportMSAA2x supportMSAA4x systemBit
        application_exit_reason: reason
        not_support_msaa: reason
        pushstart: notifytemplate notifytitle notifytype
        openTestPanel:
        exitpopupwindow:
        clickexitpopupwindow: clickexitpopupwindowtype
        commondownloadtaevent: commonDownloadDeleteOldData commonDownloadUrl commonDownloaderrorCode commonDownloadingProgress
            commonDownloadingTiming commonDownloadingType
        Truckopen: Truckopentype truckID truckIndex
        Repair:
        Truck_Modify_Enter: isEnough ischosen truckID truckIndex truckstep
        Truck_Modify_Done: ischosen reassemblyType truckID truckIndex truckstep truckstep_option
        notenoughwrenches: notenoughwrenchestype
        PlayerRequestUpdate:
        Enter_PreviewUI: truckID truckIndex
        Enter_RestoreUI: truckID truckIndex truckRestoretype
        Enter_ChooseUI: truckID truckIndex truckstep
        Exit_PreviewUI:
        trucklistopen:
        TruckSelectPanelOpen:
        TruckSelectPanelClick: clickTruckId
        TruckDialogueStart: dialogueID
        TruckDialogueEnd: dialogueID
        TruckSkip: dialogueID
        SkipStoryPanelShow:
        SkipStoryPanelClick: clickType
        openthephotopage: openthephotopagetype
        clicktakephoto: takePhotoTruckId takePhotoTruckStep
        clickshare:
        TruckDownloadStart: TruckDownloadType isCover truckID
        TruckDownloadingTAEvent: truckDownloadProgress truckID
        TruckDownloadcompleted: TruckDownloadType TruckDownloadcompleted_url truckID
        TruckDownloadErrorTAEvent: TruckDownloadType errorCode isCover truckID
        TruckDeleteAssetsTAEvent: TruckDeleteAssetsTAEvent_filepath_newUrl
        PropAdd: propId propNum propOutputType
        PropUse: propId propUsageNum propUsageType
        EmailPanelOpen: isHaveUnread
        Emailretrievalfailed:
        themeopen: opentype
        Themeswitching: cardBackID cardFaceID themeID
        buffopen:
        buffinterrupt:
        buffinterruptselection: buffselectiontype
        dailytaskopen: dailytaskopentype taskstate
        taskrewards: taskrewardsid taskrewardstype
        avatarpageopen:
        modifyavatar: modifyavatarid
        changenickname:
        openfeedback: openfeedbacktype
        submitfeedback:
        evaluate: clickId
        opensharepage: opensharepagefrompanel
        sharesuccess:
        clicksharebutton: clicksharebuttonerrorcode clicksharebuttonsuccess
        OpenInvitationCodePanel:
        InvitationCodeInputResult: friendid inputResult
        invitefriendsuccess: friendid
        friendgamescompleted: friendid
        claimsharereward: claimsharerewardid
        Enter_Garage:
        Exit_Garage:
        FinishGuide_Garage:
        ResourceUpdateStart_Garage: url
        ResourceUpdateEnd_Garage: url
        ResourceUpdateFailed_Garage: error url
        Appear_Point: pointID
        Enter_Point: pointID
        Buy_Skin: pointID skinID
        Save_Skin: pointID skinID
        GetReward_Truck: truckID
        racinggetleaderboardfail: failreason
        racingenterfail: failDetailReason failreason
        racingpageopen: competitiontheme entrytimes playercompetitionvehicle seasonTimeRange tiredurability
        completeracingtutorial: buttontype competitiontheme
        entermatchinterface: competitiontheme matchmethod opponentbestscore opponentinfo playerbestscore seasonTimeRange
        enterracingscene: competitiontheme competitiontype entrytimes numbertrophies opponentcompetitionvehicle opponentinfo
            playercompetitionvehicle seasonTimeRange tiredurability
        exitracingscene: botLevel competitiontheme competitiontype exittimes finishlinespeed leaderboardranking numbertrophies
            rankingchanges seasonTimeRange tiredurability totaltime userType winlossresult zerotohundredkmphtime
            zerotosixtykmphtime
        BurnoutStart: competitiontheme currentRank entryTimes seasonTimeRange trophiesOwned
        BurnoutStatus: burnoutRange competitiontheme currentRank engineRPMAtShift entryTimes seasonTimeRange trophiesOwned
        upshift: competitiontheme distancetoopponent enginerpmonshift entrytimes leaderboardranking numbertrophies seasonTimeRange
            shiftcount shiftrange shifttime
        startloadingracingscene:
        racingsceneloaded:
        weeklyracejoinpopup: competitiontheme playerpreviousranking seasonTimeRange
        seasonwelcomepopupclosed: competitiontheme seasonTimeRange seasonwelcomepopupclosedtype
        entertheleaderboard: competitiontheme entertheleaderboardtype leaderboardtype seasonTimeRange
        seasonsettlement: competitiontheme earnedWrenchTokenNum finalnumbertrophies finalranking seasonTimeRange
        """;

    public static string[] Lines { get; } = Table.ReplaceLineEndings("\n").Replace("\n    ", " ").Split('\n');

    public static string Describe(string eventName, JObject properties) =>
        $"{eventName}: {string.Join(' ', properties.Properties().Select(static one => one.Name).Order(StringComparer.Ordinal))}".TrimEnd();
}
