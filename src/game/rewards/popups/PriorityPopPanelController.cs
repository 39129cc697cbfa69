namespace Zanth;

/// <summary>Something that would like to greet the player.</summary>
public sealed class PopPanelItemEntry
{
    /// <summary>The lowest comes first.</summary>
    public int Order;

    /// <summary>Without one it never comes.</summary>
    public Func<bool>? Condition;
    public Action? OpenFunc;

    /// <summary>It asks for one arrival only, whether it gets its turn or not.</summary>
    public bool IsNeedDelete = true;
}

/// <summary>Lets one thing open by itself when the player arrives in the hall, however many would like to.</summary>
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
