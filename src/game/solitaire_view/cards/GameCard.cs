namespace Zanth;

/// <summary>The view of one card.</summary>
public sealed class GameCard(CardData cardData)
{
    public CardData mCardData = cardData;
    public int CardIndexId => mCardData.cardIndexId;
}
