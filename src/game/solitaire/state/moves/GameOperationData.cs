namespace Zanth;

public enum OperationType
{
    MoveCards = 1,
    OpenStockCard,
    RecoverWaste,

    /// <summary>A move that quick play made. An undo takes it back together with the operation before it.</summary>
    QuickPlay,
}

/// <summary>An operation that can be undone, as it is stored with the game.</summary>
public sealed class GameOperationData(
    OperationType operationType,
    PilesType fromPileType,
    PilesType targetPileType,
    int operateCardCount,
    bool withOpenDownCard
)
{
    public OperationType operationType = operationType;
    public PilesType fromPileType = fromPileType,
        targetPileType = targetPileType;

    /// <summary>The number of cards moved or drawn; 1 for recycling the waste.</summary>
    public int operateCardCount = operateCardCount;

    /// <summary>Whether the move turned up a card of the source pile.</summary>
    public bool withOpenDownCard = withOpenDownCard;
    public bool isDraw3;
}
