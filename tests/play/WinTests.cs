namespace Pelvane.Tests;

public sealed class WinTests
{
    [Fact]
    public void A_deal_won_by_hand_is_paid_once_also_when_the_program_dies_right_then()
    {
        string data = Directory.CreateTempSubdirectory("pelvane-play-").FullName;
        using (var game = new RunningGame(data, "off"))
        {
            game.Do("speed 20", "wait ready CommonAgreePrivacyPanel/btn_accept 120", "tap CommonAgreePrivacyPanel/btn_accept", "go table", "wait ready GuideCardPanel/btn_skip 60", "tap GuideCardPanel/btn_skip", "wait 1");
            Assert.Equal("20", game.Do("text widget_wrenchToken/text_count"));
            Winner.Play(game);
            game.Do("wait panel GameNewResultPanel 30", "expect errors 0");
            game.Kill();
        }
        using (var next = new RunningGame(data, "off"))
        {
            next.Do("speed 20", "wait ready enterGameBtn 120", "wait 1");
            Assert.Equal("30", next.Do("text widget_wrenchToken/text_count"));
            Assert.Equal("Level 2", next.Do("text TruckMainPanel/text_level"));
        }
        Directory.Delete(data, recursive: true);
    }
}
