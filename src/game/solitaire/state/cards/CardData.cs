namespace Zanth;

/// <summary>One card of the running game, as it is stored.</summary>
public sealed class CardData
{
    /// <summary>The character that stands for this card in a deal string.</summary>
    public string cardId;
    public string cardFaceId = "1",
        cardBackId = "1";
    public bool faceUp = true;

    /// <summary>The card's rank, as the number of a <see cref="CardValue"/>.</summary>
    public int numValue;

    /// <summary>The card's suit, as the number of a <see cref="CardSuit"/>.</summary>
    public int suitValue;

    /// <summary>The card's index, suit × 13 + value. All rules work with this number.</summary>
    public int cardIndexId;

    /// <summary>
    /// The token that the card pays out on a foundation: the gem's prop id, a number of the picture game, or -1 for none.
    /// </summary>
    public int token = -1;

    /// <summary>Whether the token has been collected and the card's view has yet to animate that.</summary>
    public bool NeedPlayCollectTokenAnimation { get; set; }

    public CardData(string cardId)
    {
        this.cardId = cardId;
        cardIndexId = GameCardFunc.instance.GetCardIndexIdById(cardId);
        numValue = GameCardFunc.instance.GetCardNumValueById(cardId);
        suitValue = GameCardFunc.instance.GetCardSuitValueById(cardId);
    }
}
