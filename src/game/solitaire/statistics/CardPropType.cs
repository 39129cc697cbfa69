namespace Zanth;

/// <summary>The aids that a player can use during a deal.</summary>
public enum CardPropType
{
    Unknown,
    Undo,
    Hint,
    MagicWand,
}
