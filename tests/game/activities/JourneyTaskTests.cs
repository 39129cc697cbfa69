/*
 * Proves that each kind of journey task is won by the one move its piles lack, and pays once. A
 * table row holds piles, move and numbers; `All` pairs its target with three limits, and the test
 * finds the row again by target. `Play` writes the task into the level table before it places the
 * piles, so the task is there when play begins. The test then sees no success, makes the move and
 * repeats the checks to catch a second payment.
 */
namespace Pelvane.Tests;

/// <summary>Tests every journey task with every limit, on piles that are one move from success.</summary>
public sealed class JourneyTaskTests : IDisposable
{
    const int Wrenches = 10;

    readonly CardGame game = new();

    public void Dispose() => game.Dispose();

    static PushMapActivityModel Journey => CardGame.Model<PushMapActivityModel>();

    /// <summary>
    /// Each row has piles that lack the task's last card, the move (from, to) that brings it, the task's parameters ("Ts" is the ten of
    /// spades) and the cards that must hop afterwards.
    /// </summary>
    static readonly (PushMapTaskTargetType Target, string Piles, string Move, string Numbers, string Jumps)[] tasks =
    [
        (PushMapTaskTargetType.FinishGame, Position.AlmostWon, "1 F4", "", ""),
        (PushMapTaskTargetType.NumToFoundation, "1: As; 2: 9c; F1: Ac; F2: Ah", "1 F3", "3 1", "As Ac Ah"),
        (PushMapTaskTargetType.CardToFoundation, "1: 2h; 2: 9c; F1: Ac; F2: Ah", "1 F2", "2h", "2h"),
        (PushMapTaskTargetType.ColorToFoundation, "1: As; 2: 9c; F1: Ac; F2: Ah", "1 F3", "2 0 1", "As Ac"),
        (PushMapTaskTargetType.NumToFlip, "1: -9c Qh; 2: Kc; 3: 9s", "1 2", "2 9", "9c 9s"),
        (PushMapTaskTargetType.CardToFlip, "1: -9c Qh; 2: Kc; 3: 9s", "1 2", "9c", "9c"),
        (PushMapTaskTargetType.ColorToFlip, "1: -9c Qh; 2: Kc; 3: 9s; 4: 9h", "1 2", "2 0 9", "9c 9s"),
        (PushMapTaskTargetType.TwoCardsToFoundation, "1: 2h; 2: 9c; F1: Ac; F2: Ah", "1 F2", "2h Ac", "2h Ac"),
        (PushMapTaskTargetType.CountToFoundation, "1: 2h; 2: 9c; F1: Ac; F2: Ah", "1 F2", "3", ""),
        (PushMapTaskTargetType.CountColorToFoundation, "1: 2h; 2: 9c; F1: Ac; F2: Ah", "1 F2", "2 1", "2h Ah"),
        (PushMapTaskTargetType.ClearTableColumn, "1: Qh; 2: Kc; 3: 9s", "1 2", "1", ""),
        (PushMapTaskTargetType.SuitToFlip, "1: -9c Qh; 2: Kc; 3: 9s; W: 2c", "1 2", "3 0", "9c Kc 2c"),
    ];

    /// <summary>
    /// Twelve targets times three limits give 36 cases. Only target and limit are passed on, so a
    /// target may stand in just one row: `Single` would throw on a second.
    /// </summary>
    public static IEnumerable<object[]> All =>
        from task in tasks
        from limit in (PushMapTaskLimitType[])[PushMapTaskLimitType.NoLimit, PushMapTaskLimitType.StepLimit, PushMapTaskLimitType.TimeLimit]
        select new object[] { task.Target, limit };

    [Theory, MemberData(nameof(All))]
    public void The_move_that_was_missing_wins_and_pays_once(PushMapTaskTargetType target, PushMapTaskLimitType limit)
    {
        var task = tasks.Single(task => task.Target == target);
        Play(task.Piles, limit, target, task.Numbers, amount: 10);
        Assert.False(PushMapDataQuery.instance.CheckPushMapLevelSuccess());
        // Runs on the placed piles, before the move. An empty list, as for FinishGame, skips the
        // loop.
        foreach (string card in task.Jumps.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            Assert.True(Counts(card), card);

        string[] move = task.Move.Split(' ');
        CardGame.Move(move[0], move[1]);
        Assert.True(CardGame.Data.isVictory);
        // The move has already won the deal. Running the checks again must leave one completed
        // level and ten wrenches.
        PushMapDataTaskController.instance.CheckPushMapTaskSuccess();
        PushMapDataTaskController.instance.CheckPushMapTaskFailed();
        GameDataController.instance.CheckVictory();
        Assert.Equal((1, Wrenches), (PushMapDataQuery.instance.CurPushMapCompleteLevelCount(), GamePropQuery.instance.Wrenches));
    }

    static bool Counts(string card) =>
        Enum.GetValues<PilesType>().Any(pile => PushMapDataQuery.instance.NeedShakePushMapTaskTargetCard(Position.Card(card), pile))
        && PushMapDataQuery.instance.CheckTargetCard(Position.Card(card));

    void Play(string piles, PushMapTaskLimitType limit, PushMapTaskTargetType target, string numbers, int amount)
    {
        // The limit's amount comes first, then the task's numbers. "3 1" becomes [10, 3, 1], while
        // "2h Ac" becomes 10 and two card numbers, because text that is no integer is looked up as
        // a card.
        int[] param =
        [
            amount,
            .. numbers
                .Split(' ', StringSplitOptions.RemoveEmptyEntries)
                .Select(static n => int.TryParse(n, out int number) ? number : Position.Card(n)),
        ];
        // All rows get the same task, so it does not matter which level is played.
        for (int i = 0; i < Journey.PushMapLevelConfig!.data!.Count; i++)
            (Journey.PushMapLevelConfig.type![i], Journey.PushMapLevelConfig.param![i]) = ([(int)limit, (int)target], param);
        game.Place(piles, GameMode.PushMap);
    }
}
