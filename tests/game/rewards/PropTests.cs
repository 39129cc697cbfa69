/*
 * Checks how props are counted, announced, stored and timed, in a GameWorld without panels. The
 * constructor ships the settings and restarts, so each test begins with 20 wrenches and 2 wands.
 * The first tests change counts through the controller, read them back by queries and collect the
 * change events with Listen. The later ones treat a prop's count as seconds: Grant adds time, Sync
 * moves the server's clock, and IsOpen and Left read the result. A restart keeps what is stored,
 * but the server's time must be given again.
 */
namespace Pelvane.Tests;

public sealed class PropTests : IDisposable
{
    readonly GameWorld world = new();

    public PropTests()
    {
        // The settings must be in place before the restart, because the first props are handed out
        // at a start.
        world.Ship("built-in.ab", ("config/Global", """{ "version": "1.0.0", "data": { "beginner_wrenches": { "value": 20 } } }"""));
        world.Restart();
    }

    public void Dispose() => world.Dispose();

    static GamePropController Props => GamePropController.instance;
    static GamePropModel Model => GameArchitecture.Interface.GetModel<GamePropModel>();
    static HallStorageModel Hall => GameArchitecture.Interface.GetModel<HallStorageModel>();

    static int Count(GamePropId id) => GamePropQuery.instance.GetGamePropCountQuery(id);

    /// <summary>
    /// Records the count before and after each change, but only of events sent after this call.
    /// </summary>
    static List<(GamePropId, int, int)> Listen()
    {
        var heard = new List<(GamePropId, int, int)>();
        GameArchitecture.Interface.RegisterEvent<GamePropChangeEvent>(e => heard.Add((e.GamePropId, e.BeforePropNum, e.AfterPropNum)));
        return heard;
    }

    [Fact]
    public void The_first_start_brings_the_first_props_and_no_other_does()
    {
        Assert.Equal((20, 2), (Count(GamePropId.WrenchToken), Count(GamePropId.Magic)));
        Props.DecreasePropCountCommand(GamePropId.WrenchToken, PropSource.refitConsume, 20, isWithEvent: true);
        world.Restart();
        // Zero wrenches must not be taken for a first start, which would hand out the 20 again.
        Assert.Equal((0, 2), (Count(GamePropId.WrenchToken), Count(GamePropId.Magic)));
    }

    [Fact]
    public void Wands_of_an_older_game_take_the_place_of_the_present_ones_once()
    {
        Props.IncreasePropCountCommand(GamePropId.Magic, PropSource.FromEmail, 3, isWithEvent: true);
        Hall.freeMagicWandCount.Value = 3;
        // The player holds 2 + 3 = 5 wands and the old field says 3. The restart puts 3 in place
        // of 5 and empties the old field, so the next restart leaves the 2 that remain after one
        // is used.
        world.Restart();
        Assert.Equal((3, 0), (Count(GamePropId.Magic), Hall.freeMagicWandCount.Value));
        Props.DecreasePropCountCommand(GamePropId.Magic, PropSource.levelSelfUse, 1, isWithEvent: true);
        world.Restart();
        Assert.Equal(2, Count(GamePropId.Magic));
    }

    [Fact]
    public void Nothing_is_spent_that_is_not_there()
    {
        var heard = Listen();
        // One more than the 20 held is refused whole: count, pending change and events stay
        // untouched. Exactly 20 is allowed and leaves 0.
        Assert.False(Props.DecreasePropCountCommand(GamePropId.WrenchToken, PropSource.refitConsume, 21, isWithEvent: true));
        Assert.Equal((20, 0), (Count(GamePropId.WrenchToken), GamePropQuery.instance.GetGamePropChangeCountQuery(GamePropId.WrenchToken)));
        Assert.Empty(heard);
        Assert.True(Props.DecreasePropCountCommand(GamePropId.WrenchToken, PropSource.refitConsume, 20, isWithEvent: true));
        Assert.Equal([(GamePropId.WrenchToken, 20, 0)], heard);
    }

    [Fact]
    public void Counters_hear_of_a_gain_when_it_is_announced()
    {
        var heard = Listen();
        Props.IncreasePropCountCommand(GamePropId.WrenchToken, PropSource.outputWin, 10, isWithEvent: false);
        Props.IncreasePropCountCommand(GamePropId.WrenchToken, PropSource.outputWin, 5, isWithEvent: false);
        // The pending change is that of the last gain, 5, not the sum of 15. The first
        // announcement therefore goes from 35 - 5 = 30 to 35 and uses the change up, so the second
        // goes from 35 to 35.
        Assert.Equal((35, 5), (Count(GamePropId.WrenchToken), GamePropQuery.instance.GetGamePropChangeCountQuery(GamePropId.WrenchToken)));
        Props.SendPropChangeEventCommand(GamePropId.WrenchToken, isSmooth: true);
        Props.SendPropChangeEventCommand(GamePropId.WrenchToken, isSmooth: true);
        Assert.Equal([(GamePropId.WrenchToken, 30, 35), (GamePropId.WrenchToken, 35, 35)], heard);
    }

    [Fact]
    public void A_bad_line_stops_no_list()
    {
        // Taking 50 from 20 wrenches is refused and the unknown id is passed over, yet the gems
        // after them arrive.
        Props.PropListChangeCommand(
            [new(GamePropId.WrenchToken, -50), new((GamePropId)4711, 5), new(GamePropId.Gem, 20)],
            PropSource.dice,
            isWithEvent: false
        );
        // A negative number in a list of gains takes nothing, even where enough is held. The gems
        // end at 20 + 1 = 21, not 20 - 15 + 1 = 6.
        Props.IncreasePropCountCommand(
            [new() { id = 7, num = 1 }, new() { id = 1003, num = -15 }, new() { id = 1003, num = 1 }],
            PropSource.flyBeeGet,
            isWithEvent: false
        );
        Assert.Equal((20, 21), (Count(GamePropId.WrenchToken), Count(GamePropId.Gem)));
        // A plain sum of 21 and int.MaxValue would overflow into a negative count, so the gain
        // stops at the maximum.
        Props.IncreasePropCountCommand(GamePropId.Gem, PropSource.dice, int.MaxValue, isWithEvent: false);
        Assert.Equal(int.MaxValue, Count(GamePropId.Gem));
    }

    [Fact]
    public void A_counter_that_fails_keeps_nobody_from_what_was_paid_for()
    {
        GameArchitecture.Interface.RegisterEvent<GamePropChangeEvent>(static _ => throw new InvalidOperationException("broken counter"));
        // The handler's exception must neither reach the caller nor undo the payment: the answer
        // is still true and 2 - 1 = 1 wand remains.
        Assert.True(Props.DecreasePropCountCommand(GamePropId.Magic, PropSource.levelSelfUse, 1, isWithEvent: true));
        Assert.Equal(1, Count(GamePropId.Magic));
    }

    /// <summary>
    /// Units that are zero are left out. Doubled wrenches turn to days from 24 hours on, while the
    /// time without adverts is still written in hours at 72 and turns to days only above that.
    /// </summary>
    [Theory]
    [InlineData(GamePropId.WrenchRewardMult, 30 * 60, "30m")]
    [InlineData(GamePropId.WrenchRewardMult, 90 * 60, "1h30m")]
    [InlineData(GamePropId.WrenchRewardMult, 86400, "1d")]
    [InlineData(GamePropId.WrenchRewardMult, 25 * 3600, "1d1h")]
    [InlineData(GamePropId.NoAds, 72 * 3600, "72h")]
    [InlineData(GamePropId.NoAds, 73 * 3600, "3d1h")]
    [InlineData(GamePropId.NoAds, 7 * 86400, "7d")]
    [InlineData(GamePropId.Gem, 3600, "")]
    public void How_long_a_prop_lasts_can_be_read(GamePropId id, int seconds, string text) =>
        Assert.Equal(text, GamePropQuery.instance.GetTimePropTimeStrQuery(new(id, seconds)));

    // ---- timed props ----

    const long Start = 1_800_000_000;

    [Theory]
    [InlineData(GamePropId.NoAds)]
    [InlineData(GamePropId.WrenchRewardMult)]
    public void A_period_is_open_exactly_until_its_end_also_over_a_restart(GamePropId id)
    {
        ServerTimeManager.Instance.RefreshServerTime(Start);
        Grant(id, 60);
        world.Run(20);
        Grant(id, 60);
        // Time granted to an open period is added to its end: 60 - 20 + 60 = 100 s, with one
        // second allowed for rounding. The end lies at Start + 120.
        Assert.InRange(Left(id), 99, 100);

        world.Restart();
        Assert.Equal(id == GamePropId.NoAds, IsOpen(id)); // Only the time without adverts trusts the computer's clock.
        // With the end at Start + 120, ten seconds are left. After 9 s it is still open, after
        // 11.1 s it is over.
        Sync(Start + 110);
        Assert.Equal((true, 10), (IsOpen(id), Left(id)));
        world.Run(9);
        Assert.True(IsOpen(id));
        world.Run(2.1f);
        Assert.False(IsOpen(id));
        Sync(Start + 100_000); // The clock goes wrong,
        Sync(Start + 130); // and is put right.
        Assert.False(IsOpen(id));

        // Once a period has ended, new time counts from now and not from the old end, which would
        // already have swallowed it.
        Grant(id, 30); // starts anew
        Assert.Equal((true, 30), (IsOpen(id), Left(id)));
    }

    [Theory]
    [InlineData(GamePropId.NoAds)]
    [InlineData(GamePropId.WrenchRewardMult)]
    public void A_period_that_is_given_before_the_clock_is_known_begins_with_it(GamePropId id)
    {
        // Without a clock the grants add up to 100 s that do not run, and they outlast the
        // restart. The first Sync starts them; the second must not start them again, so one second
        // later 99 are left.
        Grant(id, 60);
        Grant(id, 40);
        Assert.False(IsOpen(id));
        world.Restart();
        Sync(Start);
        Assert.Equal((true, 100), (IsOpen(id), Left(id)));
        Sync(Start + 1);
        Assert.Equal(99, Left(id));
    }

    [Theory]
    [InlineData(GamePropId.NoAds)]
    [InlineData(GamePropId.WrenchRewardMult)]
    public void A_period_keeps_its_length_when_the_servers_clock_is_set(GamePropId id)
    {
        Sync(Start);
        Grant(id, 3600);
        foreach (long clock in (long[])[Start + 100_000_000, Start - 100_000_000, Start])
        {
            // No time is played between these jumps, so the end must move along with the clock in
            // both directions and leave the full 3600 s.
            Sync(clock);
            Assert.Equal((true, 3600), (IsOpen(id), Left(id)));
        }
    }

    [Theory]
    [InlineData(GamePropId.NoAds)]
    [InlineData(GamePropId.WrenchRewardMult)]
    public void A_wrong_time_at_the_start_takes_nothing(GamePropId id)
    {
        Sync(Start);
        Grant(id, 3600);
        world.Restart();
        // After a restart the first time received lies far beyond the end, so the period reads as
        // closed. It must not be erased for that, because the right time, ten seconds after the
        // grant, brings back 3600 - 10 = 3590 s.
        Sync(Start + 100_000);
        Assert.False(IsOpen(id));
        Sync(Start + 10);
        Assert.Equal((true, 3590), (IsOpen(id), Left(id)));
    }

    [Fact]
    public void Time_without_adverts_lasts_as_long_offline_in_every_time_zone()
    {
        // Thirteen hours are far more than the 3600 s granted, so mixing local time with UTC would
        // show up in one of the checks. No server time is set here.
        world.Time.Zone = TimeZoneInfo.CreateCustomTimeZone("east", TimeSpan.FromHours(13), displayName: null, standardDisplayName: null);
        Model.NoAdsEndTime.Value = world.Time.UtcNow.ToUnixTimeSeconds() + 3600;
        Assert.True(IsOpen(GamePropId.NoAds));
        world.Time.Pass(3601);
        Assert.False(IsOpen(GamePropId.NoAds));
    }

    [Fact]
    public void Who_has_bought_off_the_adverts_gets_no_time_without_them()
    {
        ServerTimeManager.Instance.RefreshServerTime(Start);
        Hall.adState.Value = false;
        Grant(GamePropId.NoAds, 3600);
        // The end time must stay 0 as well: the grant is dropped, not merely hidden.
        Assert.Equal((false, 0), (IsOpen(GamePropId.NoAds), Model.NoAdsEndTime.Value));
    }

    /// <summary>
    /// Sets the server's time first, so that both recalculations in the model work with the new
    /// clock.
    /// </summary>
    static void Sync(long time)
    {
        ServerTimeManager.Instance.RefreshServerTime(time);
        Model.InitNoAdsLimitTime();
        Model.InitAllTimePropLimitTime();
    }

    static void Grant(GamePropId id, int seconds) => Props.IncreasePropCountCommand(id, PropSource.masterPack, seconds, isWithEvent: true);

    static bool IsOpen(GamePropId id) => GamePropQuery.instance.IsTimePropEffectiveQuery(id);

    static long Left(GamePropId id) => GamePropQuery.instance.GetGameTimePropCountQuery(id);
}
