namespace Pelvane.Klondike;

/// <summary>A playing card. Ids count through clubs, hearts, spades and diamonds, each from ace to king.</summary>
public readonly record struct Card(int Id)
{
    /// <summary>The characters that encode cards in a deal, indexed by card id.</summary>
    public const string Letters = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnop";

    public const int Ranks = 13,
        Suits = 4,
        King = Ranks - 1;

    public Card(int suit, int rank)
        : this(suit * Ranks + rank) { }

    public Card(char letter)
        : this(Letters.IndexOf(letter)) { }

    public int Suit => Id / Ranks;
    public int Rank => Id % Ranks;
    public bool IsRed => Suit % 2 == 1;
    public char Letter => Letters[Id];

    /// <summary>Whether this card may be placed on the other card in a column.</summary>
    public bool FitsOn(Card other) => Rank + 1 == other.Rank && IsRed != other.IsRed;

    public override string ToString() => "A23456789TJQK"[Rank].ToString() + "♣♥♠♦"[Suit];
}
