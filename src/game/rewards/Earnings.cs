namespace Pelvane;

/// <summary>
/// Adds up the wrenches and gems that play has brought on each of the player's computers, whether or not they are spent. When two computers were
/// played apart, the progress that goes on gets what it lacks of the other's earnings. Since sums are compared, repeating that changes nothing.
/// </summary>
static class Earnings
{
    const string Key = "EARNED";
    const int NameLength = 8;

    /// <summary>What only play brings. The server delivers its own gifts, and what was bought for money, again.</summary>
    static readonly PropSource[] sources =
    [
        PropSource.outputWin,
        PropSource.rewardFromWinGame,
        PropSource.rewardAdFromLack,
        PropSource.garageAd,
    ];

    sealed record Sums(int Wrenches = 0, int Gems = 0);

    /// <param name="Computer">The random name of this computer.</param>
    sealed record Earned(string Computer, Dictionary<string, Sums> OfComputers);

    static Earned Load() =>
        GameStorageTool.LoadJson(
            Key,
            new Earned(Guid.NewGuid().ToString("N")[..NameLength], []),
            static earned => earned is { Computer: not null, OfComputers: not null }
        );

    static void Save(Earned earned) => GameStorageTool.SaveJson(Key, earned);

    public static void Note(GamePropId prop, PropSource source, int count)
    {
        if (!sources.Contains(source) || prop is not (GamePropId.WrenchToken or GamePropId.Gem))
            return;
        var earned = Load();
        var sums = earned.OfComputers.GetValueOrDefault(earned.Computer) ?? new();
        earned.OfComputers[earned.Computer] =
            prop == GamePropId.Gem ? sums with { Gems = Sum(sums.Gems, count) } : sums with { Wrenches = Sum(sums.Wrenches, count) };
        Save(earned);
    }

    static int Sum(long one, long other) => (int)Math.Min(int.MaxValue, one + other);

    /// <summary>Pays what the progress lacks of another's earnings. For each computer, the larger sum counts.</summary>
    public static void Add(SynchroniesUserData other)
    {
        var earned = Load();
        long wrenches = 0,
            gems = 0;
        foreach (var (computer, theirs) in other.Earnings)
        {
            var mine = earned.OfComputers.GetValueOrDefault(computer) ?? new();
            var larger = earned.OfComputers[computer] = new(Math.Max(mine.Wrenches, theirs.Wrenches), Math.Max(mine.Gems, theirs.Gems));
            wrenches += larger.Wrenches - mine.Wrenches;
            gems += larger.Gems - mine.Gems;
        }
        Save(earned);
        Pay(GamePropId.WrenchToken, wrenches);
        Pay(GamePropId.Gem, gems);
    }

    static void Pay(GamePropId prop, long count)
    {
        int before = GamePropQuery.instance.GetGamePropCountQuery(prop),
            after = Sum(before, count);
        GamePropController.instance.SetPropCountCommand(prop, after);
        if (after != before)
            GameArchitecture.Interface.SendEvent(new GamePropChangeEvent(prop, before, after, isSmooth: false));
    }

    sealed class CloudSection : ICloudSaveSection
    {
        public void Write(CloudCopy copy)
        {
            foreach (var (computer, sums) in Load().OfComputers.OrderBy(static one => one.Key, StringComparer.Ordinal))
                copy.Data.Earnings.Add(computer, new EarnedOnComputer { Wrenches = sums.Wrenches, Gems = sums.Gems });
        }

        public void Apply(CloudCopy copy) =>
            Save(
                Load() with
                {
                    OfComputers = copy.Data.Earnings.ToDictionary(
                        static one => one.Key,
                        static one => new Sums(one.Value.Wrenches, one.Value.Gems)
                    ),
                }
            );
    }
}
