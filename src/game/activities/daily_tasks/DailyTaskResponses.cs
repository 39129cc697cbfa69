namespace Zanth.Net;

public sealed class WebDailyTaskConfigResult : WebResult<WebDailyTaskConfigData>;

public sealed class WebDailyTaskConfigData
{
    public long curtime;
    public int weekscore;
    public List<WebTaskListData>? tasklist;
    public DailyTaskConfig? config;
}

public sealed record WebTaskListData(int id, int state);

/// <summary>The server's answer to a claim.</summary>
/// <param name="points">What the task has added.</param>
/// <param name="weekscore">The points of the task's week, with these.</param>
public sealed record DailyTaskReward(int points, int weekscore);
