/*
 * Finds the moves open in the current position by trying runs of cards against the piles under the
 * game's own rules, and picks from a list by chance.
 */
namespace Pelvane.Tests;

static class Moves
{
    /// <summary>Returns every legal move in the current position.</summary>
    public static List<MoveCardsData> All()
    {
        var moves = new List<MoveCardsData>();
        // On the table a run may start at any face-up card: three give runs of 3, 2 and 1.
        // Elsewhere the top card moves alone.
        foreach (var from in Piles.All)
            for (
                int i = from.IsTable() ? 0 : Math.Max(0, CardGame.Cards[from].GetUpCount() - 1);
                i < CardGame.Cards[from].GetUpCount();
                i++
            )
                foreach (var to in Piles.All)
                {
                    var move = new MoveCardsData(
                        from,
                        to,
                        CardGame.Cards[from].upCards[i].cardIndexId,
                        CardGame.Cards[from].GetUpCount() - i
                    );
                    if (
                        to != PilesType.Stock
                        && GameCardRuleFunc.instance.CanMoveCards(CardGame.Cards, from, to, move.cardIndexId, move.moveCount)
                    )
                        moves.Add(move);
                }
        return moves;
    }

    /// <summary>
    /// Returns null for an empty list, where list[0] would throw.
    /// </summary>
    public static T? Any<T>(this Random chance, IReadOnlyList<T> list)
        where T : class => list.Count == 0 ? null : list[chance.Next(list.Count)];
}
