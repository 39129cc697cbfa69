namespace Zanth;

partial class GameModel
{
    /// <summary>
    /// Whether the program may start at the card table with the saved game. If so, it also selects solitaire as the game type.
    /// </summary>
    public bool CheckCanRecoverGame()
    {
        if (!isCanRecoverGame || !CanResume)
            return false;
        CurGameType.Value = (int)GameType.Solitaire;
        return true;
    }

    /// <summary>Whether the saved game has all its cards and its picture, and is neither won nor lost.</summary>
    internal bool CanResume =>
        !mGameCardsData.isVictory
        && !(gameMode == GameMode.PushMap && Journey.IsGivenUp.Value)
        && mGameCardsData.HasWholeDeck()
        && !(gameMode == GameMode.Strip && StripDataQuery.instance.IsStripNeedDownloadQuery(StripDataQuery.instance.GetCurStripIDQuery()));

    /// <summary>
    /// Whether a game waits that the player has left. After a finished picture the table deals a free game by itself; as long as nobody has
    /// touched it, the hall leads to the next level.
    /// </summary>
    internal bool IsGameWaiting => CanResume && (gameMode != GameMode.Normal || gameMoveCount > 0);

    /// <summary>Returns the number of levels won in the journey and the block puzzle together.</summary>
    public int GetLevelProgress() => BlockModel.OfPlayer.TotalLevelIndex.Value + PushMapDataQuery.instance.CurPushMapCompleteLevelCount();

    public int GetTotalNewDealCount() =>
        GetArchitecture().GetModel<LevelModel>().newDealCount.Value + BlockModel.OfPlayer.BlockNewDealCnt.Value;

    /// <summary>The level type under which reports list the running game.</summary>
    internal LEVEL_TYPE ReportedType => gameMode == GameMode.PushMap ? LEVEL_TYPE.journeyTarget : LEVEL_TYPE.normal;

    // ---- kinds of games ----

    /// <summary>Whether the block puzzle is on offer to the player, who has never played it.</summary>
    public bool IsBlockGameNews() =>
        BlockModel.OfPlayer is { TotalPlayedCount.Value: 0, TotalLevelIndex.Value: 0 }
        && SupportGame.supportgames?.Contains((int)GameType.Block) == true;

    /// <summary>Doubles the wrenches of the deal or level that begins, if the bonus runs. What has begun in time pays double until the player leaves.</summary>
    public void CheckWrenchBonus()
    {
        GetArchitecture().GetModel<GamePropModel>().InitTimePropLimitTime(GamePropId.WrenchRewardMult);
        WrenchRewardMulti.Value = 0;
        JoinWrenchBonus();
    }

    /// <summary>Doubles the wrenches of what is being played, too, once the bonus has begun on another computer.</summary>
    public void JoinWrenchBonus()
    {
        if (GamePropQuery.instance.IsTimePropEffectiveQuery(GamePropId.WrenchRewardMult))
            WrenchRewardMulti.Value = 2;
    }

    public bool GetIsSolitaireGame() => CurGameType.Value == (int)GameType.Solitaire;

    public void AddGameType(int gameType)
    {
        SupportGame.supportgames ??= [];
        if (!SupportGame.supportgames.Contains(gameType))
            SupportGame.supportgames.Add(gameType);
        SaveGameSupportData();
    }

    public void SetGameSupportData(SupportGame value)
    {
        SupportGame = value;
        SaveGameSupportData();
    }

    /// <summary>
    /// Returns the game types to offer until the server sends its list. <see cref="ServerPlayType"/> is a bit mask of them.
    /// </summary>
    List<int> GetOldGameTypes()
    {
        if (ServerPlayType.Value < 1)
            return GameTypes.Count == 0 ? [(int)GameType.Solitaire] : [];
        GameTypes.Clear();
        return [.. from type in Enum.GetValues<GameType>() where ((int)type & ServerPlayType.Value) != 0 select (int)type];
    }
}
