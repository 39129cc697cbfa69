namespace Pelvane;

/// <summary>
/// What the latest won levels of the journey and the block puzzle have brought, and the latest adverts and rolls of the lucky die. When another
/// computer's progress replaces the one here and lacks them, they count there too, because the player has been told of them. They are kept even
/// after a cloud save, since another computer that has not seen that save may go on without them and be ahead; and they are stored, since the game
/// may be closed before it reaches the server.
/// </summary>
sealed class RecentGains : OncePerRun<RecentGains>, ICanGetModel, ICanRegisterEvent
{
    const string Key = "RECENT_WINS";

    /// <summary>How many gains are kept once the cloud save has all of them. A level may bring two, and its advert another.</summary>
    const int Kept = 30;

    /// <summary>They are read anew each time, because a switch of accounts exchanges them with the other preferences.</summary>
    static List<RecentGain> Gains
    {
        get => GameStorageTool.LoadJson<List<RecentGain>>(Key, [], static gains => gains.TrueForAll(static gain => gain.IsPossible));
        set => GameStorageTool.SaveJson(Key, value);
    }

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
        else if (RecentGain.IsOfAdvert(source))
        {
            var gain = new RecentGain(isOfBlockPuzzle, Level: 0, prop, count, source, IsForCoupon: couponFrame == Engine.Clock.Frame);
            Gains = [.. Gains, gain with { Claim = GrantedClaims.AddAdvert(gain.Description) }];
        }
        else if (source == PropSource.rewardCouponsConsume)
            couponFrame = Engine.Clock.Frame;
    }

    /// <summary>
    /// Notes a coupon that the player has given for a claim. The server brings the claim's reward to other progress, which must lose the coupon, too.
    /// </summary>
    public static void NoteCouponFor(string claim)
    {
        string name = GrantedClaims.CouponMark + claim;
        if (GrantedClaims.TryAdd(name) && RecentGain.Read(name) is { } payment)
            Gains = [.. Gains, payment];
    }

    /// <summary>
    /// Notes a roll of the lucky die, whose gems must not come to other progress without its stake. It stands only among the claims, because earlier
    /// versions would take a stored gain of this kind for damaged.
    /// </summary>
    public static void NoteRoll(int stake, int gems) =>
        GrantedClaims.AddAdvert(
            new RecentGain(IsOfBlockPuzzle: false, Level: 0, GamePropId.Gem, gems, PropSource.dice, Stake: stake).Description
        );

    void ForgetOld(SynchronieResultEvent save)
    {
        if (save.cover != SynchroniesConst.ServerCopyWins && Gains is { Count: > Kept } gains && Saves.IsUpToDate)
            Gains = [.. gains.TakeLast(Kept)];
    }

    /// <summary>Returns what grants all that is held now to progress that lacks it, and returns whether it has granted anything.</summary>
    public Func<bool> NoteHeld()
    {
        var rolls = Read(GrantedClaims.Load()).Where(static gain => gain.Stake > 0);
        List<RecentGain> held = [.. Gains, .. rolls];
        return () =>
        {
            bool any = CarryOver(held);
            GrantedClaims.GiveUp(held.Select(static gain => gain.Claim).OfType<string>());
            return any;
        };
    }

    static IEnumerable<RecentGain> Read(IEnumerable<string> claims) => claims.Select(RecentGain.Read).OfType<RecentGain>();

    /// <summary>
    /// Returns what grants the gains that another computer's progress names and this one lacks, or null if there are none that can be paid for.
    /// </summary>
    public Func<bool>? FindMissing(CloudCopy other)
    {
        // A level that was won on two computers is named for each win, and the better one counts.
        var theirs = Read(other.Data.GrantedClaims)
            .GroupBy(static gain => gain with { Count = 0 })
            .Select(static wins => wins.MaxBy(static gain => gain.Count)!)
            .ToList();
        return theirs.Exists(gain => CountMissing(gain) != null && CanPay(gain)) ? () => CarryOver(theirs) : null;
    }

    /// <summary>The coupon or the wrenches may have been spent here, or come later, as what was bought for money does.</summary>
    static bool CanPay(RecentGain gain) =>
        gain.Stake <= GamePropQuery.instance.Wrenches
        && (!gain.IsForCoupon || GamePropQuery.instance.IsPropEnoughQuery(GamePropId.RewardCoupons, 1));

    bool CarryOver(List<RecentGain> gains)
    {
        var missing = gains
            .OrderBy(static gain => gain.Stake > 0) // What the others have brought may be staked.
            .Select(gain => (Gain: gain, Count: CountMissing(gain)))
            .Where(static one => one.Count != null)
            .ToList();
        // The result flies what it shows to the counters.
        bool isShown = UIKit.IsOpen(UICfg.GameNewResultPanel),
            any = false;
        Props.Booked -= Note; // They are noted already.
        foreach (var (gain, count) in missing)
        {
            if (!CanPay(gain))
                continue;
            any = true;
            if (gain.Claim != null)
                GrantedClaims.TryAdd(gain.Claim);
            else
                CountLevel(gain);
            if (gain.IsForCoupon)
                Props.DecreasePropCountCommand(GamePropId.RewardCoupons, PropSource.rewardCouponsConsume, 1, isWithEvent: true);
            if (gain.Stake > 0)
                Props.DecreasePropCountCommand(GamePropId.WrenchToken, gain.Source, gain.Stake, isWithEvent: true);
            if (count > 0)
                Props.IncreasePropCountCommand(gain.Prop, gain.Source, count.Value, isWithEvent: !isShown);
        }
        Props.Booked += Note;
        if (any)
            Journey.SaveUserData();
        return any;
    }

    void CountLevel(RecentGain gain)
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
    int? CountMissing(RecentGain gain)
    {
        if (gain.Claim != null)
            return GrantedClaims.Lacks(gain.Claim) ? gain.Count : null;
        if (gain.Level > WonLevels(gain.IsOfBlockPuzzle))
            return gain.Count;
        return LevelGains.Missing(gain.IsOfBlockPuzzle, gain.Level, gain.Prop, gain.Count) is > 0 and var count ? count : null;
    }
}
