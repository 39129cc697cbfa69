using Pelvane.Klondike;
using Zanth;
using Move = Pelvane.Klondike.Move;
using Pile = Pelvane.Klondike.Pile;

namespace Pelvane.Deals;

/// <summary>
/// The game calls a position dead when only parts of runs could still be moved. Someone who plays a solution must not hear that the
/// game is lost, so deals are shipped only when their solutions never pass such a position where the game looks: when the stock runs out.
/// </summary>
static class DeadEnds
{
    public static bool Pass(Position position, IEnumerable<Move> moves)
    {
        position = position.Copy();
        foreach (var move in moves)
        {
            position.Play(move);
            if (
                move.IsDraw
                && position[Pile.Stock].Count == 0
                && !GameCardRuleFunc.instance.HasValidStep(PilesOf(position), position.DrawCount == 3).found
            )
                return true;
        }
        return false;
    }

    static Dictionary<PilesType, PileCardData> PilesOf(Position position) =>
        Enum.GetValues<Pile>()
            .ToDictionary(
                static pile => (PilesType)pile,
                pile =>
                {
                    var cards = position[pile].Select(static card => new CardData(card.Letter.ToString())).ToList();
                    int faceDown =
                        pile == Pile.Stock ? cards.Count
                        : pile.IsTable() ? position.FaceDown(pile)
                        : 0;
                    return new PileCardData { downCards = cards[..faceDown], upCards = cards[faceDown..] };
                }
            );
}
