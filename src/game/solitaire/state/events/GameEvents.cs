// These events report changes of the running game. The change is already saved when they are sent.

namespace HostGameFramework.Runtime
{
    /// <summary>A new deal has been laid out and saved.</summary>
    /// <param name="levelData">The deal string.</param>
    public sealed record KlondikeDealCardsEventArgs(char[] levelData, int levelType);

    /// <summary>The saved game is resumed.</summary>
    public sealed record KlondikeRecoverGameEvent;

    /// <summary>The running deal has been won, lost or given up. It is sent once for each deal.</summary>
    public sealed record KlondikeDealEndEvent;

    /// <summary>The player leaves the table, so its cards are to be removed.</summary>
    public sealed record KlondikeClearCardsEventArgs;

    /// <param name="canOpenCard">Whether the move turned up the next card of the source pile.</param>
    /// <param name="needShowEffect">Whether auto-collect has become possible and its effect has not been shown yet.</param>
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

    /// <summary>The player has made a clever pair of moves, and the praise effect is to play.</summary>
    public sealed record KlondikeMoveCardsFeedBackEvent;

    /// <summary>Auto-collect has become possible, and its button is to be shown.</summary>
    public sealed record KlondikeActiveAutoCollectionEvent;

    public sealed record KlondikeMoveCountChangeEvent;

    public sealed record KlondikeScoreChangeEvent;

    /// <param name="duration">Seconds on the game clock.</param>
    public sealed record KlondikeDurationChangeEvent(int duration);
}

/// <summary>The won flag of the running game has changed.</summary>
public sealed record KlondikeWinEvent;

/// <param name="isFirst">Whether the clock starts for the first time in this deal.</param>
public sealed record GameTimerStartEvent(bool isFirst);

/// <param name="duration">Seconds without play.</param>
public sealed record GameNoOpDurationChangeEvent(int duration);

/// <summary>The flying bee's wand was taken.</summary>
public sealed record FlyBeeUseMagicWndEvent;
