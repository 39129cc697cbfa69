namespace Pelvane;

/// <summary>
/// What the latest won levels of the journey and the block puzzle have brought, and the latest adverts. When another computer's progress replaces
/// the one here and lacks them, they count there too, because the player has been told of them. They are kept even after a cloud save, since
/// another computer that has not seen that save may go on without them and be ahead; and they are stored, since the game may be closed before it
/// reaches the server.
/// </summary>
sealed class RecentGains : OncePerRun<RecentGains>, ICanGetModel, ICanRegisterEvent
{
    /// <param name="Level">How many levels of its game were won with it. A copy that has as many may hold the win already.</param>
    /// <param name="Advert">The kind of advert that has brought it, if any has.</param>
    /// <param name="Claim">Names an advert's reward, since no number of levels tells whether a copy holds it.</param>
    /// <param name="IsForCoupon">Whether the player has given a coupon in place of watching the advert.</param>
    sealed record Gain(
        bool IsOfBlockPuzzle,
        int Level,
        GamePropId Prop,
        int Count,
        PropSource Advert = default,
        string? Claim = null,
        bool IsForCoupon = false
    )
    {
        public PropSource Source => Claim == null ? PropSource.outputWin : Advert;
    }

    const string Key = "RECENT_WINS";

    /// <summary>How many gains are kept once the cloud save has all of them. A level may bring two, and its advert another.</summary>
    const int Kept = 30;

    /// <summary>They are read anew each time, because a switch of accounts exchanges them with the other preferences.</summary>
    static List<Gain> Gains
    {
        get => GameStorageTool.LoadJson<List<Gain>>(Key, [], static gains => gains.TrueForAll(IsPossible));
        set => GameStorageTool.SaveJson(Key, value);
    }

    static bool IsPossible(Gain gain) =>
        gain.Prop is GamePropId.WrenchToken or GamePropId.Gem
        && gain is { Level: >= 0, Count: >= 0 }
        && (gain.Claim == null || IsOfAdvert(gain.Advert));

    /// <summary>The frame in which the player has last given a coupon. What he gets for it comes in the same one.</summary>
    int couponFrame = -1;

    static SynchroniesController Saves => SynchroniesController.Instance;
    static GamePropController Props => GamePropController.instance;

    PushMapActivityModel Journey => this.GetModel<PushMapActivityModel>();

    RecentGains()
    {
        Props.Booked += Note;
        this.RegisterEvent<SynchronieResultEvent>(ForgetOld);
    }

    static bool IsOfAdvert(PropSource source) =>
        source is PropSource.rewardFromWinGame or PropSource.rewardAdFromLack or PropSource.garageAd;

    int WonLevels(bool ofBlockPuzzle) => ofBlockPuzzle ? BlockModel.OfPlayer.TotalLevelIndex.Value : Journey.pushMapUserData.completeLevel;

    void Note(GamePropId prop, PropSource source, int count)
    {
        bool isOfBlockPuzzle = !this.GetModel<GameModel>().GetIsSolitaireGame();
        if (source == PropSource.outputWin)
        {
            int level = WonLevels(isOfBlockPuzzle);
            Gains = [.. Gains, new(isOfBlockPuzzle, level, prop, count)];
            LevelGains.Add(isOfBlockPuzzle, level, prop, count);
        }
        else if (IsOfAdvert(source))
            Gains =
            [
                .. Gains,
                new(isOfBlockPuzzle, Level: 0, prop, count, source, GrantedClaims.AddAdvert(), couponFrame == Engine.Clock.Frame),
            ];
        else if (source == PropSource.rewardCouponsConsume)
            couponFrame = Engine.Clock.Frame;
    }

    void ForgetOld(SynchronieResultEvent save)
    {
        if (save.cover != SynchroniesConst.ServerCopyWins && Gains is { Count: > Kept } gains && Saves.IsUpToDate)
            Gains = [.. gains.TakeLast(Kept)];
    }

    /// <summary>Grants what the progress that has just been loaded lacks.</summary>
    /// <returns>Whether it has lacked anything.</returns>
    public bool CarryOver()
    {
        var missing = Gains.ConvertAll(gain => (Gain: gain, Count: CountMissing(gain))).FindAll(static one => one.Count != null);
        if (missing.Count == 0)
            return false;
        // The result flies what it shows to the counters.
        bool isShown = UIKit.IsOpen(UICfg.GameNewResultPanel);
        Props.Booked -= Note; // They are noted already.
        foreach (var (gain, count) in missing)
        {
            if (gain.Claim != null)
                GrantedClaims.TryAdd(gain.Claim);
            else
                CountLevel(gain);
            // The other computer may have given the same coupon for something else.
            if (
                gain.IsForCoupon
                && !Props.DecreasePropCountCommand(GamePropId.RewardCoupons, PropSource.rewardCouponsConsume, 1, isWithEvent: true)
            )
                continue;
            Props.IncreasePropCountCommand(gain.Prop, gain.Source, count!.Value, isWithEvent: !isShown);
        }
        Props.Booked += Note;
        Journey.SaveUserData();
        return true;
    }

    void CountLevel(Gain gain)
    {
        LevelGains.Add(gain.IsOfBlockPuzzle, gain.Level, gain.Prop, gain.Count);
        if (gain.Level <= WonLevels(gain.IsOfBlockPuzzle))
            return;
        if (gain.IsOfBlockPuzzle)
            BlockModel.OfPlayer.TotalLevelIndex.Value = gain.Level;
        else
            Journey.pushMapUserData.completeLevel = gain.Level;
    }

    /// <summary>Returns how much of a gain the progress lacks, or null if it has all. A level may have brought nothing and still be missing.</summary>
    int? CountMissing(Gain gain)
    {
        if (gain.Claim != null)
            return GrantedClaims.LacksAdvert(gain.Claim) ? gain.Count : null;
        if (gain.Level > WonLevels(gain.IsOfBlockPuzzle))
            return gain.Count;
        return LevelGains.Missing(gain.IsOfBlockPuzzle, gain.Level, gain.Prop, gain.Count) is > 0 and var count ? count : null;
    }
}
