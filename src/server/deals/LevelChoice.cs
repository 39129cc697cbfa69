namespace Pelvane.Server;

/// <summary>Chooses each player's next deal: as hard as the latest results suggest, and none of the last hundred.</summary>
internal sealed class LevelChoice
{
    /// <summary>What the game marks a deal with that is much harder, or easier, than the results suggest.</summary>
    enum Mood
    {
        Usual,
        Hard,
        Easy,
    }

    sealed record Choice(int NewDeals, RankedDeal Deal, Mood Mood, int LastHard);

    readonly Database database;
    readonly PlayedDeals played;
    readonly Configs configs;

    public LevelChoice(Database database, PlayedDeals played, Configs configs)
    {
        (this.database, this.played, this.configs) = (database, played, configs);
        database.Execute(
            $"""
            CREATE TABLE IF NOT EXISTS choice (
                userid INTEGER PRIMARY KEY,
                newdeals INTEGER NOT NULL,
                deal TEXT NOT NULL,
                pass INTEGER NOT NULL,
                combo INTEGER NOT NULL,
                mood INTEGER NOT NULL,
                lasthard INTEGER NOT NULL)
            """
        );
    }

    public void Offer(Api api) =>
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
                        updown = (int)choice.Mood,
                    }
                );
            }
        );

    /// <summary>Null leaves the choice to the game's own pools: the player's group has no rules, or everything was played.</summary>
    Choice? Choose(Call call)
    {
        int newDeals = call.Int("newdealcount"),
            today = call.Int("daynewdealcount"),
            daysAway = call.Int("nologindays");
        var history = call.Json<PlayedGame[]>("levels") ?? [];
        var last = call.Json<LastGame>("detailsLevel") ?? new(null, 0, 0);
        if (
            !int.TryParse(call.Header("usergroup"), out int group)
            || configs.Rules.FirstOrDefault(set => set.UserGroup.Contains(group)) is not { } rules
        )
            return null;

        return database.Together(() =>
        {
            var known = played.Of(call.Player);
            known.UnionWith(history.Select(static game => game.LevelId));
            if (last.LevelId != null)
                known.Add(last.LevelId);

            var before = Latest(call.Player);
            if (before?.NewDeals > newDeals)
                before = null; // the game was installed anew
            if (before?.NewDeals == newDeals && !known.Contains(before.Deal.Cards))
                return before; // asked again: the answer got lost

            int next = newDeals + 1;
            int pass = before?.Deal.Pass ?? history.LastOrDefault()?.PassRatioDifficultyValue ?? rules.FirstPass(last);
            int combo = rules.NextCombo(next, history, before?.Deal.Combo ?? 0);
            pass = rules.NextPass(next, history, pass);

            var mood = Mood.Usual;
            int lastHard = before?.LastHard ?? rules.SuperHardDealCount;
            if (next > rules.SuperHardDealCount && next - lastHard > rules.SuperHardInterval)
                (mood, pass, lastHard) = (Mood.Hard, pass + rules.SuperHardAdd, next);
            else if (before?.Mood == Mood.Hard && Random.Shared.Next(101) <= rules.SuperHardToSimpleRate)
                (mood, pass) = (Mood.Easy, pass + rules.SuperSimpleReduce);
            if (today == 0)
                (pass, combo) = (pass + (daysAway > 6 ? rules.SevenReturnDelta : rules.NewDayFirstDelta), 0);

            var deal = configs.Deals.Pick(Math.Clamp(pass, 1, 10), combo, cards => known.Contains(cards) || cards == before?.Deal.Cards);
            if (deal == null)
                return null;
            var choice = new Choice(newDeals, deal, mood, lastHard);
            Keep(call.Player, choice);
            return choice;
        });
    }

    Choice? Latest(int player) =>
        database.First(
            $"SELECT newdeals, deal, pass, combo, mood, lasthard FROM choice WHERE userid = {player}",
            static row => new Choice(
                row.GetInt32(0),
                new(row.GetString(1), row.GetInt32(2), row.GetInt32(3)),
                (Mood)row.GetInt32(4),
                row.GetInt32(5)
            )
        );

    void Keep(int player, Choice choice) =>
        database.Execute(
            $"""
            INSERT OR REPLACE INTO choice (userid, newdeals, deal, pass, combo, mood, lasthard)
            VALUES ({player}, {choice.NewDeals}, {choice.Deal.Cards}, {choice.Deal.Pass}, {choice.Deal.Combo}, {(int)
                choice.Mood}, {choice.LastHard})
            """
        );
}
