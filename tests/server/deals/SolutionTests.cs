/*
 * Checks the server's /solution/klondike answers against the solver and SolutionText.Wins. Each
 * test starts its own TestServer and logs a player in; two of them also write solutions.tsv into
 * its content folder before asking. A solution that the server works out is played through rather
 * than compared as text, because one deal can be won in many ways.
 */
using Pelvane.Klondike;

namespace Pelvane.Tests;

public class SolutionTests
{
    [Fact]
    public async Task ADealIsSolvedFromTheBookOrAnew()
    {
        await using var server = new TestServer();
        var deals = SampleContent.Deals.Select(static letters => Deal.Read(letters)!).ToArray();
        File.WriteAllText(Path.Combine(server.Content, "solutions.tsv"), $"{deals[0]}\t3\tfrom the book\n");
        var player = server.Player();
        await player.LogIn();
        async Task<(int, string?)> Ask(Deal deal, int drawCount)
        {
            // An answer without data gives null as its solution, so code and solution can be
            // compared as one pair.
            var answer = await player.Get($"/solution/klondike?drawcount={drawCount}&levelid={deal}&raised=");
            return ((int)answer["code"]!, (string?)answer["data"]?["solution"]);
        }

        Assert.Equal((0, "from the book"), await Ask(deals[0], 3));
        foreach (int drawCount in new[] { 1, 3 })
        {
            // The search leaves out deals[0], which the book holds for three cards. Solving again
            // with the same arguments finds the same deal, so the calls below speak of one deal
            // each.
            Deal First(Verdict verdict) => deals[1..].First(deal => Solver.Solve(new(deal, drawCount), new(10_000)).Verdict == verdict);
            var (code, solution) = await Ask(First(Verdict.Winnable), drawCount);
            Assert.Equal(0, code);
            Assert.True(SolutionText.Wins(solution!, First(Verdict.Winnable), drawCount));
            Assert.Equal((111, null), await Ask(First(Verdict.Lost), drawCount));
        }
    }

    [Fact]
    public async Task ADealThatBeganWithRaisedCardsIsSolvedFromThere()
    {
        await using var server = new TestServer();
        var deal = Deal.Read(SampleContent.Deals[0])!;
        // The book has this very deal and draw count, so only the raised cards can keep its line
        // from being the answer.
        File.WriteAllText(Path.Combine(server.Content, "solutions.tsv"), $"{deal}\t1\tfrom the book\n");
        var player = server.Player();
        await player.LogIn();
        const string raised = "QRDE"; // The aces and twos of spades and hearts.
        var start = new Position(deal, 1);
        // Raise changes start, which Wins then takes as its opening position. In the 52-letter
        // alphabet of the refused queries below, Q, R, D and E stand at 26, 27, 13 and 14, so each
        // ace goes up before its two.
        Assert.All(raised, letter => Assert.True(start.Raise(new(letter))));
        var answer = await player.Get($"/solution/klondike?drawcount=1&levelid={deal}&raised={raised}");
        Assert.True(SolutionText.Wins((string)answer["data"]!["solution"]!, start));
    }

    /// <summary>
    /// The rows with a full deal each break one other thing: a two raised without its ace, an ace
    /// raised twice, a letter outside the alphabet, a draw count of 2.
    /// </summary>
    [Theory]
    [
        InlineData("drawcount=1&levelid=12"),
        InlineData("drawcount=1&levelid=0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnop&raised=1"),
        InlineData("drawcount=1&levelid=0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnop&raised=00"),
        InlineData("drawcount=1&levelid=0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnop&raised=?"),
        InlineData("drawcount=2&levelid=0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnop&raised="),
        InlineData("levelid=12"),
        InlineData("")
    ]
    public async Task WhatIsNoDealIsRefused(string query)
    {
        await using var server = new TestServer();
        var player = server.Player();
        await player.LogIn();
        Assert.Equal(103, (int)(await player.Get("/solution/klondike?" + query))["code"]!);
    }
}
