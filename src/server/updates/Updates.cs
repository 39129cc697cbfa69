using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace Pelvane.Server;

/// <summary>Tells games the newest version, both as the update service and in place of a store. The answers have no envelope.</summary>
internal static class Updates
{
    /// <param name="latest">The version that players are invited to, or null to invite nobody.</param>
    public static void MapRoutes(IEndpointRouteBuilder routes, Version? latest)
    {
        int code = latest == null ? 0 : latest.Major * 1_000_000 + latest.Minor * 10_000 + latest.Build * 100;
        Map(routes, "/oversea/get_update", new { status = latest == null ? 0 : 1, version_code = code });
        Map(routes, "/app/listing", new { version_code = code });
    }

    static void Map(IEndpointRouteBuilder routes, string path, object answer) =>
        routes.MapGet(path, context => context.Response.WriteAsJsonAsync(answer));
}
