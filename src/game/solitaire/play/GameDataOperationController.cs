/*
 * Reverses the player's operations in the saved card data and tells the statistics and the views
 * about it. Operations are appended in the order they were made. UndoOperation walks the newest
 * step backwards, letting TakeBack restore the piles before each record is dropped. The list
 * belongs to the game model's card data, so each change to it here is followed by a save. A
 * reversal assumes that the piles are exactly as its operation left them.
 */
namespace Zanth;

/// <summary>Keeps the undo stack, which is saved with the game. The magic wand and auto-collect clear it.</summary>
public sealed class GameDataOperationController : OncePerRun<GameDataOperationController>, ICanGetModel, ICanSendEvent
{
    GameDataOperationController() { }

    GameModel Game => this.GetModel<GameModel>();
    List<GameOperationData> Operations => Game.mGameCardsData.operationQueue;

    public void SaveGameCardsData() => Game.SaveGameData();

    public void RecordOneOperationData(GameOperationData gameOperationData)
    {
        Operations.Add(gameOperationData);
        SaveGameCardsData();
    }

    public void ClearOperationData()
    {
        Operations.Clear();
        SaveGameCardsData();
    }

    /// <summary>
    /// Returns what one undo takes back, the newest first: the player's last operation, and the quick plays that followed it.
    /// </summary>
    public List<GameOperationData> LastStep()
    {
        // For MoveCards, OpenStockCard, QuickPlay, QuickPlay the index is 1, so the last three
        // come back, newest first. With quick plays alone the index is -1, and Max makes the step
        // the whole list.
        int first = Operations.FindLastIndex(static one => one.operationType != OperationType.QuickPlay);
        return [.. Operations.Skip(Math.Max(first, 0)).Reverse()];
    }

    public bool CanUndo => Operations.Count > 0 && !Game.mGameCardsData.isVictory;

    /// <summary>Undoes the last step. The undo counts as one move and takes back the step's score.</summary>
    public void UndoOperation()
    {
        var records = GameDataRecordController.Instance;
        records.StartCountingGameDuration();
        if (LastStep() is not { Count: > 0 } step)
            return;

        // The step is a copy, so records can be removed during the walk. Its order makes the last
        // record the one just reversed.
        foreach (var last in step)
        {
            TakeBack(last);
            Operations.RemoveAt(Operations.Count - 1);
            SaveGameCardsData();
            // Target and source are swapped because the cards travel back.
            Game.ReCordKlondikeOperation(last.targetPileType, last.fromPileType, last.operateCardCount, MoveType.UndoOperation);
            this.SendEvent(new KlondikeUndoEvent(last));
            records.JudgeScoreChange(last.targetPileType, last.fromPileType);
        }
        records.AddMoveCount(1);
        Game.comboCount.Value = 0;
        GameDataController.instance.ResetLevelComboCommand();
        records.AddUndoCount();
    }

    void TakeBack(GameOperationData last)
    {
        var cards = Game.mGameCardsData.cardsData;
        var stock = cards[PilesType.Stock];
        var waste = cards[PilesType.Waste];
        switch (last.operationType)
        {
            case OperationType.MoveCards or OperationType.QuickPlay:
                var from = cards[last.fromPileType];
                var target = cards[last.targetPileType];
                // The card that the move turned up must go face down before the run returns, or
                // the flip would take a card of the run instead.
                if (last.withOpenDownCard)
                    PileCardData.FlipOnto(from.upCards, from.downCards, 1, faceUp: false);
                PileCardData.MoveRun(target.upCards, from.upCards, last.operateCardCount);
                break;
            case OperationType.OpenStockCard:
                PileCardData.FlipOnto(waste.upCards, stock.downCards, last.operateCardCount, faceUp: false);
                break;
            case OperationType.RecoverWaste:
                // A recycled waste is the whole stock, so all of it goes back and operateCardCount
                // is not needed.
                PileCardData.FlipOnto(stock.downCards, waste.upCards, stock.GetDownCount(), faceUp: true);
                break;
        }
    }
}
