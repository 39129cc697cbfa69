/*
 * Checks how text is divided into letters, typed out over time and searched for links. Label makes
 * a text on a new canvas, and the tests read its layout directly or let the world run and count
 * what the painter drew. A TestWorld must exist before Label is called.
 */
namespace Pelvane.Tests;

public class LetterTests
{
    static Text Label(string language, string words)
    {
        var text = new SceneObject("text", TestWorld.Canvas().Transform).Add<Text>();
        text.Rect.SizeDelta = new(900, 200);
        text.Language = language;
        text.Value = words;
        return text;
    }

    /// <summary>
    /// Each drawn letter is a quad of four vertices. A space draws none.
    /// </summary>
    static int Drawn() => Engine.Painter.Current.VertexCount / 4;

    /// <summary>
    /// The count goes by shaped letters: the second row has 8 characters, but its two accents join
    /// the letter before them, which leaves 6.
    /// </summary>
    [Theory]
    [InlineData("en", "Deal 12", 7)]
    [InlineData("en", "re\u0301sume\u0301", 6)]
    [InlineData("hi", "हिन्दी", 3)] // The first vowel sign stands before its consonant.
    [InlineData("ko", "한국어", 3)]
    public void What_is_shaped_together_is_one_letter(string language, string words, int expected)
    {
        using var world = new TestWorld();
        Assert.Equal(expected, Label(language, words).LetterCount);
    }

    [Fact]
    public void Typed_text_grows_letter_by_letter_without_moving()
    {
        using var world = new TestWorld();
        var text = Label("en", "");
        var typing = text.Type("Two words", .1f);
        float start = text.Layout.LeftOf(0);
        world.Run(.35f);
        // At .1 s a letter, .35 s shows three letters, "Two". The start of the line must already
        // be that of the full text, or the words would slide while they appear.
        Assert.Equal(3, Drawn());
        Assert.Equal(start, text.Layout.LeftOf(0));
        text.Type("Other words", .1f); // This replaces the first tween.
        Assert.True(typing.IsOver);
        world.Run(1.2f);
        // The 11 characters need 1.1 s, and the space draws nothing, so 10 quads remain.
        // ShownLetters goes back to null once the tween is through.
        Assert.Equal(10, Drawn());
        Assert.Null(text.ShownLetters);
    }

    [Theory]
    [InlineData("Read our <link=\"terms\">terms</link>.")]
    [InlineData("Before the lights go on, read all of our <link=\"terms\">terms and conditions</link>.")]
    public void The_place_of_a_link_lies_on_its_words(string words)
    {
        using var world = new TestWorld();
        var text = Label("en", words);
        var place = text.Layout.PlaceOf("terms")!.Value;
        Assert.Equal("terms", text.LinkAt(place.Centre));
        Assert.Null(text.LinkAt(place.Centre with { X = place.Min.X - 2 }));
        Assert.Null(text.Layout.PlaceOf("privacy"));
    }
}
