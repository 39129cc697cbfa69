namespace Pelvane.Tests;

public class AdvertTests
{
    [Theory]
    [InlineData(1, 220, true, 2), InlineData(1, 214, true, 1), InlineData(2, 204, false, 1), InlineData(4, 216, false, 1)]
    public async Task OnlyChosenAdvertsShow(int kind, int place, bool shows, int multiple)
    {
        await using var server = new TestServer();
        var player = server.Player();
        await player.LogIn();
        var answer = (await player.Post("/v2/client/getadshowv2/", ("adtype", $"{kind}"), ("adstage", $"{place}")))["data"]!["adshow"]!;
        Assert.Equal(
            (shows, kind, place, multiple),
            ((bool)answer["canShow"]!, (int)answer["adtype"]!, (int)answer["adstage"]!, (int)answer["rewardmultiple"]!)
        );
    }
}
