namespace Pelvane.Server;

/// <summary>Chooses each player's next deal: as hard as the latest results suggest, and none of the last hundred.</summary>
internal sealed class LevelChoice
{
    /// <summary>
    /// Marks a deal that is deliberately much harder or easier than the results suggest. The game receives it as "updown".
    /// </summary>
    enum Adjustment
    {
        Usual,
        Hard,
        Easy,
    }

    sealed record Choice(int NewDeals, RankedDeal Deal, Adjustment Adjustment, int LastHard);

    /// <summary>What a game tells about its player's results when it asks for the next deal.</summary>
    /// <param name="NewDeals">The number of deals so far, without replays.</param>
    /// <param name="HasReturned">Whether the player was away for a week.</param>
    sealed record Results(int NewDeals, bool IsFirstOfDay, bool HasReturned, PlayedGame[] Games, LastGame Last)
    {
        const int WeekAway = 7;

        public IEnumerable<string> KnownDeals => Games.Select(static game => game.LevelId).Append(Last.LevelId).OfType<string>();

        public static Results Read(Call call)
        {
            var games = call.Json<PlayedGame[]>("levels") ?? [];
            if (games.Any(static game => game == null))
                throw new Refusal(ResultCode.InvalidParameter, "levels holds an empty entry");
            return new(
                call.Int("newdealcount"),
                IsFirstOfDay: call.Int("daynewdealcount") == 0,
                HasReturned: call.Int("nologindays") >= WeekAway,
                games,
                call.Json<LastGame>("detailsLevel") ?? new(null, 0, 0)
            );
        }
    }

    static readonly string[] migrations =
    [
        """
            CREATE TABLE choice (
                userid INTEGER PRIMARY KEY,
                newdeals INTEGER NOT NULL,
                deal TEXT NOT NULL,
                pass INTEGER NOT NULL,
                combo INTEGER NOT NULL,
                mood INTEGER NOT NULL,
                lasthard INTEGER NOT NULL);
            """,
    ];

    readonly Database database;
    readonly PlayedDeals played;
    readonly Configs configs;
    readonly Random random;

    public LevelChoice(Database database, PlayedDeals played, Configs configs, Random random)
    {
        this.database = database;
        this.played = played;
        this.configs = configs;
        this.random = random;
        database.Migrate("level-choice", migrations);
    }

    public void MapRoutes(Api api) =>
        api.Post(
            "/v2/client/getcurlevelinfov2",
            call =>
            {
                if (Choose(call) is not { } choice)
                    return new(new { useserver = 0, levelid = "" });
                return new(
                    new
                    {
                        useserver = 1,
                        levelid = choice.Deal.Cards,
                        isfixlevel = 0,
                        passratiodifficultyvalue = choice.Deal.Pass,
                        combocountdifficultyvalue = choice.Deal.Combo,
                        updown = (int)choice.Adjustment,
                    }
                );
            }
        );

    /// <summary>
    /// Chooses the next deal. Null leaves the choice to the game's own pools, when the player's group has no rules or every deal was
    /// played.
    /// </summary>
    Choice? Choose(Call call)
    {
        var results = Results.Read(call);
        if (
            !int.TryParse(call.Header("usergroup"), out int group)
            || configs.Rules.FirstOrDefault(set => set.UserGroup.Contains(group)) is not { } rules
        )
            return null;
        return database.InTransaction(() => Choose(call.Player, results, rules));
    }

    Choice? Choose(int player, Results results, DifficultyRules rules)
    {
        var known = played.Of(player);
        known.UnionWith(results.KnownDeals);
        var before = Latest(player);
        if (before?.NewDeals > results.NewDeals)
            before = null; // A lower count means that the game was reinstalled.
        if (before?.NewDeals == results.NewDeals && !known.Contains(before.Deal.Cards))
            return before; // The game repeats its request when the response was lost.

        int next = results.NewDeals + 1;
        int pass = before?.Deal.Pass ?? results.Games.LastOrDefault()?.PassRatioDifficultyValue ?? rules.FirstPass(results.Last);
        int combo = rules.NextCombo(next, results.Games, before?.Deal.Combo ?? 0);
        pass = rules.NextPass(next, results.Games, pass);

        int lastHard = before?.LastHard ?? rules.SuperHardDealCount;
        var adjustment = Adjust(rules, next, lastHard, before);
        if (adjustment == Adjustment.Hard)
        {
            pass += rules.SuperHardAdd;
            lastHard = next;
        }
        else if (adjustment == Adjustment.Easy)
            pass += rules.SuperSimpleReduce;
        if (results.IsFirstOfDay)
        {
            pass += results.HasReturned ? rules.SevenReturnDelta : rules.NewDayFirstDelta;
            combo = 0;
        }

        var deal = configs.Deals.Pick(
            Math.Clamp(pass, 1, 10),
            combo,
            cards => known.Contains(cards) || cards == before?.Deal.Cards,
            random
        );
        if (deal == null)
            return null;
        var choice = new Choice(results.NewDeals, deal, adjustment, lastHard);
        Store(player, choice);
        return choice;
    }

    /// <summary>Inserts a much harder deal at intervals, and sometimes a much easier one after it.</summary>
    Adjustment Adjust(DifficultyRules rules, int next, int lastHard, Choice? before)
    {
        if (next > rules.SuperHardDealCount && next - lastHard > rules.SuperHardInterval)
            return Adjustment.Hard;
        return before?.Adjustment == Adjustment.Hard && random.Next(101) <= rules.SuperHardToSimpleRate
            ? Adjustment.Easy
            : Adjustment.Usual;
    }

    Choice? Latest(int player) =>
        database.First(
            $"SELECT newdeals, deal, pass, combo, mood, lasthard FROM choice WHERE userid = {player}",
            static row => new Choice(
                row.GetInt32(0),
                new(row.GetString(1), row.GetInt32(2), row.GetInt32(3)),
                (Adjustment)row.GetInt32(4),
                row.GetInt32(5)
            )
        );

    void Store(int player, Choice choice) =>
        database.Execute(
            $"""
            INSERT OR REPLACE INTO choice (userid, newdeals, deal, pass, combo, mood, lasthard)
            VALUES ({player}, {choice.NewDeals}, {choice.Deal.Cards}, {choice.Deal.Pass}, {choice.Deal.Combo}, {(int)
                choice.Adjustment}, {choice.LastHard})
            """
        );
}
