namespace Pelvane.Klondike;

/// <summary>
/// Lookup tables from the counts in a <see cref="PackedState"/> to the actual cards in the columns, the stock and the waste.
/// </summary>
sealed class DealtCards
{
    readonly ulong[,] top = new ulong[PackedState.Columns, PackedState.Columns + 1],
        covered = new ulong[PackedState.Columns, PackedState.Columns + 1];
    readonly ulong[] stock;
    readonly ulong[] stockBytes = new ulong[3 * 256]; // This table maps each byte of a stock mask to its cards.

    public DealtCards(Position position)
    {
        foreach (var table in Piles.Tables)
        {
            int column = table - Pile.Table1,
                count = 0;
            foreach (var card in position[table].Take(position.FaceDown(table) + 1))
            {
                count++;
                top[column, count] = CardSet.Of(card);
                covered[column, count] = covered[column, count - 1] | top[column, count - 1];
            }
            Start = Settle(Start, column, count);
        }
        foreach (var foundation in Piles.Foundations)
        foreach (var card in position[foundation])
            Start = Start.Raise(card.Suit);

        stock = [.. position[Pile.Waste].Concat(position[Pile.Stock].Reverse()).Select(CardSet.Of)];
        for (int i = 0; i < stockBytes.Length; i++)
        for (int bit = 0; bit < 8; bit++)
            if ((i >> bit & 1) != 0 && i / 256 * 8 + bit is var place && place < stock.Length)
                stockBytes[i] |= stock[place];
        Start = Start.WithStock(
            (1U << stock.Length) - 1,
            PackedState.OffsetOf(position[Pile.Waste].Count, stock.Length, position.DrawCount)
        );
    }

    public PackedState Start { get; }

    /// <summary>Returns the top card among the unmoved cards of a column.</summary>
    public ulong Top(int column, int inPlace) => top[column, inPlace];

    /// <summary>Returns the face-down cards of a column.</summary>
    public ulong Covered(int column, int inPlace) => covered[column, inPlace];

    public ulong StockCard(int place) => stock[place];

    public ulong Stock(uint places) => stockBytes[places & 255] | stockBytes[256 + (places >> 8 & 255)] | stockBytes[512 + (places >> 16)];

    /// <summary>Returns the state after the top unmoved card has left its column.</summary>
    public PackedState Uncover(PackedState state, int column) => Settle(state, column, state.InPlace(column) - 1);

    PackedState Settle(PackedState state, int column, int inPlace) =>
        state.WithInPlace(column, inPlace == 1 && (top[column, 1] & CardSet.Kings) != 0 ? 0 : inPlace);
}
