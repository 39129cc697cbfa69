using Microsoft.Extensions.Time.Testing;

namespace Pelvane.Tests;

/// <summary>The server's time in tests. It starts at noon on Monday, 5 January 2026 (UTC) and moves only when a test advances it.</summary>
public sealed class ManualClock() : FakeTimeProvider(new DateTimeOffset(2026, 1, 5, 12, 0, 0, TimeSpan.Zero))
{
    readonly TaskCompletionSource timerCreated = new(TaskCreationOptions.RunContinuationsAsynchronously);

    /// <summary>Completes once the server waits on this clock. Time that is advanced earlier does not count towards that wait.</summary>
    public Task FirstTimerCreated => timerCreated.Task;

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var timer = base.CreateTimer(callback, state, dueTime, period);
        timerCreated.TrySetResult();
        return timer;
    }
}
