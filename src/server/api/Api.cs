using System.Text.Json;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Routing;

namespace Pelvane.Server;

/// <summary>
/// Joins paths to handlers. Every answer, also to a bad request or a failure, is one envelope with HTTP status 200:
/// games read nothing else. What is open answers anybody; elsewhere an old session must log in again.
/// </summary>
internal sealed class Api(IEndpointRouteBuilder routes, Sessions sessions, Clock clock, Action<string> log)
{
    readonly Reasons reasons = new();

    public void Get(string path, Func<Call, Reply> answer, bool open = false) => Get(path, call => Task.FromResult(answer(call)), open);

    public void Get(string path, Func<Call, Task<Reply>> answer, bool open = false) => routes.MapGet(path, Answer(path, answer, open));

    /// <param name="largest">Bytes of the longest form; the server's own limit serves all but pictures.</param>
    public void Post(string path, Func<Call, Reply> answer, bool open = false, long? largest = null) =>
        routes.MapPost(path, Answer(path, call => Task.FromResult(answer(call)), open, largest));

    /// <summary>What no other path takes.</summary>
    public void Otherwise(Func<Call, Reply> answer) =>
        routes.MapFallback("{*path}", Answer("other paths", call => Task.FromResult(answer(call)), open: true));

    RequestDelegate Answer(string path, Func<Call, Task<Reply>> answer, bool open, long? largest = null) =>
        async context =>
        {
            var request = context.Request;
            byte[] body;
            try
            {
                int? player = open
                    ? null
                    : sessions.Find(
                        request.Headers["userid"].ToString(),
                        request.Headers["sessionid"].ToString(),
                        request.Headers["deviceid"].ToString()
                    );
                if (largest != null)
                    context.Features.Get<IHttpMaxRequestBodySizeFeature>()!.MaxRequestBodySize = largest;
                var form = request.HasFormContentType ? await request.ReadFormAsync(context.RequestAborted) : null;
                body = Envelope(request, ResultCode.Success, await answer(new(context, form, player)));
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
                reason = reasons.Tell(code, request.Headers["gamelanguage"].ToString()),
                servertime = clock.Now,
                cover = 0,
                data = reply.Data,
                createversion = reply.CreateVersion,
            },
            Json.Plain
        );
}
