namespace Zanth.Game;

/// <summary>The race button in the truck hall. A tap leads through the last season's result and the sign-up into the race hall.</summary>
public sealed class WidgetRace : Component, ICanGetModel
{
    const int TickMilliseconds = 1000,
        RetryMilliseconds = 10_000,
        SecondLookMilliseconds = 30_000,
        AfterMidnightMilliseconds = 2000;
    const float AfterDownloadSeconds = .1f,
        NewsPatienceSeconds = 1;

    public ScaleAniBtn_Zanth_Zanth button = null!;
    public SceneObject ctn_redPoint = null!,
        ctn_rank = null!;

    /// <summary>The picture on the button, and one that moves. Only one of them is shown.</summary>
    public SceneObject icon = null!,
        animatedIcon = null!;
    public Text textTime = null!,
        text_cupRank = null!;

    Routine? refresh,
        entry;

    /// <summary>The season's claims that still wait for an answer, also those that another computer has made.</summary>
    readonly RepeatableClaim<RaceClaimRewardData> claims;

    public WidgetRace() =>
        claims = new(
            RaceServer.ClaimRewardPath,
            static (command, season) => command.With("season", season),
            (season, granted, _) => OnRepeatedClaim(season, granted)
        );

    RaceModel Model => this.GetModel<RaceModel>();

    protected override void OnStart()
    {
        this.Hear<RaceUpdateRaceDataFailEvent>(_ => Init());
        this.Hear<RaceSeasonEndEvent>(_ => Init());
        this.Hear<ServerClockSetEvent>(_ => OnClockSet());
        // The prizes within reach are fewer each day. The server's own day may begin a moment later.
        this.Hear<ServerTimeDayEndedEvent>(_ => TimerManager.InstanceZanth.SetTimeout(_ => OnNews(), this, AfterMidnightMilliseconds));
        this.Hear<LateRaceJudgedEvent>(_ => OnNews());
        // The hall may open before a slow login has ended.
        this.Hear<UserLoginSuccessEvent>(_ => Refresh());
        this.Hear<SynchronieResultEvent>(OnSaved);
        RepeatClaims();
        Refresh();
    }

    /// <summary>Whoever is on the way to the race hall needs the season that is known.</summary>
    void OnNews()
    {
        if (entry is not { IsOver: false })
            Refresh();
    }

    /// <summary>The clock is set as the player comes back, who may be pressing the button. His way then waits for the season, also for the next one.</summary>
    void OnClockSet()
    {
        Init();
        Show(Model.RaceBaseInfo);
    }

    /// <summary>What stood here before, also at the last visit to the hall, stays until the server has answered.</summary>
    void Refresh()
    {
        Init();
        if (Model.GetRaceLeftTime() > 0)
            Show(Model.RaceBaseInfo);
    }

    /// <summary>Hides the button, and asks the server for the season.</summary>
    public void Init()
    {
        Show(null);
        refresh?.Stop();
        TimerManager.InstanceZanth.RemoveByObject(button.Object);
        if (RaceDataQuery.InstanceZanth.IsRaceUnlock() && TruckMainPanel.Current is { } hall)
            refresh = hall.StartRoutine(RaceHallManager.Instance.UpdateRaceBaseInfo(hall, (_, info) => OnSeason(info)));
    }

    /// <summary>After a failure the button would stay away for the whole visit, so the request is repeated.</summary>
    void OnSeason(RaceBaseInfo? info)
    {
        if (info == null)
            TimerManager.InstanceZanth.SetTimeout(_ => Init(), button.Object, RetryMilliseconds);
        Show(info);
        RepeatClaims();
        if (button.Object.ActiveSelf)
            TimerManager.InstanceZanth.Add(_ => TimeTick(), button.Object, TickMilliseconds, uint.MaxValue);
    }

    void Show(RaceBaseInfo? season)
    {
        bool isShown = season != null && RaceDataQuery.InstanceZanth.IsRaceUnlock();
        ShowButton(isShown);
        if (!isShown)
            return;
        RefreshTime(Model.GetRaceLeftTime());
        RefreshCupRank(season!.racinginfo?.rank ?? 0);
        RefreshRedPoint(season);
    }

    public void SwitchIcon()
    {
        icon.SetActive(!icon.ActiveSelf);
        animatedIcon.SetActive(!icon.ActiveSelf);
    }

    void ShowButton(bool isShown) => HallEntries.ShowAllowed(this, button.Object, isShown);

    public void TimeTick()
    {
        if (Model.RaceBaseInfo == null)
        {
            ShowButton(false);
            return;
        }
        int left = Model.GetRaceLeftTime();
        RefreshTime(left);
        if (left > 0)
            return;
        Init();
        TimerManager.InstanceZanth.SetTimeout(_ => Init(), this, SecondLookMilliseconds);
    }

    public void RefreshTime(int left) => textTime.Value = LocalTimes.Remaining(Math.Max(0, left));

    public void RefreshCupRank(int rank)
    {
        ctn_rank.SetActive(rank > 0);
        text_cupRank.Value = $"#{rank}"; // A bare number would look like news that wait.
    }

    /// <summary>
    /// Whether unanswered claims are sent again without the player. While he enters, the entry does it. And a reward that the season still announces
    /// comes with the next press of the button, since it would otherwise arrive without a word.
    /// </summary>
    bool ClaimsRepeat =>
        entry is not { IsOver: false }
        && (!RaceDataQuery.InstanceZanth.IsRaceUnlock() || Model.RaceBaseInfo is { lastracing: not { reward: [_, ..] } });

    void RepeatClaims()
    {
        if (ClaimsRepeat)
            claims.RepeatUnanswered();
    }

    /// <summary>A reward that another computer has claimed may have come to wait here.</summary>
    void OnSaved(SynchronieResultEvent save)
    {
        if (ClaimsRepeat)
            claims.RepeatAfter(save);
        RefreshRedPoint();
    }

    void OnRepeatedClaim(string season, RaceClaimRewardData granted)
    {
        GamePropController.instance.PropListChangeCommand(RaceRewardClaim.AwardsOf(granted), PropSource.raceSeasonWin, isWithEvent: true);
        Model.NoteClaimedReward(int.Parse(season));
        if (this.IsAlive())
            RefreshRedPoint();
    }

    void RefreshRedPoint()
    {
        if (Model.RaceBaseInfo is { } info)
            RefreshRedPoint(info);
    }

    public void RefreshRedPoint(RaceBaseInfo info)
    {
        bool hasReward = info.lastracing?.reward is [_, ..] || RaceRewardClaim.IsInterrupted;
        bool hasNewTruck =
            info.signupinfo is { truckid: 0 } offer && offer.trucklist.Any(static truck => truck is { unlock: 1, alreadyplay: 0 });
        ctn_redPoint.SetActive(hasReward || hasNewTruck);
    }

    public void OnClick()
    {
        var network = TruckResourceLoadController.InstanceZanth.GetTruckDownloadNetState();
        if (network == TruckDownloadNetState.NoNet)
        {
            ErrorCodeHandleManager.Instance.HandleNetError();
            return;
        }
        var bundles = RaceResourceLoadController.Instance.GetAssetBundleNeedUpdate();
        if (bundles.Count > 0 && network == TruckDownloadNetState.Data)
        {
            AskForDownload(bundles);
            return;
        }
        if (bundles.Count > 0)
            RaceResourceLoadController.Instance.DownloadAssetBundle(bundles, TruckDownloadType.Auto);
        StartEntry();
    }

    void AskForDownload(Dictionary<string, AbConfigData> bundles) =>
        UIKit.OpenPanel(
            UICfg.CommonResourceDownloadTipPanel,
            uiData: new ResourceDownloadTipPanelData
            {
                abData = bundles,
                byteSize = bundles.Values.Sum(static bundle => (float)bundle.byteSize),
                isDownloading = RaceResourceLoadController.Instance.IsDownloading,
                okAction = () => RaceResourceLoadController.Instance.DownloadAssetBundle(bundles, TruckDownloadType.UserClick),
                downloadEndAction = () =>
                {
                    Engine.Tweens.Call(AfterDownloadSeconds, UIRoot.Instance.BlockClicks(this).Release, this);
                    Engine.Tweens.Call(AfterDownloadSeconds, StartEntry, this);
                },
            }
        );

    /// <summary>The routine runs on the hall's panel, because a refresh of the season hides the button meanwhile.</summary>
    void StartEntry()
    {
        if (entry is not { IsOver: false } && Model.RaceBaseInfo is { } info)
            entry = TruckMainPanel.Current?.StartRoutine(EnterWithNews(info));
    }

    /// <summary>The season is asked for when the player comes back. He may have raced, or signed up, on another computer.</summary>
    IEnumerator EnterWithNews(RaceBaseInfo known)
    {
        var pressed = Engine.Input.LastClicked;
        yield return WaitForNews();
        if (!HasGoneElsewhere(pressed))
            yield return Enter(Model.RaceBaseInfo ?? known);
    }

    /// <summary>Whether the player has opened something else since he pressed a button. The race must not cover that, nor begin below it.</summary>
    static bool HasGoneElsewhere(SceneObject? pressed) =>
        Engine.Input.LastClicked != pressed && TruckMainPanel.Current?.MayOpenLate(isGreeting: false) != true;

    IEnumerator WaitForNews()
    {
        if (refresh is not { IsOver: false } asking)
            yield break;
        var patience = Wait.RealSeconds(NewsPatienceSeconds);
        yield return RaceServer.WhileWaitPanelShows(Wait.For(() => asking.IsOver || patience.IsOver));
    }

    IEnumerator Enter(RaceBaseInfo info)
    {
        var hall = RaceHallManager.Instance;
        bool isSignedUp = IsSignedUp(info),
            hasReadResult = false;
        if (!isSignedUp)
        {
            hall.Reset();
            Model.RaceRankRecord = null;
            // The server repeats a standing until its reward is claimed, and a low place has none.
            if (info.lastracing is { rankinfo: not null } last && (last.reward is [_, ..] || last.season != Model.seasonShown.Value))
            {
                yield return ShowSeasonEnd(last);
                hasReadResult = true;
            }
        }
        var pressed = Engine.Input.LastClicked;
        yield return RaceRewardClaim.Run(info, button);
        if (info.lastracing is { reward: not [_, ..] } settled)
            settled.rankinfo = null; // A result whose reward has not come through is shown again.
        RefreshRedPoint(info);
        UIKit.ClosePanel(UICfg.RaceSeasonEndPanel);
        // While the result stood open, he may have chosen the new season's truck on another computer.
        if (hasReadResult)
        {
            Refresh();
            yield return WaitForNews();
            info = Model.RaceBaseInfo ?? info;
            isSignedUp = IsSignedUp(info);
        }
        // Nobody can sign up while the server is gone, or has answered neither the claim nor the question for the season.
        bool isServerGone = Model.RaceBaseInfo == null || RaceRewardClaim.IsInterrupted && refresh is { IsOver: false };
        if (HasGoneElsewhere(pressed) || hasReadResult && isServerGone)
            yield break;
        if (!isSignedUp)
        {
            SignUp(info);
            yield break;
        }
        // If the refresh of the season gets no answer, it takes the season away, also from the race hall that is open by then.
        refresh?.Stop();
        Model.RaceBaseInfo ??= info;
        yield return hall.StartRoutine(hall.TryEnter());
    }

    static bool IsSignedUp(RaceBaseInfo info) => info.signupinfo is { truckid: not 0 };

    IEnumerator ShowSeasonEnd(RaceBaseInfo.LastRaceData last)
    {
        Model.seasonShown.Value = last.season;
        var data = new RaceSeasonEndPanelData { lastracing = last };
        var panel = (RaceSeasonEndPanel)UIKit.OpenPanel(UICfg.RaceSeasonEndPanel, UILevel.TruckHallMenu, uiData: data);
        yield return Wait.For(() => !panel.IsAlive() || panel.State != PanelState.Show || panel.CanClose);
    }

    public void SignUp(RaceBaseInfo info) =>
        UIKit.OpenPanel(UICfg.RaceSignUpPanel, UILevel.TruckHallMenu, uiData: new RaceSignUpPanelData { raceBaseInfo = info });
}
