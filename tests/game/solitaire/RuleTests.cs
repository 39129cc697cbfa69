namespace Pelvane.Tests;

public sealed class RuleTests : IDisposable
{
    readonly GameWorld world = new();
    static GameCardRuleFunc Rules => GameCardRuleFunc.instance;

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData("0", 0, CardSuit.Club, CardValue.Ace, CardColor.Black)]
    [InlineData("D", 13, CardSuit.Heart, CardValue.Ace, CardColor.Red)]
    [InlineData("c", 38, CardSuit.Spade, CardValue.King, CardColor.Black)]
    [InlineData("f", 41, CardSuit.Diamond, CardValue.Three, CardColor.Red)]
    [InlineData("p", 51, CardSuit.Diamond, CardValue.King, CardColor.Red)]
    [InlineData("#", -1, CardSuit.Club, CardValue.Unknown, CardColor.Black)]
    public void A_card_has_one_identity_under_four_names(string id, int index, CardSuit suit, CardValue value, CardColor color)
    {
        var card = new CardData(id);
        Assert.Equal((index, suit, value), (card.cardIndexId, (CardSuit)card.suitValue, (CardValue)card.numValue));
        Assert.Equal(color, GameCardFunc.instance.GetCardColorByCardId(id));
        if (index >= 0)
            Assert.Equal(id, GameCardFunc.instance.GetCardIdBySuitAndValue((int)suit, (int)value));
    }

    [Theory]
    // Table piles build down in alternating colours.
    [InlineData("1: 8h; 2: 9s", "1", "2", "8h", 1, true)]
    [InlineData("1: 8s; 2: 9c", "1", "2", "8s", 1, false)]
    [InlineData("1: 2c; 2: Ah", "2", "1", "Ah", 1, true)]
    [InlineData("1: Kh; 2: As", "1", "2", "Kh", 1, false)]
    [InlineData("1: 8h 7s; 2: 9s", "1", "2", "8h", 2, true)]
    [InlineData("1: 8h; 2: 9s", "1", "1", "8h", 1, false)]
    // Only a king, alone or with its run, fills an empty table pile. A pile with face-down cards is not empty.
    [InlineData("1: -2c Kh Qs", "1", "2", "Kh", 2, true)]
    [InlineData("1: Qh", "1", "2", "Qh", 1, false)]
    [InlineData("1: Kh; 2: -2c", "1", "2", "Kh", 1, false)]
    // Foundations build up by suit, one card at a time.
    [InlineData("1: Ah", "1", "F3", "Ah", 1, true)]
    [InlineData("1: 2h", "1", "F3", "2h", 1, false)]
    [InlineData("W: 2h; F1: Ah", "W", "F1", "2h", 1, true)]
    [InlineData("W: 2d; F1: Ah", "W", "F1", "2d", 1, false)]
    [InlineData("1: 2h Ac; F1: Ah", "1", "F1", "2h", 2, false)]
    [InlineData("F1: Ah 2h; 4: 3s", "F1", "4", "2h", 1, true)]
    // The waste takes cards only from the stock.
    [InlineData("S: 2h", "S", "W", "2h", 3, true)]
    [InlineData("1: 2h", "1", "W", "2h", 1, false)]
    [InlineData("1: 2h", "1", "S", "2h", 1, false)]
    public void Moves_follow_the_rules(string piles, string from, string to, string head, int count, bool allowed) =>
        Assert.Equal(
            allowed,
            Rules.CanMoveCards(Position.Of(piles), Position.PileOf(from), Position.PileOf(to), Position.Card(head), count)
        );

    [Theory]
    [InlineData("1: Qh; 2: Kc; 5: Ks", "1", 0, "2 1")]
    [InlineData("1: 2h; F1: Ac; F2: Ah; 3: 3s", "1", 0, "F2 1")]
    [InlineData("1: Ah; F1: Ac", "1", 0, "F2 1")]
    [InlineData("1: 3c 2h; F2: Ah; 3: 4d", "1", 0, "3 2")] // in a run, no card goes to a foundation
    [InlineData("F2: Ah 2h; 3: 3s", "F2", 1, "3 1")]
    [InlineData("1: Ks; 2: 5h", "1", 0, "3 1")]
    [InlineData("1: 9s; 2: 9h", "1", 0, "")]
    public void A_tapped_card_finds_its_place(string piles, string from, int index, string expected)
    {
        var (position, pile) = (Position.Of(piles), Position.PileOf(from));
        var move = Rules.EasyClickHint(position, pile, index, position[pile].upCards[index], out bool has);
        Assert.Equal((expected != "", expected), (has, move == null ? "" : $"{Position.Name(move.targetPile)} {move.moveCount}"));
    }

    [Theory]
    [InlineData("1: 5h; S: 2c 3c 4c", false, true)]
    [InlineData("1: -2h 5h", false, false)]
    [InlineData("S: 2c; W: 3c", true, false)]
    [InlineData("W: 3c", true, true)]
    public void The_rest_collects_itself(string piles, bool draw3, bool can) =>
        Assert.Equal(can, Rules.CanAutoCollection(Position.Of(piles), draw3));

    [Theory]
    [InlineData("1: 2h; F1: Ah", "1 F1 2h")]
    [InlineData("1: 6c 5h; F1: Ah 2h 3h 4h; F2: Ac 2c 3c; F3: As 2s", "")]
    [InlineData("1: 6c 5h; F1: Ah 2h 3h 4h; F2: Ac 2c 3c; F3: As 2s 3s", "1 F1 5h")]
    [InlineData("1: -6c 5h; F1: Ah 2h 3h 4h", "1 F1 5h")]
    [InlineData("W: 3c; F1: Ac 2c; F2: Ah; F3: Ad", "W F1 3c")]
    [InlineData("W: 3c; F1: Ac 2c; F2: Ah", "")]
    public void Quick_play_takes_what_nobody_misses(string piles, string expected) =>
        Assert.Equal(
            expected,
            Rules.CanQuickPlay(Position.Of(piles), out var from, out var to, out int card)
                ? $"{Position.Name(from)} {Position.Name(to)} {Position.Name(card)}"
                : ""
        );

    [Theory]
    // The wand fetches a card for the run that covers the most face-down cards.
    [InlineData("1: -2c -3c -4c 9s; 2: -5c -6c -7c -8c -2d 9c; 3: Js; S: Th", "S 3 Th")]
    [InlineData("1: -2c -3c -Td 9s; 3: Js", "1 3 Td")]
    // A king that covers cards needs an empty pile, so the wand fetches a seven that lets the six leave its pile.
    [InlineData("1: -7c Ks; 2: 6h; 3: 8d", "1 3 7c")]
    // The six could move onto the waste's seven, so the wand fetches an eight for that seven.
    [InlineData("1: -8d 6h; 2: 9c; W: 7s", "1 2 8d")]
    // Otherwise the wand fetches a foundation's next card; a missing suit starts on the last empty foundation.
    [InlineData("F1: Ac 2c 3c 4c; F2: Ah 2h; 1: Ad", "1 F4 Ad")]
    [InlineData("F1: Ac 2c; F2: Ah; F3: As; F4: Ad; 1: 2d 2s 2h", "1 F4 2d")]
    public void The_wand_fetches_what_helps_most(string piles, string expected)
    {
        var position = Position.Of(piles);
        var wand = Rules.GetUseMagicWandData(position);
        var from = position[wand.fromPileType];
        Assert.True(wand.success);
        Assert.Equal(
            expected,
            $"{Position.Name(wand.fromPileType)} {Position.Name(wand.targetPileType)} {Position.Name((wand.isUpCard ? from.upCards : from.downCards)[wand.cardInFromPileIndex].cardIndexId)}"
        );
    }

    [Fact]
    public void A_won_game_needs_no_wand()
    {
        string won = string.Join(
            ';',
            "chsd".Select((suit, i) => $"F{i + 1}: {string.Join(' ', "A23456789TJQK".Select(value => $"{value}{suit}"))}")
        );
        Assert.True(Rules.IsGameVictory(Position.Of(won)));
        Assert.False(Rules.GetUseMagicWandData(Position.Of(won)).success);
    }
}
