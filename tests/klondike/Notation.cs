using Pelvane.Klondike;

namespace Pelvane.Tests;

/// <summary>
/// A short notation for positions. "A #9h 8s, H Ac" is an eight of spades on a face-down nine, and an ace on the first foundation. Piles
/// use the letters of solutions.
/// </summary>
static class Notation
{
    const string PileLetters = " ABCDEFGHIJKWS",
        Ranks = "A23456789TJQK",
        Suits = "chsd";

    public static Position Read(string text, int drawCount)
    {
        var position = new Position(drawCount);
        foreach (string pile in text.Split(", ", StringSplitOptions.RemoveEmptyEntries))
        {
            string[] cards = pile.Split(' ')[1..];
            position.Lay(
                (Pile)PileLetters.IndexOf(pile[0]),
                cards.Select(static card => new Card(Suits.IndexOf(card[^1]), Ranks.IndexOf(card[^2]))),
                cards.Count(static card => card[0] == '#')
            );
        }
        return position;
    }

    public static string Write(Position position) =>
        string.Join(
            ", ",
            from pile in Enum.GetValues<Pile>()
            where position[pile].Count > 0
            select PileLetters[(int)pile]
                + string.Concat(
                    position[pile]
                        .Select(
                            (card, place) =>
                                $" {(pile.IsTable() && place < position.FaceDown(pile) ? "#" : "")}{Ranks[card.Rank]}{Suits[card.Suit]}"
                        )
                )
        );
}
