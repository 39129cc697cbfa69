/*
 * Serves an identity's picture as a PNG computed afresh for each request. The route passes the id
 * from the URL to Draw, which hashes it and hands Png.Encode a function that colours one pixel at
 * a time. The same id thus gives the same picture, and an id that nobody owns gets one too, since
 * no lookup is made.
 */
using System.Security.Cryptography;
using System.Text;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace Pelvane.Server;

/// <summary>Draws each identity's picture: a mirrored pattern of facets that follows from its id, so nothing has to be stored.</summary>
internal static class IdentityPictures
{
    public const int Size = 256;

    const int Cells = 4,
        CellSize = Size / Cells,
        CornerRadius = 53;

    static readonly uint[][] palettes =
    [
        [0x2B7778, 0x164547, 0xF4B73F, 0xFFF8EA],
        [0xB07A4C, 0x5C3720, 0xF4B73F, 0xF4E8D1],
        [0x357D43, 0x1F4F2B, 0xBFD0A2, 0xFFF8EA],
        [0xC63A3C, 0x7B1C23, 0xEBA52B, 0xF4E8D1],
        [0x4E6468, 0x274150, 0xBBD8D2, 0xFFF8EA],
    ];

    public static string UrlOf(Call call, string id) => $"{call.Host}/identity/picture/{id}.png";

    public static void MapRoutes(IEndpointRouteBuilder routes) =>
        routes.MapGet(
            "/identity/picture/{id}.png",
            static context => Results.Bytes(Draw((string)context.Request.RouteValues["id"]!), "image/png").ExecuteAsync(context)
        );

    static byte[] Draw(string id)
    {
        byte[] seed = SHA256.HashData(Encoding.UTF8.GetBytes(id));
        uint[] palette = palettes[seed[^1] % palettes.Length];
        return Png.Encode(Size, Size, Pixel);

        uint Pixel(int x, int y)
        {
            // Folding both coordinates into the top left quarter mirrors the picture both ways.
            // They end at 127, so only seed bytes 0, 1, 4 and 5 choose facets: x = 200, y = 130
            // folds to 55, 125 and reads byte 4.
            x = Math.Min(x, Size - 1 - x);
            y = Math.Min(y, Size - 1 - y);
            int cell = seed[y / CellSize * Cells + x / CellSize];
            // Bit 0 picks the diagonal that splits the cell; bits 1 and 2 pick the colours of its
            // halves.
            int across = (cell & 1) == 0 ? x % CellSize : CellSize - 1 - x % CellSize;
            uint colour = across > y % CellSize ? palette[cell >> 1 & 1] : palette[2 + (cell >> 2 & 1)];
            return colour << 8 | CornerAlpha(x, y);
        }
    }

    static uint CornerAlpha(int x, int y)
    {
        float distance = float.Hypot(Math.Max(0, CornerRadius - x - .5f), Math.Max(0, CornerRadius - y - .5f));
        return (uint)(255 * Math.Clamp(CornerRadius - distance + .5f, 0, 1));
    }
}
