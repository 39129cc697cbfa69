using System.Text;
using Pelvane.Klondike;

namespace Pelvane.Deals;

/// <summary>Shares solved deals out among the pools that the game asks for by name.</summary>
static class Pools
{
    const int Made = 3000,
        PerDifficulty = 8,
        Usual = 100,
        Triple = 50;

    public static void Write(string folder, int seed, TextWriter report)
    {
        var made = SolvedDeal.Random(seed).Take(Made).ToArray();
        var ranked = Difficulty.Rank(made);
        var shipped = new List<SolvedDeal>();

        // Pools without difficulty ranks get a sample of all deals.
        foreach (string name in new[] { "randomLevels", "newDealLevels2", "newDealLevels3", "stripLevels" })
            Write(name, made.Except(shipped).Take(Usual));
        foreach (string name in new[] { "draw3RandomLevels", "draw3NewDealLevels" })
            Write(name, made.Except(shipped).Take(Triple));

        var dynamic = ranked
            .OrderBy(static group => group.Key)
            .SelectMany(group => group.Except(shipped).Take(PerDifficulty), static (group, deal) => (Difficulty: group.Key, Deal: deal))
            .ToArray();
        if (dynamic.Length < Difficulty.Passes * Difficulty.Combos * PerDifficulty)
            throw new InvalidOperationException("some difficulties have too few deals");
        Write(
            "dynamicLevel",
            dynamic.Select(static entry => entry.Deal),
            $"\"extra\": {{ {PoolFile.List("DegreeDifficulty", dynamic.Select(static entry => entry.Difficulty.ToString()))} }}"
        );

        // The first deals of a player come in the order of their lists: the easiest first.
        Write("fixedLevels", Take(Usual, 1, 4));
        Write("guideLevels", Take(Usual, 3, 6));
        var journey = Journey.Make([GuideDeal.Make(seed), .. Take(Usual - 1, 1, 8)]).ToArray();
        Write(
            "journeyMaps1",
            journey.Select(static level => level.Deal),
            PoolFile.List("type", journey.Select(static level => $"[{(int)level.Limit}, {(int)level.Task.Target}]")),
            PoolFile.List("param", journey.Select(static level => $"[{string.Join(", ", [level.Amount, .. level.Task.Numbers])}]"))
        );

        var solutions = new SolutionBook();
        foreach (var deal in shipped.OrderBy(static deal => deal.Deal.ToString(), StringComparer.Ordinal))
        {
            solutions.Add(deal.Deal, 1, SolutionText.Write(deal.Single));
            solutions.Add(deal.Deal, 3, SolutionText.Write(deal.Triple));
        }
        using var lines = new StreamWriter(Path.Combine(folder, "solutions.tsv"), false, new UTF8Encoding(false));
        solutions.Write(lines);

        // Take picks deals evenly from a range of difficulties, easiest first.
        IEnumerable<SolvedDeal> Take(int count, int easiest, int hardest)
        {
            var fitting = ranked
                .Where(group => group.Key.Pass >= easiest && group.Key.Pass <= hardest)
                .SelectMany(static group => group)
                .Except(shipped)
                .OrderBy(static deal => deal.Losses)
                .ToArray();
            return Enumerable.Range(0, count).Select(i => fitting[i * fitting.Length / count]);
        }

        void Write(string name, IEnumerable<SolvedDeal> deals, params string[] more)
        {
            SolvedDeal[] pool = [.. deals];
            PoolFile.Write(folder, name, pool, more);
            shipped.AddRange(pool);
            report.WriteLine(
                $"{name}: {pool.Length} deals, {pool.Average(static deal => deal.Losses) / SolvedDeal.Games:P0} lost by casual players"
            );
        }
    }
}
