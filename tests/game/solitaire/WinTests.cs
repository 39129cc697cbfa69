namespace Pelvane.Tests;

public sealed class WinTests : IDisposable
{
    readonly CardGame world = new();
    static GameDataController Control => GameDataController.instance;

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData(GameMode.Normal)]
    [InlineData(GameMode.PushMap)]
    public void A_win_is_counted_once_whatever_follows(GameMode mode)
    {
        world.Place(Position.AlmostWon, mode);
        var (wins, ends, asked) = (
            CardGame.Listen<KlondikeWinEvent>(),
            CardGame.Listen<WebLevelEndReportEvent>(),
            CardGame.Listen<AskServerLevelWithOutParamEvent>()
        );
        int journey = PushMapDataQuery.instance.CurPushMapCompleteLevelCount();
        CardGame.Move("1", "F4");
        Assert.True(CardGame.Data.isVictory);

        // The last cards of the auto-collect arrive late, and its fallback forces the victory.
        Control.AutoCollectionMoveCard(PilesType.Foundation4, PilesType.Table1, "p", moveDataFirst: true);
        Control.CheckVictory();
        Control.ForceSetGameVictory();
        Assert.Single(wins);
        Control.ForceVictoryRightNow();
        Assert.Equal(2, wins.Count);
        Assert.True(CardGame.Data.isVictory);

        Assert.Single(asked);
        Assert.Equal(
            (1, 1, ENUM_EXIT_GAME_LEVEL_TYPE.win),
            (CardGame.Levels.playWinLevels.Value, CardGame.Model<StatisticModel>().curWinStreak.Value, Assert.Single(ends).result)
        );
        Assert.Equal(journey + (mode == GameMode.PushMap ? 1 : 0), PushMapDataQuery.instance.CurPushMapCompleteLevelCount());
        Assert.Equal(mode == GameMode.Normal ? 1 : 0, CardGame.Game.mGameStatisticData.TotalWin);

        world.NewDeal(mode);
        Assert.Single(ends);
        Assert.False(CardGame.Data.isVictory);
    }

    [Fact]
    public void A_free_deal_shows_nothing_of_a_level_that_was_won_while_it_waited()
    {
        world.Place(Position.AlmostWon);
        CardGame.Game.LevelWrenchForUI = CardGame.Game.LevelGemForUI = 10;
        CardGame.Move("1", "F4");
        Assert.Equal((true, 0, 0), (CardGame.Data.isVictory, CardGame.Game.LevelWrenchForUI, CardGame.Game.LevelGemForUI));
    }

    [Theory]
    [InlineData(3, DealType.NewDeal, -1, 2)]
    [InlineData(3, DealType.Replay, -1, 3)]
    [InlineData(0, DealType.NewDeal, 0, 2)]
    public void A_deal_that_is_left_is_reported_as_lost(int moves, DealType next, int result, int endType)
    {
        world.NewDeal();
        for (int i = 0; i < moves; i++)
            Control.OpenStockCard();
        var ends = CardGame.Listen<WebLevelEndReportEvent>();
        string deal = CardGame.Data.curLevelStr!;
        GameDataDealController.instance.AskDeal(next, GameMode.Normal, DealEntrance.LosePanel_NewDeal);
        var end = Assert.Single(ends);
        Assert.Equal((deal, ENUM_EXIT_GAME_LEVEL_TYPE.lose, result, endType), (end.levelid, end.result, end.result_new, end.endType_new));
        Assert.Equal(
            (DealEntrance.GamePanel_NewDeal, DealEntrance.LosePanel_NewDeal, moves),
            (end.mode, end.failmode, end.klondikeOperationRecord.Length)
        );
        Assert.Equal((deal, -1), (CardGame.Game.detailsLevel.levelid, CardGame.Game.detailsLevel.iswin));
    }

    [Fact]
    public void Averages_and_records_follow_the_wins()
    {
        Assert.All(GameDataRecordController.Instance.GetShowStatisticsData().StaData1_Zanth, row => Assert.Equal("-", row));
        foreach (int seconds in (int[])[100, 50, 61])
        {
            world.Place(Position.AlmostWon);
            (CardGame.Game.gameDurationTime, CardGame.Game.gameMoveCount) = (seconds, seconds + 1200);
            GameDataRecordController.Instance.StartCountingGameDuration();
            CardGame.Move("1", "F4");
            world.Run(2);
            // The result shows these figures.
            Assert.Equal((seconds, seconds + 1201), (CardGame.Game.gameDurationTime, CardGame.Game.gameMoveCount));
        }
        world.NewDeal();
        world.NewDeal();
        var rows = GameDataRecordController.Instance.GetShowStatisticsData();
        Assert.Equal(["3", "75.00%", "4", "00:50", "01:10", "1,251", "1,271.0"], rows.StaData1_Zanth);
        Assert.All(rows.StaData2_Zanth, row => Assert.Equal("-", row));
        GameDataRecordController.Instance.ResetStatisticData(isDraw3: false);
        Assert.Equal(0, CardGame.Game.mGameStatisticData.TotalPlayed);
    }
}
