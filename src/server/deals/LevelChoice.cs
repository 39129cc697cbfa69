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

    static readonly string[] migrations =
    [
        """
            CREATE TABLE IF NOT EXISTS choice (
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
        int newDeals = call.Int("newdealcount"),
            today = call.Int("daynewdealcount"),
            daysAway = call.Int("nologindays");
        var history = call.Json<PlayedGame[]>("levels") ?? [];
        if (history.Any(static game => game == null))
            throw new Refusal(ResultCode.InvalidParameter, "levels holds an empty entry");
        var last = call.Json<LastGame>("detailsLevel") ?? new(null, 0, 0);
        if (
            !int.TryParse(call.Header("usergroup"), out int group)
            || configs.Rules.FirstOrDefault(set => set.UserGroup.Contains(group)) is not { } rules
        )
            return null;

        return database.InTransaction(() =>
        {
            var known = played.Of(call.Player);
            known.UnionWith(history.Select(static game => game.LevelId));
            if (last.LevelId != null)
                known.Add(last.LevelId);

            var before = Latest(call.Player);
            if (before?.NewDeals > newDeals)
                before = null; // A lower count means that the game was reinstalled.
            if (before?.NewDeals == newDeals && !known.Contains(before.Deal.Cards))
                return before; // The game repeats its request when the response was lost.

            int next = newDeals + 1;
            int pass = before?.Deal.Pass ?? history.LastOrDefault()?.PassRatioDifficultyValue ?? rules.FirstPass(last);
            int combo = rules.NextCombo(next, history, before?.Deal.Combo ?? 0);
            pass = rules.NextPass(next, history, pass);

            var adjustment = Adjustment.Usual;
            int lastHard = before?.LastHard ?? rules.SuperHardDealCount;
            if (next > rules.SuperHardDealCount && next - lastHard > rules.SuperHardInterval)
            {
                adjustment = Adjustment.Hard;
                pass += rules.SuperHardAdd;
                lastHard = next;
            }
            else if (before?.Adjustment == Adjustment.Hard && random.Next(101) <= rules.SuperHardToSimpleRate)
            {
                adjustment = Adjustment.Easy;
                pass += rules.SuperSimpleReduce;
            }
            if (today == 0)
            {
                pass += daysAway > 6 ? rules.SevenReturnDelta : rules.NewDayFirstDelta;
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
            var choice = new Choice(newDeals, deal, adjustment, lastHard);
            Store(call.Player, choice);
            return choice;
        });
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
