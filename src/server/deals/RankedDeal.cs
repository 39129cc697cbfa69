namespace Pelvane.Server;

/// <summary>A deal with how hard it is to win (1 to 10) and how long its chains of moves are (0 to 4).</summary>
internal sealed record RankedDeal(string Cards, int Pass, int Combo);
