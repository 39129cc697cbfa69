using System.Globalization;

namespace Pelvane.Deals;

/// <summary>A deal's difficulty ranks how hard it is to win (1 to 10) and how long its chains of moves are (0 to 4).</summary>
readonly record struct Difficulty(int Pass, int Combo) : IComparable<Difficulty>
{
    public const int Passes = 10,
        Combos = 5;

    /// <summary>
    /// Ranks deals into deciles by losses and quintiles by chain length. With equal losses, the longer solution is the harder.
    /// </summary>
    public static ILookup<Difficulty, SolvedDeal> Rank(IReadOnlyCollection<SolvedDeal> deals)
    {
        var passes = Parts(deals.OrderBy(static deal => (deal.Losses, deal.Single.Count)), Passes);
        var combos = Parts(deals.OrderBy(static deal => deal.LongestChain), Combos);
        return deals.ToLookup(deal => new Difficulty(1 + passes[deal], combos[deal]));
    }

    static Dictionary<SolvedDeal, int> Parts(IEnumerable<SolvedDeal> deals, int count)
    {
        SolvedDeal[] sorted = [.. deals];
        return sorted.Index().ToDictionary(static entry => entry.Item, entry => entry.Index * count / sorted.Length);
    }

    public int CompareTo(Difficulty other) => (Pass, Combo).CompareTo((other.Pass, other.Combo));

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Pass}.{Combo}");
}
