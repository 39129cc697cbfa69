using Tovak.Common;
using Zanth;

namespace Pelvane.Desktop;

/// <summary>What a script can ask of this game beside what every program understands.</summary>
static class RobotWords
{
    public static void Teach()
    {
        Robot.Words["cards"] = static _ => Cards();
        Robot.Words["place"] = static _ => ProcedureManager.Instance.CurrentState?.GetType().Name["Procedure".Length..] ?? "";
    }

    /// <summary>The running game, pile by pile: closed cards, a point, open cards.</summary>
    static string Cards() => string.Join(' ', GameArchitecture.Interface.GetModel<GameModel>().mGameCardsData.cardsData.OrderBy(static pile => pile.Key)
        .Select(static pile => $"{(int)pile.Key}:{Ids(pile.Value.downCards)}.{Ids(pile.Value.upCards)}"));

    static string Ids(IEnumerable<CardData> cards) => string.Concat(cards.Select(static card => card.cardId));
}
