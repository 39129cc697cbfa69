using System.Diagnostics;
using System.Numerics;

namespace Pelvane.Klondike;

/// <summary>
/// A best-first search over packed states, with a bucket queue. It runs until it wins, runs out of states or reaches its limits.
/// </summary>
sealed class Search
{
    // These heuristic costs, in moves, apply to each face-down card and to each card that is not on its foundation.
    const int FaceDownCost = 4,
        MissingCost = 2;
    const int NodesPerTimeCheck = 1 << 10;

    /// <param name="Parent">The index of the node that this one was reached from by moving one card.</param>
    /// <param name="Next">The index of the next node in the same bucket.</param>
    /// <param name="Waste">The size of the waste, which decides how many draws a card costs.</param>
    readonly record struct Node(PackedState State, int Parent, int Next, ushort Moves, byte Waste, byte Card);

    readonly DealtCards dealt;
    readonly int drawCount;
    readonly SearchLimits limits;
    readonly Goal goal;
    readonly int home,
        faceDown;
    readonly VisitedSet visited = new();
    readonly List<int> buckets = []; // Each bucket holds the newest node of one estimated cost.
    Node[] nodes = new Node[1 << 10];
    int count,
        best,
        current = -1;

    public Search(Position position, SearchLimits limits, Goal goal)
    {
        dealt = new(position);
        drawCount = position.DrawCount;
        this.limits = limits;
        this.goal = goal;
        home = CountHome(dealt.Start);
        faceDown = CountFaceDown(dealt.Start);
        Add(dealt.Start, 0, position[Pile.Waste].Count, 0);
    }

    public int Positions => count;

    public Verdict Run()
    {
        long start = Stopwatch.GetTimestamp();
        for (int looked = 1; TakeBest(); looked++)
        {
            if (IsReached(nodes[current].State))
                return Verdict.Winnable;
            if (count >= limits.Positions || looked % NodesPerTimeCheck == 0 && Stopwatch.GetElapsedTime(start) > limits.Time)
                return Verdict.Undecided;
            Expand();
        }
        return Verdict.Lost;
    }

    bool IsReached(PackedState state) => goal == Goal.Win ? state.IsWon : CountHome(state) > home || CountFaceDown(state) < faceDown;

    static int CountHome(PackedState state) => Enumerable.Range(0, Card.Suits).Sum(state.Height);

    static int CountFaceDown(PackedState state) =>
        Enumerable.Range(0, PackedState.Columns).Sum(column => Math.Max(state.InPlace(column) - 1, 0));

    /// <summary>Returns the cards moved on the way to the current node, and whether each went to its foundation.</summary>
    public IEnumerable<(Card Card, bool Up)> Path()
    {
        var path = new Stack<(Card, bool)>();
        for (var node = nodes[current]; node.Parent >= 0; node = nodes[node.Parent])
        {
            var card = CardSet.At(node.Card);
            path.Push((card, node.State.Height(card.Suit) > nodes[node.Parent].State.Height(card.Suit)));
        }
        return path;
    }

    bool TakeBest()
    {
        while (best < buckets.Count && buckets[best] < 0)
            best++;
        if (best == buckets.Count)
            return false;
        current = buckets[best];
        buckets[best] = nodes[current].Next;
        return true;
    }

    void Expand()
    {
        var (state, _, _, moves, waste, _) = nodes[current];
        var table = new Tableau(dealt, state);

        ulong up = table.Next,
            down = table.Placeable;

        // A card that is of no more use in the columns goes to its foundation before anything else is tried.
        ulong safe = table.SafeToRaise & (table.Free | (drawCount == 1 ? table.Stock : 0));
        if (safe != 0)
        {
            up = safe & ~safe + 1;
            down = 0;
        }

        for (int column = 0; column < PackedState.Columns; column++)
        {
            ulong card = dealt.Top(column, state.InPlace(column));
            if ((card & up & table.Free) != 0)
                Add(Raise(dealt.Uncover(state, column), card), moves + 1, waste, card);
            if ((card & down) != 0)
                Add(dealt.Uncover(state, column), moves + 1, waste, card);
        }
        for (ulong cards = table.Moved & table.Free & up; cards != 0; cards &= cards - 1)
            Add(Raise(state, cards), moves + 1, waste, cards);
        for (ulong cards = table.Last & down; cards != 0; cards &= cards - 1)
            Add(state.Lower(SuitOf(cards)), moves + 1, waste, cards);

        // Single draws reach every stock card at any time, so one is moved to a column only when another card needs it there.
        if (drawCount == 1)
            down &= table.Wanted;
        int size = BitOperations.PopCount(state.Stock),
            index = 0;
        for (uint places = state.Stock; places != 0; places &= places - 1, index++)
        {
            ulong card = dealt.StockCard(BitOperations.TrailingZeroCount(places));
            if ((card & (up | down)) == 0 || Draws(index, size, waste) is not { } draws)
                continue;
            var drawn = state.WithStock(state.Stock & ~(places & ~places + 1), PackedState.OffsetOf(index, size - 1, drawCount));
            if ((card & safe) != 0)
                // The card costs no draws, because it can wait until it comes by.
                Add(Raise(drawn, card), moves + 1, index < waste ? waste - 1 : waste, card);
            else if ((card & up) != 0)
                Add(Raise(drawn, card), moves + draws + 1, index, card);
            if ((card & down) != 0)
                Add(drawn, moves + draws + 1, index, card);
        }
    }

    /// <summary>
    /// Returns the number of draws that bring a stock or waste card to the top of the waste, or null when it is unreachable.
    /// </summary>
    int? Draws(int index, int size, int waste)
    {
        int ahead = index + 1 - waste;
        bool isLast = index == size - 1;
        if (ahead >= 0 && (isLast || ahead % drawCount == 0))
            return DrawsFor(ahead);
        return isLast || (index + 1) % drawCount == 0 ? DrawsFor(size - waste) + 1 + DrawsFor(index + 1) : null;
    }

    int DrawsFor(int cards) => (cards + drawCount - 1) / drawCount;

    void Add(PackedState state, int moves, int waste, ulong cards)
    {
        if (!visited.Add(state))
            return;

        int cost = moves;
        for (int column = 0; column < PackedState.Columns; column++)
            cost += FaceDownCost * Math.Max(state.InPlace(column) - 1, 0);
        for (int suit = 0; suit < Card.Suits; suit++)
            cost += MissingCost * (Card.Ranks - state.Height(suit));
        while (buckets.Count <= cost)
            buckets.Add(-1);

        if (count == nodes.Length)
            Array.Resize(ref nodes, count * 2);
        nodes[count] = new(state, current, buckets[cost], (ushort)moves, (byte)waste, (byte)BitOperations.TrailingZeroCount(cards));
        buckets[cost] = count++;
        best = Math.Min(best, cost);
    }

    static PackedState Raise(PackedState state, ulong cards) => state.Raise(SuitOf(cards));

    /// <summary>Returns the suit of the lowest card in a set.</summary>
    static int SuitOf(ulong cards) => CardSet.At(BitOperations.TrailingZeroCount(cards)).Suit;
}
