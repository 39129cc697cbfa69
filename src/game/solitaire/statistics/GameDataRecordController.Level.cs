/*
 * Counts what the player does during one deal in the record behind Counts.
 * SetGameStartOrEndTimePoint(true) replaces that record, so it must run before anything of the new
 * deal is counted. Most methods end in Count, which raises one field and saves the whole record;
 * methods that change more fields do so first, so that this one save covers them all.
 */
namespace Zanth;

// This part counts the statistics of the running game. Each change is saved at once.

partial class GameDataRecordController
{
    public void SaveGameSingleLevelStatisticData() => Game.SaveSingleLevelStatisticData();

    /// <summary>
    /// Takes the field by reference, so the increment lands in the record itself before it is
    /// saved.
    /// </summary>
    void Count(ref int counter)
    {
        counter++;
        SaveGameSingleLevelStatisticData();
    }

    /// <summary>Records the game's start or end time. The start also resets the game's statistics.</summary>
    public void SetGameStartOrEndTimePoint(bool isStart)
    {
        long now = TimeUtils_Zanth.GetCurTimeNum();
        if (isStart)
            Game.gameSingleLevelStatisticData = new() { startTime = now, lastRecordOverTimeNoControlTimePoint = now };
        else
            Counts.endTime = now;
        SaveGameSingleLevelStatisticData();
    }

    public void SetCurDealEntrance(DealEntrance dealEntrance)
    {
        // Must be set after the start of the deal is recorded, since the start discards the old
        // record and the entrance with it.
        Counts.dealEntrance = dealEntrance;
        SaveGameSingleLevelStatisticData();
    }

    public void AddClickOpenCardCount() => Count(ref Counts.clickOpenCardCount);

    public void AddFoundationToTableCount() => Count(ref Counts.foundationToTableCount);

    public void AddAutoCollectionMoveCount() => Count(ref Counts.autoCollectionMoveCount);

    public void AddQuickPlayCount() => Count(ref Counts.quickPlayCount);

    public void AddFeedBackCount() => Count(ref Counts.feedBackCount);

    /// <summary>Records how many moves the player made before the first draw from the stock.</summary>
    public void SetBeforeClickOpenCardValidMove()
    {
        // -1 means not yet recorded, so only the first draw of a deal sets the value.
        if (Counts.beforeClickOpenCardValidMove != -1)
            return;
        // Takes the moves that were not the player's own, and the stock clicks, off the total: 12
        // moves with 3 quick plays, 2 auto-collected and 1 stock click give 6. The floor of 0 also
        // keeps the result from looking like the unset -1.
        Counts.beforeClickOpenCardValidMove = Math.Max(
            0,
            Game.gameMoveCount - Counts.quickPlayCount - Counts.autoCollectionMoveCount - Counts.clickOpenCardCount
        );
        SaveGameSingleLevelStatisticData();
    }

    public void AddUndoCount()
    {
        // Counted separately to show how often undo follows a dead end. The save in Count below
        // stores this as well.
        if (Counts.HasHitDeadEnd)
            Counts.undoAfterDeadCount++;
        RecordOperationSteps(CardPropType.Undo);
        Count(ref Counts.undoCount);
    }

    public void AddHintCount()
    {
        if (Counts.HasHitDeadEnd)
            Counts.hintAfterDeadCount++;
        RecordOperationSteps(CardPropType.Hint);
        Count(ref Counts.hintCount);
    }

    public void AddUseMagicCount()
    {
        // Only this mode records at which move the wand was used; the general wand count below
        // rises in every mode.
        if (Game.gameMode == GameMode.PushMap)
        {
            RecordOperationSteps(CardPropType.MagicWand);
            Counts.pushMapMagicCount++;
        }
        Count(ref Counts.magicWandCount);
    }

    public void RecordOperationSteps(CardPropType operationType)
    {
        // Notes the move count at which an aid was used. Other types have no list and are ignored.
        // Nothing is saved here, so the caller has to save afterwards.
        var steps = operationType switch
        {
            CardPropType.Undo => Counts.undosteps,
            CardPropType.MagicWand => Counts.magicsteps,
            CardPropType.Hint => Counts.promptsteps,
            _ => null,
        };
        steps?.Add(Game.gameMoveCount);
    }

    /// <summary>Records that the player was idle for the given number of seconds.</summary>
    public void AddOneLongTimeNoControlTimePoint(int time)
    {
        Counts.overTimeNoControlTimePoints.Add(time);
        Counts.lastRecordOverTimeNoControlTimePoint = TimeUtils_Zanth.GetCurTimeNum();
        SaveGameSingleLevelStatisticData();
    }
}
