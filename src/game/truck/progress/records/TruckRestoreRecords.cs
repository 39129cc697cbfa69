namespace Zanth;

/// <summary>Codes of the choices that were made anew.</summary>
public sealed class TruckRestoreRecords
{
    public List<int> records = [];
}
