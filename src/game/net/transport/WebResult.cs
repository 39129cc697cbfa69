using Newtonsoft.Json;
using Zanth.Common;
using Zanth.Utils;

namespace Zanth.Net;

/// <summary>What every reply of the server begins with.</summary>
public class WebResult
{
    public int code = -1;
    public string? reason;

    /// <summary>Unix seconds.</summary>
    public long servertime;

    /// <summary>The server has answered, but not what was expected.</summary>
    [JsonIgnore]
    public bool IsUnreadable { get; private init; }

    /// <summary>Always a result: one with <see cref="WebResultCode.NetError"/> stands for a text that is none. The text never shows in the log, it may hold a session.</summary>
    public static T Read<T>(string body)
        where T : WebResult, new()
    {
        try
        {
            return JsonUtils_Zanth.FormJson_Zanth<T>(body) ?? Failed<T>("the reply is empty");
        }
        catch (JsonException e)
        {
            return Failed<T>(
                $"the reply cannot be read: {e.GetType().Name} at \"{(e as JsonReaderException)?.Path ?? (e as JsonSerializationException)?.Path}\""
            );
        }
    }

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
    /// <summary>2: the server's copy of the game is the newer one.</summary>
    public int cover;
    public T? data;

    /// <summary>The version of the game with which the account began.</summary>
    public string? createversion;

    public static WebResult<T> Read(string body) => Read<WebResult<T>>(body);
}

/// <summary>Stands for the reply when there was none.</summary>
public sealed record WebErrorResult(int code, string reason);
