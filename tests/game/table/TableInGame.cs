using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

/// <summary>Takes the whole game to the card table and back, for tests that need the real HUD and panels.</summary>
static class TableInGame
{
    public static KlondikeLogicalController Table =>
        ((ProcedureGameEnter)ProcedureManager.Instance.CurrentState!).klondikeLogicalController!;

    /// <summary>Starts the game and enters a journey level, counted from 1, without the first deal's tutorial.</summary>
    public static FeatureGame Start(int level = 2)
    {
        var game = new FeatureGame(() =>
        {
            HallGame.Work(truckId: 1, stepsLeft: 5);
            Engine.Preferences.Set("_GameCardGuideIndex", -1);
            Model<PushMapActivityModel>().pushMapUserData.completeLevel = level - 1;
            Model<PushMapActivityModel>().SaveUserData();
        });
        game.Tap("TruckMainPanel/enterGameBtn");
        game.RunUntilTableIsReady();
        return game;
    }

    extension(GameCard card)
    {
        /// <summary>The alpha of the card's sprites. <see cref="GameCard.Alpha"/> does not follow a fade of the whole table.</summary>
        public float SpriteAlpha => card.CardView.GetAllInChildren<SpriteRenderer>(inactive: true).Max(static part => part.Alpha);
    }

    extension(FeatureGame game)
    {
        public void RunUntilTableIsReady()
        {
            game.RunUntilShown("MainPanel");
            game.Run(2);
            if (CanTap("AdvertPanel/skip"))
                game.Tap("AdvertPanel/skip"); // An advert between two deals waits for the player.
            game.RunUntil(static () => Blocks == 0 && !Shows("RollerDoorPanel/root"));
        }

        /// <summary>Lays a position out in the running deal, with quick play turned off.</summary>
        public void Lay(string piles)
        {
            foreach (var (pile, cards) in Position.Of(piles))
                CardGame.Cards[pile] = cards;
            Model<UserModel>().userData.userSetData[SetType.QuickPlay] = false;
            Table.RecoverGame();
            game.Run(1);
        }

        public void TapStock() => game.Hand.Tap(TableGame.StockOnScreen);

        public void GoHome()
        {
            ((ProcedureGameEnter)ProcedureManager.Instance.CurrentState!).ToTruck = true;
            game.RunUntilShown("TruckMainPanel");
        }
    }
}
