/*
 * Checks the form fields sent when a deal ends, from the event through to the body that the fake
 * network records.
 */
namespace Pelvane.Tests;

public class ReportTests
{
    /// <summary>The server reads the fields by name. Only a lost deal has the extra field for what the player did next.</summary>
    [Theory]
    [InlineData(ENUM_EXIT_GAME_LEVEL_TYPE.win, 67)]
    [InlineData(ENUM_EXIT_GAME_LEVEL_TYPE.lose, 68)]
    public void The_end_of_a_deal_is_reported_with_the_counts_of_that_deal(ENUM_EXIT_GAME_LEVEL_TYPE result, int fields)
    {
        var network = new FakeNetwork(static _ => FakeNetwork.Reply("{}"u8.ToArray()));
        using var world = new NetWorld(network: network);
        NetWorld.Model<GameModel>().gameSingleLevelStatisticData.undoCount = 4;
        // The count is 4 when the event is sent and 0 before the first frame runs. The report must
        // still say 4, so the statistics have to be read while the event is handled, not when the
        // request goes out.
        NetWorld.Send(
            new WebLevelEndReportEvent
            {
                levelid = "deal",
                result = result,
                quickplay = true,
                klondikeOperationRecord = [7, 8],
            }
        );
        NetWorld.Model<GameModel>().gameSingleLevelStatisticData.undoCount = 0; // the next deal has begun
        world.Frame(3);
        // Single also proves that one report is sent. Splitting at "=" after decoding works
        // because no value checked here contains that sign.
        var sent = network
            .Sent.Single()
            .Split('&')
            .Select(static field => Uri.UnescapeDataString(field).Split('='))
            .ToDictionary(static field => field[0], static field => field[1]);
        Assert.Equal(fields, sent.Count);
        Assert.Equal(
            ("4", "1", """{"klondikeOperationRecord":[7,8]}""", "[]"),
            (sent["undotimes"], sent["quickplay"], sent["cookiejson"], sent["afktimes"])
        );
    }
}
