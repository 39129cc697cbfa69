/*
 * Checks what the keyboard chooses with Tab and the arrows, what Enter and Space press, and where
 * the choice goes when pages are covered, hidden, destroyed or built anew. The tests lay out named
 * boxes on a canvas, send keys through Press and compare the names it returns, or look at
 * Engine.Input.Choice directly. Positions are the centres of the boxes and y grows upwards, so the
 * numbers in each layout decide the expected answer. Engine.Input is static, so each test makes
 * its TestWorld before it adds boxes or sends keys.
 */
using System.Numerics;

namespace Pelvane.Tests;

public class KeyboardChoiceTests
{
    /// <summary>
    /// Turns itself off when it is pressed, unlike Choosable, so that tests can see how the choice
    /// goes on from something that can no longer be used.
    /// </summary>
    sealed class Button : Control, IPointerClick
    {
        public void OnPointerClick(PointerEvent e) => Interactable = false;
    }

    /// <summary>Returns what is chosen after each of the keys, with "-" for nothing.</summary>
    static string Press(TestWorld world, params Key[] keys)
    {
        List<string> chosen = [];
        foreach (var key in keys)
        {
            // Each key gets a frame of its own, because the choice is read between the keys. No
            // time passes beyond these frames, so keys in one call count as quick presses.
            Engine.Input.Add(new(InputKind.KeyDown, Key: new(key)));
            world.Frame();
            chosen.Add(Engine.Input.Choice.Shown?.Name ?? "-");
        }
        return string.Join(' ', chosen);
    }

    /// <summary>
    /// A group has no size and nothing to click; it only ties its children together as a column or
    /// a page. The children's positions are still those on the canvas, not relative to the group.
    /// </summary>
    static SceneObject Group(SceneObject canvas, string name) => TestWorld.Box(canvas, name, new(540, 960), default);

    static void Add<T>(SceneObject parent, string name, float x, float y, float width = 100)
        where T : Component, new() => TestWorld.Box(parent, name, new(x, y), new(width, 100)).Add<T>();

    /// <summary>A column at each edge, "play" below them, and the counters with their way to the shop above.</summary>
    static void AddHall()
    {
        var canvas = TestWorld.Canvas();
        Add<Choosable>(canvas, "play", 540, 300, width: 600);
        var right = Group(canvas, "right");
        Add<Choosable>(right, "mail", 1000, 1500);
        Add<Choosable>(right, "survey", 1000, 1300);
        var left = Group(canvas, "left");
        Add<Choosable>(left, "tasks", 80, 1500);
        Add<Choosable>(left, "gifts", 80, 1300);
        Add<Choosable>(canvas, "shop", 600, 1800);
    }

    [Fact]
    public void Tab_goes_through_one_column_before_the_next()
    {
        using var world = new TestWorld();
        AddHall();
        // The order follows the places on the screen and not the order of creation, in which
        // "play" and the right column come first. The seventh Tab begins again at the top.
        Assert.Equal("shop tasks gifts mail survey play shop", Press(world, [.. Enumerable.Repeat(Key.Tab, 7)]));
    }

    [Fact]
    public void Right_does_not_lead_to_what_lies_above_rather_than_to_the_right()
    {
        using var world = new TestWorld();
        var canvas = TestWorld.Canvas();
        Add<Choosable>(canvas, "race", 80, 300);
        // "race" is chosen while it is still alone, so the arrow starts from there.
        Engine.Input.Choice.GoTo(canvas.Transform.Child(0).Object);
        Add<Choosable>(canvas, "counter", 480, 1100);
        // In a straight line "counter" is nearer, but it lies 400 to the right and 800 up. "refit"
        // lies 900 to the right and 600 up, so it is more to the right than above.
        Add<Choosable>(canvas, "refit", 980, 900);
        Assert.Equal("refit", Press(world, Key.Right));
    }

    [Fact]
    public void An_arrow_to_a_column_at_the_side_comes_to_its_first_thing()
    {
        using var world = new TestWorld();
        AddHall();
        // "play" is almost straight below "shop" but 1500 away. "mail" is only 300 lower, though
        // 400 to the side, and the second Down then stays in its column.
        Assert.Equal("shop mail survey", Press(world, Key.Tab, Key.Down, Key.Down));
    }

    [Fact]
    public void An_arrow_goes_on_from_what_was_clicked_with_the_mouse()
    {
        using var world = new TestWorld();
        AddHall();
        new Hand(world.Frame).Tap(new(80, 1500));
        Assert.Equal("gifts", Press(world, Key.Down));
        new Hand(world.Frame).Tap(new(300, 700)); // There is nothing, so the mouse only ends the choice.
        // The last choice is shown again first; the arrow does not yet move on to what lies below
        // it.
        Assert.Equal("gifts", Press(world, Key.Down));
    }

    /// <summary>
    /// The tile is 100 wide. A child of 120 lies closely round it and gives the frame its place,
    /// while one of 60 lies inside and one of 900 is far too large to be a border, so the frame
    /// keeps to the tile.
    /// </summary>
    [Theory]
    [InlineData(120, true)]
    [InlineData(60, false)]
    [InlineData(900, false)] // A shade that lies over the whole screen.
    public void The_frame_goes_round_the_border_that_marks_what_is_in_use(float width, bool isBorder)
    {
        using var world = new TestWorld();
        var tile = TestWorld.Box(TestWorld.Canvas(), "tile", new(540, 960), new(100));
        var border = TestWorld.Box(tile, "border", new(540, 960), new(width));
        world.Frame();
        Assert.Equal(ScreenPlace.RectOf(isBorder ? border : tile), ChoiceFrame.PlaceOf(tile));
    }

    [Theory, InlineData(1500), InlineData(1580)]
    public void An_arrow_down_stays_in_its_column_though_the_next_one_reaches_higher(int nextTop)
    {
        using var world = new TestWorld();
        var canvas = TestWorld.Canvas();
        // "sixth" is 108 to the left of the other two and does not overlap them in width. With its
        // centre at 1500 or 1580 it is nearer to "stock" in height than "seventh" is, and must
        // still not be taken.
        foreach (var (name, x, y) in new[] { ("stock", 900, 1700), ("seventh", 900, 1480), ("sixth", 792, nextTop) })
            Add<Choosable>(canvas, name, x, y);
        Assert.Equal("stock seventh", Press(world, Key.Tab, Key.Down));
    }

    [Fact]
    public void An_arrow_to_the_left_crosses_the_screen_rather_than_going_far_down()
    {
        using var world = new TestWorld();
        var canvas = TestWorld.Canvas();
        Add<Choosable>(canvas, "survey", 980, 1130);
        Add<Choosable>(canvas, "gifts", 100, 1270);
        Add<Choosable>(canvas, "play", 460, 310, width: 840);
        // Tab begins with "gifts", the highest. Going back from "survey", "gifts" is 880 to the
        // left and 140 up, while the middle of "play" is only 520 to the left but 820 down.
        Assert.Equal("gifts survey gifts", Press(world, Key.Tab, Key.Right, Key.Left));
    }

    [Fact]
    public void An_arrow_up_leads_to_the_row_above_and_not_to_the_slider_beside_a_rows_name()
    {
        using var world = new TestWorld();
        var canvas = TestWorld.Canvas();
        Add<Choosable>(canvas, "music", 540, 1150, width: 900);
        Add<Choosable>(canvas, "sound", 540, 1000, width: 900);
        // The slider lies within the row of "sound", and its centre is 3 higher. Up must not take
        // it for a row above, but Right must still reach it.
        TestWorld.Box(canvas, "volume", new(700, 1003), new(340, 60)).Add<Choosable>();
        Assert.Equal("music sound music sound volume", Press(world, Key.Tab, Key.Down, Key.Up, Key.Down, Key.Right));
    }

    [Fact]
    public void An_arrow_to_the_right_does_not_lead_to_the_next_row()
    {
        using var world = new TestWorld();
        var canvas = TestWorld.Canvas();
        // "d" and "e" are nearer than the right answers: from "a", "d" is 80 to the right and 120
        // down, while "b" is 300 to the right at the same height.
        foreach (var (name, x, y) in new[] { ("a", 200, 900), ("b", 500, 900), ("c", 800, 900), ("d", 280, 780), ("e", 650, 780) })
            Add<Choosable>(canvas, name, x, y);
        Assert.Equal("a b c", Press(world, Key.Tab, Key.Right, Key.Right));
    }

    [Fact]
    public void A_button_on_a_card_that_is_a_button_as_a_whole_is_no_stop_of_its_own()
    {
        using var world = new TestWorld();
        var canvas = TestWorld.Canvas();
        Add<Button>(canvas, "card", 300, 900, width: 400);
        // The card reaches from 100 to 500, so this child lies wholly inside it. Tab passes it by
        // and goes on to "next".
        Add<Button>(canvas.Transform.Child(0).Object, "choose", 400, 900);
        Add<Button>(canvas, "next", 300, 600);
        Assert.Equal("card next card", Press(world, Key.Tab, Key.Tab, Key.Tab));
    }

    [Fact]
    public void Tab_goes_on_from_a_button_that_its_press_has_turned_off()
    {
        using var world = new TestWorld();
        var canvas = TestWorld.Canvas();
        foreach (int row in (ReadOnlySpan<int>)[1, 2, 3])
            Add<Button>(canvas, $"{row}", 300, 1000 - 200 * row);
        // Enter turns "2" off, yet it is still shown, and the next Tab goes on from its place to
        // "3" instead of beginning again at "1".
        Assert.Equal("1 2 2 3", Press(world, Key.Tab, Key.Tab, Key.Enter, Key.Tab));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Space_presses_what_is_chosen_unless_it_has_a_meaning_of_its_own(bool leadsOnLikeEnter)
    {
        using var world = new TestWorld();
        var canvas = TestWorld.Canvas();
        Add<Choosable>(canvas, "skip", 900, 1800);
        var skip = canvas.GetInChildren<Choosable>()!;
        Press(world, Key.Tab);
        Add<Choosable>(canvas, "page", 540, 900);
        var page = canvas.GetAllInChildren<Choosable>()[1];
        // A shortcut on Space alone gives the key its own meaning, and the page is pressed.
        // Together with Enter it only means going on, so Space presses the chosen "skip" instead.
        page.Object.Add<Shortcut>().Keys = leadsOnLikeEnter ? [new(Key.Space), new(Key.Enter)] : [new(Key.Space)];
        Press(world, Key.Space);
        Assert.Equal(leadsOnLikeEnter ? (1, 0) : (0, 1), (skip.Clicks, page.Clicks));
    }

    [Fact]
    public void Enter_presses_the_yellow_button_once_the_choice_has_nothing_more_to_do()
    {
        using var world = new TestWorld();
        var canvas = TestWorld.Canvas();
        Add<Button>(canvas, "language", 300, 900);
        Add<Choosable>(canvas, "ok", 300, 300);
        var ok = canvas.GetInChildren<Choosable>()!;
        ok.Object.Add<Shortcut>().Keys = [new(Key.Enter)];
        Press(world, Key.Tab, Key.Enter, Key.Enter); // The second press still belongs to the first.
        Assert.Equal(0, ok.Clicks);
        world.Run(.5f);
        // After half a second Enter is a press of its own. "language" has turned itself off, so
        // the key goes to the shortcut of "ok".
        Press(world, Key.Enter);
        Assert.Equal(1, ok.Clicks);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void After_a_list_has_closed_the_choice_returns_to_what_opened_it(bool hidesPageBelow)
    {
        using var world = new TestWorld();
        var canvas = TestWorld.Canvas();
        var page = Group(canvas, "page");
        Add<Choosable>(page, "other", 540, 1200);
        Add<Choosable>(page, "refit", 540, 900);
        Press(world, Key.Tab, Key.Tab);
        var list = TestWorld.Box(canvas, "list", new(540, 960), new(1080, 1920));
        list.Add<Image>();
        Add<Choosable>(list, "fit", 540, 500);
        // The page is either hidden or only covered by the list's picture, which is as large as
        // the screen. In both cases Tab must come to "fit", and "refit" must be remembered.
        page.SetActive(!hidesPageBelow);
        Assert.Equal("fit", Press(world, Key.Tab));
        list.SetActive(false);
        page.SetActive(true);
        world.Frame();
        Assert.Equal("refit", Engine.Input.Choice.Shown?.Name);
    }

    [Fact]
    public void After_a_result_the_choice_does_not_go_with_a_card_into_the_next_deal()
    {
        using var world = new TestWorld();
        var canvas = TestWorld.Canvas();
        var column = Group(canvas, "first column");
        Add<Choosable>(column, "card", 540, 900);
        Press(world, Key.Tab);
        var next = Group(canvas, "next column");
        var result = TestWorld.Box(canvas, "result", new(540, 960), new(1080, 1920));
        result.Add<Image>();
        Add<Choosable>(result, "next level", 540, 500);
        Assert.Equal("next level", Press(world, Key.Tab));
        // The card is still the same object at the same place and only its parent is another. The
        // choice must not follow it there, so in the end nothing is shown.
        column.Transform.Child(0).SetParent(next.Transform, keepWorld: true);
        result.Destroy();
        world.Frame(2);
        Assert.Null(Engine.Input.Choice.Shown);
    }

    /// <param name="leadsOn">Whether the page itself chooses what comes next when the player is back.</param>
    [Theory, InlineData(false), InlineData(true)]
    public void After_a_detour_the_choice_returns_to_the_button_that_led_there_though_its_page_is_a_new_one(bool leadsOn)
    {
        using var world = new TestWorld();
        var canvas = TestWorld.Canvas();
        SceneObject Page()
        {
            var page = Group(canvas, "list");
            // Makes rows at 1200, 1000 and 800. They share one name, so the name alone cannot tell
            // which of them led to the detour.
            for (int y = 1200; y > 600; y -= 200)
                Add<Choosable>(page, "row", 540, y);
            return page;
        }
        var page = Page();
        // The second Tab and Enter press the middle row, child 1, which is the one to come back
        // to.
        Press(world, Key.Tab, Key.Tab, Key.Enter);
        page = Detour(page, Key.Tab, Key.Enter);
        // The page makes its own choice before the frames in which the old one could return, and
        // it wins: child 2 is shown instead of child 1.
        if (leadsOn)
            Engine.Input.Choice.GoTo(page.Transform.Child(2).Object);
        world.Frame(2);
        Assert.Same(page.Transform.Child(leadsOn ? 2 : 1).Object, Engine.Input.Choice.Shown);

        world.Run(.5f); // A quick Enter would belong to the last one.
        Press(world, Key.Enter);
        // This time no key is pressed on the detour, so the way back must not depend on a choice
        // made there.
        page = Detour(page);
        world.Frame(2);
        // The page makes no choice of its own now. Child 2 is expected after the first case only
        // because Enter has just pressed it.
        Assert.Same(page.Transform.Child(leadsOn ? 2 : 1).Object, Engine.Input.Choice.Shown);

        SceneObject Detour(SceneObject from, params Key[] keys)
        {
            from.Destroy();
            world.Frame();
            var detour = Group(canvas, "detour");
            Add<Choosable>(detour, "option", 540, 300);
            world.Frame(2);
            Assert.Null(Engine.Input.Choice.Shown); // It begins anew, also the second time.
            Press(world, keys);
            detour.Destroy();
            return Page();
        }
    }

    [Fact]
    public void After_a_detour_the_choice_goes_on_to_a_list_that_is_filled_later_than_the_rest_of_its_page()
    {
        using var world = new TestWorld();
        var canvas = TestWorld.Canvas();
        var tabs = Group(canvas, "tabs");
        Add<Choosable>(tabs, "tab", 540, 300);
        Press(world, Key.Tab, Key.Enter);
        var list = AddList();
        // Enter presses the row last, so the row is what the choice should return to, and the tab
        // is what was pressed before it.
        Assert.Equal("row row", Press(world, Key.Up, Key.Enter));
        list.Destroy();
        tabs.SetActive(false);
        world.Frame();

        tabs.SetActive(true);
        world.Frame(2);
        // The row does not exist yet, so the choice rests on the tab for now. It has to move on by
        // itself once the list is there, without another key.
        Assert.Equal("tab", Engine.Input.Choice.Shown?.Name);
        AddList();
        world.Frame(2);
        Assert.Equal("row", Engine.Input.Choice.Shown?.Name);

        SceneObject AddList()
        {
            var made = Group(canvas, "list");
            Add<Choosable>(made, "row", 540, 900);
            return made;
        }
    }

    /// <param name="byMouse">Whether the mouse had opened the page the first time, and not a shortcut.</param>
    /// <param name="isKept">Whether a page that is left is only hidden, and not destroyed.</param>
    /// <param name="presses">Whether the player presses something on the page at his first visit, and does not only choose it.</param>
    [Theory]
    [InlineData(true, false, true)]
    [InlineData(false, false, true)]
    [InlineData(true, true, true)]
    [InlineData(true, true, false)]
    [InlineData(false, true, false)]
    public void Another_visit_to_a_page_begins_anew_though_the_first_was_not_opened_by_the_choice(bool byMouse, bool isKept, bool presses)
    {
        using var world = new TestWorld();
        var canvas = TestWorld.Canvas();
        Dictionary<string, SceneObject> pages = [];
        Open("list");
        // Neither way chooses anything with the keyboard: F2 presses "first" through its shortcut,
        // as the mouse does by a click.
        if (byMouse)
            new Hand(world.Frame).Tap(new(540, 1200));
        else
            Press(world, Key.F2);
        Open("options");
        Assert.Equal("first second", Press(world, Key.Tab, Key.Tab));
        if (presses)
            Press(world, Key.Enter);
        Open("list");
        // Now the choice itself leads to the options. They must open with nothing chosen, although
        // "second" was chosen there on the first visit.
        Assert.Equal("first first", Press(world, Key.Tab, Key.Enter));
        Open("options");
        Assert.Null(Engine.Input.Choice.Shown);

        void Open(string name)
        {
            // The other page is hidden first, as both have the same layout and the same F2
            // shortcut.
            foreach (var other in pages.Values)
                other.SetActive(false);
            // A kept page is used again as the same object. Otherwise each visit builds a new page
            // with the same names and places, and what is left of the old one is destroyed before
            // that.
            if (!isKept || !pages.TryGetValue(name, out var page))
            {
                pages.GetValueOrDefault(name)?.Destroy();
                pages[name] = page = Group(canvas, name);
                Add<Choosable>(page, "first", 540, 1200);
                Add<Choosable>(page, "second", 540, 900);
                page.Transform.Child(0).Object.Add<Shortcut>().Keys = [new(Key.F2)];
            }
            page.SetActive(true);
            world.Frame(2);
        }
    }

    [Fact]
    public void A_key_that_the_screen_uses_itself_does_not_choose()
    {
        using var world = new TestWorld();
        Add<Choosable>(TestWorld.Canvas(), "button", 300, 900);
        Engine.Input.IsKeyInUse = static key => key.Direction != default;
        // While the screen claims the arrows, Down leaves the choice empty; once the claim is
        // lifted, the same key chooses the button.
        Assert.Equal("-", Press(world, Key.Down));
        Engine.Input.IsKeyInUse = null;
        Assert.Equal("button", Press(world, Key.Down));
    }
}
