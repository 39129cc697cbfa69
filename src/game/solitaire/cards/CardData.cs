namespace Zanth;

/// <summary>One card of the running game, as it is stored.</summary>
public sealed class CardData
{
    /// <summary>Its one character in deal strings.</summary>
    public string cardId;
    public string cardFaceId = "1",
        cardBackId = "1";
    public bool faceUp = true;

    /// <summary>A <see cref="CardValue"/>.</summary>
    public int numValue;

    /// <summary>A <see cref="CardSuit"/>.</summary>
    public int suitValue;

    /// <summary>Suit × 13 + value: the number that all rules work with.</summary>
    public int cardIndexId;

    /// <summary>What the card carries to a foundation: the gem's prop id, a number of the picture game, or -1.</summary>
    public int token = -1;

    /// <summary>The token has been taken and the card's view is to show it.</summary>
    public bool NeedPlayCollectTokenAnimation { get; set; }

    public CardData(string cardId)
    {
        this.cardId = cardId;
        cardIndexId = GameCardFunc.instance.GetCardIndexIdById(cardId);
        numValue = GameCardFunc.instance.GetCardNumValueById(cardId);
        suitValue = GameCardFunc.instance.GetCardSuitValueById(cardId);
    }
}
