namespace Pelvane.Tests;

/// <summary>A level whose moves or time have run out takes no further move, however quick the player is.</summary>
public sealed class LevelLimitTests : IDisposable
{
    const string Ready = "1: Th; 2: 9s; 3: -Kd 2c; 5: -Jc Jd; 6: Qc; 7: -Kh 6c; F1: Ac";

    readonly TableGame game = new();

    public void Dispose() => game.Dispose();

    static bool QuickPlay
    {
        set => CardGame.Model<UserModel>().userData.userSetData[SetType.QuickPlay] = value;
    }

    Vector2 At(string card) => TableGame.OnScreen(game.Card(card)) + new Vector2(0, 70);

    void Begin(PushMapTaskLimitType limit, int allowance)
    {
        var levels = CardGame.Model<PushMapActivityModel>().PushMapLevelConfig!;
        (levels.type![0], levels.param![0]) = ([(int)limit, (int)PushMapTaskTargetType.FinishGame], [allowance]);
        QuickPlay = false;
        game.Lay(Ready, GameMode.PushMap);
    }

    /// <summary>Quick play moves the 2 of clubs up, which costs no move, and the press has to wait for it.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void No_press_counts_after_the_last_move_though_the_game_still_plays_by_itself(bool isUndo)
    {
        Begin(PushMapTaskLimitType.StepLimit, isUndo ? 2 : 1);
        if (isUndo)
        {
            game.Hand.Tap(At("2c"));
            game.Settle();
        }
        QuickPlay = true;
        if (isUndo)
            CardGame.Send(new KlondikeAskUndoEvent());
        else
            game.Hand.Tap(At("9s"));
        game.Frame(2);
        game.Hand.Tap(At("Jd"));
        game.Run(2);
        Assert.True(PushMapDataQuery.instance.IsLevelOver());
        Assert.Equal($"{(isUndo ? "1: Th; 2: 9s" : "1: Th 9s")}; 3: Kd; 5: -Jc Jd; 6: Qc; 7: -Kh 6c; F1: Ac 2c", CardGame.Text);
    }

    [Fact]
    public void A_card_that_is_in_the_hand_when_the_time_runs_out_goes_back()
    {
        Begin(PushMapTaskLimitType.TimeLimit, 3);
        game.Hand.Press(At("Jd"));
        game.Hand.Move(At("Qc"), frames: 10);
        for (int second = 0; second < 10 && !PushMapDataQuery.instance.IsLevelOver(); second++)
            game.Run(1);
        Assert.True(PushMapDataQuery.instance.IsLevelOver());
        game.Hand.Release();
        game.Run(1);
        Assert.Equal(Ready, CardGame.Text);
        Assert.Equal("10 cards", game.WhatIsWrong()); // Otherwise it would tell the first one that does not lie right.
    }
}
