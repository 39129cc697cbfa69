/*
 * Parks the running deal when the player turns to another kind of game, and brings it back later.
 * SetDealAside packs the model's state, with that of the journey and picture models, into a
 * WaitingDeal and leaves an empty table; TakeDealBack unpacks it into the same places. Taking back
 * overwrites the running deal, so that one has to be set aside first. Both methods save the
 * changed dictionaries together with the running game, so that a restart finds each deal in one
 * place.
 */
namespace Zanth;

partial class GameModel
{
    /// <summary>At most one deal of each mode waits, and none of the running mode.</summary>
    Dictionary<GameMode, WaitingDeal> waiting = [];

    /// <summary>The waiting deals of the hidden pictures, by the picture's id.</summary>
    Dictionary<string, WaitingDeal> waitingPictures = [];

    PushMapActivityModel Journey => GetArchitecture().GetModel<PushMapActivityModel>();
    LevelModel Levels => GetArchitecture().GetModel<LevelModel>();
    StripModel Pictures => GetArchitecture().GetModel<StripModel>();

    void LoadWaitingDeals()
    {
        // AreValid judges a dictionary as a whole, so one damaged deal fails all those stored with
        // it.
        waiting = GameStorageTool.LoadJson(DataKeyConst.GAME_WAITING_DEALS, waiting, WaitingDeal.AreValid);
        waitingPictures = GameStorageTool.LoadJson(DataKeyConst.GAME_WAITING_PICTURES, waitingPictures, WaitingDeal.AreValid);
    }

    /// <summary>Lets the running deal wait, unless it is over.</summary>
    /// <param name="journeyLevel">How many levels were won when it was dealt, if it is no longer the present level's.</param>
    internal void SetDealAside(int? journeyLevel = null)
    {
        // CanResume needs all 52 cards, so a second call finds the emptied table and cannot
        // overwrite the deal just stored.
        if (gameMode is not (GameMode.Normal or GameMode.PushMap or GameMode.Strip) || !CanResume)
            return;
        // The operations are copied because ResetKlondikeOperationRecord clears that list in
        // place; the game object itself is handed over.
        var deal = new WaitingDeal
        {
            game = mGameCardsData,
            isDraw3 = isDraw3,
            score = gameScore,
            moves = gameMoveCount,
            seconds = gameDurationTime,
            longestCombo = LevelMaxCombo.Value,
            gems = LevelCurGem.Value,
            counts = gameSingleLevelStatisticData,
            operations = [.. mKlondikeOperationRecord],
            level = Levels.curLevelData,
            journeyLevel = journeyLevel ?? Journey.pushMapUserData.completeLevel,
            continues = Journey.NowLevelFailCount.Value,
            timeContinues = Journey.UseLoseTimePropCount,
            moveContinues = Journey.UseLoseStepPropCount,
        };
        if (gameMode == GameMode.Strip)
        {
            // The picture's progress lives in another model and is copied, so that later changes
            // there do not reach the waiting deal.
            var picture = Pictures.GetCurStripUserData();
            deal.clothsOff = [.. picture.stripedCloth];
            deal.itemsFound = new(picture.itemIndexToFindStateMap);
            deal.magnifier = picture.magnifierState;
            waitingPictures[StripDataQuery.instance.GetCurStripIDQuery()] = deal;
        }
        else
            waiting[gameMode] = deal;
        // A new object is needed here, as clearing the old one would empty the waiting deal too.
        mGameCardsData = GameData.WithoutCards();
        SaveGameData();
        SaveWaitingDeals();
    }

    /// <summary>Makes the waiting deal of a mode the running one. Among the pictures it is that of the current one.</summary>
    /// <returns>False when none waits.</returns>
    internal bool TakeDealBack(GameMode mode)
    {
        bool isPicture = mode == GameMode.Strip;
        WaitingDeal? deal;
        // Pictures are looked up by the current id, so the right picture must be selected before
        // the call.
        if (!(isPicture ? waitingPictures.Remove(StripDataQuery.instance.GetCurStripIDQuery(), out deal) : waiting.Remove(mode, out deal)))
            return false;
        SaveWaitingDeals();
        // The deal has already left the dictionary, so an incomplete or outdated one is dropped
        // for good, while the running game stays untouched. A journey deal stored at 7 won levels
        // is refused once 8 are won.
        if (!deal.game.HasWholeDeck() || mode == GameMode.PushMap && deal.journeyLevel != Journey.pushMapUserData.completeLevel)
            return false;

        mGameCardsData = deal.game;
        gameMode = mode;
        isDraw3 = deal.isDraw3;
        (gameScore, gameMoveCount, gameDurationTime) = (deal.score, deal.moves, deal.seconds);
        LevelMaxCombo.Value = deal.longestCombo;
        LevelCurGem.Value = deal.gems;
        gameSingleLevelStatisticData = deal.counts;
        // No copy is needed, since the removed deal no longer shares this list with anyone.
        mKlondikeOperationRecord = deal.operations;
        Levels.SetCurLevelData(deal.level.levelConfigName ?? "", deal.level.levelConfigVersion, deal.level.levelStr ?? "");
        Journey.NowLevelFailCount.Value = deal.continues;
        (Journey.UseLoseTimePropCount, Journey.UseLoseStepPropCount) = (deal.timeContinues, deal.moveContinues);
        Journey.SavePushMapOtherUserData();
        if (isPicture)
        {
            var picture = Pictures.GetCurStripUserData();
            (picture.stripedCloth, picture.itemIndexToFindStateMap, picture.magnifierState) = (
                deal.clothsOff,
                deal.itemsFound,
                deal.magnifier
            );
            Pictures.SaveStripUserData();
        }
        // All that was restored is written out again, because storage still holds the values of
        // the deal played in between.
        SaveGameData();
        SaveGameMode();
        SavePlayMode();
        SaveCounters();
        SaveSingleLevelStatisticData();
        SaveKlondikeOperationRecordData();
        return true;
    }

    void SaveWaitingDeals()
    {
        GameStorageTool.SaveJsonAtEndOfFrame(DataKeyConst.GAME_WAITING_DEALS, waiting);
        GameStorageTool.SaveJsonAtEndOfFrame(DataKeyConst.GAME_WAITING_PICTURES, waitingPictures);
    }
}
