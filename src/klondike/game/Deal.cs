namespace Pelvane.Klondike;

/// <summary>
/// A shuffled pack as 52 letters. The first 28 go to the table row by row: one card to each column, then one to each from the second
/// on, and so forth. The others are the stock in the order in which they are drawn.
/// </summary>
public sealed record Deal
{
    public const int Size = Card.Suits * Card.Ranks,
        OnTable = 28;

    readonly string letters;

    Deal(string letters) => this.letters = letters;

    /// <returns>Null when the text does not hold each card once.</returns>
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

    /// <summary>Where the card of a column and row stands in the text; rows count from 0 at the bottom of the column.</summary>
    public static int PlaceOf(Pile table, int row) => row * (15 - row) / 2 + (table - Pile.Table1) - row;

    public override string ToString() => letters;
}
