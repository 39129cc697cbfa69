namespace Pelvane.Tests;

public sealed class ResumeTests : IDisposable
{
    readonly CardGame world = new();

    public void Dispose() => world.Dispose();

    /// <summary>Returns to the table as a player would, which resumes the saved game or deals a new one.</summary>
    static string ComeBack(GameMode mode = GameMode.Normal)
    {
        var (recovers, deals) = (CardGame.Listen<KlondikeRecoverGameEvent>(), CardGame.Listen<KlondikeDealCardsEventArgs>());
        GameDataDealController.instance.CheckDealOrRecoverGame(DealType.NewDeal, mode, DealEntrance.HallPlay_NewDeal);
        return $"{(recovers.Count > 0 ? "goes on" : "")}{(deals.Count > 0 ? "new deal" : "")}";
    }

    [Fact]
    public void The_next_start_finds_the_same_game()
    {
        world.NewDeal();
        for (int i = 0; i < 3; i++)
            GameDataController.instance.OpenStockCard();
        GameDataOperationController.instance.UndoOperation();
        CardGame.Game.isCanRecoverGame = true;
        CardGame.Game.SaveIsCanRecoverGame();
        string left = CardGame.Text;
        world.Restart();
        Assert.True(CardGame.Game.CheckCanRecoverGame());
        Assert.Equal((left, 2, 4), (CardGame.Text, CardGame.Data.operationQueue.Count, CardGame.Game.gameMoveCount));
        Assert.Equal("goes on", ComeBack(GameMode.Unknown));
        Assert.Equal("new deal", ComeBack(GameMode.PushMap));
    }

    /// <summary>Players' saved games have this format, so it must not change.</summary>
    [Fact]
    public void The_stored_game_keeps_its_form()
    {
        world.Place("1: -2c 9h; S: 3c");
        (CardGame.Data.curLevelStr, CardGame.Data.levelType) = ("deal", 1);
        GameDataController.instance.OpenStockCard();
        const string Stored = """
            {"cardsData":{"Unknown":{"upCards":[],"downCards":[]},"Table1":{"upCards":[{"cardId":"L","cardFaceId":"1","cardBackId":"1","faceUp":true,"numValue":8,"suitValue":1,"cardIndexId":21,"token":-1,"NeedPlayCollectTokenAnimation":false}],"downCards":[{"cardId":"1","cardFaceId":"1","cardBackId":"1","faceUp":false,"numValue":1,"suitValue":0,"cardIndexId":1,"token":-1,"NeedPlayCollectTokenAnimation":false}]},"Table2":{"upCards":[],"downCards":[]},
            """;
        string text = GameStorageTool.LoadString("_GAME_DATA", "");
        Assert.StartsWith(Stored, text);
        Assert.EndsWith(
            """"operationQueue":[{"operationType":2,"fromPileType":0,"targetPileType":0,"operateCardCount":1,"withOpenDownCard":false,"isDraw3":false}],"isVictory":false,"curLevelStr":"deal","levelType":1}"""",
            text
        );
    }

    [Theory]
    [InlineData("won")]
    [InlineData("a card twice")]
    [InlineData("a card less")]
    [InlineData("damaged")]
    [InlineData("piles missing")]
    public void What_is_no_running_game_is_dealt_anew(string state)
    {
        world.NewDeal();
        var stock = CardGame.Cards[PilesType.Stock].downCards;
        if (state == "won")
            CardGame.Data.isVictory = true;
        if (state == "a card twice")
            stock[0] = new(stock[1].cardId);
        if (state == "a card less")
            stock.RemoveAt(0);
        CardGame.Game.isCanRecoverGame = true;
        CardGame.Game.SaveIsCanRecoverGame();
        CardGame.Game.SaveGameData();
        string? text = state switch
        {
            "damaged" => "{\"cardsData\":{\"Ta",
            "piles missing" => """{"cardsData":{"Table1":null}}""",
            _ => null,
        };
        if (text != null)
            GameStorageTool.SaveString("_GAME_DATA", text);
        world.Restart();
        Assert.False(CardGame.Game.CheckCanRecoverGame());
        Assert.Equal("new deal", ComeBack());
        if (text != null)
            Assert.Equal(text, GameStorageTool.LoadString("_GAME_DATA.damaged", ""));
    }

    [Fact]
    public void A_card_that_was_about_to_turn_is_turned_at_the_next_start()
    {
        world.NewDeal();
        var pile = CardGame.Cards[PilesType.Table7];
        CardGame.Cards[PilesType.Waste].upCards.Add(pile.upCards[0]);
        pile.upCards.Clear();
        string hidden = pile.downCards[^1].cardId;
        CardGame.Game.SaveGameData();
        world.Restart();
        Assert.Equal(hidden, Assert.Single(CardGame.Cards[PilesType.Table7].upCards).cardId);
    }

    [Fact]
    public void A_journey_deal_that_waits_for_an_answer_goes_on()
    {
        world.NewDeal(GameMode.PushMap);
        CardGame.Model<PushMapActivityModel>().IsTaskEnd.Value = true;
        Assert.Equal("goes on", ComeBack(GameMode.PushMap));
    }

    [Fact]
    public void A_deal_waits_while_the_player_plays_another_kind_of_game()
    {
        world.NewDeal(GameMode.PushMap);
        GameDataController.instance.OpenStockCard();
        string level = CardGame.Text;
        var ends = CardGame.Listen<KlondikeDealEndEvent>();
        Assert.Equal("new deal", ComeBack(GameMode.Normal));
        GameDataController.instance.OpenStockCard();
        GameDataController.instance.OpenStockCard();
        string free = CardGame.Text;

        Assert.Equal("goes on", ComeBack(GameMode.PushMap));
        Assert.Equal((level, 1, 1), (CardGame.Text, CardGame.Data.operationQueue.Count, CardGame.Game.gameMoveCount));
        world.Restart();
        Assert.Equal("goes on", ComeBack(GameMode.Normal));
        Assert.Equal((free, 2, 0), (CardGame.Text, CardGame.Game.gameMoveCount, ends.Count));

        // A level that another computer has won meanwhile is not played again.
        CardGame.Model<PushMapActivityModel>().pushMapUserData.completeLevel++;
        Assert.Equal("new deal", ComeBack(GameMode.PushMap));
    }
}
