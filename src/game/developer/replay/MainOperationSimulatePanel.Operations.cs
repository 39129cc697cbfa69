namespace Zanth;

// This part performs recorded operations on the table.
partial class MainOperationSimulatePanel
{
    static bool IsTableAtRest => Table is { IsAtRest: true };

    /// <returns>False when the operation cannot be performed now.</returns>
    bool ExecuteOperation(KlondikeOperationRecord record)
    {
        int before = Game.GetOperationRecordCount();
        if (!TryPerform(record))
            return false;
        // An undo also takes back the quick plays that followed the move, and each has a record of its own.
        bool isUndo = record.moveType == MoveType.UndoOperation;
        MoveTo(mIndex + (isUndo ? Math.Max(1, Game.GetOperationRecordCount() - before) : 1));
        text_waitTime.Value = $"第{mIndex}步\n等待{record.thinkTime}s\n{record.moveType}";
        return true;
    }

    bool TryPerform(KlondikeOperationRecord record)
    {
        switch (record.moveType)
        {
            case MoveType.ClickCard or MoveType.QuickPlay:
                if (FindCard(record) is not { } clicked)
                    return false;
                Press(clicked.CardView);
                Input.Send<IPointerClick>(clicked.CardView, new(), static (card, e) => card.OnPointerClick(e));
                return true;
            case MoveType.DragCard:
                if (FindCard(record) is not { } dragged)
                    return false;
                this.SendEvent(new SimulateKlondikeCardEndDragEvent(dragged, record.fromPile, record.toPile, record.count));
                return true;
            case MoveType.PointerDownStock:
                if (Table is not { } table)
                    return false;
                CheckRecycling(table.klondikePileController, record.count);
                Press(table.klondikePileController.ctn_stockRayTarget);
                return true;
            case MoveType.AutoCollection:
                this.SendEvent(new KlondikeStartAutoCollectionEvent());
                return true;
            case MoveType.UndoOperation:
                this.SendEvent(new KlondikeAskUndoEvent());
                return true;
            case MoveType.MagicWand or MoveType.FlyBeeMagicWand:
                if (UIKit.IsOpen(UICfg.GameMagicWandEffectPanel))
                    return false;
                this.SendEvent(new KlondikeAskUseMagicWandEvent(MoveType.MagicWand));
                return true;
            case MoveType.WinStreak:
                Table?.gameWinStreakActController.CheckSimulateStreakAction(record.count);
                return true;
            default:
                return true;
        }
    }

    static void Press(SceneObject target) => Input.Send<IPointerDown>(target, new(), static (pressed, e) => pressed.OnPointerDown(e));

    /// <summary>Returns the lowest card of a recorded move, or null when the pile has too few cards.</summary>
    static GameCard? FindCard(KlondikeOperationRecord record)
    {
        var cards = Table?.klondikePileController.GetPileData(record.fromPile).upCards ?? [];
        if (record.count > 0 && record.count <= cards.Count)
            return cards[^record.count];
        Log.Warning("该位置没有这张牌哦");
        return null;
    }

    /// <summary>Warns when the waste is recycled with another number of cards than in the recorded game.</summary>
    static void CheckRecycling(KlondikePileController piles, int count)
    {
        if (piles.GetPileData(PilesType.Stock).downCards.Count == 0 && piles.GetPileData(PilesType.Waste).upCards.Count != count)
            Log.Warning("erro!!!!!!!!!!!!!!!!!!!!!!!");
    }
}
