namespace Zanth;

/// <summary>A popup that wants to open when the player arrives in the hall.</summary>
public sealed class PopPanelItemEntry
{
    /// <summary>The popup's priority. The lowest number wins.</summary>
    public int Order;

    /// <summary>Whether the popup wants to open now. An entry without a condition never opens.</summary>
    public Func<bool>? Condition;
    public Action? OpenFunc;

    /// <summary>Whether the entry is removed after one arrival, even if it did not open.</summary>
    public bool IsNeedDelete = true;
}

/// <summary>Opens at most one popup, chosen by priority, when the player arrives in the hall.</summary>
public sealed class PriorityPopPanelController
{
    public const int PRIORITY_PUSH_MESSAGE_INNERLINK = 1,
        PRIORITY_CARGO = 3,
        PRIORITY_DAILY_TASK_PANEL = 4,
        PRIORITY_NO_ADS_POP_PANEL = 5,
        PRIORITY_REFIT_PANEL = 6;

    static readonly PerRun<PriorityPopPanelController> made = new(static () => new());
    public static PriorityPopPanelController instance => made.Value;

    readonly List<PopPanelItemEntry> _hallPopPanelEntryList = [];

    PriorityPopPanelController() { }

    public void AddHallPopPanelEntry(PopPanelItemEntry entry) => _hallPopPanelEntryList.Add(entry);

    public void ForcePopPanelInHall()
    {
        var asking = _hallPopPanelEntryList.OrderBy(static entry => entry.Order).ToArray();
        _hallPopPanelEntryList.RemoveAll(static entry => entry.IsNeedDelete);
        asking.FirstOrDefault(static entry => entry.Condition?.Invoke() == true)?.OpenFunc?.Invoke();
    }
}
