namespace Zanth;

/// <summary>One operation of the player. The level report sends each operation packed into one integer.</summary>
public sealed class KlondikeOperationRecord
{
    public PilesType fromPile,
        toPile;
    public int count;
    public MoveType moveType;

    /// <summary>Seconds since the operation before, at most 99.</summary>
    public int thinkTime
    {
        get;
        set => field = Math.Clamp(value, 0, 99);
    }

    public int InfoToNumberData() => thinkTime * 10_000_000 + (int)fromPile * 100_000 + (int)toPile * 1_000 + count * 10 + (int)moveType;

    public static KlondikeOperationRecord ParseData(int optData) =>
        new()
        {
            thinkTime = optData / 10_000_000,
            fromPile = (PilesType)(optData % 10_000_000 / 100_000),
            toPile = (PilesType)(optData % 100_000 / 1_000),
            count = optData % 1_000 / 10,
            moveType = (MoveType)(optData % 10),
        };
}
