/*
 * Checks how the server stores reports and feedback, by posting them as a player and then reading
 * the database through Rows. Equal reports are counted in one row, each path keeps only a limited
 * number of rows, and feedback is stored once under an id that was handed out before. The last
 * test also looks at the picture files in the data folder.
 */
using System.Net.Http.Headers;

namespace Pelvane.Tests;

public class ReportTests
{
    [Fact]
    public async Task ARepeatedReportCountsAsOne()
    {
        await using var server = new TestServer();
        var player = server.Player();
        // Errors can be reported before there is a login.
        Assert.Equal(0, await player.Code("/error/report", ("errortype", "Log"), ("errorinfo", "before the first login")));
        await player.LogIn();
        for (int i = 0; i < 3; i++)
            Assert.Equal(0, await player.Code("/level/report/end/", ("levelid", "deal"), ("startat", "1")));
        // One differing field makes it another report, so it gets a row of its own instead of
        // raising the count to 4. The path is stored without its closing slash.
        Assert.Equal(0, await player.Code("/level/report/end/", ("levelid", "deal"), ("startat", "2")));

        Assert.Equal(
            ["/error/report 1", "/level/report/end 3", "/level/report/end 1"],
            server.Rows("SELECT path || ' ' || times FROM report ORDER BY id")
        );
    }

    [Fact]
    public async Task OfEachKindTheLatestThousandReportsAreKept()
    {
        await using var server = new TestServer();
        var player = server.Player();
        await player.LogIn();
        await player.Post("/useropr/report", ("eventvalue", "another kind"));
        // Fills the path to its limit at once. The report above has id 1, so the contents 1 to
        // 1000 get the ids 2 to 1001.
        server.Rows(
            """
            WITH RECURSIVE number (i) AS (VALUES (1) UNION ALL SELECT i + 1 FROM number WHERE i < 1000)
            INSERT INTO report (path, userid, at, content) SELECT '/error/report', 1, 0, i FROM number RETURNING path
            """
        );
        await player.Post("/error/report", ("errorinfo", "the newest"));
        Assert.Equal(
            ["/useropr/report 1", "/error/report 1000"],
            server.Rows("SELECT path || ' ' || COUNT(*) FROM report GROUP BY path ORDER BY MIN(id)")
        );
        // The newest report has id 1002 and pushed out id 2, so the oldest row left of this path
        // is id 3 with content 2.
        Assert.Equal(["2", """{"errorinfo":"the newest"}"""], server.Rows("SELECT content FROM report WHERE id IN (3, 1002)"));
    }

    [Fact]
    public async Task AFormThatIsTooLongIsRefused()
    {
        await using var server = new TestServer();
        Assert.Equal(103, await server.Player().Code("/error/report", ("errorinfo", new('x', 40_000))));
    }

    [Fact]
    public async Task FeedbackIsKeptOnceWithItsPictures()
    {
        await using var server = new TestServer();
        Player player = server.Player(),
            other = server.Player("another device");
        await player.LogIn();
        await other.LogIn();
        // Feedback needs this id first, and it is valid only for the player who asked for it.
        string id = $"{(await player.Post("/v2/feedback/prereport_v2"))["data"]!["id"]}";

        Assert.Equal(103, (int)(await other.Post("/v2/feedback/report_v3", Form(id, "not mine", 1)))["code"]!);
        // Six pictures are one too many. The refusal doesn't use up the id, so the next attempt
        // with it succeeds.
        Assert.Equal(103, (int)(await player.Post("/v2/feedback/report_v3", Form(id, "too many", 6)))["code"]!);
        Assert.Equal(0, (int)(await player.Post("/v2/feedback/report_v3", Form(id, "Ein schöner Laster", 2)))["code"]!);
        // Sending again is answered with success, so a client whose answer was lost can stop, but
        // the first text and its two pictures stay.
        Assert.Equal(0, (int)(await player.Post("/v2/feedback/report_v3", Form(id, "again", 5)))["code"]!);

        Assert.Equal(["Ein schöner Laster"], server.Rows("SELECT content FROM feedback"));
        // Searches all folders below, so that a picture stored in an unexpected place would show
        // up. The database and files named after it don't count.
        var pictures = Directory.GetFiles(server.Data, "*", SearchOption.AllDirectories).Where(static file => !file.Contains("players.db"));
        // The pictures are named by their number, and nothing of the sent file name is used.
        Assert.Equal(
            [$"feedback/{id}/0.jpg", $"feedback/{id}/1.jpg"],
            pictures.Select(file => Path.GetRelativePath(server.Data, file).Replace('\\', '/')).Order()
        );

        static MultipartFormDataContent Form(string id, string text, int pictures)
        {
            var form = new MultipartFormDataContent
            {
                { new StringContent(id), "id" },
                { new StringContent(text), "content" },
                { new StringContent("{}"), "deviceinfo" },
            };
            // Five pictures come to 2,000,000 bytes, far more than the 40,000 characters that an
            // ordinary form is refused for. The file names climb out of their folder on purpose.
            for (int i = 0; i < pictures; i++)
                form.Add(
                    new ByteArrayContent(new byte[400_000]) { Headers = { ContentType = new MediaTypeHeaderValue("image/png") } },
                    "file",
                    $"../../screenshot_{i}.jpg"
                );
            return form;
        }
    }
}
