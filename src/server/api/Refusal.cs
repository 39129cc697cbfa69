namespace Pelvane.Server;

/// <summary>Ends a request with another code than success. The message is for the log, never for the player.</summary>
internal sealed class Refusal(ResultCode code, string message = "") : Exception(message)
{
    public ResultCode Code => code;
}
