/*
 * Checks the deal files against the solutions in solutions.tsv, all read from the "deals" folder
 * beside the test program. One test replays each solution, another makes sure that each deal in
 * the JSON pools has a solution for both draw counts, and the last pins the opening of the first
 * deal.
 */
using System.Text.Json;
using Pelvane.Klondike;

namespace Pelvane.Tests;

/// <summary>Tests the deals that ship with the game.</summary>
public sealed class ShippedDealTests
{
    static readonly string folder = Path.Combine(AppContext.BaseDirectory, "deals");

    /// <summary>
    /// A line holds the deal, the draw count and the solution, separated by tabs. A deal listed
    /// twice for the same draw count makes ToDictionary throw, which fails the tests of this class.
    /// </summary>
    static readonly Dictionary<(string Deal, int DrawCount), string> solutions = File.ReadLines(Path.Combine(folder, "solutions.tsv"))
        .Select(static line => line.Split('\t'))
        .ToDictionary(static cells => (cells[0], int.Parse(cells[1])), static cells => cells[2]);

    static string[] Pool(string name) =>
        JsonDocument.Parse(File.ReadAllText(Path.Combine(folder, name))).RootElement.GetProperty("data").Deserialize<string[]>()!;

    [Fact]
    public void EverySolutionWins() =>
        Assert.DoesNotContain(
            solutions.AsParallel(),
            static solution => !SolutionText.Wins(solution.Value, Deal.Read(solution.Key.Deal)!, solution.Key.DrawCount)
        );

    [Fact]
    public void EveryDealHasItsSolutions()
    {
        var deals = Directory.GetFiles(folder, "*.json").SelectMany(Pool).ToArray();
        Assert.True(deals.Length > 1000);
        // No deal may appear twice, not even in two different pools.
        Assert.Equal(deals.Length, deals.Distinct().Count());
        Assert.DoesNotContain(deals, static deal => !solutions.ContainsKey((deal, 1)) || !solutions.ContainsKey((deal, 3)));
    }

    /// <summary>
    /// The tutorial relies on the first deal's opening: ace to a foundation, king to the empty column, three onto four, then a draw.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void TheFirstDealIsLaidOutForTheGuide(int drawCount)
    {
        string deal = Pool("journeyMaps1.json")[0];
        // Dealing goes row by row, so 0, 22 and 27 are the places of the top cards of the first,
        // fifth and seventh columns, the ones that the three moves below take.
        Assert.Equal("0fc", $"{deal[0]}{deal[22]}{deal[27]}");
        Assert.StartsWith("AH1GA1EG1", solutions[(deal, drawCount)]);
    }
}
