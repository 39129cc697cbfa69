namespace Zanth;

/// <summary>A requested move of a run from one pile to another.</summary>
/// <param name="cardIndexId">The lowest card of the moved run.</param>
public sealed class MoveCardsData(PilesType fromPile, PilesType targetPile, int cardIndexId, int moveCount)
{
    public PilesType fromPile = fromPile,
        targetPile = targetPile;
    public int cardIndexId = cardIndexId;
    public int moveCount = moveCount;
    public bool isValidMove = true;

    public MoveCardsData(PilesType fromPile, PilesType targetPile, GameCard gameCard, int moveCount)
        : this(fromPile, targetPile, gameCard.CardIndexId, moveCount) { }
}
