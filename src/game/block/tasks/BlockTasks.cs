namespace Zanth.Block;

/// <summary>The goal of a level.</summary>
public interface IBlockTask
{
    void ResetBlockTask();

    /// <summary>Adds the progress of the clear that has just been made.</summary>
    void GrowProgress(BlockTaskData? data);
    bool CheckBlockTaskVictory();
    bool CheckBlockTaskFailed();
}

/// <summary>The gems of one clear, from the top of the board down.</summary>
/// <param name="addNum">What each gem counts.</param>
public sealed record BlockTaskData(List<(Vector2Int Cell, BlockCollectType Gem)> blockCollectTypes, int addNum = 1);

/// <summary>Gives the tasks access to the running level.</summary>
public sealed class BlockTaskContext(BlockModel model)
{
    public BlockModel blockModel => model;
    BlockLevelData levelData => model.CurBlockLevelData;

    public int GetCurPlayerScore() => model.TotalScore.Value;

    public void RestTotalScore() => model.TotalScore.Value = 0;

    public int GetCurLevelTargetScore() => levelData.targetScore;

    public Dictionary<int, int> GetCurCollectProgress() => model.GetUIShowCollectProgress(levelData.targetCollect);

    public void ResetLevelCurProgressCount(BlockLevelType levelType) => model.InitBlockLevelChildInfo(levelType, levelData.targetCollect);

    public void AddLevelCollect(BlockLevelType levelType, BlockCollectType gem, int count)
    {
        if (GetChildInfo(levelType) is { } collected)
            collected[(int)gem] = collected.GetValueOrDefault((int)gem) + count;
    }

    /// <summary>Returns the gems collected in this level, by gem type; null for a level type without gems, which is an error.</summary>
    public Dictionary<int, int>? GetChildInfo(BlockLevelType levelType)
    {
        var collected = model.GetChildInfoByLevelType(levelType);
        if (collected == null)
            Log.Error($"关卡类型{levelType} id{levelData.id} 获取目标进度数据错误");
        return collected;
    }
}

public sealed class NormalBlockTask(BlockTaskContext context) : IBlockTask
{
    public void ResetBlockTask() => context.RestTotalScore();

    public void GrowProgress(BlockTaskData? data) => context.blockModel.AddScore();

    public bool CheckBlockTaskVictory() => context.GetCurPlayerScore() >= context.GetCurLevelTargetScore();

    public bool CheckBlockTaskFailed() => !context.blockModel.GetHasVisiblePlace();
}

public sealed class CollectBlockTask(BlockTaskContext context) : IBlockTask
{
    public void ResetBlockTask() => context.ResetLevelCurProgressCount(BlockLevelType.Collect);

    public void GrowProgress(BlockTaskData? data)
    {
        foreach (var (_, gem) in data?.blockCollectTypes ?? [])
            context.AddLevelCollect(BlockLevelType.Collect, gem, data!.addNum);
    }

    public bool CheckBlockTaskVictory() => context.GetCurCollectProgress().Values.All(static remaining => remaining <= 0);

    public bool CheckBlockTaskFailed() => !context.blockModel.GetHasVisiblePlace();
}
