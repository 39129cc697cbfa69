namespace Zanth.Common;

/// <summary>
/// The display above the cards of a journey deal: the task, its progress and the remaining limit. It also triggers the limit check and
/// shows the result banners.
/// </summary>
public sealed partial class PushMapTaskPanel : Component, ICanGetModel
{
    public PushMapTaskPlate plateAbove = null!,
        plateBeside = null!;

    PushMapTaskPlate Plate => Engine.Screen.IsWide ? plateBeside : plateAbove;
    SceneObject TaskObj => Plate.Object;
    CanvasGroup TopCanvasGroup => Plate.group;
    Text LimitNumText => Plate.LimitNumText;
    public Text CardsNumText => Plate.CardsNumText;

    PushMapActivityModel Journey => this.GetModel<PushMapActivityModel>();
    GameModel Game => this.GetModel<GameModel>();
    PushMapTaskLimitType Limit => (PushMapTaskLimitType)Journey.GetLimitType();
    PushMapTaskTargetType Target => (PushMapTaskTargetType)Journey.GetTargetType();

    protected override void OnCreate()
    {
        flyTipPlace = FlyTipObj.LocalPosition;
        this.Hear<RefreshTaskInfoEvent>(e => RefreshTaskInfo(e.NeedFlyTip));
        this.Hear<KlondikeMoveCountChangeEvent>(_ => OnChange(PushMapTaskLimitType.StepLimit));
        this.Hear<KlondikeDurationChangeEvent>(_ => OnChange(PushMapTaskLimitType.TimeLimit));
        this.Hear<ShowPushMapVictoryTipEvent>(ShowVictoryTip);
        this.Hear<ShowPushMapEndTipEvent>(ShowEndTip);
        this.Hear<PushMapResetTopMenuLimitNumEvent>(_ => ShowLeft(Spent + Added));
        this.Hear<PushMapAddLimitNumEvent>(_ => CountUp());
        this.Hear<LocalizationSwitchLanguageEvent>(_ => InitInfo());
        this.Hear<UserSettingChangeEvent>(e =>
        {
            if (e.changeType == SetType.RightHand)
                InitInfo(); // The task may name a column.
        });
        RefreshTaskInfo(needFlyTip: false);
    }

    protected override void OnScreenResize()
    {
        if (!TaskObj.ActiveSelf)
            ShowPlate();
    }

    /// <summary>Shows the task of a new deal, with its introduction card.</summary>
    public void RefreshShow() => RefreshTaskInfo(needFlyTip: true);

    void RefreshTaskInfo(bool needFlyTip)
    {
        if (PushMapDataQuery.instance.CheckHasTaskLevel())
        {
            HideFlyTip();
            if (needFlyTip)
                ShowFlyTip();
        }
        ShowPlate();
    }

    void ShowPlate()
    {
        foreach (var plate in (PushMapTaskPlate[])[plateAbove, plateBeside])
            plate.Object.SetActive(plate == Plate && PushMapDataQuery.instance.IsTaskShown());
        if (!PushMapDataQuery.instance.CheckHasTaskLevel())
            return;
        InitInfo();
        TopCanvasGroup.Alpha = isTaskToCome ? 0 : 1;
    }

    void InitInfo()
    {
        bool isLimited = Limit is PushMapTaskLimitType.StepLimit or PushMapTaskLimitType.TimeLimit;
        Plate.limit.SetActive(isLimited);
        bool hasCounter = Target switch
        {
            PushMapTaskTargetType.CountToFoundation or PushMapTaskTargetType.CountColorToFoundation or PushMapTaskTargetType.SuitToFlip =>
                true,
            // The cards have to lie open together, and one of them may go back to the stock.
            PushMapTaskTargetType.NumToFlip or PushMapTaskTargetType.ColorToFlip => Journey.GetNowPushMapLevelTaskParam()[1] > 1,
            PushMapTaskTargetType.ClearTableColumn => !isLimited,
            _ => false,
        };
        Plate.counter.SetActive(hasCounter);
        Plate.LimitTaskInfoText.Value = Localization_Zanth.GetString_Zanth(
            Limit == PushMapTaskLimitType.TimeLimit ? "push_map_time_left" : "push_map_step_left"
        );
        Plate.TipInfoText.Value = GetTaskInfoStr();
        ShowLeft(Spent);
        CalCardsCount();
    }

    /// <summary>Returns the localized description of the current level's task.</summary>
    public string GetTaskInfoStr() => PushMapTaskText.Of(Journey, Game.GetLevelProgress() + 1);

    // ---- remaining limit ----

    /// <summary>The moves or seconds used so far.</summary>
    int Spent => Limit == PushMapTaskLimitType.TimeLimit ? Game.gameDurationTime : PushMapDataQuery.instance.GetLimitedMoveCount();

    /// <summary>The moves or seconds that continues have added.</summary>
    int Added => Journey.NowLevelFailCount.Value * Journey.GetVideoReward();

    void ShowLeft(int spent) => LimitNumText.Value = Limit == PushMapTaskLimitType.TimeLimit ? GetLeftTime(spent) : GetLeftStep(spent);

    string GetLeftStep(int step) => $"{LeftAfter(step)}";

    string GetLeftTime(int time) => TimeUtils_Zanth.FormatTwoTime_Zanth(LeftAfter(time));

    int LeftAfter(int spent) => Math.Max(0, Journey.GetAllowance() - spent);

    void OnChange(PushMapTaskLimitType watched)
    {
        // The hidden display goes on listening during free deals, which have no limit.
        if (!PushMapDataQuery.instance.CheckHasTaskLevel())
            return;
        if (Limit == watched)
        {
            Engine.Tweens.Kill(LimitNumText); // The number may still be counting up after a continue.
            ShowLeft(Spent);
            PushMapDataTaskController.instance.CheckPushMapTaskFailed();
        }
        CalCardsCount();
    }

    /// <summary>Animates the remaining limit from its value before the continues to its current value.</summary>
    void CountUp()
    {
        Engine.Tweens.Kill(LimitNumText);
        int before = Spent + Added;
        ValueTweens.Run(LimitNumText, () => before, ShowLeft, Spent, CountUpSeconds).From(before);
    }

    // ---- task progress ----

    void CalCardsCount()
    {
        int[] p = Journey.GetNowPushMapLevelTaskParam();
        int goal = p.Length > 1 ? p[1] : 0;
        int count = CountOf(goal, p);
        CardsNumText.Value =
            Target == PushMapTaskTargetType.ClearTableColumn ? Localization_Zanth.Format("push_map_cards_left", count) : $"{count}/{goal}";
    }

    /// <summary>Returns the number of cards to display. A won deal reports the goal, because its piles have been cleared.</summary>
    int CountOf(int goal, int[] p) =>
        Target switch
        {
            PushMapTaskTargetType.ClearTableColumn => Cards.GetValueOrDefault((PilesType)goal)?.GetTotalCount() ?? 0,
            _ when Game.mGameCardsData.isVictory => goal,
            PushMapTaskTargetType.CountToFoundation => CountUpCards(Piles.Foundations, static _ => true),
            PushMapTaskTargetType.CountColorToFoundation => CountUpCards(Piles.Foundations, card => card.suitValue % 2 == p[2]),
            PushMapTaskTargetType.SuitToFlip or PushMapTaskTargetType.NumToFlip or PushMapTaskTargetType.ColorToFlip => CountUpCards(
                [.. Piles.Tables, .. Piles.Foundations, PilesType.Waste],
                card => Journey.GetTargetTaskHandle().IsTargetCard(card.cardIndexId)
            ),
            _ => 0,
        };

    Dictionary<PilesType, PileCardData> Cards => Game.mGameCardsData.cardsData;

    int CountUpCards(IEnumerable<PilesType> piles, Func<CardData, bool> counts) => piles.Sum(pile => Cards[pile].upCards.Count(counts));
}
