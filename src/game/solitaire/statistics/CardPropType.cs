namespace Zanth;

/// <summary>What helps a player out.</summary>
public enum CardPropType
{
    Unknown,
    Undo,
    Hint,
    MagicWand,
}
