namespace Pelvane.Tests;

/// <summary>What the running game says of the player's wrenches and vehicles.</summary>
/// <param name="Spent">The prices of all steps that are done.</param>
/// <param name="Gifts">Wrenches in the gift boxes of finished vehicles.</param>
/// <param name="Affordable">Steps on offer that the wrenches would pay for.</param>
/// <param name="LastKind">Of the step that was done last, while its vehicle is in the hall.</param>
/// <param name="Story">The one that is being told, or is due.</param>
sealed record Ledger(
    int Wrenches,
    int Wins,
    int Steps,
    int Spent,
    int Gifts,
    int Begun,
    int Finished,
    int Affordable,
    int? LastKind,
    string Story
)
{
    const int AtFirst = 20,
        ForWin = 10;

    /// <summary>Wrenches that have come from nowhere, or below 0, that are gone without a step.</summary>
    public int Unexplained => Wrenches - (AtFirst + Wins * ForWin + Gifts - Spent);
}
