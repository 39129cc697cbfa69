namespace Pelvane.Klondike;

/// <summary>An outline as sets of cards.</summary>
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

        // What was moved lies on other cards, and kings lie in columns that were empty. Where twins carry fewer cards than they could, either can be the free one.
        ulong free = CardSet.UnequalPairs(table, (Moved & ~CardSet.Kings) << 4);
        Free = table & free;
        Placeable = free >> 4 | (emptyColumns > CardSet.Size(Moved & CardSet.Kings) ? CardSet.Kings : 0);

        ulong waiting = (InPlace | Stock | Last) & ~CardSet.Kings,
            held = Next & table & ~free;
        Wanted = CardSet.Pairs(waiting) << 4 & ~free | CardSet.Pairs(held);
    }

    /// <summary>Face-up cards that still lie where they were dealt.</summary>
    public ulong InPlace { get; }

    /// <summary>The other face-up cards of the table.</summary>
    public ulong Moved { get; }
    public ulong Stock { get; }

    /// <summary>Cards of the table that carry none, or can pass it on to their twin.</summary>
    public ulong Free { get; }

    /// <summary>Cards that would find a place on the table.</summary>
    public ulong Placeable { get; }

    /// <summary>Cards on which another one could lie that has no other place now.</summary>
    public ulong Wanted { get; }

    /// <summary>The cards that the foundations take next.</summary>
    public ulong Next { get; }

    /// <summary>Those of them that can go there without a second thought.</summary>
    public ulong SafeToRaise { get; }

    /// <summary>The top cards of the foundations, but for those of no use on the table.</summary>
    public ulong Last { get; }

    /// <summary>Whether whatever could ever lie on a card can go to its own foundation just as well.</summary>
    static bool IsSafeToRaise(PackedState state, int suit, int rank)
    {
        int otherColour = Math.Min(state.Height(suit ^ 1), state.Height(suit ^ 3));
        return otherColour >= rank || otherColour >= rank - 1 && state.Height(suit ^ 2) >= rank - 2;
    }
}
