/*
 * Turns pasted or typed text into a game to replay. The clipboard button fills both fields and
 * then starts like the start button. Starting resolves the fields, stores the operations under
 * OperationKey, prepares a journey level or a single deal, clears the current game and enters the
 * new one. The bar at the table later loads the operations from that key, so they must be stored
 * before the game is entered.
 */
using System.Text.RegularExpressions;
using Newtonsoft.Json;

namespace Zanth;

// The form that starts a replay.
partial class MainOperationSimulatePanel
{
    /// <summary>The highest level that can be entered. Every level before it is won first, which would take hours for a mistyped number.</summary>
    const int HighestLevel = 9999;

    public InputField inputField_level = null!,
        inputField_step = null!;

    public void OnInputFromCopyBufferBtnClick()
    {
        // A clipboard without a complete record throws here and ends as a warning. Exceptions from
        // the start itself are caught as well.
        try
        {
            var record = JsonConvert.DeserializeObject<LevelRecordData>(Engine.Device.Clipboard)!;
            inputField_level.Value = record.levelid!;
            inputField_step.Value = $"[{string.Join(',', record.klondikeOperationRecord!)}]";
            OnStartSimulateBtnClick();
        }
        catch (Exception e)
        {
            Log.Warning($"解析关卡串失败: {e.Message}");
        }
    }

    public void OnStartSimulateBtnClick()
    {
        if (!TryResolveInput(out string level, out int[] operations))
            return;
        // A text that is not a number leaves journeyLevel at 0, which below means that the text is
        // a deal code. "12" is journey level 12.
        if (int.TryParse(level, out int journeyLevel) && journeyLevel > HighestLevel)
        {
            Log.Warning($"Level {journeyLevel} cannot be replayed; the highest is {HighestLevel}");
            return;
        }
        // The fields get the resolved form, so "[1, 2]" becomes "1,2" and a whole record is split
        // over both.
        inputField_level.Value = level;
        inputField_step.Value = string.Join(',', operations);
        // An empty list is not stored, so the operations saved earlier stay and are the ones that
        // the bar loads.
        if (operations.Length > 0)
            GameStorageTool.SaveJson(OperationKey, operations);

        string deal = "";
        if (journeyLevel != 0)
            SetTargetLevel(journeyLevel);
        else
        {
            var code = LevelCode.ParseCode(level);
            // ParseCode checks only the length of the deal. This check throws before the editor
            // data or the current game is touched.
            if (!DealString.IsValid(code.Deal))
                throw new FormatException("关卡解析失败，请检查卡牌顺序数据！.");
            deal = code.Deal;
            this.GetModel<PushMapActivityModel>()
                .SetEditorData(
                    deal,
                    (int)code.LimitType,
                    (int)code.TargetType,
                    code.Parameters[0],
                    code.Parameters[1],
                    code.Parameters[2],
                    code.Parameters[3]
                );
        }
        GameDataController.instance.ClearGameData();
        Game.CurGameType.Value = (int)GameType.Solitaire;
        Game.isSimulateLevel = true;
        GameEnterFlowController.Instance.TryEnterGame(
            DealEntrance.HallPlay_NewDeal,
            recordAudioTime: false,
            stopMusic: false,
            increaseBlockClickCount: false
        );
        // OnOpen puts these two back into the fields the next time the panel opens.
        Game.tempSimulateLevel.Value = level;
        Game.tempSimulateOperationData.Value = inputField_step.Value;
        Game.simulateLevel = deal;
        CloseSelf();
    }

    /// <summary>Reads the fields: a record in either of them, or a level and a list of operations.</summary>
    bool TryResolveInput(out string level, out int[] operations)
    {
        // White space is removed throughout, so a deal that was broken over several lines still
        // works. Records are read from the untouched text instead.
        level = Regex.Replace(inputField_level.Value, @"\s", "");
        operations = [];
        string steps = inputField_step.Value.Trim();
        // When both fields hold a record, the one in the level field wins.
        if ((ReadRecord(inputField_level.Value.Trim()) ?? ReadRecord(steps)) is { } record)
        {
            if (string.IsNullOrEmpty(record.levelid) || record.klondikeOperationRecord == null)
            {
                Log.Warning("回放数据解析失败，请检查 JSON 中是否同时包含 levelid 和 klondikeOperationRecord。");
                return false;
            }
            level = record.levelid.Trim();
            operations = record.klondikeOperationRecord;
            return true;
        }
        try
        {
            // Accepts a JSON array or plain numbers, so "[1,2]" and "1, 2" give the same list. An
            // empty field gives no operations, and a number too large for an int fails the whole
            // input.
            operations = steps is ['[', .., ']']
                ? JsonConvert.DeserializeObject<int[]>(steps)!
                : [.. steps.Split([',', '\n', '\r', '\t', ' '], StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)];
            return true;
        }
        catch (Exception e) when (e is JsonException or FormatException or OverflowException)
        {
            Log.Warning("操作记录解析失败，请输入 JSON、JSON 数组或逗号分隔的数字列表。");
            return false;
        }
    }

    /// <summary>
    /// Null means that the text is no record, also when its JSON is broken, so the caller goes on
    /// to read it as a level or a list. Both names must occur in the text before it is parsed.
    /// </summary>
    static LevelRecordData? ReadRecord(string text)
    {
        if (
            !text.StartsWith('{')
            || !text.Contains(nameof(LevelRecordData.levelid))
            || !text.Contains(nameof(LevelRecordData.klondikeOperationRecord))
        )
            return null;
        try
        {
            return JsonConvert.DeserializeObject<LevelRecordData>(text);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>Moves the journey, so that a level is its next one.</summary>
    void SetTargetLevel(int level)
    {
        var journey = this.GetModel<PushMapActivityModel>();
        // Going forward, each level is completed through the controller: for level 5 until
        // completeLevel is 4. The loop relies on every call raising that number.
        while (journey.pushMapUserData.completeLevel < level - 1)
            PushMapDataController.instance.CurPushMapLevelComplete();
        // Going back, the number is simply set: from 10 completed levels, level 3 gives 2. Levels
        // below 1 give 0.
        journey.pushMapUserData.completeLevel = Math.Max(0, level - 1);
        journey.SaveUserData();
    }
}
