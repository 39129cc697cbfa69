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

    /// <summary>Generates many deals with the guide's opening and returns the easiest.</summary>
    public static SolvedDeal Make(int seed)
    {
        var random = new Random(seed);
        var deals = new List<Deal>();
        while (deals.Count < Tried)
            if (Lay(Deal.Shuffled(random), random) is var deal && LeavesNoChoice(deal))
                deals.Add(deal);
        return deals
            .AsParallel()
            .AsOrdered()
            .Select(static deal => SolvedDeal.Solve(deal, Guide))
            .AsSequential()
            .Where(static deal => deal != null)
            .MinBy(static deal => deal!.Losses)!;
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

    /// <summary>Tells whether the three of diamonds has only one legal move, after which only a draw is left.</summary>
    static bool LeavesNoChoice(Deal deal)
    {
        var position = new Position(deal, drawCount: 1);
        foreach (var move in Guide(position.DrawCount).SkipLast(1))
        {
            if (position.Moves().Any(other => other != move && other.From == move.From && other.To.IsTable()))
                return false;
            position.Play(move);
        }
        return position.Moves().All(static move => move.IsDraw || move.From.IsFoundation());
    }
}
