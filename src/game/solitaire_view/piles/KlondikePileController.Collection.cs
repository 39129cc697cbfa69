namespace Zanth;

// Auto-collect flies the cards of a decided game to their foundations, aces first, at shrinking intervals.

partial class KlondikePileController
{
    const float FlightSeconds = .5833333f,
        VictoryMarginSeconds = 2.05f,
        GlowSeconds = 2.25f;
    const float GlowDelaySeconds = .15f;

    /// <summary>Whether auto-collect was interrupted and must be resumed.</summary>
    bool mHaveBeenCutAutoCollection;

    /// <summary>Returns the seconds between the previous card's start and that of a card of this value.</summary>
    public static float GetCollectCardDurationTime(int x) => MathF.Exp(-.05f * x) * .06666667f + .016666668f;

    /// <summary>Returns the suit of each foundation. Empty foundations get the remaining suits.</summary>
    public List<CardSuit> GetCurAutoCollectionSuitOrder()
    {
        List<CardSuit> order = [CardSuit.Club, CardSuit.Heart, CardSuit.Spade, CardSuit.Diamond];
        for (int i = 0; i < order.Count; i++)
        {
            if (GetTargetBottomUpCard(Piles.Foundations[i]) is not { } top)
                continue;
            int at = order.IndexOf((CardSuit)top.GetCardData().suitValue);
            (order[i], order[at]) = (order[at], order[i]);
        }
        return order;
    }

    /// <summary>Starts auto-collect by scheduling the flights of all cards that are not on the foundations yet.</summary>
    public void StartAutoCollection()
    {
        mKlondikeLogicalController.haveStartAutoCollecting.Value = true;
        mHaveBeenCutAutoCollection = mKlondikeLogicalController.IsHeld;
        if (mHaveBeenCutAutoCollection)
            return;
        int delay = 0;
        foreach (var (card, foundation, value) in ToCollect())
        {
            delay += (int)MathF.Round(GetCollectCardDurationTime(value) * 1000);
            Motion.DelayMoveCardToTargetPos(delay, card, () => Flight(card, foundation, value));
        }
        DelayShowVictory(delay / 1000f + VictoryMarginSeconds);
    }

    /// <summary>Wins the game after the delay, even if some flights have not ended by then.</summary>
    void DelayShowVictory(float delay) => mKlondikeLogicalController.klondikeDelayController.SendVictory(delay);

    /// <summary>The cards that are not on the foundations, in the order in which they go there.</summary>
    List<(GameCard card, PilesType foundation, int value)> ToCollect()
    {
        var suits = GetCurAutoCollectionSuitOrder();
        var cards = new List<(GameCard, PilesType, int)>();
        for (int value = 0; value < GameCardFunc.CardsOfSuit; value++)
        for (int i = 0; i < suits.Count; i++)
        {
            var id = GameCardFunc.instance.GetCardIdBySuitAndValue((int)suits[i], value);
            var card = mKlondikeLogicalController.klondikeObjController.GetCurGameCardByCardId(id)!;
            if (!GetPileData(Piles.Foundations[i]).upCards.Contains(card))
                cards.Add((card, Piles.Foundations[i], value));
        }
        return cards;
    }

    ViewMoveCardData Flight(GameCard card, PilesType foundation, int value)
    {
        // In the journey any card may win the level, so the game data changes at take-off; in normal and daily games it changes on landing.
        bool changesOnLanding = Game.gameMode is GameMode.Normal or GameMode.Daily;
        var from = card.CurBelongPileType;
        return new(card, foundation, GameCardPosFunc.instance.GetCardPosByPileTypeAndCount(foundation, 0, value))
        {
            moveTime = FlightSeconds,
            needHighLayer = MoveLayer.High,
            forceCheckVictory = true,
            forAutoCollect = true,
            startAction = () =>
            {
                if (!changesOnLanding)
                    CollectData(moveDataFirst: true);
                TakeOff(card, from, foundation);
                mKlondikeLogicalController.After(GlowDelaySeconds, () => ShowGlow(foundation, value));
            },
            moveEndAction = () =>
            {
                if (changesOnLanding)
                    CollectData(moveDataFirst: false);
                mKlondikeLogicalController.klondikeTaskController.CheckTaskRelatedCardJump(card, foundation);
            },
        };

        void CollectData(bool moveDataFirst) =>
            GameDataController.instance.AutoCollectionMoveCard(foundation, from, card.GetCardData().cardId, moveDataFirst);
    }

    void TakeOff(GameCard card, PilesType from, PilesType foundation)
    {
        card.Turn(faceUp: true, seconds: 0);
        RemoveCardFromTargetPile(card, from);
        GetPileData(foundation).upCards.Add(card);
        RefreshTargetPileCardPosAndLayer(from);
        DelayRefreshStockCountText(100);
    }

    void ShowGlow(PilesType foundation, int place) =>
        this.SendEvent(new KlondikeCardOpenOrCollectEvent(ShowCardEffectInfo.Glow(foundation, place, GlowSeconds, new())));

    /// <summary>Puts all remaining cards on their foundations without animation.</summary>
    internal void CollectAtOnce()
    {
        Motion.RemoveAllDelayMove();
        Motion.StopAllCardMoveTween();
        foreach (var (card, foundation, value) in ToCollect())
        {
            RemoveCardFromTargetPile(card, card.CurBelongPileType);
            GetPileData(foundation).upCards.Insert(value, card);
            card.Turn(faceUp: true, seconds: 0);
        }
        RefreshAllPileCardPoAndLayer(useTween: false);
    }

    // ---- pausing and resuming ----

    /// <summary>Interrupts auto-collect, also one that is about to start. Cards in flight still land; the others wait for the resume.</summary>
    public void CutAutoCollection()
    {
        if (mHaveBeenCutAutoCollection || !mKlondikeLogicalController.haveStartAutoCollecting.Value)
            return;
        mHaveBeenCutAutoCollection = true;
        Motion.RemoveAllDelayMove();
        mKlondikeLogicalController.klondikeDelayController.CutVictory();
    }

    public void CheckResumeAutoCollection()
    {
        if (!mHaveBeenCutAutoCollection)
            return;
        mHaveBeenCutAutoCollection = false;
        if (!mKlondikeLogicalController.HaveReceivedVictoryEvent) // A level may be won before all cards are up.
            StartAutoCollection();
    }
}
