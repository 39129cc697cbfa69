using System.Globalization;
using System.Net;
using System.Text.Json;
using Microsoft.AspNetCore.Http;

namespace Pelvane.Server;

/// <summary>
/// One request as a handler sees it: the sender's account and the parameters. A missing or malformed parameter refuses the request.
/// </summary>
internal sealed class Call(HttpContext context, IFormCollection? form, int? player)
{
    const int MaxHeaderLength = 200,
        Ipv6NetworkBytes = 8;

    /// <summary>The sender's user id. Reading it refuses the request when the sender has no account.</summary>
    public int Player => player ?? throw new Refusal(ResultCode.LoginExpired);
    public int? KnownPlayer => player;

    /// <summary>The request's route, whether or not it was written with a slash at its end.</summary>
    public string Path => context.Request.Path.ToString().TrimEnd('/');

    /// <summary>The scheme, host and port under which the sender reaches this server.</summary>
    public string Host => HostOf(context);

    public static string HostOf(HttpContext context) => $"{context.Request.Scheme}://{context.Request.Host}";

    /// <summary>
    /// What a login proves its device with: the id, which is no secret, and the secret that the game derives for this server. Reading it
    /// refuses a request that lacks either.
    /// </summary>
    public DeviceCredential Device =>
        Header("deviceid") is not "" and var id && Header("devicesecret") is not "" and var secret
            ? new(id, secret)
            : throw new Refusal(ResultCode.InvalidParameter, "deviceid or devicesecret is missing");

    /// <summary>The network that the request comes from, which the limits for an address count.</summary>
    public IPAddress Network => NetworkOf(context);
    public bool IsFromThisMachine => context.Connection.RemoteIpAddress is { } address && IPAddress.IsLoopback(address);
    public CancellationToken Aborted => context.RequestAborted;
    public IFormCollection Form => form ?? FormCollection.Empty;

    /// <summary>
    /// Returns what stands for all addresses that one sender can choose from: an IPv6 connection has the first 64 bits of its address for
    /// itself, and this machine has every loopback address.
    /// </summary>
    public static IPAddress NetworkOf(HttpContext context)
    {
        var address = context.Connection.RemoteIpAddress ?? IPAddress.Loopback;
        if (address.IsIPv4MappedToIPv6)
            address = address.MapToIPv4();
        if (IPAddress.IsLoopback(address))
            return IPAddress.Loopback;
        byte[] bytes = address.GetAddressBytes();
        bytes.AsSpan(Math.Min(bytes.Length, Ipv6NetworkBytes)).Clear();
        return new(bytes);
    }

    public string Header(string name) =>
        context.Request.Headers[name].ToString() is { Length: <= MaxHeaderLength } text
            ? text
            : throw new Refusal(ResultCode.InvalidParameter, $"{name} is too long");

    public string Text(string name) =>
        (form != null ? form[name] : context.Request.Query[name]) is [{ } text]
            ? text
            : throw new Refusal(ResultCode.InvalidParameter, $"{name} is missing");

    public int Int(string name) =>
        int.TryParse(Text(name), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int value)
            ? value
            : throw new Refusal(ResultCode.InvalidParameter, $"{name} is no whole number");

    public T? Json<T>(string name)
    {
        try
        {
            return JsonSerializer.Deserialize<T>(Text(name), JsonSerializerOptions.Web);
        }
        catch (JsonException e)
        {
            throw new Refusal(ResultCode.InvalidParameter, $"{name}: {e.Message}");
        }
    }
}
