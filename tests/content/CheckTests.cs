/*
 * Checks the complaints of the content build: their wording, the place they point to, and that
 * correct content draws none. A theory adds one faulty file at a time to a small folder of sound
 * ones and looks for the expected message among the answers of Build. The other tests turn to the
 * strict build, which also refuses what an ordinary build lets pass or only warns about. Shelf
 * gives the templates a component with a required field, an optional one, a text key and a signal,
 * and must be registered before a template can name it.
 */
namespace Pelvane.Tests;

/// <summary>This component stands in for the game's own in the templates under test.</summary>
public sealed class Shelf : Component
{
    /// <summary>
    /// A template must set this field, for it lacks the Optional attribute. The nullable type does
    /// not excuse it: a bare &lt;Shelf /&gt; is answered with 'Shelf needs a "board"'.
    /// </summary>
    public SceneObject? board;

    /// <summary>
    /// The templates here leave this field out, and the attribute keeps the build from complaining.
    /// </summary>
    [Optional]
    public SceneObject? lamp;

    /// <summary>
    /// The attribute makes the build look the value up among the texts, so label="eight" is an
    /// error while only "seven" exists. A Shelf that sets no label passes.
    /// </summary>
    [TextKey]
    public string label = "";
    /// <summary>
    /// Templates connect this to a method by text, such as "Shelf.Take(3)". The build checks that
    /// the component has a method of that name with as many arguments.
    /// </summary>
    public Signal click = new();

    /// <summary>
    /// The tests need its name and its single parameter, which "Shelf.Take(3)" has to match.
    /// </summary>
    public void Take(int count) { }
}

public sealed class CheckTests
{
    /// <summary>
    /// Runs once, before the first test of this class. Without it, &lt;Shelf&gt; would be as
    /// unknown to the build as &lt;Shelve&gt; is.
    /// </summary>
    static CheckTests() => ComponentTypes.Add(typeof(Shelf).Assembly);

    /// <summary>
    /// Makes a JSON object that gives all 16 languages the same text. The text is not escaped, so
    /// it must not contain quotes or backslashes.
    /// </summary>
    static string InAllLanguages(string text) =>
        "{ "
        + string.Join(", ", "en fr de pt es ja ko ru hi it zh_tw uk tr pl cs hu".Split(' ').Select(l => $"\"{l}\": \"{text}\""))
        + " }";

    /// <summary>
    /// A digit suits every language. A Latin word would be blamed as another script in Japanese,
    /// and these texts must draw no complaint of their own.
    /// </summary>
    static readonly string texts = $$"""
        {
          "seven": {{InAllLanguages("7")}}
        }
        """;

    [Theory]
    // These cases break the rules of a config.
    [InlineData(
        "configs/BlockLevelConfig.json",
        "{ \"version\": \"1.0.0\",\n \"data\": { \"0\": {\n \"levelConfig\": \"[1]\" } } }",
        "configs/BlockLevelConfig.json(3): error: data.0.levelConfig: the layout must be a JSON array of 64 integers"
    )]
    [InlineData(
        "configs/BlockParamConfig.json",
        "{ \"version\": \"1.0.0\",\n \"data\": {} }",
        "configs/BlockParamConfig.json(2): error: data: the set with id 1 is missing"
    )]
    // These cases are mistakes in templates.
    [InlineData(
        "a/p.xml",
        "<Object>\n  <Image sprite=\"a/gone\" />\n</Object>",
        "a/p.xml(2): error: sprite: \"a/gone\": there is no such Sprite"
    )]
    [InlineData("a/p.xml", "<Object>\n  <Shelf />\n</Object>", "a/p.xml(2): error: Shelf needs a \"board\"")]
    [InlineData(
        "a/p.xml",
        "<Shelf board=\"#\" click=\"Shelf.Steal(1)\" />",
        "a/p.xml(1): error: click: \"Shelf.Steal(1)\": Shelf has no method Steal with 1 arguments"
    )]
    [InlineData("a/p.xml", "<Shelf board=\"#\"\n label=\"eight\" />", "a/p.xml(2): error: there is no text \"eight\"")]
    [InlineData("a/p.xml", "<Object>\n  <Shelve />\n</Object>", "a/p.xml(2): error: there is no component \"Shelve\"")]
    [InlineData("a/p.xml", "<Object>\n</Objekt>", "a/p.xml(2): error: The 'Object' start tag on line 1 position 2")]
    [InlineData("a/p.xml", "<Object>\n\n  <Use template=\"a/part\" />\n</Object>", "a/p.xml(3): error: a/part wants a \"label\"")]
    [InlineData(
        "a/p.xml",
        "<Object>\n  <Use template=\"a/part\"\n    label=\"nine\" />\n</Object>",
        "a/p.xml(3): error: there is no text \"nine\""
    )]
    [InlineData(
        "a/p.xml",
        "<Object>\n  <Use template=\"a/part\" label=\"seven\"\n    rect=\"1 2\" />\n</Object>",
        "a/p.xml(3): error: rect: write x, y, width and height"
    )]
    [InlineData("a/c.xml", "<Clip>\n  <Track property=\"alpha\" keys=\"0\" />\n</Clip>", "a/c.xml(2): error: write keys as time=value")]
    [InlineData(
        "a/p.xml",
        "<Object>\n  <Shelf board=\"#\"><With type=\"ClipPlayer\" clips=\"a/fall\" /></Shelf>\n</Object>",
        "a/p.xml(2): error: clip fall calls Drop, which no component has"
    )]
    // These cases are mistakes in texts.
    [InlineData("texts/t.json", "{\n  \"a\": {\n    \"fr\": \"Un\" }\n}", "texts/t.json(2): error: \"a\" has no English")]
    [InlineData(
        "texts/t.json",
        "{\n  \"a\": { \"en\": \"{0} cards\",\n    \"de\": \"Karten\" }\n}",
        "texts/t.json(3): error: \"a\": de: placeholders, tags or lines differ from the English: Karten"
    )]
    [InlineData("texts/t.json", "{\n  \"a\": { \"en\": \"It's\" }\n}", "texts/t.json(2): error: \"a\": en: typewriter quote or dots: It's")]
    [InlineData(
        "texts/t.json",
        "{\n  \"a\": { \"en\": \"Cards\",\n    \"ja\": \"Kaarten\" }\n}",
        "texts/t.json(3): error: \"a\": ja: other script: Kaarten"
    )]
    [InlineData(
        "texts/t.json",
        "{\n  \"a\": { \"en\": \"Cards\",\n    \"uk\": \"Карты\" }\n}",
        "texts/t.json(3): error: \"a\": uk: letter of another language: Карты"
    )]
    [InlineData("texts/t.json", "{\n  \"seven\": { \"en\": \"7\" }\n}", "texts/t.json(2): error: \"seven\" stands in texts/all.json, too")]
    [InlineData(
        "texts/t.json",
        "{\n  \"a\": { \"en\": \"A\" },\n  \"a\": { \"en\": \"A\" }\n}",
        "texts/t.json(3): error: Property with the name 'a'"
    )]
    // These cases are mistakes in configs and tables.
    [InlineData(
        "configs/C.json",
        "{\n  \"version\": \"1.0\"\n}",
        "configs/C.json(2): error: \"version\" is three numbers, such as \"1.0.0\""
    )]
    [InlineData(
        "configs/Global.json",
        "{\n  \"version\": \"1.0.0\",\n  \"data\": { \"winWrench\": { \"worth\": 3 } }\n}",
        "configs/Global.json(3): error: Could not find member 'worth'"
    )]
    [InlineData(
        "tables/T.tsv",
        "id\tpicture\ttext\nint\tstring\tstring\n\tpicture\ttext\n\t\t\n\t\t\n1\ta/square.png\n",
        "tables/T.tsv(6): error: 2 cells for 3 columns"
    )]
    [InlineData(
        "tables/T.tsv",
        "id\tpicture\ttext\nint\tstring\tstring\n\tpicture\ttext\n\t\t\n\t\t\n1\ta/circle.png\tseven\n",
        "tables/T.tsv(6): error: picture: there is no picture \"a/circle.png\""
    )]
    [InlineData(
        "tables/T.tsv",
        "id\tnext\nint\tint groups\n\tT|text\n\t\n\t\n1\t1|7,x|seven,\n",
        "tables/T.tsv(6): error: next: \"x\" is no int"
    )]
    [InlineData(
        "deals/D.json",
        "{\n  \"version\": \"1.0.0\",\n  \"data\": [\n    \"0123\"\n  ]\n}",
        "deals/D.json(4): error: data.0: \"0123\" does not hold each of the 52 cards once"
    )]
    [InlineData(
        "deals/D.json",
        "{\n  \"version\": \"1.0.0\",\n  \"data\": [\n    \"HhJD2WnSG8joY7lFKZQ96ecANaMTUbCpEBd1O0kVX4IiR35fmgLP\"\n  ]\n}",
        "deals/D.json(4): error: \"HhJD2WnSG8joY7lFKZQ96ecANaMTUbCpEBd1O0kVX4IiR35fmgLP\" has no solution when 1 cards are drawn at a time"
    )]
    // These cases are mistakes in file names and formats.
    [InlineData("a/square.png.svg", ContentFolder.Square, "a/square.svg: error: the game cannot tell it from a/square.png.svg")]
    [InlineData(
        "a/round.svg",
        "<svg xmlns=\"http://www.w3.org/2000/svg\">\n</svgg>",
        "a/round.svg(2): error: The 'svg' start tag on line 1 position 2"
    )]
    [InlineData("a/notes.docx", "", "a/notes.docx: error: nobody knows what to make of \".docx\" files")]
    [InlineData(
        "slices.json",
        "{\n  \"a/squair\": { \"slice\": [1, 1, 1, 1] }\n}",
        "slices.json(2): error: there is no picture \"a/squair\""
    )]
    public void EachFaultIsToldWithItsPlace(string path, string text, string expected)
    {
        // The sound files are what the cases refer to: "seven" can be defined twice, a/square can
        // clash with a/square.png.svg, a/part wants its label, and a/fall calls a method that no
        // component has. The file under test comes last, and its path must differ from theirs.
        using var content = new ContentFolder(
            ("texts/all.json", texts),
            ("a/square.svg", ContentFolder.Square),
            ("a/part.xml", "<Shelf board=\"#\" label=\"{label}\" />"),
            ("a/fall.xml", "<Clip>\n  <Event at=\"0.5\" call=\"Drop\" />\n</Clip>"),
            (path, text)
        );
        // Other problems may stand beside the expected one, such as the warning that a text lacks
        // translations. Comparing the start is enough where an XML or JSON parser words the rest.
        Assert.Contains(content.Build()!, problem => problem.StartsWith(expected));
    }

    [Fact]
    public void WhatIsRightIsNotBlamed()
    {
        // These are the sound counterparts of the cases above. The picture is named as
        // "A/Square.png" although its source is a/square.svg, so neither capitals nor the .png
        // ending may matter. In the table, a comma ends each group, the last one included.
        using var content = new ContentFolder(
            ("texts/all.json", texts),
            ("a/square.svg", ContentFolder.Square),
            ("a/part.xml", "<Shelf board=\"#\" label=\"{label}\" />"),
            (
                "a/p.xml",
                "<Object>\n  <Use template=\"a/part\" label=\"seven\" />\n  <Shelf board=\"#\" click=\"Shelf.Take(3)\" />\n  <Image sprite=\"A/Square.png\" />\n</Object>"
            ),
            ("configs/C.json", "{ \"version\": \"1.0.0\" }"),
            ("tables/T.tsv", "id\tline\nint\tstring groups\n\tT||text\n\t\n\t\n1\t1|0|seven,1|1|seven,\n")
        );
        // The strict build also counts missing translations and unused texts, so "seven" has to be
        // complete and in use here.
        Assert.Empty(content.Build(strict: true)!);
    }

    [Fact]
    public void MissingTranslationsWaitUntilTheyCount()
    {
        using var content = new ContentFolder(("texts/t.json", "{\n  \"common_ok\": { \"en\": \"A\", \"fr\": \"A\" }\n}"));
        const string what = "\"common_ok\" is not translated into de, pt, es, ja, ko, ru, hi, it, zh_tw, uk, tr, pl, cs, hu";
        // The whole list is compared: the 14 missing languages share one warning, and nothing else
        // is reported.
        Assert.Equal([$"texts/t.json(2): warning: {what}"], content.Build()!);
        // There is no German text, yet the German file must not lack the entry. It gets the text
        // of another language.
        Assert.Contains("\"A\"", content.Load<TextAsset>("language/de").Text);
        // No source has changed since the last build, but the strict one must still answer, now
        // with an error in place of the warning.
        Assert.Equal([$"texts/t.json(2): error: {what}"], content.Build(strict: true)!);
    }

    [Fact]
    public void ATextThatNothingNamesIsFound()
    {
        using var content = new ContentFolder(("texts/t.json", "{ \"nobody_says_this\": { \"en\": \"A\" } }"));
        // The message has no line. Contains is needed because the text exists in English alone,
        // which the strict build reports as well.
        Assert.Contains("texts/t.json: error: nothing uses \"nobody_says_this\"", content.Build(strict: true)!);
    }
}
