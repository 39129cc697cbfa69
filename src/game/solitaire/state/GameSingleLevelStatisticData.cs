namespace Zanth;

/// <summary>The statistics of the running game, which go into the report at its end.</summary>
public sealed class GameSingleLevelStatisticData
{
    public DealEntrance dealEntrance;
    public int clickOpenCardCount;

    /// <summary>The number of the player's moves before the first draw; -1 until that draw.</summary>
    public int beforeClickOpenCardValidMove = -1;

    /// <summary>The dead ends found by the automatic check, and those found by the hint search.</summary>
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

    /// <summary>The number of moves that made progress.</summary>
    public int efficientOperation;

    // These times are in seconds of the local clock.
    public long startTime,
        endTime;
    public long lastRecordOverTimeNoControlTimePoint;

    /// <summary>The lengths in seconds of idle periods longer than four seconds.</summary>
    public List<int> overTimeNoControlTimePoints = [];
    public int pushMapMagicCount;
    public int feedBackCount;
    public int MisClickCnt,
        MisDragCnt;
    public int ComboThreeTimes,
        ComboSixTimes;

    /// <summary>Counts of consecutive draws: the longest streak, the current one, and how many streaks reached three and six.</summary>
    public int MaxFlop,
        FlopTimes,
        Flop3Times,
        Flop6Times;
    public bool IsRecordFirstClickComboCnt;
    public int FirstComboTimes;
    public int rightClickCount,
        rightDragCount;

    // These lists hold the move count at each use of a hint, the magic wand and undo.
    public List<int> promptsteps = [],
        magicsteps = [],
        undosteps = [];
    public List<int> continuousCombArr = [],
        continuousFlipArr = [];

    /// <summary>Whether the player has reached a dead end in this game.</summary>
    internal bool HasHitDeadEnd => deadCount + hintDeadCount > 0;
}
