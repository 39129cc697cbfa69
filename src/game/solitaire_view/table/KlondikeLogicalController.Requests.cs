namespace Zanth;

partial class KlondikeLogicalController
{
    void OnKlondikeClickCardsEvent(KlondikeClickCardsEventArgs e)
    {
        if (!IsMeantForTheOneAbove(e.gameCard, Engine.Input.Touch))
            AskFor(e.gameCard, () => OnTap(e));
    }

    /// <summary>Whether a press on the card was meant for one that has just left by itself. Who has chosen the card with the keyboard means it.</summary>
    static bool IsMeantForTheOneAbove(GameCard card, Vector2 pressed) =>
        Engine.Clock.UnscaledTime - card.Uncovered.Time <= Input.ReactionSeconds
        && card.Uncovered.Place.Contains(pressed)
        && !Engine.Input.Choice.Is(card.CardView);

    void OnTap(KlondikeClickCardsEventArgs e)
    {
        klondikeHintController.EndHint(hasVisibleOperation: false);
        klondikeCardController.OnKlondikeClickCardsEvent(e);
    }

    void OnKlondikeCardBeginDragEvent(KlondikeCardBeginDragEvent e)
    {
        if (!IsMeantForTheOneAbove(e.gameCard, e.touchPos))
            klondikeCardController.OnCardBeginDrag(e.gameCard, e.touchPos);
    }

    void OnKlondikeCardEndDragEvent(KlondikeCardEndDragEvent e) => klondikeCardController.OnCardEndDrag(e.gameCard, e.isCancelled);

    void OnSimulateKlondikeCardEndDragEvent(SimulateKlondikeCardEndDragEvent e) => klondikeCardController.OnSimulateCardEndDrag(e);

    /// <summary>Draws when a card of the stock is touched.</summary>
    void OnKlondikeCardTouchDownEvent(KlondikeCardTouchDownEvent e)
    {
        if (e.gameCard.CurBelongPileType != PilesType.Stock || !CanPlay || klondikeGuideController.LocksStock)
            return;
        GameDataController.instance.ResetLevelComboCommand();
        GameDataController.instance.OpenStockCard();
    }

    void OnKlondikeAskHintEvent(KlondikeAskHintEvent e) => Ask(ShowHint);

    void ShowHint()
    {
        klondikeHintController.StartHint(isAutoHint: false, isFlopHint: false);
        GameDataRecordController.Instance.AddHintCount();
    }

    /// <summary>Shows a hint that the statistics do not count.</summary>
    void OnKlondikeHintEvent(KlondikeHintEvent e) => klondikeHintController.StartHint(isAutoHint: false, isFlopHint: false);

    void OnKlondikeAskUseMagicWandEvent(KlondikeAskUseMagicWandEvent e)
    {
        if (TakesWand)
            GameDataController.instance.UseMagicWand(e.moveType);
    }

    void OnKlondikeAskUndoEvent(KlondikeAskUndoEvent e)
    {
        // More cards would go up only to come back, unless something else that the player has asked for comes first.
        if (!HasWaitingRequests && GameDataOperationController.instance.LastStep().Any())
            CutQuickPlay();
        Ask(GameDataOperationController.instance.UndoOperation, isBusy: () => IsLastStepMoving);
    }

    bool IsLastStepMoving =>
        GameDataOperationController
            .instance.LastStep()
            .SelectMany(static one => (PilesType[])[one.fromPileType, one.targetPileType])
            .Any(pile => HaveMovingCard(klondikePileController.GetPileData(pile).upCards));

    void OnKlondikeAskNewDealEvent(KlondikeAskNewDealEvent e) => AskDeal(DealType.NewDeal, e.entranceType);

    void OnKlondikeAskReplayEvent(KlondikeAskReplayEvent e) => AskDeal(DealType.Replay, e.entranceType);

    public bool CanLeaveDeal =>
        !HaveMovingCard() && !haveStartAutoCollecting.Value && !NeedShowEffect && !klondikeDelayController.HaveCountingQuickPlay();

    /// <summary>Whether the last cards bring themselves in. While the player searches a picture they wait, and that can take minutes.</summary>
    public bool IsBringingIn => haveStartAutoCollecting.Value && StripDataQuery.instance.GetCurStripMagnifierState() == 0;

    void AskDeal(DealType dealType, DealEntrance entrance)
    {
        if (CanLeaveDeal)
            GameDataDealController.instance.AskDeal(dealType, GameMode.PushMap, entrance);
    }

    /// <summary>
    /// Starts auto-collect, once per deal. The rules are checked again, since an undo may have happened after the button appeared.
    /// </summary>
    void OnKlondikeStartAutoCollectionEvent(KlondikeStartAutoCollectionEvent e)
    {
        if (
            haveStartAutoCollecting.Value
            || Game.mGameCardsData.isVictory
            || !GameCardRuleFunc.instance.CanAutoCollection(Game.mGameCardsData.cardsData, Game.isDraw3)
        )
            return;
        RunAutoCollection();
    }

    void RunAutoCollection()
    {
        Game.ReCordKlondikeOperation(PilesType.Unknown, PilesType.Unknown, 1, MoveType.AutoCollection);
        klondikeDelayController.CutQuickPlay();
        klondikePileController.StartAutoCollection();
    }
}
