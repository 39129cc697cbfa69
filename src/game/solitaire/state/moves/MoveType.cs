namespace Zanth;

/// <summary>How an operation was made. The numbers are stored and sent.</summary>
public enum MoveType
{
    Unknown,
    ClickCard,
    DragCard,
    PointerDownStock,
    QuickPlay,
    AutoCollection,
    UndoOperation,
    MagicWand,
    WinStreak,
    FlyBeeMagicWand,
}
