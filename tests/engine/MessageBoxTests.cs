namespace Pelvane.Tests;

public class MessageBoxTests
{
    [Fact]
    public void A_long_message_gets_lines_and_keeps_its_words()
    {
        string path = new('p', 100);
        string text = string.Join(' ', Enumerable.Repeat("words", 40)) + $" {path} the end";
        string broken = MessageBox.BreakLines(text);
        Assert.Equal(text, broken.Replace('\n', ' '));
        Assert.All(broken.Split('\n'), line => Assert.True(line == path || line.Length <= 72, line));
    }

    [Fact]
    public void Japanese_gets_lines_without_spaces()
    {
        string text = string.Concat(Enumerable.Repeat("ゲームを閉じます。", 20));
        string broken = MessageBox.BreakLines(text);
        Assert.Equal(text, broken.Replace("\n", ""));
        Assert.All(broken.Split('\n'), static line => Assert.InRange(line.Length, 1, 36));
    }
}
