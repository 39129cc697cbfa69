namespace Pelvane.Tests;

/// <summary>
/// Parses piles in a short notation, bottom card first: "1: -3c -4d 9s 8h; F2: Ah 2h; W: 5c; S: 6h 7h". A dash marks a face-down card;
/// stock cards are always face down.
/// </summary>
static class Position
{
    /// <summary>A position in which only one king is missing from the foundations.</summary>
    public const string AlmostWon =
        "1: Kd; F1: Ac 2c 3c 4c 5c 6c 7c 8c 9c Tc Jc Qc Kc; F2: Ah 2h 3h 4h 5h 6h 7h 8h 9h Th Jh Qh Kh; F3: As 2s 3s 4s 5s 6s 7s 8s 9s Ts Js Qs Ks; F4: Ad 2d 3d 4d 5d 6d 7d 8d 9d Td Jd Qd";

    const string Suits = "chsd",
        Values = "A23456789TJQK";

    public static Dictionary<PilesType, PileCardData> Of(string text)
    {
        var piles = GameData.WithoutCards().cardsData;
        foreach (string pile in text.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            string[] parts = pile.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var type = PileOf(parts[0].TrimEnd(':'));
            foreach (string name in parts[1..])
            {
                bool up = name[0] != '-' && type != PilesType.Stock;
                var card = new CardData(GameCardFunc.instance.GetCardIdByCardIndexId(Card(name.TrimStart('-')))) { faceUp = up };
                (up ? piles[type].upCards : piles[type].downCards).Add(card);
            }
        }
        return piles;
    }

    /// <summary>"Ts" is the ten of spades.</summary>
    public static int Card(string name) => Suits.IndexOf(name[1]) * 13 + Values.IndexOf(name[0]);

    public static string Name(int card) => $"{Values[card % 13]}{Suits[card / 13]}";

    public static PilesType PileOf(string name) =>
        name switch
        {
            "W" => PilesType.Waste,
            "S" => PilesType.Stock,
            ['F', var number] => PilesType.Foundation1 + (number - '1'),
            _ => PilesType.Table1 + (name[0] - '1'),
        };

    public static string Name(PilesType pile) =>
        pile switch
        {
            PilesType.Waste => "W",
            PilesType.Stock => "S",
            _ when pile.IsFoundation() => $"F{pile - PilesType.Foundation1 + 1}",
            _ => $"{(int)pile}",
        };

    public static string Text(IReadOnlyDictionary<PilesType, PileCardData> piles) =>
        string.Join(
            "; ",
            from pile in Piles.All
            where piles[pile].GetTotalCount() > 0
            select $"{Name(pile)}: {string.Join(' ', piles[pile].downCards.Select(c => "-" + Name(c.cardIndexId)).Concat(piles[pile].upCards.Select(c => Name(c.cardIndexId))))}"
        );
}
