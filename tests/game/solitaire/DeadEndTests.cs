namespace Pelvane.Tests;

public sealed class DeadEndTests : IDisposable
{
    readonly GameWorld world = new();
    static GameCardRuleFunc Rules => GameCardRuleFunc.instance;

    public void Dispose() => world.Dispose();

    internal static string Text(HintData hint) =>
        hint.hintType == HintType.Draw
            ? "draw"
            : $"{Position.Name(hint.fromPileType)}>{Position.Name(hint.targetPileType)}×{hint.hintCardCount}";

    /// <summary>Each row gives a position, its hints in order, and whether the game goes on with draw one and with draw three.</summary>
    [Theory]
    [InlineData("1: 2h; F1: Ah", "1>F1×1", true, true)]
    [InlineData("1: -2c 8h; 2: 9s", "1>2×1", true, true)]
    [InlineData("1: -2c Kh Qs; 2: 5d; 4: 5h; 5: 5c; 6: 5s; 7: 4s", "1>3×2 7>2×1", true, true)]
    [InlineData("1: 8h 7s; 2: -3c 9s; 3: -4c 2c", "1>2×2", true, true)] // empties a column
    [InlineData("1: Kh Qs; 2: -2c 4h", "", false, false)] // a king would only change places
    // Moving part of a run between equal cards does not help.
    [InlineData("1: -2c 9s 8h; 2: -3c 9c; 3: -4c 5d", "", false, false)]
    // Moving part of a run helps when the card below it can go to its foundation.
    [InlineData("1: -4c 9s 8h; 2: -3c 9c; F1: As 2s 3s 4s 5s 6s 7s 8s", "1>2×1", true, true)]
    // The card below it may not be freed at the cost of another that can go there now.
    [InlineData("1: 4c; 2: 5h 4s 3d; F1: Ac 2c 3c; F2: As 2s 3s", "1>F1×1", true, true)]
    // A seven comes down from its foundation so that the six can move.
    [InlineData("1: -2c 6h; 2: -3c 8d; F1: As 2s 3s 4s 5s 6s 7s", "F1>2×1", true, true)]
    // The stock still holds a card that fits.
    [InlineData("1: -2c 9s; S: 5h 8h 4c", "draw", true, false)]
    [InlineData("1: -2c 9s; S: 8h 5h 4c", "draw", true, true)]
    [InlineData("1: -2c 9s; S: 5h 6h 4c", "draw", false, false)]
    // An older card of the waste comes up again on the next pass through the stock.
    [InlineData("1: -2c 9s; W: 8h 5h", "draw", true, false)]
    [InlineData("1: -2c 9s; W: 5h 8h", "W>1×1", true, true)]
    // With five cards in the stock and four in the waste, draw three brings only some of them to the top.
    [InlineData("1: -2c 9s; S: 3c 5c 6c 7c 4c; W: 8h 3s 5s 6s", "draw", true, false)]
    [InlineData("1: -2c 9s; S: 3c 5c 6c 7c 4c; W: 3s 8h 5s 6s", "draw", true, false)]
    [InlineData("1: -2c 9s; S: 3c 5c 6c 7c 4c; W: 3s 5s 8h 6s", "draw", true, true)]
    [InlineData("1: -2c 9s; S: 3c 5c 8h 7c 4c; W: 3s 5s 6s 4s", "draw", true, true)]
    public void The_game_knows_its_dead_ends(string piles, string hints, bool goesOn, bool goesOnInThrees)
    {
        var position = Position.Of(piles);
        Assert.Equal(hints, string.Join(' ', Rules.GetAllHintData(position).Select(Text)));
        Assert.Equal((goesOn, goesOnInThrees), (Rules.HasValidStep(position, false).found, Rules.HasValidStep(position, true).found));
        Assert.Equal(Position.Text(Position.Of(piles)), Position.Text(position));
    }

    [Fact]
    public void Cards_come_down_from_the_foundations_in_the_right_order()
    {
        var position = Position.Of(
            "1: -2c 6h; 2: -3c 9d; 3: -4c 8h; F1: As 2s 3s 4s 5s 6s 7s 8s; F2: Ac; F3: Ah 2h 3h; F4: Ad 2d 3d 4d 5d"
        );
        var (found, plan) = Rules.HasValidStep(position, false);
        Assert.True(found);
        Assert.Equal(
            ["移动 ♠8 from Foundation1 to Table2", "移动 ♠7 from Foundation1 to Table3", "移动 ♥6 from Table1 to Table3"],
            plan.Select(step => step.ToString())
        );
        Assert.Empty(new MoveCardSolver().Solve(position, new("1")));
    }

    /// <summary>Neither the seven nor the six of spades in the waste finds a place before the diamonds have come down.</summary>
    [Fact]
    public void Cards_also_come_down_for_one_of_the_stock()
    {
        var position = Position.Of(
            "1: Kc Qd Js Th 9c 8h 7c 6h 5s; 2: Ks Qh; 3: Kh Qs Jh Ts 9h 8c 7h 6c 5h 4s; 4: Kd Qc Jd Tc 9d 8s; 5: 3s; 6: -As -Jc Td 9s; 7: 2s; F1: Ad 2d 3d 4d 5d 6d 7d 8d; F2: Ah 2h 3h 4h; F3: Ac 2c 3c 4c 5c; W: 7s 6s"
        );
        Assert.Equal("draw", string.Join(' ', Rules.GetAllHintData(position).Select(Text)));
        Assert.Equal(
            ["移动 ♦8 from Foundation1 to Table6", "移动 ♦7 from Foundation1 to Table4"],
            Rules.HasValidStep(position, false).steps.Select(static step => step.ToString())
        );
    }

    /// <summary>The red aces lie buried for good, but three more spades can go home, as the task may ask.</summary>
    [Fact]
    public void A_task_may_be_done_in_a_game_that_is_lost()
    {
        var position = Position.Of(
            "1: Kc Qh Jc Th 9c 8h; 2: -Ks Kd Qs Jd Ts; 3: -Js -Tc 8d 7s 6h; 4: -Ah -Ad -4h 2d; 5: -5h -7h -9h -Jh 2h; 6: -Kh -4d -5d -6d -7d 3h; 7: -Td -Qd -Qc -9d -8c 3d; S: 9s 8s; F1: As 2s 3s 4s 5s 6s; F2: Ac 2c 3c 4c 5c 6c 7c"
        );
        Assert.False(Rules.HasValidStep(position, false).found);
        var (found, plan) = Rules.HasValidStep(position, false, hasTask: true);
        Assert.True(found);
        Assert.Equal(["移动 ♣7 from Foundation2 to Table1", "移动 ♥6 from Table3 to Table1"], plan.Select(static step => step.ToString()));
    }

    [Theory]
    [InlineData("3: 9s; F2: Ah; W: 8h; S: 2c", "")]
    [InlineData("3: 9s; W: 8h; S: 2c 3c", "W>3×1")]
    [InlineData("3: 3s; F2: Ah; W: 2h; S: 2c 3c", "W>3×1")] // a table rather than the foundation
    [InlineData("F2: Ah; W: 2h; S: 2c 3c", "W>F2×1")]
    [InlineData("W: 2h; S: 2c 3c", "")]
    public void After_a_fruitless_way_through_the_stock_the_waste_is_hinted_at(string piles, string expected)
    {
        var position = Position.Of(piles);
        Assert.Empty(Rules.GetWasteHintDatas(position));
        GameArchitecture.Interface.GetModel<GameModel>().isFlopOnce.Value = true;
        Assert.Equal(expected, string.Join(' ', Rules.GetWasteHintDatas(position).Select(Text)));
    }
}
