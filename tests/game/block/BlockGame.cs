using static Pelvane.Tests.BlockPlayer;

namespace Pelvane.Tests;

/// <summary>Takes the whole game into the block puzzle.</summary>
static class BlockGame
{
    public const int Guides = 2;

    /// <summary>Starts a game in the hall, for a player who has won the guides and some levels.</summary>
    public static FeatureGame InHall(int levelsWon = 0) =>
        new(() =>
        {
            HallGame.Work(truckId: 1, stepsLeft: 5);
            GameDataController.instance.SwitchGameType((int)GameType.Block);
            Puzzle.SetGuideLevelIndex(Guides);
            Puzzle.SetTotalLevelInex(levelsWon);
            Puzzle.SetBlockTotalPlayedCount(1);
        });

    public static BlockPlayer Enter(this FeatureGame game)
    {
        var player = new BlockPlayer(game.Frame);
        player.Enter();
        return player;
    }

    /// <summary>Stores a running level with the given pieces, and resumes it.</summary>
    public static BlockPlayer Resume(this FeatureGame game, BlockLevelData level, params BlockBoardType[] pieces)
    {
        var stored = new BlockModel(BlockStorage.Preferences, new(1))
        {
            BlockBoardInfoDic = GreedyBlockRobot.NewModel(seed: 1).BlockBoardInfoDic,
        };
        level.id = stored.GetLevelConfigIndex();
        stored.SetCurBlockLevelData(level);
        stored.InitBlockLevelChildInfo(level.Type, level.targetCollect);
        new RefreshBlockContext(stored).RefreshNewBlockBoards(pieces);
        stored.GameState = GameState.Game;
        stored.SaveData();
        game.Restart();
        var player = game.Enter();
        player.UntilPlayable();
        return player;
    }

    public static int Count(GamePropId prop) => GamePropQuery.instance.GetGamePropCountQuery(prop);
}
