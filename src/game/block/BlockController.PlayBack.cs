/*
 * Replays a recorded level move by move through the same placing code that the player uses.
 * StartPlayBack builds a separate session and makes it current through the playback field, and
 * OnStartBlockGame then starts on it. PreparePlayBack loads the recorded level, DealRecordedSet
 * supplies its pieces and PlayBackBlockGame repeats its moves. StopPlayBack clears the field and
 * starts the player's own level again.
 */
using Pelvane.Protocol.Block;

namespace Zanth.Block;

// This part plays a recorded level back for developers. It does so on a model of its own, which is never stored.
partial class BlockController
{
    const float PlayBackStepSeconds = 1;

    IUnRegister[] playBackListeners = [];
    /// <summary>
    /// Kept after the start, because PreparePlayBack reads it whenever the level is set up.
    /// </summary>
    BlockOperationData playBackRecord = new();
    bool isPlayBackPause;

    /// <summary>Whether one step has been requested during a pause.</summary>
    bool canSkip;

    void RegisterPlayBackEvents() =>
        playBackListeners = [
            this.RegisterEvent<BlockGamePlayBackStartEventArgs>(e => StartPlayBack(e.blockOperationData)),
            this.RegisterEvent<BlockGamePlayBackPauseEventArgs>(_ => PausePlayBack()),
            this.RegisterEvent<BlockGamePlayBackNextEventArgs>(_ => NextPlayBack()),
            this.RegisterEvent<BlockGamePlayBackEndEventArgs>(_ => StopPlayBack()),
        ];

    void UnregisterPlayBackEvents()
    {
        foreach (var listener in playBackListeners)
            listener.UnRegister();
        // Emptied so that a second call has nothing left to unregister.
        playBackListeners = [];
    }

    void StartPlayBack(BlockOperationData record)
    {
        var model = new BlockModel(BlockStorage.Memory, new(0)) { IsPlayBack = true, BlockBoardInfoDic = player.Model.BlockBoardInfoDic };
        var session = new Session(model, BlockStorage.Memory);
        try
        {
            // A trial read before anything is switched: a record that fails here leaves the
            // player's level and its timer running.
            session.Recorder.ReadRecord(record, model.BlockBoardInfoDic);
        }
        catch (InvalidDataException e)
        {
            Log.Error($"The block record cannot be played: {e.Message}");
            return;
        }
        // Must come before the switch, while the player's level is still the current one.
        StopGameTimer();
        playback = session;
        playBackRecord = record;
        // Reset so that a pause from an earlier play-back does not hold up this one.
        isPlayBackPause = false;
        canSkip = false;
        OnStartBlockGame();
    }

    void PausePlayBack() => isPlayBackPause = !isPlayBackPause;

    void NextPlayBack()
    {
        // Also pauses a running play-back, which then makes one more step and stops.
        isPlayBackPause = true;
        canSkip = true;
    }

    /// <summary>Returns to the player's own level.</summary>
    void StopPlayBack()
    {
        // Without this check, an end event outside a play-back would restart the player's level.
        if (playback == null)
            return;
        playback = null;
        OnStartBlockGame();
    }

    void PreparePlayBack()
    {
        // Clearing comes before reading, so the sets and moves are read into an empty model.
        blockModel.ClearGameData();
        enterGameState = EnterGameState.NewDeal;
        SetCurrentLevelData(blockReportModel.ReadRecord(playBackRecord, blockModel.BlockBoardInfoDic));
    }

    void DealRecordedSet()
    {
        // The number of sets dealt so far is the index of the next: after two sets, index 2 is the
        // third. Past the end nothing is dealt.
        if (blockReportModel.playerBlockRefreshList.ElementAtOrDefault(blockModel.TotalBlockGroupCnt.Value) is not { } set)
            return;
        refreshBlockContext.RefreshNewBlockBoardsByBlockBoardInfos(set);
        this.SendEvent(new BlockStrategyChangeEventArgs(set.strategy, blockModel.strategyCountList, strategyRate: null));
    }

    IEnumerator PlayBackBlockGame()
    {
        foreach (var operation in blockReportModel.operationList)
        {
            yield return Wait.For(() => !isPlayBackPause || canSkip);
            // Uses up the request, so during a pause each one lets a single step through.
            canSkip = false;
            RefreshBlockGameDebugPanel(operation.duration);
            if (operation.operationType == BlockOperationType.useMagic)
                yield return SelectUseMagic();
            else if (operation.operationType == BlockOperationType.noUseMagic)
            {
                // The recorded refusal ends the level as lost. SetGameOver returns early in a
                // play-back, so no defeat is counted.
                SetGameOver(isWin: false);
                OnGameLose();
            }
            else if (FindRecordedPiece(operation) is { } piece)
            {
                panel.SetCurrentBlockBoard(piece.index);
                yield return panel.AutoMoveBlockBoard(operation.targetPos);
                // PlaceBlockToTarget reads the target from the model, so it must be set before the
                // call.
                SetNearestTargetPos(operation.targetPos);
                PlaceBlockToTarget(piece);
            }
            else
            {
                // A move without a matching piece stops the play-back, as the later moves build on
                // it.
                Log.Error($"The block record ends at step {blockModel.OperationSteps.Value}, which is not possible: {operation}");
                yield break;
            }
            yield return Wait.Seconds(PlayBackStepSeconds);
        }
    }

    /// <summary>
    /// The piece must have the recorded index and also fit, which PlaceBlockToTarget requires but
    /// does not check.
    /// </summary>
    BlockBoardInfo? FindRecordedPiece(PlayerBlockOperationData operation) =>
        blockModel.blockBoards.Find(piece =>
            piece.index == operation.index && blockModel.CheckCanPlaceToTarget(piece, operation.targetPos)
        );

    /// <summary>
    /// Does nothing when the lookup yields no debug panel.
    /// </summary>
    static void RefreshBlockGameDebugPanel(int seconds) =>
        (UIKit.GetPanel(PrefabRes_Zanth.BLOCK_DEBUG_PANEL) as BlockDebugPanel)?.RefreshDurationText(seconds);
}
