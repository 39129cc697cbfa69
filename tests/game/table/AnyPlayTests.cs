/*
 * Plays long series of seeded random operations and checks the table whenever it has settled. Both
 * tests give Play an action that runs before each operation and deals or lays cards. Play then
 * lets a RandomPlayer act, waits for rest after three operations of four, and fails with the
 * operation's number and the latest moves.
 */
namespace Pelvane.Tests;

public class AnyPlayTests
{
    [Theory]
    [InlineData(1, false, GameMode.PushMap, 0)]
    [InlineData(2, true, GameMode.Normal, 0)]
    [InlineData(4, false, GameMode.PushMap, .08)]
    [InlineData(5, false, GameMode.Normal, .12)]
    [InlineData(35, true, GameMode.Normal, .08)]
    [InlineData(150, false, GameMode.Normal, .08)]
    public void The_table_always_comes_to_rest_as_the_running_game_lies(int seed, bool draw3, GameMode mode, double extraSeconds)
    {
        using var game = new TableGame(seed, [.. TableGame.Plain(UICfg.GameNewResultPanel, UICfg.GameLosePanel), .. ShowTests.Files])
        {
            ExtraFrameSeconds = extraSeconds,
        };
        CardGame.Model<UserModel>().userData.userSetData[SetType.Draw3] = draw3;
        Play(
            game,
            seed,
            300,
            i =>
            {
                // Deals at operations 0 and 150, and also when the operation before has won the
                // game.
                if (CardGame.Data.isVictory || i % 150 == 0)
                    game.Deal(mode);
            }
        );
    }

    /// <summary>Cards arrive and leave while a long column is still being compressed.</summary>
    [Fact]
    public void So_it_does_with_long_columns()
    {
        using var game = new TableGame(3, TableGame.Plain(UICfg.GameNewResultPanel, UICfg.GameLosePanel));
        Play(
            game,
            3,
            200,
            i =>
            {
                // Column 7 gets 6 cards face down and a run of 13 from king to ace, 19 in all.
                if (i % 10 == 0)
                    game.Lay(
                        "1: -3d -4d -5d -7d -8d Kh Qs Jd Tc 9h 8s; 2: Kc Qd; 3: 7h 6c 5h; 4: 2h; 5: 5c; 7: -2c -4c -6s -7s -8c -9c Ks Qh Jc Td 9s 8h 7c 6d 5s 4h 3c 2d As; W: 3h; S: Ac Ad Ah 2s 3s 4s 6h 9d Th Ts Js Jh Qc Kd"
                    );
            }
        );
    }

    static void Play(TableGame game, int seed, int operations, Action<int> prepare)
    {
        var player = new RandomPlayer(game.Hand, game.Frame, () => game.Table, seed);
        // A fault may stem from an unchecked operation, such as 4 when the check after 5 fails, so
        // the messages list the last eight.
        var done = new List<string>();
        for (int i = 0; i < operations; i++)
        {
            prepare(i);
            done.Add(player.Act());
            if (i % 4 == 0)
                continue; // some come before the last one has settled
            game.Settle();
            if (!CardGame.Data.isVictory && game.WhatIsWrong() is { Length: > 0 } wrong)
                Assert.Fail($"operation {i}: {wrong} after {string.Join(", ", done.TakeLast(8))}\n{CardGame.Text}");
            // FirstOrDefault gives the enum's zero value when every column is a run, so this
            // relies on PilesType.Unknown being zero.
            if (Piles.Tables.FirstOrDefault(static column => !IsRun(CardGame.Cards[column])) is not PilesType.Unknown and var wrongColumn)
                Assert.Fail($"operation {i}: {wrongColumn} is no run after {string.Join(", ", done.TakeLast(8))}\n{CardGame.Text}");
        }
    }

    /// <summary>
    /// Pairs each face-up card with the next one: Kh Qs Jd gives Kh-Qs and Qs-Jd. A column with
    /// fewer than two such cards has no pairs and passes.
    /// </summary>
    static bool IsRun(PileCardData column) =>
        column
            .upCards.Zip(column.upCards.Skip(1))
            .All(static pair => GameCardRuleFunc.instance.IsDiffColorDecrease(pair.First.cardIndexId, pair.Second.cardIndexId));
}
