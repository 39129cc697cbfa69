/*
 * Turns game events into calls on the table and its controllers. Listen registers the handlers
 * through Hear, which keeps an exception from reaching the sender, or through HearAndVerify, which
 * also compares the card views with the running game afterwards. Dealing, resuming and clearing
 * each pass through ClearGameState, so that old timers, holds and views are gone before new ones
 * come. Other handlers pass requests on to the hint, reveal and quick-play controllers, or refresh
 * how the cards look.
 */
namespace Zanth;

partial class KlondikeLogicalController
{
    void Listen()
    {
        // These events report changes of the running game.
        Hear<KlondikeDealCardsEventArgs>(OnKlondikeDealCardsEvent);
        Hear<KlondikeRecoverGameEvent>(OnKlondikeRecoverGameEvent);
        Hear<KlondikeClearCardsEventArgs>(OnKlondikeClearCardsEvent);
        Hear<KlondikePileOpenCardEventArgs>(OnKlondikePileOpenCardEvent);
        // The aces and twos already lie in the foundations of the saved game when this event
        // comes, so only the views are left to follow.
        Hear<CheckWinningStreakEvent>(PlayStreakAction);
        HearAndVerify<KlondikeMoveCardsEventArgs>(OnKlondikeMoveCardsEvent);
        HearAndVerify<KlondikeOpenStockCardEventArgs>(OnKlondikeOpenStockCardEvent);
        HearAndVerify<KlondikeUndoEvent>(OnKlondikeUndoEvent);
        HearAndVerify<KlondikeUseMagicWandEvent>(OnKlondikeUseMagicWandEvent);
        Hear<KlondikeGameVictoryEvent>(OnKlondikeGameVictoryEvent);
        Hear<KlondikeCardOpenOrCollectEvent>(OnComboOpenOrCollectEvent);

        // These events are pointer input.
        Hear<KlondikeClickCardsEventArgs>(OnKlondikeClickCardsEvent);
        Hear<KlondikeCardTouchDownEvent>(OnKlondikeCardTouchDownEvent);
        Hear<KlondikeCardBeginDragEvent>(OnKlondikeCardBeginDragEvent);
        Hear<KlondikeCardEndDragEvent>(OnKlondikeCardEndDragEvent);
        Hear<SimulateKlondikeCardEndDragEvent>(OnSimulateKlondikeCardEndDragEvent);
        Hear<KlondikeCommonClickEvent>(OnKlondikeCommonClickEvent);
        Hear<KlondikeCommonLayerTouchEvent>(OnKlondikeCommonLayerTouchEvent);

        // These events are the player's requests.
        Hear<KlondikeAskUndoEvent>(OnKlondikeAskUndoEvent);
        Hear<KlondikeAskHintEvent>(OnKlondikeAskHintEvent);
        Hear<KlondikeHintEvent>(OnKlondikeHintEvent);
        Hear<KlondikeAskUseMagicWandEvent>(OnKlondikeAskUseMagicWandEvent);
        Hear<KlondikeAskNewDealEvent>(OnKlondikeAskNewDealEvent);
        Hear<KlondikeAskReplayEvent>(OnKlondikeAskReplayEvent);

        // These events control auto-collect and quick play.
        Hear<KlondikeStartAutoCollectionEvent>(OnKlondikeStartAutoCollectionEvent);
        Hear<ResumeAutoCollectionEvent>(OnResumeAutoCollectionEvent);
        Hear<KlondikeAskQuickPlayEvent>(OnKlondikeAskQuickPlayEvent);
        Hear<KlondikeCutQuickPlayEvent>(CutQuickPlayEvent);
        Hear<PushMapEndEvent>(OnPushMapEndEvent);

        // These events change what the table shows.
        Hear<KlondikeVictoryAniStateChangeEvent>(klondikeTouchController.OnKlondikeVictoryAniStateChangeEvent);
        Hear<GameSolutionEvent>(OnGameStartSolution);
        Hear<GameSolutionAgainEvent>(OnGameStartSolution);
        Hear<GameSolutionCloseEvent>(OnGameSolutionCloseEvent);
        Hear<AllGameCardFadeEvent>(OnAllGameCardFadeEvent);
        Hear<UserSettingChangeEvent>(OnUserSettingChangeEvent);
        Hear<RefreshThemeEvent>(OnRefreshThemeEvent);
    }

    /// <summary>Registers an event listener that logs its exceptions, so that the sender can finish changing the running game.</summary>
    void Hear<T>(Action<T> handler) => this.RegisterEvent<T>(e => Guard.Run(typeof(T).Name, () => handler(e)));

    /// <summary>Registers an event listener that moves card views, and checks afterwards that they match the running game.</summary>
    void HearAndVerify<T>(Action<T> handler) =>
        Hear<T>(e =>
        {
            try
            {
                handler(e);
            }
            finally
            {
                // This runs even when the handler throws; the exception then goes on to the guard
                // in Hear. If a view differs from its pile, RecoverGame builds the whole table
                // anew, which also cuts off running card flights.
                RebuildIfOutOfSync();
            }
        });

    void OnKlondikeDealCardsEvent(KlondikeDealCardsEventArgs e)
    {
        // Clearing must come before the deal, because it drops all holders and the deal then puts
        // its own hold on the table. Passing false also resets the auto-collect flag, which a
        // resumed game keeps.
        ClearGameState(isRecover: false);
        ShowBanner();
        DealGameCards(e.levelData);
    }

    void OnKlondikeRecoverGameEvent(KlondikeRecoverGameEvent e)
    {
        ShowBanner();
        // The repair changes only the piles' data, so it must precede RecoverGame, which creates
        // the views from that data.
        RepairInterruptedPileDataAfterResume();
        RecoverGame();
        klondikeTaskController.CheckTaskDoneWithoutMove();
        PushMapDataTaskController.instance.RepeatOffer();
        // The program may have ended after the last card had turned up, a moment before quick play.
        if (GameDataController.instance.CollectsAllByItself)
            this.SendEvent(new KlondikeStartAutoCollectionEvent());
        this.SendEvent(new WebGetFlyBeeParamEvent(IsNewLevel: 0));
    }

    void OnKlondikeClearCardsEvent(KlondikeClearCardsEventArgs e)
    {
        ClearGameState(isRecover: false);
        klondikePileController.ChangePileShowState(show: false);
    }

    void OnKlondikeCommonClickEvent(KlondikeCommonClickEvent e)
    {
        // A tap beside the cards has already ended the hint through KlondikeCommonLayerTouchEvent,
        // which is sent first. What this event adds is the end of the victory animation.
        klondikeHintController.EndHint(hasVisibleOperation: false);
        EndVictoryAni();
    }

    void OnKlondikeCommonLayerTouchEvent(KlondikeCommonLayerTouchEvent e) => klondikeHintController.EndHint(hasVisibleOperation: false);

    void OnResumeAutoCollectionEvent(ResumeAutoCollectionEvent e) => klondikeRevealController.Resume();

    void OnKlondikeAskQuickPlayEvent(KlondikeAskQuickPlayEvent e)
    {
        // A running countdown is kept, since DelayCheckQuickPlay would cut it and begin again.
        // Asked at 0 and again at 0.1 seconds, the pause still ends at 0.2 and not at 0.3.
        if (!klondikeDelayController.HaveCountingQuickPlay())
            klondikeDelayController.DelayCheckQuickPlay(.2f, waitsForCards: true);
    }

    void CutQuickPlayEvent(KlondikeCutQuickPlayEvent e) => CutQuickPlay();

    void OnPushMapEndEvent(PushMapEndEvent e) => CutQuickPlay();

    /// <summary>
    /// Being generic, this one method serves both GameSolutionEvent and GameSolutionAgainEvent.
    /// </summary>
    void OnGameStartSolution<T>(T e) => klondikeHintController.ClearHint(hasVisibleOperation: false);

    void OnGameSolutionCloseEvent(GameSolutionCloseEvent e)
    {
        // The 400 ms outlast the fade of 0.2 seconds below, so the cards are fully visible again
        // before the cooldown ends.
        StartCoolDownOperation(400);
        this.SendEvent(new AllGameCardFadeEvent(show: true, fadeTime: .2f)); // The buttons that faded with the cards come back too.
        klondikeHintController.StartLoopCheckAutoHint(isGameStart: false);
    }

    void OnAllGameCardFadeEvent(AllGameCardFadeEvent e)
    {
        float alpha = e.show ? 1 : 0;
        foreach (var card in klondikeObjController.GetAllCurCards())
            KlondikeCardController.SetCardAlpha(card.CardView, alpha, e.fadeTime);
        klondikePileController.AllPlaceHolderFade(alpha, e.fadeTime);
    }

    void OnRefreshThemeEvent(RefreshThemeEvent e) => klondikeObjController.RefreshCardTheme();

    void OnUserSettingChangeEvent(UserSettingChangeEvent e)
    {
        // A decided game is collected by quick play, or on request without it.
        if (e.changeType == SetType.QuickPlay && !Game.mGameCardsData.IsOver)
        {
            GameDataController.instance.CheckActiveAutoCollection();
            // Unlike a quick-play request, this replaces a running countdown and does not wait for
            // the cards to lie still. While the table is held or not shown, it only cuts the
            // countdown.
            klondikeDelayController.DelayCheckQuickPlay(.2f);
        }
        // Other settings, QuickPlay included, end here. Either of these two refreshes both the
        // card positions and the larger text.
        if (e.changeType is not (SetType.LargerNum or SetType.RightHand))
            return;
        klondikePileController.RefreshAllPileCardPoAndLayer(useTween: true);
        foreach (var card in klondikeObjController.GetAllCurCards())
            card.RefreshLargerText();
    }
}
