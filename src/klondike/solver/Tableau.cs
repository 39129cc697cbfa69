namespace Pelvane.Klondike;

/// <summary>A packed state unpacked into the card sets that move generation needs.</summary>
readonly ref struct Tableau
{
    public Tableau(DealtCards dealt, PackedState state)
    {
        ulong covered = 0,
            raised = 0;
        int emptyColumns = 0;
        for (int column = 0; column < PackedState.Columns; column++)
        {
            int count = state.InPlace(column);
            if (count == 0)
                emptyColumns++;
            covered |= dealt.Covered(column, count);
            InPlace |= dealt.Top(column, count);
        }
        for (int suit = 0; suit < Card.Suits; suit++)
        {
            int height = state.Height(suit);
            raised |= CardSet.Pile(suit, height);
            if (height > 0 && !IsSafeToRaise(state, suit, height - 1))
                Last |= CardSet.Of(suit, height - 1);
            if (height == Card.Ranks)
                continue;
            Next |= CardSet.Of(suit, height);
            if (IsSafeToRaise(state, suit, height))
                SafeToRaise |= CardSet.Of(suit, height);
        }
        Stock = dealt.Stock(state.Stock);
        ulong table = CardSet.All & ~(covered | Stock | raised);
        Moved = table & ~InPlace;

        // Moved cards lie on other cards, except kings, which fill empty columns. When a pair of twins is not fully covered, either twin
        // can be the free one.
        ulong free = CardSet.UnequalPairs(table, (Moved & ~CardSet.Kings) << 4);
        Free = table & free;
        Placeable = free >> 4 | (emptyColumns > CardSet.Size(Moved & CardSet.Kings) ? CardSet.Kings : 0);

        ulong waiting = (InPlace | Stock | Last) & ~CardSet.Kings,
            held = Next & table & ~free;
        Wanted = CardSet.Pairs(waiting) << 4 & ~free | CardSet.Pairs(held);
    }

    /// <summary>The face-up cards that still lie where they were dealt.</summary>
    public ulong InPlace { get; }

    /// <summary>The other face-up cards in the columns.</summary>
    public ulong Moved { get; }
    public ulong Stock { get; }

    /// <summary>The cards in the columns that are uncovered, or whose covering card can move to their twin.</summary>
    public ulong Free { get; }

    /// <summary>The cards that could be placed on a column now.</summary>
    public ulong Placeable { get; }

    /// <summary>The cards that would give a place to another card that has none now.</summary>
    public ulong Wanted { get; }

    /// <summary>The cards that the foundations take next.</summary>
    public ulong Next { get; }

    /// <summary>The cards of <see cref="Next"/> that can go to their foundation without losing a possible win.</summary>
    public ulong SafeToRaise { get; }

    /// <summary>The top cards of the foundations, except those that are of no use in the columns.</summary>
    public ulong Last { get; }

    /// <summary>Whether every card that could lie on this card can go to its own foundation just as well.</summary>
    static bool IsSafeToRaise(PackedState state, int suit, int rank)
    {
        int otherColour = Math.Min(state.Height(suit ^ 1), state.Height(suit ^ 3));
        return otherColour >= rank || otherColour >= rank - 1 && state.Height(suit ^ 2) >= rank - 2;
    }
}
