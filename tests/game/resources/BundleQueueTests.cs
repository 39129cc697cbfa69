/*
 * Drives the queue of AssetBundleDownload_Zanth against a FakeNetwork whose replies each test
 * chooses. The network is handed to the GameWorld before the queue is used, and a request ends
 * only while the test runs frames with Frame or Until. Its end shows in three places: the caller's
 * callbacks, the AssetsBundleDownloadEndEvent with name, address and success, and the file in the
 * persistent folder.
 */
using System.Net;
using System.Security.Cryptography;

namespace Pelvane.Tests;

public class BundleQueueTests
{
    /// <summary>
    /// A real packed bundle with one entry, so that it passes the check of the format; the cut-off
    /// reply and the right MD5 are derived from it.
    /// </summary>
    static readonly byte[] photo = Bundle.Pack([(new BundleEntry("photo", AssetKind.Text, 0, 0), "a"u8.ToArray())]);

    /// <summary>
    /// Thirteen calls name twelve addresses, as /0 is asked for twice. The second call takes over
    /// the callback of the first, so twelve ends are heard. After one frame ten requests are out,
    /// and /11, still waiting, already counts as downloading.
    /// </summary>
    [Fact]
    public void Ten_come_at_a_time_and_of_two_requests_for_one_address_the_later_one_is_called()
    {
        var network = new FakeNetwork(_ => FakeNetwork.Reply(photo));
        using var world = new GameWorld(o => o with { Network = network });
        var heard = new List<string>();
        var queue = AssetBundleDownload_Zanth.InstanceZanth;
        queue.RequestAssetBundleAsync_Zanth("photo_0", "http://content/0", null, () => heard.Add("first"));
        for (int i = 0; i < 12; i++)
            queue.RequestAssetBundleAsync_Zanth($"photo_{i}.ab", $"http://content/{i}", null, () => heard.Add("second"));
        world.Frame();
        Assert.Equal(10, network.Requests.Count);
        Assert.True(queue.IsAssetDownloading_Zanth("http://content/11"));
        world.Until(() => heard.Count == 12);
        Assert.DoesNotContain("first", heard);
        Assert.False(queue.IsAssetDownloading_Zanth("http://content/11"));
        Assert.True(AssetBundleUtility.CheckPersistentFileExists("photo_0.ab"));
    }

    /// <summary>
    /// An empty error stands for success, which the event's flag and the kept file then prove. The
    /// word right is swapped for the MD5 of the photo; other digests are passed as they are.
    /// Without a digest, the sign-in page and the file that is one byte short are still caught,
    /// because the content is checked for being a bundle.
    /// </summary>
    [Theory]
    [InlineData("photo.ab", "http://content/1", "right", "")]
    [InlineData("photo.ab", "http://content/sign-in", "", "not a bundle")]
    [InlineData("photo.ab", "http://content/cut-off", "", "not a bundle")]
    [InlineData("photo.ab", "http://content/1", "ffff", "MD5 Not Match")]
    [InlineData("photo.ab", "http://content/missing", "", "404 Not Found")]
    [InlineData("photo.ab", "{CDN_URL}/1", "", "no web address")]
    [InlineData("../../photo.ab", "http://content/1", "", "leads out of")]
    public void Every_end_is_reported_and_only_a_right_file_is_kept(string name, string url, string digest, string error)
    {
        using var world = new GameWorld(o =>
            o with
            {
                Network = new FakeNetwork(r =>
                    r.RequestUri!.AbsolutePath switch
                    {
                        "/missing" => FakeNetwork.Reply([], HttpStatusCode.NotFound),
                        "/sign-in" => FakeNetwork.Reply("<html>Welcome to our hotel</html>"u8.ToArray()),
                        "/cut-off" => FakeNetwork.Reply(photo[..^1]),
                        _ => FakeNetwork.Reply(photo),
                    }
                ),
            }
        );
        AssetsBundleDownloadEndEvent? told = null;
        GameArchitecture.Interface.RegisterEvent<AssetsBundleDownloadEndEvent>(e => told = e);
        string? end = null;
        AssetBundleDownload_Zanth.InstanceZanth.RequestAssetBundleAsync_Zanth(
            name,
            url,
            null,
            () => end = "",
            reason => end = reason,
            checkMD5: digest == "right" ? Convert.ToHexString(MD5.HashData(photo)) : digest
        );
        // The event is awaited and the callback's result read right after, so the callback must
        // have run by then.
        world.Until(() => told != null);
        Assert.Contains(error, end);
        Assert.Equal(new(name, url, error == ""), told);
        Assert.Equal(error == "", AssetBundleUtility.CheckPersistentFileExists("photo.ab"));
    }

    /// <summary>
    /// Two requests for one address before any frame share one DownloadInfo and end once. After
    /// that end the address is free again, so the third request starts a new download, with the
    /// requester object of the first.
    /// </summary>
    [Fact]
    public void A_prepared_request_joins_the_one_for_its_address_and_an_ended_download_can_be_repeated()
    {
        using var world = new GameWorld(o => o with { Network = new FakeNetwork(_ => FakeNetwork.Reply(photo)) });
        var queue = AssetBundleDownload_Zanth.InstanceZanth;
        int ends = 0;
        DownloadInfo Ask() =>
            queue.RequestAssetBundleAsync_Zanth(
                new()
                {
                    abName = "photo",
                    url = "http://content/1",
                    downloadEndCallback = () => ends++,
                }
            );
        var first = Ask();
        var requester = first.RequesterZanth;
        Assert.Same(first, Ask());
        world.Until(() => ends == 1);
        Assert.Same(requester, Ask().RequesterZanth); // from the pool
        world.Until(() => ends == 2);
    }

    [Fact]
    public void Nobody_calls_a_destroyed_object()
    {
        using var world = new GameWorld(o => o with { Network = new FakeNetwork(_ => FakeNetwork.Reply(photo)) });
        var panel = new SceneObject("panel");
        bool isOver = false;
        // Both callbacks must stay silent once their owner is destroyed, so the event is the
        // test's one sign that the download is over.
        GameArchitecture.Interface.RegisterEvent<AssetsBundleDownloadEndEvent>(_ => isOver = true);
        AssetBundleDownload_Zanth.InstanceZanth.RequestAssetBundleAsync_Zanth(
            "photo",
            "http://content/1",
            panel,
            () => Assert.Fail("called"),
            _ => Assert.Fail("called")
        );
        panel.Destroy();
        world.Until(() => isOver);
        Assert.Equal(0, world.Errors);
    }
}
