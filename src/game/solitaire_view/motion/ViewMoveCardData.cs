namespace Zanth;

/// <summary>How high a card flies: lying in its pile, above all piles, or above those that fly there.</summary>
public enum MoveLayer
{
    None,
    Low,
    High,
}

/// <summary>One motion of a card to its place in a pile.</summary>
/// <param name="targetPos">Seen from the pile's container.</param>
public sealed record ViewMoveCardData(GameCard gameCard, PilesType targetPile, Vector3 targetPos)
{
    /// <summary>Seconds; 0 puts it there at once.</summary>
    public float moveTime { get; init; } = .3f;
    public float moveDelay { get; init; }
    public Ease ease { get; init; } = Ease.InOutQuad;
    public MoveLayer needHighLayer { get; init; }

    /// <summary>From and to tables it grows and leans a little on its way.</summary>
    public bool needScaleTween { get; init; } = true;

    /// <summary>It cannot be touched on its way.</summary>
    public bool needBlockCardClick { get; init; } = true;
    public bool needSound { get; init; } = true;

    /// <summary>Its arrival ends a won game, even while others are on their way.</summary>
    public bool forceCheckVictory { get; init; }
    public bool forAutoCollect { get; init; }
    public Action? startAction { get; init; }
    public Action? moveEndAction { get; init; }
}
