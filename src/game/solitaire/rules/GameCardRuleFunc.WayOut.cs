using Pelvane.Klondike;

namespace Zanth;

partial class GameCardRuleFunc
{
    /// <summary>
    /// The positions that the search may store. A position without an ordinary move has seldom more than a hundred successors, so the search
    /// takes less than a millisecond.
    /// </summary>
    const int MostPositions = 20_000;

    /// <summary>
    /// Searches a position without an ordinary move for a way to win, which then begins with cards from the foundations or with parts of runs.
    /// A level's task may be done in a game that is lost as a whole, and then any progress is a way.
    /// </summary>
    /// <returns>The moves up to the first that turns up a card or makes room for one of the stock; null when the game is lost, which includes one without all its cards.</returns>
    static List<MoveStep>? FindWayOut(Dictionary<PilesType, PileCardData> datas, bool needDraw3, bool hasTask)
    {
        if (Piles.All.Sum(pile => datas[pile].GetTotalCount()) != GameCardFunc.CardCount)
            return null;
        var position = new Position(needDraw3 ? 3 : 1);
        foreach (var pile in Piles.All)
            position.Lay((Pile)pile, datas[pile].downCards.Concat(datas[pile].upCards).Select(CardOf), datas[pile].GetDownCount());
        var solution = Solver.Solve(position, new(MostPositions));
        if (solution.Verdict == Verdict.Lost && hasTask)
            solution = Solver.Solve(position, new(MostPositions), Goal.Progress);
        if (solution.Verdict == Verdict.Lost)
            return null;

        var steps = new List<MoveStep>();
        foreach (var move in solution.Moves)
        {
            if (!move.IsDraw)
            {
                if (move.From == Pile.Waste || !move.To.IsTable())
                    break;
                steps.Add(
                    new()
                    {
                        From = (PilesType)move.From,
                        To = (PilesType)move.To,
                        Card = new(GameCardFunc.instance.GetCardIdByCardIndexId(position[move.From][^move.Count].Id)),
                    }
                );
            }
            int hidden = HiddenCards();
            position.Play(move);
            if (HiddenCards() < hidden)
                break;
        }
        return steps;

        int HiddenCards() => Pelvane.Klondike.Piles.Tables.Sum(position.FaceDown);

        static Card CardOf(CardData card) => new(card.cardIndexId);
    }
}
