namespace Zanth;

/// <summary>The suits are numbered in the order of the card ids.</summary>
public enum CardSuit
{
    Unknown = -1,
    Club,
    Heart,
    Spade,
    Diamond,
}

public enum CardValue
{
    Unknown = -1,
    Ace,
    Two,
    Three,
    Four,
    Five,
    Six,
    Seven,
    Eight,
    Nine,
    Ten,
    Jack,
    Queen,
    King,
}

/// <summary>A suit's colour is its number modulo 2.</summary>
public enum CardColor
{
    Unknown = -1,
    Black,
    Red,
}
