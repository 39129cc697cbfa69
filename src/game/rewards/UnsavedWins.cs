namespace Pelvane;

/// <summary>
/// What won levels of the journey and the block puzzle have brought since the cloud save last had all of this computer's progress. When another
/// computer's progress replaces it, these wins count there too, because the player has been told of them. They are stored, since the game may
/// be closed before it reaches the server.
/// </summary>
sealed class UnsavedWins : OncePerRun<UnsavedWins>, ICanGetModel, ICanRegisterEvent
{
    /// <param name="Level">How many levels of its game were won with it. A copy that has as many may hold the win already.</param>
    sealed record Gain(bool IsOfBlockPuzzle, int Level, GamePropId Prop, int Count);

    const string Key = "UNSAVED_WINS";

    /// <summary>They are read anew each time, because a switch of accounts exchanges them with the other preferences.</summary>
    static List<Gain> Gains
    {
        get => GameStorageTool.LoadJson<List<Gain>>(Key, [], static gains => gains.TrueForAll(IsPossible));
        set => GameStorageTool.SaveJson(Key, value);
    }

    static bool IsPossible(Gain gain) => gain.Prop is GamePropId.WrenchToken or GamePropId.Gem && gain is { Level: >= 0, Count: >= 0 };

    static SynchroniesController Saves => SynchroniesController.Instance;

    PushMapActivityModel Journey => this.GetModel<PushMapActivityModel>();

    UnsavedWins()
    {
        GamePropController.instance.Booked += Note;
        this.RegisterEvent<SynchronieResultEvent>(ForgetSaved);
        this.RegisterEvent<CloudCopyAppliedEvent>(_ => CarryOver());
    }

    int WonLevels(bool ofBlockPuzzle) => ofBlockPuzzle ? BlockModel.OfPlayer.TotalLevelIndex.Value : Journey.pushMapUserData.completeLevel;

    void Note(GamePropId prop, PropSource source, int count)
    {
        bool isOfBlockPuzzle = !this.GetModel<GameModel>().GetIsSolitaireGame();
        if (source == PropSource.outputWin)
            Gains = [.. Gains, new(isOfBlockPuzzle, WonLevels(isOfBlockPuzzle), prop, count)];
    }

    void ForgetSaved(SynchronieResultEvent save)
    {
        if (save.cover != SynchroniesConst.ServerCopyWins && Gains.Count > 0 && Saves.IsUpToDate)
            Gains = [];
    }

    void CarryOver()
    {
        var missing = Gains.FindAll(gain => gain.Level > WonLevels(gain.IsOfBlockPuzzle));
        if (missing.Count == 0)
        {
            Gains = [];
            return;
        }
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
        Gains = missing; // The grants were noted as wins of the game that is running now.
        Saves.TrySynchroniesUserData(SynchroniesTiming.LevelEnd);
    }
}
