using System.Text.Json;

namespace Pelvane.Server;

/// <summary>The deals that the server gives out, from the config "dynamicLevel".</summary>
internal sealed class DealPool(IReadOnlyList<RankedDeal> deals)
{
    sealed record File(string[] Data, Extra Extra);

    sealed record Extra(double[] DegreeDifficulty);

    public static DealPool Read(string json)
    {
        var file = JsonSerializer.Deserialize<File>(json, JsonSerializerOptions.Web)!;
        return new([
            .. file
                .Data.Zip(
                    file.Extra.DegreeDifficulty,
                    static (cards, degree) =>
                    {
                        var (pass, combo) = Math.DivRem((int)Math.Round(degree * 10), 10); // A degree of 5.2 means pass 5 and combo 2.
                        return new RankedDeal(cards, pass, combo);
                    }
                )
                .Where(static deal => Klondike.Deal.Read(deal.Cards) != null),
        ]);
    }

    /// <summary>Picks a random deal among those nearest to a difficulty. It returns null when all deals are excluded.</summary>
    public RankedDeal? Pick(int pass, int combo, Func<string, bool> isExcluded, Random random)
    {
        var nearest = deals
            .Where(deal => !isExcluded(deal.Cards))
            .GroupBy(deal => Math.Abs((deal.Pass - pass) * 10 + deal.Combo - combo))
            .MinBy(static group => group.Key)
            ?.ToArray();
        return nearest?[random.Next(nearest.Length)];
    }
}
