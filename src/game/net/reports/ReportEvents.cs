using Zanth.Common;

namespace Zanth.Game.Net;

// Asked for by the game, sent without a wait, and nobody hears how it went.

/// <summary>What has happened.</summary>
public record WebPostReportEvent(
    string eventType,
    string key = "",
    string value = "",
    string extra1 = "",
    string extra2 = "",
    string extra3 = ""
);

/// <summary>What the player has opened, closed or pressed.</summary>
public sealed record WebPostReportOperationEvent(
    string eventType,
    string key = "",
    string value = "",
    string extra1 = "",
    string extra2 = "",
    string extra3 = ""
) : WebPostReportEvent(eventType, key, value, extra1, extra2, extra3);

/// <summary>Where in the game an error came up. The names go to the server.</summary>
public enum WebReportErrorType
{
    Unknown,
    Log,
    FacebookGetUserInfo,
    VerifyOrderComplete,
    RequestDeliveryComplete,
    AwardListIsNullFromServer,
    GetOrderComplete,
}

public sealed record WebReportErrorEvent(WebReportErrorType ErrorType, string ErrorInfo = "");

/// <summary>The name under which messages reach this installation.</summary>
public sealed record WebReportFireBaseTokenEvent(string token);

/// <summary>A message has reached the player.</summary>
public sealed record WebPostNotifyEvent(PushMessage Message);
