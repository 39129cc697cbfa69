namespace Zanth;

partial class GameModel
{
    List<KlondikeOperationRecord> mKlondikeOperationRecord = [];

    /// <summary>The time of the last operation in seconds since the program started; -99 before the first operation.</summary>
    float lastOptTime = -99;

    public void ReCordKlondikeOperation(PilesType fromPile, PilesType toPile, int count, MoveType moveType)
    {
        float now = Engine.Clock.Time;
        if (lastOptTime < 0)
            lastOptTime = now;
        mKlondikeOperationRecord.Add(
            new()
            {
                fromPile = fromPile,
                toPile = toPile,
                count = count,
                moveType = moveType,
                thinkTime = (int)MathF.Round(now - lastOptTime),
            }
        );
        lastOptTime = now;
        SaveKlondikeOperationRecordData();
    }

    public void ResetKlondikeOperationRecord()
    {
        mKlondikeOperationRecord.Clear();
        SaveKlondikeOperationRecordData();
    }

    public void SaveKlondikeOperationRecordData() =>
        GameStorageTool.SaveJsonAtEndOfFrame(DataKeyConst.COMPLETE_OPERATION_RECORD, mKlondikeOperationRecord);

    public int GetOperationRecordCount() => mKlondikeOperationRecord.Count;

    /// <summary>The number of full tanks that laid out their cards before the running deal's first move.</summary>
    internal int UsedTanks => mKlondikeOperationRecord is [{ moveType: MoveType.WinStreak, count: var tanks }, ..] ? tanks : 0;

    public int[] GetKlondikeOperationRecordNumberData() => [.. mKlondikeOperationRecord.Select(static record => record.InfoToNumberData())];
}
