/*
 * Checks a scrolling list that keeps objects just for the cells near its view and uses them again
 * as the content moves. A test builds a scroll view with one template cell, wraps it in a
 * CustomList and calls InitList, which creates and fills the first cells at once. After that it
 * moves the content directly, through the list or with a finger, and looks at the content's
 * position and at which indices have an object. Content in these views hangs from its upper left
 * corner, so scrolling down makes At.Y grow, except where a test anchors it at the bottom.
 */
namespace Pelvane.Tests;

public class CustomListTests
{
    static readonly Vector2 Middle = new(540, 960);

    readonly List<int> filled = [];

    /// <summary>
    /// Anchor and pivot both sit in the parent's upper left corner, so At is the distance from
    /// there and goes negative downwards. The expected positions below rest on this.
    /// </summary>
    static RectTransform UpperLeft(SceneObject o, Vector2 size)
    {
        var r = (RectTransform)o.Transform;
        r.SetAnchors(new(0, 1));
        r.Pivot = new(0, 1);
        (r.SizeDelta, r.At) = (size, Vector2.Zero);
        return r;
    }

    /// <summary>Creates a scroll view in the middle of the screen whose content holds one cell.</summary>
    static SceneObject View(Vector2 size, Vector2 cell, bool across = false)
    {
        var view = TestWorld.Box(TestWorld.Canvas(), "view", Middle, size);
        var scroll = view.Add<ScrollView>();
        (scroll.Horizontal, scroll.Vertical) = (across, !across);
        scroll.Content = UpperLeft(new SceneObject("content", view.Transform), size);
        var template = new SceneObject("cell", scroll.Content);
        template.Add<Image>();
        UpperLeft(template, cell);
        return view;
    }

    /// <summary>
    /// Records the order in which the list asks for its cells, so tests can tell what was filled
    /// and what was left alone.
    /// </summary>
    void Fill(SceneObject cell, int index) => filled.Add(index);

    /// <summary>
    /// The template stays among the content's children without being a cell of the list, hence the
    /// one taken off.
    /// </summary>
    static int Objects(CustomList list) => list.scrollRect.Content.ChildCount - 1;

    [Fact]
    public void Cells_lie_line_by_line_and_margins_count()
    {
        using var game = new GameWorld();
        var list = new CustomList(View(new(400, 400), new(100, 50)));
        list.InitList(Fill, null, 7, 2, 10, 10, 5, 5);
        // Seven cells in lines of two make four lines. The width is 100 + 10 + 100 = 210, and the
        // height of 250 equals four steps of 50 + 10 and two margins of 5. Cell 3 is second in the
        // second line: 100 + 10 across and 5 + 50 + 10 down.
        Assert.Equal((210, 250), (list.contentWidth, list.contentHeight));
        Assert.Equal(new(110, -65), ((RectTransform)list.GetCellFormIndex(3)!.Transform).At);
        Assert.Equal([0, 1, 2, 3, 4, 5, 6], filled);

        list = new(View(new(400, 400), new(100, 50), across: true));
        list.InitList(Fill, null, 2, 2, horSpacing: 10);
        // When the list runs across, the 2 counts the cells in a column. One column gives 100 + 10
        // = 110, and two columns with a gap between them give 210.
        Assert.Equal(110, list.contentWidth);
        list.InitList(Fill, null, 4, 2, horSpacing: 10);
        Assert.Equal(210, list.contentWidth);
    }

    [Theory]
    [InlineData(15, 15, 1)]
    [InlineData(125, 15, 2)]
    [InlineData(15, 75, 3)]
    [InlineData(115, 15, 0)] // in the gap
    [InlineData(15, 900, 0)]
    public void A_point_leads_to_its_cell(float right, float down, int cell)
    {
        using var game = new GameWorld();
        var list = new CustomList(View(new(230, 400), new(100, 50)));
        list.InitList(Fill, null, 6, 2, 10, 10, 10, 0, 10);
        // The answer counts from 1, and 0 means no cell, unlike GetCellFormIndex, which counts
        // from 0. Columns start at 10 and 120 and lines at 10 and 70, measured from the corner at
        // 300, 900. So 15 across and 75 down is the first cell of the second line, 3, while 115
        // across falls between the columns.
        Assert.Equal(cell, list.JudgeClickItemIndex(new(300 + right, 900 - down), 10, 10, 10, 10, 300, 900, 100, 50));
    }

    [Fact]
    public void The_content_moves_anywhere_until_it_is_stopped()
    {
        using var game = new GameWorld();
        var list = new CustomList(View(new(400, 400), new(400, 100)));
        list.InitList(Fill, null, 30);
        list.StartContentTweenMove(0, 1000, 1);
        game.Run(.5f);
        Assert.Equal(500, list.scrollRect.Content.At.Y, 50f);
        // With the content near 500 the view shows about 500 to 900, so cell 6, at 600 to 700,
        // must have been given an object during the move.
        Assert.NotNull(list.GetCellFormIndex(6));
        list.StopMovement();
        game.Run(1);
        Assert.Equal(500, list.scrollRect.Content.At.Y, 50f);
    }

    [Fact]
    public void A_list_that_returns_from_beyond_its_start_within_a_frame_fills_its_whole_view()
    {
        using var game = new GameWorld();
        var list = new CustomList(View(new(400, 400), new(400, 100)));
        list.InitList(Fill, null, 30);
        list.scrollRect.Elastic = false;
        game.Run(.1f);
        list.MoveToPos(0, 300, 0);
        // MoveToPos turns the sign round, so 300 puts the content at -300. The view of 400 then
        // reaches only 100 into the list, and cell 3, which starts at 300, has no object. Once the
        // scroll view has pulled the content back to 0 the cell is in view again, and the list
        // must notice that jump.
        Assert.Null(list.GetCellFormIndex(3));
        game.Run(.1f);
        Assert.Equal(0, list.scrollRect.Content.At.Y);
        Assert.NotNull(list.GetCellFormIndex(3));
    }

    [Fact]
    public void A_thousand_rows_are_a_handful_of_objects_and_scrolling_makes_no_garbage()
    {
        using var game = new GameWorld();
        var view = View(new(400, 800), new(400, 100));
        var row = view.Get<ScrollView>()!.Content.Child(0);
        new SceneObject("button", row).Add<ScaleAniBtn_Zanth_Zanth>().Object.Add<RowLayout>().Object.Add<Image>();
        var label = new SceneObject("label", row.Child(0)).Add<Text>();
        (label.Value, label.Object.Add<FitSize>().Height) = ("Row", false);
        var list = new CustomList(view);
        list.InitList(static (_, _) => { }, view, 1000);
        game.Frame(5);
        Assert.Equal(9, Objects(list)); // eight, and the one that touches the edge
        Assert.Null(list.GetCellFormIndex(20));

        var scroll = view.Get<ScrollView>()!;
        void Scroll(int way)
        {
            for (int i = 0; i < 200; i++)
            {
                // A step of 97 against rows of 100 lets the rows meet the edge at ever different
                // offsets. 200 steps cover 19,400, or 194 rows.
                scroll.Content.At += new Vector2(0, way);
                game.Frame();
            }
        }
        // The first round trip is not measured. It lets the list create its objects and buffers,
        // so that the second shows what scrolling itself allocates: at most 16 bytes a frame on
        // average over 400 frames.
        Scroll(97);
        Scroll(-97);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Scroll(97);
        Scroll(-97);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 400 * 16);
        Assert.InRange(Objects(list), 9, 10);
        Assert.NotNull(list.GetCellFormIndex(0));
    }

    [Theory]
    [InlineData(0, 500, 500)]
    [InlineData(0, 99_999, 600)]
    [InlineData(0, -40, -40)]
    [InlineData(1, 300, 300)]
    public void Moving_stops_at_the_far_end(float duration, float to, float expected)
    {
        using var game = new GameWorld();
        var view = View(new(400, 400), new(100, 100));
        // Ten cells of 100 in a view of 400 put the far end at 600, so 99,999 stops there. The
        // near end has no such stop, and -40 stays -40.
        view.Get<ScrollView>()!.Enabled = false; // its elastic end would pull back
        var list = new CustomList(view);
        list.InitList(Fill, null, 10);
        bool done = false;
        list.MoveToPos(0, -to, duration, _ => done = true, view);
        // With a duration of 0 the move and its callback are over before MoveToPos returns.
        // Otherwise the callback has to wait for the end of the move.
        if (duration > 0)
        {
            Assert.False(done);
            game.Run(duration + .1f);
        }
        Assert.True(done);
        Assert.Equal(expected, list.scrollRect.Content.At.Y, .01f);
        Assert.NotNull(list.GetCellFormIndex(Math.Max(0, (int)expected / 100)));
    }

    [Fact]
    public void A_list_filled_anew_may_stay_where_it_was_and_uses_its_objects_again()
    {
        using var game = new GameWorld();
        var view = View(new(400, 400), new(400, 100));
        var list = new CustomList(view);
        list.InitList(Fill, view, 50);
        list.MoveTo(20, 0);
        list.InitList(Fill, view, 22, moveToTop: false);
        // The content stood at 2000, but 22 rows are 2200 high and a view of 400 can go no further
        // than 2200 - 400 = 1800.
        Assert.Equal(1800, list.scrollRect.Content.At.Y);
        Assert.True(Objects(list) <= 12);
        // Index 22 is one past the last and yields zero. Index 21 yields the cell's own place,
        // -2100, although the content cannot scroll that far.
        Assert.Equal(Vector2.Zero, list.MoveTo(22));
        Assert.Equal(new(0, -2100), list.MoveTo(21, 0));

        filled.Clear();
        list.refreshCell();
        // At 1800 the view shows cells 18 to 21. Cell 17 ends exactly at that edge and is kept as
        // well.
        Assert.Equal([17, 18, 19, 20, 21], filled);
        view.Destroy();
        filled.Clear();
        list.refreshCell();
        Assert.Empty(filled);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(10, -750)]
    [InlineData(29, -2600)]
    public void A_list_that_grows_upwards_opens_at_a_cell_and_rests_there(int index, float expected)
    {
        using var game = new GameWorld();
        var view = View(new(400, 400), new(400, 100));
        var content = view.Get<ScrollView>()!.Content;
        foreach (var r in new[] { content, (RectTransform)content.Child(0) })
        {
            r.SetAnchors(Vector2.Zero);
            r.Pivot = Vector2.Zero;
        }
        var list = new CustomList(view);
        list.InitList(Fill, view, 30, isReverse: true);
        list.ForceCellToViewMiddle(index, 0);
        // The content grows upwards from its lower left corner, so scrolling on makes At.Y
        // negative. Index 29 is held at the end, 3000 - 400 = 2600. At -750 the view covers 750 to
        // 1150, which includes cell 10 at 1000 to 1100.
        Assert.Equal(expected, content.At.Y);
        game.Run(1);
        Assert.Equal(expected, content.At.Y);
        Assert.NotNull(list.GetCellFormIndex(index));
    }

    [Fact]
    public void After_a_fling_across_a_cell_settles_at_the_edge_once()
    {
        using var game = new GameWorld();
        var hand = new Hand(game.Frame);
        var view = View(new(400, 100), new(100, 100), across: true);
        var common = view.Add<CommonScrollRect>();
        common.isNeedShowButton = true;
        common.rightBtn = TestWorld.Box(TestWorld.Canvas(1), "right", new(100, 100), new(100, 100)).Add<ScaleAniBtn_Zanth_Zanth>();
        common.leftBtn = TestWorld.Box(TestWorld.Canvas(1), "left", new(300, 100), new(100, 100)).Add<ScaleAniBtn_Zanth_Zanth>();
        common.OnCommonScrollRectInit(Fill, 20, 2, horSpacing: 10);
        // It opens at cell 2, and a step is a cell of 100 and a gap of 10: 2 * 110 = 220.
        Assert.Equal(-220, common.ScrollRect.Content.At.X);
        game.Run(1);

        hand.Drag(Middle, Middle - new Vector2(150, 0), 20);
        game.Run(6);
        float at = common.ScrollRect.Content.At.X;
        Assert.True(at < -300);
        Assert.Equal(0, MathF.Abs(at % 110), .01f);
        // Settling belongs to the end of a fling. Content that is moved by code afterwards must
        // stay 30 off the step and not be drawn back.
        common.ScrollRect.Content.At = new(at - 30, common.ScrollRect.Content.At.Y);
        game.Run(1);
        Assert.Equal(at - 30, common.ScrollRect.Content.At.X);

        hand.Tap(new(100, 100));
        game.Run(1);
        Assert.Equal(-330, common.ScrollRect.Content.At.X, .01f);
        Assert.True(common.rightBtn.Interactable);
        common.UpdateCurView(0);
        game.Frame();
        Assert.False(common.leftBtn.Interactable);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_view_that_passes_drags_on_scrolls_as_before_afterwards(bool across)
    {
        using var game = new GameWorld();
        var hand = new Hand(game.Frame);
        var outer = View(new(800, 800), new(100, 100), !across).Get<ScrollView>()!;
        // Content larger than its view in both directions leaves either scroll view free to move,
        // so a still one is still because of the drag's direction.
        outer.Content.SizeDelta = new(3000, 3000);
        var inner = View(new(400, 400), new(100, 100), across).Get<ScrollView>()!;
        inner.Transform.SetParent(outer.Content);
        inner.Content.SizeDelta = new(3000, 3000);
        var pass = inner.Object.Add<UIDragEventPass>();
        (pass.Parent, pass.m_direction) = (
            outer.Object,
            across ? UIDragEventPass.Direction.Horizontal : UIDragEventPass.Direction.Vertical
        );

        var away = across ? new Vector2(5, 200) : new Vector2(-200, 5);
        // The drag goes against the inner view's own direction, with 5 units of stray movement
        // along it. The outer view must take it whole, and the inner one must have its direction
        // flags back when the drag is over.
        hand.Drag(Middle, Middle + away);
        Assert.True(outer.Content.At.Length() > 150);
        Assert.Equal(Vector2.Zero, inner.Content.At);
        Assert.Equal((across, !across), (inner.Horizontal, inner.Vertical));
    }

    [Fact]
    public void A_moved_row_is_put_back_through_its_record()
    {
        using var game = new GameWorld();
        var list = new CustomList(View(new(400, 400), new(400, 100)));
        list.InitList(Fill, null, 20);
        var row = (RectTransform)list.GetCellFormIndex(2)!.Transform;
        row.At = new(30, 0);
        foreach (var record in list.cellList)
            record.ResetPosition();
        Assert.Equal(new(0, -200), row.At);
    }
}
