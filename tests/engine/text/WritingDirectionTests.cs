/*
 * Checks that right-to-left text is put in order, joined and wrapped as it is read. Seen turns the
 * finished layout back into a string by probing it from left to right, and Hebrew lets the tests
 * write their words with the capitals A to F. Label switches fitting off, so a narrow box wraps
 * the text and does not shrink it.
 */
namespace Pelvane.Tests;

public class WritingDirectionTests
{
    static Text Label(string words, float width = 1000)
    {
        var text = new SceneObject("text", TestWorld.Canvas().Transform).Add<Text>();
        text.Rect.SizeDelta = new(width, 400);
        text.Fits = false;
        text.Value = words;
        return text;
    }

    /// <summary>Returns the characters of each line as they stand from left to right.</summary>
    static string Seen(Text text)
    {
        var lines = text.Block.Lines.Select(line =>
        {
            int row = text.Block.Lines.IndexOf(line);
            float height = text.Layout.BaselineOf(row);
            string seen = "";
            int last = -1;
            // Probes the baseline in steps of one unit. A glyph is hit many times, so its
            // character is added only when At changes. Two equal letters side by side still count
            // twice.
            for (float x = text.Layout.LeftOf(row) + .5f; x < text.Layout.RightOf(row); x++)
                if (text.Layout.GlyphAt(new(x, height)) is { At: var at } && at != last)
                    seen += text.Value[last = at];
            return seen;
        });
        return string.Join('\n', lines);
    }

    /// <summary>Writes Hebrew for capitals. A source file with Hebrew words would look turned round.</summary>
    static string Hebrew(string words) => string.Concat(words.Select(static c => c is >= 'A' and <= 'F' ? (char)('א' + c - 'A') : c));

    [Theory]
    [InlineData("ABC DEF", "FED CBA")]
    [InlineData("oak ABC DEF, 12 ash", "oak FED CBA, 12 ash")]
    [InlineData("(ABC) 12%", "(CBA) 12%")]
    public void Right_to_left_letters_stand_as_they_are_read(string read, string seen)
    {
        using var world = new TestWorld();
        Assert.Equal(Hebrew(seen), Seen(Label(Hebrew(read))));
    }

    [Fact]
    public void Arabic_letters_are_joined_to_their_neighbours()
    {
        using var world = new TestWorld();
        var text = Label("ببب");
        var joined = text.Block.Glyphs.Select(static glyph => glyph.Id).ToList();
        text.Value = "\u200dب\n\u200dب\u200d\nب\u200d"; // Joiners ask for the last, the middle and the first form.
        // Joiners and line breaks have no advance and drop out. The forms come as last, middle,
        // first, hence the reversal below.
        var forms = text.Block.Glyphs.Where(static glyph => glyph.Advance > 0).Select(static glyph => glyph.Id).ToList();
        Assert.Equal(Enumerable.Reverse(forms), joined);
    }

    [Fact]
    public void A_wrapped_text_goes_on_in_the_next_line()
    {
        using var world = new TestWorld();
        var text = Label(Hebrew("ABC DEF FED CBA"));
        text.Rect.SizeDelta = new(text.Block.Width * .6f, 400);
        // The first two words read stay in the first line, each line being turned round by itself.
        // Turning the whole text before wrapping would swap the lines.
        Assert.Equal(Hebrew("FED CBA\nABC DEF"), Seen(text));
    }
}
