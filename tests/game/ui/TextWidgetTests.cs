namespace Pelvane.Tests;

public class TextWidgetTests
{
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
        text.Get<Image>()!.Destroy();
        game.Frame();
        var words = text.Add<Text>();
        (words.Value, words.Color) = ("Go on", Color.White with { A = 0 });
        var jump = text.Add<GlyphJump>();
        (jump.endPos, jump.ease) = (new(0, 40, 0), Ease.Linear);
        bool done = false;
        jump.DoJump(() => done = true);
        game.Run(.1f);
        Assert.InRange(words.Letters[0].Shift.Y, 15, 25);
        Assert.Equal(Vector2.Zero, words.Letters[1].Shift);
        Assert.Null(words.Letters[2].Color); // a blank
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
    public void Only_its_own_link_is_heard()
    {
        using var game = new GameWorld();
        var hand = new Hand(game.Frame);
        var box = new SceneObject("text", TestWorld.Canvas().Transform);
        ((RectTransform)box.Transform).SizeDelta = new(800, 100);
        var text = box.Add<Text>();
        (text.Value, text.AlignX) = ("Read <link=\"terms\">the terms</link> and <link=\"rules\">the rules</link>", AlignX.Left);
        var handler = box.Add<TextLinkHandler>();
        handler.linkText = "rules";
        int clicks = 0;
        handler.onLinkClicked.Add(() => clicks++);
        int heard = 0;
        for (float x = 145; x < 940; x += 10)
        {
            hand.Tap(new(x, 960));
            if (clicks > heard)
                heard = clicks;
            else if (heard > 0)
                break;
        }
        float width = text.Preferred().X;
        Assert.InRange(clicks * 10, width * .2f, width * .35f); // "the rules", and nothing else
    }
}
