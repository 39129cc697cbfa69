/*
 * Replays an undone operation backwards on the card views. OnUndoEvent first checks that the piles
 * hold enough cards, then picks the reversal by operation type. Each reversal edits the pile lists
 * and starts the animations in the same pass, so the lists are already final while cards still
 * fly. If the check fails, or the game is won, the undo history is cleared and the views are left
 * to RebuildIfOutOfSync.
 */
namespace Zanth;

partial class KlondikePileController
{
    /// <summary>Moves the card views back after the running game has undone an operation.</summary>
    public void OnUndoEvent(KlondikeUndoEvent e)
    {
        mKlondikeLogicalController.klondikeHintController.ResetLoopCheckAutoHint(isVisibleOperation: true);
        GameAdController.Instance.ResetCountDownShowLongTimeNoPlayAdTimer();
        var last = e.gameOperationData;
        // The reversals index from the end of the lists and would throw on a pile with too few
        // cards.
        if (!IsValidUndo(last) || Game.mGameCardsData.isVictory)
        {
            GameDataOperationController.instance.ClearOperationData();
            mKlondikeLogicalController.RebuildIfOutOfSync();
            return;
        }
        switch (last.operationType)
        {
            case OperationType.MoveCards or OperationType.QuickPlay:
                UndoMove(last);
                break;
            case OperationType.OpenStockCard:
                UndoDraw(last.operateCardCount);
                break;
            case OperationType.RecoverWaste:
                UndoRecycling();
                break;
        }
        AudioKit.PlaySound(AudioRes.GAME_UNDO);
    }

    /// <summary>Whether the view's piles hold the cards that the undo has to move back.</summary>
    bool IsValidUndo(GameOperationData last) =>
        last.operationType switch
        {
            OperationType.MoveCards or OperationType.QuickPlay => GetPileData(last.targetPileType).upCards.Count >= last.operateCardCount
                && (!last.withOpenDownCard || GetPileData(last.fromPileType).upCards.Count > 0),
            OperationType.OpenStockCard => GetPileData(PilesType.Waste).upCards.Count >= last.operateCardCount,
            OperationType.RecoverWaste => GetPileData(PilesType.Stock).downCards.Count > 0,
            _ => true,
        };

    void UndoMove(GameOperationData last)
    {
        var from = GetPileData(last.fromPileType);
        var target = GetPileData(last.targetPileType).upCards;
        // This must come before the moved cards return: the turned card is still the last up card,
        // and NextPlace counts it among the down cards.
        if (last.withOpenDownCard)
        {
            var turned = from.upCards[^1];
            from.upCards.RemoveAt(from.upCards.Count - 1);
            from.downCards.Add(turned);
            Motion.SwitchCard(turned, faceUp: false);
        }
        // With 7 up cards and 3 to move, start is 4. Cards 4 to 6 return in that order, so the
        // stacking is kept.
        int start = target.Count - last.operateCardCount;
        var cards = target.GetRange(start, last.operateCardCount);
        target.RemoveRange(start, last.operateCardCount);
        foreach (var card in cards)
        {
            // Taken before the Add, since NextPlace counts the cards already there.
            var place = NextPlace(last.fromPileType);
            from.upCards.Add(card);
            Motion.MoveCardToTargetPos(new(card, last.fromPileType, place) { needHighLayer = MoveLayer.High });
        }
        if (last.fromPileType != PilesType.Waste)
            return;
        RefreshWastePileCardPos(MoveLayer.Low);
        DelayRefreshStockCountText(100);
    }

    /// <summary>
    /// The last drawn card returns first: waste a, b, c puts a back on top of the stock, to be
    /// drawn first again.
    /// </summary>
    void UndoDraw(int count)
    {
        var waste = GetPileData(PilesType.Waste).upCards;
        // Read before the loop, which takes this card off the waste.
        bool isTopChosen = Engine.Input.Choice.Is(waste[^1].CardView);
        for (; count > 0; count--)
        {
            var card = waste[^1];
            waste.RemoveAt(waste.Count - 1);
            TurnBackToStock(card);
        }
        if (isTopChosen && waste is [.., var top])
            Engine.Input.Choice.GoTo(top.CardView);
        RefreshWastePileCardPos(MoveLayer.Low);
        DelayRefreshStockCountText(100);
    }

    /// <summary>
    /// Recycling starts only with an empty stock, so the whole stock goes back. Reading from its
    /// end restores the order: stock c, b, a becomes waste a, b, c.
    /// </summary>
    void UndoRecycling()
    {
        var stock = GetPileData(PilesType.Stock).downCards;
        var waste = GetPileData(PilesType.Waste).upCards;
        for (int i = stock.Count - 1; i >= 0; i--)
        {
            waste.Add(stock[i]);
            Motion.SwitchCard(stock[i], faceUp: true);
        }
        stock.Clear();
        RefreshWastePileCardPos(MoveLayer.High);
        DelayRefreshStockCountText(100);
    }
}
