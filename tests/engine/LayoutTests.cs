using System.Numerics;

namespace Pelvane.Tests;

public class LayoutTests
{
    /// <summary>
    /// Creates a 500 × 300 layout group with its upper left corner at (0, 0), holding boxes of these widths and a height of 50.
    /// </summary>
    static T Group<T>(params float[] widths)
        where T : LayoutGroup, new()
    {
        var group = new SceneObject("group", TestWorld.Canvas().Transform).Add<T>();
        group.Rect.Pivot = new(0, 1);
        group.Rect.SizeDelta = new(500, 300);
        group.Transform.Position = Vector3.Zero;
        foreach (float width in widths)
            ((RectTransform)new SceneObject("box", group.Transform).Transform).SizeDelta = new(width, 50);
        return group;
    }

    static string Places(LayoutGroup group)
    {
        var text = new List<string>();
        Span<Vector3> c = stackalloc Vector3[4];
        foreach (var child in group.Transform.Children)
        {
            ((RectTransform)child).GetWorldCorners(c);
            text.Add($"{c[1].X:0},{MathF.Round(-c[1].Y) + 0f:0} {c[2].X - c[1].X:0}x{c[1].Y - c[0].Y:0}");
        }
        return string.Join(" | ", text);
    }

    [Fact]
    public void A_row_closes_up_when_one_is_hidden_and_follows_its_spacing()
    {
        using var world = new TestWorld();
        var row = Group<RowLayout>(100, 60, 40);
        row.AlignX = AlignX.Center;
        row.AlignY = AlignY.Middle;
        row.Spacing = 10;
        world.Frame();
        Assert.Equal("140,125 100x50 | 250,125 60x50 | 320,125 40x50", Places(row));
        row.Transform.Child(1).Object.SetActive(false);
        row.Spacing = -20;
        world.Frame();
        Assert.Equal("190,125 100x50", Places(row).Split(" | ")[0]);
        Assert.Equal("270,125 40x50", Places(row).Split(" | ")[2]);
    }

    [Fact]
    public void Who_grows_takes_what_is_left_and_who_is_left_out_stays()
    {
        using var world = new TestWorld();
        var column = Group<ColumnLayout>(100, 100, 100);
        column.Padding = new(10);
        column.Fills = true;
        var grower = column.Transform.Child(1).Object.Add<LayoutItem>();
        var outsider = column.Transform.Child(2).Object.Add<LayoutItem>();
        grower.Grow = 1;
        outsider.IsLeftOut = true;
        world.Frame();
        string stays = Places(column).Split(" | ")[2];
        Assert.Equal($"10,10 480x50 | 10,60 480x230 | {stays}", Places(column));
        outsider.Enabled = false;
        world.Frame();
        Assert.Equal("10,10 480x50 | 10,60 480x180 | 10,240 480x50", Places(column));
    }

    [Fact]
    public void A_grid_breaks_its_lines()
    {
        using var world = new TestWorld();
        var grid = Group<GridLayout>(1, 1, 1, 1);
        grid.Cell = new(150, 80);
        grid.Spacing = new(20, 10);
        grid.AlignX = AlignX.Center;
        world.Frame();
        Assert.Equal("5,0 150x80 | 175,0 150x80 | 345,0 150x80 | 175,90 150x80", Places(grid));
        grid.Columns = 2;
        grid.AlignX = AlignX.Left;
        world.Frame();
        Assert.Equal("0,0 150x80 | 170,0 150x80 | 0,90 150x80 | 170,90 150x80", Places(grid));
    }

    [Fact]
    public void What_moves_by_itself_is_left_alone_until_something_changes_or_a_rebuild_is_asked()
    {
        using var world = new TestWorld();
        var row = Group<RowLayout>(100, 100);
        world.Frame();
        var first = row.Transform.Child(0);
        first.LocalPosition += new Vector3(0, 40, 0);
        world.Frame(3);
        Assert.StartsWith("0,-40", Places(row));
        Engine.Layout.Rebuild(row.Object);
        Assert.StartsWith("0,0", Places(row));

        row.Enabled = false;
        row.Spacing = 50;
        world.Frame();
        Assert.EndsWith("100,0 100x50", Places(row));
    }

    [Fact]
    public void A_pill_grows_with_the_words_in_it_within_one_frame()
    {
        using var world = new TestWorld();
        var pill = Group<RowLayout>(40);
        pill.Padding = new(20, 5, 20, 5);
        pill.Spacing = 8;
        pill.Object.Add<FitSize>();
        var text = new SceneObject("text", pill.Transform).Add<Text>();
        text.Object.Add<FitSize>();
        foreach (var words in new[] { "3", "1,240", "Belohnung abholen" })
        {
            text.Value = words;
            world.Frame();
            Assert.Equal(text.Preferred().X + 88, pill.Rect.Width, .01f);
        }
        long before = GC.GetAllocatedBytesForCurrentThread();
        world.Frame(100);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void Words_give_way_where_a_row_has_no_room_and_pictures_do_not()
    {
        using var world = new TestWorld();
        var row = Group<RowLayout>(56, 100);
        row.AlignX = AlignX.Center;
        row.Spacing = 10;
        var text = row.Transform.Child(1).Object.Add<Text>();
        text.Object.Add<LayoutItem>().Fits = true;
        foreach (var (words, widest) in new[] { ("Go", 60f), ("Geschwindigkeitsbegrenzung aufheben", 434f) })
        {
            text.Value = words;
            world.Frame();
            Assert.Equal(Math.Min(text.Preferred().X, 434), text.Rect.Width, .01f);
            Assert.InRange(text.Rect.Width, 1, widest);
            Assert.Equal(250, (text.Rect.Width + 66) / 2 + row.Transform.Child(0).LocalPosition.X - 28, .01f); // The pair is centred.
        }
    }

    [Fact]
    public void A_row_that_grows_is_never_lower_than_it_was_made()
    {
        using var world = new TestWorld();
        var row = Group<RowLayout>(92, 200);
        row.Rect.Height = 128;
        var fit = row.Object.Add<FitSize>();
        fit.Width = false;
        fit.Grows = true;
        var text = row.Transform.Child(1).Object.Add<Text>();
        text.Rect.AnchorMin = new(0, 0);
        text.Rect.AnchorMax = new(0, 1);
        text.Rect.SizeDelta = new(200, 0);
        foreach (
            var (words, lines) in new[]
            {
                ("Short", 1),
                ("One two three four five six seven eight nine ten eleven twelve", 5),
                ("Short", 1),
            }
        )
        {
            text.Value = words;
            world.Frame();
            Assert.Equal(Math.Max(128, text.Preferred(200).Y), row.Rect.Height, .01f);
            Assert.Equal(lines > 1, row.Rect.Height > 128);
        }
    }

    [Fact]
    public void A_wide_window_gives_objects_their_other_place_and_back()
    {
        using var world = new TestWorld();
        var row = (RectTransform)TestWorld.Box(TestWorld.Canvas(), "row", default, new(900, 100)).Transform;
        (row.AnchorMin, row.AnchorMax, row.At) = (new(.5f, 0), new(.5f, 0), new(0, 80));
        var place = row.Object.Add<WidePlace>();
        (place.Anchor, place.Pivot, place.Size, place.At) = ("right middle", "1 0.5", "200 700", "-20 0");
        var upright = row.Area;
        var foot = row.LocalPosition;

        Engine.Resize(new(1920, 1080));
        Assert.Equal(new Rect(-200, -350, 200, 700), row.Area);
        Assert.Equal(3413 / 2f - 20, row.LocalPosition.X);

        // A copy that is made in a wide window knows its upright place too.
        var copy = row.Object.Instantiate(row.Parent);
        row.At = new(300, 0);
        Engine.Resize(new(2000, 1080)); // A tween that moves it goes on while the window stays wide.
        Assert.Equal(300, row.At.X);

        Engine.Resize(new(1080, 1080));
        foreach (var r in (RectTransform[])[row, (RectTransform)copy.Transform])
        {
            Assert.Equal(upright, r.Area);
            Assert.Equal(foot, r.LocalPosition);
        }
    }

    [Theory, InlineData(1000, 940, 0), InlineData(1260, 1000, 2500)]
    public void A_footer_takes_no_object_to_its_wide_place(int width, int height, float from)
    {
        using var world = new TestWorld();
        Engine.Resize(new(width, height));
        var row = (RectTransform)TestWorld.Box(TestWorld.Canvas(), "row", default, new(900, 100)).Transform;
        row.Object.SetActive(false);
        var place = row.Object.Add<WidePlace>();
        (place.From, place.Size) = (from, "200 700");
        row.Object.SetActive(true);

        Engine.ReserveFooter(104);
        world.Frame();
        Assert.True(Engine.Screen.Width > Math.Max(from, 2100));
        Assert.Equal(900, row.Width);
    }

    [Fact]
    public void A_rectangle_fills_its_parent_up_to_its_greatest_width()
    {
        using var world = new TestWorld();
        var middle = (RectTransform)new SceneObject("middle", TestWorld.Canvas().Transform).Transform;
        middle.Stretch();
        middle.Object.Add<MaxWidth>().Limit = 3413;
        List<float> widths = [];
        foreach (int width in (int[])[2520, 1080, 1440])
        {
            Engine.Resize(new(width, 1080));
            widths.Add(middle.Width);
        }
        Assert.Equal([3413, 1920, 2560], widths);
    }

    [Fact]
    public void A_choice_follows_the_window_and_what_it_missed_while_hidden()
    {
        using var world = new TestWorld();
        var panel = new SceneObject("panel", TestWorld.Canvas().Transform);
        SceneObject below = new("below", panel.Transform),
            beside = new("beside", panel.Transform);
        panel.SetActive(false);
        var choice = panel.Add<WideChoice>();
        (choice.Upright, choice.Wide) = ([below], [beside]);
        panel.SetActive(true);
        Assert.Equal((true, false), (below.ActiveSelf, beside.ActiveSelf));
        panel.SetActive(false);
        Engine.Resize(new(1920, 1080));
        panel.SetActive(true);
        Assert.Equal((false, true), (below.ActiveSelf, beside.ActiveSelf));
    }

    [Fact]
    public void A_column_becomes_a_row_where_the_window_is_wide_enough_and_back()
    {
        using var world = new TestWorld();
        var column = TestWorld.Box(TestWorld.Canvas(), "column", default, new(900, 900));
        column.Add<ColumnLayout>().RowFrom = 2500;
        var first = (RectTransform)TestWorld.Box(column, "first", default, new(100, 40)).Transform;
        var second = (RectTransform)TestWorld.Box(column, "second", default, new(100, 40)).Transform;
        foreach (
            var (window, isRow) in new[]
            {
                (new Vector2(1080, 1920), false),
                (new(1200, 1000), false),
                (new(1920, 1080), true),
                (new(1080, 1920), false),
            }
        )
        {
            Engine.Resize(window);
            world.Frame();
            Assert.Equal(isRow, first.LocalPosition.Y == second.LocalPosition.Y);
            Assert.Equal(!isRow, first.LocalPosition.X == second.LocalPosition.X);
        }
    }
}
