namespace Pelvane.Server;

/// <summary>The server's clock, in Unix seconds. Every timed feature reads the time here, so that tests can move it.</summary>
internal sealed class Clock(TimeProvider time)
{
    public const int SecondsPerDay = 86_400;

    long offsetSeconds;

    public long Now => time.GetUtcNow().ToUnixTimeSeconds() + Interlocked.Read(ref offsetSeconds);

    /// <summary>The current day, counted in UTC from 1970.</summary>
    public int Today => (int)(Now / SecondsPerDay);

    public void MapRoutes(Api api) => api.Get("/v2/servertime", _ => new(new { servertime = Now }), anonymous: true);

    /// <summary>Moves the clock for good, as the developer command "clock" asks.</summary>
    public void Advance(long seconds) => Interlocked.Add(ref offsetSeconds, seconds);
}
