using GameFramework.Runtime.Kits.UIKit;
using HostGameFramework.Runtime;
using Zanth;

namespace Pelvane.Tests;

public class SolutionTests
{
    const string Deal = "0pNBY764nGPCbjUiXHQZ1lf8Jd3cSVaKM2IL9WoOe5mkFDhTEgAR";

    [Theory]
    [InlineData("AH1bSW3GA2", 4)]
    [InlineData("12AH1", 1)]
    [InlineData("", 0)]
    public void A_solution_is_read(string text, int moves) => Assert.Equal(moves, SolutionUtility_Zanth.instance.CommandsSplit_Zanth(text).Sum(static command => command.Repeat));

    [Theory]
    [InlineData("AH")]
    [InlineData("ah1")]
    [InlineData("AL1")]
    [InlineData("AH1 SW1")]
    [InlineData("AH99999999999")]
    public void What_is_no_solution_is_refused(string text) => Assert.ThrowsAny<Exception>(() => SolutionUtility_Zanth.instance.CommandsSplit_Zanth(text));

    [Theory]
    [InlineData("AH1", true)]
    [InlineData("AH1AH1", false)]        // the table is empty by then
    [InlineData("AH2", false)]
    [InlineData("WH1", false)]
    [InlineData("xSW1bSW1WH1", true)]    // after 24 cards the waste turns over, and the first comes again
    public void A_solution_that_runs_out_of_cards_is_not_played(string text, bool canPlay)
    {
        using var game = new CardGame();
        Assert.Equal(canPlay, SolutionTable.CanPlay(Deal, SolutionUtility_Zanth.instance.CommandsSplit_Zanth(text)));
    }
}
