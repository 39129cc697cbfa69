namespace Pelvane.Server;

/// <summary>
/// The pretend money that a player of the local store has to spend, in euros. Since nobody really pays, this alone keeps purchases from
/// replacing the game.
/// </summary>
public sealed record PocketMoney
{
    /// <summary>Pays for the smallest pack of wrenches.</summary>
    public decimal AtFirst { get; init; } = 3;

    /// <summary>What each further day brings on which the player plays. More would buy vehicles faster than playing does.</summary>
    public decimal PerDay { get; init; } = .5m;
}
