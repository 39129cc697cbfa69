/*
 * Carries a move from the drag to the end of its animation. PlaceBlockToTarget changes the model,
 * clears lines, books a win, deals the next set and saves, all in one frame. NoteClear then
 * freezes the outcome, and MergedBlockStep shows it over the following seconds by the kind of
 * level. The routines must take their numbers from that Clear, since the model may have moved on.
 * The target position in the model is shared by the check, the preview and the placement.
 */
namespace Zanth.Block;

// This part previews and places pieces, and animates the lines that they clear.
partial class BlockController
{
    /// <summary>
    /// All in seconds. In a normal level, a won clear with a combo of 2 or more runs 2/3 + .35 +
    /// .3, about 1.3 s, before the victory starts.
    /// </summary>
    const float comboAniTime = 2 / 3f,
        addScoreAniTime = .35f,
        scoreBarGrowTime = .3f,
        MaxGemFlightSeconds = 3;

    enum ClearResult
    {
        PlayOn,
        Won,
        NoSpace,
    }

    /// <summary>What a clear has brought. It is noted at once, because the player may place again before it has been shown.</summary>
    readonly record struct Clear(ClearResult Result, int Combo, int AddedScore, int Score, BlockTaskData? Gems, bool EmptiesBoard);

    /// <summary>Whether the player may move pieces now.</summary>
    public bool CheckCanOperation() => blockModel is { GameState: GameState.Game, IsPlayBack: false };

    /// <summary>
    /// Has to be called before the check, the preview or the placement, which all read this
    /// position.
    /// </summary>
    public void SetNearestTargetPos(Vector2Int position) => blockModel.TargetPos = position;

    public bool CheckCanPlaceToTarget(BlockBoardInfo piece) => blockModel.CheckCanPlaceToTarget(piece, blockModel.TargetPos);

    /// <summary>Shows where the piece would land, and the lines that it would clear.</summary>
    public void PreviewBlock(BlockBoardInfo piece)
    {
        // The preview is written into the real model under its own tag, and has to be removed
        // again before this method returns.
        blockModel.PlaceToTarget(piece, blockModel.TargetPos, BlockTag.preview);
        panel.PreviewBlockBoard(blockModel.BlockInfos);
        if (blockModel.CheckCanMergeBlock(BlockTag.preview))
        {
            blockModel.MergeBlock(BlockTag.preview);
            panel.StartPreviewMerge(blockModel.BlockInfos, blockModel.canMergeRow, blockModel.canMergeCol, piece);
        }
        blockModel.RemovePreviewData();
    }

    public void RecoverPreviewBlock() => panel.RecoverPreviewBlock();

    /// <summary>Places a piece at the target position, where it must fit.</summary>
    public void PlaceBlockToTarget(BlockBoardInfo piece)
    {
        blockModel.PlaceToTarget(piece, blockModel.TargetPos, BlockTag.normal);
        // The piece must be gone before OnPlaceEnd, because a new set is dealt only when none is
        // left.
        blockModel.RemoveBlockBoard(piece);
        blockModel.OperationSteps.Value++;
        // A play-back takes its moves from the record and so adds none to it.
        if (!blockModel.IsPlayBack)
            blockReportModel.AddOperationData(BlockOperationType.normal, piece, blockModel.TargetPos);
        OnPlaceEnd(piece);
        // Saved after the clear and the deal, so a resumed level starts from the finished move.
        SaveData();
    }

    void OnPlaceEnd(BlockBoardInfo piece)
    {
        panel.OnPlaceEnd();
        // Drawn before the clear, so that the full lines are seen complete.
        panel.PlaceBlockBoardToTarget(blockModel.BlockInfos, needAni: false, needEffect: true);
        blockModel.RemovePlacedBockAdded();
        bool canBlockMerge = blockModel.CheckCanMergeBlock(BlockTag.normal);
        // Lines go before the next set is dealt, so a strategy chooses for the cleared board. A
        // win also changes the state here, which stops the deal below.
        var gems = canBlockMerge ? ClearLines((BlockColor)piece.blockColor) : null;
        if (!IsGuide && blockModel.GameState == GameState.Game)
            RefreshBlockBoard();
        // The outcome is noted after the deal, so the check for a lost level already takes the new
        // pieces into account.
        if (canBlockMerge)
            panel.StartRoutine(MergedBlockStep(NoteClear(gems)));
        else
            BlockCanNotMergeStep();
    }

    /// <summary>
    /// Without a clear there is no check for victory, only for defeat.
    /// </summary>
    void BlockCanNotMergeStep()
    {
        if (Tasks.CheckBlockTaskFailed())
            panel.StartRoutine(GameFaliStep());
    }

    // ---- clears ----

    /// <returns>The cleared gems, or null in a level without gems.</returns>
    BlockTaskData? ClearLines(BlockColor colour)
    {
        blockModel.BeginClear();
        // The panel needs the full rows and columns, so it comes before ClearMergeBlockData.
        panel.StartMerge(blockModel.BlockInfos, blockModel.canMergeRow, blockModel.canMergeCol, colour);
        PlayComboSound();
        blockModel.ClearMergeBlockData();
        var gems = Tasks.GrowBlockTask();
        // The win is booked here at once, while OnGameVictory waits for the animation. Leaving the
        // game in between does not lose it.
        if (Tasks.CheckBlockTaskVictory())
            SetGameOver(isWin: true);
        return gems;
    }

    Clear NoteClear(BlockTaskData? gems)
    {
        // The ended state is tested first, so a won level is never checked for defeat.
        var result =
            blockModel.GameState == GameState.GameOver ? ClearResult.Won
            : Tasks.CheckBlockTaskFailed() ? ClearResult.NoSpace
            : ClearResult.PlayOn;
        return new(
            result,
            blockModel.ComboCount.Value,
            blockModel.curAddedScore,
            blockModel.TotalScore.Value,
            gems,
            blockModel.GetIsClearAllBlock()
        );
    }

    /// <summary>Plays the sound of the running combo, which rises with each step up to the tenth.</summary>
    void PlayComboSound()
    {
        // The sounds are numbered from 0: combo 1 plays sound 0 and combo 3 plays sound 2. Without
        // a combo there is silence.
        if (blockModel.ComboCount.Value > 0)
            AudioKit.PlaySound(
                string.Format(AudioRes.BLOCK_COMBO, Math.Min(blockModel.ComboCount.Value, BlockGameDef.ComboSoundCount) - 1)
            );
    }

    IEnumerator MergedBlockStep(Clear clear)
    {
        VibrateKit.WeekBoom();
        if (clear.Combo > 2)
            panel.PlayShakeAni();
        // The lookup throws for a missing key, so a new level type needs its own entry in this
        // table.
        yield return Wait.Seconds(BlockGameDef.MergeTimeDic[blockModel.CurLevelType]);
        if (clear.EmptiesBoard && !IsGuide)
            yield return panel.PlayBoardAni(blockModel.BlockInfos);
        yield return blockModel.CurLevelType switch
        {
            BlockLevelType.Collect => OnCollectLevelMerged(clear),
            BlockLevelType.Guide => OnGuideLevelMerged(clear),
            _ => OnNormalLevelMerged(clear),
        };
        panel.RecycleBlockEffect();
    }

    IEnumerator OnNormalLevelMerged(Clear clear)
    {
        if (clear.Combo >= 2)
        {
            // The effect gets one less than the combo, so a combo of 2 shows as 1.
            panel.PlayComboEffect(clear.Combo - 1);
            yield return Wait.Seconds(comboAniTime);
        }
        ShowAddedScore(clear);
        // Runs beside this routine, so the score bar still fills while the defeat is shown.
        if (clear.Result == ClearResult.NoSpace)
            panel.StartRoutine(GameFaliStep());
        yield return Wait.Seconds(addScoreAniTime);
        gameTargetPanel.RefreshBlockGameScore(clear.Score, scoreBarGrowTime);
        yield return Wait.Seconds(scoreBarGrowTime);
        if (clear.Result == ClearResult.Won)
            OnGameVictory(); // Only now, because the result would cover the bar that it fills.
    }

    IEnumerator OnCollectLevelMerged(Clear clear)
    {
        var bar = gameTargetPanel.BlockCollectBar;
        yield return panel.PlayCollectItemAni(clear.Gems!, bar);
        if (clear.Result == ClearResult.NoSpace)
            yield return GameFaliStep();
        if (clear.Result != ClearResult.Won)
            yield break;
        float deadline = Engine.Clock.Time + MaxGemFlightSeconds;
        // Waits for the flying gems to fill the bar, but for 3 seconds at most, so a gem that
        // never arrives cannot hold up the victory.
        yield return Wait.For(() => !bar.NeedsGems || Engine.Clock.Time > deadline);
        OnGameVictory();
    }

    IEnumerator OnGuideLevelMerged(Clear clear)
    {
        ShowAddedScore(clear);
        yield return Wait.Seconds(addScoreAniTime);
        // In a play-back the next recorded step follows instead, so the level must not start
        // again.
        if (!blockModel.IsPlayBack)
            OnStartBlockGame();
    }

    void ShowAddedScore(Clear clear) =>
        panel.PlayAddScoreEffect(clear.AddedScore, gameTargetPanel.ScoreBar.ScoreTrans, isNormal: clear.Combo < 2);
}
