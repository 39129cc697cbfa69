namespace Pelvane.Tests;

public class EmojiTests
{
    /// <summary>
    /// The test's font stands in for that of another language. Its only sign is a red square, which is a coloured layer and no outline, as in the
    /// fonts with emoji.
    /// </summary>
    [Fact]
    public void Emoji_keep_their_own_colours()
    {
        using var world = new TestWorld();
        var text = new SceneObject("text", TestWorld.Canvas().Transform).Add<Text>();
        text.Rect.SizeDelta = new(900, 200);
        text.Language = "zh-TW";
        text.Bold = true;
        text.Color = Color.Black;
        text.Value = "🚚 x";
        world.Frame();
        var corners = Engine.Painter.Current.Vertices.ToArray().Select(static corner => corner.Colour);
        Assert.Equal([.. Enumerable.Repeat(uint.MaxValue, 4), .. Enumerable.Repeat(0xff000000, 4)], corners);
    }
}
