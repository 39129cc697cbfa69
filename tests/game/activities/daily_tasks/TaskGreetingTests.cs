/*
 * Checks when the daily task panel opens by itself as the player arrives in the hall, and when it
 * must stay away. Each test starts a game of its own through TaskGame or SeasonPlayer, sets the
 * unlock flag or the task counters, and then comes to the hall by a restart, from the table or by
 * calling HallGame.Panel.Enter. The tests of late greetings hold the server's answer, press
 * something as the player would, and only then release it. Models and queries are reached
 * statically, so the game has to be started before a test uses them.
 */
using static Pelvane.Tests.RunningGame;
using static Pelvane.Tests.TaskGame;

namespace Pelvane.Tests;

public sealed class TaskGreetingTests
{
    /// <summary>One task was left uncollected in the evening, and its points bring no gift.</summary>
    [Fact]
    public void The_panel_greets_with_something_to_collect_and_not_with_yesterdays_tasks()
    {
        // The flag is set before the game starts, so the unlock itself gives no reason to greet
        // and only something to collect can.
        using var game = Start(static () => GameDailyTaskController.Instance.SetIsDailyTaskActUnlocked(true));
        Tasks.AddDTCurUseMagicCountLocal();
        Assert.Equal(1, Query.CountClaimableTasks());
        game.Restart(TimeSpan.FromDays(1));
        game.Run(5);
        Assert.False(Shows(Panel));
        // The same single use counts for the new day, so the restart now finds a task to collect.
        Tasks.AddDTCurUseMagicCountLocal();
        game.Restart();
        game.RunUntilShown(Panel);
    }

    [Fact]
    public void The_panel_greets_once_after_the_unlock_and_then_once_a_day_with_something_to_claim()
    {
        using var game = Start();
        // With the flag cleared, the next arrival is the first after the unlock, which greets
        // although no task is done.
        Tasks.SetIsDailyTaskActUnlocked(false);
        Assert.True(Arrive());
        DoAllTasks();
        // Four tasks can be claimed now, but the greeting of this day is already used up.
        Assert.False(Arrive());

        game.Minimise(TimeSpan.FromDays(1));
        game.Run(2);
        Assert.False(Arrive());
        DoAllTasks();
        // The refused request costs this arrival its greeting but does not use up that of the day,
        // so the next arrival greets and the one after it does not.
        game.Network.Refuse(WebConst.daily_task, 101);
        Assert.False(Arrive());
        Assert.True(Arrive());
        Assert.False(Arrive());

        bool Arrive()
        {
            // An earlier panel is closed first, so that the result speaks of this arrival alone.
            UIKit.ClosePanel(UICfg.CommonNewDailyTaskPanel);
            game.Run(1);
            HallGame.Panel.Enter(addressPopPanel: true);
            game.Run(2);
            return Shows(Panel);
        }
    }

    [Fact]
    public void A_player_who_comes_from_the_table_is_greeted_with_the_finished_task()
    {
        using var game = Start();
        game.Tap("TruckMainPanel/enterGameBtn");
        game.RunUntilTableIsReady();
        DoAllTasks();
        game.GoHome();
        game.RunUntilReady(ClaimButton(Levels));
    }

    [Fact]
    public void A_player_who_comes_from_the_table_gets_the_gift_whose_claim_got_no_answer()
    {
        using var game = Start();
        int before = Wrenches;
        DoAllTasks();
        game.OpenTasks();
        game.Claim(Levels, Refits, Wand);
        // The first three claims are worth 25 of the 30 points, so the fourth one, whose answer is
        // lost, is the one that earns the gift.
        game.Network.DropResponse(WebConst.daily_reward, TestNetwork.Always);
        game.Tap(ClaimButton(Adverts));
        game.RunUntilShown("CommonNoNetWorkPanel");
        game.Run(1);
        game.Escape();
        game.Run(1);
        game.Escape();
        game.Tap("TruckMainPanel/enterGameBtn");
        game.RunUntilTableIsReady();
        game.Network.ClearFaults();
        game.GoHome();
        // No claim is pressed again after the faults have ended, so the gift has to come from what
        // the game does by itself.
        game.RunUntil(() => Wrenches == before + FirstAward);
    }

    /// <summary>The hall is still in sight for a moment when the player goes to the table or to the garage.</summary>
    [Theory, InlineData("TruckMainPanel/btn_onlySetting"), InlineData("TruckMainPanel/enterGameBtn"), InlineData(GarageGame.Tab)]
    public void A_late_greeting_leaves_a_player_alone_who_has_pressed_something_else(string button)
    {
        using var game = Start(static () => GarageGame.SetLevel(30));
        game.RunUntilReady(Entry);
        Tasks.SetIsDailyTaskActUnlocked(false);
        // The answer is held before the hall is entered, or the greeting could come before the
        // tap.
        game.Network.HoldResponse(WebConst.daily_task);
        HallGame.Panel.Enter(addressPopPanel: true);
        game.Tap(button);
        game.Frame(2);
        game.Network.Release();
        game.Run(.3f);
        // The flag must still be false as well: a greeting that was not shown has not used up the
        // unlock.
        Assert.False(Shows(Panel) || Query.GetIsDailyTaskActUnlocked());
    }

    [Theory]
    [InlineData(false, "RaceSignUpPanel")]
    [InlineData(true, "RaceMainPanel")]
    public void A_late_greeting_leaves_a_player_alone_who_has_pressed_the_race_button(bool isSignedUp, string way)
    {
        using var player = new SeasonPlayer();
        var game = player.Game;
        if (isSignedUp)
        {
            // The sign-up is made elsewhere, and the restart lets this game learn of it.
            player.RaceElsewhere(tries: 0);
            game.Restart();
        }
        game.RunUntilReady(SeasonPlayer.Entry);
        // This game was not started through TaskGame, so the level that SetUpPlayer would give is
        // set here.
        Model<PushMapActivityModel>().pushMapUserData.completeLevel = 10;
        Tasks.SetIsDailyTaskActUnlocked(false);
        game.Network.HoldResponse(WebConst.daily_task);
        game.Network.HoldResponse(WebConst.challenge_truck);
        HallGame.Panel.Enter(addressPopPanel: true);
        // The tap has to fall between the greeting's request and its answer, so the test waits
        // until the request is out.
        game.RunUntilRequest(WebConst.daily_task);
        game.Tap(SeasonPlayer.Entry);
        game.Run(1);
        game.Network.Release();
        game.RunUntilShown(way);
        game.Run(1);
        Assert.False(Shows(Panel) || Query.GetIsDailyTaskActUnlocked());
    }
}
