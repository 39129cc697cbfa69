/*
 * Plays at random, ends the deal in one of several ways, plays on and takes a picture of the
 * settled table. Then the game is killed and started again from its save, and a second picture
 * must match the first. Play drives a RandomPlayer and gets wins and the lose panel out of its
 * way, Settled brings both tables to a comparable rest, and the endings lead to the next deal, for
 * which the test then waits.
 */
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

/// <summary>Card views are pooled. Whatever one keeps from an earlier deal shows as a difference to a freshly started game.</summary>
public class ResumedPictureTests
{
    const int Rounds = 5,
        OperationsPerRound = 25;

    static KlondikeLogicalController Table => TableInGame.Table;

    [Theory]
    [InlineData(1), InlineData(2)]
    public void A_played_table_looks_like_its_save_resumed(int seed)
    {
        using var game = TableInGame.Start();
        var player = new RandomPlayer(game.Hand, game.Frame, static () => Table, seed);
        // Five rounds use each of the four endings at least once. Seed 1 begins with WinEarly and
        // comes back to it in the last round.
        Action<FeatureGame>[] endings = [Replay, WinEarly, GoHomeAndBack, DealAnew];
        for (int round = 0; round < Rounds; round++)
        {
            Play(game, player, OperationsPerRound);
            var ending = endings[(round + seed) % endings.Length];
            ending(game);
            game.RunUntilTableIsReady();
            // Another 12 operations, so that card views used before the ending are in play again
            // when the picture is taken.
            Play(game, player, OperationsPerRound / 2);

            var played = Settled(game);
            string cards = CardGame.Text;
            game.Kill();
            game.RunUntilTableIsReady();
            // The cards are compared first, so a difference between the pictures cannot come from
            // another position.
            Assert.Equal(cards, CardGame.Text);
            played.AssertSameAs(Settled(game), $"After {ending.Method.Name} in round {round}: {cards}");
        }
        game.AssertAllIsWell();
    }

    static void Play(FeatureGame game, RandomPlayer player, int operations)
    {
        for (int i = 0; i < operations; i++)
        {
            player.Act();
            game.Run(.4f);
            // A won deal takes no more moves, so the next one is fetched before the player goes
            // on.
            if (CardGame.Data.isVictory)
                TakeNextDeal(game);
            UIKit.ClosePanel(UICfg.GameLosePanel);
        }
        // The last operation may still be running and may yet win the game, hence the second check
        // after the wait.
        game.Run(4);
        if (CardGame.Data.isVictory)
            TakeNextDeal(game);
        UIKit.ClosePanel(UICfg.GameLosePanel);
    }

    static ScreenPicture Settled(FeatureGame game)
    {
        // The countdown and a visible hint depend on how long the table has been idle, which
        // differs between the played and the resumed game.
        Table.klondikeHintController.StopAutoHintCountDown();
        Table.klondikeHintController.ClearHint(hasVisibleOperation: false);
        game.Run(2);
        // The lamp over the felt pulses, and the HUD's clock and buttons move.
        return ScreenPicture.Take("img_bg", "MainPanel");
    }

    static void Replay(FeatureGame game) => Send(new KlondikeAskReplayEvent(DealEntrance.LosePanel_Replay));

    static void DealAnew(FeatureGame game) => Send(new KlondikeAskNewDealEvent(DealEntrance.GamePanel_NewDeal));

    static void GoHomeAndBack(FeatureGame game)
    {
        game.GoHome();
        game.Tap("TruckMainPanel/enterGameBtn");
    }

    static void WinEarly(FeatureGame game)
    {
        GameDataController.instance.ForceVictoryRightNow();
        Send(new KlondikeGameVictoryEvent());
        TakeNextDeal(game);
    }

    static void TakeNextDeal(FeatureGame game)
    {
        game.RunUntilShown("GameNewResultPanel/ctn_win");
        // The result panel offers either the way to the hall or the next level. From the hall the
        // deal has to be requested separately, once the roller door is out of the way.
        bool leadsToHall = Shows("GameNewResultPanel/btn_continue");
        game.Tap(leadsToHall ? "GameNewResultPanel/btn_continue" : "GameNewResultPanel/btn_nextLevel");
        game.RunUntilGone("GameNewResultPanel");
        if (leadsToHall)
        {
            game.RunUntilShown("TruckMainPanel");
            game.RunUntil(static () => !Shows("RollerDoorPanel/root"));
            ((ProcedureTruckEnter)ProcedureManager.Instance.CurrentState!).RequestEnterGame(DealEntrance.HallPlay_NewDeal);
        }
        game.RunUntilTableIsReady();
    }
}
