/*
 * Tests the text form of solutions: writing and reading a list of moves, and the errors for
 * damaged text and for lines of a SolutionBook.
 */
using Pelvane.Klondike;

namespace Pelvane.Tests;

public sealed class SolutionTests
{
    static readonly Move draw = new(Pile.Stock, Pile.Waste, 3),
        up = new(Pile.Table1, Pile.Foundation1, 1),
        run = new(Pile.Table7, Pile.Table1, 12);

    [Fact]
    public void IsWrittenAsItIsRead()
    {
        // A repeat letter reaches only to z, which is 26, so the last 30 draws become z and d, 26
        // + 4.
        Move[] moves = [up, draw, draw, run, .. Enumerable.Repeat(draw, 30)];
        string text = SolutionText.Write(moves);
        Assert.Equal("AH1bSW3GA12zSW3dSW3", text);
        Assert.Equal(moves, SolutionText.Read(text));
    }

    /// <summary>
    /// Count walks through the moves, so damage behind a good first move is reached even if Read
    /// yields them one at a time.
    /// </summary>
    [Theory]
    [InlineData("AH")]
    [InlineData("AH1XY2")]
    [InlineData("AH1 SW1")]
    public void DamageIsNoticed(string text) => Assert.Throws<FormatException>(() => SolutionText.Read(text).Count());

    /// <summary>
    /// The lines lack their columns, have a deal of four letters, and have a draw count of 2.
    /// </summary>
    [Theory]
    [InlineData("AH1")]
    [InlineData("0123\t1\tAH1")]
    [InlineData("0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnop\t2\tAH1")]
    public void BooksNameTheLineThatTheyCannotRead(string line) =>
        Assert.Contains("line 1 ", Assert.Throws<FormatException>(() => SolutionBook.Read(new StringReader(line))).Message);
}
