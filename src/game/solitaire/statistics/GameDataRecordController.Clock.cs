namespace Zanth;

// The game clock starts with the first move and pauses while a panel covers the table.

partial class GameDataRecordController
{
    /// <summary>The milestone events to report, by the seconds played on the player's first day.</summary>
    static readonly Dictionary<int, AFReportEvent> AF_NEED_REPORT_FIRST_PLAYED_TIME_MAP = new()
    {
        [600] = AFReportEvent.FirstDayDuration10,
        [900] = AFReportEvent.FirstDayDuration15,
        [1200] = AFReportEvent.FirstDayDuration20,
        [1500] = AFReportEvent.FirstDayDuration25,
    };

    Routine? mCountingDurationTimerId;

    /// <summary>Whether the clock has yet to start in this deal.</summary>
    bool isFirst = true;

    int pauses;
    bool isOutOfSight;

    /// <summary>Whether the clock starts when the last pause ends.</summary>
    bool startsAfterPause;

    public override void OnSingletonInit() => this.RegisterEvent<PanelCoversPlayEvent>(static e => e.Panel.PauseGameClock());

    /// <summary>Starts the clock. During a pause the start waits for the end of the pause.</summary>
    public void StartCountingGameDuration()
    {
        startsAfterPause = pauses > 0;
        if (startsAfterPause || mCountingDurationTimerId != null)
            return;
        mCountingDurationTimerId = StartRoutine(CountGameDuration());
        GameAdController.Instance.StartCountDownShowLongTimeNoPlayAdTimer();
        this.SendEvent(new GameTimerStartEvent(isFirst));
        isFirst = false;
    }

    /// <summary>Stops the clock until it is started again. The end of a pause does not undo this.</summary>
    public void StopCountingGameDuration()
    {
        startsAfterPause = false;
        if (mCountingDurationTimerId == null)
            return;
        StopRoutine(mCountingDurationTimerId);
        mCountingDurationTimerId = null;
        GameAdController.Instance.PauseCountDownLongTimeNoPlayTimer();
    }

    /// <summary>Keeps the clock still until every pause has ended. Panels use <see cref="GameClockPause.PauseGameClock"/>.</summary>
    internal void BeginPause(bool startAfterwards)
    {
        // In an untouched deal, only the first move starts the clock.
        bool hasBegun = !isFirst || Game.gameMoveCount > 0;
        bool starts = startAfterwards && hasBegun || startsAfterPause || IsCountingGameDuration();
        StopCountingGameDuration();
        startsAfterPause = starts;
        pauses++;
    }

    internal void EndPause()
    {
        pauses--;
        if (startsAfterPause && !Engine.IsQuitting)
            StartCountingGameDuration();
    }

    /// <summary>
    /// The clock runs while the table can be seen, even beside another window, so that nobody thinks about the cards for free.
    /// </summary>
    protected override void OnApplicationPause(bool paused)
    {
        if (paused == isOutOfSight)
            return;
        isOutOfSight = paused;
        if (paused)
            BeginPause(startAfterwards: false);
        else
            EndPause();
    }

    /// <summary>Whether the clock is running. It stays true after a win until <see cref="StopCountingGameDuration"/> is called.</summary>
    public bool IsCountingGameDuration() => mCountingDurationTimerId != null;

    public IEnumerator CountGameDuration()
    {
        while (IsTimed)
        {
            yield return Wait.Seconds(1);
            // The second in which the deal was won is not over, and the win is recorded without it.
            if (IsTimed)
                Tick();
        }
    }

    bool IsTimed => Game.isInBlockGame || !Game.mGameCardsData.isVictory;

    void Tick()
    {
        int seconds = IsClockFrozen ? 0 : 1;
        if (Game.isInBlockGame)
            Block.BlockController.instance.AddPassTime(seconds);
        else if (Game.GetIsSolitaireGame())
            Game.gameDurationTime += seconds;
        if (
            seconds > 0
            && IsFirstDay()
            && AF_NEED_REPORT_FIRST_PLAYED_TIME_MAP.TryGetValue(++Game.gameFirstDurationTime.Value, out var milestone)
        )
            Platform.Instance.OnAFReportEvent(milestone);
        SaveGameRecordData();
        this.SendEvent(new KlondikeDurationChangeEvent(Game.gameDurationTime));
    }

    /// <summary>Whether the clock is frozen. A time limit must not run out once auto-collect is possible.</summary>
    bool IsClockFrozen =>
        !Game.isInBlockGame
        && Game.gameMode == GameMode.PushMap
        && this.GetModel<PushMapActivityModel>().GetLimitType() == (int)PushMapTaskLimitType.TimeLimit
        && GameCardRuleFunc.instance.CanAutoCollection(Game.mGameCardsData.cardsData, needDraw3: false);
}
