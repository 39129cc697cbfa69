namespace Pelvane.Server;

/// <summary>
/// The pretend money that a player of the local store has to spend, in euros. Since nobody really pays, this alone keeps purchases from
/// replacing the game.
/// </summary>
public sealed record PocketMoney
{
    /// <summary>Pays for the smallest pack of wrenches.</summary>
    public decimal AtFirst { get; init; } = 3;

    public decimal PerDay { get; init; } = 1;
}
