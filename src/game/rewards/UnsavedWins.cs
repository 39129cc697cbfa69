namespace Pelvane;

/// <summary>
/// What won levels of the journey have brought since the cloud save last had all of this computer's progress. When another computer's progress
/// replaces it, these wins count there too, because the player has been told of them.
/// </summary>
sealed class UnsavedWins : OncePerRun<UnsavedWins>, ICanGetModel, ICanRegisterEvent
{
    /// <param name="Level">The journey's level after the win. A copy that has reached it may hold the win already.</param>
    sealed record Gain(int Level, GamePropId Prop, int Count);

    readonly List<Gain> gains = [];

    static SynchroniesController Saves => SynchroniesController.Instance;

    PushMapActivityModel Journey => this.GetModel<PushMapActivityModel>();

    UnsavedWins()
    {
        GamePropController.instance.Booked += Note;
        this.RegisterEvent<SynchronieResultEvent>(ForgetSaved);
        this.RegisterEvent<CloudCopyAppliedEvent>(_ => CarryOver());
        this.RegisterEvent<AccountChangeResetLocalDataEvent>(_ => gains.Clear());
    }

    void Note(GamePropId prop, PropSource source, int count)
    {
        if (source == PropSource.outputWin && this.GetModel<GameModel>().GetIsSolitaireGame())
            gains.Add(new(Journey.pushMapUserData.completeLevel, prop, count));
    }

    void ForgetSaved(SynchronieResultEvent save)
    {
        if (gains.Count > 0 && save.cover != SynchroniesConst.ServerCopyWins && Saves.IsUpToDate)
            gains.Clear();
    }

    void CarryOver()
    {
        var user = Journey.pushMapUserData;
        Gain[] missing = [.. gains.Where(gain => gain.Level > user.completeLevel)];
        gains.Clear(); // What is missing is noted again as it is granted.
        if (missing.Length == 0)
            return;
        user.completeLevel = missing.Max(static gain => gain.Level);
        Journey.SaveUserData();
        // The result flies what it shows to the counters.
        bool isShown = UIKit.IsOpen(UICfg.GameNewResultPanel);
        foreach (var gain in missing)
            GamePropController.instance.IncreasePropCountCommand(gain.Prop, PropSource.outputWin, gain.Count, isWithEvent: !isShown);
        Saves.TrySynchroniesUserData(SynchroniesTiming.LevelEnd);
    }
}
