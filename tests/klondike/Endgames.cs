using Pelvane.Klondike;

namespace Pelvane.Tests;

/// <summary>Endgames that are small enough to solve by brute force.</summary>
static class Endgames
{
    /// <summary>
    /// Creates a position with high foundations and the other cards shuffled. Only the top card of each column is face up.
    /// </summary>
    public static Position Random(Random random, int drawCount, int cards)
    {
        int low = Card.Ranks - (cards + 3) / 4;
        int[] heights = [low, low, low, low];
        for (int more = Deal.Size - cards - 4 * low; more > 0; more--)
            heights[random.Next(Card.Suits)]++;

        var position = new Position(drawCount);
        foreach (var foundation in Piles.Foundations)
            position.Lay(
                foundation,
                Enumerable.Range(0, heights[foundation - Pile.Foundation1]).Select(rank => new Card(foundation - Pile.Foundation1, rank))
            );

        var rest = Enumerable
            .Range(0, Deal.Size)
            .Select(static id => new Card(id))
            .Where(card => card.Rank >= heights[card.Suit])
            .ToArray();
        random.Shuffle(rest);
        int laid = 0;
        foreach (var table in Piles.Tables.Reverse())
        {
            int count = Math.Min((int)table, rest.Length * 2 / 3 - laid);
            position.Lay(table, rest.Skip(laid).Take(count), faceDown: Math.Max(count - 1, 0));
            laid += count;
        }
        int waste = random.Next(rest.Length - laid + 1);
        return position.Lay(Pile.Waste, rest.Skip(laid).Take(waste)).Lay(Pile.Stock, rest.Skip(laid + waste));
    }

    /// <summary>Whether any sequence of legal moves wins. Returns null when the search exceeds the limit.</summary>
    public static bool? CanBeWon(Position start, int limit = 100_000)
    {
        // Cards that are lower than all others never return from a foundation, because nothing could lie on them.
        int low = Piles.Foundations.Min(foundation => start[foundation].Count);
        var seen = new HashSet<string> { Key(start) };
        var open = new Stack<Position>([start]);
        while (open.TryPop(out var position))
        {
            if (position.IsWon)
                return true;
            if (seen.Count > limit)
                return null;
            foreach (
                var move in position
                    .Moves()
                    .Where(move => !move.From.IsFoundation() || position[move.From].Count > low + 1)
                    .OrderBy(static move => move.To.IsFoundation())
            )
            {
                var next = position.Copy();
                next.Play(move);
                if (seen.Add(Key(next)))
                    open.Push(next);
            }
        }
        return false;
    }

    static string Key(Position position) =>
        string.Join(
            ' ',
            Enum.GetValues<Pile>()
                .Select(pile =>
                    string.Concat(position[pile].Select(static card => card.Letter)) + (pile.IsTable() ? position.FaceDown(pile) : "")
                )
        );
}
