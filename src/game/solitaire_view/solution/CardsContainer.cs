namespace Zanth;

/// <summary>One pile of the solution playback. The last card of each list lies on top.</summary>
public sealed class CardsContainer : Component
{
    public PilesType PilesType;

    public List<GameCard> UpCards { get; } = new(GameCardFunc.CardsOfSuit);
    public List<GameCard> DownCards { get; } = new(GameCardFunc.CardsOfSuit);

    public void AddUpCard(GameCard card) => InsertUpCard(UpCards.Count, card);

    public void AddDownCard(GameCard card) => InsertDownCard(DownCards.Count, card);

    public void InsertUpCard(int index, GameCard card) => Insert(UpCards, index, card);

    public void InsertDownCard(int index, GameCard card) => Insert(DownCards, index, card);

    void Insert(List<GameCard> cards, int index, GameCard card)
    {
        cards.Insert(index, card);
        card.CurBelongPileType = PilesType;
    }

    public void RemoveUpCardAt(int index) => UpCards.RemoveAt(index);

    public void RemoveDownCard(GameCard card) => DownCards.Remove(card);

    public void RemoveDownLast() => DownCards.RemoveAt(DownCards.Count - 1);

    public GameCard? GetDownLast() => DownCards.LastOrDefault();

    /// <summary>Returns the first face-up card, with which a column's open part begins.</summary>
    public GameCard? GetHeight() => UpCards.FirstOrDefault();

    public int GetTotalSize() => UpCards.Count + DownCards.Count;

    public void Clear()
    {
        UpCards.Clear();
        DownCards.Clear();
    }
}
