namespace Zanth.Game.Net;

// ---- requests ----

/// <summary>Requests the summary that decides the red dot of the hall's button.</summary>
public sealed record WebGetShareTaskBaseEvent;

/// <summary>Reports an invited player's progress, for as long as the server wants to hear it.</summary>
public sealed record WebTryReportShareReachEvent(int completeLevelCount);

/// <summary>Binds the player to an inviter, if the game was opened with an invitation link.</summary>
public sealed record WebTryBindShareLinkEvent(int shareTarget = 0);

/// <summary>Requests the rewards for inviting friends.</summary>
/// <param name="playerClickAskShareList">Whether the player has asked, and so is shown errors.</param>
public sealed record WebGetShareTaskEvent(bool playerClickAskShareList);

/// <summary>Claims the reward for a number of friends.</summary>
public sealed record WebGetShareRewardEvent(int shareTarget);

public sealed record WebGetShareLinkEvent;

public sealed record WebInputShareCodeEvent(int shareType, string shareCode);

public sealed record WebShareClaimInvitedRewardEvent(int shareType);

// ---- results ----

public sealed record ShareGetTaskBaseCompleteEvent(ShareBaseInfo shareBaseInfo);

public sealed record ShareTaskGetCompleteEvent(GetShareTaskResult shareTaskResult);

public sealed record ShareTaskGetFailedEvent;

public sealed record ShareLinkGetCompleteEvent(string shareLink);

/// <summary>The reward for a number of friends has been granted.</summary>
public sealed record ShareRewardGetCompleteEvent(int shareTarget, List<ShareAward> shareAwards);

/// <summary>The invited player's own reward has been granted.</summary>
public sealed record ShareGainInvitedRewardEvent(List<ShareAward> rewards);
