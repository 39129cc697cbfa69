namespace Pelvane.Tests;

/// <summary>The ledger is the running game's report of the player's wrenches and vehicles.</summary>
/// <param name="Earned">The wrenches that play has brought on all of the player's computers.</param>
/// <param name="Spent">The sum of the prices of all finished steps.</param>
/// <param name="Gifts">The wrenches in the gift boxes of finished vehicles.</param>
/// <param name="Affordable">The number of offered steps that the player can pay for.</param>
/// <param name="LastKind">The kind of the step that was done last, while its vehicle is in the hall.</param>
/// <param name="Story">The story that is playing or due.</param>
sealed record Ledger(
    int Wrenches,
    int Wins,
    int Earned,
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
    const int AtFirst = 20;

    /// <summary>This is the difference between the wrenches held and those that play, gifts and steps explain. It must be 0.</summary>
    public int Unexplained => Wrenches - (AtFirst + Earned + Gifts - Spent);
}
