namespace Pelvane.Server;

/// <summary>A deal as its 52 card letters, with how hard it is to win (1 to 10) and how long its chains of moves are (0 to 4).</summary>
internal sealed record Deal(string Cards, int Pass, int Combo)
{
    /// <summary>Each of the 52 cards, '0' to '9', 'A' to 'Z' and 'a' to 'p', stands in it once.</summary>
    public static bool IsWhole(string cards) =>
        cards.Length == 52 && cards.Distinct().Count() == 52 && cards.All(static c => c is >= '0' and <= '9' or >= 'A' and <= 'Z' or >= 'a' and <= 'p');
}
