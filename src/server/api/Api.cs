using System.Text.Json;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Routing;

namespace Pelvane.Server;

/// <summary>
/// Maps routes to handlers. Every response, also to a bad request or an exception, is a JSON envelope with HTTP status 200, because games
/// read nothing else. Routes check the sender's session unless they are anonymous.
/// </summary>
internal sealed class Api(IEndpointRouteBuilder routes, Sessions sessions, Clock clock, Action<string> log)
{
    readonly Reasons reasons = new();

    public void Get(string path, Func<Call, Reply> handler, bool anonymous = false) =>
        Get(path, call => Task.FromResult(handler(call)), anonymous);

    public void Get(string path, Func<Call, Task<Reply>> handler, bool anonymous = false) =>
        routes.MapGet(path, Wrap(path, handler, anonymous));

    /// <param name="maxBodyBytes">Raises the server's limit on the request body, for uploads of pictures.</param>
    public void Post(string path, Func<Call, Reply> handler, bool anonymous = false, long? maxBodyBytes = null) =>
        routes.MapPost(path, Wrap(path, call => Task.FromResult(handler(call)), anonymous, maxBodyBytes));

    /// <summary>Maps the handler for requests that match no route.</summary>
    public void Fallback(Func<Call, Reply> handler) =>
        routes.MapFallback("{*path}", Wrap("other paths", call => Task.FromResult(handler(call)), anonymous: true));

    RequestDelegate Wrap(string path, Func<Call, Task<Reply>> handler, bool anonymous, long? maxBodyBytes = null) =>
        async context =>
        {
            var request = context.Request;
            byte[] body;
            try
            {
                int? player = anonymous
                    ? null
                    : sessions.Find(
                        request.Headers["userid"].ToString(),
                        request.Headers["sessionid"].ToString(),
                        request.Headers["deviceid"].ToString()
                    );
                if (maxBodyBytes != null)
                    context.Features.Get<IHttpMaxRequestBodySizeFeature>()!.MaxRequestBodySize = maxBodyBytes;
                var form = request.HasFormContentType ? await request.ReadFormAsync(context.RequestAborted) : null;
                body = Envelope(request, ResultCode.Success, await handler(new(context, form, player)));
            }
            catch (Exception e) when (e is ConnectionResetException || context.RequestAborted.IsCancellationRequested)
            {
                return;
            }
            catch (Exception e)
            {
                var code = e switch
                {
                    Refusal refusal => refusal.Code,
                    BadHttpRequestException or InvalidDataException => ResultCode.InvalidParameter,
                    _ => ResultCode.InternalError,
                };
                if (code == ResultCode.InternalError)
                    log($"{path}: {e}");
                else if (code == ResultCode.InvalidParameter)
                    log($"{path}: {e.Message}");
                body = Envelope(request, code, Reply.Empty);
            }
            context.Response.ContentType = "application/json; charset=utf-8";
            context.Response.ContentLength = body.Length;
            await context.Response.Body.WriteAsync(body, context.RequestAborted);
        };

    byte[] Envelope(HttpRequest request, ResultCode code, Reply reply) =>
        JsonSerializer.SerializeToUtf8Bytes(
            new
            {
                code = (int)code,
                reason = reasons.GetText(code, request.Headers["gamelanguage"].ToString()),
                servertime = clock.Now,
                cover = reply.Cover,
                data = reply.Data,
                createversion = reply.CreateVersion,
            },
            Json.Plain
        );
}
