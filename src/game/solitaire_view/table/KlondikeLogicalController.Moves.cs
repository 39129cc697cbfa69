namespace Zanth;

// These event listeners move the card views after the running game has changed.

partial class KlondikeLogicalController
{
    void OnKlondikeMoveCardsEvent(KlondikeMoveCardsEventArgs e)
    {
        var from = klondikePileController.GetPileData(e.fromPileType).upCards;
        var target = klondikePileController.GetPileData(e.targetPileType).upCards;
        int start = from.FindIndex(card => card.CardIndexId == e.cardIndexId);
        if (start < 0 || start + e.moveCount > from.Count)
            return;
        var cards = from.GetRange(start, e.moveCount);
        from.RemoveRange(start, e.moveCount);
        foreach (var card in cards)
        {
            var place = klondikePileController.NextPlace(e.targetPileType);
            target.Add(card);
            klondikeCardController.MoveCardToTargetPos(
                new(card, e.targetPileType, place)
                {
                    needHighLayer = e.fromPileType == PilesType.Waste ? MoveLayer.High : MoveLayer.Low,
                    moveEndAction = () =>
                    {
                        klondikeTaskController.MoveCardTaskCheck();
                        if (e.targetPileType.IsFoundation())
                            klondikeTaskController.CheckTaskSuccessAndRelatedCardJump(card, e.targetPileType);
                    },
                }
            );
            CheckCardJumpCoolDown(card, e.targetPileType);
        }
        if (!e.targetPileType.IsFoundation())
            AudioKit.PlaySound(AudioRes.GAME_OPEN_CARD);
        if (e.fromPileType == PilesType.Waste)
            klondikePileController.RefreshWastePileCardPos(MoveLayer.Low);
        if (e.fromPileType.IsFoundation() && e.targetPileType.IsTable())
            CutQuickPlay(); // It would take the card back at once, also when an earlier move has scheduled it.
        else if (!e.needShowEffect)
        {
            // A card of the journey's task hops after it has landed. The next one cuts that short only when the player is in a hurry.
            bool hops = e.targetPileType.IsFoundation() && NeedsShake(e.cardIndexId, e.targetPileType);
            klondikeDelayController.DelayCheckQuickPlay(hops ? KlondikeTaskController.HopSeconds : .2f);
        }
        klondikeGuideController.CheckNextGameGuide(750);
    }

    /// <summary>Blocks operations when the last card of the journey's task is on its way, so that nothing undoes it before the level is won.</summary>
    public void CheckCardJumpCoolDown(GameCard tempCard, PilesType targetPile)
    {
        if (klondikeTaskController.IsTaskRelatedCardNeedJump(tempCard, targetPile) && PushMapDataQuery.instance.IsTaskDone())
            StartCoolDownOperation(850);
    }

    void OnKlondikeUndoEvent(KlondikeUndoEvent e) => klondikePileController.OnUndoEvent(e);

    void OnKlondikeUseMagicWandEvent(KlondikeUseMagicWandEvent e)
    {
        klondikePileController.OnUseMagicWand(e.useMagicWandData);
        StartCoolDownOperation(1000);
    }

    bool NeedsShake(int card, PilesType pile) =>
        Game.gameMode == GameMode.PushMap && PushMapDataQuery.instance.NeedShakePushMapTaskTargetCard(card, pile);

    /// <summary>Flips the uncovered card. If that makes auto-collect possible, input is blocked until the celebration ends.</summary>
    void OnKlondikePileOpenCardEvent(KlondikePileOpenCardEventArgs e)
    {
        if (e.needShowEffect)
        {
            StartCoolDownOperation(4000);
            Hold(nameof(NeedShowEffect));
        }
        klondikePileController.OpenPileBottomCard(
            e.openCardPile,
            e.waitRefreshPileTime / 1000f,
            withSound: e.needShowEffect,
            endFunc: !e.needShowEffect
                ? null
                : () =>
                {
                    ResetOperationCoolDown();
                    klondikeDelayController.DelayCheckQuickPlay(.01f);
                }
        );
    }

    void OnKlondikeOpenStockCardEvent(KlondikeOpenStockCardEventArgs e)
    {
        bool hasHint = Game.isFlopOnce.Value && GameCardRuleFunc.instance.GetWasteHintDatas(Game.mGameCardsData.cardsData).Count > 0;
        klondikePileController.OpenStockCard(() =>
        {
            if (hasHint && Game.isFlopOnce.Value)
                klondikeHintController.StartHint(isAutoHint: true, isFlopHint: true);
        });
        klondikeGuideController.CheckNextGameGuide(750);
    }

    void OnComboOpenOrCollectEvent(KlondikeCardOpenOrCollectEvent e) =>
        klondikeObjController.ShowCardEffect<CardCollectOrOpenEffect>(e.showFxInfo);

    void PlayStreakAction(CheckWinningStreakEvent e) => gameWinStreakActController.StartStreakFlyAction(e.actionData, e.fromFlyCountDic);
}
