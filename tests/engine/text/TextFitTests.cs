/*
 * Checks how text is fitted into boxes: when it shrinks, wraps, breaks a word or ends in dots, in
 * several scripts. Most tests set the size of a Text's rect and read its Block, which holds the
 * chosen size, the lines and the glyphs. The tests of line breaking use TextBlock.Wrap directly
 * and need no world. Widths are mostly shares of a measured natural width, so the expected values
 * do not hang on the exact measures of a font.
 */
using System.Numerics;

namespace Pelvane.Tests;

public class TextFitTests
{
    const string German = "Gewinne drei Runden hintereinander und hole deine Belohnung";
    const string Compound = "Geschwindigkeitsbegrenzung";
    const string Hindi = "लगातार तीन बाज़ियाँ जीतें और अपना इनाम प्राप्त करें";
    const string Japanese = "3回連続で勝利して、ごほうびを受け取りましょう。";
    const string Korean = "세 판을 연속으로 이기고 보상을 받으세요";

    /// <summary>
    /// Five texts in five boxes give 25 wrapped cases. The three boxes wider than 200 are also
    /// tried on a single line, which adds 15.
    /// </summary>
    public static TheoryData<string, string, float, float, bool> Boxes()
    {
        var data = new TheoryData<string, string, float, float, bool>();
        foreach (var (language, text) in new[] { ("de", German), ("de", Compound), ("hi", Hindi), ("ja", Japanese), ("ko", Korean) })
        foreach (var (width, height) in new[] { (600f, 46f), (360f, 116f), (220f, 80f), (120f, 120f), (60f, 300f) })
        {
            data.Add(language, text, width, height, true);
            if (width > 200)
                data.Add(language, text, width, height, false);
        }
        return data;
    }

    /// <summary>Checks the drawn vertices: every letter is there, and none leaves the box by more than a small tolerance.</summary>
    [Theory, MemberData(nameof(Boxes))]
    public void No_letter_is_lost_or_sticks_out(string language, string words, float width, float height, bool wraps)
    {
        using var world = new TestWorld();
        var text = new SceneObject("text", TestWorld.Canvas().Transform).Add<Text>();
        text.Rect.SizeDelta = new(width, height);
        text.Language = language;
        text.Value = words;
        text.Size = 46;
        text.Bold = true;
        text.Wraps = wraps;
        world.Frame();

        var drawn = Engine.Painter.Current.Vertices.ToArray();
        // Every glyph but a space must have its quad. The German sentence has 7 spaces, so it must
        // have exactly 7 more glyphs than quads.
        Assert.Equal(words.Count(static c => c == ' '), text.Block.Glyphs.Count - drawn.Length / 4);
        // The text is centred on the canvas, and its box lies evenly round this point.
        var middle = new Vector2(540, 960);
        // The allowance follows the size that was chosen in the end: at 46 it is 6.6, and 9.36 for
        // Hindi.
        float air = 2 + text.Block.Size * (language == "hi" ? .16f : .1f); // Marks reach above and below the line.
        foreach (var corner in drawn)
        {
            // Twice the distance from the middle can be compared with the full width and height.
            // The 6 thus allows 3 on either side.
            var way = Vector2.Abs(new Vector2(corner.X, corner.Y) - middle) * 2;
            Assert.InRange(way.X, 0, width + 6);
            Assert.InRange(way.Y, 0, height + air * 2);
        }
    }

    [Fact]
    public void A_label_first_shrinks_then_takes_lines_and_a_word_is_broken_only_at_last()
    {
        using var world = new TestWorld();
        var text = new SceneObject("text", TestWorld.Canvas().Transform).Add<Text>();
        text.Language = "de";
        text.Value = "Belohnung abholen";
        text.Size = 40;
        text.Bold = true;
        // The width of the whole text on one line at size 40. The boxes below are shares of it.
        float full = text.Preferred().X;
        (int, float) Fit(float width, float height)
        {
            text.Rect.SizeDelta = new(width, height);
            return (text.Block.Lines.Count, MathF.Round(text.Block.Size));
        }
        Assert.Equal((1, 40), Fit(full, 60));
        // The height has room for one line only, so the size has to give way: 40 * .86 = 34.4,
        // rounded to 34.
        Assert.Equal((1, 34), Fit(full * .86f, 60));
        // One line would need size 24 here, but the height allows a second line, and so the full
        // size stays.
        Assert.Equal((2, 40), Fit(full * .6f, 120));
        var (lines, size) = Fit(full * .3f, 200);
        // The longer word alone is wider than this box at size 40. The text shrinks until the word
        // fits, and does not break it into a third line.
        Assert.Equal(2, lines);
        Assert.InRange(size, 20, 39);

        text.Value = Compound;
        // The variable full still holds the width of the earlier, shorter text, so the compound
        // must shrink to stay in one piece. At a width of 60 that no longer works and it is
        // broken.
        Assert.Equal(1, Fit(full, 200).Item1);
        Assert.True(Fit(60, 300).Item1 > 2);
    }

    /// <summary>Headings of a list keep one size. What does not fit on their lines makes way for dots, in any script.</summary>
    [Theory]
    [InlineData("de", German)]
    [InlineData("de", Compound)]
    [InlineData("hi", Hindi)]
    [InlineData("ja", Japanese)]
    public void A_heading_with_limited_lines_ends_in_dots_before_it_shrinks(string language, string words)
    {
        using var world = new TestWorld();
        var text = new SceneObject("text", TestWorld.Canvas().Transform).Add<Text>();
        text.Language = language;
        text.Value = words;
        text.Size = 38;
        text.MaxLines = 2;
        float full = text.Preferred().X;
        // Two lines hold twice the width: .7 gives 1.4 times the need and nothing is cut, while .3
        // gives only .6 and the rest must go.
        foreach (var (part, isCut) in new[] { (1.1f, false), (.7f, false), (.3f, true) })
        {
            text.Rect.SizeDelta = new(full * part, 100);
            var block = text.Block;
            Assert.Equal(38, block.Size);
            Assert.InRange(block.Lines.Count, 1, 2);
            Assert.InRange(block.Width, 0, full * part);
            // Source.Plain is the text that was really laid out. The text's Value keeps all the
            // words.
            Assert.Equal(isCut, block.Source.Plain != words);
            Assert.Equal(isCut, block.Source.Plain.EndsWith('…'));
            // The height asked for at this width must be that of the finished block, cut or not,
            // or a layout would reserve the wrong room.
            Assert.Equal(block.Height, text.Preferred(full * part).Y, 1f);
        }
        // The box is still the narrowest one. A short text that fits must not keep the dots of the
        // one before it.
        text.Value = "Kurz";
        Assert.Equal("Kurz", text.Block.Source.Plain);
    }

    [Fact]
    public void Prose_takes_lines_of_equal_length_before_it_shrinks()
    {
        using var world = new TestWorld();
        var text = new SceneObject("text", TestWorld.Canvas().Transform).Add<Text>();
        text.Language = "de";
        text.Value = "Ohne Verbindung kann das Fahrzeug nicht kommen.";
        text.Size = 40;
        float full = text.Preferred().X;
        // With or without fitting, the result must be the same here, as two lines at full size
        // have room in the box.
        foreach (bool fits in new[] { true, false })
        {
            text.Fits = fits;
            text.Rect.SizeDelta = new(full * .9f, 120);
            var block = text.Block;
            Assert.Equal((2, 40), (block.Lines.Count, block.Size));
            // Filling the first line to its end would leave a single short word for the second.
            // The bounds keep either line below about 1.7 times the other.
            Assert.InRange(block.Lines[1].Width / block.Lines[0].Width, .6f, 1.7f);
        }
        text.Fits = true;
        text.Rect.SizeDelta = new(full * .9f, 50);
        // A height of 50 takes one line only, so the text shrinks after all: 40 * .9 = 36.
        Assert.Equal((1, 36), (text.Block.Lines.Count, MathF.Round(text.Block.Size)));
    }

    [Theory]
    [InlineData("友だちが レベル10に 着くと、 2人ともごほうびを 受け取れます。")]
    [InlineData("バージョン2.1.0ができました。 トラックもレンチもそのまま 残ります。")]
    [InlineData("山札をクリックすると 新しい カードが 出ます。 なくなったら、 もう一度クリックで 最初から めくれます。")]
    [InlineData("リストを 作ったよ。 屋根、 エンジン、 ワイパー、 シート…… 2ページに なっちゃった。")]
    public void A_Japanese_line_does_not_end_inside_a_word(string phrases)
    {
        using var world = new TestWorld();
        var text = new SceneObject("text", TestWorld.Canvas().Transform).Add<Text>();
        text.Language = "ja";
        // The spaces in the data only mark where a line may end. The text itself is set without
        // them.
        text.Value = phrases.Replace(" ", "");
        text.Size = 40;
        string[] parts = phrases.Split(' ');
        // Running sums of the phrase lengths: the first row starts with phrases of 4, 6 and 4
        // characters, which gives the ends 4, 10 and 14.
        var ends = parts.Select((_, i) => parts.Take(i + 1).Sum(static part => part.Length)).ToHashSet();
        foreach (float width in new[] { 700, 800, 900 })
        {
            text.Rect.SizeDelta = new(width, 400);
            Assert.True(text.Block.Lines.Count > 1);
            Assert.All(text.Block.Lines, line => Assert.Contains(line.To, ends));
        }
    }

    [Theory]
    [InlineData("ja", "勝利すると、報酬Wrenchが増えます。")]
    [InlineData("fr", "Passer désormais toutes les histoires ?")]
    public void No_line_is_too_long_or_starts_with_a_punctuation_mark(string language, string words)
    {
        var block = new TextBlock(words, language, bold: false);
        // Going through the widths in small steps moves the break across the whole sentence, so
        // each mark gets its chance to fall at the start of a line.
        for (int width = 240; width < 800; width += 10)
        {
            block.Wrap(size: 40, width);
            Assert.InRange(block.Width, 0, width);
            // A line's From counts glyphs, and the glyph's At leads back to the character in the
            // words.
            Assert.All(block.Lines, line => Assert.False(char.IsPunctuation(words[block.Glyphs[line.From].At]), $"{width}"));
        }
    }

    [Fact]
    public void Lines_of_equal_length_do_not_break_a_word_that_fits()
    {
        const string words = Compound + " am Ort";
        var block = new TextBlock(words, "de", bold: false);
        // One unit more than the word needs, so that rounding cannot push it out of the line.
        float width = new TextBlock(Compound, "de", bold: false).Wrap(size: 40).Width + 1;
        block.Wrap(size: 40, width, balanced: true, anywhere: true);
        // Balanced lines would be more even with a break inside the word, and anywhere permits
        // one. The second line must still start at 26 + 1 = 27, behind the space.
        Assert.Equal(Compound.Length + 1, block.Glyphs[block.Lines[1].From].At);
    }

    [Theory]
    [InlineData("Poser le pare-chocs neuf", "Poser le pare-cho", "pare-chocs neuf")]
    [InlineData("pare-chocs", "pare-cho", "chocs")]
    public void A_line_ends_at_a_hyphen_only_when_it_has_no_other_space(string words, string fitting, string secondLine)
    {
        var block = new TextBlock(words, "fr", bold: false);
        // The width ends amid the part after the hyphen. "Poser le pare-" would fit, yet the line
        // goes back to the space and the next starts at 9. Without a space the break falls behind
        // the hyphen, at 5.
        block.Wrap(size: 40, new TextBlock(fitting, "fr", bold: false).Wrap(size: 40).Width + 1);
        Assert.Equal(words.IndexOf(secondLine, StringComparison.Ordinal), block.Glyphs[block.Lines[1].From].At);
    }

    [Fact]
    public void The_room_that_a_text_wants_is_enough_for_it()
    {
        using var world = new TestWorld();
        foreach (var (language, words) in new[] { ("de", German), ("hi", Hindi), ("ja", Japanese), ("ko", Korean) })
        {
            var label = new SceneObject("label", TestWorld.Canvas().Transform).Add<Text>();
            label.Language = language;
            label.Value = words;
            label.Object.Add<FitSize>().MaxWidth = 300;
            world.Frame();
            // FitSize has to make the rect large enough for the text's own size. A smaller block
            // would mean that the room it asked for was too little.
            Assert.Equal(label.Size, label.Block.Size);
            Assert.InRange(label.Rect.Width, 150, 300);
            Assert.True(label.Block.Lines.Count > 1);
        }
    }

    [Fact]
    public void The_wanted_height_counts_the_lines_of_a_word_that_is_broken()
    {
        using var world = new TestWorld();
        var letter = new SceneObject("letter", TestWorld.Canvas().Transform).Add<Text>();
        letter.Language = "de";
        letter.Value = Compound;
        letter.Fits = false;
        letter.Object.Add<FitSize>().MaxWidth = 150;
        world.Frame();
        Assert.True(letter.Block.Lines.Count > 1);
        // Without fitting the word cannot shrink to 150 and is broken, so a height reckoned for
        // one line would be too low.
        Assert.Equal(letter.Block.Height, letter.Rect.Height, tolerance: 1);
    }
}
