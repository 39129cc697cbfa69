/*
 * Tests the rules of Klondike on small positions written in Notation, with moves written as in
 * SolutionText. Allows is asked about single moves, Play and Raise are checked by writing the
 * position out again, and Deal.Read is checked both for the layout it leads to and for the input
 * it refuses. In the notation the last card of a pile is its top, A to G are the columns, H to K
 * the foundations, W the waste and S the stock.
 */
using Pelvane.Klondike;

namespace Pelvane.Tests;

public sealed class RuleTests
{
    /// <summary>
    /// A move names the pile it leaves, the pile it reaches and the number of cards. With "A 8s 7h
    /// 6s, B 9h", "AB3" lifts the whole run and lays 8s on 9h. "AB2" would lay 7h on 9h, which is
    /// neither the next rank nor the other colour.
    /// </summary>
    [Theory]
    // These moves go from column to column.
    [InlineData("A 7h, B 8s", "AB1", true)]
    [InlineData("A 7h, B 8d", "AB1", false)]
    [InlineData("A 7h, B 9s", "AB1", false)]
    [InlineData("A Kh, B As", "AB1", false)]
    [InlineData("A Kh", "AB1", true)]
    [InlineData("A Qh", "AB1", false)]
    [InlineData("A 8s 7h 6s, B 9h", "AB3", true)]
    [InlineData("A 8s 7h 6s, B 9h", "AB2", false)]
    [InlineData("A 8s 7h, B 8c", "AB1", true)]
    [InlineData("A #9h 8s, B Tc", "AB2", false)]
    [InlineData("A 7h", "AA1", false)]
    // These moves go to the foundations and back.
    [InlineData("A Ah", "AI1", true)]
    [InlineData("A 2h", "AI1", false)]
    [InlineData("A 2h, H Ah", "AH1", true)]
    [InlineData("A 2s, H Ah", "AH1", false)]
    [InlineData("A 3h 2s, H As", "AH2", false)]
    [InlineData("A Ah, H Ac 2c 3c 4c 5c 6c 7c 8c 9c Tc Jc Qc Kc", "AH1", false)]
    [InlineData("A 3s, H Ah 2h", "HA1", true)]
    // These moves use the stock and the waste.
    [InlineData("A 7s, W 6d 6h", "WA1", true)]
    [InlineData("A 8s, W 7d 6h", "WA2", false)]
    [InlineData("W 6h", "SW1", true)]
    [InlineData("A 7s", "SW1", false)]
    [InlineData("S 6h", "SW3", false)]
    [InlineData("S 6h, A 7s", "SA1", false)]
    [InlineData("W 6h", "WS1", false)]
    public void AllowsWhatIsAllowed(string position, string move, bool isAllowed) =>
        Assert.Equal(isAllowed, Notation.Read(position, drawCount: 1).Allows(SolutionText.Read(move).Single()));

    /// <summary>
    /// A draw turns cards over one by one, so 6c leaves the stock first and 4c ends on top of the
    /// waste. A small letter in front repeats the move: b is twice, c three times. The second draw
    /// takes the two cards that are left, and the third, on an empty stock, turns the waste back
    /// into the original stock. Taking cards off a column turns up the card below, as with 9h in
    /// the first row.
    /// </summary>
    [Theory]
    [InlineData("A #Jc #9h 8s 7d, B 9d", "AB2", "A #Jc 9h, B 9d 8s 7d")]
    [InlineData("A Ac", "AH1", "H Ac")]
    [InlineData("S 2c 3c 4c 5c 6c", "SW3", "W 6c 5c 4c, S 2c 3c")]
    [InlineData("S 2c 3c 4c 5c 6c", "bSW3", "W 6c 5c 4c 3c 2c")]
    [InlineData("S 2c 3c 4c 5c 6c", "cSW3", "S 2c 3c 4c 5c 6c")]
    public void PlaysMoves(string before, string moves, string after)
    {
        var position = Notation.Read(before, drawCount: 3);
        foreach (var move in SolutionText.Read(moves))
            position.Play(move);
        Assert.Equal(after, Notation.Write(position));
    }

    [Theory]
    [InlineData("A #Ac #9h 8s", "Ac", "A #9h 8s, H Ac")]
    [InlineData("A #9h Ac, H Ah", "Ac", "A 9h, H Ah, I Ac")]
    [InlineData("A Ac, S 2c 3c", "Ac 2c", "H Ac 2c, S 3c")]
    [InlineData("A 2c, H Ac", "Ac", null)]
    [InlineData("A Ac 3c", "Ac 3c", null)]
    public void RaisesCardsFromWhereverTheyLie(string before, string cards, string? after)
    {
        var position = Notation.Read(before, drawCount: 1);
        // The cards are read as a column of a second position only to parse them. They are raised
        // in order, and the first failure ends it.
        bool areRaised = Notation.Read($"A {cards}", drawCount: 1)[Pile.Table1].All(position.Raise);
        Assert.Equal(after, areRaised ? Notation.Write(position) : null);
    }

    [Fact]
    public void DealsRowByRow()
    {
        var position = new Position(Deal.Read(Card.Letters)!, drawCount: 1);
        // The deal is the alphabet of cards in order, so the letters show the path of dealing: 0
        // to 6 across the first row, then 7 to C from the second column on. The columns take 28
        // cards, up to R, so S is the first to be drawn and lies last in the stock.
        var columns = Piles.Tables.Select(table => string.Concat(position[table].Select(static card => card.Letter)));
        Assert.Equal(["0", "17", "28D", "39EI", "4AFJM", "5BGKNP", "6CHLOQR"], columns);
        Assert.Equal('S', position[Pile.Stock][^1].Letter);
        Assert.Equal([0, 1, 2, 3, 4, 5, 6], Piles.Tables.Select(position.FaceDown));
    }

    /// <summary>
    /// A deal is 52 different card letters. Anything else, null included, gives null and no
    /// exception.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("0123")]
    [InlineData("0023456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnop")] // One card appears twice.
    [InlineData("q123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnop")] // The letter q is no card.
    public void RefusesWhatIsNoDeal(string? letters) => Assert.Null(Deal.Read(letters));
}
