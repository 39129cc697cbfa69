namespace Zanth.Game.Net;

// These reports are fire-and-forget: they show no wait panel, and their responses are ignored.

/// <summary>Reports a general event to the server.</summary>
public record WebPostReportEvent(
    string eventType,
    string key = "",
    string value = "",
    string extra1 = "",
    string extra2 = "",
    string extra3 = ""
);

/// <summary>Reports a UI operation: a panel that was opened or closed, or a button that was pressed.</summary>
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

/// <summary>Reports this installation's push notification token.</summary>
public sealed record WebReportFireBaseTokenEvent(string token);

/// <summary>Reports that a push notification has reached the player.</summary>
public sealed record WebPostNotifyEvent(PushMessage Message);
