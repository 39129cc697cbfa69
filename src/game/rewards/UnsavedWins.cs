namespace Pelvane;

/// <summary>
/// What won levels have brought since the cloud save last had all of this computer's progress. When another computer's progress replaces it,
/// these wins count there too, because the player has been told of them.
/// </summary>
sealed class UnsavedWins : OncePerRun<UnsavedWins>, ICanGetModel, ICanRegisterEvent
{
    readonly Dictionary<GamePropId, int> winnings = [];

    /// <summary>The journey's level after the latest win.</summary>
    int level;

    static SynchroniesController Saves => SynchroniesController.Instance;

    PushMapActivityModel Journey => this.GetModel<PushMapActivityModel>();

    UnsavedWins()
    {
        GamePropController.instance.Booked += Note;
        this.RegisterEvent<SynchronieResultEvent>(ForgetSaved);
        this.RegisterEvent<CloudCopyAppliedEvent>(_ => CarryOver());
        this.RegisterEvent<AccountChangeResetLocalDataEvent>(_ => winnings.Clear());
    }

    void Note(GamePropId prop, PropSource source, int count)
    {
        if (source != PropSource.outputWin)
            return;
        winnings[prop] = winnings.GetValueOrDefault(prop) + count;
        level = Journey.pushMapUserData.completeLevel;
    }

    void ForgetSaved(SynchronieResultEvent save)
    {
        if (winnings.Count > 0 && save.cover != SynchroniesConst.ServerCopyWins && Saves.IsUpToDate)
            winnings.Clear();
    }

    void CarryOver()
    {
        if (winnings.Count == 0)
            return;
        KeyValuePair<GamePropId, int>[] carried = [.. winnings];
        winnings.Clear(); // They are noted again as they are granted.
        var user = Journey.pushMapUserData;
        user.completeLevel = Math.Max(user.completeLevel, level);
        Journey.SaveUserData();
        // The result flies what it shows to the counters.
        bool isShown = UIKit.IsOpen(UICfg.GameNewResultPanel);
        foreach (var (prop, count) in carried)
            GamePropController.instance.IncreasePropCountCommand(prop, PropSource.outputWin, count, isWithEvent: !isShown);
        Saves.TrySynchroniesUserData(SynchroniesTiming.LevelEnd);
    }
}
