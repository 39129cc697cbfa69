using Pelvane.Klondike;

namespace Pelvane.Deals;

/// <summary>
/// The first deal of every player, laid out for the guide: the ace of clubs goes up, the king of spades takes its column, the three of
/// diamonds goes on the black four that comes up there, and a card is drawn.
/// </summary>
static class GuideDeal
{
    const int Tried = 400;

    static readonly (int Place, char[] Cards)[] layout =
    [
        (Deal.PlaceOf(Pile.Table1, 0), ['0']),
        (Deal.PlaceOf(Pile.Table7, 6), ['c']),
        (Deal.PlaceOf(Pile.Table5, 4), ['f']),
        (Deal.PlaceOf(Pile.Table7, 5), ['3', 'T']),
    ];

    /// <summary>The easiest of many.</summary>
    public static SolvedDeal Make(int seed)
    {
        var random = new Random(seed);
        var deals = Enumerable.Range(0, Tried).Select(_ => Lay(Deal.Shuffled(random), random)).ToArray();
        return deals.Where(HasOneWay).AsParallel().AsOrdered().Select(static deal => SolvedDeal.Solve(deal, Guide)).Where(static deal => deal != null).AsSequential()
            .Select(static deal => deal!).Where(static deal => deal.IsAlive).MinBy(static deal => deal.Losses)!;
    }

    static IReadOnlyList<Move> Guide(int drawCount) =>
    [
        new(Pile.Table1, Pile.Foundation1, 1),
        new(Pile.Table7, Pile.Table1, 1),
        new(Pile.Table5, Pile.Table7, 1),
        new(Pile.Stock, Pile.Waste, drawCount),
    ];

    static Deal Lay(Deal deal, Random random)
    {
        char[] letters = deal.ToString().ToCharArray();
        foreach (var (place, cards) in layout)
        {
            int from = Array.IndexOf(letters, cards[random.Next(cards.Length)]);
            (letters[place], letters[from]) = (letters[from], letters[place]);
        }
        return Deal.Read(new(letters))!;
    }

    /// <summary>No other black four lies open, so that the three has one place to go.</summary>
    static bool HasOneWay(Deal deal) => Piles.Tables.All(table => deal[Deal.PlaceOf(table, table - Pile.Table1)] is not { Rank: 3, IsRed: false });
}
