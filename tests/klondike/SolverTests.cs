/*
 * Compares the Solver with the brute force of Endgames on small random positions, and checks that
 * it admits when its limit is too low for an answer.
 */
using Pelvane.Klondike;

namespace Pelvane.Tests;

public sealed class SolverTests
{
    static readonly SearchLimits limits = new(1_000_000);

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void AgreesWithTryingEveryMove(int drawCount)
    {
        var verdicts = new List<Verdict>();
        for (int seed = 0; seed < 150; seed++)
        {
            // The seed makes each position repeatable and also sets its size, from 12 to 16 cards.
            var position = Endgames.Random(new(seed), drawCount, cards: 12 + seed % 5);
            // Null means that brute force gave up, so there is nothing to compare with.
            if (Endgames.CanBeWon(position) is not { } canBeWon)
                continue;
            verdicts.Add(canBeWon ? Verdict.Winnable : Verdict.Lost);
            Assert.True(verdicts[^1] == Solver.Solve(position, limits).Verdict, Notation.Write(position));
        }
        // Guards the test itself: a solver that calls everything winnable would pass if hardly any
        // position were lost.
        Assert.True(verdicts.Count(static verdict => verdict == Verdict.Lost) > 10, "the endgames are too easy to tell anything");
    }

    [Fact]
    public void SaysWhenItDoesNotKnow()
    {
        var position = new Position(Deal.Read(Card.Letters)!, drawCount: 3);
        Assert.Equal(Verdict.Undecided, Solver.Solve(position, new(Positions: 100)).Verdict);
        Assert.Empty(Solver.Solve(position, new(Positions: 100)).Moves);
    }
}
