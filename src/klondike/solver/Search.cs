using System.Diagnostics;
using System.Numerics;

namespace Pelvane.Klondike;

/// <summary>Looks at the most promising positions first, until a game is won or none is left.</summary>
sealed class Search
{
    // What a card that is still face down, or not yet on its foundation, is thought to cost in moves.
    const int FaceDownCost = 4,
        MissingCost = 2;
    const int NodesPerLookAtTime = 1 << 10;

    /// <param name="Before">The node that it came from, by the move of a card.</param>
    /// <param name="Next">The next node that promises as much.</param>
    /// <param name="Waste">Cards in the waste: what a draw costs depends on them.</param>
    readonly record struct Node(Outline Outline, int Before, int Next, ushort Moves, byte Waste, byte Card);

    readonly Dealt dealt;
    readonly int drawCount;
    readonly Effort effort;
    readonly Visited visited = new();
    readonly List<int> promising = []; // the latest node of each promise; a lower one is better
    Node[] nodes = new Node[1 << 10];
    int count,
        best,
        current = -1;

    public Search(Position position, Effort effort)
    {
        (dealt, drawCount, this.effort) = (new(position), position.DrawCount, effort);
        Add(dealt.Start, 0, position[Pile.Waste].Count, 0);
    }

    public int Positions => count;

    public Verdict Run()
    {
        long start = Stopwatch.GetTimestamp();
        for (int looked = 1; TakeBest(); looked++)
        {
            if (nodes[current].Outline.IsWon)
                return Verdict.Winnable;
            if (count >= effort.Positions || looked % NodesPerLookAtTime == 0 && Stopwatch.GetElapsedTime(start) > effort.Time)
                return Verdict.Undecided;
            Expand();
        }
        return Verdict.Lost;
    }

    /// <summary>The cards that were moved on the way to the position that was looked at last, and whether they went to their foundations.</summary>
    public IEnumerable<(Card Card, bool Up)> Path()
    {
        var path = new Stack<(Card, bool)>();
        for (var node = nodes[current]; node.Before >= 0; node = nodes[node.Before])
        {
            var card = CardSet.At(node.Card);
            path.Push((card, node.Outline.Height(card.Suit) > nodes[node.Before].Outline.Height(card.Suit)));
        }
        return path;
    }

    bool TakeBest()
    {
        while (best < promising.Count && promising[best] < 0)
            best++;
        if (best == promising.Count)
            return false;
        current = promising[best];
        promising[best] = nodes[current].Next;
        return true;
    }

    void Expand()
    {
        var (outline, _, _, moves, waste, _) = nodes[current];
        var table = new Tableau(dealt, outline);

        ulong up = table.Next,
            down = table.Welcome;

        // A card of no more use on the table goes up before anything else is tried.
        ulong spent = table.Spent & (table.Free | (drawCount == 1 ? table.Stock : 0));
        if (spent != 0)
            (up, down) = (spent & ~spent + 1, 0);

        for (int column = 0; column < Outline.Columns; column++)
        {
            ulong card = dealt.Top(column, outline.InPlace(column));
            if ((card & up & table.Free) != 0)
                Add(Raise(dealt.Uncover(outline, column), card), moves + 1, waste, card);
            if ((card & down) != 0)
                Add(dealt.Uncover(outline, column), moves + 1, waste, card);
        }
        for (ulong cards = table.Moved & table.Free & up; cards != 0; cards &= cards - 1)
            Add(Raise(outline, cards), moves + 1, waste, cards);
        for (ulong cards = table.Last & down; cards != 0; cards &= cards - 1)
            Add(outline.Lower(SuitOf(cards)), moves + 1, waste, cards);

        // Single draws can bring a stock card at any time: it need not come to the table before another card wants to lie on it.
        if (drawCount == 1)
            down &= table.Wanted;
        int size = BitOperations.PopCount(outline.Stock),
            index = 0;
        for (uint places = outline.Stock; places != 0; places &= places - 1, index++)
        {
            ulong card = dealt.StockCard(BitOperations.TrailingZeroCount(places));
            if ((card & (up | down)) == 0 || Draws(index, size, waste) is not { } draws)
                continue;
            var drawn = outline.WithStock(outline.Stock & ~(places & ~places + 1), Outline.OffsetOf(index, size - 1, drawCount));
            if ((card & spent) != 0)
                Add(Raise(drawn, card), moves + 1, index < waste ? waste - 1 : waste, card); // there is time until it comes by
            else if ((card & up) != 0)
                Add(Raise(drawn, card), moves + draws + 1, index, card);
            if ((card & down) != 0)
                Add(drawn, moves + draws + 1, index, card);
        }
    }

    /// <summary>How many draws bring a card of stock and waste to the top of the waste; null when none do.</summary>
    int? Draws(int index, int size, int waste)
    {
        int ahead = index + 1 - waste;
        bool isLast = index == size - 1;
        if (ahead >= 0 && (isLast || ahead % drawCount == 0))
            return DrawsFor(ahead);
        return isLast || (index + 1) % drawCount == 0 ? DrawsFor(size - waste) + 1 + DrawsFor(index + 1) : null;
    }

    int DrawsFor(int cards) => (cards + drawCount - 1) / drawCount;

    void Add(Outline outline, int moves, int waste, ulong cards)
    {
        if (!visited.Add(outline))
            return;

        int promise = moves;
        for (int column = 0; column < Outline.Columns; column++)
            promise += FaceDownCost * Math.Max(outline.InPlace(column) - 1, 0);
        for (int suit = 0; suit < Card.Suits; suit++)
            promise += MissingCost * (Card.Ranks - outline.Height(suit));
        while (promising.Count <= promise)
            promising.Add(-1);

        if (count == nodes.Length)
            Array.Resize(ref nodes, count * 2);
        nodes[count] = new(outline, current, promising[promise], (ushort)moves, (byte)waste, (byte)BitOperations.TrailingZeroCount(cards));
        promising[promise] = count++;
        best = Math.Min(best, promise);
    }

    static Outline Raise(Outline outline, ulong cards) => outline.Raise(SuitOf(cards));

    /// <summary>The suit of the first card of a set.</summary>
    static int SuitOf(ulong cards) => CardSet.At(BitOperations.TrailingZeroCount(cards)).Suit;
}
