namespace Zanth;

/// <summary>This part lays out the next level when the player has won the one on the table on another computer, and has not begun to play it here.</summary>
partial class GameDataDealController
{
    /// <summary>The press with which the player comes back to the game may have made a move.</summary>
    const int MovesOfNobody = 1;

    /// <summary>The newer progress that he gets for it comes within these seconds.</summary>
    const double SecondsAfterReturn = 10;

    /// <summary>Whether another computer's progress has taken the deal off the table, and none has been dealt since.</summary>
    bool isTableCleared;

    /// <summary>
    /// How many levels were won when the deal on the table was dealt, if the newer progress has come while nobody was here. It is stored, because
    /// the game may be closed before the player is back.
    /// </summary>
    static int? LevelOfTable
    {
        get => GameStorageTool.LoadInt(DataKeyConst.GAME_LEVEL_OF_TABLE, NoLevel) is >= 0 and var level ? level : null;
        set => GameStorageTool.SaveInt(DataKeyConst.GAME_LEVEL_OF_TABLE, value ?? NoLevel);
    }
    const int NoLevel = -1;

    static bool IsPlayerHere => Engine.Clock.Real - Engine.Input.LastUse < SecondsAfterReturn;

    /// <summary>With a slow server, the player's first press may still move a card, or be the one that leads to the table.</summary>
    static bool IsTableUntouched =>
        PushMapDataQuery.instance.GetLimitedMoveCount() <= MovesOfNobody && !PushMapDataQuery.instance.IsTaskDone();

    /// <summary>
    /// Takes the deal off the table until <see cref="FillClearedTable"/> knows the player's level. A table at which nobody sits keeps it until he
    /// is back: to deal would count as played, and undo what he does on the other computer.
    /// </summary>
    public void ClearWonLevel()
    {
        if (!IsPlayerHere)
            LevelOfTable ??= Journey.pushMapUserData.completeLevel;
        else if (IsTableUntouched)
            ClearTable();
    }

    /// <summary>Lays out the player's present level, if another computer's progress has cleared the table.</summary>
    public void FillClearedTable()
    {
        if (!isTableCleared)
            return;
        this.SendEvent(new KlondikeDealEndEvent()); // What is open over the table belongs to the deal that has left it.
        AskServerDeal(DealType.NewDeal, GameMode.PushMap, DealEntrance.HallPlay_NewDeal);
    }

    /// <summary>Lays out the present level for the player who is back at a table whose level he has won meanwhile.</summary>
    public void ReplaceWonLevel()
    {
        LetGoOfWonLevel();
        FillClearedTable();
    }

    /// <summary>Lets the running deal wait while the player plays another one. A won level that he has not begun here never comes back.</summary>
    public void SetDealAside() => Game.SetDealAside(LevelOfTable is { } level && IsTableUntouched ? level : null);

    void LetGoOfWonLevel()
    {
        if (LevelOfTable is { } level && level != Journey.pushMapUserData.completeLevel && IsTableUntouched)
            ClearTable();
    }

    void ClearTable()
    {
        isTableCleared |= Game.CanResume; // Two copies may clear it before the next deal.
        Game.SetDealAside(LevelOfTable);
    }

    /// <summary>The next deal is the player's present level. The hidden pictures may have covered the table, so that his way back there dealt it.</summary>
    void ForgetWonLevel()
    {
        isTableCleared = false;
        LevelOfTable = null;
    }
}
