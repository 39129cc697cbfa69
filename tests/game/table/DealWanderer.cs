/*
 * Acts as a random player for a test that calls Act again and again. Each call lists the buttons
 * that can be tapped now, draws a number below 100 and lets it choose between rare events, a move
 * with the cards and a tap on one of those buttons. The returned name goes into the caller's log,
 * and the caller also compares it with fixed texts such as "is cut off", so names must change in
 * both places.
 */
using static Pelvane.Tests.RunningGame;
using static Pelvane.Tests.TableInGame;

namespace Pelvane.Tests;

/// <summary>A player who does anything at the card table: plays, opens and answers panels, visits the hall, and is cut off.</summary>
sealed class DealWanderer(FeatureGame game, int seed)
{
    static readonly string[] buttons =
    [
        "MainPanel/btn_play",
        "MainPanel/btn_menu",
        "MainPanel/ctn_exit",
        "MainPanel/settings",
        "MainSettingPanel/MainSettingItem_3",
        "MainSettingPanel/MainSettingItem_5",
        "MainSettingPanel/MainSettingItem_6",
        "MainSettingPanel/MainSettingItem_8",
        "MainSettingPanel/close",
        "MainPanel/ctn_magic",
        "MainPanel/ctn_autoCollect",
        "MainSelectDealPanel/btn_newDeal",
        "MainSelectDealPanel/btn_replay",
        "MainSelectDealPanel/btn_randomGame",
        "MainSelectDealPanel/btn_homepage",
        "CommonLoseStreakPanel/btn_action",
        "CommonLoseStreakPanel/btn_continue",
        "CommonQuestionTipPanel/btn_yes",
        "CommonQuestionTipPanel/btn_no",
        "GameLosePanel/btn_free",
        "GameLosePanel/btn_retry",
        "GameLosePanel/btn_newDeal",
        "PushMapFailPropPanel/close",
        "HallPanel/btn_play",
        "HallPanel/btn_close",
        "HallPanel/btn_setting",
        "GameNewResultPanel/btn_nextLevel",
        "GameNewResultPanel/btn_continue",
        "GameNewResultPanel/btn_retry",
        "GameNewResultPanel/btn_freePlay",
        "GameNewResultPanel/btn_home",
        "TruckMainPanel/enterGameBtn",
        "TruckMainPanel/btn_onlySetting",
        "MainDrawThreeTipPanel/btn_deal",
        "MainDrawThreeTipPanel/btn_later",
    ];

    readonly Random chance = new(seed);
    readonly RandomPlayer cards = new(game.Hand, game.Frame, static () => Table, seed);

    static bool IsAtTable => Shows("MainPanel") && ProcedureManager.Instance.CurrentState is ProcedureGameEnter;

    public string Act()
    {
        string[] ready = [.. buttons.Where(CanTap)];
        // A case whose guard fails hands its number on to the next that fits. Away from the table
        // a 2 therefore becomes an escape, and a 7 or a 30 ends in the default case.
        switch (chance.Next(100))
        {
            case 0:
                game.Kill();
                return "is cut off";
            case < 3 when IsAtTable && CanTap("MainPanel/img_backHome"):
                return Press("MainPanel/img_backHome");
            case < 6:
                game.Escape();
                // No entry in buttons answers this panel, so a second escape has to do it.
                if (Shows("CommonQuitGameTipPanel"))
                    game.Escape();
                return "escapes";
            case < 9 when IsAtTable && !CardGame.Data.IsOver:
                // Most deals would never end otherwise.
                GameDataController.instance.ForceVictoryRightNow();
                Send(new KlondikeGameVictoryEvent());
                game.Frame(); // At whose end the win is written.
                return "wins";
            case < 60 when IsAtTable && Blocks == 0 && !CardGame.Data.IsOver && CanTap("MainPanel/btn_undo"):
                return cards.Act();
            default:
                if (ready.Length > 0)
                    return Press(ready[chance.Next(ready.Length)]);
                // Without a button to tap, time must still pass, or the next call would find the
                // same screen.
                game.Run(.5f);
                return "waits";
        }
    }

    string Press(string button)
    {
        // Callers check CanTap first, because Value throws when there is no point to tap.
        game.Hand.Tap(PointOn(button)!.Value);
        // The pause is anything below one second, so the next action may also come in the middle
        // of an animation.
        game.Run((float)chance.NextDouble());
        return button;
    }
}
