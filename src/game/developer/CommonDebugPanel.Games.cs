namespace Zanth;

// The debug panel's tools for the running game and for the progress through the levels.
partial class CommonDebugPanel
{
    public InputField input_passMapLevelCount = null!,
        input_passStripLevelCount = null!;

    bool IsBlock => Game.CurGameType.Value == (int)GameType.Block;
    bool IsSolitaire => Game.CurGameType.Value == (int)GameType.Solitaire;
    static BlockController Block => BlockController.instance;

    static bool IsAt(string scene) => Engine.Scenes.Active.Name == scene;

    /// <summary>Returns the typed number, or 1 for an empty field. Anything else ends the tool with an error in the log.</summary>
    static int CountIn(InputField field) => field.Value.Trim() is "" ? 1 : int.Parse(field.Value);

    // ---- the running game ----

    public void TestAskUseMagicClick()
    {
        if (!UIKit.IsOpen(UICfg.GameMagicWandEffectPanel))
            this.SendEvent(new KlondikeAskUseMagicWandEvent(MoveType.MagicWand));
    }

    public void TestActiveAutoCollectionClick() => this.SendEvent(new KlondikeActiveAutoCollectionEvent());

    public void TestActiveVictoryRightNowonClick()
    {
        if (IsBlock)
        {
            Block.SetGameOver(isWin: true);
            Block.OnGameVictory();
        }
        else if (IsSolitaire && UIKit.IsOpen(UICfg.MainPanel))
        {
            // The result that the event shows needs the win's numbers.
            GameDataController.instance.ForceVictoryRightNow();
            this.SendEvent(new KlondikeGameVictoryEvent());
        }
    }

    public void TestActiveFailRightNowOnClick()
    {
        if (IsBlock && IsAt(SceneRes.BlockGame))
            Block.OnNoSpaceLeft();
        else if (IsSolitaire && IsAt(SceneRes.Game))
            PushMapDataTaskController.instance.ForceFailed();
    }

    public void OnDeadClick()
    {
        if (IsBlock && IsAt(SceneRes.BlockGame))
            Block.OnNoSpaceLeft();
        else if (IsSolitaire)
        {
            GameDataRecordController.Instance.AddDeadCount(hintDead: false);
            UIKit.OpenPanel(UICfg.GameLosePanel);
        }
    }

    // ---- progress ----

    public void PassPushMapLevels() => PushMapDataController.instance.ReduceUnlockPushMapNeedLevel();

    public void SkipPushMapLevels()
    {
        int count = CountIn(input_passMapLevelCount);
        if (IsBlock)
            SkipBlockLevels(count);
        else if (IsSolitaire)
        {
            if (count > 0)
                Journey.pushMapUserData.completeLevel += count;
            PushMapDataController.instance.CurPushMapLevelComplete();
            DealAnew();
        }
    }

    public void BackPushMapLevels()
    {
        int count = CountIn(input_passMapLevelCount);
        if (IsBlock)
            SkipBlockLevels(-count);
        else if (IsSolitaire)
        {
            var progress = Journey.pushMapUserData;
            if (progress.completeLevel > 0)
            {
                progress.completeLevel = Math.Max(0, progress.completeLevel - Math.Max(0, count));
                Journey.SaveUserData();
                SynchroniesController.Instance.ReplaceCloudCopy();
            }
            DealAnew();
        }
    }

    PushMapActivityModel Journey => this.GetModel<PushMapActivityModel>();

    static void SkipBlockLevels(int count)
    {
        Block.SetGameOver(isWin: false);
        Block.SkipLevel(count);
    }

    /// <summary>Drops the running game, which belongs to another level now. At the table the new level's deal takes its place.</summary>
    void DealAnew()
    {
        GameDataController.instance.ClearGameData();
        if (IsAt(SceneRes.Game))
            this.SendEvent(new KlondikeAskNewDealEvent());
    }

    /// <summary>Counts won deals towards the hidden pictures.</summary>
    public void SkipStripLevels()
    {
        for (int count = CountIn(input_passStripLevelCount); count > 0; count--)
            StripDataController.instance.StripPassLevelCountAdd();
    }
}
