namespace Zanth;

public static class HallEntries
{
    const float AnswerSeconds = 3,
        MoreSeconds = 1;

    /// <summary>The entries that have already been shown or hidden since the start.</summary>
    static readonly PerRun<HashSet<Type>> known = new(static () => []);

    /// <summary>
    /// The entries that keep their place until the server has had the time to answer, as they were last shown or hidden. Each visit to the hall has
    /// widgets of its own.
    /// </summary>
    static readonly PerRun<Dictionary<Type, (Component Widget, SceneObject Button)>> awaited = new(static () => []);

    /// <summary>Shows or hides an entry's button. The widget stays active to hear events, so it gives up its place in the column.</summary>
    public static void Show(Component widget, SceneObject button, bool isShown)
    {
        button.SetActive(isShown);
        widget.Object.GetOrAdd<LayoutItem>().IsLeftOut = !isShown && !awaited.Value.ContainsKey(widget.GetType());
    }

    /// <summary>
    /// Shows or hides an entry that the server has to allow. If the last session had it, its place stays free after the start for as long as the
    /// server may still answer. The entries below it would otherwise move away from under the player's hand when the answer comes.
    /// </summary>
    public static void ShowAllowed(Component widget, SceneObject button, bool isShown)
    {
        var entry = widget.GetType();
        string key = DataKeyConst.HallEntryPrefix + entry.Name;
        bool isAwaited = awaited.Value.ContainsKey(entry);
        if (known.Value.Add(entry) && !isShown && GameStorageTool.LoadBool(key, false))
        {
            isAwaited = true;
            Engine.Tweens.Call(AnswerSeconds, StopWaiting, unscaled: true);
        }
        if (isAwaited)
            awaited.Value[entry] = (widget, button);
        Show(widget, button, isShown);
        if (!isAwaited)
            GameStorageTool.SaveBool(key, isShown);

        void StopWaiting()
        {
            // A slow server has not yet said what it allows.
            if (AppQuitController.HasWebRequest && !WebProxy.InstanceZanth.IsServerSilent)
            {
                Engine.Tweens.Call(MoreSeconds, StopWaiting, unscaled: true);
                return;
            }
            awaited.Value.Remove(entry, out var last);
            if (last.Widget.IsAlive())
                ShowAllowed(last.Widget, last.Button, last.Button.ActiveSelf);
        }
    }
}
