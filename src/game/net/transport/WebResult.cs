using Newtonsoft.Json;

namespace Zanth.Net;

/// <summary>The envelope fields that every server response has.</summary>
public class WebResult
{
    public int code = -1;
    public string? reason;

    /// <summary>The server's Unix time in seconds.</summary>
    public long servertime;

    /// <summary>Whether a response arrived but could not be parsed.</summary>
    [JsonIgnore]
    public bool IsUnreadable { get; private init; }

    /// <summary>
    /// Parses a response. An unreadable body yields a result with <see cref="WebResultCode.NetError"/>, never null. The body is not logged,
    /// since it may contain the session id.
    /// </summary>
    public static T Read<T>(string body)
        where T : WebResult, new()
    {
        try
        {
            var reply = StrictJson.Read<T>(body);
            if (reply?.Rules?.FindFaults().FirstOrDefault() is { } fault)
                return Failed<T>($"the reply breaks a rule: {fault}");
            return reply ?? Failed<T>("the reply is empty");
        }
        catch (JsonException e)
        {
            return Failed<T>(
                $"the reply cannot be read: {e.GetType().Name} at \"{(e as JsonReaderException)?.Path ?? (e as JsonSerializationException)?.Path}\""
            );
        }
    }

    /// <summary>The rules for the values of the response's data, if it has any.</summary>
    protected virtual ICheckedConfig? Rules => null;

    static T Failed<T>(string reason)
        where T : WebResult, new() =>
        new()
        {
            code = WebResultCode.NetError,
            reason = reason,
            IsUnreadable = true,
        };
}

public class WebResult<T> : WebResult
{
    /// <summary>2 when the cloud save is newer than the local one.</summary>
    public int cover;
    public T? data;

    /// <summary>The game version in which the account was created.</summary>
    public string? createversion;

    protected override ICheckedConfig? Rules => data as ICheckedConfig;

    public static WebResult<T> Read(string body) => Read<WebResult<T>>(body);
}

/// <summary>A response whose data is any JSON object.</summary>
public sealed class WebCommonResult : WebResult<Dictionary<string, object>>;

/// <summary>The error body that a callback gets in place of a missing response.</summary>
public sealed record WebErrorResult(int code, string reason);
