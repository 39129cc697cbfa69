namespace Pelvane.Tests;

public class RobotTests
{
    /// <summary>A robot that performs random player actions.</summary>
    sealed class Robot(int seed, bool withWands)
    {
        readonly Random chance = new(seed);

        public void Act()
        {
            var game = GameDataController.instance;
            switch (chance.Next(20))
            {
                case < 8 when chance.Any(Moves.All()) is { } move:
                    game.CheckMoveCardsComboCommand(move.fromPile, move.targetPile, move.moveCount);
                    game.MoveCards(move, isPlayerMove: true);
                    break;
                case < 15 when CardGame.Cards[PilesType.Stock].GetDownCount() > 0:
                    game.OpenStockCard();
                    break;
                case < 15:
                    game.RecoveryCardsFromWasteToStock();
                    break;
                case 15 or 16:
                    GameDataOperationController.instance.UndoOperation();
                    break;
                case 17:
                    GameCardRuleFunc.instance.GetRandomHintData(CardGame.Cards);
                    break;
                case 18:
                    game.CheckCanQuickPlay(withMove: true);
                    break;
                case 19 when withWands && chance.Next(10) == 0:
                    game.UseMagicWand(MoveType.MagicWand);
                    break;
            }
        }
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void Whatever_a_player_does_no_card_is_lost(int seed, bool draw3)
    {
        using var world = new CardGame(seed);
        CardGame.Model<UserModel>().userData.userSetData[SetType.Draw3] = draw3;
        for (int deal = 0; deal < 10; deal++)
        {
            world.NewDeal();
            var robot = new Robot(seed * 100 + deal, withWands: deal % 2 == 1);
            string dealt = CardGame.Text;
            for (int i = 0; i < 500 && !CardGame.Data.isVictory; i++)
            {
                robot.Act();
                if (CardGame.Data.isVictory)
                    break;
                Assert.Equal("", WhatIsWrong());
                // The saved game must match the running one at any moment.
                if (i % 25 == 0)
                    Assert.Equal(
                        JsonUtils_Zanth.ToJson_Zanth(CardGame.Data),
                        JsonUtils_Zanth.ToJson_Zanth(SavedGame.Load(DataKeyConst.GAME_DATA))
                    );
            }
            if (deal % 2 == 1 || CardGame.Data.isVictory)
                continue;
            while (CardGame.Data.operationQueue.Count > 0)
                GameDataOperationController.instance.UndoOperation();
            Assert.Equal(dealt, CardGame.Text);
        }
        Assert.Equal(0, world.Errors);
    }

    static string WhatIsWrong()
    {
        if (!CardGame.Data.HasWholeDeck())
            return "not 52 cards: " + CardGame.Text;
        foreach (var (pile, cards) in CardGame.Cards)
        {
            if (cards.upCards.Exists(card => !card.faceUp) || cards.downCards.Exists(card => card.faceUp))
                return $"{pile}: a card lies the wrong way: {CardGame.Text}";
            if (GameCardRuleFunc.instance.CanFlipTopCard(CardGame.Cards, pile))
                return $"{pile}: its top card was not turned: {CardGame.Text}";
        }
        return "";
    }
}
