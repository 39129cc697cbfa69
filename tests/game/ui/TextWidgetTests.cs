/*
 * Tests what text shows and how it reacts: digits as sprite tags, letters that jump in, one letter
 * size across a row, taps on links and sprites from a chosen sheet. Most tests place text on a
 * TestWorld canvas, let the game run so that layout and animation happen, and then read the
 * letters, the block size or the painted vertices. The expected numbers follow from the sizes set
 * in each test.
 */
namespace Pelvane.Tests;

public class TextWidgetTests
{
    /// <summary>
    /// A sign of -1 adds no tag, while 10 puts its own tag in front. The number 0 has no digit tags
    /// at all, but the zero inside 305 keeps its tag.
    /// </summary>
    [Theory]
    [InlineData(0, -1, "")]
    [InlineData(0, 10, "<sprite=10>")]
    [InlineData(305, 10, "<sprite=10><sprite=3><sprite=0><sprite=5>")]
    public void Numbers_become_the_tags_of_their_digits(int number, int sign, string expected) =>
        Assert.Equal(expected, SpriteAssetFontUtil.GetCurIntNumRichText(number, sign));

    [Fact]
    public void Letters_jump_in_one_after_the_other()
    {
        using var game = new GameWorld();
        var text = TestWorld.Box(TestWorld.Canvas(), "text", new(540, 960), new(600, 100));
        // The box brings an Image along, which is destroyed and given a frame to go before the
        // Text takes its place.
        text.Get<Image>()!.Destroy();
        game.Frame();
        var words = text.Add<Text>();
        (words.Value, words.Color) = ("Go on", Color.White with { A = 0 });
        var jump = text.Add<GlyphJump>();
        (jump.endPos, jump.ease) = (new(0, 40, 0), Ease.Linear);
        bool done = false;
        jump.DoJump(() => done = true);
        // With linear easing the first letter should be near 20, half of its way to 40, while the
        // second has not started.
        game.Run(.1f);
        Assert.InRange(words.Letters[0].Shift.Y, 15, 25);
        Assert.Equal(Vector2.Zero, words.Letters[1].Shift);
        Assert.Null(words.Letters[2].Color); // a blank
        // At 1.95 s the visible letters have arrived but the callback is still due; it has come by
        // 2.05 s.
        game.Run(1.85f);
        Assert.False(done);
        Assert.All(
            words.Letters.Where(static l => l.IsVisible),
            static l => Assert.Equal((1f, 40f), (MathF.Round(l.Color!.Value.A, 3), l.Shift.Y))
        );
        game.Run(.1f);
        Assert.True(done);
    }

    [Fact]
    public void Buttons_beside_each_other_have_the_same_letters_even_where_one_could_take_two_lines()
    {
        using var game = new GameWorld();
        var row = TestWorld.Box(TestWorld.Canvas(), "row", new(540, 960), new(700, 103));
        row.Add<SameLetterSize>();
        var texts = Array.ConvertAll(
            ["Quitter le jeu", "Continuer à jouer"],
            words =>
            {
                var text = new SceneObject(words, row.Transform).Add<Text>();
                ((RectTransform)text.Object.Transform).SizeDelta = new(318, 103);
                (text.Value, text.Size, text.Bold) = (words, 46, true);
                return text;
            }
        );
        game.Run(.1f);
        // Both labels ask for size 46 in boxes of the same size, so only their words could make
        // the fitted sizes differ.
        Assert.Equal(texts[0].Block.Size, texts[1].Block.Size, .5f);
    }

    [Fact]
    public void Only_its_own_link_is_heard()
    {
        using var game = new GameWorld();
        var hand = new Hand(game.Frame);
        var box = new SceneObject("text", TestWorld.Canvas().Transform);
        ((RectTransform)box.Transform).SizeDelta = new(800, 100);
        var text = box.Add<Text>();
        (text.Value, text.AlignX) = ("Read <link=\"terms\">the terms</link> and <link=\"rules\">the rules</link>", AlignX.Left);
        var handler = box.Add<TextLinkHandler>();
        // The text holds two links, and this handler must answer only to the one with this id.
        handler.linkText = "rules";
        int clicks = 0;
        handler.onLinkClicked.Add(() => clicks++);
        int heard = 0;
        // Taps go from left to right across the 800 wide box in steps of 10, and stop at the first
        // one that goes unheard after a click. Each click therefore stands for 10 units of the
        // link's width.
        for (float x = 145; x < 940; x += 10)
        {
            hand.Tap(new(x, 960));
            if (clicks > heard)
                heard = clicks;
            else if (heard > 0)
                break;
        }
        float width = text.Preferred().X;
        // The link is 9 of the 28 visible characters, a little under a third, so a handler that
        // also heard "the terms" would exceed the upper bound.
        Assert.InRange(clicks * 10, width * .2f, width * .35f); // "the rules", and nothing else
    }

    [Fact]
    public void Each_text_draws_sprites_from_the_sheet_that_its_template_names()
    {
        // The advance is counted in font sizes: a cell 10 wide gives 1 and a cell 20 wide gives 2.
        // Both settings cut their cells from the same picture.
        static (string, AssetKind, byte[]) Settings(string path, int cellWidth) =>
            Shipping.Written(
                path,
                $$"""{ "sheet": "common/sheet", "cell": [{{cellWidth}}, 10], "columns": 4, "count": 4, "height": 1, "advance": {{cellWidth / 10}} }"""
            );
        // The first text names no sheet and so uses "font/Glyph Settings"; the second names its
        // own.
        const string Template = """
            <Object><Text name="cards" /><Text name="score" spriteSheet="common/digits" /></Object>
            """;
        using var game = new ShellGame(
            null,
            ("common/sheet", AssetKind.Texture, Shipping.Picture(80, 10)),
            Settings("font/Glyph Settings", cellWidth: 10),
            Settings("common/digits", cellWidth: 20),
            Shipping.Written("common/numbers", Template, AssetKind.Template)
        );
        var numbers = Engine.Assets.Load<SceneObject>("common/numbers")!.Instantiate(TestWorld.Canvas().Transform);

        (float Advance, float DrawnWidth) Show(string name)
        {
            var text = numbers.Transform.Find(name)!.Object.Get<Text>()!;
            // Fitting is off so that the size stays at exactly 50 and the widths can be compared
            // with it.
            text.Fits = false;
            text.Size = 50;
            text.Value = SpriteAssetFontUtil.GetSpriteRichText(3);
            game.Frame();
            var corners = Engine.Painter.Current.Vertices.ToArray().Select(static vertex => vertex.X).ToArray();
            float advance = text.Preferred().X;
            // Emptied so that the next call finds only its own sprite among the painted vertices.
            text.Value = "";
            return (advance, MathF.Round(corners.Max() - corners.Min()));
        }
        // At size 50 an advance of 1 is 50 wide and an advance of 2 is 100, both as measured and
        // as drawn.
        Assert.Equal((50, 50), Show("cards"));
        Assert.Equal((100, 100), Show("score"));
    }
}
