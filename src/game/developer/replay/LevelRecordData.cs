namespace Zanth;

/// <summary>A recorded game, in the form in which developers pass it on.</summary>
public sealed class LevelRecordData
{
    /// <summary>The deal string.</summary>
    public string? levelid;

    /// <summary>The player's operations, each packed into one number by <see cref="KlondikeOperationRecord"/>.</summary>
    public int[]? klondikeOperationRecord;
}
