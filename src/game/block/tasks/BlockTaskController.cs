/*
 * Turns a level's type into a score or gem goal and forwards each step to it, sending an event
 * once the step is done. SelectTaskByCfg must run first, because the other public methods use the
 * task it stores. Progress lives in the model, which the tasks reach through the shared context.
 */
namespace Zanth.Block;

/// <summary>Runs the task of a model's current level, and announces its progress.</summary>
public sealed class BlockTaskController(BlockModel blockModel) : ICanSendEvent
{
    readonly BlockTaskContext _context = new(blockModel);
    IBlockTask _currentTask = null!;
    BlockLevelType blockLevelType;

    public void SelectTaskByCfg(BlockLevelData level)
    {
        blockLevelType = level.Type;
        // Guide levels take the score task too, so they are won by reaching targetScore.
        _currentTask = blockLevelType == BlockLevelType.Collect ? new CollectBlockTask(_context) : new NormalBlockTask(_context);
    }

    public void ResetBlockTask()
    {
        _currentTask.ResetBlockTask();
        this.SendEvent(new BlockGameTaskResetEventArgs(blockLevelType));
    }

    /// <returns>The gems of the clear, or null in a level without gems.</returns>
    public BlockTaskData? GrowBlockTask()
    {
        var data = GetBlockTaskData();
        _currentTask.GrowProgress(data);
        this.SendEvent(new BlockGameTaskGrowProgressEventArgs(blockLevelType));
        return data;
    }

    /// <summary>
    /// Gems at (5,2), (1,7) and (0,2) are listed as (1,7), (0,2), (5,2).
    /// </summary>
    BlockTaskData? GetBlockTaskData() =>
        blockLevelType != BlockLevelType.Collect
            ? null
            : new([.. from gem in blockModel.blockCollectTypes orderby gem.Key.Y descending, gem.Key.X select (gem.Key, gem.Value)]);

    /// <summary>
    /// No win is recorded here, so a repeated call while the goal is met sends the event again.
    /// </summary>
    public bool CheckBlockTaskVictory()
    {
        bool isWon = _currentTask.CheckBlockTaskVictory();
        if (isWon)
            this.SendEvent(new BlockGameTaskVictoryEventArgs(blockLevelType));
        return isWon;
    }

    public bool CheckBlockTaskFailed()
    {
        bool hasFailed = _currentTask.CheckBlockTaskFailed();
        if (hasFailed)
            this.SendEvent(new BlockGameTaskLoseEventArgs(blockLevelType));
        return hasFailed;
    }
}
