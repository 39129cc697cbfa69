using System.Text.RegularExpressions;
using Zanth;

namespace Pelvane.Tests;

/// <summary>
/// Plays a solution on the running game: "bSW1AH1" draws twice, then takes a card from the first table to the first foundation. A
/// draw from an empty stock turns the waste over.
/// </summary>
static partial class SolutionReplay
{
    const string PileNames = "ABCDEFGHIJK", Waste = "W", Stock = "S";

    [GeneratedRegex("([a-z]?)([A-Z])([A-Z])([0-9]+)")]
    private static partial Regex Commands();

    /// <returns>The first command that the rules refuse; null when all were played.</returns>
    public static string? Play(string solution)
    {
        foreach (Match command in Commands().Matches(solution))
        {
            int times = command.Groups[1].Value is [var letter] ? letter - 'a' + 1 : 1, count = int.Parse(command.Groups[4].Value);
            var (from, to) = (PileOf(command.Groups[2].Value), PileOf(command.Groups[3].Value));
            for (int i = 0; i < times; i++)
                if (!Play(from, to, count)) return $"{command.Value} at {CardGame.Text}";
        }
        return null;
    }

    static bool Play(PilesType from, PilesType to, int count)
    {
        int before = CardGame.Data.operationQueue.Count;
        var source = CardGame.Cards[from];
        if (from == PilesType.Stock && source.GetDownCount() == 0) GameDataController.instance.RecoveryCardsFromWasteToStock();
        else if (from == PilesType.Stock) GameDataController.instance.OpenStockCard();
        else if (source.GetUpCount() >= count) GameDataController.instance.MoveCards(new(from, to, source.upCards[^count].cardIndexId, count), isPlayerMove: true);
        return CardGame.Data.operationQueue.Count > before || CardGame.Data.isVictory;
    }

    static PilesType PileOf(string name) => name switch
    {
        Waste => PilesType.Waste,
        Stock => PilesType.Stock,
        _ => PilesType.Table1 + PileNames.IndexOf(name, StringComparison.Ordinal),
    };
}
