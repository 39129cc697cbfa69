namespace Zanth.Block;

/// <summary>
/// Runs the block puzzle. Each action of the player changes and stores the model at once; the routines that follow only animate it, so
/// they can be stopped at any moment. They run on the <see cref="BlockPanel"/> and end with it.
/// </summary>
public sealed partial class BlockController : OncePerRun<BlockController>, ICanGetModel, ICanSendEvent, ICanRegisterEvent
{
    const int NoTimer = -1;

    /// <summary>One play of levels: the player's own, or the playback of a record.</summary>
    sealed class Session(BlockModel model, BlockStorage storage)
    {
        public BlockModel Model => model;
        public BlockReportModel Recorder { get; } = new(storage);
        public BlockTaskController Tasks { get; } = new(model);
        public RefreshBlockContext Dealer { get; } = new(model);
    }

    readonly Session player = new(BlockModel.OfPlayer, BlockStorage.Preferences);
    Session? playback;
    BlockPanel panel = null!;
    BlockGameTargetPanel gameTargetPanel = null!;
    int operationTimerId = NoTimer;

    /// <summary>Whether the curtain in front of the board has opened.</summary>
    bool isReady;

    BlockController() { }

    /// <summary>The model that is on the screen.</summary>
    public BlockModel blockModel => Current.Model;

    /// <summary>Whether the board is drawn, so that the curtain may open.</summary>
    public bool IsGameInitOver { get; private set; }

    Session Current => playback ?? player;
    BlockReportModel blockReportModel => Current.Recorder;
    RefreshBlockContext refreshBlockContext => Current.Dealer;
    BlockTaskController Tasks => Current.Tasks;
    BlockLevelData currentLevelData => blockModel.CurBlockLevelData;
    bool IsGuide => blockModel.CurLevelType == BlockLevelType.Guide;
    GameModel Game => this.GetModel<GameModel>();

    // ---- progress, as other features see it ----

    /// <summary>Returns the number of the level to play next, from 1. Guide levels do not count.</summary>
    public int GetCurLevelIndex() => player.Model.TotalLevelIndex.Value + 1;

    public void SetTotalLevelInex(int index) => player.Model.TotalLevelIndex.Value = BlockStorage.Limit(index);

    [Unused]
    public void ResetBlockGameTotalLevel(int index) => SetTotalLevelInex(index);

    public void SkipLevel(int count) => SetTotalLevelInex(player.Model.TotalLevelIndex.Value + count);

    public int GetGuideLevelIndex() => player.Model.GuideLevelIndex.Value;

    public void SetGuideLevelIndex(int index) => player.Model.GuideLevelIndex.Value = BlockStorage.Limit(index);

    [Unused]
    public void ResetBlockGameGuideLevel(int index) => SetGuideLevelIndex(index);

    public int GetBlockTotalPlayedCount() => player.Model.TotalPlayedCount.Value;

    public void SetBlockTotalPlayedCount(int count) => player.Model.TotalPlayedCount.Value = BlockStorage.Limit(count);

    public int GetBlockNewDealCount() => player.Model.BlockNewDealCnt.Value;

    // ---- entering and leaving ----

    public void SetEnterType(EnterBlockLevelType type) => blockModel.enterLevelType = type;

    public void SetIsReady() => isReady = true;

    public void OnEnterBlockGame()
    {
        isReady = false;
        IsGameInitOver = false;
        // The records are read at each visit, because another account may have replaced the preferences since the last one.
        player.Model.LoadData();
        player.Recorder.InitBlockReportModel();
        BlockEffectPool.Instance.OnBlockEffectPoolInit();
        BlockFactory.Instance.BlockFactoryInit();
        BlockBoardFactory.Instance.BlockBoardFactoryInit();
        panel = (BlockPanel)UIKit.OpenPanel(PrefabRes_Zanth.BLOCK_GAME_PANEL);
        gameTargetPanel = (BlockGameTargetPanel)UIKit.OpenPanel(PrefabRes_Zanth.BLOCK_GAME_TARGET_PANEL);
        // A notice may have come first, on the way here, and stays in front.
        gameTargetPanel.Transform.SetIndex(0);
        panel.Transform.SetIndex(0);
        GameQuality.InstanceZanth.SetTargetFrameRate(TargetFrameRateLevel.Default);
        RegisterPlayBackEvents();
        OnStartBlockGame();
    }

    /// <summary>Leaves the puzzle, if it is open. The running level is stored already and is resumed at the next visit.</summary>
    public void ExitBlockGame()
    {
        Game.isInBlockGame = false;
        if (panel == null)
            return;
        StopOperationTimer();
        UnregisterPlayBackEvents();
        playback = null;
        CloseDialogs();
        StopGameTimer();
        UIKit.ClosePanel(gameTargetPanel);
        UIKit.ClosePanel(panel);
        panel = null!;
        BlockEffectPool.Instance.ReleaseAllEffect();
        BlockFactory.Instance.ReleaseAllBlockAsset();
        BlockBoardFactory.Instance.ReleaseAllEffect();
    }

    static void CloseDialogs()
    {
        UIKit.ClosePanel(PrefabRes_Zanth.BLOCK_GAME_START);
        UIKit.ClosePanel(PrefabRes_Zanth.BLOCK_GAME_COLLECT_START);
        UIKit.ClosePanel(PrefabRes_Zanth.BLOCK_USE_MAGIC_PANEL);
        UIKit.ClosePanel(PrefabRes_Zanth.BLOCK_GAME_NO_SPACE);
        UIKit.ClosePanel(PrefabRes_Zanth.BLOCK_GAME_LOSE);
        UIKit.ClosePanel(PrefabRes_Zanth.BLOCK_GAME_WELL_DOWN);
        UIKit.ClosePanel(UICfg.GameMagicWandEffectPanel);
    }

    void SaveData() => blockModel.SaveData();

    // ---- timers ----

    public void AddPassTime(int seconds) => blockModel.PassTime.Value += seconds;

    public void StartGameTimer() => GameDataRecordController.Instance.StartCountingGameDuration();

    public void StopGameTimer() => GameDataRecordController.Instance.StopCountingGameDuration();

    /// <summary>Starts counting the seconds between operations for the record.</summary>
    public void StartOperationTimer()
    {
        if (operationTimerId == NoTimer)
            operationTimerId = TimerManager.InstanceZanth.Add(_ => blockReportModel.AddSecond(), this, delay: 1000, maxCount: int.MaxValue);
    }

    void StopOperationTimer()
    {
        TimerManager.InstanceZanth.Remove(operationTimerId);
        operationTimerId = NoTimer;
    }
}
