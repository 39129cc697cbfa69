namespace Zanth;

partial class KlondikePileController
{
    const float PositionEpsilon = 1e-10f,
        RedirectSeconds = .3f,
        CompressSeconds = .2f;

    public void RefreshTargetPileCardPosAndLayer(
        PilesType targetPile,
        float delay = 0,
        MoveLayer needHighLayer = MoveLayer.None,
        bool needSound = true,
        float tweenTime = .3f
    )
    {
        if (targetPile == PilesType.Waste)
            RefreshWastePileCardPos(needHighLayer, delay);
        else if (targetPile == PilesType.Stock)
            RefreshStockPileCardPosAndLayer(delay);
        else
            RefreshPileCardPosAndLayer(targetPile, delay, needSound: needSound, tweenTime: tweenTime);
    }

    /// <summary>Stacks the stock's resting cards at once.</summary>
    public void RefreshStockPileCardPosAndLayer(float delay = 0) => RefreshPileCardPosAndLayer(PilesType.Stock, delay, tweenTime: 0);

    /// <summary>Moves each card of the pile to its position, unless it is there or already on its way.</summary>
    /// <param name="tweenTime">
    /// The duration in seconds. 0 places resting cards at once; cards flying elsewhere are still redirected smoothly.
    /// </param>
    public void RefreshPileCardPosAndLayer(
        PilesType targetPile,
        float delay = 0,
        bool useScale = false,
        bool needSound = true,
        float tweenTime = .3f
    )
    {
        var pile = GetPileData(targetPile);
        for (int i = 0; i < pile.downCards.Count + pile.upCards.Count; i++)
        {
            var (card, place) = CardAndPosition(targetPile, pile, i);
            if (IsAtOrMovingTo(card, place))
                card.SetSortingGroupIndex(i);
            else
                Motion.MoveCardToTargetPos(
                    new(card, targetPile, place)
                    {
                        moveTime = card.IsMoving ? Math.Max(tweenTime, RedirectSeconds) : tweenTime,
                        moveDelay = delay,
                        needScaleTween = useScale,
                        needSound = needSound,
                    }
                );
        }
    }

    /// <summary>
    /// Moves resting cards when their column's spacing has changed. It runs every frame, so flying cards follow once they have landed.
    /// </summary>
    internal void CloseUpColumns()
    {
        for (var table = PilesType.Table1; table <= PilesType.Table7; table++)
        {
            var pile = GetPileData(table);
            for (int i = 1; i < pile.downCards.Count + pile.upCards.Count; i++)
            {
                var (card, place) = CardAndPosition(table, pile, i);
                if (IsAtRest(card) && !IsAtOrMovingTo(card, place))
                    Motion.MoveCardToTargetPos(
                        new(card, table, place)
                        {
                            moveTime = CompressSeconds,
                            needScaleTween = false,
                            keepsHint = true,
                        }
                    );
            }
        }
    }

    /// <summary>Returns the card at an index from the bottom of a pile, and the position where it belongs.</summary>
    static (GameCard card, Vector3 place) CardAndPosition(PilesType type, GamePileData pile, int index)
    {
        int down = pile.downCards.Count;
        return (
            index < down ? pile.downCards[index] : pile.upCards[index - down],
            GameCardPosFunc.instance.GetCardPosByPileTypeAndCount(
                type,
                Math.Min(index, down),
                type == PilesType.Waste ? pile.upCards.Count : Math.Max(index - down, 0),
                index
            )
        );
    }

    bool IsAtOrMovingTo(GameCard card, Vector3 place) =>
        card.IsMoving
            ? card.Destination == place
            : Vector3.DistanceSquared(card.Transform.LocalPosition, place) < PositionEpsilon
                && card.Transform.Parent == GetPileContainer(card.CurBelongPileType);

    /// <summary>Restores the sorting order of a column's face-up cards after a card has landed.</summary>
    public void RefreshPileCardLayer(PilesType targetPile)
    {
        if (!targetPile.IsTable())
            return;
        var pile = GetPileData(targetPile);
        for (int i = 0; i < pile.upCards.Count; i++)
            if (!pile.upCards[i].IsMoving)
                pile.upCards[i].SetSortingGroupIndex(pile.downCards.Count + i);
    }

    /// <param name="topLayer">A different move layer for the newest card alone.</param>
    public void RefreshWastePileCardPos(MoveLayer needHighLayer = MoveLayer.None, float delay = 0, MoveLayer? topLayer = null)
    {
        var waste = GetPileData(PilesType.Waste).upCards;
        for (int i = waste.Count - 1; i >= 0; i--)
        {
            if (topLayer != null && i < waste.Count - 1)
                Motion.EndLift(waste[i]); // Of a quick draw before, or on its way back, it would cover those that are newer.
            var place = GameCardPosFunc.instance.GetCardPosByPileTypeAndCount(PilesType.Waste, 0, waste.Count, i);
            if (IsAtOrMovingTo(waste[i], place))
                continue;
            Motion.MoveCardToTargetPos(
                new(waste[i], PilesType.Waste, place)
                {
                    moveDelay = delay,
                    ease = Ease.Linear,
                    needHighLayer = i == waste.Count - 1 && topLayer is { } top ? top : needHighLayer,
                }
            );
            waste[i].SetSortingGroupIndex(i);
        }
    }

    /// <summary>Lays out all piles again, after the handedness or spacing has changed or something has displaced the cards.</summary>
    public void RefreshAllPileCardPoAndLayer(bool useTween)
    {
        RefreshStockCountText();
        RefreshPlaces();
        if (useTween)
            RedirectFlights();
        foreach (var pile in Piles.All)
            if (pile == PilesType.Waste && useTween)
                RefreshWastePileCardPos();
            else
                RefreshPileCardPosAndLayer(pile, tweenTime: useTween ? .3f : 0);
    }

    /// <summary>Lets the cards on their way fly on to their new places, because a level may be won when one of them lands.</summary>
    void RedirectFlights()
    {
        foreach (var (_, card, place) in AllCardsAndPositions())
            if (card.IsMoving)
                card.Destination = place;
    }

    IEnumerable<(PilesType type, GameCard card, Vector3 place)> AllCardsAndPositions()
    {
        foreach (var (type, pile) in mCurGameAllPileData)
            for (int i = 0; i < pile.downCards.Count + pile.upCards.Count; i++)
            {
                var (card, place) = CardAndPosition(type, pile, i);
                yield return (type, card, place);
            }
    }

    /// <summary>
    /// Puts all cards where they belong in a window of another layout. Cards on their way fly on to their new places, and held ones stay
    /// in the player's hand.
    /// </summary>
    /// <returns>Whether the window's layout has changed.</returns>
    public bool FollowWindow()
    {
        var stock = allPileNameToPileBgMap[PilesType.Stock].Transform.LocalPosition;
        RefreshPlaces();
        PlaceStock(); // The cards may grow while they keep their places.
        if (stock == allPileNameToPileBgMap[PilesType.Stock].Transform.LocalPosition)
            return false;
        RedirectFlights();
        foreach (var (type, card, place) in AllCardsAndPositions())
            if (!card.IsMoving && card.Transform.Parent == GetPileContainer(type))
                card.Transform.LocalPosition = place;
        return true;
    }
}
