using Zanth.Block;
using Zanth.Common;

namespace Zanth;

partial class GameModel
{
    /// <summary>Whether the program may open at the card table. The game then is the card game.</summary>
    public bool CheckCanRecoverGame()
    {
        if (!isCanRecoverGame || !CanResume)
            return false;
        CurGameType.Value = (int)GameType.Solitaire;
        return true;
    }

    /// <summary>The stored game is whole, and neither won nor lost.</summary>
    internal bool CanResume =>
        !mGameCardsData.isVictory
        && mGameCardsData.HasWholeDeck()
        && !(gameMode == GameMode.PushMap && GetArchitecture().GetModel<PushMapActivityModel>().IsTaskEnd.Value);

    /// <summary>Won levels of the journey and the block puzzle.</summary>
    public int GetLevelProgress() =>
        BlockController.instance.GetCurLevelIndex() + PushMapDataQuery.instance.CurPushMapCompleteLevelCount() - 1;

    public int GetTotalNewDealCount() =>
        GetArchitecture().GetModel<LevelModel>().newDealCount.Value + BlockController.instance.GetBlockNewDealCount();

    /// <summary>What reports call the running game.</summary>
    internal LEVEL_TYPE ReportedType => gameMode == GameMode.PushMap ? LEVEL_TYPE.journeyTarget : LEVEL_TYPE.normal;

    // ---- kinds of games ----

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

    /// <summary>What is offered until the server says so: its play type has a bit for each kind.</summary>
    List<int> GetOldGameTypes()
    {
        if (ServerPlayType.Value < 1)
            return GameTypes.Count == 0 ? [(int)GameType.Solitaire] : [];
        GameTypes.Clear();
        return [.. from type in Enum.GetValues<GameType>() where ((int)type & ServerPlayType.Value) != 0 select (int)type];
    }
}
