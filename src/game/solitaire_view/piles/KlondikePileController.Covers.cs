namespace Zanth;

partial class KlondikePileController
{
    /// <summary>
    /// Once a frame: what lies under other cards draws only what shows of it. A card covers those below it as long as it rests on
    /// them, so no motion has to think of what it bares.
    /// </summary>
    internal void HideCoveredCards()
    {
        foreach (var (type, pile) in mCurGameAllPileData)
        {
            int resting = 0; // cards that lie still, from the top down
            for (int i = pile.upCards.Count - 1; i >= 0; i--)
            {
                var card = pile.upCards[i];
                bool isHidden = type.IsFoundation() && resting > 0 || type == PilesType.Waste && resting >= GameCardPosFunc.FanSize;
                Show(card, isHidden, isHalf: type.IsTable() && resting > 0);
                resting = IsAtRest(card) ? resting + 1 : 0;
            }
            for (int i = pile.downCards.Count - 1; i >= 0; i--)
            {
                var card = pile.downCards[i];
                Show(card, isHidden: type == PilesType.Stock && resting > 0, isHalf: false);
                resting = IsAtRest(card) ? resting + 1 : 0;
            }
        }
    }

    void Show(GameCard card, bool isHidden, bool isHalf)
    {
        card.IsHidden = card.IsReplaced || isHidden && !card.IsHopping;
        card.SetOptimize(isHalf);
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
