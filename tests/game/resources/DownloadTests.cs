/*
 * Checks DownloadManager: resuming, retrying, verifying the digest, running out of disk, and
 * batches. A FakeNetwork turns each request into a reply, where null means that no answer comes.
 * Single downloads mostly run through Course.Of, which starts one, lets time pass until it ends
 * and keeps what the callbacks said. A partial download is a temp file plus a preference that
 * holds the expected digest under the address; both must fit for it to be resumed, and both are
 * gone after success.
 */
using System.Net;
using System.Security.Cryptography;

namespace Pelvane.Tests;

public class DownloadTests
{
    const string Url = "http://content/truck_7.ab";

    /// <summary>
    /// Each byte equals its position, so a part joined at the wrong offset gives a different file.
    /// </summary>
    static readonly byte[] whole = [.. Enumerable.Range(0, 100).Select(static i => (byte)i)];

    static string Digest(byte[] bytes) => Convert.ToHexStringLower(MD5.HashData(bytes));

    /// <summary>
    /// Each call makes a new object with the same paths, so tests can ask it where files lie. The
    /// MD5 is in upper case while LeavePartial stores lower case, so the comparison must ignore
    /// case.
    /// </summary>
    static BundleInfo Info(string name = "truckasset/truck_7.ab", string url = Url) =>
        new()
        {
            url = url,
            md5 = Digest(whole).ToUpperInvariant(),
            size = 100,
            fileName = name,
            savePath = Path.Combine(Engine.Folders.Persistent, "AssetBundles"),
            tempSavePath = Path.Combine(Engine.Folders.Persistent, "temp"),
        };

    /// <summary>
    /// Sends the bytes from the given start up to 99, the last of 100. The header can claim another
    /// start, which imitates a server that answers with the wrong part.
    /// </summary>
    static HttpResponseMessage Part(int from, int? claimed = null)
    {
        var reply = FakeNetwork.Reply(whole[from..], HttpStatusCode.PartialContent);
        reply.Content.Headers.ContentRange = new(claimed ?? from, 99, 100);
        return reply;
    }

    /// <summary>Records the callbacks of a download.</summary>
    sealed class Course
    {
        public readonly List<ulong> Bytes = [];
        public readonly List<string> Deleted = [];
        public string? End;

        /// <summary>
        /// Returns once either end callback has run: End is whole after success and the error text
        /// after a failure.
        /// </summary>
        public static Course Of(GameWorld world, BundleInfo info)
        {
            var course = new Course();
            DownloadManager.InstanceZanth.BeginDownloadSingle(
                info,
                (_, bytes, _) => course.Bytes.Add(bytes),
                _ => course.End = "whole",
                failed => course.End = failed.errorCode,
                course.Deleted.Add,
                deleteOldFileImmediately: false
            );
            world.Run(20);
            world.Until(() => course.End != null);
            return course;
        }
    }

    /// <summary>
    /// Plants both halves of a partial download. Another digest makes the bytes look like those of
    /// a different version of the file.
    /// </summary>
    static void LeavePartial(byte[] bytes, string? digest = null)
    {
        string file = Info().GetDownloadingTempFullPath();
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, bytes);
        Engine.Preferences.Set(Url, digest ?? Digest(whole));
    }

    /// <summary>
    /// Reads the header as raw text, without parsing it; null means that the whole file was asked
    /// for.
    /// </summary>
    static string? Asked(HttpRequestMessage request) =>
        request.Headers.NonValidated.TryGetValues("Range", out var range) ? range.ToString() : null;

    [Fact]
    public void A_cut_download_goes_on_after_a_restart_of_the_game()
    {
        bool isCut = true;
        // While isCut holds, the first request breaks off after 40 of 100 bytes and requests for
        // the rest stay unanswered, so the restart finds exactly those 40 bytes on disk.
        var network = new FakeNetwork(r =>
            !isCut ? Part(40)
            : Asked(r) == null ? FakeNetwork.Cut(whole[..40], 100)
            : null
        );
        using var world = new GameWorld(o => o with { Network = network });
        DownloadManager.InstanceZanth.BeginDownloadSingle(Info(), null, null, null);
        world.Run(1);
        world.Restart();
        isCut = false;

        network.Requests.Clear();
        var course = Course.Of(world, Info());
        Assert.Equal("whole", course.End);
        Assert.Equal(whole, File.ReadAllBytes(Info().GetFileFullPath()));
        // The range ends at the size, 100, one past the last byte, which HTTP allows. The progress
        // below reaches 100 and not 60, as it includes the bytes from before the restart.
        Assert.Equal(["bytes=40-100"], network.Requests.Select(Asked));
        Assert.Equal(100ul, course.Bytes[^1]);
        Assert.False(File.Exists(Info().GetDownloadingTempFullPath()));
        Assert.False(Engine.Preferences.Has(Url));
    }

    /// <summary>
    /// Each row gives the server's behaviour, the bytes on disk, their stored digest (null for the
    /// right one) and the Range headers expected, where null is a request for the whole file.
    /// </summary>
    public static TheoryData<string, int, string?, string?[]> Partials =>
        new()
        {
            { "ignores ranges", 40, null, ["bytes=40-100"] },
            { "sends another part", 40, null, ["bytes=40-100", null] },
            { "is honest", 130, null, [null] }, // longer than the file can be
            { "is honest", 40, "another digest", [null] },
            { "is honest", 100, null, [] }, // whole already
            { "has a shorter file", 40, null, ["bytes=40-100", null] },
        };

    /// <summary>
    /// A full reply to a range request must start the file over instead of being appended. A part
    /// with the wrong start, or status 416, leads to a second request without a range. A partial
    /// file that is too long or has another digest is dropped before asking, and one that already
    /// has its 100 bytes needs no request.
    /// </summary>
    [Theory, MemberData(nameof(Partials))]
    public void Whatever_lies_there_and_whatever_the_server_does_the_file_is_right(
        string server,
        int present,
        string? digest,
        string?[] asked
    )
    {
        var network = new FakeNetwork(r =>
            Asked(r) == null || server == "ignores ranges" ? FakeNetwork.Reply(whole)
            : server == "has a shorter file" ? FakeNetwork.Reply([], HttpStatusCode.RequestedRangeNotSatisfiable)
            : Part(40, server == "is honest" ? 40 : 0)
        );
        using var world = new GameWorld(o => o with { Network = network });
        // The 30 extra zeros serve the row with 130 bytes; the other rows take a true beginning of
        // the file.
        LeavePartial(whole.Concat(new byte[30]).Take(present).ToArray(), digest);

        Assert.Equal("whole", Course.Of(world, Info()).End);
        Assert.Equal(whole, File.ReadAllBytes(Info().GetFileFullPath()));
        Assert.Equal(asked, network.Requests.Select(Asked));
    }

    /// <summary>
    /// The error text joins reason, status and result. A file of the right size with the wrong
    /// digest ends the download at once, while an error status, an empty reply or silence is tried
    /// three times.
    /// </summary>
    [Theory]
    [InlineData("another file", "errorCode:MD5 Not Match,responseCode:200,result:Success", 1)]
    [InlineData("an error page", "errorCode:404 Not Found,responseCode:404,result:ProtocolError", 3)]
    [InlineData("nothing", "errorCode:the reply is empty,responseCode:200,result:Success", 3)]
    [InlineData("silence", "errorCode:Retry Max TimeOut,responseCode:0,result:InProgress", 3)]
    public void A_failure_says_why_and_leaves_no_broken_file(string answer, string error, int attempts)
    {
        var network = new FakeNetwork(_ =>
            answer switch
            {
                "another file" => FakeNetwork.Reply(new byte[100]),
                "nothing" => FakeNetwork.Reply([]),
                "an error page" => FakeNetwork.Reply(new byte[100], HttpStatusCode.NotFound),
                _ => null,
            }
        );
        using var world = new GameWorld(o => o with { Network = network });
        string? end = null;
        DownloadManager.InstanceZanth.BeginDownloadSingle(Info(), null, _ => end = "whole", info => end = info.errorCode);
        world.Run(60);
        world.Until(() => end != null);
        Assert.Equal((error, attempts), (end, network.Requests.Count));
        Assert.False(File.Exists(Info().GetFileFullPath()));
        Assert.False(File.Exists(Info().GetDownloadingTempFullPath()));
        Assert.Equal(0, world.Errors);
    }

    /// <summary>
    /// 1 MiB is far more than the 100 bytes of the file, so the refusal shows that the manager
    /// demands a reserve.
    /// </summary>
    sealed class SmallDisk : DesktopDevice
    {
        public override long FreeDiskBytes => 1 << 20;
    }

    /// <param name="isKnown">Whether the system tells how much room there is. It doesn't know of quotas.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_full_disk_gets_back_the_room_of_what_has_arrived(bool isKnown)
    {
        if (!isKnown && !OperatingSystem.IsLinux())
            return; // Only Linux has a file that is always full.
        var network = new FakeNetwork(_ => FakeNetwork.Reply(whole));
        using var world = new GameWorld(o => o with { Network = network, Device = isKnown ? new SmallDisk() : o.Device });
        LeavePartial(whole[..40]);
        string partial = Info().GetDownloadingTempFullPath();
        if (!isKnown)
        {
            // Writing to /dev/full fails as on a full disk, so here the lack of room shows only
            // after the one request, while a known lack stops the download before any.
            File.Delete(partial);
            File.CreateSymbolicLink(partial, "/dev/full");
        }
        Assert.True(BundleInfo.IsDiskError(Course.Of(world, Info()).End!));
        Assert.Equal(isKnown ? 0 : 1, network.Requests.Count);
        // LinkTarget is null when no link is left, so this covers the link itself and the next
        // line a plain file.
        Assert.Null(new FileInfo(partial).LinkTarget);
        Assert.False(File.Exists(partial));
    }

    /// <summary>
    /// Both are refused before a request goes out, and the failure reaches the caller through the
    /// usual callback.
    /// </summary>
    [Theory]
    [InlineData("../../../escaped.ab", Url)]
    [InlineData("truck_7.ab", "file:///etc/hostname")]
    public void Names_stay_in_their_folder_and_addresses_in_the_web(string name, string url)
    {
        var network = new FakeNetwork(_ => FakeNetwork.Reply(whole));
        using var world = new GameWorld(o => o with { Network = network });
        Assert.StartsWith("errorCode:", Course.Of(world, Info(name, url)).End);
        Assert.Empty(network.Requests);
    }

    /// <summary>
    /// Seven files of 100 bytes give 700 in total, with five transfers running at first. In the
    /// second batch the broken file has the right size but the wrong digest: it reports one error,
    /// stops the other transfers, and completion isn't reported.
    /// </summary>
    [Fact]
    public void A_batch_brings_five_at_a_time_and_ends_with_the_first_failure()
    {
        var network = new FakeNetwork(r =>
            r.RequestUri!.AbsolutePath switch
            {
                "/broken" => FakeNetwork.Reply(new byte[100]),
                "/silent1" or "/silent2" or "/silent3" => null,
                _ => FakeNetwork.Reply(whole),
            }
        );
        using var world = new GameWorld(o => o with { Network = network });
        (int, int, ulong, ulong) last = default;
        int completed = 0,
            singles = 0,
            errors = 0;
        void Begin(params string[] names) =>
            DownloadManager.InstanceZanth.BeginDownloadMulti(
                names.Select(name => Info(name, "http://content/" + name)),
                (done, need, bytes, total) => last = (done, need, bytes, total),
                () => completed++,
                _ => singles++,
                _ => errors++
            );

        Begin("a", "b", "c", "d", "e", "f", "g");
        world.Frame(2);
        Assert.Equal(5, network.Requests.Count);
        world.Until(() => completed == 1);
        Assert.Equal(((7, 7, 700ul, 700ul), 7, 0), (last, singles, errors));

        Begin("broken", "h", "i", "j", "k", "l", "m", "n");
        world.Until(() => errors == 1);
        // The extra time would bring to light a second error or a late completion.
        world.Run(5);
        Assert.Equal((1, 1), (completed, errors));
        Assert.Equal(0, Engine.Transfers.Count);

        DownloadManager.InstanceZanth.DownloadRoutineCount = 2;
        Begin("silent1", "silent2", "silent3");
        world.Frame(2);
        Assert.Equal(2, Engine.Transfers.Count);
        // Dispose ends the silent transfers without calling either callback, so the counts stay as
        // they were.
        DownloadManager.InstanceZanth.Dispose();
        world.Run(5);
        Assert.Equal((1, 1), (completed, errors));
        Assert.Equal(0, Engine.Transfers.Count);
    }
}
