namespace Zanth;

/// <summary>Runs the table's per-frame updates and its coroutines: the next quick-play move and the timeout of auto-collect.</summary>
public sealed class KlondikeDelayController : Component, ICanSendEvent
{
    KlondikeLogicalController mKlondikeLogicalController = null!;
    Routine? mDelayCheckQuickPlayRoutine,
        mDelaySendVictory;

    public void SetLogicalController(KlondikeLogicalController logicalController) => mKlondikeLogicalController = logicalController;

    protected override void OnUpdate()
    {
        mKlondikeLogicalController.ServeWaiting();
        mKlondikeLogicalController.klondikeCardController.OnDraggingCards();
    }

    protected override void OnLateUpdate()
    {
        mKlondikeLogicalController.klondikePileController.CloseUpColumns();
        mKlondikeLogicalController.klondikePileController.HideCoveredCards();
        mKlondikeLogicalController.klondikePileController.ShowStockArrow();
    }

    protected override void OnEnable() => mKlondikeLogicalController?.FollowWindow(); // The window may have changed while the player was away.

    protected override void OnScreenResize() => mKlondikeLogicalController.FollowWindow();

    // ---- quick play ----

    /// <summary>
    /// Whether the game plays a card by itself in a moment. What the player asks for meanwhile follows it, so that he covers no card that was leaving.
    /// </summary>
    public bool IsQuickPlayNear => HaveCountingQuickPlay() && GameDataController.instance.CheckCanQuickPlay(withMove: false);

    /// <summary>Schedules the next quick-play check. It comes at once when the player waits for it.</summary>
    /// <param name="waitsForCards">Whether the check also waits until all cards lie still.</param>
    public void DelayCheckQuickPlay(float second, bool waitsForCards = false)
    {
        CutQuickPlay();
        if (!mKlondikeLogicalController.ShowsGame || mKlondikeLogicalController.IsHeld)
            return;
        mDelayCheckQuickPlayRoutine = StartRoutine(CheckQuickPlay(second, waitsForCards));
    }

    IEnumerator CheckQuickPlay(float delay, bool waitsForCards)
    {
        var pause = Wait.Seconds(delay);
        yield return Wait.For(() => pause.IsOver || IsPlayerWaiting);
        while (mKlondikeLogicalController.IsHeld || waitsForCards && !mKlondikeLogicalController.AreCardsStill)
            yield return null;
        mDelayCheckQuickPlayRoutine = null;
        QuickPlay();
    }

    /// <summary>Makes the next quick play, if there is one, and marks what it uncovers.</summary>
    public void QuickPlay()
    {
        if (mKlondikeLogicalController.haveStartAutoCollecting.Value || mKlondikeLogicalController.IsHeld)
            return;
        var before = UppermostCards().ConvertAll(static card => (card, place: ScreenPlace.RectOf(card.CardView)));
        if (!GameDataController.instance.CheckCanQuickPlay(withMove: true))
            return;
        var now = UppermostCards();
        var place = before.Find(one => !now.Contains(one.card)).place;
        foreach (var card in now.Except(before.Select(static one => one.card)))
            card.Uncovered = (Engine.Clock.UnscaledTime, place);
    }

    List<GameCard> UppermostCards() =>
        [
            .. Piles
                .Tables.Append(PilesType.Waste)
                .Select(mKlondikeLogicalController.klondikePileController.GetTargetBottomUpCard)
                .OfType<GameCard>(),
        ];

    bool IsPlayerWaiting =>
        mKlondikeLogicalController.HasWaitingRequests || mKlondikeLogicalController.klondikeCardController.HasWaitingDrag;

    public void CutQuickPlay()
    {
        StopRoutine(mDelayCheckQuickPlayRoutine);
        mDelayCheckQuickPlayRoutine = null;
    }

    public bool HaveCountingQuickPlay() => mDelayCheckQuickPlayRoutine is { IsOver: false };

    // ---- the win ----

    /// <summary>Starts a timeout after which an unfinished auto-collect is completed at once and the game is won.</summary>
    public void SendVictory(float delay)
    {
        CutVictory();
        mDelaySendVictory = StartRoutine(DelaySendVictory(delay));
    }

    IEnumerator DelaySendVictory(float delay)
    {
        yield return Wait.Seconds(delay);
        if (mKlondikeLogicalController.HaveReceivedVictoryEvent)
            yield break;
        Log.Warning("A cascade has not ended in time; the rest of the cards is collected at once");
        mKlondikeLogicalController.klondikePileController.CollectAtOnce();
        GameDataController.instance.ForceVictoryRightNow();
        this.SendEvent(new KlondikeGameVictoryEvent());
    }

    public void CutVictory() => StopRoutine(mDelaySendVictory);

    /// <summary>
    /// Calls back once no panel lies over the table. The game may end by itself while the player looks at the settings, and its result must
    /// neither interrupt him nor leave them over the next deal.
    /// </summary>
    public void WhenUncovered(Action call)
    {
        if (IsCovered)
            StartRoutine(AwaitUncovering(call));
        else
            call();
    }

    /// <summary>
    /// Whether a panel lies over the table. What flies from the cards then passes below it. The table's own screen takes the back key, too:
    /// for its menu, and to cut a celebration short.
    /// </summary>
    public static bool IsCovered => BackKey.Receivers.Any(static panel => panel is not MainPanel { IsMenuOpen: false });

    static IEnumerator AwaitUncovering(Action call)
    {
        while (IsCovered)
            yield return null;
        call();
    }
}
