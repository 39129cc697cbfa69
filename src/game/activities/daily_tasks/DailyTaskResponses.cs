namespace Zanth.Net;

public sealed class WebDailyTaskConfigResult : WebResult<WebDailyTaskConfigData>;

public sealed class WebDailyTaskConfigData
{
    public long curtime;
    public int weekscore;

    /// <summary>The races of today, from any computer.</summary>
    public int races;
    public List<WebTaskListData>? tasklist;
    public DailyTaskConfig? config;

    /// <summary>The player's latest claims, from any day and any computer.</summary>
    public List<DailyTaskReceipt>? receipts;

    /// <summary>The gifts of the week that the player was shown on any computer, with the time of the claim that reached them.</summary>
    public Dictionary<int, long>? seenawards;
}

public sealed record WebTaskListData(int id, int state);

/// <summary>The server's record of an accepted claim.</summary>
/// <param name="weekscore">The week's points just after this claim.</param>
public sealed record DailyTaskReceipt(int taskid, long clienttime, int points, int? weekscore);
