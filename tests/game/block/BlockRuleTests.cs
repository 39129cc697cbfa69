/*
 * Checks the block puzzle's rules directly on models kept in memory, with no panels or pointer.
 * Most tests write a board as text, which Level turns into a level layout and Board loads into a
 * fresh model, so no test sees another's cells. Piece then makes what is placed or measured on
 * that board. Clearing follows a fixed order: CheckCanMergeBlock finds full lines, BeginClear
 * starts the clear, and only then come ClearMergeBlockData and AddScore. The remaining tests check
 * packed record words and generated levels.
 */
using Newtonsoft.Json;

namespace Pelvane.Tests;

public class BlockRuleTests
{
    /// <summary>Reads rows of cells from the top down into a level whose lowest row is y = 0. "#" is filled and "x" blocked.</summary>
    internal static BlockLevelData Level(string rows, int targetScore = 10_000)
    {
        // Cells that the text leaves out stay 0, which is free, so short rows, missing upper rows
        // and an empty string are all valid input. Reversing the rows puts the last one at y = 0:
        // in ".# ..", the filled cell is x = 1, y = 1, stored at index 9.
        var layout = new int[BlockGameDef.CellCount];
        foreach (var (y, row) in rows.Split(' ').Reverse().Index())
        foreach (var (x, cell) in row.Index())
            layout[x + 8 * y] = cell switch
            {
                '#' => (int)BlockColor.green,
                'x' => -1,
                'P' => 1017,
                _ => 0,
            };
        return new() { levelConfig = JsonConvert.SerializeObject(layout), targetScore = targetScore };
    }

    static BlockModel Board(string rows)
    {
        var model = new BlockModel(BlockStorage.Memory, new(1));
        model.SetCurBlockLevelData(Level(rows));
        return model;
    }

    /// <summary>
    /// The first index of the shape array is x and the second is y, so { 1 }, { 1 } is a bar lying
    /// flat, two cells wide.
    /// </summary>
    static BlockBoardInfo Piece(BlockModel model, int[,] shape) =>
        model.CreateBlockBoardData(BlockBoardType.Style1, shape, [BlockColor.red]);

    /// <summary>
    /// One to four lines are worth 10, 20, 60 and 120 before the combo multiplies them. The bonus
    /// is added after that: two lines at combo 3 give 20 * 3 + 300 = 360.
    /// </summary>
    [Theory]
    [InlineData(1, 1, false, 10), InlineData(2, 1, false, 20), InlineData(3, 1, false, 60), InlineData(4, 1, false, 120)]
    [InlineData(1, 3, false, 30), InlineData(4, 2, false, 240), InlineData(2, 3, true, 360)]
    public void Lines_score_times_the_combo_and_an_empty_board_adds_300(int lines, int combo, bool emptiesBoard, int score)
    {
        // The extra row with a single filled cell never becomes full, so it survives the clear and
        // withholds the bonus for an empty board.
        var model = Board((emptiesBoard ? "" : "#....... ") + string.Join(' ', Enumerable.Repeat("########", lines)));
        // The score multiplies by one more than the count set here, hence the subtraction.
        model.ComboCount.Value = combo - 1;
        Assert.True(model.CheckCanMergeBlock(BlockTag.normal));
        model.BeginClear();
        model.ClearMergeBlockData();
        model.AddScore();
        Assert.Equal(score, model.TotalScore.Value);
    }

    /// <summary>
    /// The piece at (0, 0) completes the left column and the bottom row together. In the second
    /// case the row ends in a blocked cell, so only the column counts.
    /// </summary>
    [Theory]
    [InlineData("# # # # # # # .#######", 2)]
    [InlineData("# # # # # # # .######x", 1)]
    public void Crossing_lines_both_count_unless_one_has_a_blocked_cell(string rows, int lines)
    {
        var model = Board(rows);
        model.PlaceToTarget(
            Piece(
                model,
                new[,]
                {
                    { 1 },
                }
            ),
            new(0, 0),
            BlockTag.normal
        );
        model.CheckCanMergeBlock(BlockTag.normal);
        model.BeginClear();
        Assert.Equal(lines, model.mergedColAndRowCount);
    }

    /// <summary>
    /// The flat bar covers x and x + 1. From (0, 0) it hits the filled cell, from (3, 0) the
    /// blocked one, and from (7, 0) it runs off the right edge.
    /// </summary>
    [Theory]
    [InlineData(2, 0, true), InlineData(6, 7, true)]
    [InlineData(0, 0, false), InlineData(3, 0, false), InlineData(7, 0, false), InlineData(-1, 1, false), InlineData(0, 8, false)]
    public void A_piece_fits_only_on_free_cells_of_the_board(int x, int y, bool fits)
    {
        var model = Board(".#..x...");
        Assert.Equal(
            fits,
            model.CheckCanPlaceToTarget(
                Piece(
                    model,
                    new[,]
                    {
                        { 1 },
                        { 1 },
                    }
                ),
                new(x, y)
            )
        );
    }

    [Fact]
    public void A_corner_is_snug_only_around_a_filled_cell_and_a_bar_only_beside_one()
    {
        // The filled cell at (1, 1) sits exactly in the notch of the corner when that lies at (0,
        // 0).
        var model = Board(".# ..");
        var corner = Piece(
            model,
            new[,]
            {
                { 1, 1 },
                { 1, 0 },
            }
        ).Shape;
        var bar = Piece(
            model,
            new[,]
            {
                { 1 },
                { 1 },
            }
        ).Shape;
        Assert.Equal([new(0, 0)], model.Grid.GetAllVisibleBlockPos(corner));
        Assert.Equal([new(0, 0), new(0, 2), new(1, 0), new(1, 2), new(2, 1)], model.Grid.GetAllVisibleBlockPos(bar));
    }

    [Theory]
    [InlineData("### #.# ###", 0, 1)] // The ring's box encloses the piece, which takes its one region away.
    [InlineData("..#. .... #...", 0, 7)]
    [InlineData("....#.#.", 1, 1)]
    [InlineData("...##...", 0, 0)]
    public void Holes_are_counted_inside_each_quadrant(string rows, int regions, int cells) =>
        Assert.Equal((regions, cells), Board(rows).Grid.FindHoles(new(1, 1, 1), new(0, 0)));

    /// <summary>
    /// Each combo step above 2 moves 10 points from the first weight, half to each of the others.
    /// Combo 5 moves 30, giving 50, 35 and 15. Combo 20 would move 180, but only the 80 available
    /// can go, so the sum stays 100.
    /// </summary>
    [Theory]
    [InlineData(2, 80, 20, 0), InlineData(5, 50, 35, 15), InlineData(20, 0, 60, 40)]
    public void A_long_combo_shifts_weight_to_the_harder_strategies(int combo, int normal, int middle, int hard)
    {
        var model = new BlockModel(BlockStorage.Memory, new(1));
        var level = Level("");
        level.strategy = [80, 20, 0];
        model.SetCurBlockLevelData(level);
        model.SetCurLevelStrategyRateByCombo(combo, new() { strategyChangeCombo = 2, strategyChangeCount = 10 });
        Assert.Equal([normal, middle, hard], model.curLevelStrategyRates);
    }

    [Theory]
    [InlineData(true, 0), InlineData(false, 3)]
    public void A_combo_survives_a_set_without_a_clear_only_if_that_set_had_no_chance(bool couldClear, int combo)
    {
        var model = Board("#");
        var dealer = new RefreshBlockContext(model);
        model.ComboCount.Value = 3;
        model.NeedClearCombo.Value = false;
        dealer.RefreshNewBlockBoardsByBlockBoardInfos(new([], couldClear, strategy: 0));
        // The second deal settles the combo, using what the first deal stored about whether its
        // set could clear.
        dealer.RefreshNewBlockBoards([]);
        Assert.Equal(combo, model.ComboCount.Value);
    }

    [Fact]
    public void The_sweep_covers_every_cell_with_its_fuller_line()
    {
        // The 0 is the y of the bottom row, and the 7 is the x of the right-hand column. Together
        // these two lines cover all five filled cells.
        var (columns, rows) = Board(".......# .......# ###.....").GetResidueCol();
        Assert.Equal([0], columns);
        Assert.Equal([7], rows);
    }

    [Fact]
    public void Record_words_have_their_fields_in_the_agreed_bits()
    {
        Assert.Equal(1600, BlockUtils.WriteBlockLevelInfo(0, [100, 0, 0]));
        Assert.Equal(1602, BlockUtils.WriteBlockLevelInfo(2, [100, 0, 0]));
        // Each target takes five bits, lowest first: 3 + (5 << 10) = 5123. Reading returns six
        // entries although five were written.
        Assert.Equal(5123, BlockUtils.WriteBlockCollectTarget([3, 0, 5, 0, 0]));
        Assert.Equal([3, 0, 5, 0, 0, 0], BlockUtils.GetBlockCollectTarget(5123));
        var move = new PlayerBlockOperationData(BlockOperationType.normal, BlockBoardType.Style5, new(3, 6), index: 2, duration: 12);
        // The sum is 160 for the style, 2 << 11 for the index, 3 << 14 for x, 6 << 18 for y and 12
        // << 22 for the duration.
        Assert.Equal(51957920, BlockUtils.WriteBlockOperationInfo(move));
        Assert.Equal(move, BlockUtils.GetPlayerBlockOperationData(51957920));
        // A duration of 1023 fills the top ten bits and makes the word negative, so reading it
        // must not carry the sign down.
        Assert.Equal(1023, BlockUtils.GetPlayerBlockOperationData(1 + (1023 << 22)).duration);
        var gem = new BlockInfo
        {
            blockColor = 4,
            blockType = 1,
            blockTypeChildInfo = 4,
        };
        Assert.Equal(2134052, BlockUtils.WriteBlockBoardRefreshInfo(gem, new(1, 2)));
        Assert.Equal(81, BlockUtils.WriteBlockBoardRefreshIndex(slot: 1, canMerge: true, strategy: 2));
    }

    [Fact]
    public void Random_levels_are_valid_and_never_guides()
    {
        var param = JsonConvert
            .DeserializeObject<BlockParamConfig>(File.ReadAllText(SourceContent.PathOf("configs/BlockParamConfig.json")))!
            .data[1];
        param.randomLevelTypeProb = [20, 40, 40];
        var maker = new RandomBlockLevel(param, new(1));
        var levels = Enumerable.Range(0, 300).Select(index => maker.CreateRandomLevel(index).Level).ToList();
        Assert.Empty(levels.SelectMany(static level => level.FindFaults()));
        // Equality here also demands that both types occur among the 300 levels, not merely that
        // no other type does.
        Assert.Equal([BlockLevelType.Normal, BlockLevelType.Collect], levels.Select(static level => level.Type).Distinct().Order());
        Assert.All(levels, static level => Assert.Equal(level.Type == BlockLevelType.Collect, level.ReadLayout()!.Max() > 1000));
    }
}
