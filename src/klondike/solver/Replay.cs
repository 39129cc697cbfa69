namespace Pelvane.Klondike;

/// <summary>Turns the cards of a search's path into moves, each of them played by the rules.</summary>
static class Replay
{
    public static IReadOnlyList<Move> Moves(Position start, IEnumerable<(Card Card, bool Up)> path)
    {
        var position = start.Copy();
        var moves = new List<Move>();
        foreach (var (card, up) in path)
        {
            for (int draws = 0; position[Pile.Stock].Contains(card) || position[Pile.Waste].Contains(card) && position[Pile.Waste][^1] != card; draws++)
            {
                if (draws > 2 * Deal.Size) throw new InvalidOperationException($"no draw reaches {card}");
                Play(new(Pile.Stock, Pile.Waste, position.DrawCount));
            }
            var from = Enum.GetValues<Pile>().First(pile => position[pile].Contains(card));
            int count = position[from].SkipWhile(other => other != card).Count();
            if (up && count > 1) PutOnTable(from, count - 1);
            if (up) Play(new(from, Piles.Foundations.First(foundation => position.Allows(new(from, foundation, 1))), 1));
            else PutOnTable(from, count);
        }
        return position.IsWon ? moves : throw new InvalidOperationException("the solution does not win the game");

        void PutOnTable(Pile from, int count) => Play(new(from, Piles.Tables.First(table => position.Allows(new(from, table, count))), count));

        void Play(Move move)
        {
            position.Play(move);
            moves.Add(move);
        }
    }
}
