namespace Zanth;

/// <summary>Converts between a card's id (one character), its index (suit × 13 + value), and its suit and value.</summary>
public sealed partial class GameCardFunc : OncePerRun<GameCardFunc>
{
    internal const string Alphabet = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz";
    public const int CardCount = 52,
        CardsOfSuit = 13;

    /// <summary>The card ids, by card index. The last ten characters are unused.</summary>
    public IReadOnlyList<string> mAllCardIds { get; } = [.. Alphabet.Select(static id => id.ToString())];

    readonly float gameCardClickJudgeScreenPercent = .03f;
    int gameCardClickJudgeRange = -1;

    GameCardFunc() { }

    /// <summary>Returns the card's index, or -1 for an invalid id.</summary>
    public int GetCardIndexIdById(string cardId) => cardId is [var id] ? Alphabet.IndexOf(id) : -1;

    public string GetCardIdByCardIndexId(int cardIndexId) => mAllCardIds[cardIndexId];

    public string GetCardIdBySuitAndValue(int suit, int value) => mAllCardIds[GetCardIndexIdBySuitAndValue(suit, value)];

    public int GetCardIndexIdBySuitAndValue(int suit, int value) => suit * CardsOfSuit + value;

    public int GetCardSuitValueById(string cardId) => GetCardIndexIdById(cardId) / CardsOfSuit;

    public int GetCardNumValueById(string cardId) => GetCardIndexIdById(cardId) % CardsOfSuit;

    public int GetCardColorValueById(string cardId) => GetCardSuitValueById(cardId) % 2;

    [Unused]
    public CardColor GetCardColorByCardId(string cardId) => (CardColor)GetCardColorValueById(cardId);

    public CardSuit GetCardSuitByCardIndexId(int indexId) => (CardSuit)(indexId / CardsOfSuit);

    public CardValue GetCardValueByCardIndexId(int indexId) => (CardValue)(indexId % CardsOfSuit);

    [Unused]
    public CardValue GetCardValueByIndexId(int cardIndexId) => GetCardValueByCardIndexId(cardIndexId);

    public CardColor GetCardColorByCardIndexId(int cardIndexId) => GetCardColor(GetCardSuitByCardIndexId(cardIndexId));

    public CardColor GetCardColor(CardSuit cardSuit) => (CardColor)((int)cardSuit % 2);

    [Unused]
    public CardColor GetCardColorBySuit(CardSuit cardSuit) => GetCardColor(cardSuit);

    /// <summary>How many points a finger may stray and still tap. It is a share of the table's width, which a wide window does not change.</summary>
    public int GetCardClickJudgeRange() =>
        gameCardClickJudgeRange >= 0
            ? gameCardClickJudgeRange
            : gameCardClickJudgeRange = (int)MathF.Round(Screen.Reference.X * gameCardClickJudgeScreenPercent);
}
