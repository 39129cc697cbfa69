using System.Text.Json;
using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;
using Pelvane.Server;
using Zanth.Common;

namespace Pelvane.Tests;

/// <summary>
/// The records of a career's server, which knows no other player. They say what the player was entitled to: by letters, tasks, seasons,
/// invitations, orders and gifts. A reward that was granted twice, or that never arrived, shows as a difference from the player's
/// <see cref="Books"/>.
/// </summary>
/// <param name="data">The server's data folder.</param>
/// <param name="content">The folder of the built content, with the week awards.</param>
sealed class ServerRecords(string data, string content)
{
    /// <summary>The books tell gifts apart by how they were claimed, which the server does not record.</summary>
    const string GiftChain = "cargoActivity";

    /// <summary>How much of a prop was granted for one reason.</summary>
    readonly record struct Line(string Source, string Prop, int Sum);

    static readonly HashSet<string> recordedSources =
    [
        $"{PropSource.FromEmail}",
        $"{PropSource.dailyTask}",
        $"{PropSource.raceSeasonWin}",
        $"{PropSource.shareTask}",
        $"{PropSource.invitedReward}",
        GiftChain,
        .. ShopConfig.dicShopCfg.Values.Where(static row => row.nType == ENUM_SHOP_TYPE.gift).Select(static row => $"{row.Source}"),
    ];

    /// <summary>Describes each prop of which the player has booked more or less than the server's records say, one on a line.</summary>
    public string Compare(Books books)
    {
        var granted = Read().ToLookup(static line => line.Source);
        var booked = (
            from entry in books.Entries
            let source = entry.Source.StartsWith(GiftChain) ? GiftChain : entry.Source
            where recordedSources.Contains(source)
            select new Line(source, entry.Prop, entry.Sum)
        ).ToLookup(static line => line.Source);
        return string.Join('\n', recordedSources.SelectMany(source => Compare(Sum(granted[source]), Sum(booked[source]))));
    }

    static IEnumerable<string> Compare(Line[] granted, Line[] booked) =>
        granted
            .Except(booked)
            .Select(static line => $"granted: {line}")
            .Concat(booked.Except(granted).Select(static line => $"booked: {line}"));

    static Line[] Sum(IEnumerable<Line> lines) =>
        [
            .. lines
                .GroupBy(static line => (line.Source, line.Prop))
                .Select(static group => new Line(group.Key.Source, group.Key.Prop, group.Sum(static line => line.Sum))),
        ];

    Line[] Read()
    {
        using var database = new SqliteConnection($"Data Source={Path.Combine(data, "players.db")};Mode=ReadOnly;Pooling=False");
        database.Open();
        return
        [
            .. List("SELECT attachments FROM letter WHERE claimed")
                .SelectMany(static letter => Lines(PropSource.FromEmail, JsonNode.Parse(letter))),
            .. List("SELECT SUM(points) FROM task_claim GROUP BY (day + 4) / 7").SelectMany(WeekAwards), // Day 0 was a Thursday.
            .. List("SELECT final_rank FROM race_entry WHERE claimed")
                .SelectMany(static rank => Lines(PropSource.raceSeasonWin, RaceRules.AwardsOf(int.Parse(rank)))),
            .. List("SELECT target FROM invite_claim")
                .SelectMany(static target => Lines(PropSource.shareTask, InviteRewards.ByFriendCount[int.Parse(target)])),
            .. List("SELECT userid FROM invitee WHERE rewarded")
                .SelectMany(static _ => Lines(PropSource.invitedReward, InviteRewards.ForInvited)),
            .. List("SELECT productid FROM purchase_order WHERE transactionid IS NOT NULL")
                .SelectMany(static product => Lines(ShopConfig.dicShopCfg[product].Source, Products.ContentsOf(product))),
            .. List("SELECT data FROM claim_response WHERE data LIKE '%showindex%'")
                .SelectMany(static gift => Lines(GiftChain, JsonNode.Parse(gift)!["award"])),
        ];

        List<string> List(string query)
        {
            using var command = new SqliteCommand(query, database);
            using var rows = command.ExecuteReader();
            var values = new List<string>();
            while (rows.Read())
                values.Add(rows.GetString(0));
            return values;
        }
    }

    /// <summary>Returns the awards that a week's points have reached.</summary>
    IEnumerable<Line> WeekAwards(string points) =>
        from row in new Configs(content, Console.Error.WriteLine).Read("DailyTaskConfig")!["data"]!.AsObject()
        where (int?)row.Value!["needpoints"] is > 0 and var needed && needed <= int.Parse(points)
        from line in Lines(PropSource.dailyTask, row.Value["awardpropinfos"])
        select line;

    static IEnumerable<Line> Lines(PropSource source, object? awards) => Lines($"{source}", JsonSerializer.SerializeToNode(awards));

    /// <summary>Every feature names the members of its awards in its own way, but the prop comes first and then its count.</summary>
    static IEnumerable<Line> Lines(string source, JsonNode? awards) =>
        from award in awards as JsonArray ?? []
        let values = award is JsonObject members ? [.. members.Select(static member => member.Value)] : award!.AsArray().ToArray()
        let prop = (GamePropId)int.Parse($"{values[0]}")
        where prop is GamePropId.WrenchToken or GamePropId.RewardCoupons or GamePropId.Gem or GamePropId.Magic
        select new Line(source, $"{prop}", int.Parse($"{values[1]}"));
}
