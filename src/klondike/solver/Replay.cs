namespace Pelvane.Klondike;

/// <summary>Converts the solver's path of cards into legal moves by playing them.</summary>
sealed class Replay
{
    readonly Position position;
    readonly Move draw;
    readonly List<Move> moves = [];
    readonly HashSet<Card> late = []; // These stock cards go to their foundation when a draw shows them or a higher card needs them.

    Replay(Position start)
    {
        position = start.Copy();
        draw = new(Pile.Stock, Pile.Waste, start.DrawCount);
    }

    public static IReadOnlyList<Move> Moves(Position start, IEnumerable<(Card Card, bool Up)> path, Goal goal)
    {
        var replay = new Replay(start);
        foreach (var (card, up) in path)
            if (!up)
                replay.PutOnTable(card);
            else if (start.DrawCount == 1 && replay.IsInStock(card))
                replay.late.Add(card);
            else
                replay.Raise(card);
        while (replay.late.Count > 0)
            replay.Raise(replay.late.First());
        return replay.position.IsWon || goal != Goal.Win
            ? replay.moves
            : throw new InvalidOperationException("the solution does not win the game");
    }

    bool IsInStock(Card card) => position[Pile.Stock].Contains(card) || position[Pile.Waste].Contains(card);

    void Raise(Card card)
    {
        late.Remove(card);
        if (card.Rank > 0 && new Card(card.Id - 1) is var lower && late.Contains(lower))
            Raise(lower);
        var (pile, count) = Reach(card);
        if (count > 1)
            PutOnTable(pile, count - 1);
        if (!RaiseTop(pile))
            throw new InvalidOperationException($"{card} does not fit on its foundation");
    }

    void PutOnTable(Card card)
    {
        late.Remove(card);
        var (pile, count) = Reach(card);
        PutOnTable(pile, count);
    }

    void PutOnTable(Pile from, int count) => Play(new(from, Piles.Tables.First(table => position.Allows(new(from, table, count))), count));

    /// <summary>Draws until the card is on top of the waste, if it is in the stock or the waste.</summary>
    /// <returns>The card's pile, and the number of cards from it to the top.</returns>
    (Pile Pile, int Count) Reach(Card card)
    {
        for (int draws = 0; IsInStock(card); draws++)
        {
            while (position[Pile.Waste] is [.., var passing] && late.Contains(passing) && RaiseTop(Pile.Waste))
                late.Remove(passing);
            if (position[Pile.Waste] is [.., var top] && top == card)
                break;
            if (draws > 2 * Deal.Size)
                throw new InvalidOperationException($"no draw reaches {card}");
            Play(draw);
        }
        var pile = Enum.GetValues<Pile>().First(pile => position[pile].Contains(card));
        return (pile, position[pile].SkipWhile(other => other != card).Count());
    }

    bool RaiseTop(Pile from)
    {
        foreach (var foundation in Piles.Foundations)
            if (new Move(from, foundation, 1) is var move && position.Allows(move))
            {
                Play(move);
                return true;
            }
        return false;
    }

    void Play(Move move)
    {
        position.Play(move);
        moves.Add(move);
    }
}
