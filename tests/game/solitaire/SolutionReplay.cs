namespace Pelvane.Tests;

/// <summary>
/// Plays a solution on the running game: "bSW1AH1" draws twice, then takes a card from the first table to the first foundation. A
/// draw from an empty stock turns the waste over.
/// </summary>
static class SolutionReplay
{
    /// <returns>The first command that the rules refuse; null when all were played.</returns>
    public static string? Play(string solution)
    {
        foreach (
            var command in SolutionUtility_Zanth
                .instance.CommandsSplit_Zanth(solution)
                .Select(SolutionUtility_Zanth.instance.CommandSplit_Zanth)
        )
            for (int i = 0; i < command.Repeat; i++)
                if (!Play((PilesType)command.From, (PilesType)command.To, command.Count))
                    return $"{command} at {CardGame.Text}";
        return null;
    }

    static bool Play(PilesType from, PilesType to, int count)
    {
        int before = CardGame.Data.operationQueue.Count;
        var source = CardGame.Cards[from];
        if (from == PilesType.Stock && source.GetDownCount() == 0)
            GameDataController.instance.RecoveryCardsFromWasteToStock();
        else if (from == PilesType.Stock)
            GameDataController.instance.OpenStockCard();
        else if (source.GetUpCount() >= count)
            GameDataController.instance.MoveCards(new(from, to, source.upCards[^count].cardIndexId, count), isPlayerMove: true);
        return CardGame.Data.operationQueue.Count > before || CardGame.Data.isVictory;
    }
}
