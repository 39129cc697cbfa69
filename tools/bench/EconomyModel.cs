/*
 * Simulates 60 days of a player's wrenches and gems for five playing times, prints a summary of
 * each and turns the verdicts into an exit code. Run opens a windowless game and then builds a
 * fresh model for each playing time. Play goes through the days and calls Earn before Spend, so
 * that a day's income can be spent on the same day. Both work on the same purse, win count,
 * vehicle and step. WorthOf and WrenchesPerEuro judge further races and bought packs apart from
 * that purse.
 */
using System.Globalization;
using Garage;
using Pelvane.Server;
using Zanth;
using Zanth.Common;

namespace Pelvane.Bench;

/// <summary>
/// Plays 60 days by arithmetic, with the game's and the server's own tables: what a player earns, what that buys, and which days bring nothing
/// new, of which there must be none before the last decoration. The robot of "career" checks the sums; this shows within a second what a changed value does.
/// </summary>
sealed class EconomyModel(int minutesPerDay)
{
    const int Days = 60,
        DaysPerWeek = 7,
        MinutesPerWin = 5,
        AdvertsEveryWins = 4,
        SampledSeasons = 300;
    const double RaceWinChance = .55;

    static readonly int[] extraRaces = [5, 15, 30, 45];

    /// <summary>The levels of the journey that bring a photo.</summary>
    readonly int[] photoLevels =
    [
        .. ConfigFunc
            .instance.LoadConfig<PushMapConfigData>(PushMapDataController.MapConfig)!
            .actData.Values.SelectMany(static map => map.levelGroup!)
            .SelectMany(static group => group.imgLevel!),
    ];

    /// <summary>
    /// Only these two props are tracked: Gain drops others, and Pay would throw for a missing key.
    /// The counts are fractional because averages are added.
    /// </summary>
    readonly Dictionary<GamePropId, double> purse = new()
    {
        [GamePropId.WrenchToken] = GlobalFunc.instance.GetBeginnerWrenches(),
        [GamePropId.Gem] = 0,
    };
    /// <summary>
    /// The cheapest comes first, so when the head of the queue is too dear, the rest is too.
    /// </summary>
    readonly Queue<int> decorations = new(
        GarageFunc.Instance.GetAllDecorationUpdateData().Values.Select(static row => row.decorationCoin).Order()
    );
    readonly List<int> vehicleDays = [],
        idleDays = [];
    /// <summary>
    /// The vehicle number ends one past the last vehicle, and lastDecorationDay stays 0 until the
    /// queue is empty.
    /// </summary>
    int wins,
        vehicle = 1,
        step = 1,
        weekPoints,
        lastDecorationDay;
    /// <summary>
    /// Sums the wrench gains only: Pay does not lower it, and the beginner's wrenches are not in
    /// it.
    /// </summary>
    double earned;

    /// <summary>
    /// Integer division rounds down: 10 minutes give 2 wins and no advert, 20 give 4 and 1, and 240
    /// give 48 and 12.
    /// </summary>
    int WinsPerDay => Math.Max(1, minutesPerDay / MinutesPerWin);
    int AdvertsPerDay => WinsPerDay / AdvertsEveryWins;
    int RacesPerDay => vehicle == 1 ? 0 : Math.Min(RaceRules.FreeTriesPerDay, WinsPerDay);

    /// <returns>1 when a value breaks a promise of the economy.</returns>
    public static int Run()
    {
        // The game is opened before the first model, whose field initialisers already read the
        // game's tables.
        using var game = new WindowlessGame();
        bool isSound = true;
        // This operator does not short-circuit, so the remaining playing times are still played
        // and printed after one has failed.
        foreach (int minutes in (int[])[10, 20, 30, 60, 240])
            isSound &= new EconomyModel(minutes).Play();
        return isSound ? 0 : 1;
    }

    bool Play()
    {
        for (int day = 1; day <= Days; day++)
        {
            bool hasAward = Earn(day);
            bool hasBought = Spend(day);
            if (!hasAward && !hasBought && lastDecorationDay == 0)
                idleDays.Add(day);
        }
        double perDay = earned / Days,
            bought = WrenchesPerEuro() * (double)new PocketMoney().PerDay;
        double[] races = [.. extraRaces.Select(WorthOf)];
        Console.WriteLine(
            $"""
            {minutesPerDay} minutes a day
              vehicles finished on day  {string.Join(' ', vehicleDays)}
              last decoration on day    {(lastDecorationDay > 0 ? lastDecorationDay : $"- ({decorations.Count} left)")}
              days that bring nothing   {(idleDays.Count > 0 ? string.Join(' ', idleDays) : "none")}
              wrenches a day            {perDay:F0} by playing, {bought:F0} for the pretend money
              a week's further races    {string.Join(
                ", ",
                extraRaces.Zip(races, static (count, worth) => string.Create(CultureInfo.InvariantCulture, $"{count}: {worth:+0;-0}"))
            )}
            """
        );
        // The extra races' worth does not depend on the playing time, so a loss there fails all
        // five models.
        return idleDays.Count == 0 && bought < perDay && races.All(static worth => worth >= 0);
    }

    // ---- earning ----

    /// <returns>Whether the day has brought an award that the player can look forward to.</returns>
    bool Earn(int day)
    {
        wins += WinsPerDay;
        Gain(GamePropId.WrenchToken, WinsPerDay * GlobalFunc.instance.GetWinWrench());
        // An advert raises the reward of a win that is already paid above, so only the difference
        // is added.
        Gain(GamePropId.WrenchToken, AdvertsPerDay * (GlobalFunc.instance.GetWinRvWrench() - GlobalFunc.instance.GetWinWrench()));
        int[] gems = GarageFunc.Instance.GetGarageLevelRewardData(wins).gemRange;
        if (decorations.Count > 0)
            Gain(GamePropId.Gem, WinsPerDay * gems.Average());
        // True only on the day whose wins cross the unlock level. The gift is paid whole or not at
        // all, depending on the gems held.
        if (wins >= GlobalFunc.instance.GetGarageUnlockLevel() && wins - WinsPerDay < GlobalFunc.instance.GetGarageUnlockLevel())
            Gain(GamePropId.Gem, purse[GamePropId.Gem] < GarageModel.GiftGems ? GarageModel.GiftGems : 0);
        // DoTasks must stand first: it adds points and pays awards, which a photo found earlier
        // would skip. The range is the day's own wins, such as levels 5 to 8 on day 2 with 4 wins
        // a day.
        bool hasAward = DoTasks(day) || photoLevels.Any(level => wins - WinsPerDay < level && level <= wins);
        if (day % (GiftChains.PeriodSeconds / Server.Clock.SecondsPerDay) == 1)
        {
            // The chain ends at its first paid gift, so free gifts behind that one do not count.
            foreach (var gift in GiftCatalog.ChainOf(day).TakeWhile(static gift => gift.Kind != GiftKind.Paid))
            foreach (var prop in gift.Award)
                Gain((GamePropId)prop.id, prop.num);
            hasAward = true;
        }
        // The week is settled on its last day with that day's RacesPerDay, so a first vehicle
        // finished on day 6 still yields seven days of races.
        if (day % DaysPerWeek == 0 && RacesPerDay > 0 && PrizeFor(DaysPerWeek * RacesPerDay) is > 0 and var prize)
        {
            Gain(GamePropId.WrenchToken, prize);
            hasAward = true;
        }
        return hasAward;
    }

    bool DoTasks(int day)
    {
        if (day % DaysPerWeek == 1)
            weekPoints = 0;
        if (wins < GlobalFunc.instance.GetDailyTaskActUnlockLevel())
            return false;
        int before = weekPoints;
        // One task is left out each day: the race task during the first vehicle, when there are no
        // races, and the refit task afterwards.
        int left = vehicle == 1 ? DailyTaskConfigData.RaceTaskId : DailyTaskConfigData.RefitTaskId;
        weekPoints += DailyTaskFunc
            .Instance.GetDayTaskUseDic()
            .Values.Where(task => task.uniqueid != left && CanDo(task))
            .Sum(static task => task.points);
        // Takes the awards whose threshold was crossed today, so none is paid twice in a week.
        // Going from 40 to 70 points pays those at 50 and 70, but not one at 40.
        var reached = DailyTaskFunc
            .Instance.GetWeekAwardUseDic()
            .Values.Where(award => before < award.needpoints && award.needpoints <= weekPoints)
            .ToList();
        foreach (var award in reached)
        foreach (var line in award.awardpropinfos ?? [])
            Gain((GamePropId)line[0], line[1]);
        return reached.Count > 0;
    }

    /// <summary>
    /// Conditions without a case here count as met.
    /// </summary>
    bool CanDo(DailyTaskConfigData task) =>
        task.conditiontype switch
        {
            DailyTaskCondition.PassLevel => WinsPerDay >= task.needcount,
            DailyTaskCondition.WatchRewardAd => AdvertsPerDay >= task.needcount,
            DailyTaskCondition.CompleteRace => RacesPerDay >= task.needcount,
            _ => true,
        };

    void Gain(GamePropId prop, double count)
    {
        if (purse.ContainsKey(prop))
            purse[prop] += count;
        if (prop == GamePropId.WrenchToken)
            earned += count;
    }

    // ---- spending ----

    /// <returns>Whether the day has brought a step of a vehicle, a throw of the die or a decoration.</returns>
    bool Spend(int day)
    {
        bool hasBought = false;
        // Pay deducts as it tests, so it must come last, after the check that the vehicle exists.
        while (
            vehicle <= TruckFunc.Instance.GetTotalTruckCount()
            && Pay(GamePropId.WrenchToken, TruckFunc.Instance.GetRefitWrenchCost(vehicle, step, vehicle))
        )
        {
            hasBought = true;
            // With three steps, steps 1 and 2 continue and step 3 falls through to finish the
            // vehicle, whose reward can pay for the next one in this same loop.
            if (step++ < TruckFunc.Instance.GetTruckStepCountByTruckId(vehicle))
                continue;
            foreach (var reward in GarageDataQuery.InstanceZanth.GetTruckCompleteReward(vehicle))
                Gain(reward.GamePropId, reward.Count);
            vehicleDays.Add(day);
            (vehicle, step) = (vehicle + 1, 1);
        }
        // After the last vehicle, wrenches turn into gems by the die, at the stake that its panel proposes.
        while (
            vehicle > TruckFunc.Instance.GetTotalTruckCount()
            && decorations.Count > 0
            && purse[GamePropId.Gem] < decorations.Sum()
            && purse[GamePropId.WrenchToken] >= GlobalFunc.instance.GetDiceUnlockWrenches()
            && GarageFunc.Instance.DiceData.Values.LastOrDefault(tier => tier.unlockNum <= purse[GamePropId.WrenchToken]) is { } stake
            && Pay(GamePropId.WrenchToken, stake.bet)
        )
        {
            hasBought = true;
            // Adds the mean of a throw in place of a random one: 1 and 3 gems with weights 3 and 1
            // would give 6 / 4 = 1.5.
            Gain(GamePropId.Gem, stake.num.Zip(stake.weight, static (gems, weight) => (double)gems * weight).Sum() / stake.weight.Sum());
        }
        while (wins >= GlobalFunc.instance.GetGarageUnlockLevel() && decorations.Count > 0 && Pay(GamePropId.Gem, decorations.Peek()))
        {
            decorations.Dequeue();
            hasBought = true;
            if (decorations.Count == 0)
                lastDecorationDay = day;
        }
        return hasBought;
    }

    bool Pay(GamePropId prop, int price)
    {
        if (purse[prop] < price)
            return false;
        purse[prop] -= price;
        return true;
    }

    // ---- prices against prizes ----

    /// <summary>Returns what further races bring in a week beyond the free ones, less their price.</summary>
    static double WorthOf(int races)
    {
        const int Free = DaysPerWeek * RaceRules.FreeTriesPerDay;
        // The free races are in both prizes, so only the gain from a better rank is set against
        // the price.
        return PrizeFor(Free + races) - PrizeFor(Free) - races * RaceRules.BaseWrenchesPerTry;
    }

    static double PrizeFor(int races)
    {
        // Uses the expected cups, with 55% of the races won, and not a drawn result.
        double cups = races * (RaceWinChance * RaceRules.CupsForWin + (1 - RaceWinChance) * RaceRules.CupsForLoss);
        return Enumerable
            .Range(1, SampledSeasons)
            .Average(season =>
            {
                // Only drivers with strictly more cups rank ahead, so a tie favours the player. A
                // rank outside the bands brings 0, and averaging over 300 seasons evens out single
                // standings.
                int rank = 1 + ComputerDrivers.Standings(season, progress: 1).Count(driver => driver.Cups > cups);
                return Array.Find(RaceRules.Rewards, band => band.MinRank <= rank && rank <= band.MaxRank)?.Wrenches ?? 0;
            });
    }

    /// <summary>
    /// The pack with the most wrenches for the money counts, which makes the comparison in Play the
    /// strictest.
    /// </summary>
    static double WrenchesPerEuro() =>
        new[] { ProductId.WRENCH_PACK_299, ProductId.WRENCH_PACK_999, ProductId.WRENCH_PACK_1999, ProductId.WRENCH_PACK_3999 }.Max(
            static pack => Products.ContentsOf(pack)[0].num / (double)ProductId.PriceOf(pack)
        );
}
