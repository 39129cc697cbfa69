namespace Zanth;

/// <summary>The sorting layer of a moving card: that of its pile, above all piles, or above the other moving cards too.</summary>
public enum MoveLayer
{
    None,
    Low,
    High,
}

/// <summary>Describes one move of a card's view to its position in a pile.</summary>
/// <param name="targetPos">The target position, local to the pile's container.</param>
public sealed record ViewMoveCardData(GameCard gameCard, PilesType targetPile, Vector3 targetPos)
{
    /// <summary>The duration in seconds; 0 places the card at once.</summary>
    public float moveTime { get; init; } = .3f;
    public float moveDelay { get; init; }
    public Ease ease { get; init; } = Ease.InOutQuad;
    public MoveLayer needHighLayer { get; init; }

    /// <summary>Whether the card swells and tilts on its way. It applies only to moves from or to the tableau.</summary>
    public bool needScaleTween { get; init; } = true;

    public bool needSound { get; init; } = true;

    /// <summary>Whether a hint goes on. Its column closes up for the cards that it shows.</summary>
    public bool keepsHint { get; init; }

    /// <summary>Whether this card's landing ends a won game, even while other cards are still moving.</summary>
    public bool forceCheckVictory { get; init; }
    public bool forAutoCollect { get; init; }
    public Action? startAction { get; init; }
    public Action? moveEndAction { get; init; }
}
