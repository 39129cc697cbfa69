namespace Zanth;

/// <summary>What the running game must know of the table that shows it.</summary>
public interface ICardTable
{
    /// <summary>Whether the player may give up the running deal. While cards are moving, they may be about to win it.</summary>
    bool CanLeaveDeal { get; }

    /// <summary>Whether the magic wand may move a card, because the table is not moving the rest by itself.</summary>
    bool TakesWand { get; }
}
