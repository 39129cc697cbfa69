namespace Zanth.Game.Net;

/// <summary>Requests the number of letters that are unread or whose gift waits.</summary>
public sealed record WebGetEmailUnReadCount;

/// <summary>Sent when <see cref="HallStorageModel.EmailUnReadCount"/> has been set from the server.</summary>
public sealed record EmailGetUnReadCountEvent;

/// <summary>An unread letter has been opened.</summary>
/// <param name="expireTime">The seconds until the letter expires.</param>
public sealed record EmailHaveReadEvent(int mailId, int status, long expireTime);

/// <summary>A letter's attachment has been granted.</summary>
public sealed record EmailClaimAttachmentEvent(int mailId, int status, long expireTime);

public sealed record EmailExpireEvent(int mailId);

public sealed record EmailHaveDeleteEvent(int mailId);

public sealed record EmailShowLoadingEvent(bool isShowLoading);

public sealed record EmailRefreshListEvent;
