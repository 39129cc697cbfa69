namespace Pelvane;

/// <summary>The moment at which a response has arrived, from which its durations count.</summary>
public readonly record struct ResponseTime(double LocalRealTime, long ServerUnixTime)
{
    public static ResponseTime Now => new(Engine.Clock.Real, ServerNow);

    static long ServerNow =>
        ServerTimeManager.Instance is { } server && server.IsHaveValidServerTime() ? server.GetCurrentServerUnixTime() : 0;

    /// <summary>The seconds since then, by the server's clock if a later response has set that to another time.</summary>
    public double SecondsAgo
    {
        get
        {
            double passed = Engine.Clock.Real - LocalRealTime,
                onServer = ServerNow - ServerUnixTime;
            return ServerUnixTime > 0 && Math.Abs(onServer - passed) > ServerTimeManager.SmallestJumpSeconds ? onServer : passed;
        }
    }
}
