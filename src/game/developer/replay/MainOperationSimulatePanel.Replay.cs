namespace Zanth;

// The bar that performs the recorded operations at the table.
partial class MainOperationSimulatePanel
{
    const float AutoReplayRetryInterval = .1f;

    /// <summary>The auto-play button, whose children "auto" and "pause" show whether it runs.</summary>
    public Transform autoBtnTrans = null!;
    public Text text_waitTime = null!;

    List<KlondikeOperationRecord> mKlondikeOperationRecord = [];

    /// <summary>The index of the next operation.</summary>
    int mIndex;

    /// <summary>The number of operations in the game's own record when the index was set.</summary>
    int seenOperations;

    /// <summary>Whether auto play also waits as long as the player did.</summary>
    bool isSimulateThink;
    bool isAuto;
    Routine? autoPlay;

    static KlondikeLogicalController? Table => KlondikeLogicalController.OnScreen;

    public void OnSimulateThinkTrigger(bool isOn) => isSimulateThink = isOn;

    public void OnAutoSimulateClick()
    {
        SetAuto(!isAuto);
        if (autoPlay is null or { IsOver: true })
            autoPlay = StartRoutine(AutoPlay());
    }

    void SetAuto(bool isOn)
    {
        isAuto = isOn;
        autoBtnTrans.Find("auto")!.Object.SetActive(isOn);
        autoBtnTrans.Find("pause")!.Object.SetActive(!isOn);
    }

    public void OnNextBtnClick()
    {
        if (!isAuto)
            NextStep();
    }

    public void OnLastStepBtnClick()
    {
        if (!isAuto)
            LastStep();
    }

    public void OnQuitBtnClick() => CloseSelf();

    void NextStep()
    {
        if (!IsTableAtRest)
            Log.Warning("目前卡牌正在移动");
        else if (NextRecord() is { } record)
            ExecuteOperation(record);
    }

    /// <summary>Returns the next operation, or null at the end. Quick plays that the game has repeated by itself are passed over.</summary>
    KlondikeOperationRecord? NextRecord()
    {
        for (int made = Game.GetOperationRecordCount() - seenOperations; made > 0; made--)
            if (mKlondikeOperationRecord.ElementAtOrDefault(mIndex) is { moveType: MoveType.QuickPlay })
                mIndex++;
        seenOperations = Game.GetOperationRecordCount();
        return mKlondikeOperationRecord.ElementAtOrDefault(mIndex);
    }

    /// <summary>Undoes the last operation, unless it is one that cannot be undone.</summary>
    void LastStep()
    {
        if (!IsTableAtRest)
            return;
        NextRecord();
        if (
            mIndex == 0
            || mKlondikeOperationRecord[mIndex - 1].moveType
                is MoveType.AutoCollection
                    or MoveType.UndoOperation
                    or MoveType.MagicWand
                    or MoveType.FlyBeeMagicWand
        )
            return;
        this.SendEvent(new KlondikeAskUndoEvent());
        MoveTo(mIndex - 1);
    }

    void MoveTo(int index)
    {
        mIndex = index;
        seenOperations = Game.GetOperationRecordCount();
    }

    IEnumerator AutoPlay()
    {
        while (Table is { haveStartAutoCollecting.Value: false })
        {
            yield return Wait.For(() => isAuto && IsTableAtRest);
            if (NextRecord() is not { } record)
                break;
            float start = Engine.Clock.Time;
            if (!ExecuteOperation(record))
            {
                yield return Wait.Seconds(AutoReplayRetryInterval);
                continue;
            }
            yield return Wait.Seconds(PauseAfter(record.moveType));
            if (isSimulateThink)
                yield return Wait.For(() => Engine.Clock.Time - start >= record.thinkTime);
        }
        SetAuto(false);
    }

    static float PauseAfter(MoveType type) =>
        type switch
        {
            MoveType.ClickCard or MoveType.DragCard => .4f,
            MoveType.PointerDownStock => .3f,
            MoveType.WinStreak => 5,
            _ => .5f,
        };
}
