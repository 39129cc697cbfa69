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

/// <summary>Opens at most one popup, chosen by priority, when the player arrives in the hall or at the card table.</summary>
public sealed class PriorityPopPanelController : OncePerRun<PriorityPopPanelController>
{
    public const int PRIORITY_LOGIN_EXPIRED = 0,
        PRIORITY_PUSH_MESSAGE_INNERLINK = 1,
        PRIORITY_BUFF_ACTIVITY_PANEL = 2,
        PRIORITY_CARGO = 3,
        PRIORITY_DAILY_TASK_PANEL = 4,
        PRIORITY_NO_ADS_POP_PANEL = 5,
        PRIORITY_REFIT_PANEL = 6;

    readonly List<PopPanelItemEntry> _hallPopPanelEntryList = [],
        _gamePopPanelEntryList = [];

    PriorityPopPanelController() { }

    public void AddHallPopPanelEntry(PopPanelItemEntry entry) => _hallPopPanelEntryList.Add(entry);

    public void ForcePopPanelInHall() => ForcePopPanel(_hallPopPanelEntryList);

    [Unused]
    public void AddGamePopPanelEntry(PopPanelItemEntry entry) => _gamePopPanelEntryList.Add(entry);

    [Unused]
    public void ForcePopPanelInGame() => ForcePopPanel(_gamePopPanelEntryList);

    static void ForcePopPanel(List<PopPanelItemEntry> entries)
    {
        var asking = entries.OrderBy(static entry => entry.Order).ToArray();
        entries.RemoveAll(static entry => entry.IsNeedDelete);
        asking.FirstOrDefault(static entry => entry.Condition?.Invoke() == true)?.OpenFunc?.Invoke();
    }
}
