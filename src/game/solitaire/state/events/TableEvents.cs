namespace HostGameFramework.Runtime;

// These events come from the table's views: pointer input and the progress of animations.

public sealed record KlondikeClickCardsEventArgs(GameCard gameCard);

/// <summary>A card was pressed. A press on the stock counts for its top card.</summary>
public sealed record KlondikeCardTouchDownEvent(GameCard gameCard);

public sealed record KlondikeCardBeginDragEvent(GameCard gameCard, Vector2 touchPos, Vector2 tempPos = default);

/// <param name="isCancelled">Whether the card goes home, because the player has not let go of it.</param>
public sealed record KlondikeCardEndDragEvent(GameCard gameCard, bool isCancelled);

/// <summary>Replays a recorded drag without a pointer.</summary>
public sealed record SimulateKlondikeCardEndDragEvent(GameCard gameCard, PilesType from, PilesType to, int moveCount);

/// <summary>The player has tapped anywhere on the table.</summary>
public sealed record KlondikeCommonClickEvent;

/// <summary>The player has tapped the table beside the cards.</summary>
public sealed record KlondikeCommonLayerTouchEvent;

/// <summary>The hint button is to bounce, to draw the player's attention.</summary>
public sealed record KlondikeClickHintEvent;

/// <summary>Another step of a hint is shown.</summary>
public sealed record KlondikeChangeHintStepEvent(int Total, int Index, bool IsDrawHint, int FirstDuration, int SecondDuration);

/// <summary>The last card of a won deal has come to rest.</summary>
public sealed record KlondikeGameVictoryEvent;

public sealed record KlondikeVictoryAniStateChangeEvent(bool start)
{
    public bool end => !start;
}
