namespace Zanth;

/// <summary>
/// One pile of the running game; the last card of a list is its top. The face-up cards lie on the face-down ones. The stock keeps
/// all its cards face down.
/// </summary>
public sealed class PileCardData
{
    /// <summary>The card index that means "no card". It matches no other card in any rule.</summary>
    public const int NoCard = -99;

    public List<CardData> upCards = [],
        downCards = [];

    public int GetTotalCount() => upCards.Count + downCards.Count;

    public int GetUpCount() => upCards.Count;

    public int GetDownCount() => downCards.Count;

    public int GetUpFirstCardIndexId() => upCards is [var first, ..] ? first.cardIndexId : NoCard;

    public int GetUpLastCardIndexId() => upCards is [.., var last] ? last.cardIndexId : NoCard;

    public bool GetUpHaveThisCardIndexId(int targetIndex, out int outIndex) => (outIndex = IndexOf(upCards, targetIndex)) >= 0;

    public bool GetDownHaveThisCardIndexId(int targetIndex, out int outIndex) => (outIndex = IndexOf(downCards, targetIndex)) >= 0;

    internal void Clear()
    {
        upCards.Clear();
        downCards.Clear();
    }

    /// <summary>Slides the waste's top hidden card under its fan, when that has fewer than three cards.</summary>
    public void RefillWasteFan()
    {
        if (downCards is not [.., var hidden] || upCards.Count > 2)
            return;
        downCards.Remove(hidden);
        upCards.Insert(0, hidden);
    }

    /// <summary>Turns the top face-down card face up.</summary>
    internal void FlipTopCard() => FlipOnto(downCards, upCards, 1, faceUp: true);

    /// <summary>Moves the top cards to another list one by one, which reverses their order, and sets their side.</summary>
    internal static void FlipOnto(List<CardData> from, List<CardData> to, int count, bool faceUp)
    {
        for (int i = 0; i < count; i++)
        {
            var card = from[^1];
            from.RemoveAt(from.Count - 1);
            card.faceUp = faceUp;
            to.Add(card);
        }
    }

    /// <summary>Moves the top cards to another list, keeps their order, and returns them.</summary>
    internal static List<CardData> MoveRun(List<CardData> from, List<CardData> to, int count)
    {
        var cards = from.GetRange(from.Count - count, count);
        from.RemoveRange(from.Count - count, count);
        to.AddRange(cards);
        return cards;
    }

    public void TryRemoveByCardIndexId(int targetIndex)
    {
        if (GetUpHaveThisCardIndexId(targetIndex, out int index))
            upCards.RemoveAt(index);
        else if (GetDownHaveThisCardIndexId(targetIndex, out index))
            downCards.RemoveAt(index);
    }

    static int IndexOf(List<CardData> cards, int cardIndexId)
    {
        for (int i = 0; i < cards.Count; i++)
            if (cards[i].cardIndexId == cardIndexId)
                return i;
        return -1;
    }
}
