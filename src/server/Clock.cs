namespace Pelvane.Server;

/// <summary>The clock that every timed feature of the game goes by.</summary>
internal sealed class Clock(TimeProvider time)
{
    long ahead;

    public long Now => time.GetUtcNow().ToUnixTimeSeconds() + Interlocked.Read(ref ahead);

    /// <summary>Days since 1970, in UTC.</summary>
    public int Today => (int)(Now / 86400);

    public void Offer(Api api) => api.Get("/v2/servertime", _ => new(new { servertime = Now }), open: true);

    /// <summary>For developers: goes on from another time.</summary>
    public void Jump(long seconds) => Interlocked.Add(ref ahead, seconds);
}
