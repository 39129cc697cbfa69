using Zanth;

namespace HostGameFramework.Runtime;

// What the player or another part of the game asks of the table. It refuses in silence what does not fit the moment.

public sealed record KlondikeAskUndoEvent;

public sealed record KlondikeAskHintEvent;

/// <summary>A hint that nobody counts.</summary>
public sealed record KlondikeHintEvent;

public sealed record KlondikeAskNewDealEvent(DealEntrance entranceType = DealEntrance.GamePanel_Replay);

public sealed record KlondikeAskReplayEvent(DealEntrance entranceType = DealEntrance.GamePanel_Replay);

public sealed record KlondikeAskUseMagicWandEvent(MoveType moveType);

public sealed record KlondikeStartAutoCollectionEvent;

/// <summary>Goes on with a collection that was interrupted.</summary>
public sealed record ResumeAutoCollectionEvent;

/// <summary>No pending quick play may come any more.</summary>
public sealed record KlondikeCutQuickPlayEvent;

/// <param name="fadeTime">Seconds.</param>
public sealed record AllGameCardFadeEvent(bool show, float fadeTime);
