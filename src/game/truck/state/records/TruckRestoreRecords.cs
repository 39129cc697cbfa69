namespace Zanth;

/// <summary>The <see cref="RefitCode"/> values of the options that the player has changed afterwards.</summary>
public sealed class TruckRestoreRecords
{
    public List<int> records = [];
}
