namespace Zanth;

// This part animates turning cards up, drawing, and recycling the waste.

partial class KlondikePileController
{
    /// <summary>Turns up a pile's top face-down card.</summary>
    /// <param name="delay">Seconds until the flip starts.</param>
    public void OpenPileBottomCard(PilesType targetPile, float delay = 0, bool withSound = false, Action? endFunc = null)
    {
        var pile = GetPileData(targetPile);
        if (pile.downCards is not [.., var card])
            return;
        pile.downCards.RemoveAt(pile.downCards.Count - 1);
        pile.upCards.Add(card);
        Motion.SwitchCard(card, faceUp: true, delay, done: endFunc);
        if (withSound)
            mKlondikeLogicalController.After(delay, static () => AudioKit.PlaySound(AudioRes.GAME_OPEN_CARD));
    }

    /// <summary>Flies the drawn cards to the waste and flips them on the way.</summary>
    /// <param name="endAction">Called after each card's flip.</param>
    public void OpenStockCard(Action? endAction = null)
    {
        var stock = GetPileData(PilesType.Stock).downCards;
        var waste = GetPileData(PilesType.Waste).upCards;
        bool isTopChosen = waste is [.., var top] && Engine.Input.Choice.Is(top.CardView);
        for (int count = Math.Min(Game.isDraw3 ? 3 : 1, stock.Count); count > 0; count--)
        {
            var card = stock[^1];
            stock.RemoveAt(stock.Count - 1);
            waste.Add(card);
            RefreshWastePileCardPos(topLayer: MoveLayer.High);
            Motion.SwitchCard(
                card,
                faceUp: true,
                done: () =>
                {
                    Guard.Run("Quick play after a draw", mKlondikeLogicalController.klondikeDelayController.QuickPlay);
                    // A task that asks for cards to be seen is also done by a draw.
                    mKlondikeLogicalController.klondikeTaskController.MoveCardTaskCheck();
                    endAction?.Invoke();
                }
            );
        }
        if (isTopChosen)
            Engine.Input.Choice.GoTo(waste[^1].CardView); // Enter would otherwise press a card that is covered now.
        if (GameDataController.instance.CheckCanQuickPlay(withMove: false))
            mKlondikeLogicalController.StartCoolDownOperation(400);
    }

    /// <summary>Moves the waste's cards back to the stock. The newest card ends up at the bottom.</summary>
    public void RecoveryCardsFromWasteToStock()
    {
        var waste = GetPileData(PilesType.Waste).upCards;
        while (waste is [.., var card])
        {
            waste.RemoveAt(waste.Count - 1);
            TurnBackToStock(card);
        }
    }

    void TurnBackToStock(GameCard card)
    {
        var place = NextPlace(PilesType.Stock);
        GetPileData(PilesType.Stock).downCards.Add(card);
        Motion.SwitchCard(card, faceUp: false);
        Motion.MoveCardToTargetPos(new(card, PilesType.Stock, place) { needHighLayer = MoveLayer.High });
    }

    /// <summary>Each press means one more card, also while the table is busy.</summary>
    void OnPointerDownOnStock()
    {
        if (!IsStockLocked) // Such a press must not wait, or it would answer the tutorial's next step.
            mKlondikeLogicalController.Ask(TurnStockOver);
    }

    /// <summary>Draws from the stock, or recycles the waste when the stock is empty.</summary>
    void TurnStockOver()
    {
        if (UIKit.IsOpen(UICfg.GameLosePanel))
            return; // The card before may have been the last hope, and the panel covers the stock.
        var table = mKlondikeLogicalController;
        table.klondikeHintController.EndHint(hasVisibleOperation: false);
        table.klondikeHintController.ResetLoopCheckAutoHint(isVisibleOperation: true);
        GameAdController.Instance.ResetCountDownShowLongTimeNoPlayAdTimer();
        AudioKit.PlaySound(AudioRes.GAME_OPEN_CARD);
        if (GetPileData(PilesType.Stock).downCards is [.., var top])
            this.SendEvent(new KlondikeCardTouchDownEvent(top));
        else
        {
            GameDataController.instance.RecoveryCardsFromWasteToStock();
            RecoveryCardsFromWasteToStock();
        }
        DelayRefreshStockCountText(100);
    }
}
