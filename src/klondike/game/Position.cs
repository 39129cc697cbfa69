namespace Pelvane.Klondike;

/// <summary>The state of a Klondike game, with the rules for moving.</summary>
public sealed class Position
{
    readonly List<Card>[] piles = new List<Card>[(int)Pile.Stock + 1];
    readonly int[] faceDown = new int[(int)Pile.Table7 + 1];

    /// <summary>Creates an empty position, to be filled with <see cref="Lay"/>.</summary>
    public Position(int drawCount)
    {
        if (drawCount is not (1 or 3))
            throw new ArgumentOutOfRangeException(nameof(drawCount), drawCount, "one or three cards are drawn at a time");
        DrawCount = drawCount;
        for (int i = 0; i < piles.Length; i++)
            piles[i] = [];
    }

    public Position(Deal deal, int drawCount)
        : this(drawCount)
    {
        foreach (var table in Piles.Tables)
            Lay(table, deal.Column(table), faceDown: table - Pile.Table1);
        Lay(Pile.Stock, Enumerable.Range(Deal.OnTable, Deal.Size - Deal.OnTable).Select(place => deal[place]).Reverse());
    }

    public int DrawCount { get; }

    /// <summary>The cards of a pile, with the top card last. The top of the stock is drawn first.</summary>
    public IReadOnlyList<Card> this[Pile pile] => piles[(int)pile];

    public int FaceDown(Pile table) => faceDown[(int)table];

    public bool IsWon => Piles.Foundations.Sum(foundation => this[foundation].Count) == Deal.Size;

    public Position Lay(Pile pile, IEnumerable<Card> cards, int faceDown = 0)
    {
        piles[(int)pile] = [.. cards];
        if (pile.IsTable())
            this.faceDown[(int)pile] = faceDown;
        return this;
    }

    public Position Copy()
    {
        var copy = new Position(DrawCount);
        for (int i = 0; i < piles.Length; i++)
            copy.piles[i].AddRange(piles[i]);
        faceDown.CopyTo(copy.faceDown, 0);
        return copy;
    }

    public bool Allows(Move move)
    {
        if (move.IsDraw)
            return move.To == Pile.Waste && move.Count == DrawCount && this[Pile.Stock].Count + this[Pile.Waste].Count > 0;

        var from = this[move.From];
        int movable = move.From.IsTable() ? from.Count - FaceDown(move.From) : Math.Min(from.Count, 1);
        return move.Count >= 1 && move.Count <= movable && move.From != move.To && Takes(move.To, from[^move.Count], move.Count);
    }

    public void Play(Move move)
    {
        if (!Allows(move))
            throw new InvalidOperationException($"{move} is against the rules");
        if (move.IsDraw)
        {
            Draw();
            return;
        }

        var from = piles[(int)move.From];
        piles[(int)move.To].AddRange(from[^move.Count..]);
        from.RemoveRange(from.Count - move.Count, move.Count);
        TurnUp(move.From);
    }

    /// <summary>Takes a card from wherever it lies to its foundation. An ace goes to the first empty one.</summary>
    /// <returns>False when the card is not the next of its suit; nothing changes then.</returns>
    public bool Raise(Card card)
    {
        var from = Enum.GetValues<Pile>().FirstOrDefault(pile => !pile.IsFoundation() && this[pile].Contains(card));
        var to = Piles.Foundations.FirstOrDefault(foundation => Takes(foundation, card, 1));
        if (from == default || to == default)
            return false;
        int place = piles[(int)from].IndexOf(card);
        piles[(int)from].RemoveAt(place);
        piles[(int)to].Add(card);
        if (from.IsTable() && place < FaceDown(from))
            faceDown[(int)from]--;
        TurnUp(from);
        return true;
    }

    /// <summary>Turns up a column's top card when no card of the column is face up.</summary>
    void TurnUp(Pile pile)
    {
        if (pile.IsTable() && this[pile].Count > 0 && this[pile].Count == FaceDown(pile))
            faceDown[(int)pile]--;
    }

    /// <summary>Enumerates all legal moves except those from one foundation to another.</summary>
    public IEnumerable<Move> Moves()
    {
        foreach (var from in Enumerable.Range((int)Pile.Table1, (int)Pile.Waste).Select(static number => (Pile)number))
            for (int count = 1; count <= (from.IsTable() ? this[from].Count - FaceDown(from) : 1); count++)
                foreach (var to in from.IsFoundation() ? Piles.Tables : Piles.Tables.Concat(Piles.Foundations))
                    if (new Move(from, to, count) is var move && Allows(move))
                        yield return move;
        if (new Move(Pile.Stock, Pile.Waste, DrawCount) is var draw && Allows(draw))
            yield return draw;
    }

    bool Takes(Pile pile, Card card, int count)
    {
        var cards = this[pile];
        if (pile.IsTable())
            return cards.Count == 0 ? card.Rank == Card.King : card.FitsOn(cards[^1]);
        return pile.IsFoundation() && count == 1 && (cards.Count == 0 ? card.Rank == 0 : card.Rank > 0 && cards[^1].Id == card.Id - 1);
    }

    void Draw()
    {
        var stock = piles[(int)Pile.Stock];
        var waste = piles[(int)Pile.Waste];
        int count = Math.Min(DrawCount, stock.Count);
        var (from, to) = count > 0 ? (stock, waste) : (waste, stock);
        if (count == 0)
            count = waste.Count;
        for (int i = 0; i < count; i++)
            to.Add(from[^(i + 1)]);
        from.RemoveRange(from.Count - count, count);
    }
}
