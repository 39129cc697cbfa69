/*
 * Turns the state of the models into user properties and sends them through UserSet, UserSetOnce,
 * Track and TrackFirst, each of which flushes at once. Init calls UserFirstLaunch once the service
 * has started. A login or logout sends a full snapshot through LogInOrOutUserSet, while the small
 * setters at the end refresh single properties between those moments. Both take the shared numbers
 * from PlayerFigures, so a property means the same whichever method sent it.
 */
namespace Sdk.ThinkingAnalytics;

// This part keeps the user properties up to date, and tracks logins and logouts.

partial class ThinkingAnalyticsSdk
{
    readonly PlayerFigures figures = new();

    /// <summary>Runs at every start. The service keeps only the first values.</summary>
    void UserFirstLaunch()
    {
        // The stored time of the first launch is used, not the clock, so the value is the same at
        // every start.
        var time = TimeUtils_Zanth.ConvertLongToDateTime_Zanth(User.firstLaunchTime.Value);
        UserSetOnce(
            new
            {
                deviceId = User.deviceId.Value,
                channel = AppConfig_Zanth.Channel,
                registerTime = time,
                firstGameStartTime = time,
            }
        );
        // LocalAnalytics remembers each event name in the preferences, so later starts write
        // neither of these two events again.
        TrackFirst("firstInstallation", new { deviceActivateTime = time });
        TrackFirst("deviceActivate", new { deviceActivateTime = time });
    }

    /// <summary>
    /// Sends the events before the snapshot: a possible "register", then "login", then the user
    /// properties.
    /// </summary>
    public void LoginUserSet()
    {
        RegisterUserSet();
        // firstLogin depends on the launch count, so every login made while that count is 1
        // reports true.
        Track(
            "login",
            new
            {
                loginDays = this.GetModel<ReportModel>().dayCount.Value,
                firstLogin = User.launchGameNum.Value == 1,
                accountId = User.Userid.Value,
                statisticId = User.StatisticId.Value,
            }
        );
        UserSet(new { lastLoginTime = Engine.Clock.Local });
        LogInOrOutUserSet();
    }

    /// <summary>
    /// The launch count limits this to the first launch, and TrackFirst drops a repeat when the
    /// player logs in more than once during it.
    /// </summary>
    void RegisterUserSet()
    {
        if (User.launchGameNum.Value == 1)
            TrackFirst("register", new { accountId = User.Userid.Value });
    }

    public void LogOutUserSet()
    {
        // Tracking takes the timer that Login started and adds its seconds to this event. The
        // timer is started again only afterwards; the other way round, the event would report
        // about 0 seconds.
        Track(TAEventStr.logout, new { watchAdToday = this.GetModel<ReportModel>().watchAdToday.Value });
        TimeEvent(TAEventStr.logout);
        LogInOrOutUserSet();
    }

    /// <summary>
    /// Sends everything in one update. A property added here must keep its type and meaning in step
    /// with any smaller setter that writes the same name, such as LevelUserSet or
    /// UserLifeAdDataSet.
    /// </summary>
    void LogInOrOutUserSet()
    {
        var pictures = this.GetModel<PushMapActivityModel>().unlockImgIds;
        UserSet(
            new
            {
                progress = figures.Progress,
                level = figures.Levels,
                continuousLogin = this.GetModel<ReportModel>().dayCount.Value,
                plan = User.GetReportPlan(),
                unlockLadys = pictures.Count,
                unlockLadysInfo = pictures,
                adInfo = AdInfoList(),
                showadcount = AdShowList(),
                level1 = figures.CardLevels,
                level2 = figures.BlockLevels,
                level3 = figures.FirstTryWins,
                level4 = figures.LongestStreak,
                doNotDisturb = "",
                groupIndex = User.playerGroup.Value,
                performancemode = IsOn(SetType.FrameRate) ? 1 : 0,
                setstatus = SettingList(),
                statisticId = User.StatisticId.Value,
            }
        );
    }

    /// <summary>
    /// A setting that the player's data does not contain counts as off.
    /// </summary>
    bool IsOn(SetType setting) => User.userData.userSetData.GetValueOrDefault(setting);

    /// <summary>
    /// Gives a list of objects with one member each. The member names become the reported names, so
    /// renaming one changes the report. Note that lefthand is the opposite of the stored right-hand
    /// setting.
    /// </summary>
    object[] SettingList() =>
        [
            new { music = IsOn(SetType.Music) },
            new { Soundeffects = IsOn(SetType.Sound) },
            new { Boldfont = IsOn(SetType.LargerNum) },
            new { lefthand = !IsOn(SetType.RightHand) },
            new { Automaticprompt = IsOn(SetType.AutoHint) },
            new { QuickGame = IsOn(SetType.QuickPlay) },
            new { shock = IsOn(SetType.Vibration) },
            new { performancemode = IsOn(SetType.FrameRate) },
            new { toogleBar = IsOn(SetType.ToggleToolbar) },
            new { language = $"{Localization_Zanth.GetCurrentLangageType_Zanth()}" },
            new { highqualitymode = IsOn(SetType.RenderQuality) },
        ];

    /// <summary>
    /// Counts the adverts played, whereas AdShowList counts those shown. Both carry the same total
    /// revenue under different names.
    /// </summary>
    object[] AdInfoList() =>
        [
            new { adRevenueAll = figures.AdRevenue },
            new { watchAdInterstitial = figures.InterstitialsPlayed },
            new { watchAdRv = figures.RewardedAdsPlayed },
        ];

    object[] AdShowList() =>
        [
            new { adRevenueAll1 = figures.AdRevenue },
            new { watchAdInterstitial1 = figures.InterstitialsShown },
            new { watchAdRv1 = figures.RewardedAdsShown },
        ];

    /// <summary>
    /// Each list replaces the stored one as a whole, so it must be sent complete even if a single
    /// number has changed.
    /// </summary>
    public void UserLifeAdDataSet()
    {
        UserSet(new { adInfo = AdInfoList() });
        UserSet(new { showadcount = AdShowList() });
    }

    /// <summary>
    /// The first click time is written once for the installation, and the last one at every click.
    /// </summary>
    public void AdClickUserSet()
    {
        UserSetOnce(new { firstAdClickTime = Engine.Clock.Local });
        UserSet(new { lastAdClickTime = Engine.Clock.Local });
    }

    /// <summary>
    /// The count comes from the caller, unlike the setters below, which read theirs from the game's
    /// state.
    /// </summary>
    public void InviteFriendUserSet(int count) => UserSet(new { qualifiedfriendsinvited = count });

    public void TruckLevelUserSet() => UserSet(new { Trucklevel = figures.RefitSteps });

    public void ScrewdriverUserSet() => UserSet(new { screwdriver = GamePropQuery.instance.Wrenches });

    /// <summary>
    /// Refreshes only the total. The split into level1 and level2 follows with the next login or
    /// logout snapshot.
    /// </summary>
    public void LevelUserSet() => UserSet(new { level = figures.Levels });

    public void ProgressUserSet() => UserSet(new { progress = figures.Progress });
}
