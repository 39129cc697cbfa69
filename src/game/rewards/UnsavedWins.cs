namespace Pelvane;

/// <summary>
/// What won levels of the journey and the block puzzle have brought since the cloud save last had all of this computer's progress. When another
/// computer's progress replaces it, these wins count there too, because the player has been told of them.
/// </summary>
sealed class UnsavedWins : OncePerRun<UnsavedWins>, ICanGetModel, ICanRegisterEvent
{
    /// <param name="Level">How many levels of its game were won with it. A copy that has as many may hold the win already.</param>
    sealed record Gain(bool IsOfBlockPuzzle, int Level, GamePropId Prop, int Count);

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

    int WonLevels(bool ofBlockPuzzle) => ofBlockPuzzle ? BlockModel.OfPlayer.TotalLevelIndex.Value : Journey.pushMapUserData.completeLevel;

    void Note(GamePropId prop, PropSource source, int count)
    {
        bool isOfBlockPuzzle = !this.GetModel<GameModel>().GetIsSolitaireGame();
        if (source == PropSource.outputWin)
            gains.Add(new(isOfBlockPuzzle, WonLevels(isOfBlockPuzzle), prop, count));
    }

    void ForgetSaved(SynchronieResultEvent save)
    {
        if (gains.Count > 0 && save.cover != SynchroniesConst.ServerCopyWins && Saves.IsUpToDate)
            gains.Clear();
    }

    void CarryOver()
    {
        Gain[] missing = [.. gains.Where(gain => gain.Level > WonLevels(gain.IsOfBlockPuzzle))];
        gains.Clear();
        if (missing.Length == 0)
            return;
        // The result flies what it shows to the counters.
        bool isShown = UIKit.IsOpen(UICfg.GameNewResultPanel);
        foreach (var gain in missing)
        {
            if (gain.IsOfBlockPuzzle)
                BlockModel.OfPlayer.TotalLevelIndex.Value = gain.Level;
            else
                Journey.pushMapUserData.completeLevel = gain.Level;
            GamePropController.instance.IncreasePropCountCommand(gain.Prop, PropSource.outputWin, gain.Count, isWithEvent: !isShown);
        }
        Journey.SaveUserData();
        gains.Clear();
        gains.AddRange(missing); // The grants were noted as wins of the game that is running now.
        Saves.TrySynchroniesUserData(SynchroniesTiming.LevelEnd);
    }
}
