namespace Pelvane.Desktop;

/// <summary>The system's time, set ahead for the server of a scripted game.</summary>
sealed class LaterTime(TimeSpan ahead) : TimeProvider
{
    public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + ahead;
}
