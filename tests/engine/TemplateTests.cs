/*
 * Checks how template text becomes scene objects and how mistakes in it are reported. Read
 * registers this assembly's components, builds the objects from the text and joins the error
 * messages, so an empty string means that nothing was wrong. Files serves the templates and styles
 * in pieces from memory, and a test that uses them has to start its world with them. The Letter
 * and Window classes give the templates attributes to fill and a method to call.
 */
using System.Text;

namespace Pelvane.Tests;

public class TemplateTests
{
    /// <summary>
    /// Templates name this class in "Window.OnClose" although the object carries a Letter, so the
    /// lookup has to accept a base class.
    /// </summary>
    public abstract class Window : Component
    {
        public void OnClose() => Object.Destroy();
    }

    public sealed class Letter : Window
    {
        public Dictionary<string, int> Stamps { get; set; } = [];
        public int Number { get; set; }
        public float Length { get; set; }
    }

    sealed class Files(params (string Path, string Text)[] files) : IAssetSource
    {
        /// <summary>
        /// With no match FirstOrDefault gives a pair of nulls, which the pattern rejects, so the
        /// result is null, as it is for a kind other than text.
        /// </summary>
        public EngineObject? Load(Type kind, string path, string? bundle) =>
            kind == typeof(TextAsset) && files.FirstOrDefault(f => f.Path == path) is { Text: { } text }
                ? new TextAsset(Encoding.UTF8.GetBytes(text), path)
                : null;
    }

    /// <summary>
    /// A name in braces is filled by the user of the template, and what follows a colon is its
    /// default. So {click} must be given, {words:} may be left out, and {style:of_{colour:red}}
    /// becomes of_red or, with the colour blue, of_blue. An element whose "if" comes out empty or
    /// unequal is left out.
    /// </summary>
    static readonly (string, string)[] pieces =
    [
        (
            "button",
            """
            <Toggle name="button" changed="{click}">
              <Object name="content">
                <Text if="{words:}" name="words" value="{words:}" style="{style:of_{colour:red}}" />
                <Object name="after" />
              </Object>
              <With if="{colour:red}=blue" type="Shortcut" keys="Enter Ctrl+Z" />
            </Toggle>
            """
        ),
        ("small", """<Use template="button" colour="blue" words="{words:}" click="{click}" />"""),
        (
            "font/styles",
            """{"colours": {"ink": "#000000"}, "types": {"of_red": {"size": 10, "colour": "ink"}, "of_blue": {"size": 20, "colour": "ink"}}, "spaces": {"row": 16}}"""
        ),
    ];

    static (SceneObject Made, string Errors) Read(string text)
    {
        ComponentTypes.Add(typeof(Letter).Assembly);
        var (made, errors) = TemplateReader.Check("page", text);
        return (made, string.Join("\n", errors.Select(static e => e.Message)));
    }

    [Fact]
    public void A_whole_number_keeps_all_its_digits()
    {
        using var world = new TestWorld();
        // A float on the way would turn this number into 123456792.
        Assert.Equal(123456789, Read("""<Letter number="123456789" />""").Made.Get<Letter>()!.Number);
    }

    [Fact]
    public void Pieces_take_words_defaults_and_what_stands_inside()
    {
        using var world = new TestWorld(plain => plain with { Assets = new Files(pieces) });
        var (made, errors) = Read(
            """
            <Letter>
              <Use template="button" name="a" words="yes" click="Window.OnClose" size="row 40"><Image name="inside" /></Use>
              <Use template="small" name="b" words="no" click="Window.OnClose" />
              <Use template="small" name="c" click="Window.OnClose" />
            </Letter>
            """
        );
        Assert.Equal("", errors);
        Text Words(string path) => made.Transform.Find(path)!.Object.Get<Text>()!;
        Assert.Equal(("yes", 10f), (Words("a/content/words").Value, Words("a/content/words").Size));
        Assert.Equal(("no", 20f), (Words("b/content/words").Value, Words("b/content/words").Size));
        // The first button keeps the default colour red, so its Shortcut is left out; the second
        // gets blue through "small".
        Assert.Null(made.Transform.Find("a")!.Object.Get<Shortcut>());
        Assert.Equal([new(Key.Enter), new(Key.Z, Control: true)], made.Transform.Find("b")!.Object.Get<Shortcut>()!.Keys);
        // Without words the Text is missing altogether, not just empty.
        Assert.Equal(["after"], made.Transform.Find("c/content")!.Children.Select(static c => c.Name));
        Assert.NotNull(made.Transform.Find("a/content/inside"));
        Assert.Equal(16, ((RectTransform)made.Transform.Find("a")!).Width);

        // The copy's toggle has to call the copy's own Letter, so it is the copy that must be
        // destroyed.
        var letter = made.Instantiate(TestWorld.Canvas().Transform);
        letter.Transform.Find("b")!.Object.Get<Toggle>()!.IsOn = true; // The toggle calls a method of the base class.
        Assert.True(letter.Destroyed);
    }

    /// <summary>
    /// The whole text is compared, so each case must give exactly one message, with the line on
    /// which the faulty element stands. The second case also shows that an empty click counts as
    /// given, as only "size2" is reported.
    /// </summary>
    [Theory]
    [InlineData("<Letter>\n<Use template=\"button\" />\n</Letter>", "page(2): button wants a \"click\"")]
    [InlineData("<Letter>\n\n<Use template=\"button\" click=\"\" size2=\"1\" /></Letter>", "page(3): button has no \"size2\"")]
    [InlineData(
        "<Object>\n<Use template=\"button\" click=\"Window.OnClose\" /></Object>",
        "page(2): changed: \"Window.OnClose\": no Window on this object or above it"
    )]
    [InlineData("<Use template=\"none\" />", "page(1): there is no template \"none\"")]
    [InlineData("<Image size=\"1 two\" />", "page(1): size: \"1 two\": \"two\" is no number")]
    [InlineData("<Letter stamps=\"red=1 blue\" />", "page(1): stamps: \"red=1 blue\": pairs such as key=value")]
    [InlineData("<Letter number=\"2.5\" />", "page(1): number: \"2.5\": a whole number")]
    [InlineData("<Letter length=\"2 5\" />", "page(1): length: \"2 5\": one number")]
    [InlineData(
        "<Image>\n<With type=\"WidePlace\" anchor=\"up\" /></Image>",
        "page(2): \"up\": write left, center, right or wide, and top, middle, bottom or tall, or all"
    )]
    [InlineData("<Toggle changed=\".OnClose\" />", "page(1): changed: \".OnClose\": write Class.Method")]
    public void What_does_not_fit_is_told_with_its_place(string text, string expected)
    {
        using var world = new TestWorld(plain => plain with { Assets = new Files(pieces) });
        Assert.Equal(expected, Read(text).Errors);
    }
}
