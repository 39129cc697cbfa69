namespace Zanth;

/// <summary>What is counted about the running game: for the report at its end.</summary>
public sealed class GameSingleLevelStatisticData
{
    public DealEntrance dealEntrance;
    public int clickOpenCardCount;

    /// <summary>-1 until the stock is touched.</summary>
    public int beforeClickOpenCardValidMove = -1;

    /// <summary>Dead ends found by the game, and by the hint search.</summary>
    public int deadCount,
        hintDeadCount;

    /// <summary>Face-down cards on the table at the first dead end.</summary>
    public int firstDeadStockCardCount;
    public int foundationToTableCount;
    public int undoCount,
        undoAfterDeadCount;
    public int hintCount,
        hintAfterDeadCount;
    public int magicWandCount;
    public int autoCollectionMoveCount;
    public int pickupincollection,
        placeincollection;
    public int quickPlayCount;

    /// <summary>Moves that brought the game forward.</summary>
    public int efficientOperation;

    // Seconds of the player's clock.
    public long startTime,
        endTime;
    public long lastRecordOverTimeNoControlTimePoint;

    /// <summary>Pauses of more than four seconds.</summary>
    public List<int> overTimeNoControlTimePoints = [];
    public int pushMapMagicCount;
    public int feedBackCount;
    public int MisClickCnt,
        MisDragCnt;
    public int ComboThreeTimes,
        ComboSixTimes;

    /// <summary>Draws in a row: the most, those since the last good move, and how often there were three and six.</summary>
    public int MaxFlop,
        FlopTimes,
        Flop3Times,
        Flop6Times;
    public bool IsRecordFirstClickComboCnt;
    public int FirstComboTimes;
    public int rightClickCount,
        rightDragCount;

    // The move count at each of these.
    public List<int> promptsteps = [],
        magicsteps = [],
        undosteps = [];
    public List<int> continuousCombArr = [],
        continuousFlipArr = [];

    /// <summary>The player has met a dead end.</summary>
    internal bool HasHitDeadEnd => deadCount + hintDeadCount > 0;
}
