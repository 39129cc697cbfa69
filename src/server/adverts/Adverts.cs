namespace Pelvane.Server;

/// <summary>Decides which adverts a game may show, by the <see cref="AdvertRules"/> and the adverts that the player has seen.</summary>
internal sealed class Adverts
{
    enum Kind
    {
        Rewarded = 1,
        Interstitial = 2,
        Banner = 4,
    }

    /// <summary>The locations that have a rule of their own, in the game's numbers.</summary>
    enum Place
    {
        First = 200,
        Idle = 206,
        MissingWrenches = 219,
        MoreWrenchesForWin = 220,
        Gems = 221,
        Refit = 225,
        Race = 226,
        Last = 227,
    }

    const int ClosedReport = 7,
        RewardReport = 8;

    // A refit is the reward for playing, so only players who are well off see an advert after one.
    const int RefitMinWrenches = 1001,
        RefitMinTrucks = 6;

    static readonly string[] migrations = ["CREATE TABLE advert_quiet (userid INTEGER PRIMARY KEY, since INTEGER NOT NULL)"];

    readonly Database database;
    readonly Clock clock;
    readonly DayCounts days;
    readonly Configs configs;
    readonly AdvertRules rules;

    public Adverts(Database database, Clock clock, DayCounts days, Configs configs, AdvertRules rules)
    {
        this.database = database;
        this.clock = clock;
        this.days = days;
        this.configs = configs;
        this.rules = rules;
        database.Migrate("adverts", migrations);
    }

    public void MapRoutes(Api api) => api.Post("/v2/client/getadshowv2", Decide);

    /// <summary>Notes the report of an advert that has closed or paid its reward.</summary>
    public void Count(Call call)
    {
        int step = call.Int("type");
        var place = (Place)call.Int("adlocation");
        if (step == ClosedReport && (Kind)call.Int("adtype") != Kind.Banner)
            BeginQuiet(call.Player, unlessBegunAfter: long.MaxValue);
        if (step == RewardReport && place is >= Place.First and <= Place.Last)
            days.Add(call.Player, RewardAt(place));
    }

    Reply Decide(Call call)
    {
        var kind = (Kind)call.Int("adtype");
        var place = (Place)call.Int("adstage");
        bool canShow = kind switch
        {
            // A coupon takes the advert's place, and the player has earned it, so it counts on any day.
            Kind.Rewarded => days.Today(call.Player, RewardAt(place)) < DailyLimit(place) || call.Int("hadaditem") > 0,
            Kind.Banner => IsPastFreeLevels(call),
            // The quiet time begins with the permission, so it holds even if the report of the advert is lost.
            Kind.Interstitial => IsPastFreeLevels(call)
                && IsGoodMoment(call, place)
                && BeginQuiet(call.Player, unlessBegunAfter: clock.Now - rules.QuietSeconds),
            _ => false,
        };
        var adshow = new
        {
            canShow,
            adtype = (int)kind,
            adstage = (int)place,
            propreward = Array.Empty<object>(),
            rewardmultiple = place == Place.MoreWrenchesForWin ? 2 : 1,
            adgarble = 0,
        };
        return new(new { adshow });
    }

    bool IsPastFreeLevels(Call call) => !rules.IsRewardedOnly && (long)call.Int("level") + call.Int("blocklevel") >= rules.FreeLevels;

    static bool IsGoodMoment(Call call, Place place) =>
        place switch
        {
            Place.Idle => false,
            Place.Race => true,
            Place.Refit => call.Int("hadwrench") >= RefitMinWrenches && call.Int("trucknum") >= RefitMinTrucks,
            _ => call.Int("isfirstdeal") > 1, // The session's first game is the first deal, or a resumed one that counts 0.
        };

    /// <returns>Whether a new quiet time has begun.</returns>
    bool BeginQuiet(int player, long unlessBegunAfter) =>
        database.Execute(
            $"""
            INSERT INTO advert_quiet (userid, since) VALUES ({player}, {clock.Now})
            ON CONFLICT DO UPDATE SET since = excluded.since WHERE since <= {unlessBegunAfter}
            """
        ) > 0;

    int DailyLimit(Place place) =>
        place switch
        {
            Place.MissingWrenches => configs.Global("rv_dailyTimes") ?? rules.RewardedPerDay,
            Place.Gems => rules.GemsPerDay,
            _ => rules.RewardedPerDay,
        };

    static string RewardAt(Place place) => $"advert {(int)place}";
}
