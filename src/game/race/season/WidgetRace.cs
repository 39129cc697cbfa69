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

    /// <summary>Claims the prizes of finished seasons.</summary>
    readonly RepeatableClaim<RaceClaimRewardData> claims;

    public WidgetRace() => claims = new(RaceServer.ClaimRewardPath, static (command, season) => command.With("season", season), Grant);

    /// <summary>Whether the player waits for a prize.</summary>
    bool isClaiming;

    RaceModel Model => this.GetModel<RaceModel>();

    protected override void OnStart()
    {
        this.Hear<RaceUpdateRaceDataFailEvent>(_ => Init());
        this.Hear<RaceSeasonEndEvent>(_ => Init());
        // The prizes within reach are fewer each day. The server's own day may begin a moment later.
        this.Hear<ServerTimeDayEndedEvent>(_ => TimerManager.InstanceZanth.SetTimeout(_ => OnNews(), this, AfterMidnightMilliseconds));
        // The hall may open before a slow login has ended.
        this.Hear<UserLoginSuccessEvent>(_ => Refresh());
        this.Hear<SynchronieResultEvent>(claims.RepeatAfter);
        Refresh();
    }

    /// <summary>Whoever is on the way to the race hall needs the season that is known.</summary>
    void OnNews()
    {
        if (entry is not { IsOver: false })
            Refresh();
    }

    /// <summary>What stood here before, also at the last visit to the hall, stays until the server has answered.</summary>
    void Refresh()
    {
        Init();
        if (Model.GetRaceLeftTime() > 0)
            Show(Model.RaceBaseInfo);
    }

    /// <summary>Hides the button, and asks the server for the season, and for the prizes whose claims it has not answered.</summary>
    public void Init()
    {
        claims.RepeatUnanswered();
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

    void ShowButton(bool isShown) => HallEntries.Show(this, button.Object, isShown);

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

    public void RefreshRedPoint(RaceBaseInfo info)
    {
        bool hasReward = info.lastracing?.reward is [_, ..];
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
                info = Model.RaceBaseInfo ?? info; // An earlier claim may have been answered meanwhile.
            }
        }
        var pressed = Engine.Input.LastClicked;
        yield return ClaimReward(info.lastracing);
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
        bool isServerGone = Model.RaceBaseInfo == null || info.lastracing?.reward is [_, ..] && refresh is { IsOver: false };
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

    IEnumerator ClaimReward(RaceBaseInfo.LastRaceData? last)
    {
        if (last is not { reward: [_, ..] })
            yield break;
        string season = $"{last.season}";
        RaceClaimRewardResult? result = null;
        var block = UIRoot.Instance.BlockClicks(button);
        isClaiming = true;
        claims.Send(season, text => result = WebResult.Read<RaceClaimRewardResult>(text));
        yield return RaceServer.WhileWaitPanelShows(Wait.For(() => result != null));
        isClaiming = false;
        UIKit.ClosePanel(UICfg.RaceSeasonEndPanel);
        block.Release();
        if (result!.code is WebResultCode.Success or WebResultCode.RaceSeasonRewardClaimed)
            last.reward = null;
        if (result.code != WebResultCode.Success)
            ErrorCodeHandleManager.Instance.HandleRaceError(result.code, result.reason);
        else // The sign-up opens next, and would cover the counters. A flight blocks the screen until it has landed.
            yield return Wait.For(static () => UIRoot.Instance.GetCurBlockClickCount() == 0);
    }

    /// <summary>Lets the prize fly from the button to its counter. One that was claimed earlier may come when the player is somewhere else.</summary>
    void Grant(string season, RaceClaimRewardData granted)
    {
        var awards = granted.data.Select(static award => new AwardPropInfo((GamePropId)award.id, award.num)).ToList();
        if (!this.IsAlive() || !isClaiming)
        {
            ClaimedRewards.Grant(awards, PropSource.raceSeasonWin, RewardDisplay.Cards);
            if (Model.RaceBaseInfo is { lastracing: { } last } info && $"{last.season}" == season)
            {
                last.reward = null;
                if (this.IsAlive())
                    RefreshRedPoint(info);
            }
            return;
        }
        GamePropController.instance.PropListChangeCommand(awards, PropSource.raceSeasonWin, isWithEvent: false);
        foreach (var (id, _) in awards)
            FlyPropItemController.InstanceZanth.FlyProp(id, button.Transform.Position, isTimeProp: id == GamePropId.NoAds);
    }

    public void SignUp(RaceBaseInfo info) =>
        UIKit.OpenPanel(UICfg.RaceSignUpPanel, UILevel.TruckHallMenu, uiData: new RaceSignUpPanelData { raceBaseInfo = info });
}
