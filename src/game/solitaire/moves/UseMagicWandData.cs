namespace Zanth;

/// <summary>The card that the magic wand fetches, and where it goes.</summary>
/// <param name="success">False when there is none.</param>
/// <param name="isUpCard">It lies face up.</param>
/// <param name="cardInFromPileIndex">In the list of those that lie as it does.</param>
public sealed class UseMagicWandData(bool success, PilesType fromPileType, PilesType targetPileType, bool isUpCard, int cardInFromPileIndex)
{
    public bool success = success;
    public PilesType fromPileType = fromPileType,
        targetPileType = targetPileType;
    public bool isUpCard = isUpCard;
    public int cardInFromPileIndex = cardInFromPileIndex;
}
