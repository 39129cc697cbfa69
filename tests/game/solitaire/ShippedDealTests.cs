namespace Pelvane.Tests;

public class ShippedDealTests
{
    /// <summary>Each solution must win by the game's own rules, to the last card, without a dead end being reported on the way.</summary>
    [Fact]
    public void Every_shipped_solution_wins_its_deal()
    {
        using var world = new CardGame();
        world.NewDeal();
        CardGame.Game.gameMode = GameMode.Unknown; // nothing is reported at the end
        string[] solutions = File.ReadAllLines(SourceContent.PathOf("deals/solutions.tsv"));
        Assert.NotEmpty(solutions);
        for (int i = 0; i < solutions.Length; i++)
        {
            if (solutions[i].Split('\t') is not [var deal, var drawn, var solution])
                throw new FormatException($"line {i + 1}");
            GameDataController.instance.ClearGameData();
            CardGame.Game.isDraw3 = drawn == "3";
            GameDataDealController.instance.DataDealCards(deal);
            string? refused = SolutionReplay.Play(solution);
            if (refused != null || !GameCardRuleFunc.instance.IsGameVictory(CardGame.Cards))
                Assert.Fail($"line {i + 1}: {refused ?? CardGame.Text}");
            if (i % 50 == 0)
                world.Run(.01f); // timers of ended games go with the next frame
        }
        Assert.Equal(0, CardGame.Game.gameSingleLevelStatisticData.deadCount);
    }
}
