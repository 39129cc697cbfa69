namespace Zanth;

/// <summary>
/// The piles of the game. Table1 to Table7 are the tableau columns. The names and numbers are saved and sent to the server.
/// </summary>
public enum PilesType
{
    Unknown,
    Table1,
    Table2,
    Table3,
    Table4,
    Table5,
    Table6,
    Table7,
    Foundation1,
    Foundation2,
    Foundation3,
    Foundation4,
    Waste,
    Stock,
}

public static class Piles
{
    /// <summary>The tableau columns, in the order in which every search visits them.</summary>
    public static IReadOnlyList<PilesType> Tables { get; } =
    [PilesType.Table1, PilesType.Table2, PilesType.Table3, PilesType.Table4, PilesType.Table5, PilesType.Table6, PilesType.Table7];
    public static IReadOnlyList<PilesType> Foundations { get; } =
    [PilesType.Foundation1, PilesType.Foundation2, PilesType.Foundation3, PilesType.Foundation4];
    public static IReadOnlyList<PilesType> All { get; } = [.. Tables, .. Foundations, PilesType.Waste, PilesType.Stock];

    public static bool IsTable(this PilesType pile) => pile is >= PilesType.Table1 and <= PilesType.Table7;

    public static bool IsFoundation(this PilesType pile) => pile is >= PilesType.Foundation1 and <= PilesType.Foundation4;
}
