/*
 * Turns download URLs into files under the content folder and answers 404 when the lookup yields
 * null; a config is sent only if the URL names its current version.
 */
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace Pelvane.Server;

/// <summary>Serves configs, bundles and pictures as static files, with range requests for resumed downloads.</summary>
internal sealed class Files(string content, Configs configs)
{
    public void MapRoutes(IEndpointRouteBuilder routes)
    {
        // The last underscore splits the segment, so "a_b_3.json" gives name "a_b" and version
        // "3".
        routes.MapGet(
            Configs.LevelPath + "/klondike/{name}_{version}.json",
            context => Send(context, configs.Find(Value(context, "name"), Value(context, "version")))
        );
        routes.MapGet(
            Configs.CommonPath + "/{name}/{version}.json",
            context => Send(context, configs.Find("common/" + Value(context, "name"), Value(context, "version")))
        );
        // Routing prefers the more specific templates above, so an outdated config version ends in
        // their 404 and does not fall through to here.
        routes.MapGet("/static/{**path}", context => Send(context, SafePath.Find(content, Value(context, "path"))));
    }

    static string Value(HttpContext context, string name) => (string?)context.GetRouteValue(name) ?? "";

    /// <summary>
    /// These handlers bind as plain request delegates, so the result must be executed here to write
    /// the response.
    /// </summary>
    static Task Send(HttpContext context, string? file) =>
        (
            file != null
                ? (IResult)TypedResults.PhysicalFile(file, enableRangeProcessing: true)
                : TypedResults.Text("There is no such file.", statusCode: StatusCodes.Status404NotFound)
        ).ExecuteAsync(context);
}
