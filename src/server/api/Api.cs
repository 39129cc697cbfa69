using System.Text.Json;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Routing;
using Microsoft.Data.Sqlite;

namespace Pelvane.Server;

/// <summary>
/// Maps routes to handlers. Every response, also to a bad request or an exception, is a JSON envelope with HTTP status 200, because games
/// read nothing else. A route needs a session token unless it is anonymous.
/// </summary>
internal sealed class Api(
    IEndpointRouteBuilder routes,
    Database database,
    Sessions sessions,
    Clock clock,
    Limits limits,
    ServerOptions options
)
{
    enum Login
    {
        Required,
        Optional,
        Ignored,
    }

    const int SqliteBusy = 5,
        SqliteFull = 13;

    readonly Reasons reasons = new();

    public void Get(string path, Func<Call, Reply> handler, bool anonymous = false) =>
        Get(path, call => Task.FromResult(handler(call)), anonymous);

    public void Get(string path, Func<Call, Task<Reply>> handler, bool anonymous = false) =>
        routes.MapGet(path, Wrap(path, handler, anonymous ? Login.Ignored : Login.Required));

    /// <param name="maxBodyBytes">Replaces the server's limit on the request body.</param>
    public void Post(string path, Func<Call, Reply> handler, bool anonymous = false, long? maxBodyBytes = null) =>
        routes.MapPost(path, Wrap(path, call => Task.FromResult(handler(call)), anonymous ? Login.Ignored : Login.Required, maxBodyBytes));

    /// <summary>Maps a request that a first start may send before its login is answered. A token is optional, but must be valid.</summary>
    public void PostBeforeLogin(string path, Func<Call, Reply> handler, long maxBodyBytes) =>
        routes.MapPost(path, Wrap(path, call => Task.FromResult(handler(call)), Login.Optional, maxBodyBytes));

    /// <summary>Maps a command for tests and developers. It is refused unless it comes from this machine with the developer key.</summary>
    public void DeveloperCommand(string name, Func<Call, Reply> handler) =>
        Post(
            "/developer/" + name,
            call =>
                call.IsFromThisMachine && options.DeveloperKey != "" && Secret.AreEqual(call.Header("developerkey"), options.DeveloperKey)
                    ? handler(call)
                    : throw new Refusal(ResultCode.NotOffered),
            anonymous: true
        );

    /// <summary>Maps the handler for requests that match no route.</summary>
    public void Fallback(Func<Call, Reply> handler) =>
        routes.MapFallback("{*path}", Wrap("other paths", call => Task.FromResult(handler(call)), Login.Ignored));

    /// <summary>Returns the sender's account and counts the request against that account, or else against the sender's address.</summary>
    int? Authenticate(HttpContext context, Login login)
    {
        string token = login == Login.Ignored ? "" : context.Request.Headers["sessionid"].ToString();
        if (token != "" && sessions.Find(context.Request.Headers["userid"].ToString(), token) is { } player)
        {
            limits.Requests.Take($"{player}");
            return player;
        }
        limits.Requests.Take($"{Call.NetworkOf(context)}");
        return token == "" && login != Login.Required ? null : throw new Refusal(ResultCode.LoginExpired);
    }

    static async Task<IFormCollection?> ReadForm(HttpContext context)
    {
        try
        {
            return context.Request.HasFormContentType ? await context.Request.ReadFormAsync(context.RequestAborted) : null;
        }
        catch (Exception e) when (e is IOException or InvalidDataException or NotSupportedException && e is not ConnectionResetException)
        {
            throw new Refusal(ResultCode.InvalidParameter, $"the form cannot be read: {e.Message}");
        }
    }

    RequestDelegate Wrap(string path, Func<Call, Task<Reply>> handler, Login login, long? maxBodyBytes = null) =>
        context => Respond(context, path, handler, login, maxBodyBytes);

    async Task Respond(HttpContext context, string path, Func<Call, Task<Reply>> handler, Login login, long? maxBodyBytes)
    {
        var request = context.Request;
        byte[] body;
        try
        {
            int? player = Authenticate(context, login);
            if (maxBodyBytes != null)
                context.Features.Get<IHttpMaxRequestBodySizeFeature>()!.MaxRequestBodySize = maxBodyBytes;
            var call = new Call(context, await ReadForm(context), player);
            body = Envelope(request, ResultCode.Success, await Handle(call, handler));
        }
        catch (Exception e) when (e is ConnectionResetException || context.RequestAborted.IsCancellationRequested)
        {
            return;
        }
        catch (SqliteException e) when (e.SqliteErrorCode is SqliteBusy or SqliteFull)
        {
            // A game takes this for a failure of the network, and tries again later.
            Log(path, e.Message);
            context.Response.StatusCode = StatusCodes.Status503ServiceUnavailable;
            return;
        }
        catch (Exception e)
        {
            var code = e is Refusal refusal ? refusal.Code : ResultCode.InternalError;
            if (code == ResultCode.InternalError)
                Log(path, $"{e}");
            else if (code == ResultCode.InvalidParameter)
                Log(path, e.Message);
            body = Envelope(request, code, Reply.Empty, (e as Refusal)?.ReasonKey);
        }
        context.Response.ContentType = "application/json; charset=utf-8";
        context.Response.ContentLength = body.Length;
        await context.Response.Body.WriteAsync(body, context.RequestAborted);
    }

    void Log(string path, string line) => options.Log($"{path}: {line}");

    /// <summary>What a request has stored for an account that was deleted meanwhile goes too.</summary>
    async Task<Reply> Handle(Call call, Func<Call, Task<Reply>> handler)
    {
        try
        {
            return await handler(call);
        }
        finally
        {
            if (call.KnownPlayer is { } player && sessions.IsDeleted(player))
                database.DeleteRowsOf(player);
        }
    }

    byte[] Envelope(HttpRequest request, ResultCode code, Reply reply, string? reasonKey = null) =>
        JsonSerializer.SerializeToUtf8Bytes(
            new
            {
                code = (int)code,
                reason = reasons.GetText(code, request.Headers["gamelanguage"].ToString(), reasonKey),
                servertime = clock.Now,
                cover = reply.Cover,
                data = reply.Data,
                createversion = reply.CreateVersion,
            },
            Json.Plain
        );
}
