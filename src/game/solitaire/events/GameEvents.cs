using Zanth;

// What has happened in the running game. It is already stored when these are sent.

namespace HostGameFramework.Runtime
{
    /// <summary>A new deal lies in the stored game.</summary>
    /// <param name="levelData">The deal string.</param>
    public sealed record KlondikeDealCardsEventArgs(char[] levelData, int levelType);

    /// <summary>The stored game goes on.</summary>
    public sealed record KlondikeRecoverGameEvent;

    /// <summary>The table is left.</summary>
    public sealed record KlondikeClearCardsEventArgs;

    /// <param name="canOpenCard">The next card of the pile that the cards left was turned up.</param>
    /// <param name="needShowEffect">Now everything can be collected, and the player has not been shown so.</param>
    public sealed record KlondikeMoveCardsEventArgs(
        PilesType fromPileType,
        PilesType targetPileType,
        int moveCount,
        int cardIndexId,
        bool canOpenCard,
        bool needShowEffect = false
    );

    /// <summary>A pile's top card was turned up.</summary>
    /// <param name="waitRefreshPileTime">Milliseconds until the view may turn it.</param>
    public sealed record KlondikePileOpenCardEventArgs(
        PilesType openCardPile,
        bool withCollectToken,
        bool needShowEffect = false,
        int waitRefreshPileTime = 0
    );

    /// <summary>Cards were drawn to the waste.</summary>
    public sealed record KlondikeOpenStockCardEventArgs;

    public sealed record KlondikeUndoEvent(GameOperationData gameOperationData);

    public sealed record KlondikeUseMagicWandEvent(UseMagicWandData useMagicWandData);

    public sealed record KlondikeCardOpenOrCollectEvent(ShowCardEffectInfo showFxInfo);

    /// <summary>A clever pair of moves deserves praise.</summary>
    public sealed record KlondikeMoveCardsFeedBackEvent;

    /// <summary>The rest can be collected by itself: the player is offered to.</summary>
    public sealed record KlondikeActiveAutoCollectionEvent;

    public sealed record KlondikeMoveCountChangeEvent;

    public sealed record KlondikeScoreChangeEvent;

    /// <param name="duration">Seconds on the game clock.</param>
    public sealed record KlondikeDurationChangeEvent(int duration);
}

/// <summary>The won flag of the running game has changed.</summary>
public sealed record KlondikeWinEvent;

/// <param name="isFirst">For the first time in this deal.</param>
public sealed record GameTimerStartEvent(bool isFirst);

/// <param name="duration">Seconds without play.</param>
public sealed record GameNoOpDurationChangeEvent(int duration);

/// <summary>The flying bee's wand was taken.</summary>
public sealed record FlyBeeUseMagicWndEvent;
