/*
 * Numbers the piles so that they can index the arrays in Position and the letters in SolutionText,
 * both of which depend on this order.
 */
namespace Pelvane.Klondike;

public enum Pile
{
    /// <summary>
    /// Counting from 1 leaves 0, the enum's default, for "no pile found" in Position.Raise.
    /// </summary>
    Table1 = 1,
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
    public static readonly Pile[] Tables = [.. Range(Pile.Table1, Pile.Table7)],
        Foundations = [.. Range(Pile.Foundation1, Pile.Foundation4)];

    public static bool IsTable(this Pile pile) => pile is >= Pile.Table1 and <= Pile.Table7;

    public static bool IsFoundation(this Pile pile) => pile is >= Pile.Foundation1 and <= Pile.Foundation4;

    static IEnumerable<Pile> Range(Pile first, Pile last) =>
        Enumerable.Range((int)first, last - first + 1).Select(static number => (Pile)number);
}
