/*
 * Downloads the third vehicle from FleetGame's server and checks what is kept, resumed, refused or
 * cleared away. A test usually sets File or Trouble, calls Fetch and lets AwaitDownload run the
 * frames, including any retries. The result is then read from IsMissing, from the events and from
 * Asked, whose length gives the number of requests and whose offsets show whether a download was
 * resumed. Every test case starts with its own game, in which the vehicle is missing.
 */
using System.Net;
using static Pelvane.Tests.CardGame;
using static Pelvane.Tests.FleetGame;

namespace Pelvane.Tests;

public sealed class VehicleDownloadTests : IDisposable
{
    readonly FleetGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Comes from the step records inside the bundle, so it shows which build is really in use and
    /// not merely on the disk.
    /// </summary>
    static string Edition => TruckFunc.Instance.GetTruckAllStepConfigData(Fetched)[1].stepIconName;

    [Fact]
    public void A_vehicle_comes_once_and_is_there_for_whoever_hears_of_it()
    {
        List<bool> missingAtTheEnd = [];
        // The state is sampled inside the handler, because a listener may use the vehicle as soon
        // as it hears of the end.
        GameArchitecture.Interface.RegisterEvent<TruckAbDownloadEndEvent>(_ => missingAtTheEnd.Add(IsMissing));
        var progress = Listen<TruckAbDownloadingEvent>();
        Fetch();
        // Neither this second call nor the one for the shipped vehicle may cause a request, so
        // Asked holds a single 0.
        Fetch();
        Downloads.DownloadTruckAssetBundleByTruckId(1, TruckDownloadType.UserClick, TruckDownloadBeginSource.TruckList);
        game.AwaitDownload();

        Assert.Equal([0], game.Asked);
        Assert.Equal([false], missingAtTheEnd);
        Assert.Equal(new(Fetched, 1, TruckDownloadType.UserClick, TruckDownloadBeginSource.TruckList), progress[^1]);
        Assert.Equal("first", Edition);
        Assert.Equal(0, game.Errors);
        // The vehicle must still count as present after the game has been killed and the table has
        // come again.
        game.Kill();
        game.PushTable();
        Assert.False(IsMissing);
    }

    [Fact]
    public void What_came_before_the_line_was_cut_is_not_fetched_again()
    {
        // Of 1000 bytes, 400 would arrive before the cut, and the later download would have to ask
        // from 400.
        int cut = game.File.Length * 40 / 100;
        var errors = Listen<TruckAbDownLoadErrorEvent>();
        // Only the first request delivers anything. The retries get a server error, and together
        // they must end in one error event.
        game.Trouble = () =>
            game.Asked.Count == 1 ? FakeNetwork.Cut(game.File[..cut], game.File.Length) : FakeNetwork.Reply([], HttpStatusCode.BadGateway);
        Fetch();
        game.AwaitDownload();
        Assert.Single(errors);
        Assert.True(IsMissing);

        game.Trouble = static () => null;
        Fetch();
        game.AwaitDownload();
        Assert.Equal(cut, game.Asked[^1]);
        Assert.False(IsMissing);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_damaged_file_is_never_taken_and_the_next_one_is(bool onItsWay)
    {
        // Only the last byte is inverted, so the length is right and the digest alone gives the
        // damage away.
        byte[] damaged = [.. game.File[..^1], (byte)~game.File[^1]];
        var ends = Listen<TruckAbDownloadEndEvent>();
        // Only the first reply is damaged; the second request gets the proper file.
        if (onItsWay)
            game.Trouble = () => game.Asked.Count == 1 ? FakeNetwork.Reply(damaged) : null;
        Fetch();
        game.AwaitDownload();
        // A damaged download must not announce an end. In the other case the first download is
        // good, and its file is spoiled afterwards.
        Assert.Equal(onItsWay ? 0 : 1, ends.Count);
        // Here the stored file loses its first byte as well, so its size is wrong too.
        if (!onItsWay)
            File.WriteAllBytes(AssetBundleUtility.GetPersistentDataPath(TruckFunc.GetTruckAssetBundleName(Fetched)), damaged[1..]);
        Assert.True(IsMissing);

        Fetch();
        game.AwaitDownload();
        // Both cases need exactly two requests, each from the start: damaged bytes are not
        // resumed.
        Assert.Equal([0, 0], game.Asked);
        Assert.False(IsMissing);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void Only_a_dead_line_is_called_a_missing_connection(bool isDead)
    {
        // The living line delivers a file of the right length but with wrong content, so that
        // download fails without any loss of connection.
        game.Trouble = () => isDead ? throw new HttpRequestException("nobody is there") : FakeNetwork.Reply(new byte[game.File.Length]);
        // Nothing is tapped in this test, so with the type Auto the panel has to get the download
        // going by itself.
        game.Open<TruckResourceDownloadTipPanel>(
            UICfg.TruckResourceDownloadTipPanel,
            new CommonResourceDownloadTipPanelData
            {
                TruckId = Fetched,
                OkAction = Fetch,
                DownloadType = TruckDownloadType.Auto,
            }
        );
        game.AwaitDownload();
        var told = (CommonNoNetWorkPanel)UIKit.GetPanel(UICfg.CommonNoNetWorkPanel)!;
        Assert.Equal(Localization_Zanth.GetString_Zanth(isDead ? "no_network_common_tip" : "download_failed"), told.text_des.Value);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_batch_comes_from_the_present_host_and_ends_in_one_way(bool isWhole)
    {
        List<string> heard = [];
        TruckDownloadManager.Instance.BeginDownloadMulti(
            [Wanted("a.ab", true), Wanted("b.ab", isWhole)],
            null,
            () => heard.Add("all"),
            info => heard.Add(info.fileName),
            info => heard.Add("no " + info.fileName)
        );
        game.Until(() => heard.Contains(isWhole ? "all" : "no b.ab"));
        // One more second would reveal a second, contradictory ending.
        game.Run(1);
        // Sorting leaves the order of the calls open. In the failing case a.ab is ignored, since
        // it may or may not finish before b.ab fails.
        Assert.Equal(isWhole ? ["a.ab", "all", "b.ab"] : ["no b.ab"], heard.Where(what => isWhole || what != "a.ab").Order());
        Assert.Equal(isWhole, AssetBundleUtility.GetPersistentBundleVersion("b.ab") == "1.2.0");

        BundleInfo Wanted(string name, bool fits) =>
            new()
            {
                url = "{CDN_URL}/truck.ab?" + name,
                fileName = name,
                version = "1.2.0",
                size = (ulong)game.File.Length,
                md5 = fits ? TruckFunc.Instance.GetTruckAssetBundleMD5ByTruckId(Fetched) : "another",
                savePath = AssetBundleUtility.GetPersistentDataPath(),
                tempSavePath = Path.Combine(Engine.Folders.Persistent, "temp"),
            };
    }

    [Fact]
    public void A_rebuilt_vehicle_takes_the_place_of_the_open_one_with_one_download()
    {
        Fetch();
        game.AwaitDownload();
        // Reading Edition opens the first build, so the second has to replace a bundle that is
        // already in use.
        Assert.Equal((false, "first"), (IsMissing, Edition));

        game.File = Vehicle(Fetched, "other");
        // The new digest in the table is what makes the stored bundle count as missing.
        game.PushTable();
        Assert.True(IsMissing);
        Fetch();
        game.AwaitDownload();
        Assert.Equal((false, "other", 2), (IsMissing, Edition, game.Asked.Count));
    }

    [Theory]
    [InlineData("old file"), InlineData("new file"), InlineData("old host")]
    public void A_download_that_the_server_has_overtaken_ends_with_what_is_wanted_now(string met)
    {
        var (ends, errors) = (Listen<TruckAbDownloadEndEvent>(), Listen<TruckAbDownLoadErrorEvent>());
        var (index, old) = (Model<ConfigModel>().Version!, game.File);
        string host = index.cdnhost;
        // Another port fails the comparison of authorities in Answer, which then throws as if
        // nobody were there.
        if (met == "old host")
            index.cdnhost = "http://127.0.0.1:8";
        // The first request still gets the old bundle, although File already holds the new one.
        if (met == "old file")
            game.Trouble = () => game.Asked.Count == 1 ? FakeNetwork.Reply(old) : null;
        if (met != "old host")
            game.File = Vehicle(Fetched, "other");
        // Plays the server's fresh configuration, which brings back the right host and a table
        // that matches File.
        GameArchitecture.Interface.RegisterEvent<WebGetClientConfigEvent>(_ =>
        {
            index.cdnhost = host;
            game.PushTable();
        });
        Fetch();
        game.AwaitDownload();
        // The detour stays hidden from listeners: one end, no error.
        Assert.Equal((false, 1, 0), (IsMissing, ends.Count, errors.Count));
    }

    [Fact]
    public void Of_too_many_fetched_vehicles_the_oldest_go_but_not_the_one_in_work()
    {
        int keep = GlobalFunc.instance.GetLocalMaxSaveTruckResourceCount();
        // With a limit of 3 these are 1, 10, 11 and 12. The download adds 3, and only 10 may go:
        // vehicle 1 is older but in work, and is kept beyond the limit.
        int[] old = [1, .. Enumerable.Range(10, keep)];
        foreach (string bundle in old.Select(TruckFunc.GetTruckAssetBundleName))
        {
            FileUtils_Zanth.SafeWriteAllBytes_Zanth(AssetBundleUtility.GetPersistentDataPath(bundle), game.File);
            AssetBundleUtility.SetPersistentBundleChangeTimeSnap(bundle);
            // The pause gives each bundle a later change time than the one before, which makes
            // their age clear.
            game.Run(1.5f);
        }
        Begin(1, steps: 0);
        Fetch();
        game.AwaitDownload();
        Assert.Equal(
            [10],
            old.Append(Fetched).Where(static id => !AssetBundleUtility.CheckPersistentFileExists(TruckFunc.GetTruckAssetBundleName(id)))
        );
    }

    [Fact]
    public void An_address_from_the_server_does_not_lead_into_the_players_files()
    {
        string local = Path.Combine(Engine.Folders.Data, "truck.ab");
        Directory.CreateDirectory(Engine.Folders.Data);
        // The local file is the very bundle that the table describes, so a refusal can only be due
        // to its address.
        File.WriteAllBytes(local, game.File);
        TruckFunc.Instance.GetTruckRegionDataFromExcel(Fetched)!.abUrl = new Uri(local).AbsoluteUri;
        var errors = Listen<TruckAbDownLoadErrorEvent>();
        Fetch();
        game.AwaitDownload();
        Assert.Equal((true, 1, 0), (IsMissing, errors.Count, game.Asked.Count));
    }

    [Fact]
    public void A_digest_in_capitals_is_the_same_digest()
    {
        var row = TruckFunc.Instance.GetTruckRegionDataFromExcel(Fetched)!;
        // The table is built with small letters, so the comparison has to ignore case.
        row.abMD5 = row.abMD5.ToUpperInvariant();
        Fetch();
        game.AwaitDownload();
        Assert.False(IsMissing);
    }

    [Fact]
    public void A_vehicle_is_missing_while_its_file_is_being_replaced()
    {
        Fetch();
        game.AwaitDownload();
        Fetch();
        // No frame has run since the second Fetch, so the vehicle must count as missing from the
        // call itself onwards.
        Assert.True(IsMissing);
        game.AwaitDownload();
        Assert.False(IsMissing);
    }
}
