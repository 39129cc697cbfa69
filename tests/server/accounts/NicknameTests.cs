using Zanth;

namespace Pelvane.Tests;

public class NicknameTests
{
    [Theory]
    [InlineData("June\U0001F69A", "June")]
    [InlineData("\u3164\u200B \u2800", "")] // Nothing of this can be seen.
    [InlineData("\u0646\u06CC\u200C\u0645", "\u0646\u06CC\u200C\u0645")] // Persian needs the invisible non-joiner inside a word.
    public void A_nickname_keeps_what_can_be_shown(string text, string expected) => Assert.Equal(expected, Nicknames.Clean(text));
}
