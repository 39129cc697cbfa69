/*
 * Drives a text input field through simulated keys, text, pointer and input-method events and
 * checks its value, caret, marking, scrolling and focus. Every test first creates a TestWorld,
 * since Engine's static input, device and painter are shared, then builds a field with Field and
 * mostly acts through a Hand that is given world.Frame to advance the engine. Events that are
 * added straight to Engine.Input wait for the next frame. Before turns an index in the text into a
 * point on the screen, both for aiming the pointer and for measuring how far the text has
 * scrolled.
 */
using System.Numerics;

namespace Pelvane.Tests;

public class InputFieldTests
{
    static readonly Vector2 Middle = new(540, 960);

    /// <summary>
    /// Builds a field on a canvas of its own, 200 high around Middle, so it spans y 860 to 1060
    /// and, at the default width, x 340 to 740. Several tests assert these edges as plain numbers,
    /// so a change of size or place must be carried over to them.
    /// </summary>
    static InputField Field(int limit = 0, bool lines = false, float width = 400)
    {
        var box = TestWorld.Box(TestWorld.Canvas(), "field", Middle, new(width, 200));
        // The box stays inactive until text, placeholder and limits are set, so the field first
        // becomes active when it is fully wired.
        box.SetActive(false);
        var field = box.Add<InputField>();
        field.Text = new SceneObject("text", box.Transform).Add<Text>();
        field.Text.Rect.Stretch();
        field.Text.AlignX = AlignX.Left;
        field.Placeholder = new SceneObject("hint", box.Transform).Add<Text>();
        field.Limit = limit;
        field.HasLines = lines;
        box.SetActive(true);
        return field;
    }

    /// <summary>
    /// Gives the point just before the letter at an index, halfway up its line. The caret position
    /// lies at the foot of the line, so half a line height is added; without it a click could land
    /// on the line below. The result follows the current scrolling, so it has to be taken anew
    /// after the text has moved.
    /// </summary>
    static Vector2 Before(InputField field, int index)
    {
        var p = field.Text.Transform.ToWorldPoint(new(field.Text.Layout.CaretPosition(index), 0));
        return new(p.X, p.Y + field.Text.Block.LineHeight / 2);
    }

    [Fact]
    public void What_is_typed_stands_at_the_caret_and_each_change_is_told()
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Frame);
        var field = Field();
        var told = new List<string>();
        field.Changed.Add(told.Add);
        hand.Type("lost"); // The field has no focus yet.
        hand.Tap(Middle);
        hand.Type("Oak");
        hand.Key(Key.Home);
        hand.Type("<b>");
        // Plain is compared as well as the value elsewhere, because a tag taken as markup would
        // vanish from the plain text and leave only "Oak".
        Assert.Equal("<b>Oak", field.Text.Block.Source.Plain); // Typed tags stay plain text.
        hand.Key(Key.Back, control: true);
        // Shift+End marks "Oak" from the caret at 0, so the copy and the deletion below both work
        // on the whole text.
        hand.Key(Key.End, shift: true);
        hand.Key(Key.C, control: true);
        hand.Key(Key.Delete);
        Assert.True(field.Placeholder!.Object.ActiveSelf);
        hand.Key(Key.V, control: true);
        hand.Key(Key.V, control: true);
        // Six changes make six entries, and each typed string counts as one. Moving the caret,
        // marking and copying add none, and neither does the "lost" that was typed before the
        // field had focus.
        Assert.Equal(["Oak", "<b>Oak", "Oak", "", "Oak", "OakOak"], told);
        Assert.False(field.Placeholder.Object.ActiveSelf);

        // Escape ends the typing, so the "x" goes nowhere and the value stays.
        hand.Key(Key.Escape);
        hand.Type("x");
        Assert.Equal("OakOak", field.Value);
    }

    [Fact]
    public void The_limit_never_cuts_a_letter_in_two()
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Frame);
        var field = Field(limit: 6);
        hand.Tap(Middle);
        hand.Type("1234👩‍🔧5"); // The emoji takes five UTF-16 code units.
        // Four units stand already and the emoji would make nine, over the limit of 6. It is
        // dropped whole, and the "5" behind it goes too, although that alone would have fitted.
        Assert.Equal("1234", field.Value);
        hand.Type("5678");
        Assert.Equal("123456", field.Value);
        // A value set by code is limited as well. Each letter is an e with a combining accent, two
        // units, so four letters make 8 and three of them, 6 units, remain. Back then removes a
        // whole letter and leaves 4 units.
        field.Value = "e\u0301e\u0301e\u0301e\u0301";
        Assert.Equal(6, field.Value.Length);
        hand.Key(Key.End);
        hand.Key(Key.Back);
        Assert.Equal("e\u0301e\u0301", field.Value);
    }

    [Fact]
    public void A_full_field_leaves_what_stands_in_it_and_can_still_undo()
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Frame);
        var field = Field();
        // Accepts gets the new text and what would stay beside it, and returns the part to take.
        // With "abcde" in place the room is 5 - 5 = 0, so "xy" becomes empty. The rest must not be
        // longer than 5 here, or the range would be negative and throw.
        field.Accepts = static (added, rest) => added[..Math.Min(added.Length, 5 - rest.Length)];
        hand.Tap(Middle);
        hand.Type("bcde");
        hand.Key(Key.Home);
        hand.Type("a");
        hand.Type("xy");
        Assert.Equal(("abcde", 1), (field.Value, field.Position));
        // One undo removes the "a", which shows that the refused "xy" left no step of its own in
        // the history.
        hand.Key(Key.Z, control: true);
        Assert.Equal("bcde", field.Value);
    }

    [Fact]
    public void A_listener_may_correct_the_text_and_place_the_caret()
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Frame);
        var field = Field();
        // The listener writes to the very field that called it. Clean text returns early, so a
        // further call caused by the assignment would end there. For "a!b!c" it sets "abc" and
        // puts the caret at 3, where the "d" is then written.
        field.Changed.Add(text =>
        {
            string clean = text.Replace("!", "");
            if (clean == text)
                return;
            field.Value = clean;
            field.Position = clean.Length;
        });
        hand.Tap(Middle);
        hand.Type("a!b!c");
        hand.Type("d");
        Assert.Equal("abcd", field.Value);
    }

    [Fact]
    public void Composed_words_are_shown_and_count_only_when_decided()
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Frame);
        var field = Field();
        field.Text.Language = "ja";
        hand.Tap(Middle);
        hand.Type("東京");
        // A composing event carries the undecided word. It appears in Text.Value, while Value
        // still holds only what has been decided.
        Engine.Input.Add(new(InputKind.Composing, Text: "たろ"));
        world.Frame();
        hand.Key(Key.Back); // The input method handles this key.
        Assert.Equal(("東京", "東京たろ"), (field.Value, field.Text.Value));
        // The decided word takes the place of the composed one instead of being added to it, so no
        // kana remain.
        hand.Type("太郎");
        Assert.Equal(("東京太郎", "東京太郎"), (field.Value, field.Text.Value));
        Engine.Input.Add(new(InputKind.Composing, Text: "さん"));
        // A tap outside ends the typing while "さん" is still undecided. The word is kept and
        // becomes part of the value.
        hand.Tap(new(10, 10));
        Assert.Equal("東京太郎さん", field.Value);
    }

    /// <summary>
    /// A marked passage is replaced by whatever is typed next. If the mouse could mark "東京" during
    /// composition, the decided word would overwrite it, and this is what the last assertion would
    /// notice.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void The_mouse_marks_nothing_while_a_word_is_being_composed(bool drags)
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Frame);
        var field = Field();
        field.Text.Language = "ja";
        hand.Tap(Middle);
        hand.Type("東京");
        Engine.Input.Add(new(InputKind.Composing, Text: "たろうさん"));
        world.Frame();
        if (drags)
            hand.Drag(Before(field, 2), Before(field, 0));
        else
        {
            // The text shown is 2 decided and 5 composed letters, so index 6 lies inside the
            // composed word. A double click there and a press with Shift at the start are both
            // ways to mark text.
            hand.Tap(Before(field, 6));
            hand.Tap(Before(field, 6));
            Engine.Input.Add(new(InputKind.PointerDown, Before(field, 0), Shift: true));
            Engine.Input.Add(new(InputKind.PointerUp, Before(field, 0)));
            world.Frame();
        }
        hand.Type("太郎さん");
        Assert.Contains("東京", field.Value);
    }

    /// <summary>
    /// Twelve pieces are too long for the field, so the view follows the caret to the end. After
    /// the tap outside, the place of index 3 is measured on the text as it stands without focus.
    /// The click has to be resolved against that picture, not against one scrolled to the old
    /// caret.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_click_into_a_long_text_without_focus_hits_what_is_seen_there(bool hasLines)
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Frame);
        var field = Field(lines: hasLines, width: 300);
        hand.Tap(Middle);
        for (int i = 0; i < 12; i++)
            hand.Type($"line {i}" + (hasLines ? "\n" : " "));
        hand.Tap(new(10, 10));
        hand.Tap(Before(field, 3));
        Assert.Equal(3, field.Position);
    }

    [Fact]
    public void The_pointer_marks_letters_and_a_second_tap_a_word()
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Frame);
        var field = Field(width: 900);
        field.Value = "The old hauler";
        hand.Drag(Before(field, 4), Before(field, 7));
        hand.Type("new");
        Assert.Equal("The new hauler", field.Value);
        // A pause of a second keeps the next tap from counting as a further click after the one
        // before.
        world.Run(1);
        // Index 10 is the "u" of "hauler", so the double click starts inside the word and has to
        // find both of its ends.
        hand.Tap(Before(field, 10));
        hand.Tap(Before(field, 10));
        hand.Type("truck");
        Assert.Equal("The new truck", field.Value);
        world.Run(1);
        hand.Tap(Before(field, 5));
        // The press of this drag is the second click and marks "new". The movement of 2 units must
        // not turn that into a marking by letters, or "old" would replace less than the word.
        hand.Drag(Before(field, 5), Before(field, 5) + new Vector2(2, 0)); // A mouse never stands quite still.
        hand.Type("old");
        Assert.Equal("The old truck", field.Value);
        hand.Key(Key.A, control: true);
        Engine.Device.Clipboard = "";
        hand.Key(Key.V, control: true);
        Assert.Equal("The old truck", field.Value);
    }

    /// <summary>
    /// Five key events arrive within one frame and only the first is a real press; the others carry
    /// IsRepeated, as from a held key.
    /// </summary>
    [Fact]
    public void A_held_Enter_sends_the_value_once()
    {
        using var world = new TestWorld();
        var field = Field();
        int sent = 0;
        field.Submitted.Add(_ => sent++);
        field.Select();
        for (int press = 0; press < 5; press++)
            Engine.Input.Add(new(InputKind.KeyDown, Key: new(Key.Enter, IsRepeated: press > 0)));
        world.Frame();
        Assert.Equal(1, sent);
    }

    /// <summary>
    /// The answer box lies on a later canvas and covers the field. Enter is then not sent, Escape
    /// reaches Engine.Input.Back instead of ending the typing, and "x" is not written. Once the box
    /// is inactive, Enter works without another Select, so the field has kept its focus throughout.
    /// </summary>
    [Fact]
    public void What_opens_over_a_field_gets_the_keys_until_it_closes()
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Frame);
        var field = Field();
        int sent = 0,
            back = 0;
        field.Submitted.Add(_ => sent++);
        Engine.Input.Back += () => back++;
        field.Select();
        var answer = TestWorld.Box(TestWorld.Canvas(), "answer", Middle, new(900, 900));
        hand.Key(Key.Enter);
        hand.Key(Key.Escape);
        hand.Type("x");
        Assert.Equal((0, 1, ""), (sent, back, field.Value));

        answer.SetActive(false);
        hand.Key(Key.Enter);
        Assert.Equal((1, 1), (sent, back));
    }

    /// <summary>
    /// The tap lands on the Choosable above the field, so "b" is lost in both cases. When the box
    /// has closed, typing resumes by itself and gives "ac", unless a tap elsewhere came first,
    /// which truly leaves the field and keeps "a".
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_click_on_what_opens_over_a_field_interrupts_the_typing_only_until_that_closes(bool isFieldLeft)
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Frame);
        var field = Field();
        field.Select();
        hand.Type("a");
        var answer = TestWorld.Box(TestWorld.Canvas(), "answer", Middle, new(900, 900));
        answer.Add<Choosable>();
        hand.Tap(Middle);
        hand.Type("b");
        answer.SetActive(false);
        world.Frame();
        if (isFieldLeft)
            hand.Tap(new(10, 10));
        hand.Type("c");
        Assert.Equal(isFieldLeft ? "a" : "ac", field.Value);
    }

    [Fact]
    public void Lines_are_walked_and_the_caret_stays_in_view()
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Frame);
        var field = Field(lines: true);
        hand.Tap(Middle);
        for (int i = 0; i < 9; i++)
        {
            hand.Type("line " + i);
            if (i < 8)
                hand.Key(Key.Enter);
        }
        // The caret's height on the screen. It has to stay within 860 and 1060, the lower and
        // upper edges of the field, although nine lines are higher than that.
        float Height() => Before(field, field.Position).Y;
        Assert.InRange(Height(), 860, 1060);
        hand.Key(Key.Up);
        hand.Key(Key.Home);
        hand.Type("x");
        Assert.EndsWith("xline 7\nline 8", field.Value);
        // The caret is on "xline 7", so seven steps reach the first line and the eighth has
        // nowhere to go. Positions 0 to 6 are the first line with the place behind its last
        // letter.
        for (int i = 0; i < 8; i++)
            hand.Key(Key.Up);
        Assert.InRange(Height(), 860, 1060);
        Assert.InRange(field.Position, 0, 6);
        hand.Key(Key.PageDown);
        int page = field.Position;
        // Each line before the "x" takes 7 units with its break, so 14 is the start of the third
        // line, and 55 still lies in the last but one.
        Assert.InRange(page, 14, 55); // Two lines or more, and not all of them.
        hand.Key(Key.PageDown);
        hand.Key(Key.PageDown);
        Assert.True(field.Position > page);
        for (int i = 0; i < 9; i++)
            hand.Key(Key.PageUp);
        Assert.InRange(field.Position, 0, 6);

        // A second field 300 wide spans x 390 to 690. With 60 letters the caret is held at the
        // right edge and the start is pushed off the screen; Home brings the start back. The
        // bounds leave one unit for rounding.
        var single = Field(width: 300);
        single.Select();
        hand.Type(new string('w', 60));
        Assert.InRange(Before(single, 60).X, 390, 691);
        Assert.True(Before(single, 0).X < 0);
        hand.Key(Key.Home);
        Assert.InRange(Before(single, 0).X, 389, 690);
    }

    [Fact]
    public void A_letter_that_has_become_shorter_shows_its_beginning_again()
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Frame);
        var field = Field(lines: true);
        hand.Tap(Middle);
        // Taken while the field is empty, this is the height of the first line without any
        // scrolling, to which the text must return in the end.
        float top = Before(field, 0).Y;
        for (int i = 0; i < 9; i++)
        {
            hand.Type("line " + i);
            hand.Key(Key.Enter);
        }
        Assert.InRange(Before(field, field.Position).Y, 860, 1060); // On an empty line.
        Assert.NotEqual(top, Before(field, 0).Y, tolerance: 1f);
        for (int i = 0; i < 8; i++)
            hand.Key(Key.Up, shift: true);
        hand.Key(Key.Delete);
        Assert.Equal("line 0\n", field.Value);
        Assert.Equal(top, Before(field, 0).Y, tolerance: 1f);
    }

    [Fact]
    public void A_long_line_stays_in_view_while_it_is_deleted_from_its_end()
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Frame);
        var field = Field(width: 300);
        hand.Tap(Middle);
        hand.Type(new string('m', 40));
        float end = Before(field, 40).X;
        for (int i = 0; i < 25; i++)
            hand.Key(Key.Back);
        // While the rest is still wider than the field, the text slides right as it gets shorter
        // and the caret stays where it was. With a fixed text the caret would wander to the left
        // and hide what stands before it.
        Assert.Equal(end, Before(field, 15).X, tolerance: 1f);
        for (int i = 0; i < 13; i++)
            hand.Key(Key.Back);
        // Two letters remain and fit, so the text starts at the left edge again, 540 - 150 = 390.
        Assert.Equal(Middle.X - 150, Before(field, 0).X, tolerance: 1f);
    }

    /// <summary>
    /// The field is made just 2 units wider than its text, so there is hardly room for the caret.
    /// The empty text tests the left edge, "pond" the right one, and the spaces push the caret on
    /// past a full line.
    /// </summary>
    [Theory]
    [InlineData("", false)]
    [InlineData("pond", false)]
    [InlineData("pond", true)]
    public void The_whole_caret_is_seen_at_both_edges_and_behind_spaces_at_the_end_of_a_full_line(string text, bool hasLines)
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Frame);
        var field = Field(lines: hasLines);
        field.Value = text;
        field.Object.Get<RectTransform>()!.Size = new(field.Text.Block.Width + 2, 200);
        field.Select();
        hand.Key(Key.End);
        var seen = field.Object.Get<ClipArea>()!.OnScreen;
        for (int i = 0; i < 3; i++)
        {
            // The last four vertices are the corners of the caret. They are checked before each
            // space is typed, so the rounds cover no, one and two spaces. Anything painted after
            // the caret would break this choice of vertices.
            var caret = Engine.Painter.Current.Vertices.ToArray()[^4..]; // It is painted last.
            Assert.All(caret, corner => Assert.InRange(corner.X, seen.Min.X, seen.Max.X));
            hand.Type(" ");
        }
    }

    /// <summary>
    /// Twenty emoji without a space force a break between letters. End then stops at the break, and
    /// typing there must not part the two code units of an emoji. Splitting at the emoji gives one
    /// piece more than there are whole ones, hence the minus one.
    /// </summary>
    [Fact]
    public void A_line_that_breaks_between_two_letters_cuts_neither_and_is_marked_whole()
    {
        const string smile = "😀";
        using var world = new TestWorld();
        var hand = new Hand(world.Frame);
        var field = Field(lines: true);
        field.Value = string.Concat(Enumerable.Repeat(smile, 20));
        hand.Tap(Before(field, 0));
        hand.Key(Key.End);
        hand.Type("x");
        Assert.Equal(20, field.Value.Split(smile).Length - 1);

        field.Value = field.Value.Replace("x", "");
        hand.Key(Key.A, control: true);
        float letter = Before(field, smile.Length).X - Before(field, 0).X;
        // The second line starts at this index, so half of it, at two units a letter, is the
        // number of letters in the first line.
        int letters = field.Text.Layout.StartOf(1) / smile.Length;
        const uint mark = 0x40404040;
        // The marking is found by its vertex colour. Its furthest corner to the right belongs to a
        // full line and has to lie behind that line's last letter.
        float end = Engine.Painter.Current.Vertices.ToArray().Where(static corner => corner.Colour == mark).Max(static corner => corner.X);
        Assert.Equal(Before(field, 0).X + letter * letters, end, tolerance: 1);
    }

    [Fact]
    public void A_line_that_is_pasted_with_its_end_leaves_no_blank()
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Frame);
        var field = Field();
        field.Select();
        Engine.Device.Clipboard = "maple\r\ntree\n";
        hand.Key(Key.V, control: true);
        // Without HasLines a break inside the pasted text becomes a single space, even as the pair
        // \r\n, and the break at its end is dropped.
        Assert.Equal("maple tree", field.Value);
    }

    [Fact]
    public void A_double_click_on_what_opens_a_field_leaves_the_typing_in_it()
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Frame);
        var field = Field();
        // This place lies outside the field, where a plain tap would take the focus away. The
        // field is selected between the two clicks, as if the first had opened it, and the press
        // with Clicks 2 must leave it alone.
        Vector2 button = new(200, 200);
        hand.Tap(button);
        field.Select();
        Engine.Input.Add(new(InputKind.PointerDown, button, Clicks: 2));
        Engine.Input.Add(new(InputKind.PointerUp, button));
        hand.Type("Ida");
        Assert.Equal("Ida", field.Value);
    }

    [Fact]
    public void Undo_takes_back_words_and_pastes_one_by_one()
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Frame);
        var field = Field();
        // Text that is set by code is the ground of the history: the fourth undo finds nothing
        // left and "An " stays.
        field.Value = "An ";
        field.Select();
        foreach (char letter in "old oak")
            hand.Type($"{letter}");
        Engine.Device.Clipboard = " tree";
        hand.Key(Key.V, control: true);
        List<string> values = [];
        for (int i = 0; i < 4; i++)
        {
            hand.Key(Key.Z, control: true);
            values.Add(field.Value);
        }
        // Letters typed one at a time are joined to words, and the space goes with the word after
        // it, so one undo takes " oak". The paste is a step of its own.
        Assert.Equal(["An old oak", "An old", "An ", "An "], values);

        hand.Key(Key.Y, control: true);
        Assert.Equal("An old", field.Value);
        // Ctrl+Shift+Z repeats a step just as Ctrl+Y does. Three steps lead back to the full text,
        // so the last Ctrl+Y has nothing to do and must change nothing.
        hand.Key(Key.Z, shift: true, control: true);
        hand.Key(Key.Y, control: true);
        hand.Key(Key.Y, control: true);
        Assert.Equal("An old oak tree", field.Value);
        hand.Key(Key.Z, control: true);
        hand.Type("!");
        hand.Key(Key.Y, control: true); // What was taken back is gone once something else is written.
        Assert.Equal("An old oak!", field.Value);
    }

    /// <summary>
    /// A comma or brackets beside a word stay out, while the apostrophe inside "don't" belongs to
    /// it. Index 4 in the emoji case falls between its two code units, and still the whole emoji is
    /// marked. In a row of dots only one is taken.
    /// </summary>
    [Theory]
    [InlineData("Dear people, hello", 7, "people")]
    [InlineData("the (old) truck", 6, "old")]
    [InlineData("don't", 2, "don't")]
    [InlineData("an 🚚 here", 4, "🚚")]
    [InlineData("...", 1, ".")]
    public void A_double_click_marks_a_word_without_what_stands_beside_it(string text, int at, string marked)
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Frame);
        var field = Field(width: 900);
        field.Value = text;
        for (int i = 0; i < 2; i++)
            hand.Tap(Before(field, at));
        hand.Key(Key.Insert, control: true);
        Assert.Equal(marked, Engine.Device.Clipboard);
    }

    [Fact]
    public void A_double_click_on_an_empty_line_marks_nothing()
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Frame);
        var field = Field(lines: true, width: 900);
        field.Value = "one\n\ntwo";
        // Index 4 is the empty line between the two breaks. Had the double click marked a break,
        // "new" would have replaced it and joined two lines.
        hand.Tap(Before(field, 4));
        hand.Tap(Before(field, 4));
        hand.Type("new");
        Assert.Equal("one\nnew\ntwo", field.Value);
    }

    [Fact]
    public void A_third_click_marks_the_line_and_Shift_marks_up_to_a_click()
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Frame);
        var field = Field(lines: true, width: 900);
        field.Value = "First line\nsecond line";
        // Index 14 is inside "second". The third click widens the marking from the word to its
        // line, without the break before it.
        for (int i = 0; i < 3; i++)
            hand.Tap(Before(field, 14));
        hand.Key(Key.Insert, control: true);
        Assert.Equal("second line", Engine.Device.Clipboard);

        world.Run(1);
        hand.Tap(Before(field, 0));
        // The tap set the caret at 0, and the press with Shift marks from there to 6, "First ".
        // Shift+Delete cuts it into the clipboard and Shift+Insert puts it back at the caret.
        Engine.Input.Add(new(InputKind.PointerDown, Before(field, 6), Shift: true));
        world.Frame();
        hand.Release();
        hand.Key(Key.Delete, shift: true);
        Assert.Equal(("line\nsecond line", "First "), (field.Value, Engine.Device.Clipboard));
        hand.Key(Key.Insert, shift: true);
        Assert.Equal("First line\nsecond line", field.Value);
    }

    /// <summary>
    /// A press on the tab that is already open changes nothing, so the field keeps the typing. The
    /// other tab does switch, which ends it, and the "x" is lost.
    /// </summary>
    [Fact]
    public void A_press_on_the_tab_that_is_open_leaves_the_typing_in_the_field()
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Frame);
        var field = Field();
        var tabs = TestWorld.Canvas();
        var group = tabs.Add<ToggleGroup>();
        foreach (float x in (ReadOnlySpan<float>)[200, 400])
            TestWorld.Box(tabs, "tab", new(x, 1400), new(100, 100)).Add<Toggle>().Group = group;
        hand.Tap(new(200, 1400));
        field.Select();
        hand.Tap(new(200, 1400));
        hand.Type("Oak");
        hand.Tap(new(400, 1400));
        hand.Type("x");
        Assert.Equal("Oak", field.Value);
    }

    [Fact]
    public void The_keyboards_choice_shows_the_field_that_takes_the_typing()
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Frame);
        var field = Field();
        TestWorld.Box(TestWorld.Canvas(), "button", new(540, 1400), new(100, 100)).Add<Choosable>();
        hand.Key(Key.Tab);
        Assert.Equal("button", Engine.Input.Choice.Shown?.Name);
        // Focus given by code has to move the keyboard's choice along, or it would still show the
        // button while the letters go to the field.
        field.Select();
        world.Frame();
        Assert.Equal("field", Engine.Input.Choice.Shown?.Name);
    }

    /// <summary>
    /// The field stands between two buttons and is reached by arrow only. Text typed on the lower
    /// button is lost, but on the field the first letter starts the typing at the end of the text,
    /// without marking and replacing what is there. Space must write too, rather than act as a
    /// press.
    /// </summary>
    [Theory]
    [InlineData(InputKind.Text, Key.S, "s")]
    [InlineData(InputKind.Text, Key.Space, " ")]
    [InlineData(InputKind.Composing, Key.S, "さ")]
    public void A_letter_is_written_into_the_field_to_which_an_arrow_has_led(InputKind kind, Key key, string written)
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Frame);
        var canvas = TestWorld.Canvas();
        foreach (var (name, y) in new[] { ("lower", 400), ("upper", 1500) })
            TestWorld.Box(canvas, name, new(540, y), new(100, 100)).Add<Choosable>();
        var field = Field();
        field.Value = "The old oak by the pond";
        field.Position = field.Value.Length;
        hand.Key(Key.Tab);
        hand.Key(Key.Down);
        hand.Key(Key.Down);
        Assert.Equal("lower", Engine.Input.Choice.Shown?.Name);
        hand.Type("lost");
        hand.Key(Key.Up);
        hand.Key(key); // The system tells of a key before it brings what that writes.
        Engine.Input.Add(new(kind, Text: written));
        world.Frame();
        // The shown text is compared and not Value, since a composed letter does not count in
        // Value yet.
        Assert.Equal("The old oak by the pond" + written, field.Text.Value);
    }

    [Fact]
    public void The_keyboards_choice_comes_back_when_a_panel_with_a_field_has_closed()
    {
        using var world = new TestWorld();
        var hand = new Hand(world.Frame);
        TestWorld.Box(TestWorld.Canvas(), "button", new(540, 1400), new(100, 100)).Add<Choosable>();
        hand.Key(Key.Tab);
        var panel = TestWorld.Box(TestWorld.Canvas(), "panel", Middle, new(1080, 1920));
        panel.Add<Image>();
        var field = Field();
        field.Select();
        world.Frame();
        Assert.Equal("field", Engine.Input.Choice.Shown?.Name);
        // The parent is the canvas that Field created. With field and panel both gone, the choice
        // has to return to the button it showed before, not stay on a destroyed object.
        field.Transform.Parent!.Object.Destroy();
        panel.Destroy();
        world.Frame();
        Assert.Equal("button", Engine.Input.Choice.Shown?.Name);
    }
}
