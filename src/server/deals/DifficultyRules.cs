using System.Globalization;
using System.Text.Json;

namespace Pelvane.Server;

/// <summary>
/// How a player's results change the difficulty of the next deal: one set of the config "DynamicParam".
/// Ranges are written "from_to_value"; the last one also serves what lies in none.
/// </summary>
internal sealed record DifficultyRules(
    string[] TimeToDifficulty,
    string[] PassLevelCountRange,
    string[][] LoseCountToDelta,
    string[] ComboCountRange,
    string[][] ComboCountToDelta,
    int SevenReturnDelta,
    int NewDayFirstDelta,
    int SuperHardDealCount,
    int SuperHardInterval,
    int SuperHardAdd,
    int SuperHardToSimpleRate,
    int SuperSimpleReduce,
    int[] UserGroup
)
{
    sealed record File(Dictionary<string, DifficultyRules> Data);

    public static DifficultyRules[] Read(string json) =>
        [.. JsonSerializer.Deserialize<File>(json, JsonSerializerOptions.Web)!.Data.Values];

    /// <summary>Returns the first difficulty of a player without a history. A quick win starts higher.</summary>
    public int FirstPass(LastGame game) => game.IsWin == 1 ? Math.Clamp(Find(TimeToDifficulty, game.PlayTime).Value / 10, 1, 10) : 1;

    /// <summary>
    /// Returns the next difficulty. Losses lower it from that of the last lost deal; wins raise it from that of the last deal.
    /// </summary>
    public int NextPass(int deal, IReadOnlyList<PlayedGame> history, int present)
    {
        var (row, window) = Find(PassLevelCountRange, deal);
        var games = history.TakeLast(window).ToArray();
        int change = Find(Row(LoseCountToDelta, row), games.Count(static game => !game.IsWin)).Value;
        var from = change < 0 ? games.LastOrDefault(static game => !game.IsWin) : games.LastOrDefault();
        if (from == null && change >= 0)
            return present;
        return Math.Clamp((from?.PassRatioDifficultyValue ?? present) + change, 1, 10);
    }

    /// <summary>Returns the next combo rank. A player who made long chains of moves gets deals with longer ones.</summary>
    public int NextCombo(int deal, IReadOnlyList<PlayedGame> history, int present)
    {
        var (row, window) = Find(ComboCountRange, deal);
        var best = history.TakeLast(window).Where(static game => game.MaxCombo > 0).MaxBy(static game => game.MaxCombo);
        return Math.Clamp(
            (best?.ComboCountDifficultyValue ?? present) + Find(Row(ComboCountToDelta, row), best?.MaxCombo ?? 0).Value,
            0,
            4
        );
    }

    static string[] Row(string[][] rows, int index) => index < rows.Length ? rows[index] : [];

    static (int Index, int Value) Find(string[] ranges, int number)
    {
        for (int i = 0; i < ranges.Length; i++)
        {
            var parts = Array.ConvertAll(
                ranges[i].Split('_'),
                static part => int.Parse(part, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture)
            );
            if (number >= parts[0] && number <= parts[1] || i == ranges.Length - 1)
                return (i, parts[2]);
        }
        return (0, 0);
    }
}
