/*
 * Turns cards between stock and waste and counts how long the player draws without a useful move.
 * Each draw or recycling also goes to the operation record and the undo stack. Only a draw that
 * leaves the stock empty goes on to look for a dead end. The series of draws runs on through
 * recycling until a useful move or the end of the deal closes it.
 */
namespace Zanth;

partial class GameDataController
{
    /// <summary>Draws one or three cards from the stock, or as many as are left.</summary>
    public void OpenStockCard()
    {
        var stock = Cards[PilesType.Stock];
        var waste = Cards[PilesType.Waste];
        // With two cards left, a three-card draw takes two. An empty stock returns before anything
        // is counted.
        int count = Math.Min(DrawnCards, stock.GetDownCount());
        if (count == 0)
            return;
        PileCardData.FlipOnto(stock.downCards, waste.upCards, count, faceUp: true);
        SaveGameCardsData();
        AddFlipContCommand();
        this.SendEvent(new KlondikeOpenStockCardEventArgs());
        Game.ReCordKlondikeOperation(PilesType.Stock, PilesType.Waste, 1, MoveType.PointerDownStock);
        Game.comboCount.Value = 0;
        // Undo gets the real count, since a last draw may be short, while the record above notes
        // one action.
        GameDataOperationController.instance.RecordOneOperationData(
            new(OperationType.OpenStockCard, PilesType.Unknown, PilesType.Unknown, count, withOpenDownCard: false)
        );
        Records.AddMoveCount(1);
        Records.StartCountingGameDuration();
        Records.AddClickOpenCardCount();
        Records.SetBeforeClickOpenCardValidMove();
        // The draw may win the deal, so the dead end comes last.
        CheckVictory();
        // A win has cleared the piles, so it passes this test too; CheckDead then returns because
        // the deal is over.
        if (stock.GetDownCount() > 0)
            return;
        // Lets help be offered again each time the stock runs out, even if no card could be moved
        // since the last offer.
        mAlreadyOpenedLosePanel = false;
        CheckDead();
    }

    /// <summary>Recycles the waste into the stock.</summary>
    public void RecoveryCardsFromWasteToStock()
    {
        // True when no useful move came since the last recycling: 7 then and 7 now gives true, 9
        // now gives false and is remembered.
        Game.isFlopOnce.Value = Game.LastFlopEffectStep.Value == Counts.efficientOperation;
        Game.LastFlopEffectStep.Value = Counts.efficientOperation;
        var stock = Cards[PilesType.Stock];
        var waste = Cards[PilesType.Waste];
        int count = waste.GetUpCount();
        if (count == 0)
            return;
        Game.ReCordKlondikeOperation(PilesType.Waste, PilesType.Stock, count, MoveType.PointerDownStock);
        Game.comboCount.Value = 0;
        PileCardData.FlipOnto(waste.upCards, stock.downCards, count, faceUp: false);
        GameDataOperationController.instance.RecordOneOperationData(
            new(OperationType.RecoverWaste, PilesType.Unknown, PilesType.Unknown, 1, withOpenDownCard: false)
        );
        Records.AddMoveCount(1);
    }

    // ---- consecutive draws without a useful move ----

    public void AddFlipContCommand()
    {
        Counts.FlopTimes++;
        Counts.MaxFlop = Math.Max(Counts.MaxFlop, Counts.FlopTimes);
        // A series of seven draws adds one to each tally, as it passes 3 and 6.
        if (Counts.FlopTimes == 3)
            Counts.Flop3Times++;
        else if (Counts.FlopTimes == 6)
            Counts.Flop6Times++;
        Game.SaveSingleLevelStatisticData();
    }

    public void ResetFlipCountCommand()
    {
        // Single draws are not listed.
        if (Counts.FlopTimes > 1)
            Counts.continuousFlipArr.Add(Counts.FlopTimes);
        Counts.FlopTimes = 0;
        Game.SaveSingleLevelStatisticData();
    }
}
