namespace Sdk.ThinkingAnalytics;

public sealed class DailyTaskOpenTAEvent() : AbstractTAEvent("dailytaskopen")
{
    /// <summary>The type is 1 when the hall opened the panel, and 2 when the player did.</summary>
    public int dailytaskopentype;
    public Dictionary<int, int> taskstate = [];
}

public sealed class TaskRewardsTAEvent() : AbstractTAEvent("taskrewards")
{
    /// <summary>The type is 1 for a task and 2 for a week award.</summary>
    public int taskrewardstype;
    public int taskrewardsid;
}

public sealed class BuffOpenTAEvent() : AbstractTAEvent("buffopen");

public sealed class BuffInterruptTAEvent() : AbstractTAEvent("buffinterrupt");

public sealed class BuffInterruptSelectionTAEvent() : AbstractTAEvent("buffinterruptselection")
{
    public const int KeepsPlaying = 1,
        GivesUp = 2;

    public int buffselectiontype;
}
