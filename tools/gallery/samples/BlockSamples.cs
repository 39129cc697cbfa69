/*
 * Registers the panels of the block puzzle, from a playable level to its goal, start and magic
 * panels. The two start panels point at parts of the goal panel, so their factories open and fill
 * that one first.
 */
using GameFramework.Runtime.Kits.UIKit;
using Zanth.Block;
using Zanth.Common;

namespace Pelvane.Gallery;

sealed class BlockSamples : SampleSet
{
    const int Target = 900;

    /// <summary>
    /// Builds a new dictionary on each read, so the goal bar and the start panel do not share one.
    /// </summary>
    static Dictionary<int, int> Gems =>
        new()
        {
            [1] = 4,
            [2] = 7,
            [3] = 12,
        };

    public BlockSamples()
    {
        Add<BlockPanel>(UILevel.Default, then: static _ => ShowLevel());
        Add<BlockGameTargetPanel>(UILevel.Default, then: static panel => panel.OnBlockGameScoreBarInit(Target, currentScore: 480));
        Add<BlockGameStartPanel>(
            UILevel.Default,
            static () =>
            {
                var goal = OpenGoal();
                // The bar is initialised before its target transform is read for the start panel.
                goal.OnBlockGameScoreBarInit(Target, currentScore: 0);
                return new BlockGameStartPanelData(Target, goal.ScoreBar.TargetScoreTrans);
            }
        );
        Add<BlockGameStartCollectPanel>(
            UILevel.Default,
            static () =>
            {
                var goal = OpenGoal();
                goal.OnBlockCollectBarInit(Gems);
                return new BlockGameStartCollectPanelData(goal.BlockCollectBar.BlockCollectItems, Gems);
            }
        );
        Add<BlockGameUseMagicPanel>(UILevel.Default, static () => new BlockGameUseMagicPanelData(static () => { }, static () => { }));
    }

    static BlockGameTargetPanel OpenGoal() => (BlockGameTargetPanel)UIKit.OpenPanel(PrefabRes_Zanth.BLOCK_GAME_TARGET_PANEL);

    /// <summary>The puzzle needs no scene, so the gallery shows a level that can be played.</summary>
    static void ShowLevel()
    {
        var puzzle = BlockController.instance;
        // The level numbers are set before the game is entered, so that they are in place when it
        // starts, and it is marked ready last.
        puzzle.SetGuideLevelIndex(2);
        puzzle.SetTotalLevelInex(17);
        puzzle.OnEnterBlockGame();
        puzzle.SetIsReady();
    }
}
