using HostGameFramework.Runtime;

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
        Hear<CheckWinningStreakEvent>(e => gameWinStreakActController.StartStreakFlyAction(e.actionData, e.fromFlyCountDic));
        HearAndVerify<KlondikeMoveCardsEventArgs>(OnKlondikeMoveCardsEvent);
        HearAndVerify<KlondikeOpenStockCardEventArgs>(_ => OnKlondikeOpenStockCardEvent());
        HearAndVerify<KlondikeUndoEvent>(klondikePileController.OnUndoEvent);
        HearAndVerify<KlondikeUseMagicWandEvent>(OnKlondikeUseMagicWandEvent);
        Hear<KlondikeGameVictoryEvent>(_ => OnKlondikeGameVictoryEvent());
        Hear<KlondikeCardOpenOrCollectEvent>(e => klondikeObjController.ShowCardEffect<CardCollectOrOpenEffect>(e.showFxInfo));

        // These events are pointer input.
        Hear<KlondikeClickCardsEventArgs>(OnKlondikeClickCardsEvent);
        Hear<KlondikeCardBeginDragEvent>(OnKlondikeCardBeginDragEvent);
        Hear<KlondikeCardEndDragEvent>(e => klondikeCardController.OnCardEndDrag(e.gameCard));
        Hear<SimulateKlondikeCardEndDragEvent>(klondikeCardController.OnSimulateCardEndDrag);
        Hear<KlondikeCommonClickEvent>(OnKlondikeCommonClickEvent);
        Hear<KlondikeCommonLayerTouchEvent>(_ => klondikeHintController.EndHint(hasVisibleOperation: false));

        // These events are the player's requests.
        Hear<KlondikeAskUndoEvent>(_ => OnKlondikeAskUndoEvent());
        Hear<KlondikeAskHintEvent>(OnKlondikeAskHintEvent);
        Hear<KlondikeHintEvent>(_ => klondikeHintController.StartHint(isAutoHint: false, isFlopHint: false));
        Hear<KlondikeAskUseMagicWandEvent>(OnKlondikeAskUseMagicWandEvent);
        Hear<KlondikeAskNewDealEvent>(e => AskDeal(DealType.NewDeal, e.entranceType));
        Hear<KlondikeAskReplayEvent>(e => AskDeal(DealType.Replay, e.entranceType));

        // These events control auto-collect and quick play.
        Hear<KlondikeStartAutoCollectionEvent>(_ => OnKlondikeStartAutoCollectionEvent());
        Hear<ResumeAutoCollectionEvent>(_ => klondikeRevealController.Resume());
        Hear<KlondikeCutQuickPlayEvent>(_ => CutQuickPlay());
        Hear<PushMapEndEvent>(_ => CutQuickPlay());

        // These events change what the table shows.
        Hear<KlondikeVictoryAniStateChangeEvent>(klondikeTouchController.OnKlondikeVictoryAniStateChangeEvent);
        Hear<GameSolutionEvent>(_ => OnGameStartSolution());
        Hear<GameSolutionAgainEvent>(_ => OnGameStartSolution());
        Hear<GameSolutionCloseEvent>(_ => OnGameSolutionCloseEvent());
        Hear<AllGameCardFadeEvent>(e => OnAllGameCardFadeEvent(e.show, e.fadeTime));
        Hear<UserSettingChangeEvent>(e => OnUserSettingChangeEvent(e.changeType));
        Hear<RefreshThemeEvent>(_ => klondikeObjController.RefreshCardTheme());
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
                RebuildIfOutOfSync();
            }
        });

    /// <summary>Whether the player may move cards.</summary>
    bool CanPlay => IsOperationCoolDown && !haveStartAutoCollecting.Value;

    void OnKlondikeDealCardsEvent(KlondikeDealCardsEventArgs e)
    {
        ClearGameState(isRecover: false);
        ShowBanner();
        DealGameCards(e.levelData);
    }

    void OnKlondikeRecoverGameEvent(KlondikeRecoverGameEvent e)
    {
        ShowBanner();
        RepairInterruptedPileDataAfterResume();
        RecoverGame();
        klondikeTaskController.CheckTaskDoneWithoutMove();
        this.SendEvent(new WebGetFlyBeeParamEvent(IsNewLevel: 0));
    }

    void OnKlondikeClearCardsEvent(KlondikeClearCardsEventArgs e)
    {
        ClearGameState(isRecover: false);
        klondikePileController.ChangePileShowState(show: false);
    }

    void OnKlondikeCommonClickEvent(KlondikeCommonClickEvent e)
    {
        klondikeHintController.EndHint(hasVisibleOperation: false);
        EndVictoryAni();
    }

    /// <summary>Blocks operations and hints until the solution playback closes.</summary>
    void OnGameStartSolution()
    {
        isShowingSolution = true;
        klondikeHintController.ClearHint(hasVisibleOperation: false);
    }

    void OnGameSolutionCloseEvent()
    {
        isShowingSolution = false;
        StartCoolDownOperation(400);
        OnAllGameCardFadeEvent(show: true, .2f);
        klondikeHintController.StartLoopCheckAutoHint(isGameStart: false);
    }

    void OnAllGameCardFadeEvent(bool show, float fadeTime)
    {
        klondikePileController.ChangStockNumShowState(show);
        foreach (var card in klondikeObjController.GetAllCurCards())
            card.SetAlpha(show ? 1 : 0, fadeTime);
        klondikePileController.AllPlaceHolderFade(show ? 1 : 0, fadeTime);
    }

    void OnUserSettingChangeEvent(SetType changeType)
    {
        if (changeType is not (SetType.LargerNum or SetType.RightHand))
            return;
        GameCardPosFunc.instance.SetHandState(IsOn(SetType.RightHand));
        klondikePileController.RefreshAllPileCardPoAndLayer(useTween: true);
        foreach (var card in klondikeObjController.GetAllCurCards())
            card.RefreshLargerText();
    }
}
