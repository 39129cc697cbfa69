namespace Pelvane.Server;

/// <summary>A handler throws this to end its request with an error code. The message goes to the log, never to the player.</summary>
internal sealed class Refusal(ResultCode code, string message = "") : Exception(message)
{
    public ResultCode Code => code;

    /// <summary>The key of the text in reasons.json that the player reads, where it is not the code's name.</summary>
    public string? ReasonKey { get; init; }
}
