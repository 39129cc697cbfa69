/*
 * Checks downloads through WebProxy, both assets decoded in memory and files stored on disk, and
 * the ending of open requests when the program quits. Reply plays the content server and chooses a
 * body by path. The proxy hands its results to callbacks, which run while the world is stepped, so
 * checks come after world.Frame.
 */
using Status = System.Net.HttpStatusCode;

namespace Pelvane.Tests;

public class WebProxyDownloadTests
{
    static readonly byte[] bundle = Bundle.Pack([(new BundleEntry("note", AssetKind.Text, 0, 0), "hello"u8.ToArray())]);
    /// <summary>
    /// These 960 samples come back as 480 frames in the test below, as two samples make one frame.
    /// </summary>
    static readonly byte[] sound = PackedSamples.Pack(new short[960]);

    /// <summary>
    /// The two bad answers fail at different points: the damaged one arrives with a good status and
    /// fails only in decoding, while the missing one has a body but a 404 status.
    /// </summary>
    static HttpResponseMessage Reply(HttpRequestMessage request) =>
        request.RequestUri!.AbsolutePath switch
        {
            "/bundle" => FakeNetwork.Reply(bundle),
            "/sound" => FakeNetwork.Reply(sound),
            "/damaged" => FakeNetwork.Reply("nonsense"u8.ToArray()),
            _ => FakeNetwork.Reply("missing"u8.ToArray(), Status.NotFound),
        };

    [Fact]
    public void Assets_from_the_net_are_decoded_and_failures_are_told_once()
    {
        using var world = new NetWorld(network: new FakeNetwork(Reply));
        var proxy = WebProxy.InstanceZanth;
        string? note = null;
        int frames = 0;
        var failed = new List<object?>();
        proxy.GetAssetBundle(
            "http://content/bundle",
            got =>
            {
                // The callback disposes of the bundle it receives, so the text is taken out before
                // the block ends.
                using (got)
                    note = ((TextAsset?)got!.Load(typeof(TextAsset), "note"))?.Text;
            }
        );
        proxy.GetAudioClip("http://content/sound", clip => frames = clip!.Frames);
        // A body that cannot be decoded, a missing address and a local file are each asked for as
        // all three kinds of asset. The file address must fail too, even where such a file exists.
        foreach (string url in (string[])["http://content/damaged", "http://content/missing", "file:///etc/hostname"])
        {
            proxy.GetAssetBundle(url, failed.Add);
            proxy.GetAudioClip(url, failed.Add);
            proxy.GetTexture(url, failed.Add);
        }
        world.Frame(5);
        Assert.Equal(("hello", 480), (note, frames));
        // Three addresses times three kinds make nine callbacks. The new array holds nine nulls,
        // so this checks that each failure is told once and with null.
        Assert.Equal(new object?[9], failed);
    }

    [Fact]
    public void A_failed_download_leaves_the_old_file()
    {
        using var world = new NetWorld(network: new FakeNetwork(Reply));
        string file = Path.Combine(Engine.Folders.Data, "download");
        var results = new List<TransferResult>();
        WebProxy.InstanceZanth.DownloadFile("http://content/bundle", file, ended => results.Add(ended.Result));
        // The first download has to end before the second begins, since both write to the same
        // path and the second needs an old file to endanger.
        world.Frame(5);
        WebProxy.InstanceZanth.DownloadFile("http://content/missing", file, ended => results.Add(ended.Result));
        world.Frame(5);
        // The failed reply has a body of its own, the text "missing", which must not replace the
        // stored bundle.
        Assert.Equal(bundle, File.ReadAllBytes(file));
        Assert.Equal([TransferResult.Success, TransferResult.ProtocolError], results);
    }

    [Fact]
    public void Unfinished_requests_end_with_the_program()
    {
        // No request gets a reply here, so the running transfer can only end through
        // ClearWebRequest.
        using var world = new NetWorld(network: new FakeNetwork(static _ => null));
        var finished = new Transfer("http://game/finished");
        // A transfer that has already ended stands first in line, so clearing must get past it to
        // reach the running one.
        finished.Abort();
        var running = new Transfer("http://game/running").Send();
        AppQuitController.AddWebRequest(finished);
        AppQuitController.AddWebRequest(running);
        AppQuitController.ClearWebRequest();
        Assert.True(AppQuitController.IsWebDone(running));
    }
}
