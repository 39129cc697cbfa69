using Tovak.Framework.Audio;
using Zanth.Common;

namespace Zanth;

// Turning cards up, drawing, and turning the waste over.

partial class KlondikePileController
{
    /// <summary>Turns up a pile's next card.</summary>
    /// <param name="delay">Seconds.</param>
    public void OpenPileBottomCard(PilesType targetPile, float delay = 0, bool withSound = false, Action? endFunc = null)
    {
        var pile = GetPileData(targetPile);
        if (pile.downCards is not [.., var card])
            return;
        pile.downCards.RemoveAt(pile.downCards.Count - 1);
        pile.upCards.Add(card);
        Motion.SwitchCard(card, true, delay, done: endFunc);
        if (withSound)
            AudioKit.PlaySound(AudioRes.GAME_OPEN_CARD);
    }

    /// <summary>The drawn cards fly to the waste and turn on their way.</summary>
    /// <param name="endAction">After each card.</param>
    public void OpenStockCard(Action? endAction = null)
    {
        var (stock, waste) = (GetPileData(PilesType.Stock).downCards, GetPileData(PilesType.Waste).upCards);
        for (int count = Math.Min(Game.isDraw3 ? 3 : 1, stock.Count); count > 0; count--)
        {
            var card = stock[^1];
            stock.RemoveAt(stock.Count - 1);
            waste.Add(card);
            RefreshWastePileCardPos(topLayer: MoveLayer.High);
            Motion.SwitchCard(
                card,
                true,
                done: () =>
                {
                    if (!mKlondikeLogicalController.haveStartAutoCollecting.Value)
                        Guard.Run("Quick play after a draw", static () => GameDataController.instance.CheckCanQuickPlay(withMove: true));
                    // A task that asks for cards to be seen is also done by a draw.
                    mKlondikeLogicalController.klondikeTaskController.MoveCardTaskCheck();
                    endAction?.Invoke();
                }
            );
        }
        if (GameDataController.instance.CheckCanQuickPlay(withMove: false))
            mKlondikeLogicalController.StartCoolDownOperation(400);
    }

    /// <summary>The waste is the stock again: its newest card comes to lie lowest.</summary>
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
        Motion.SwitchCard(card, false);
        Motion.MoveCardToTargetPos(new(card, PilesType.Stock, place) { needHighLayer = MoveLayer.High });
    }

    /// <summary>Of the beginner's guide: in the others, the stock does not answer.</summary>
    const int DrawStep = 4;

    /// <summary>The player draws, or turns the waste over.</summary>
    void OnPointerDownOnStock()
    {
        var table = mKlondikeLogicalController;
        if (
            table.haveStartAutoCollecting.Value
            || Game.mGameCardsData.isVictory
            || !table.IsOperationCoolDown
            || table.klondikeGuideController.mCurGameGuideId.Value is > 0 and not DrawStep
        )
            return;
        table.klondikeHintController.EndHint(false);
        table.klondikeHintController.ResetLoopCheckAutoHint(true);
        GameAdController.Instance.ResetCountDownShowLongTimeNoPlayAdTimer();
        AudioKit.PlaySound(AudioRes.GAME_OPEN_CARD);
        if (GetPileData(PilesType.Stock).downCards.Count > 0)
        {
            GameDataController.instance.ResetLevelComboCommand();
            GameDataController.instance.OpenStockCard();
        }
        else
        {
            GameDataController.instance.RecoveryCardsFromWasteToStock();
            RecoveryCardsFromWasteToStock();
        }
        DelayRefreshStockCountText(100);
    }
}
