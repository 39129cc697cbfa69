/*
 * Drives bonus time along its two routes, the day's interstitials and the tenth game, in a world
 * whose clock the tests move by hand. Each test sets the clock, sends commands to the controller
 * and reads the outcome from the model or the query. The clock must be set before adverts are
 * counted, because the count belongs to a day.
 */
namespace Pelvane.Tests;

public sealed class BonusTimeTests : IDisposable
{
    readonly NetWorld world = new();

    public void Dispose() => world.Dispose();

    static BonusTimeModel Bonus => NetWorld.Model<BonusTimeModel>();

    void PassUntil(DateTime local)
    {
        world.Time.Pass((local - Engine.Clock.Local).TotalSeconds);
        world.Frame();
    }

    static void SeeInterstitials(int count)
    {
        for (int i = 0; i < count; i++)
            BonusTimeController.instance.AddCurDayInterstitialADShowCountCommand();
    }

    /// <summary>
    /// Each row differs from the second in one value: 59 adverts are one too few, 20:30 is too
    /// late, and 71 earn the bonus itself.
    /// </summary>
    [Theory]
    [InlineData(19, 59, false, false), InlineData(19, 60, true, false), InlineData(20, 60, false, false), InlineData(19, 71, false, true)]
    public void The_days_interstitials_earn_the_counting_of_games_or_bonus_time(int hour, int count, bool countsGames, bool isEarned)
    {
        PassUntil(new(2027, 1, 21, hour, 30, 0));
        SeeInterstitials(count);
        Assert.Equal((countsGames, isEarned), (Bonus.WaitActivePlayGameActiveBonusTimeMode, Bonus.WaiteActiveBonusTime));
        Assert.Equal(isEarned, Bonus.EnterBonusTimeType == BonusTimeModel.EarnedByDailyMaximum);
    }

    [Fact]
    public void The_tenth_game_earns_bonus_time_which_outlasts_the_reset_at_midnight()
    {
        PassUntil(new(2027, 1, 20, 22, 0, 0));
        SeeInterstitials(1);
        Bonus.ActivePlayGameEnterBonusTimeMode();
        for (int games = 1; games <= 10; games++)
        {
            BonusTimeController.instance.CheckAddAfterEnterPlayGameEnterBonusTimeModePlayCountCommand();
            Assert.Equal(games == 10, BonusTimeQuery.instance.HaveBonusForcePopQuery());
        }
        Bonus.ActiveBonusTime();
        PassUntil(new(2027, 1, 21, 2, 0, 0));
        // Begun at 22:00 and read at 02:00, four hours later, the bonus still has about 3600
        // seconds left, while the day's advert count is back at 0.
        Assert.InRange(BonusTimeQuery.instance.GetBonusTimeLastTimeQuery(), 3598, 3601);
        Assert.Equal(0, Bonus.GetCurDayShowInterstitialAdCount());

        // Without leading zeros these two days would share their key.
        SeeInterstitials(3);
        // January 21 and December 1 would both read 2027121.
        PassUntil(new(2027, 12, 1, 2, 0, 0));
        Assert.Equal(0, Bonus.GetAndCheckResetCurDayShowInterstitialAdCount());
    }
}
