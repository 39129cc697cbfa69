/*
 * Builds the path of each sound at compile time from a private folder prefix and a file name. The
 * prefixes split the sounds into general, truck, race, block and cargo groups, and changing a
 * prefix moves its whole group at once. The class holds no state and loads nothing. A caller
 * passes a constant on as it is, except for the two that contain {0}, which must be filled in
 * first.
 */
namespace Zanth.Common;

/// <summary>The asset paths of sounds. In a path, {0} is the number of a sound in a series.</summary>
public static class AudioRes
{
    /// <summary>
    /// Private by default, since a class member without a modifier is private, so other classes can
    /// only use the full paths. The trailing slash is part of the value, because the file names are
    /// appended without a separator.
    /// </summary>
    const string Common = "common/sound/";

    [Unused]
    public const string PANEL_OPEN = Common + "panel_open.mp3";

    [Unused]
    public const string PANEL_CLOSE = Common + "panel_close.mp3";

    public const string TOGGLE_CLICK = Common + "toggle_click.mp3";
    public const string GAME_UNDO = Common + "game_undo.mp3";

    [Unused]
    public const string DAILY_SUCCEED = Common + "klondike_daily.mp3";

    public const string GAME_VECTORY = Common + "game_vectory.mp3";
    /// <summary>
    /// This path ends in .ogg while its neighbours end in .mp3, so the ending can't be derived from
    /// the group and has to be kept in each constant.
    /// </summary>
    public const string GAME_LOSE = Common + "game_lose.ogg";
    /// <summary>
    /// The file name differs from the constant's name here, so search for the path and not for the
    /// constant when you look for the asset.
    /// </summary>
    public const string GAME_DEAL = Common + "klondike_deal.mp3";
    public const string GAME_HINT = Common + "game_hint.mp3";
    public const string CARD_SHAKE = Common + "card_shake.mp3";
    public const string GAME_OPEN_CARD = Common + "game_open_card.mp3";
    public const string GAME_LAST_CARD_OPEN = Common + "game_last_card_open.mp3";

    [Unused]
    public const string COMMON_SELECT = Common + "common_select.mp3";

    public const string BTN_CLICK = Common + "btn_click.mp3";
    public const string PAGE_CHANGE = Common + "page_change.mp3";
    public const string MAGIC_WAND = Common + "magic_wand.mp3";
    /// <summary>
    /// Not a usable path until {0} is replaced with a number. With 2, for example, it becomes
    /// "common/sound/game_recover_2.mp3".
    /// </summary>
    public const string GAME_RECOVER = Common + "game_recover_{0}.mp3";
    public const string AUTO_COLLECT = Common + "auto_collect_pop.mp3";
    public const string CARDS_CONGRATULATION = Common + "cards_congratulation.mp3";
    public const string PROP_OUT = Common + "prop_out.mp3";
    public const string PROP_FLY = Common + "prop_fly.mp3";

    [Unused]
    public const string SWITCH_TOKEN_CARD = Common + "switch_token_card.mp3";

    public const string STRIP_CLOTH_SOUND = Common + "strip_cloth_sound.mp3";
    public const string STRIP_LIGHT_SOUND = Common + "strip_light_sound.mp3";
    public const string WRENCH_DROP = Common + "wrench_drop.mp3";
    public const string TASK_OPEN = Common + "task_open.mp3";
    public const string LEVEL_DEAD = Common + "level_dead.mp3";
    public const string COMMON_GAIN_REWARD = Common + "common_gain_reward.mp3";

    [Unused]
    public const string GAME_BGM = Common + "game_bg_music.mp3";

    public const string TAKE_PHOTO = Common + "kacha.mp3";
    /// <summary>
    /// The ending is in capitals here, as in a few paths further down. Keep the case, because a
    /// lookup that distinguishes case would treat ".mp3" as another file.
    /// </summary>
    public const string DOUBLE_REWARD = Common + "result_double.MP3";
    /// <summary>
    /// Lies directly in the common sound folder although its name starts with TRUCK, and so does
    /// TRUCK_SELECT_CLICK. A change to the Truck prefix leaves both where they are.
    /// </summary>
    public const string TRUCK_BG_MUSIC = Common + "meta_01.mp3";
    public const string BUFF_GAIN_NEW = Common + "buff_gain_new.mp3";

    [Unused]
    public const string BUFF_OPEN_IN_GAME = Common + "buff_open_in_game.mp3";

    public const string BUFF_PROGRESS_ADD = Common + "buff_progress_add.mp3";
    public const string TRUCK_SELECT_CLICK = Common + "truck_select_click.mp3";

    /// <summary>
    /// A subfolder of the common sounds, written out in full instead of being built from Common. If
    /// the common folder moves, both prefixes have to change.
    /// </summary>
    const string Truck = "common/sound/truck/";
    public const string TRUCK_MUL_CHOICE = Truck + "Truck_Select.mp3";
    public const string TRUCK_DOOR_SHOW = Truck + "UI_RollupDoor.mp3";
    public const string TRUCK_FINISH = Truck + "Truck_AllComplete.mp3";
    public const string TRUCK_REFIT_ITEM_FINISH = Truck + "task_complete.mp3";
    public const string TRUCK_ENGINE_IDLE = Truck + "Truck_Engine_Idle.mp3";
    public const string TRUCK_ENGINE_IDLE_END = Truck + "Truck_Engine_Idle_End.mp3";
    public const string TRUCK_RESULT_PANEL_FXMAX = Truck + "Truck_Bling.mp3";
    public const string TRUCK_RESULT_PANEL_INCREASE = Truck + "task_increase.mp3";

    const string Race = "race/sound/";
    public const string RACE_SHIFT_UP = Race + "Race_Gearbox_Normal.mp3";
    public const string RACE_SHIFT_UP_PERFECT = Race + "Race_Gearbox_Perfect.mp3";
    public const string RACE_SHIFT_UP_Hide_PERFECT = Race + "Race_Gearbox_HidePerfect.mp3";
    public const string RACE_NEW_RECORD = Race + "Race_Settlement_NewRecord.mp3";
    public const string RACE_MATCH_1 = Race + "Race_Match1.mp3";
    /// <summary>
    /// The file name has a hyphen before its number and the one for RACE_MATCH_1 has not, so the
    /// two paths can't be made from one pattern.
    /// </summary>
    public const string RACE_MATCH_2 = Race + "Race_Match-2.mp3";

    const string Block = "block/sound/";
    /// <summary>
    /// Needs a number in place of {0}, with no underscore before it: 3 gives
    /// "block/sound/combo3.wav".
    /// </summary>
    public const string BLOCK_COMBO = Block + "combo{0}.wav";
    public const string BLOCK_LOSE = Block + "blockLose.wav";
    public const string BLOCK_WIN = Block + "blockWin.wav";
    public const string BLOCK_PICK = Block + "pickUp.wav";
    public const string BLOCK_PUT_DOWN = Block + "putDown.wav";
    public const string BLOCK_PUT_IN = Block + "putIn.mp3";
    public const string BLOCK_SCORE_DOWN = Block + "scoreDown.mp3";
    public const string BLOCK_SCORE_SHOW = Block + "scoreShow.mp3";
    public const string BLOCK_BEGIN = Block + "block_begin.WAV";
    public const string BLOCK_BTN_SHOW = Block + "button_show.mp3";
    public const string BLOCK_GEM_APPEAR = Block + "Gem_Appear.WAV";
    public const string BLOCK_GEM_GET = Block + "Gem_Get.WAV";
    public const string BLOCK_COLLECT_NO_SPACE = Block + "No_Space.MP3";

    /// <summary>
    /// This folder is spelled "Sound" with a capital, unlike the "sound" folders of the other
    /// prefixes.
    /// </summary>
    const string Cargo = "cargo/Sound/";
    public const string CARGO_CARSWOOSH = Cargo + "cargotreasure_carswoosh.MP3";
    public const string CARGO_OPEN = Cargo + "cargotreasure_chestopen.mp3";
    public const string CARGO_LOCKED = Cargo + "cargotreasure_lockedbutton.mp3";
    public const string CARGO_REWARD = Cargo + "cargotreasure_rewardconfirm1.mp3";
}
