namespace Pelvane.Klondike;

/// <summary>
/// All that decides whether a game can be won, in 62 bits: how many of the dealt cards still lie where they were dealt in each column,
/// how high the foundations are, which cards stock and waste hold, and where draws of three stand in them.
/// Which card carries which needs no room: twins fit on the same cards, so whatever lies on one can change places with what lies on the other.
/// </summary>
readonly record struct PackedState(ulong Bits)
{
    // Column n has room for the numbers 0 to n.
    const int FoundationBits = 17,
        StockBits = FoundationBits + 4 * Card.Suits,
        OffsetBits = StockBits + StockSize;
    const ulong Won = 0xDDDDUL << FoundationBits;

    public const int StockSize = Deal.Size - Deal.OnTable,
        Columns = 7;

    static ReadOnlySpan<byte> ColumnBits => [0, 1, 3, 5, 8, 11, 14];
    static ReadOnlySpan<byte> ColumnMask => [1, 3, 3, 7, 7, 7, 7];

    public bool IsWon => (Bits & Won) == Won;

    /// <summary>The dealt cards of a column that nobody has moved. A king that nothing lies under has no place to stay in, and is not counted.</summary>
    public int InPlace(int column) => (int)(Bits >> ColumnBits[column]) & ColumnMask[column];

    public int Height(int suit) => (int)(Bits >> FoundationBits + 4 * suit) & 15;

    public uint Stock => (uint)(Bits >> StockBits) & (1 << StockSize) - 1;

    /// <summary>How many cards lie in the waste, when that gives draws of three other cards than an empty waste does; else 0.</summary>
    public int Offset => (int)(Bits >> OffsetBits);

    public static int OffsetOf(int waste, int size, int drawCount) => drawCount == 3 && waste % 3 != 0 && waste < size ? waste : 0;

    /// <summary>The outline without its offset.</summary>
    public ulong Shape => Bits & (1UL << OffsetBits) - 1;

    public PackedState WithInPlace(int column, int count) =>
        new(Bits - ((ulong)InPlace(column) << ColumnBits[column]) + ((ulong)count << ColumnBits[column]));

    public PackedState Raise(int suit) => new(Bits + (1UL << FoundationBits + 4 * suit));

    public PackedState Lower(int suit) => new(Bits - (1UL << FoundationBits + 4 * suit));

    public PackedState WithStock(uint stock, int offset) =>
        new(Bits & (1UL << StockBits) - 1 | (ulong)stock << StockBits | (ulong)offset << OffsetBits);
}
