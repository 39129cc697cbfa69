namespace Zanth;

partial class KlondikePileController
{
    /// <summary>
    /// Hides or halves covered cards to save overdraw, and keeps their ranks in sight. It runs every frame and counts only resting cards as
    /// cover, so no animation has to track what it uncovers.
    /// </summary>
    internal void HideCoveredCards()
    {
        foreach (var (type, pile) in mCurGameAllPileData)
        {
            float step = type.IsTable() ? GameCardPosFunc.instance.GetFrontCardVerticalSpace(type) : float.PositiveInfinity;
            int resting = 0; // This counts the resting cards above the current one.
            for (int i = pile.upCards.Count - 1; i >= 0; i--)
            {
                var card = pile.upCards[i];
                bool isHidden = type.IsFoundation() && resting > 0 || type == PilesType.Waste && resting >= GameCardPosFunc.FanSize;
                card.IsShadowCovered = IsBelowNext(pile.upCards, i);
                card.SetRankRoom(step * KlondikeConst.POINTS_PER_UNIT);
                card.IsPictureCovered = type.IsTable() && i + 1 < pile.upCards.Count && CoversPicture(pile.upCards[i + 1], card, step);
                bool isFanned =
                    type == PilesType.Waste && (resting > 0 || i + 1 < pile.upCards.Count && CoversSuit(pile.upCards[i + 1], card));
                Show(card, isHidden, isHalf: type.IsTable() && resting > 0, isFanned);
                resting = IsAtRest(card) ? resting + 1 : 0;
            }
            for (int i = pile.downCards.Count - 1; i >= 0; i--)
            {
                var card = pile.downCards[i];
                card.IsShadowCovered = IsBelowNext(pile.downCards, i);
                Show(card, isHidden: type == PilesType.Stock && resting > 0, isHalf: false);
                resting = IsAtRest(card) ? resting + 1 : 0;
            }
        }
    }

    /// <summary>
    /// Whether the next card throws the same shadow, because both fly or lie together, as when the waste is turned over. All their shadows together
    /// would be black.
    /// </summary>
    static bool IsBelowNext(List<GameCard> cards, int index)
    {
        var card = cards[index];
        return index + 1 < cards.Count
            && cards[index + 1] is var next
            && (card.IsMoving, card.IsTurning) == (next.IsMoving, next.IsTurning)
            && !next.IsHopping
            && Vector3.DistanceSquared(card.Transform.Position with { Z = 0 }, next.Transform.Position with { Z = 0 }) < PositionEpsilon;
    }

    /// <summary>
    /// Whether only the edge of a card's centre picture would be seen above the next card. In the hand and on its way a run shows the same as at
    /// rest, though a fast hand pulls its cards apart.
    /// </summary>
    static bool CoversPicture(GameCard next, GameCard card, float step)
    {
        const float mostSteps = 2;
        var way = card.Transform.Position - next.Transform.Position;
        return !next.IsTurning && !next.IsReplaced && !next.IsHopping && MathF.Abs(way.X) < step && way.Y > 0 && way.Y < step * mostSteps;
    }

    /// <summary>
    /// Whether the waste's next card covers the usual place of a card's suit. The fan moves up with each new card, and its cards show the same
    /// meanwhile.
    /// </summary>
    static bool CoversSuit(GameCard next, GameCard card)
    {
        const float mostSteps = 1.25f;
        var way = (next.Transform.Position - card.Transform.Position) / GameCardPosFunc.FanStep;
        return !next.IsReplaced && !next.IsHopping && MathF.Abs(way.X) < mostSteps && MathF.Abs(way.Y) < .5f;
    }

    /// <summary>Shows every card in full until <see cref="KlondikeConfig.OptimizeCard"/> is set again.</summary>
    public void SetAllCardNoOptimize()
    {
        KlondikeConfig.OptimizeCard = false;
        HideCoveredCards();
    }

    void Show(GameCard card, bool isHidden, bool isHalf, bool isFanned = false)
    {
        card.IsHidden = card.IsReplaced || isHidden && !card.IsHopping && !Motion.IsInHand(card) && KlondikeConfig.OptimizeCard;
        card.SetFanned(isFanned);
        card.SetOptimize(isHalf && KlondikeConfig.OptimizeCard);
        card.IsLifted = card.Transform.Parent != GetPileContainer(card.CurBelongPileType);
    }

    bool IsAtRest(GameCard card) =>
        !card.IsMoving
        && !card.IsTurning
        && !card.IsShaking
        && !card.IsHopping
        && !card.IsReplaced
        && card.Transform.Parent == GetPileContainer(card.CurBelongPileType);
}
