namespace Zanth;

/// <summary>The card that the magic wand fetches, and its target pile.</summary>
/// <param name="success">False when the wand finds no card.</param>
/// <param name="isUpCard">Whether the card lies face up.</param>
/// <param name="cardInFromPileIndex">The card's index among the source pile's face-up or face-down cards.</param>
public sealed class UseMagicWandData(bool success, PilesType fromPileType, PilesType targetPileType, bool isUpCard, int cardInFromPileIndex)
{
    public bool success = success;
    public PilesType fromPileType = fromPileType,
        targetPileType = targetPileType;
    public bool isUpCard = isUpCard;
    public int cardInFromPileIndex = cardInFromPileIndex;
}
