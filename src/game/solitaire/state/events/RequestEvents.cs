namespace HostGameFramework.Runtime;

// These events are requests to the table. The table silently ignores a request that it cannot serve at the moment.

public sealed record KlondikeAskUndoEvent;

public sealed record KlondikeAskHintEvent;

/// <summary>Requests a hint that the statistics do not count.</summary>
public sealed record KlondikeHintEvent;

public sealed record KlondikeAskNewDealEvent(DealEntrance entranceType = DealEntrance.GamePanel_Replay);

public sealed record KlondikeAskReplayEvent(DealEntrance entranceType = DealEntrance.GamePanel_Replay);

public sealed record KlondikeAskUseMagicWandEvent(MoveType moveType);

public sealed record KlondikeStartAutoCollectionEvent;

/// <summary>Resumes an interrupted auto-collect.</summary>
public sealed record ResumeAutoCollectionEvent;

/// <summary>Requests the next quick-play move, unless one is pending.</summary>
public sealed record KlondikeAskQuickPlayEvent;

/// <summary>Cancels the pending quick-play move.</summary>
public sealed record KlondikeCutQuickPlayEvent;

/// <param name="fadeTime">The duration of the fade, in seconds.</param>
public sealed record AllGameCardFadeEvent(bool show, float fadeTime);
