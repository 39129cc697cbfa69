namespace Pelvane.Klondike;

/// <summary>
/// The solver's game state in 62 bits: the number of unmoved cards in each column, the foundation heights, the cards in stock and waste,
/// and the offset for draws of three. Which card lies on which is not stored, because twins (same rank and colour) can always exchange the
/// cards on them.
/// </summary>
readonly record struct PackedState(ulong Bits)
{
    // The bit field of column n holds the numbers 0 to n.
    const int FoundationBits = 17,
        StockBits = FoundationBits + 4 * Card.Suits,
        OffsetBits = StockBits + StockSize;
    const ulong Won = 0xDDDDUL << FoundationBits;

    public const int StockSize = Deal.Size - Deal.OnTable,
        Columns = 7;

    static ReadOnlySpan<byte> ColumnBits => [0, 1, 3, 5, 8, 11, 14];
    static ReadOnlySpan<byte> ColumnMask => [1, 3, 3, 7, 7, 7, 7];

    public bool IsWon => (Bits & Won) == Won;

    /// <summary>
    /// Returns the number of unmoved cards in a column. A king with nothing under it is not counted, because its column does not matter.
    /// </summary>
    public int InPlace(int column) => (int)(Bits >> ColumnBits[column]) & ColumnMask[column];

    public int Height(int suit) => (int)(Bits >> FoundationBits + 4 * suit) & 15;

    public uint Stock => (uint)(Bits >> StockBits) & (1 << StockSize) - 1;

    /// <summary>The size of the waste when it changes which cards draws of three can reach, and otherwise 0.</summary>
    public int Offset => (int)(Bits >> OffsetBits);

    public static int OffsetOf(int waste, int size, int drawCount) => drawCount == 3 && waste % 3 != 0 && waste < size ? waste : 0;

    /// <summary>The state's bits without the offset.</summary>
    public ulong Shape => Bits & (1UL << OffsetBits) - 1;

    public PackedState WithInPlace(int column, int count) =>
        new(Bits - ((ulong)InPlace(column) << ColumnBits[column]) + ((ulong)count << ColumnBits[column]));

    public PackedState Raise(int suit) => new(Bits + (1UL << FoundationBits + 4 * suit));

    public PackedState Lower(int suit) => new(Bits - (1UL << FoundationBits + 4 * suit));

    public PackedState WithStock(uint stock, int offset) =>
        new(Bits & (1UL << StockBits) - 1 | (ulong)stock << StockBits | (ulong)offset << OffsetBits);
}
