namespace Pelvane;

/// <summary>
/// What the latest won levels of the journey and the block puzzle have brought. When another computer's progress replaces the one here and lacks
/// them, they count there too, because the player has been told of them. They are kept even after a cloud save, since another computer that has
/// not seen that save may go on without them and be ahead; and they are stored, since the game may be closed before it reaches the server.
/// </summary>
sealed class RecentWins : OncePerRun<RecentWins>, ICanGetModel, ICanRegisterEvent
{
    /// <param name="Level">How many levels of its game were won with it. A copy that has as many may hold the win already.</param>
    sealed record Gain(bool IsOfBlockPuzzle, int Level, GamePropId Prop, int Count);

    const string Key = "RECENT_WINS";

    /// <summary>How many gains are kept once the cloud save has all of them. A level may bring two.</summary>
    const int Kept = 20;

    /// <summary>They are read anew each time, because a switch of accounts exchanges them with the other preferences.</summary>
    static List<Gain> Gains
    {
        get => GameStorageTool.LoadJson<List<Gain>>(Key, [], static gains => gains.TrueForAll(IsPossible));
        set => GameStorageTool.SaveJson(Key, value);
    }

    static bool IsPossible(Gain gain) => gain.Prop is GamePropId.WrenchToken or GamePropId.Gem && gain is { Level: >= 0, Count: >= 0 };

    static SynchroniesController Saves => SynchroniesController.Instance;

    PushMapActivityModel Journey => this.GetModel<PushMapActivityModel>();

    RecentWins()
    {
        GamePropController.instance.Booked += Note;
        this.RegisterEvent<SynchronieResultEvent>(ForgetOld);
        this.RegisterEvent<CloudCopyAppliedEvent>(_ => CarryOver());
    }

    int WonLevels(bool ofBlockPuzzle) => ofBlockPuzzle ? BlockModel.OfPlayer.TotalLevelIndex.Value : Journey.pushMapUserData.completeLevel;

    void Note(GamePropId prop, PropSource source, int count)
    {
        bool isOfBlockPuzzle = !this.GetModel<GameModel>().GetIsSolitaireGame();
        if (source == PropSource.outputWin)
            Gains = [.. Gains, new(isOfBlockPuzzle, WonLevels(isOfBlockPuzzle), prop, count)];
    }

    void ForgetOld(SynchronieResultEvent save)
    {
        if (save.cover != SynchroniesConst.ServerCopyWins && Gains is { Count: > Kept } gains && Saves.IsUpToDate)
            Gains = [.. gains.TakeLast(Kept)];
    }

    void CarryOver()
    {
        var known = Gains;
        var missing = known.FindAll(gain => gain.Level > WonLevels(gain.IsOfBlockPuzzle));
        if (missing.Count == 0)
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
        Gains = known; // The grants were noted as wins of the game that is running now.
        Saves.TrySynchroniesUserData(SynchroniesTiming.LevelEnd);
    }
}
