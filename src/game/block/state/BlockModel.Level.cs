namespace Zanth.Block;

// This part sets a level up and keeps the weights by which the strategy for each set is drawn.
partial class BlockModel
{
    /// <summary>The current weights of the normal, middle and hard strategy. Without any, every set is a normal one.</summary>
    public List<int> curLevelStrategyRates = [];
    public BlockParamConfig blockParamConfig = new();

    public void LoadBlockParamConfig() =>
        blockParamConfig = ConfigFunc.instance.LoadConfig<BlockParamConfig>(ConfigRes_Zanth.BlockParamConfig) ?? blockParamConfig;

    public BlockParam GetBlockParamByUserGroup(int userGroup) =>
        blockParamConfig.data.Values.FirstOrDefault(param => param.userGroup.Contains(userGroup))
        ?? blockParamConfig.data[BlockParamConfig.FallbackId];

    /// <summary>Makes a level the running one, and lays it out on the board, which must be empty.</summary>
    public void SetCurBlockLevelData(BlockLevelData level)
    {
        CurBlockLevelData = level;
        SetCurLevelStrategyRate(level.strategy);
        GetLevel(level);
    }

    /// <summary>Fills the cells of the board from a level's layout.</summary>
    void GetLevel(BlockLevelData level)
    {
        int[] layout = level.ReadLayout() ?? throw new InvalidDataException($"Block level {level.id} has no layout");
        foreach (var (position, cell) in blockInfos)
        {
            int code = layout[BlockGameDef.IndexOf(position)];
            cell.blockColor = BlockUtils.GetBlockColor(code);
            cell.blockType = BlockUtils.GetBlockType(code);
            cell.blockTypeChildInfo = BlockUtils.GetBlockTypeChildInfo(code);
            cell.isPlaced = code > 0;
            cell.isCanPlace = code >= 0;
        }
    }

    public void SetCurLevelStrategyRate(List<int>? weights) => curLevelStrategyRates = [.. weights ?? []];

    /// <summary>Moves weight from the normal strategy to the two harder ones while a long combo runs.</summary>
    public void SetCurLevelStrategyRateByCombo(int combo, BlockParam param)
    {
        int excess = combo - param.strategyChangeCombo;
        if (excess <= 0 || curLevelStrategyRates is not [> 0, _, _] || CurBlockLevelData.strategy is not [var normal, var middle, var hard])
            return;
        int moved = Math.Min(excess * param.strategyChangeCount, normal);
        curLevelStrategyRates = [normal - moved, middle + moved / 2, hard + moved / 2];
    }
}
