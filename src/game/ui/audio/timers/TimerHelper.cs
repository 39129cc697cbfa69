namespace Tovak.Framework.Audio;

/// <summary>Collects timers, to cancel them all at once.</summary>
public sealed class TimerHelper
{
    readonly List<(TimeItem Item, int Generation)> items = [];

    /// <summary>Whether timers can be added. One that is added while this is off is cancelled.</summary>
    public bool IsEnabled { get; set; } = true;

    public void Add(TimeItem item)
    {
        if (IsEnabled)
        {
            items.Add((item, item.Generation));
            return;
        }
        Log.Warning("TimeHelper Not Use Able...");
        item.Cancel();
    }

    public void Clear()
    {
        foreach (var (item, generation) in items)
            if (item.Generation == generation) // An item that has ended may serve someone else by now.
                item.Cancel();
        items.Clear();
    }
}
