using System.Numerics;

namespace Pelvane.Klondike;

/// <summary>
/// Sets of cards as 52-bit masks, with four bits for each rank. Twins, the two cards of one rank and colour, have adjacent bits. The
/// colours swap places from rank to rank, so the two cards that a card may lie on are always four bits above its own pair.
/// </summary>
static class CardSet
{
    public const ulong All = (1UL << Deal.Size) - 1,
        Kings = 0xFUL << 4 * Card.King;
    const ulong FirstTwins = 0x5555555555555;

    static readonly byte[] places =
    [
        .. Enumerable
            .Range(0, Deal.Size)
            .Select(static id => new Card(id))
            .Select(static card => (byte)(4 * card.Rank + 2 * (card.Rank + card.Suit & 1) + card.Suit / 2)),
    ];
    static readonly Card[] cards = [.. Enumerable.Range(0, Deal.Size).Select(static place => new Card(places.IndexOf((byte)place)))];
    static readonly ulong[] piles =
    [
        .. Enumerable
            .Range(0, Card.Suits * 16)
            .Select(static pile =>
                Enumerable.Range(0, Math.Min(pile % 16, Card.Ranks)).Aggregate(0UL, (set, rank) => set | Of(pile / 16, rank))
            ),
    ];

    public static int Place(Card card) => places[card.Id];

    public static Card At(int place) => cards[place];

    public static ulong Of(Card card) => 1UL << places[card.Id];

    public static ulong Of(int suit, int rank) => 1UL << places[suit * Card.Ranks + rank];

    /// <summary>Returns the cards on a suit's foundation of the given height.</summary>
    public static ulong Pile(int suit, int height) => piles[suit * 16 + height];

    /// <summary>Returns both twins of every pair of which the set has at least one.</summary>
    public static ulong Pairs(ulong set)
    {
        ulong some = (set | set >> 1) & FirstTwins;
        return some | some << 1;
    }

    /// <summary>Returns both twins of every pair of which the two sets have different counts.</summary>
    public static ulong UnequalPairs(ulong one, ulong other) => Pairs(Count(one) ^ Count(other));

    static ulong Count(ulong set) => (set & FirstTwins) + (set >> 1 & FirstTwins);

    public static int Size(ulong set) => BitOperations.PopCount(set);
}
