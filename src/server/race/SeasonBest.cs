using Google.Protobuf;
using Pelvane.Protocol.Racing;

namespace Pelvane.Server;

/// <summary>The best figures of a player's races in a season, on whichever of his computers he has driven them.</summary>
internal static class SeasonBest
{
    public static RaceBest Join(RaceBest one, RaceBest other) =>
        new()
        {
            TrapSpeed = Math.Max(one.TrapSpeed, other.TrapSpeed),
            Time = Quicker(one.Time, other.Time),
            Time60Kmh = Quicker(one.Time60Kmh, other.Time60Kmh),
            Time100Kmh = Quicker(one.Time100Kmh, other.Time100Kmh),
        };

    static float Quicker(float one, float other) =>
        one == 0 ? other
        : other == 0 ? one
        : Math.Min(one, other);

    public static string Encode(RaceBest best) => Convert.ToBase64String(best.ToByteArray());

    public static RaceBest Decode(string base64) => RaceBest.Parser.ParseFrom(Convert.FromBase64String(base64));

    /// <summary>Returns null when the player's races are older than this record of them. His computers then know more.</summary>
    public static object? Describe(Entry entry) =>
        entry is { Best.TrapSpeed: 0, BestMilliseconds: > 0 }
            ? null
            : new
            {
                trapSpeed = entry.Best.TrapSpeed,
                time = entry.Best.Time,
                time60Kmh = entry.Best.Time60Kmh,
                time100Kmh = entry.Best.Time100Kmh,
            };
}
