/*
 * Sets up a small fleet and plays the content server for it. The constructor puts Answer in the
 * place of the network, writes the first two vehicles as shipped bundles, leaves the third to be
 * downloaded and pushes a vehicle table. Tests then steer the server through File and Trouble and
 * read from Asked what was requested. A new File needs a call to PushTable before the game learns
 * its digest and size. The game's state is reached through static helpers, so a FleetGame has to
 * exist before they are used.
 */
using System.Net;
using System.Security.Cryptography;

namespace Pelvane.Tests;

/// <summary>A game with vehicles of four steps each, of which the third lies on a content server.</summary>
sealed class FleetGame : ShellGame
{
    /// <summary>
    /// Only this vehicle gets an address in the table. With a count of 4, the fourth has neither a
    /// bundle nor an address.
    /// </summary>
    public const int Fetched = 3;
    const string Host = "http://127.0.0.1:9";

    /// <summary>The bundle of the third vehicle that the server returns.</summary>
    public byte[] File = Vehicle(Fetched, "first");

    /// <summary>Intercepts requests for that bundle. Returning null lets the server respond normally.</summary>
    public Func<HttpResponseMessage?> Trouble = static () => null;

    /// <summary>The start offset of each request for the bundle.</summary>
    public readonly List<long> Asked = [];
    /// <summary>
    /// When false, requests for pictures are answered with "not found"; the bundle is not affected.
    /// </summary>
    public bool HasPictures = true;

    readonly int count;

    public FleetGame(int count = 3)
    {
        this.count = count;
        Web = Answer;
        IsOnline = true;
        // The table's addresses begin with {CDN_URL}, which stands for this host, so changing it
        // redirects later downloads.
        Model<ConfigModel>().Version = new() { cdnhost = Host };
        LoadAssetBundle.InstanceZanth.UpdateManifest(
            Enumerable.Range(1, count).ToDictionary(TruckFunc.GetTruckAssetBundleName, static _ => new List<string>()),
            (int)ManifestUse.Add
        );
        // The third bundle is not written, which is why IsMissing holds at the start.
        foreach (int shipped in (int[])[1, 2])
            FileUtils_Zanth.SafeWriteAllBytes_Zanth(
                AssetBundleUtility.GetStreamingAssetsFilePath(TruckFunc.GetTruckAssetBundleName(shipped)),
                Vehicle(shipped, "")
            );
        // Once 1 and 2 are finished, a fleet of four leaves 3 and 4 to choose from, while a fleet
        // of three leaves just one.
        ConfigFunc.instance.SaveConfig(
            "TruckSequence",
            """{ "version": "1.0.0", "data": { "1": { "canSelectTruckId": [1, 2] }, "3": { "canSelectTruckId": [3, 4] } } }"""
        );
        TruckFunc.Instance.RefreshTruckSequence();
        PushTable();
    }

    public static TruckDataQuery Query => TruckDataQuery.InstanceZanth;
    public static TruckResourceLoadController Downloads => TruckResourceLoadController.InstanceZanth;
    public static bool IsMissing => Query.IsNeedTruckAssetBundleUpdateQuery(Fetched);
    /// <summary>
    /// Clears or restores only the host that the game knows. Answer does not look at it and would
    /// still reply.
    /// </summary>
    public static bool IsOnline
    {
        set => ServerDef_Zanth.outerServerHost = value ? Host : "";
    }

    /// <summary>
    /// The edition becomes the icon name of the first step, so a test can tell which build of a
    /// bundle the game has opened.
    /// </summary>
    public static byte[] Vehicle(int id, string edition) =>
        Bundle.Pack([
            (new BundleEntry($"truckAsset/truck_{id}/prefab/truck", AssetKind.Template, 0, 0), "<Object />"u8.ToArray()),
            (
                new BundleEntry($"truckAsset/truck_{id}/config/step", AssetKind.Text, 0, 0),
                System.Text.Encoding.UTF8.GetBytes(
                    $$"""{ "1": { "buildid": 1, "stepIconName": "{{edition}}" }, "2": {}, "3": {}, "4": {} }"""
                )
            ),
            (
                new BundleEntry($"truckAsset/truck_{id}/texture/trucklistIcon/doing", AssetKind.Texture, 0, 0),
                Shipping.Picture(width: 10 + id)
            ),
        ]);

    /// <summary>Simulates a vehicle table from the server that names the current bundle.</summary>
    public void PushTable() =>
        TruckFunc.Instance.RefreshTruckRegion(
            JsonUtils_Zanth.ToJson_Zanth(
                new TruckRegionConfig
                {
                    version = "1.0.0",
                    data = Enumerable
                        .Range(1, count)
                        .ToDictionary(static id => id, id => id != Fetched ? Row(id) : Row(id, "{CDN_URL}/truck.ab", "{CDN_URL}/list")),
                }
            )
        );

    /// <summary>
    /// Every row carries the digest and size of File as it is at this moment, but only the third
    /// has an address for which they matter.
    /// </summary>
    TruckRegionConfigData Row(int id, string url = "", string pictures = "") =>
        new()
        {
            id = id,
            name = $"vehicle_{id}",
            truckstep =
            [
                [1, 2, 3, 4],
            ],
            stepCost = [1, 1, 1, 1],
            abUrl = url,
            listIconUrl = pictures,
            abMD5 = Convert.ToHexStringLower(MD5.HashData(File)),
            byteSize = File.Length,
            abSize = 2,
        };

    /// <summary>
    /// A foreign host behaves like a dead line and throws. On the right host, any path but the
    /// bundle's is taken for a picture.
    /// </summary>
    HttpResponseMessage Answer(HttpRequestMessage request)
    {
        if (request.RequestUri!.Authority != new Uri(Host).Authority)
            throw new HttpRequestException("nobody is there");
        if (request.RequestUri.AbsolutePath != "/truck.ab")
            return FakeNetwork.Reply(Shipping.Picture(width: 10 + Fetched), HasPictures ? HttpStatusCode.OK : HttpStatusCode.NotFound);
        // A request without a range starts at 0.
        long from = request.Headers.Range?.Ranges.Single().From ?? 0;
        // The offset is noted before Trouble is asked, so inside Trouble a count of 1 means the
        // first request.
        Asked.Add(from);
        if (Trouble() is { } spoiled)
            return spoiled;
        // A request from 40 for a file of 100 bytes gets bytes 40 to 99, announced as 40-99/100,
        // since the end of a range is inclusive.
        var reply = FakeNetwork.Reply(File[(int)from..], HttpStatusCode.PartialContent);
        reply.Content.Headers.ContentRange = new(from, File.Length - 1, File.Length);
        return reply;
    }

    /// <summary>Makes a vehicle the current one, with its first steps done.</summary>
    public static void Begin(int truckId, int steps)
    {
        TruckDataController.InstanceZanth.SetTruckIndexCommand(truckId);
        // Steps count from 1, so 0 only makes the vehicle current and 4 completes it.
        for (int step = 1; step <= steps; step++)
            Query.GetTruckUserData(truckId)!.truckPerStepDatasDic[step] = new() { truckId = truckId, buildId = step };
        if (Query.IsTruckAllStepRefitCompletedQuery(truckId))
            Model<TruckModel>().TruckCompleteList.Add(truckId);
    }

    public static void Fetch() =>
        Downloads.DownloadTruckAssetBundleByTruckId(Fetched, TruckDownloadType.UserClick, TruckDownloadBeginSource.TruckList);

    /// <summary>Runs frames until the download has ended, including its retries.</summary>
    public void AwaitDownload()
    {
        // Each check first runs a tenth of a second, which gives the download time to start and to
        // move on.
        Until(() =>
        {
            Run(.1f);
            return !Downloads.IsAssetDownloading();
        });
        // Another second lets whatever follows the end of the download take place before a test
        // looks.
        Run(1);
    }

    public override void Dispose()
    {
        base.Dispose();
        // The host is static and would otherwise be carried into the next test.
        IsOnline = false;
    }
}
