/*
 * Holds the paths of templates for flying icons, card effects, the block game and the cargo event.
 * The block group also includes whole panels, such as those for start, loss and lack of space. All
 * are compile-time strings that can be used directly, except BLOCK_BOARD, whose {0} must first be
 * replaced with a number.
 */
namespace Zanth.Common;

/// <summary>Paths of templates that are not panels.</summary>
public static class PrefabRes_Zanth
{
    public const string FLY_END_EFFECT_Zanth = "common/prefab/prefab_icon_light.prefab";
    public const string FLY_ICON_Zanth = "common/prefab/prefab_icon_effect.prefab";
    public const string FLY_ICON_NO_ADS = "common/prefab/prefab_icon_no_ads.prefab";
    public const string FLY_ICON_Fx_Destination = "common/prefab/effect/Fx_Destination.prefab";
    /// <summary>
    /// The folder is "common/Game" here but "common/game" in GameRes, so keep the case of each path
    /// as it stands.
    /// </summary>
    public const string FX_CARD_OPEN_OR_COLLECT = "common/Game/prefab/Fx_ComboGlow.prefab";
    public const string STREAK_GAME_BOX_ACTION = "common/prefab/prefab_streak_box_corner.prefab";

    public const string BLOCK_GAME_PANEL = "block/prefab/BlockGamePanel.prefab";

    /// <summary>In this path, {0} is the board's number.</summary>
    public const string BLOCK_BOARD = "block/prefab/prefab_block_board_{0}.prefab";
    public const string BLOCK_GAME_LOSE = "block/prefab/BlockGameLosePanel.prefab";

    [Unused]
    public const string BLOCK_GAME_VICTORY = "block/prefab/BlockGameVictoryPanel.prefab";
    public const string BLOCK_SCORE = "block/prefab/prefab_block_score.prefab";
    public const string BLOCK_COMBO = "block/Effect/Combo_word/prefab/Combo_word.prefab";
    /// <summary>
    /// The effects for a merge come in pairs, one for a column and one for a row. The two
    /// Fx_Disappear templates belong to the merge itself, and the two Fx_Eliminate_Edge templates
    /// below to its preview. Code that picks one must choose both the stage and the direction.
    /// </summary>
    public const string BLOCK_MERGE_COL = "block/Effect/Fx_Disappear/Perfeab/Fx_Disappear_col.prefab";
    public const string BLOCK_MERGE_ROW = "block/Effect/Fx_Disappear/Perfeab/Fx_Disappear_row.prefab";
    public const string BLOCK_PREVIEW_MERGE_COL = "block/Effect/Fx_Disappear/Perfeab/Fx_Eliminate_Edge_col.prefab";
    public const string BLOCK_PREVIEW_MERGE_ROW = "block/Effect/Fx_Disappear/Perfeab/Fx_Eliminate_Edge_row.prefab";
    public const string BLOCK_GAME_START = "block/prefab/BlockGameStartPanel.prefab";
    /// <summary>
    /// A second start panel beside BLOCK_GAME_START, told apart only by the "_Collect" suffix in
    /// its file name.
    /// </summary>
    public const string BLOCK_GAME_COLLECT_START = "block/prefab/BlockGameStartPanel_Collect.prefab";
    public const string BLOCK_GAME_NO_SPACE = "block/prefab/BlockGameNoSpacePanel.prefab";
    public const string BLOCK_GAME_WELL_DOWN = "block/prefab/BlockGameWellDonePanel.prefab";
    /// <summary>
    /// Lies under the common panels and not in the block folder, so it doesn't share a path prefix
    /// with the rest of this group.
    /// </summary>
    public const string BLOCK_DEBUG_PANEL = "common/UI/prefab/common/CommonBlockDebugPanel.prefab";
    public const string BLOCK_USE_MAGIC_PANEL = "block/prefab/BlockGameUseMagicPanel.prefab";
    public const string BLOCK_COLLECT_ITEM = "block/Effect/collect/prefab_collect.prefab";
    public const string BLOCK_GAME_TARGET_PANEL = "block/prefab/BlockGameTargetPanel.prefab";

    /// <summary>
    /// The cargo templates lie directly in their folder, without a prefab subfolder.
    /// </summary>
    public const string CARGO_ITEM = "cargo/CargoNode.prefab";
    public const string CARGO_PROP = "cargo/CargoProp.prefab";
    public const string CARGO_BUFF = "cargo/CargoBuff.prefab";
}
