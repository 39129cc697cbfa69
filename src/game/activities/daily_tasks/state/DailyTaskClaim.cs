namespace Zanth;

/// <summary>Names what is claimed: a task of a day. However often it is claimed and by whatever occasion, it pays once.</summary>
/// <param name="Day">The server's day, counted from the first one of Unix time.</param>
public sealed record DailyTaskClaim(int Task, long Day)
{
    const int SecondsPerDay = 86_400;

    /// <param name="time">A moment of the day, as the server's Unix time.</param>
    public static DailyTaskClaim At(int task, long time) => new(task, time / SecondsPerDay);

    /// <summary>The text under which the claim is stored until the server has answered it.</summary>
    public string Subject => $"{Task} {Day}";

    /// <summary>A damaged subject yields a claim of no task, which the server refuses for good.</summary>
    public static DailyTaskClaim Parse(string subject) =>
        subject.Split(' ') is [var task, var day] && int.TryParse(task, out int id) && long.TryParse(day, out long number)
            ? new(id, number)
            : new(0, 0);

    public long LastSecond => (Day + 1) * SecondsPerDay - 1;
}
