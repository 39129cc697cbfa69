namespace Pelvane.Klondike;

/// <summary>
/// A shuffled deck, encoded as 52 characters. The first 28 are dealt row by row: one card to each column, then one to each from the second
/// column on, and so forth. The rest are the stock in drawing order.
/// </summary>
public sealed record Deal
{
    public const int Size = Card.Suits * Card.Ranks,
        OnTable = 28;

    readonly string letters;

    Deal(string letters) => this.letters = letters;

    /// <returns>The deal, or null when the text does not contain each card exactly once.</returns>
    public static Deal? Read(string? letters) =>
        letters?.Length == Size && letters.Order().SequenceEqual(Card.Letters) ? new Deal(letters) : null;

    public static Deal Shuffled(Random random)
    {
        char[] letters = Card.Letters.ToCharArray();
        random.Shuffle(letters);
        return new Deal(new string(letters));
    }

    public Card this[int place] => new(letters[place]);

    public IEnumerable<Card> Column(Pile table) => Enumerable.Range(0, (int)table).Select(row => this[PlaceOf(table, row)]);

    /// <summary>Returns the index of a column's card in the deal. Row 0 is the card dealt first.</summary>
    public static int PlaceOf(Pile table, int row) => row * (15 - row) / 2 + (table - Pile.Table1) - row;

    public override string ToString() => letters;
}
