namespace Zanth;

// This part creates the card views, for a new deal or for a resumed game.

partial class KlondikeLogicalController
{
    const int ReadyAfterDealMilliseconds = 1300,
        ReadyAfterResumeMilliseconds = 900;
    const float DealSeconds = 1;

    /// <param name="level">The deal string.</param>
    public void DealGameCards(char[] level)
    {
        UIRoot.Instance.IgnoreLatePress(); // One may have been meant for the page that has just closed.
        Hold(mDeal);
        After(DealSeconds, () => LetGo(mDeal));
        CheckOpenMainPanel();
        klondikePileController.ChangePileShowState(show: true);
        klondikePileController.AllPlaceHolderFade(1, .2f);
        for (int i = level.Length - 1; i >= 0; i--)
            PlaceCard(klondikeObjController.CreateOnGameCard(level[i].ToString()), PilesType.Stock, isUp: false, level.Length - 1 - i);

        var stock = klondikePileController.GetPileData(PilesType.Stock).downCards;
        for (int round = 0; round < Piles.Tables.Count; round++)
        for (int i = round; i < Piles.Tables.Count; i++)
            DealCard(stock[^1], Piles.Tables[i], round, delay: .04f * i, isUp: i == round);
        AudioKit.PlaySound(AudioRes.GAME_DEAL);
        klondikePileController.DelayRefreshStockCountText(600);
        klondikeHintController.StartLoopCheckAutoHint(isGameStart: true);
        klondikeGuideController.CheckGameGuide(ReadyAfterDealMilliseconds, delayShowMask: true);
        if (!Game.isSimulateLevel)
            gameWinStreakActController.CheckStreakAction(ReadyAfterDealMilliseconds);
    }

    void DealCard(GameCard card, PilesType table, int below, float delay, bool isUp)
    {
        float seconds = .2f + .025f * below;
        klondikePileController.AddCardToTargetPile(card, table, isUp);
        klondikeCardController.MoveCardToTargetPos(
            new(card, table, GameCardPosFunc.instance.GetCardPosByPileTypeAndCount(table, below, 0))
            {
                ease = Ease.InSine,
                moveTime = seconds,
                moveDelay = delay,
                needScaleTween = false,
                needHighLayer = MoveLayer.High,
            }
        );
        if (isUp)
            klondikeCardController.SwitchCard(card, faceUp: true, delay + seconds);
    }

    /// <summary>Puts a new card view at its position in a pile, without animation.</summary>
    void PlaceCard(GameCard card, PilesType pile, bool isUp, int index, int upCount = 0, int downCount = 0)
    {
        klondikePileController.AddCardToTargetPile(card, pile, isUp);
        klondikeCardController.MoveCardToTargetPos(
            new(card, pile, GameCardPosFunc.instance.GetCardPosByPileTypeAndCount(pile, downCount, upCount, index)) { moveTime = 0 }
        );
        card.Turn(isUp, seconds: 0);
    }

    /// <summary>
    /// Shows the running game, which cannot be played before <see cref="RecoverGame"/>. The roller door hides this slow work when it comes
    /// first.
    /// </summary>
    public void ShowSavedGame()
    {
        ClearGameState(isRecover: true);
        klondikeRevealController.GoOnSearching();
        foreach (var type in Piles.All)
        {
            var pile = Game.mGameCardsData.cardsData[type];
            for (int i = 0; i < pile.GetDownCount(); i++)
                PlaceCard(klondikeObjController.CreateOnGameCard(pile.downCards[i]), type, isUp: false, i, 0, i);
            for (int i = 0; i < pile.GetUpCount(); i++)
                PlaceCard(
                    klondikeObjController.CreateOnGameCard(pile.upCards[i]),
                    type,
                    isUp: true,
                    pile.GetDownCount() + i,
                    type == PilesType.Waste ? pile.GetUpCount() : i,
                    pile.GetDownCount()
                );
        }
        klondikePileController.ChangePileShowState(show: true);
        klondikePileController.RefreshStockCountText();
        klondikePileController.AllPlaceHolderFade(1, .2f);
        CheckOpenMainPanel();
    }

    /// <summary>Rebuilds all card views from the running game and lets the player go on.</summary>
    public void RecoverGame()
    {
        ShowSavedGame();
        klondikeHintController.StartLoopCheckAutoHint(isGameStart: true);
        klondikeGuideController.CheckGameGuide(ReadyAfterResumeMilliseconds, delayShowMask: true);
        if (!Game.isSimulateLevel)
            gameWinStreakActController.CheckStreakAction(ReadyAfterResumeMilliseconds);
        if (haveStartAutoCollecting.Value)
        {
            (UIKit.GetPanel(UICfg.MainPanel) as MainPanel)?.HideControlsForAutoCollect(offer: false);
            RunAutoCollection();
        }
        else
            GameDataController.instance.CheckActiveAutoCollection();
    }

    /// <summary>Turns up the cards that the win streak had uncovered when its flights were cut off. The views are left as they are.</summary>
    /// <returns>Whether there were any.</returns>
    public bool RepairInterruptedPileDataAfterResume()
    {
        bool isRepaired = false;
        foreach (var table in Piles.Tables)
            isRepaired |= GameDataController.instance.WinStreakCheckOpenPileCard(table);
        return isRepaired;
    }

    /// <summary>Rebuilds the card views if they differ from the running game, so that the player never sees a wrong position.</summary>
    internal void RebuildIfOutOfSync()
    {
        if (Game.mGameCardsData.isVictory || klondikePileController.FindDifference() is not { } difference)
            return;
        Log.Error($"The table is not like the running game; it is built anew. {difference}");
        RecoverGame();
    }

    /// <param name="isRecover">Whether the same deal is rebuilt, which keeps its auto-collect and effect flags.</param>
    public void ClearGameState(bool isRecover)
    {
        TimerManager.InstanceZanth.RemoveByObject(mDeal);
        mDeal = new();
        waiting.Clear();
        holders.Clear();
        ResetOperationCoolDown();
        CancelVictoryAni();
        klondikeRevealController.EndStep();
        gameWinStreakActController.CancelPendingStreakPresentation();
        klondikeCardController.Reset();
        klondikeObjController.ClearAllCard();
        klondikeHintController.ClearHint(hasVisibleOperation: false);
        if (!isRecover)
        {
            haveStartAutoCollecting.Value = false;
            Game.isFlopOnce.Value = false;
            GameDataController.instance.SetIsShowedFinalCardSwitchAni(false);
        }
        Game.isGameEnd = false;
        HaveReceivedVictoryEvent = false;
        GameAdController.Instance.StopCountDownLongTimeNoPlayTimer();
        klondikeDelayController.StopRoutines();
        GameDataRecordController.Instance.StopCountingGameDuration();
    }
}
