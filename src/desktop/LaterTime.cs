namespace Pelvane.Desktop;

/// <summary>The time of a scripted game's server, which is ahead of the system's.</summary>
sealed class LaterTime(TimeSpan ahead) : TimeProvider
{
    public TimeSpan Ahead { get; set; } = ahead;

    public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + Ahead;
}
