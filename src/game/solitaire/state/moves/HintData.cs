namespace Zanth;

public enum HintType
{
    Draw,
    Move,
}

/// <summary>A hint: either a move or a draw from the stock.</summary>
public sealed class HintData(
    HintType hintType = HintType.Draw,
    PilesType fromPileType = PilesType.Unknown,
    PilesType targetPileType = PilesType.Unknown,
    int hintCardCount = 1
)
{
    public HintType hintType = hintType;
    public PilesType fromPileType = fromPileType,
        targetPileType = targetPileType;
    public int hintCardCount = hintCardCount;
}
